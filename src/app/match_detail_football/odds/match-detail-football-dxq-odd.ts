/*
 * Binds the line list to odds type 3 and hands it the match id and the league name; it requests
 * nothing and keeps no state of its own.
 */
import { Component, input } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { HideWaiweiDirective } from '@app/ui/channel/hide-waiwei';

import type { FtMatchDetail } from '../ft-match-detail';
import { LineOdds } from './list/line-odds';

/** 进球数: more or fewer goals, at every company. */
@Component({
  selector: 'match-detail-football-dxq-odd',
  imports: [LineOdds, HideWaiweiDirective],
  template: `<line-odds hide-waiwei="ios" [type]="3" [matchId]="matchId()" [leagueName]="match().leagueName" />`,
})
export class MatchDetailFootballDxqOddComponent {
  readonly matchId = input.required<Id>();
  /**
   * Required because the template reads leagueName from it on the first rendering; the id comes
   * separately through matchId.
   */
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);
}
