/*
 * Loads the games a team has yet to play, page by page, and shows them under month headings. A new
 * season starts the list at its first page, and coming back to the screen refreshes it. `#load`
 * hands over the rows of a page at once, while `#markMedia` fills in later which games have video
 * or animation. The months are computed from the list's rows, so they follow both steps.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { afterAbsence } from '@app/core/screens/after-absence';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { BASKETBALL } from '@app/core/sports/sport';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';

import { BkLeagueMatchListItemComponent } from '../../league/match-row/bk-league-match-list-item';
import type { BkLeagueMatchRow } from '../../records';
import { LeagueTeamsService, type TeamSeason } from '../league-teams-service';
import { matchMonths } from './back-to-back';

const PAGE_SIZE = 20;

/** The games that a team has yet to play, by month. */
@Component({
  selector: 'coming-matches',
  imports: [BkLeagueMatchListItemComponent, ListEnd, ListState],
  template: `
    @for (month of months(); track month.name) {
      <h2>{{ month.name }}</h2>
      @for (match of month.matches; track match.matchId) {
        <bk-league-match-list-item from="teamsDataSchedule" [item]="match" />
      }
    }
    <k-list-state [list]="list" empty="暂无数据" waiting="数据加载中…" />
    <k-list-end [list]="list" />
  `,
  styles: `
    /* The mark of back-to-back games counts on this height. */
    h2 {
      height: 36px;
      padding: 0 var(--k-gutter);
      font-size: var(--k-fs-note);
      font-weight: var(--k-strong);
      line-height: 36px;
    }
  `,
})
export class ComingMatches {
  readonly #teams = inject(LeagueTeamsService);
  readonly #data = inject(BtDataService);
  /** A new one for each choice. */
  readonly season = input.required<TeamSeason>();
  readonly leagueName = input<string>();
  protected readonly list = new PagedList<BkLeagueMatchRow, TeamSeason>((page, season) => this.#load(page, season), { empties: true });
  /**
   * Grouped from the list's rows together rather than page by page, so that a month or a run of
   * games cut by the end of a page is joined again.
   */
  protected readonly months = computed(() => matchMonths(this.list.rows(), this.leagueName()));

  constructor() {
    afterAbsence(() => this.list.refresh());
    effect(() => {
      // The season is read outside `untracked`, so it alone starts the list over; signals read
      // within `first` don't run the effect again.
      const season = this.season();
      untracked(() => this.list.first(season)).catch((error: unknown) => console.warn('games of a team', error));
    });
  }

  async #load(page: number, season: TeamSeason): Promise<ListPage<BkLeagueMatchRow, TeamSeason>> {
    const answer = sportsData(await this.#teams.getLeagueTeamschedule(season, page, PAGE_SIZE));
    const rows = answer?.matchList ?? [];
    // Not awaited, so that the games needn't wait for their media marks.
    void this.#markMedia(rows);
    // An empty page ends the list. Otherwise, with a `totalPage` of 3, page 2 has a next one and
    // page 3 has none; without a `totalPage` loading goes on until a page comes back empty.
    return { rows, hasNext: rows.length > 0 && !(answer?.totalPage !== undefined && answer.totalPage <= page) };
  }

  /** Which of them can be watched is known later. */
  async #markMedia(rows: readonly BkLeagueMatchRow[]): Promise<void> {
    if (!rows.length) return;
    await this.#data.getVideoAndCartoonInfo(rows, BASKETBALL);
    this.list.update(row => {
      const [is_video, is_cartoon] = [this.#data.hasVideo(row.matchId, BASKETBALL), this.#data.hasCartoon(row.matchId, BASKETBALL)];
      // A missing mark counts as false, and a row whose marks are unchanged is returned as the
      // same object, so only rows that differ are replaced.
      return !!row.is_video === is_video && !!row.is_cartoon === is_cartoon ? row : { ...row, is_video, is_cartoon };
    });
  }
}
