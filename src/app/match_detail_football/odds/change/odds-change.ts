import { Component, computed, type ElementRef, inject, input, linkedSignal, type OnInit, signal, viewChild } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { MatchDataService, type OddsType } from '@app/core/sports/match-data-service';
import type { Id, RaceType } from '@app/core/sports/sport';
import { Sheet } from '@app/ui/sheet/sheet';
import { Segment } from '@app/ui/strips/segment';

import { companyName, type OddsProvider, withoutAverage } from '../companies';
import { OddsHistory } from './odds-history';
import { SameOdds } from './same-odds';

const KINDS: Record<RaceType, string[]> = { 1: ['欧指', '让球', '进球数'], 2: ['胜负', '让分', '总分'] };

/** 数据变化: how one company moved its odds. The kind and the company can be changed here. */
@Component({
  selector: 'odds-change',
  imports: [Sheet, Segment, SameOdds, OddsHistory],
  templateUrl: './odds-change.html',
  styleUrl: './odds-change.css',
})
export class OddsChangeComponent implements OnInit {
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
  protected readonly kind = linkedSignal(() => this.type());
  protected readonly oddsList = signal<readonly OddsProvider[]>([]);
  protected readonly selected = signal<OddsProvider | undefined>(undefined);

  ngOnInit(): void {
    const [oddsId, providerId, providerName] = [this.oddsId(), this.providerId(), this.providerName()];
    if (oddsId !== undefined) this.selected.set({ oddsId, providerId: providerId ?? '', providerName });
    void this.#getOddsCompany();
  }

  protected changeType(index: number): void {
    const kind = (index + 1) as OddsType;
    if (kind === this.kind()) return;
    this.kind.set(kind);
    // Nothing of one kind may stand under the name of another.
    this.selected.set(undefined);
    this.oddsList.set([]);
    void this.#getOddsCompany();
  }

  protected selectCompany(company: OddsProvider): void {
    if (!this.isSelected(company)) this.selected.set(company);
  }

  protected isSelected({ oddsId }: OddsProvider): boolean {
    return String(oddsId) === String(this.selected()?.oddsId);
  }

  protected back(): void {
    void this.#alertService.closeDialog(this.modalId());
  }

  async #getOddsCompany(): Promise<void> {
    const kind = this.kind();
    try {
      const answer = sportsData(await this.#askCompanies(kind));
      if (kind !== this.kind()) return;
      const companies = withoutAverage(answer?.list).map(company => ({ ...company, providerName: companyName(company.providerName) }));
      this.oddsList.set(companies);
      if (!this.selected()) this.selected.set(companies[0]);
      // The column has its size once it is drawn.
      setTimeout(() => this.#showSelected(), 200);
    } catch (error) {
      if (kind === this.kind()) void tellFailure(this.#alertService, error);
    }
  }

  /** With some of the companies before it. */
  #showSelected(): void {
    const column = this.column()?.nativeElement;
    const company = column?.querySelector<HTMLElement>('.is-on');
    if (column && company) column.scrollTop = company.offsetTop - 250;
  }

  #askCompanies(kind: OddsType): Promise<SportsAnswer & { list?: OddsProvider[] }> {
    return this.sport() === 1
      ? this.#data.queryAllCompany<OddsProvider>(this.matchId(), kind)
      : this.#data.queryBkOdds<OddsProvider>(kind, this.matchId());
  }
}
