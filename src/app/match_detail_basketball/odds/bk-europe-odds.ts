/*
 * Shows the shared europe-odds component for one match with sport 2 fixed; unlike the two
 * line-odds wrappers it passes no type, only the match id.
 */
import { Component, input } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { EuropeOdds } from '@app/match_detail_football';

import type { BkMatchDetail } from '../data/bk-match-detail';

/** 胜负: what the companies offer on the winner. */
@Component({
  selector: 'bk-europe-odds',
  imports: [EuropeOdds],
  template: `<europe-odds [sport]="2" [matchId]="matchId()" />`,
})
export class BkEuropeOddsComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<BkMatchDetail>();
}
