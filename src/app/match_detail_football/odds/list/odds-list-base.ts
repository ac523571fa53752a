/*
 * Fetches the odds that companies offer on one match and keeps them in a paged list for the
 * concrete lists that extend it. A load starts in load(), passes through PagedList and comes back
 * to #load, which picks the football or the basketball query by sport and turns the rows of the
 * answer into CompanyOdds. The answer's other figures travel along as the summary, which total and
 * figure() read from the head of the list. A load that rejects ends in #tellRefusal.
 */
import { computed, Directive, inject, input, type OnInit, type Signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { sportsData } from '@app/core/http/answers';
import { isLost } from '@app/core/http/api-error';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { MatchDataService, type OddsType } from '@app/core/sports/match-data-service';
import { BASKETBALL, FOOTBALL, type Id, type RaceType } from '@app/core/sports/sport';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { CodeTextPipe } from '@app/ui/pipes/code-text-pipe';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { type CompanyOdds, companyOdds, isAverage, type OddsRow } from '../companies';
import { MovedPrice } from '../moved-price';
import { openOddsChange } from '../popups';

/** Of the lists' templates. */
export const ODDS_LIST_IMPORTS = [
  IonContent,
  IonRefresher,
  VmoxRefresherContentComponent,
  RefreshListDirective,
  ListState,
  ListEnd,
  CodeTextPipe,
  MovedPrice,
];

/** 1 the main companies alone. */
export type CompanyChoice = 0 | 1;
type OddsPage = ListPage<CompanyOdds, CompanyChoice> & { summary?: Partial<Record<string, unknown>> };

// One request normally brings every company.
const PAGE_SIZE = 100;

/** What the companies offer on a match: loads them and opens the history of one. */
@Directive()
export abstract class OddsListBase implements OnInit {
  protected readonly alertService = inject(AlertService);
  readonly #data = inject(MatchDataService);
  readonly #statistics = inject(StatisticsService);

  readonly sport = input<RaceType>(1);
  readonly matchId = input.required<Id>();
  readonly leagueName = input<string>();
  abstract readonly type: Signal<OddsType>;

  /**
   * The arrow reads no input until the list calls it, so creating the list in a field initializer
   * does not touch the required matchId before Angular has set it.
   */
  protected readonly list = new PagedList<CompanyOdds, CompanyChoice, Pick<OddsPage, 'summary'>>((page, isPrimary) =>
    this.#load(page, isPrimary),
  );
  /**
   * Basketball is asked without pages, so its loaded rows are the total. Football has pages and
   * takes totalCount from the summary, with 0 until a summary is there.
   */
  protected readonly total = computed(() =>
    this.sport() === BASKETBALL ? this.list.rows().length : Number(this.list.head()?.summary?.['totalCount'] ?? 0),
  );

  ngOnInit(): void {
    // The inputs are set by now; reading the required matchId in the constructor would throw.
    this.load(0);
  }

  protected load(isPrimary: CompanyChoice): void {
    this.list.first(isPrimary).catch((error: unknown) => this.#tellRefusal(error));
  }

  /** A number of the summary. */
  protected figure(name: string): number {
    // Text is converted, so '12' gives 12; an absent summary or name gives 0.
    return Number(this.list.head()?.summary?.[name] ?? 0);
  }

  /** Taps on basketball's lists are not counted. */
  protected report(key: string, params?: { index: number; name: string }): void {
    if (this.sport() === FOOTBALL) this.#statistics.reportTap(key, params);
  }

  protected toOddChangePage({ oddsId, providerId, name }: CompanyOdds): void {
    // The average is no single company, so a tap on its row opens no history.
    if (isAverage(name)) return;
    const [sport, matchId, type, leagueName] = [this.sport(), this.matchId(), this.type(), this.leagueName()];
    void openOddsChange(this.alertService, { sport, matchId, type, leagueName, oddsId, providerId, providerName: name });
  }

  /** Of a lost answer the list itself tells. */
  #tellRefusal(error: unknown): void {
    if (isLost(error)) console.warn('odds', error);
    else void tellFailure(this.alertService, error);
  }

  async #load(page: number, isPrimary: CompanyChoice): Promise<OddsPage> {
    const [sport, type, matchId] = [this.sport(), this.type(), this.matchId()];
    // Only football's query is given the choice of companies and the page; basketball's gets
    // neither.
    const asked =
      sport === FOOTBALL
        ? this.#data.queryOdds<OddsRow>(type, matchId, isPrimary, page, PAGE_SIZE)
        : this.#data.queryBkOdds<OddsRow>(type, matchId);
    const answer = sportsData(await asked);
    // The odds on screen stay when the server has none any more: the main companies don't stand for all, but are among them.
    if (!answer || (isPrimary && !answer.list?.length)) {
      const stay = page === 1 && (isPrimary || !this.list.isLeaving());
      // Rows that stay keep the choice they were loaded with. If all companies are on screen (0)
      // and choice 1 brings an empty first page, the result is the old rows with choice 0, not 1.
      const [rows, choice] = stay ? [this.list.rows(), this.list.loadedChoice()] : [[], isPrimary];
      return { rows, choice, hasNext: false, summary: this.list.head()?.summary };
    }
    const { list = [], pageNo = 1, totalPage = 1 } = answer;
    const rows = list.map(row => companyOdds(row, sport, type));
    // An empty page ends the paging whatever the counters say. With rows, page 1 of 3 has a next
    // one, while an answer without counters falls back to 1 of 1 and has none.
    return { rows, hasNext: sport === FOOTBALL && list.length > 0 && pageNo < totalPage, summary: { ...answer } };
  }
}
