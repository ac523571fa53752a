import { Component, computed, effect, inject, input, untracked } from '@angular/core';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import type { SeasonChoice, SeasonMapFields } from '../../season-choice/season-choice';
import type { TeamSelection } from '../selection';
import { figureGroups } from './figure-rows';

type Answer = SportsAnswer & SeasonMapFields & Record<string, unknown>;

/** What a team did in a season, in sum and per match. */
@Component({
  selector: 'team-figures',
  imports: [EmptyBlock],
  template: `
    @for (group of groups(); track group.name) {
      <section class="k-card">
        <h2 class="k-sec">{{ group.name }}</h2>
        <dl>
          @for (row of group.rows; track row.name) {
            <div>
              <dt>{{ row.name }}</dt>
              <dd>{{ row.value }}</dd>
            </div>
          }
        </dl>
      </section>
    } @empty {
      <k-empty-block [loading]="teamData.loading()" />
    }
  `,
  styles: `
    dl {
      margin: var(--k-1) 0 0;
    }
    dl > div {
      display: flex;
      align-items: center;
      justify-content: space-between;
      min-height: 40px;
      border-top: 1px solid var(--k-line);
    }
    dl > :first-child {
      border-top: 0;
    }
    dt {
      color: var(--k-text-2);
    }
    dd {
      margin: 0;
      font-weight: var(--k-strong);
    }
  `,
})
export class TeamFigures {
  readonly #http = inject(DataHttp);
  readonly selection = input.required<TeamSelection>();
  readonly choice = input.required<SeasonChoice>();
  protected readonly teamData = new LatestAnswer<Answer>();
  protected readonly groups = computed(() => {
    const figures = this.teamData.value();
    return figures && sportsOutcome(figures) === 'ok' ? figureGroups(figures) : [];
  });

  constructor() {
    effect(() => {
      const selection = this.selection();
      untracked(() => void this.#load(selection));
    });
  }

  async #load({ teamId, seasonName, leagueIds, homeAway, matchCount }: TeamSelection): Promise<void> {
    const request = { teamId, seasonName, leagueIdList: leagueIds, homeAway: homeAway || undefined, matchCount };
    try {
      await this.teamData.ask(() => this.#http.post<Answer>({ apiName: 'getTeamLeagueSeasonStanding', ...request }));
      this.choice().take(this.teamData.value() ?? {});
    } catch (error) {
      console.warn('figures of a team', error);
    }
  }
}
