/*
 * Holds the choice of kind and company for the popup and loads the companies that go with the
 * kind. `kind` starts from the `type` input, and a change of it both reloads `companies` and
 * clears `chosen`. `selected` joins the two: the company chosen by hand or by the opening inputs,
 * else the first one loaded. Football and basketball share this path and differ only in the kind
 * names and in the request for the companies.
 */
import { Component, computed, type ElementRef, inject, input, linkedSignal, viewChild } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { MatchDataService, type OddsType } from '@app/core/sports/match-data-service';
import { FOOTBALL, type Id, type RaceType } from '@app/core/sports/sport';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { Sheet } from '@app/ui/sheet/sheet';
import { Segment } from '@app/ui/strips/segment';

import { companyName, type OddsProvider, withoutAverage } from '../companies';
import { OddsHistory } from './odds-history';
import { SameOdds } from './same-odds';

/**
 * Keyed by sport. The position of a name plus one is its `OddsType`, which `changeType` relies on,
 * so the order can't be changed freely.
 */
const KINDS: Record<RaceType, string[]> = { 1: ['欧指', '让球', '进球数'], 2: ['胜负', '让分', '总分'] };

/** 数据变化: how one company moved its odds. The kind and the company can be changed here. */
@Component({
  selector: 'odds-change',
  imports: [EmptyBlock, Sheet, Segment, SameOdds, OddsHistory],
  templateUrl: './odds-change.html',
  styleUrl: './odds-change.css',
})
export class OddsChangeComponent {
  readonly #data = inject(MatchDataService);
  readonly #alertService = inject(AlertService);

  readonly sport = input<RaceType>(1);
  readonly matchId = input.required<Id>();
  // What the popup opens with.
  readonly type = input.required<OddsType>();
  readonly oddsId = input<Id>();
  readonly providerId = input<Id>();
  readonly providerName = input<string>();
  readonly leagueName = input<string>();
  readonly modalId = input<string>();

  private readonly column = viewChild<ElementRef<HTMLElement>>('column');

  protected readonly kinds = computed(() => KINDS[this.sport()]);
  /**
   * A writable copy of the input: the user can change it here, and a new `type` from outside sets
   * it again.
   */
  protected readonly kind = linkedSignal(() => this.type());
  protected readonly companies = new LatestAnswer(
    this.kind,
    kind => this.#loadCompanies(kind),
    error => void tellFailure(this.#alertService, error),
  );
  /** At first the one that was tapped, whose figures needn't wait for the others. */
  protected readonly chosen = linkedSignal<OddsType, OddsProvider | undefined>({
    source: this.kind,
    // `before` is missing only on the first run, so the inputs count just once. Opened with
    // `oddsId` 3 under kind 1, a switch to kind 2 gives undefined, because an `oddsId` belongs to
    // one kind and 3 would point at the wrong odds.
    computation: (_, before) => {
      const [oddsId, providerId, providerName] = [this.oddsId(), this.providerId(), this.providerName()];
      return before || oddsId === undefined ? undefined : { oddsId, providerId: providerId ?? '', providerName };
    },
  });
  /**
   * Undefined as long as nothing is chosen and the companies haven't arrived, and also when the
   * list is empty.
   */
  protected readonly selected = computed(() => this.chosen() ?? this.companies.value()?.[0]);

  protected changeType(index: number): void {
    this.kind.set((index + 1) as OddsType);
  }

  /**
   * Compares as text, so 3 from an input matches '3' from an answer.
   */
  protected isSelected({ oddsId }: OddsProvider): boolean {
    return String(oddsId) === String(this.selected()?.oddsId);
  }

  protected back(): void {
    void this.#alertService.closeDialog(this.modalId());
  }

  /**
   * The timer starts before the list is returned, and the delay leaves time for the new rows to be
   * drawn and marked. Without an answer the result is an empty list. Names lose their brackets
   * here, so the template and the children get the short form.
   */
  async #loadCompanies(kind: OddsType): Promise<OddsProvider[]> {
    const answer = sportsData(await this.#askCompanies(kind));
    // The column has its size once it is drawn.
    setTimeout(() => this.#showSelected(), 200);
    return withoutAverage(answer?.list).map(company => ({ ...company, providerName: companyName(company.providerName) }));
  }

  /** With some of the companies before it. */
  #showSelected(): void {
    // A company 600 px down scrolls the column to 350. One at 100 px would give -150, which the
    // browser treats as 0.
    const column = this.column()?.nativeElement;
    const company = column?.querySelector<HTMLElement>('.is-on');
    if (column && company) column.scrollTop = company.offsetTop - 250;
  }

  /**
   * The two requests take the kind and the match in opposite order.
   */
  #askCompanies(kind: OddsType): Promise<SportsAnswer & { list?: OddsProvider[] }> {
    return this.sport() === FOOTBALL
      ? this.#data.queryAllCompany<OddsProvider>(this.matchId(), kind)
      : this.#data.queryBkOdds<OddsProvider>(kind, this.matchId());
  }
}
