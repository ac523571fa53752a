/*
 * Shows the shared line-odds component for one match, with type 2 and sport 2 fixed; the match id
 * is what it passes on, and it keeps no state.
 */
import { Component, input } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { LineOdds } from '@app/match_detail_football';

import type { BkMatchDetail } from '../data/bk-match-detail';

/** 让分: what the companies offer on the spread. */
@Component({
  selector: 'bk-asian-handicap',
  imports: [LineOdds],
  template: `<line-odds [type]="2" [sport]="2" [matchId]="matchId()" />`,
})
export class BkAsianHandicapComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<BkMatchDetail>();
}
