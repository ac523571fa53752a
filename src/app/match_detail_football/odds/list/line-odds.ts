/*
 * Lists the odds around a line, with the kind given from outside, on top of what `OddsListBase`
 * loads. `figures` feeds the summary from the base's figures, `lineText` words the line of a row,
 * and `open` reports a tap and then goes to the history. Basketball differs in its field names,
 * its wording and its missing summary for points.
 */
import { Component, computed, input } from '@angular/core';

import { BASKETBALL } from '@app/core/sports/sport';
import { handicapText } from '@app/ui/pipes/handicap-pipe';

import type { CompanyOdds, Price } from '../companies';
import { ODDS_LIST_IMPORTS, OddsListBase } from './odds-list-base';

/**
 * `KEYS` goes by the kind of odds, `FIGURES` by the sport; both use small numbers as keys, so they
 * are easily confused.
 */
const KEYS = { 2: 'zqbs-shuju-rq-gspklb', 3: 'zqbs-shuju-jqs-gspklb' };
const FIGURES = { 1: ['upHanProviderNum', 'downHanProviderNum'], 2: ['upHandicap', 'downHandicap'] };

/** Odds around a line: 2 what the home side gives, 3 goals or points. */
@Component({
  selector: 'line-odds',
  imports: [ODDS_LIST_IMPORTS],
  templateUrl: './line-odds.html',
  styleUrl: './odds-list.css',
})
export class LineOdds extends OddsListBase {
  override readonly type = input.required<2 | 3>();
  /** The labels are codes of words. Basketball has no figures about its points. */
  protected readonly figures = computed(() => {
    // An empty list leaves the summary without entries.
    if (this.sport() === BASKETBALL && this.type() === 3) return [];
    const [up = '', down = ''] = FIGURES[this.sport()];
    return [
      { label: 'S5P2', count: this.figure(up), isUp: true },
      { label: 'J2P2', count: this.figure(down) },
      { label: 'G2S3', count: this.figure('highWater'), isUp: true },
      { label: 'D3S3', count: this.figure('lowWater') },
    ];
  });

  /**
   * `place` counts from 0 here, so the report adds one.
   */
  protected open(row: CompanyOdds, place: number): void {
    this.report(KEYS[this.type()], { index: place + 1, name: row.name });
    this.toOddChangePage(row);
  }

  /**
   * Only basketball's second kind is reworded, as in the history; other lines are shown as they
   * came.
   */
  protected lineText({ text }: Price): string | number {
    return this.sport() === BASKETBALL && this.type() === 2 ? handicapText(text, 2) : text;
  }
}
