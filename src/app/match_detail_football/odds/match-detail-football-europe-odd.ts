/*
 * Hands the match id and the league name to the europe list, naming no odds type, unlike its two
 * siblings built on line-odds; it requests nothing itself.
 */
import { Component, input } from '@angular/core';

import type { Id } from '@app/core/sports/sport';
import { HideWaiweiDirective } from '@app/ui/channel/hide-waiwei';

import type { FtMatchDetail } from '../ft-match-detail';
import { EuropeOdds } from './list/europe-odds';

/** 欧指: home win, draw and away win at every company. */
@Component({
  selector: 'match-detail-football-europe-odd',
  imports: [EuropeOdds, HideWaiweiDirective],
  template: `<europe-odds hide-waiwei="ios" [matchId]="matchId()" [leagueName]="match().leagueName" />`,
})
export class MatchDetailFootballEuropeOddComponent {
  readonly matchId = input.required<Id>();
  /**
   * Of the match only leagueName is passed on; the list gets its id from matchId, so both inputs
   * must be bound.
   */
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);
}
