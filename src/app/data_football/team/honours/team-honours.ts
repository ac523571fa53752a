import { Component, effect, inject, input, signal, untracked } from '@angular/core';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import type { Id } from '@app/core/sports/sport';
import { type Honour, HonourList } from '@app/ui/data/honours/honour-list';
import { LeagueRankChartComponent } from '@app/ui/data/league-rank-chart/league-rank-chart';
import type { RankEntry } from '@app/ui/data/league-rank-chart/rank-points';

interface TeamHonour {
  honor?: string;
  honorLogo?: string;
  seasonNames?: string[];
}

/** Where a team ended its seasons, and what it won. */
@Component({
  selector: 'team-honours',
  imports: [HonourList, LeagueRankChartComponent],
  template: `
    <league-rank-chart [historyRank]="historyRank()" />
    <honour-list heading="球队荣誉" [honours]="teamHonor()" [loading]="loading()" [countsNone]="true" />
  `,
})
export class TeamHonours {
  readonly #http = inject(DataHttp);
  readonly teamId = input.required<Id>();
  /** The oldest season first. */
  protected readonly historyRank = signal<readonly RankEntry[]>([]);
  protected readonly teamHonor = signal<readonly Honour[]>([]);
  protected readonly loading = signal(true);

  constructor() {
    effect(() => {
      const teamId = this.teamId();
      untracked(() => {
        void this.#loadHistory(teamId);
        void this.#loadHonours(teamId);
      });
    });
  }

  async #loadHistory(teamId: Id): Promise<void> {
    try {
      const answer = await this.#http.post<SportsAnswer & { list?: RankEntry[] }>({ apiName: 'getTeamLeagueHistoryRank', teamId });
      if (sportsOutcome(answer) === 'ok') this.historyRank.set([...(answer.list ?? [])].reverse());
    } catch (error) {
      console.warn('league ranks of a team', error);
    }
  }

  async #loadHonours(teamId: Id): Promise<void> {
    try {
      const answer = await this.#http.post<SportsAnswer & { data?: TeamHonour[] }>({ apiName: 'getTeamHonorList', teamId });
      if (sportsOutcome(answer) !== 'ok') return;
      this.teamHonor.set((answer.data ?? []).map(({ honor, honorLogo, seasonNames }) => ({ honor, leagueLogo: honorLogo, seasonNames })));
    } catch (error) {
      console.warn('honours of a team', error);
    } finally {
      this.loading.set(false);
    }
  }
}
