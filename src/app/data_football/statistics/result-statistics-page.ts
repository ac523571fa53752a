/*
 * Shows how the results of one league season are distributed, for the kind of result that the
 * route names. RESULT_STATISTICS turns that name into the service call, the title and the fields
 * to read. The season and the filter are signals that make up the choice of a LatestAnswer, and
 * the total, the shares and the team rows are all computed from its one answer. That choice stays
 * empty until the league's own answer is there, because the seasons come with it.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { inOrder, LatestAnswer } from '@app/core/lists/latest-answer';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import type { Id } from '@app/core/sports/sport';
import type { Share } from '@app/ui/data/league-statistics/share';
import { ShareBars } from '@app/ui/data/league-statistics/share-bars';
import { ShareRings } from '@app/ui/data/league-statistics/share-rings';
import { StatisticsFrame } from '@app/ui/data/league-statistics/statistics-frame';
import { type TeamFigures, TeamFiguresTable } from '@app/ui/data/league-statistics/team-figures-table';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import { LeagueSeasons } from './league-seasons';
import { RESULT_STATISTICS, type ResultPage } from './result-kinds';

interface TeamStatRow extends Record<string, unknown> {
  teamName?: string;
  teamLogo?: string;
  played?: Id;
}
type Statistics = SportsAnswer & Record<string, unknown> & { statList?: TeamStatRow[] };

/**
 * The place of a label is the value sent as dataType, so 近6场 asks with 3. Moving a label changes
 * what is asked, and COUNTED_TWICE refers to the same numbers.
 */
const FILTERS = ['全部', '主场', '客场', '近6场'].map((label, value) => ({ label, value }));
/** Each match stands in the rows of both its teams. */
const COUNTED_TWICE = [0, 3];

/** How the results of a season are distributed: the league's shares, then every team's matches. */
@Component({
  selector: 'result-statistics',
  imports: [EmptyBlock, ShareBars, ShareRings, StatisticsFrame, TeamFiguresTable],
  templateUrl: './result-statistics-page.html',
  styles: `
    .is-head {
      margin: 0;
      padding-bottom: 0;
    }
  `,
})
export class ResultStatisticsPage {
  readonly #http = inject(DataHttp);
  readonly #alertService = inject(AlertService);
  readonly leagueId = input.required<Id>();
  /** From the route. */
  readonly results = input.required<ResultPage>();
  protected readonly page = computed(() => RESULT_STATISTICS[this.results()]);
  protected readonly league = new LeagueSeasons(this.leagueId);
  protected readonly filters = FILTERS;

  /**
   * Falls back to the first season whenever the list of seasons changes, yet can be set by hand in
   * between. It is undefined while there are no seasons.
   */
  protected readonly season = linkedSignal(() => this.league.seasons()[0]);
  protected readonly dataType = signal(0);
  protected readonly statistics = new LatestAnswer(
    () => this.league.league.value() && { season: this.season(), dataType: this.dataType() },
    async ({ season, dataType }) => {
      // A league without seasons leaves the season undefined; the empty object keeps the
      // destructuring from throwing, and name and flag are then undefined too.
      const { name: seasonName, seasonFlag } = season ?? {};
      const request = { apiName: this.page().apiName, leagueId: this.leagueId(), seasonName, seasonFlag, dataType };
      return sportsData(await this.#http.post<Statistics>(request));
    },
    error => void tellFailure(this.#alertService, error),
  );
  protected readonly shown = inOrder(this.league.league, this.statistics);

  protected readonly heading = computed(() => this.league.leagueNameCnShort() + this.page().title);
  /**
   * The heads and the values of a team row are both built as the matches played followed by the
   * page's kinds in order, so the columns only line up while the two stay alike.
   */
  protected readonly heads = computed(() => ['赛', ...this.page().kinds.map(({ label, head }) => head ?? label)]);
  protected readonly rows = computed(() => this.statistics.value()?.statList ?? []);
  /**
   * Two teams with 10 matches each add up to 20, which is 10 matches once halved. With the home or
   * away filter the sum stands as it is.
   */
  protected readonly played = computed(() => {
    const sum = this.rows().reduce((all, { played }) => all + Number(played ?? 0), 0);
    return COUNTED_TWICE.includes(this.dataType()) ? sum / 2 : sum;
  });
  protected readonly shares = computed((): Share[] =>
    this.page()
      .kinds.filter(({ tableOnly }) => !tableOnly)
      .map(({ field, label, kind }) => {
        // The shares stand in the same answer as the team rows, under the field names of the
        // kinds. parseInt cuts the text for the bar, so "45.5%" is drawn as 45, and a missing
        // field gives NaN and so 0.
        const text = String(this.statistics.value()?.[field] ?? '');
        return { label, text, percent: parseInt(text) || 0, kind };
      }),
  );
  /**
   * An undefined logo means that the page has no crests at all, null that this team's row came
   * without one.
   */
  protected readonly teams = computed((): TeamFigures[] =>
    this.rows().map(row => ({
      name: shortTeamName(row.teamName),
      logo: this.page().withoutCrests ? undefined : (row.teamLogo ?? null),
      values: [row.played ?? '', ...this.page().kinds.map(({ field }) => String(row[field] ?? ''))],
    })),
  );

  /** Each entry begins with the newest season and keeps the filter. */
  ionViewWillEnter(): void {
    // Set by hand because the linked signal only falls back when the seasons themselves change,
    // which entering the page again need not cause.
    this.season.set(this.league.seasons()[0]);
    this.statistics.refresh().catch((error: unknown) => console.warn(error));
  }

  protected chooseSeasonName(place: number): void {
    this.season.set(this.league.seasons()[place]);
  }
}
