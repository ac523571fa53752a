import { Component, computed, effect, inject, input, untracked } from '@angular/core';

import type { SportsAnswer } from '@app/core/http/answers';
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
      [dataList]="rankList()"
      (changeRankType)="changeRankType($event.type)"
    />
  `,
})
export class TeamPlayers {
  readonly #http = inject(DataHttp);
  readonly selection = input.required<TeamSelection>();
  readonly choice = input.required<SeasonChoice>();
  protected readonly ranking = new LatestAnswer<Answer>();
  protected readonly rankList = computed(() => (this.ranking.loading() ? undefined : (this.ranking.value()?.list ?? [])));
  #type = 1;

  constructor() {
    effect(() => {
      this.selection();
      untracked(() => void this.#load());
    });
  }

  protected changeRankType(type: number): void {
    this.#type = type;
    void this.#load();
  }

  async #load(): Promise<void> {
    const { teamId, seasonName, leagueIds } = this.selection();
    const request = { apiName: 'getTeamPlayerFocusList', type: this.#type, teamId, seasonName, leagueIds };
    try {
      await this.ranking.ask(() => this.#http.post<Answer>(request));
      this.choice().take(this.ranking.value() ?? {});
    } catch (error) {
      console.warn('players of a team', error);
    }
  }
}
