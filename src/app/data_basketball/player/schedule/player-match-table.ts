/*
 * Draws a player's games as table rows, each a button with both sides, their points and his
 * figures. It keeps no state: the parent hands in the rows and, for a game in progress, the score
 * and status, and gets the id of a clicked game back. With a heading and no rows it serves as a
 * table head alone.
 */
import { Component, input, output } from '@angular/core';

import { DateFormatPipe } from '@app/core/dates/date-format';
import type { Id } from '@app/core/sports/sport';

import { pointsOf, sameId } from '../../records';
import { FigureRow } from '../figure-row';
import { type BkPlayerMatchRow, FIGURE_HEADS } from '../records';

/** Games of a player with what he did in each. */
@Component({
  selector: 'player-match-table',
  imports: [DateFormatPipe, FigureRow],
  template: `
    @if (heading(); as heading) {
      <div figure-row class="is-head" [figures]="heads">
        <b>{{ heading }}</b>
      </div>
    }
    @for (match of matches(); track match.matchId) {
      @let score = liveScore() ?? match.finalSocre;
      <button
        figure-row
        [figures]="[match.score, match.rebound, match.helpAttack, match.rob, match.cover, match.misplay, match.foul]"
        (click)="choose.emit(match.matchId)"
      >
        <span [class.is-live]="isLive()">
          <small class="k-cut">{{ match.matchTime | dateFormat: 'MM-dd HH:mm' }} {{ match.leagueName }}</small>
          @if (status(); as status) {
            <i>{{ status }}</i>
          }
          <span class="side" [class.is-own]="sameId(match.currTeamId, match.awayTeamId)">
            <span class="k-cut">{{ match.awayTeamName }}</span><em>{{ score ? pointsOf(score)[0] : '' }}</em>
          </span>
          <span class="side" [class.is-own]="sameId(match.currTeamId, match.homeTeamId)">
            <span class="k-cut">{{ match.homeTeamName }}</span><em>{{ score ? pointsOf(score)[1] : '' }}</em>
          </span>
        </span>
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
    }
    .k-tr:not(.is-head) {
      padding-block: 6px;
      background: var(--k-surface);
    }
    .side {
      display: flex;
      gap: var(--k-1);
      font-size: 14px;
    }
    .is-own {
      font-weight: var(--k-strong);
    }
    em {
      margin-left: auto;
      padding-right: var(--k-1);
      font-style: normal;
      color: var(--k-final);
    }
    i {
      font-style: normal;
      color: var(--k-live);
    }
    .is-live em {
      color: var(--k-live);
    }
  `,
})
export class PlayerMatchTable {
  /**
   * Rows are tracked by `matchId`, so an id must not occur twice in one list.
   */
  readonly matches = input.required<readonly BkPlayerMatchRow[]>();
  /** Without one there is no head. */
  readonly heading = input<string>();
  /** A game that is on: its points and where it stands. */
  readonly isLive = input(false);
  /**
   * Takes the place of `finalSocre` in every row of the table, so it suits a list of one game.
   * Undefined falls back to the row's own score; an empty text does not, and leaves the points
   * blank.
   */
  readonly liveScore = input<string>();
  readonly status = input<string>();
  /**
   * The table doesn't navigate; the parent decides what a click opens.
   */
  readonly choose = output<Id>();
  /**
   * The order must match the `figures` array in the template, from score to foul, or figures land
   * under the wrong head.
   */
  protected readonly heads = FIGURE_HEADS;
  /**
   * Compares ids as texts, so 12 and "12" are the same team; the match marks his own side in bold.
   */
  protected readonly sameId = sameId;
  /**
   * Splits with the away side first: "98:102" gives 98 for the upper line and 102 for the lower.
   */
  protected readonly pointsOf = pointsOf;
}
