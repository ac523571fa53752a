/*
 * Ranks a team's players by one statistic, leaving the display to the league's player component.
 * That component reports the chosen statistic through changeRankType; it is stored in a signal,
 * which is part of the choice of the LatestAnswer, so the new ranking is asked for and handed back
 * down as ofTeam. Answers also feed the shared season choice.
 */
import { Component, inject, input, signal } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';

import { LeagueDataPlayersComponent } from '../../league/players/league-data-players';
import type { PlayerRankRow } from '../../records';
import type { SeasonChoice, SeasonMapFields } from '../../season-choice/season-choice';
import type { TeamSelection } from '../selection';

type Answer = SportsAnswer & SeasonMapFields & { list?: PlayerRankRow[] };

/** A team's players by one statistic at a time. */
@Component({
  selector: 'team-players',
  imports: [LeagueDataPlayersComponent],
  template: `
    <league-data-players
      [teamId]="selection().teamId"
      [seasonName]="choice().season()"
      [ofTeam]="ranking"
      (changeRankType)="type.set($event.type)"
    />
  `,
})
export class TeamPlayers {
  readonly #http = inject(DataHttp);
  readonly selection = input.required<TeamSelection>();
  readonly choice = input.required<SeasonChoice>();
  /**
   * The ranking asked for first, before the child has reported any choice.
   */
  protected readonly type = signal(1);
  /**
   * Joins selection and statistic into one choice, so a change of either asks again.
   */
  protected readonly ranking = new LatestAnswer(
    () => ({ ...this.selection(), type: this.type() }),
    async ({ type, teamId, seasonName, leagueIds }, isNewest) => {
      const answer = await this.#http.post<Answer>({ apiName: 'getTeamPlayerFocusList', type, teamId, seasonName, leagueIds });
      // An overtaken answer is kept away from the season choice, as its seasons may belong to an
      // earlier selection.
      if (isNewest()) this.choice().take(answer);
      return sportsData(answer)?.list;
    },
  );
}
