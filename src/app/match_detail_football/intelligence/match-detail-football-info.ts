/*
 * Turns the football match record into the sport-neutral form that MatchInformation takes, and
 * renders that component with it. The form is computed, so a new record, for instance with a
 * changed status, reaches the tab by itself.
 */
import { Component, computed, input } from '@angular/core';

import { FINISHED, type Id } from '@app/core/sports/sport';

import type { FtMatchDetail } from '../ft-match-detail';
import type { MatchInFocus } from './intelligence';
import { MatchInformation } from './match-information';

/** 实时情报 of a football match. */
@Component({
  selector: 'match-detail-football-info',
  imports: [MatchInformation],
  template: `<match-information [match]="focus()" />`,
})
export class MatchDetailFootballInfoComponent {
  readonly matchId = input.required<Id>();
  readonly match = input.required<FtMatchDetail>();
  readonly shown = input(false);

  /**
   * isOver compares the status as a number, so a status that arrives as text counts too.
   */
  protected readonly focus = computed((): MatchInFocus => {
    const { qtMatchId = '', matchStatus, homeTeamName, homeTeamLogo, awayTeamName, awayTeamLogo } = this.match();
    return {
      sport: 1,
      matchId: this.matchId(),
      qtMatchId,
      status: matchStatus,
      isOver: Number(matchStatus) === FINISHED,
      home: { name: homeTeamName, logo: homeTeamLogo },
      away: { name: awayTeamName, logo: awayTeamLogo },
    };
  });
}
