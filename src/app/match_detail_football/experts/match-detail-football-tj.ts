/*
 * Passes a match's qtMatchId, status and shown flag on to match-experts, which draws the whole
 * tab; a match without a qtMatchId hands over an empty text instead of undefined.
 */
import { Component, input } from '@angular/core';

import type { Id } from '@app/core/sports/sport';

import type { FtMatchDetail } from '../ft-match-detail';
import { MatchExperts } from './match-experts';

/** 专家 of a football match. */
@Component({
  selector: 'match-detail-football-tj',
  imports: [MatchExperts],
  template: `<match-experts [qtMatchId]="match().qtMatchId ?? ''" [status]="match().matchStatus" [shown]="shown()" />`,
})
export class MatchDetailFootballTjComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);
}
