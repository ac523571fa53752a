/*
 * Binds the same line list as the goals component to odds type 2 instead of 3; the type is the
 * only difference between the two templates.
 */
import { Component, input } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { HideWaiweiDirective } from '@app/ui/channel/hide-waiwei';

import type { FtMatchDetail } from '../ft-match-detail';
import { LineOdds } from './list/line-odds';

/** 让球: the handicap at every company. */
@Component({
  selector: 'match-detail-football-yp-odd',
  imports: [LineOdds, HideWaiweiDirective],
  template: `<line-odds hide-waiwei="ios" [type]="2" [matchId]="matchId()" [leagueName]="match().leagueName" />`,
})
export class MatchDetailFootballYpOddComponent {
  readonly matchId = input.required<Id>();
  /**
   * Must be bound before the first rendering, since the template reads its leagueName at once.
   */
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);
}
