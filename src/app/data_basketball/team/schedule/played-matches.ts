/*
 * Shows the finished games of a team as a table, with a card of totals above and a filter for
 * venue and number of games below. The season and the filter together form a `Choice`; a change of
 * either starts the list at its first page. `#load` returns the rows along with the whole answer
 * they came in, and the card's computed values draw their totals from there.
 */
import { Component, computed, effect, inject, input, model, untracked } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import type { Id } from '@app/core/sports/sport';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { PastMatchTable } from '@app/ui/past-match-table/past-match-table';
import { RecordCard, type RecordFigure, type RecordPart } from '@app/ui/data/record-card/record-card';

import { type VenueChoice, VenueFilter } from '../../season-choice/venue-filter';
import { LeagueTeamsService, type TeamSeason } from '../league-teams-service';
import type { BkTeamTrend, BkTeamTrendMatch } from '../records';
import { trendRows } from './trend-rows';

const PAGE_SIZE = 10;
/**
 * The order must match what `trendRows` builds: the away side before the home side, then the
 * handicap before the total.
 */
const HEADS = ['日期', '客队', '对阵', '主队', '让分', '总分'];

interface Choice {
  season: TeamSeason;
  venue: VenueChoice;
}
/**
 * Carries the answer beside its rows, since the totals arrive with the games and not in a request
 * of their own.
 */
type Page = ListPage<BkTeamTrendMatch, Choice> & { trend?: BkTeamTrend };

/** The games that a team has played, and what they add up to. */
@Component({
  selector: 'played-matches',
  imports: [ListEnd, ListState, PastMatchTable, RecordCard, VenueFilter],
  template: `
    <div class="k-scroll">
      @if (rows().length) {
        <section class="k-card">
          <h2 class="k-sec">已完场战绩</h2>
          <record-card [rate]="(trend().teamWin ?? '') + '%'" [summary]="summary()" [parts]="parts()" [figures]="figures()" />
        </section>
        <div class="k-card">
          <past-match-table [opens]="true" [rows]="rows()" [heads]="heads" (choose)="goMatchDetail($event.matchId)" />
        </div>
      }
      <k-list-state [list]="list" empty="暂无数据" waiting="数据加载中…" />
      <k-list-end [list]="list" />
    </div>
    <venue-filter [(choice)]="choice" />
  `,
  host: { class: 'k-frame' },
})
export class PlayedMatches {
  readonly #teams = inject(LeagueTeamsService);
  readonly #nav = inject(NavService);
  /** A new one for each choice. */
  readonly season = input.required<TeamSeason>();
  readonly leagueName = input<string>();
  readonly teamName = input<string>();

  protected readonly heads = HEADS;
  /** It outlives a change of the season. */
  readonly choice = model.required<VenueChoice>();
  protected readonly list = new PagedList<BkTeamTrendMatch, Choice, Page>((page, choice) => this.#load(page, choice), { empties: true });
  /**
   * An empty object stands in before the first answer, so the values below needn't check for it;
   * the template shows the card only once there are rows.
   */
  protected readonly trend = computed((): BkTeamTrend => this.list.head()?.trend ?? {});
  /**
   * The team's id tells `trendRows` which of the two sides gets the result.
   */
  protected readonly rows = computed(() => trendRows(this.list.rows(), this.season().teamId, this.leagueName()));
  /**
   * With 12 won and 8 lost this reads as the team's name, then "12胜8负"; a missing count is left
   * blank.
   */
  protected readonly summary = computed(
    () => `${this.teamName() ?? ''}${this.trend().teamWinNum ?? ''}胜${this.trend().teamLoseNum ?? ''}负`,
  );
  /**
   * Here a missing count becomes 0, as the parts need numbers.
   */
  protected readonly parts = computed((): RecordPart[] => [
    { kind: 'win', word: '胜', count: Number(this.trend().teamWinNum ?? 0) },
    { kind: 'lose', word: '负', count: Number(this.trend().teamLoseNum ?? 0) },
  ]);
  protected readonly figures = computed((): RecordFigure[] => {
    // The defaults keep "undefined" out of the texts, and what is left over in `points` holds the
    // averages. A `letWin` of 55 with 11 and 9 games gives "55%" and "11赢9输".
    const { letWin = '', letWinNum = '', letLoseNum = '', bsBig = '', bsBigNum = '', bsSmallNum = '', ...points } = this.trend();
    return [
      { name: '让分赢率', value: `${letWin}%`, detail: `${letWinNum}赢${letLoseNum}输` },
      { name: '总分大率', value: `${bsBig}%`, detail: `${bsBigNum}大${bsSmallNum}小` },
      {
        name: '场均得分/失分',
        value: String(points.avgScore ?? ''),
        against: String(points.avgLoseScore ?? ''),
        detail: `场均总分${points.avgAllScore ?? ''}`,
      },
    ];
  });

  constructor() {
    afterAbsence(() => this.list.refresh());
    effect(() => {
      // Both signals are read here, outside `untracked`, so that either one restarts the list
      // while signals read within `first` don't.
      const choice = { season: this.season(), venue: this.choice() };
      untracked(() => this.list.first(choice)).catch((error: unknown) => console.warn('results of a team', error));
    });
  }

  protected goMatchDetail(matchId: Id): void {
    void this.#nav.push('BkMatchDetailPage', { matchId });
  }

  async #load(page: number, { season, venue: { homeAway, num } }: Choice): Promise<Page> {
    // A `num` other than 0 is the number of games wanted and becomes the page size; 0 sets no
    // limit and falls back to pages of 10.
    const trend = sportsData(await this.#teams.getBkTeamMatchTrend(season, homeAway, num, page, num || PAGE_SIZE));
    const rows = trend?.list ?? [];
    // With a `num` of 20 the one page of 20 is the whole list. With 0, page 3 of a `totalPage` of
    // 3 is the last, and a missing `totalPage` lets loading go on until an empty page.
    const isLast = !!num || (trend?.totalPage !== undefined && trend.totalPage <= page);
    return { rows, hasNext: rows.length > 0 && !isLast, trend };
  }
}
