/*
 * Shows the same line-odds component as the handicap tab part, but with type 3; sport stays 2 and
 * the match id is passed through.
 */
import { Component, input } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { LineOdds } from '@app/match_detail_football';

import type { BkMatchDetail } from '../data/bk-match-detail';

/** 总分: what the companies offer on the total. */
@Component({
  selector: 'bk-big-small',
  imports: [LineOdds],
  template: `<line-odds [type]="3" [sport]="2" [matchId]="matchId()" />`,
})
export class BkBigSmallComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<BkMatchDetail>();
}
