import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { sportsOutcome } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { ShareBars } from '@app/ui/data/league-statistics/share-bars';
import { ShareRings } from '@app/ui/data/league-statistics/share-rings';
import { StatisticsFrame } from '@app/ui/data/league-statistics/statistics-frame';
import { type TeamFigures, TeamFiguresTable } from '@app/ui/data/league-statistics/team-figures-table';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Segment } from '@app/ui/strips/segment';

import { BkStatisticsSeason } from './bk-statistics-season';
import { BK_STATISTICS, type BkStatistics } from './kinds';

const FILTERS = ['全部', '主场', '客场', '同联盟', '不同联盟'].map((label, value) => ({ label, value }));
const WITHOUT_CONFERENCES = 3;

/** How the games of a season came out: the league's shares, then every team's. Games on days in a row, odd totals, margins. */
@Component({
  selector: 'bk-statistics',
  imports: [IonRefresher, EmptyBlock, Segment, ShareBars, ShareRings, StatisticsFrame, TeamFiguresTable, VmoxRefresherContentComponent],
  providers: [BkStatisticsSeason],
  templateUrl: './bk-statistics-page.html',
  styles: `
    .is-head {
      margin: 0;
      padding-bottom: 0;
    }
  `,
})
export class BkStatisticsPage {
  readonly #data = inject(BtDataService);
  readonly #alertService = inject(AlertService);
  protected readonly season = inject(BkStatisticsSeason);
  protected readonly page = BK_STATISTICS[inject(ActivatedRoute).snapshot.url.at(-2)?.path ?? ''] ?? BK_STATISTICS['ds'];

  protected readonly dataType = signal(0);
  protected readonly category = signal(0);
  protected readonly statistics = new LatestAnswer<{ category: number; answer: BkStatistics }>();

  protected readonly filters = computed(() => (this.season.hasConferences() ? FILTERS : FILTERS.slice(0, WITHOUT_CONFERENCES)));
  protected readonly view = computed(() => this.page?.views[this.statistics.value()?.category ?? 0]);
  protected readonly rows = computed((): TeamFigures[] => {
    const [statistics, view] = [this.statistics.value(), this.view()];
    return (statistics?.answer.statList ?? []).map(row => ({
      name: shortTeamName(row.teamName),
      logo: row.teamLogo ?? null,
      values: view?.cells(row) ?? [],
    }));
  });
  protected readonly shares = computed(() => {
    const statistics = this.statistics.value();
    return statistics && this.view()?.sharesOf(statistics.answer);
  });
  protected readonly played = computed(() => this.view()?.played(this.statistics.value()?.answer.played));

  constructor() {
    void this.#open();
  }

  protected chooseSeasonName(place: number): void {
    this.season.choose(place);
    void this.doRefresh();
  }

  protected doFilter(dataType: number): void {
    this.dataType.set(dataType);
    void this.doRefresh();
  }

  protected changeCategory(category: number): void {
    if (category === this.category()) return;
    this.category.set(category);
    void this.doRefresh();
  }

  /** A pull keeps what is there when it brings nothing new. */
  protected async pull(refresher: Pick<HTMLIonRefresherElement, 'complete'>): Promise<void> {
    await this.doRefresh(this.statistics.value());
    await refresher.complete();
  }

  async doRefresh(instead?: { category: number; answer: BkStatistics }): Promise<void> {
    void this.#alertService.loading();
    await this.statistics.ask(async () => (await this.#ask()) ?? instead, { keep: true });
    if (!this.statistics.loading()) this.#alertService.hideLoading();
  }

  async #open(): Promise<void> {
    const seasons = this.season.load();
    // With a season in the address there is nothing to wait for.
    if (!this.season.name()) await seasons;
    await this.doRefresh();
  }

  /** Nobody is told of a failure here: the log alone. */
  async #ask(): Promise<{ category: number; answer: BkStatistics } | undefined> {
    const category = this.category();
    const request = { leagueId: this.season.leagueId, seasonName: this.season.name(), dataType: this.dataType() };
    try {
      const answer = await this.#data[this.page?.request ?? 'getBkOddEvenStatData']<BkStatistics>(
        this.page?.categories ? { ...request, category, statBacktoback: true } : request,
      );
      return sportsOutcome(answer) === 'ok' ? { category, answer } : undefined;
    } catch (error) {
      console.error('league statistics', error);
      return undefined;
    }
  }
}
