import { Component, effect, inject, input, signal, untracked } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import type { Id } from '@app/core/sports/sport';
import { HonourList } from '@app/ui/data/honours/honour-list';
import { LeagueRankChartComponent } from '@app/ui/data/league-rank-chart/league-rank-chart';
import type { RankEntry } from '@app/ui/data/league-rank-chart/rank-points';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { LeagueTeamsService, type TeamHonour } from '../league-teams-service';
import type { BkTeamInfo } from '../records';

/** Who a team is, where it ended its seasons, and what it won. */
@Component({
  selector: 'page-teams-info',
  imports: [HonourList, LeagueRankChartComponent, TeamLogo],
  template: `
    @let team = teamInfo();
    @if (team?.nameCn) {
      <section class="k-card">
        <h2 class="k-sec">球队介绍</h2>
        <div class="team">
          <team-logo [src]="team?.teamLogo" [size]="48" />
          <div>
            <b>{{ team?.nameCn }}</b>
            <p>{{ team?.nameEn }}</p>
          </div>
        </div>
        <p>所在地区：{{ team?.countryName }}/{{ team?.city }}</p>
        <p>主场：{{ team?.venue }}</p>
        <p>可容纳人数：{{ Number(team?.venueCapacity) ? team?.venueCapacity : '-' }}</p>
        <p>所在赛区：{{ team?.areaName }}</p>
      </section>
    }
    <league-rank-chart [historyRank]="teamHistoryRank()" />
    <honour-list heading="球队荣誉" [honours]="teamHonorList()" [loading]="loading()" />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      overflow-y: auto;
    }
    .team {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      padding: var(--k-2) 0;
    }
    b {
      font-size: var(--k-fs-lead);
    }
    p {
      line-height: 26px;
      font-size: 14px;
      color: var(--k-text-2);
    }
  `,
})
export class TeamsInfoPage {
  readonly #teams = inject(LeagueTeamsService);
  readonly teamId = input.required<Id>();
  readonly teamInfo = input<BkTeamInfo>();
  protected readonly Number = Number;
  /** The oldest season first. */
  protected readonly teamHistoryRank = signal<readonly RankEntry[]>([]);
  protected readonly teamHonorList = signal<readonly TeamHonour[]>([]);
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
      const answer = await this.#teams.getLeagueTeamInfoByHistoryRank(teamId);
      if (sportsOutcome(answer) === 'ok') this.teamHistoryRank.set([...(answer.list ?? [])].reverse());
    } catch (error) {
      console.warn('league ranks of a team', error);
    }
  }

  async #loadHonours(teamId: Id): Promise<void> {
    try {
      const answer = await this.#teams.getLeagueTeamInfoByHonorList(teamId);
      if (sportsOutcome(answer) === 'ok') this.teamHonorList.set(answer.data ?? []);
    } catch (error) {
      console.warn('honours of a team', error);
    } finally {
      this.loading.set(false);
    }
  }
}
