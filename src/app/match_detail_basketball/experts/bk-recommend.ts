/*
 * Shows the experts' view shared with football for a basketball match, passing on its status and
 * `shown`, and an empty text when there is no `qtMatchId`.
 */
import { Component, input } from '@angular/core';

import { MatchExperts } from '@app/match_detail_football';

import type { BkMatchDetail } from '../data/bk-match-detail';

/** 专家: what experts say and sell about the match. */
@Component({
  selector: 'bk-recommend',
  imports: [MatchExperts],
  template: `<match-experts [sport]="2" [qtMatchId]="match().qtMatchId ?? ''" [status]="match().status" [shown]="shown()" />`,
})
export class BkRecommendComponent {
  readonly match = input.required<BkMatchDetail>();
  readonly shown = input(false);
}
