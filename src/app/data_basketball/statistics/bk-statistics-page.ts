/*
 * Shows one kind of season statistics for a league, with filters by venue and conference. The
 * route's `kind` picks an entry of `BK_STATISTICS`, which names the request and holds the views
 * that turn an answer into shares and table cells. Once the season is known, `statistics` asks
 * with its name and the two choices, and `rows`, `shares` and `played` are derived from the answer
 * through the current view.
 */
import { Component, computed, inject, input, signal } from '@angular/core';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { sportsData } from '@app/core/http/answers';
import { inOrder, LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { ShareBars } from '@app/ui/data/league-statistics/share-bars';
import { ShareRings } from '@app/ui/data/league-statistics/share-rings';
import { StatisticsFrame } from '@app/ui/data/league-statistics/statistics-frame';
import { type TeamFigures, TeamFiguresTable } from '@app/ui/data/league-statistics/team-figures-table';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Segment } from '@app/ui/strips/segment';

import { BkStatisticsSeason } from './bk-statistics-season';
import { BK_STATISTICS, type BkStatistics } from './kinds';

/**
 * The value is the place in the list and is sent as `dataType`, so a new order would change what
 * is asked for.
 */
const FILTERS = ['全部', '主场', '客场', '同联盟', '不同联盟'].map((label, value) => ({ label, value }));
/**
 * How many filters stay for a league without conferences: all games, home and away.
 */
const WITHOUT_CONFERENCES = 3;

/** How the games of a season came out: the league's shares, then every team's. Games on days in a row, odd totals, margins. */
@Component({
  selector: 'bk-statistics',
  imports: [
    IonRefresher,
    RefreshListDirective,
    EmptyBlock,
    Segment,
    ShareBars,
    ShareRings,
    StatisticsFrame,
    TeamFiguresTable,
    VmoxRefresherContentComponent,
  ],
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
  /** What is counted; of the route. */
  readonly kind = input('ds');
  readonly leagueId = input('');
  /** The newest one without it. */
  readonly seasonName = input<string>();
  /**
   * Takes the input signals themselves, since their values aren't bound yet when the fields are
   * set up.
   */
  protected readonly season = new BkStatisticsSeason(this.leagueId, this.seasonName);
  /**
   * Read with `?.` throughout, so a kind without an entry leaves the view and its figures
   * undefined.
   */
  protected readonly page = computed(() => BK_STATISTICS[this.kind()]);

  protected readonly dataType = signal(0);
  /**
   * The place of the view within the page's `views`; sent to the service just for kinds with
   * categories.
   */
  protected readonly category = signal(0);
  protected readonly statistics = new LatestAnswer(
    () => (this.season.isKnown() ? { seasonName: this.season.name(), dataType: this.dataType(), category: this.category() } : undefined),
    async ({ category, ...choice }) => {
      // `category` is taken out of `choice` so that it can be left out: for a kind without
      // categories the spread of undefined adds nothing, and the request has just league, season
      // name and `dataType`.
      const request = { leagueId: this.leagueId(), ...choice, ...(this.page()?.categories && { category, statBacktoback: true }) };
      return sportsData(await this.#data[this.page()?.request ?? 'getBkOddEvenStatData']<BkStatistics>(request));
    },
  );
  protected readonly answer = inOrder(this.season.league, this.statistics);

  protected readonly filters = computed(() => (this.season.hasConferences() ? FILTERS : FILTERS.slice(0, WITHOUT_CONFERENCES)));
  protected readonly view = computed(() => this.page()?.views[this.category()]);
  /**
   * Without an answer there are no rows; without a view the teams stay but have no values.
   */
  protected readonly rows = computed((): TeamFigures[] => {
    const view = this.view();
    return (this.statistics.value()?.statList ?? []).map(row => ({
      name: shortTeamName(row.teamName),
      logo: row.teamLogo ?? null,
      values: view?.cells(row) ?? [],
    }));
  });
  /**
   * Undefined until there is an answer, so the view's `sharesOf` can count on having one.
   */
  protected readonly shares = computed(() => {
    const statistics = this.statistics.value();
    return statistics && this.view()?.sharesOf(statistics);
  });
  /**
   * Unlike `sharesOf`, the view's `played` is called before the answer too and must cope with
   * undefined.
   */
  protected readonly played = computed(() => this.view()?.played(this.statistics.value()?.played));
}
