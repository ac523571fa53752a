/*
 * Cuts the record of a basketball match down to the shape that the information view shared with
 * football takes. `focus` is computed from the input, so a new record or status reaches the view
 * by itself.
 */
import { Component, computed, input } from '@angular/core';

import { type MatchInFocus, MatchInformation } from '@app/match_detail_football';

import type { BkMatchDetail } from '../data/bk-match-detail';

const FINISHED = -1;

/** 情报: what is known and written about the match. */
@Component({
  selector: 'bk-information',
  imports: [MatchInformation],
  template: `<match-information [match]="focus()" />`,
})
export class BkInformationComponent {
  readonly match = input.required<BkMatchDetail>();

  protected readonly focus = computed((): MatchInFocus => {
    const { matchId, qtMatchId = '', status, homeName, homeLogo, awayName, awayLogo } = this.match();
    const [home, away] = [
      { name: homeName, logo: homeLogo },
      { name: awayName, logo: awayLogo },
    ];
    // `Number` lets a status that comes as text count as finished too.
    return { sport: 2, matchId, qtMatchId, status, isOver: Number(status) === FINISHED, home, away };
  });
}
