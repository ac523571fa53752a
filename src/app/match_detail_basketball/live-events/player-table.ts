/*
 * Lays out one team's box score as a grid, with a line per player and a closing line of totals.
 * Both take the same path: sumPlayersData adds up a list of players, a single one for a line and
 * the whole team for the totals, and figures turns the sums into cells. Cells and heads meet by
 * position alone, so the heads, the cells and the column widths in the styles must keep the same
 * order.
 */
import { Component, computed, input, output } from '@angular/core';

import { isYes } from '@app/core/http/typed-fields';
import type { Id } from '@app/core/sports/sport';

import { type BkPlayerRow, type PlayerTotals, sumPlayersData } from './box-score';

/**
 * Fourteen heads and the name make the 15 columns of --cols: 1 + 7 + 3 + 2 + 2. The template
 * tracks the heads by their text, so no two may be the same.
 */
const HEADS = ['号码', '时间', '得分', '篮板', '助攻', '抢断', '封盖', '投篮', '三分', '罚球', '失误', '犯规', '前篮板', '后篮板'];

/** What the players of one team have done. The names stay in sight while the figures are dragged sideways. */
@Component({
  selector: 'player-table',
  template: `
    <div class="k-table">
      <div class="k-tr is-head">
        <span class="name">首发/替补</span>
        @for (head of heads; track head) {
          <span>{{ head }}</span>
        }
      </div>
      @for (row of rows(); track row.id) {
        <div class="k-tr" [class.is-out]="row.isOut">
          <button class="name" [class.is-first]="row.isFirst" (click)="player.emit(row.id)">
            <span class="k-cut">{{ row.name }}</span>
            @if (row.isOn) {
              <i class="dot" aria-label="场上"></i>
            }
          </button>
          @for (value of row.values; track $index) {
            <span [class.points]="$index === 2 && value">{{ value }}</span>
          }
        </div>
      }
      @if (rows().length) {
        <div class="k-tr">
          <b class="name">总计</b><span></span><span></span>
          @for (value of totals(); track $index) {
            <b>{{ value }}</b>
          }
        </div>
      }
    </div>
  `,
  styles: `
    :host {
      display: block;
      margin: 0 calc(-1 * var(--k-gutter));
      overflow-x: auto;
      overscroll-behavior-x: contain;
    }
    .k-table {
      --cols: 112px repeat(7, 38px) repeat(3, 50px) repeat(2, 38px) repeat(2, 46px);
      width: max-content;
    }
    .k-tr {
      padding: 0 var(--k-gutter) 0 0;
      font-size: var(--k-fs-note);
    }
    .k-tr.is-head {
      position: static;
      min-height: 34px;
      font-size: var(--k-fs-meta);
    }
    .k-tr > :last-child {
      text-align: center;
    }
    .name {
      position: sticky;
      left: 0;
      display: flex;
      align-items: center;
      gap: var(--k-1);
      height: 100%;
      padding: 0 var(--k-1) 0 var(--k-gutter);
      background: var(--k-surface);
    }
    .k-tr b {
      font-weight: var(--k-strong);
    }
    .is-first,
    .points {
      color: var(--k-red);
    }
    .is-out,
    .is-out .name {
      color: var(--k-text-3);
    }
    .dot {
      flex: none;
      width: 6px;
      height: 6px;
      border-radius: 50%;
      background: var(--k-live);
    }
  `,
})
export class PlayerTable {
  readonly players = input.required<readonly BkPlayerRow[]>();
  readonly isPlaying = input(false);
  readonly player = output<Id>();

  protected readonly heads = HEADS;
  /**
   * The values begin with shirt number and time, which puts the points at index 2, where the
   * template colours them unless they are 0. A player is marked as on the floor only while
   * isPlaying is set, and as out when the time is missing, 0 or not a number.
   */
  protected readonly rows = computed(() =>
    this.players().map(player => ({
      id: player.playerId,
      name: player.playerName,
      isFirst: isYes(player.firstJoin),
      isOn: Number(player.onFloor) === 1 && this.isPlaying(),
      isOut: !Number(player.playTime),
      values: [player.shirtNum || '-', `${player.playTime ?? 0}'`, ...figures(sumPlayersData([player]))],
    })),
  );
  protected readonly totals = computed(() => figures(sumPlayersData(this.players())));
}

/**
 * Gives the twelve cells after shirt number and time; the totals line fills those two with empty
 * spans. Rebounds are attack plus defend, which come again singly at the end: 3 and 7 give 10 in
 * the second cell.
 */
const figures = (of: PlayerTotals): (number | string)[] => [
  of.score,
  of.attack + of.defend,
  of.helpAttack,
  of.rob,
  of.cover,
  `${of.shootHit}/${of.shoot}`,
  `${of.threeHit}/${of.three}`,
  `${of.punishBallHit}/${of.punishBall}`,
  of.misplay,
  of.foul,
  of.attack,
  of.defend,
];
