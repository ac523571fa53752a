import { Component, effect, inject, input, signal, untracked } from '@angular/core';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LeagueRankChartComponent } from '@app/ui/league-rank-chart/league-rank-chart';
import type { RankEntry } from '@app/ui/league-rank-chart/rank-points';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { Id } from '../../records';

interface TeamHonour {
  honor?: string;
  honorLogo?: string;
  seasonNames?: string[];
}

/** Where a team ended its seasons, and what it won. */
@Component({
  selector: 'team-honours',
  imports: [EmptyBlock, LeagueRankChartComponent, TeamLogo],
  template: `
    <league-rank-chart [historyRank]="historyRank()" />
    <section class="k-card">
      <h2 class="k-sec">球队荣誉</h2>
      @for (honour of teamHonor(); track $index) {
        <div class="honour">
          <team-logo [src]="honour.honorLogo" [size]="32" />
          <div>
            <b>{{ honour.honor }}</b>
            <p>
              @for (season of honour.seasonNames; track $index) {
                <span>{{ season }}</span>
              }
            </p>
          </div>
          <em>{{ honour.seasonNames?.length ?? 0 }}</em>
        </div>
      } @empty {
        <k-empty-block [loading]="loading()" />
      }
    </section>
  `,
  styles: `
    .honour {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      padding: var(--k-2) 0;
      border-top: 1px solid var(--k-line);
    }
    .k-sec + .honour {
      border-top: 0;
    }
    .honour > div {
      flex: 1;
      min-width: 0;
    }
    b {
      font-weight: var(--k-strong);
    }
    p {
      display: flex;
      flex-wrap: wrap;
      gap: 0 var(--k-2);
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    span {
      white-space: nowrap;
    }
    em {
      font-size: var(--k-fs-score);
      font-style: normal;
      font-weight: var(--k-strong);
      color: var(--k-gold-text);
    }
  `,
})
export class TeamHonours {
  readonly #http = inject(DataHttp);
  readonly teamId = input.required<Id>();
  /** The oldest season first. */
  protected readonly historyRank = signal<readonly RankEntry[]>([]);
  protected readonly teamHonor = signal<readonly TeamHonour[]>([]);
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
      if (sportsOutcome(answer) === 'ok') this.teamHonor.set(answer.data ?? []);
    } catch (error) {
      console.warn('honours of a team', error);
    } finally {
      this.loading.set(false);
    }
  }
}
