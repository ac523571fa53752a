/*
 * Lists a player's matches page by page and opens the details of the one that is clicked. A new
 * selection starts the list again from its first page; the list gets its pages from the loader
 * given to it, and its rows are turned into views for the template. An answer that is still the
 * newest also feeds the season choice, an object this component receives from its parent.
 */
import { Component, computed, effect, inject, input, untracked } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { type ListPage, PagedList } from '@app/core/lists/paged-list';
import { NavService } from '@app/core/navigation/nav-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import type { Id } from '@app/core/sports/sport';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { SeasonChoice, SeasonMapFields } from '../../season-choice/season-choice';
import type { PlayerSelection } from '../records';
import { type FtPlayerMatchRow, playerMatch } from './match-view';

/**
 * Used when the selection sets no match count.
 */
const PAGE_SIZE = 20;

/**
 * One answer brings both the rows and the season fields that the choice takes.
 */
type Answer = SportsAnswer & SeasonMapFields & { matchList?: FtPlayerMatchRow[]; totalPage?: number };

/** A player's matches with what he did in each. */
@Component({
  selector: 'player-matches',
  imports: [ListEnd, ListState, TeamLogo],
  template: `
    @for (match of matches(); track match.matchId) {
      <button (click)="toMatchDetail(match.matchId)">
        <span class="top">
          <span>{{ match.when }}</span>
          <span class="k-cut">{{ match.league }}</span>
          <b [class]="'is-' + match.state">{{ match.stateText }}</b>
          <span class="marks">
            @for (mark of match.marks; track mark.name) {
              {{ $first ? '' : '/' }}{{ mark.name }} <b>{{ mark.count }}</b>
            }
          </span>
        </span>
        <span class="sides">
          @for (side of match.sides; track $index) {
            <span class="side" [class.win]="side.isOwn">
              <team-logo [src]="side.logo" [size]="20" />{{ side.name }}<b [class]="'is-' + match.state">{{ side.goals }}</b>
            </span>
          }
        </span>
        <span class="rating">
          @if (match.isAbsent) {
            未上场
          }
          @if (match.rating) {
            <b [class]="'band-' + match.band">{{ match.rating }}</b>评分
          }
        </span>
      </button>
    }
    <k-list-state [list]="list" empty="暂无数据" waiting="数据加载中…" />
    <k-list-end [list]="list" />
  `,
  styleUrl: './player-matches.css',
})
export class PlayerMatches {
  readonly #http = inject(DataHttp);
  readonly #nav = inject(NavService);
  readonly selection = input.required<PlayerSelection>();
  readonly choice = input.required<SeasonChoice>();
  /** His club. */
  readonly teamId = input<Id>();
  protected readonly list = new PagedList<FtPlayerMatchRow, PlayerSelection>(
    (page, selection, isNewest) => this.#load(page, selection, isNewest),
    { empties: true },
  );
  /**
   * It reads teamId as well, so his own side is marked anew if the club becomes known after the
   * rows.
   */
  protected readonly matches = computed(() => this.list.rows().map(row => playerMatch(row, this.teamId())));

  constructor() {
    afterAbsence(() => this.list.refresh());
    effect(() => {
      const selection = this.selection();
      // Only the selection may start the list again. Signals that the load reads on its way, such
      // as teamId, would otherwise become triggers of this effect too.
      untracked(() => this.list.first(selection)).catch((error: unknown) => console.warn('matches of a player', error));
    });
  }

  protected toMatchDetail(matchId: Id): void {
    void this.#nav.push('MatchDetailFootball', { matchId });
  }

  /**
   * The club is read at the moment of the call, so it should be known by then; PlayerInfoPage
   * waits for a player request under way before it sets a selection on this tab.
   */
  async #load(
    page: number,
    { playerId, seasonName, leagueIds, homeAway, matchCount }: PlayerSelection,
    isNewest: () => boolean,
  ): Promise<ListPage<FtPlayerMatchRow, PlayerSelection>> {
    // With a match count a single answer holds everything: a count of 10 sends pageNo 0 and
    // pageSize 10, and no page follows. Without one, page 2 sends pageNo 2 and pageSize 20, and a
    // totalPage of 3 means another page follows.
    const answer = await this.#http.post<Answer>({
      apiName: 'getPlayerSeasonScheduleList',
      teamId: this.teamId(),
      playerId,
      seasonName,
      leagueIds: leagueIds ?? null,
      homeAway,
      pageNo: matchCount ? 0 : page,
      pageSize: matchCount ?? PAGE_SIZE,
    });
    // An answer without data reads as no rows and no pages, which ends the list.
    const { matchList: rows = [], totalPage = 0 } = sportsData(answer) ?? {};
    // An answer that a newer request has overtaken must not overwrite the seasons on show; its
    // rows still go back to the list.
    if (isNewest()) this.choice().take(answer);
    return { rows, hasNext: !matchCount && page < totalPage };
  }
}
