import { Component, computed, inject, input } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { BtDataService } from '@app/core/sports/bt-data-service';
import { HonourList } from '@app/ui/data/honours/honour-list';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { BkPlayerInfo } from '../records';
import { factsOf } from './facts';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import type { Id } from '@app/core/sports/sport';

interface BkPlayerHonor {
  honor?: string;
  leagueLogo?: string;
  seasonNameVos?: { seasonName?: string; teamName?: string }[];
}

/** Who a player is, and what he won. */
@Component({
  selector: 'page-player-basic',
  imports: [HonourList, TeamLogo],
  template: `
    @if (player(); as player) {
      <section class="k-card club">
        <div>
          <p>所属球队：{{ player.teamName }}</p>
          <p class="quiet">合同截止日期：{{ player.contractUntil }}</p>
        </div>
        <team-logo [src]="player.teamLogo" [size]="40" />
      </section>
      <dl class="k-card">
        @for (fact of facts(); track $index) {
          <div>
            <dd>{{ fact.value }}&nbsp;</dd>
            <dt>{{ fact.name }}&nbsp;</dt>
          </div>
        }
      </dl>
    }
    <honour-list heading="荣誉生涯" [honours]="honours" />
  `,
  styles: `
    :host {
      display: block;
      height: 100%;
      overflow-y: auto;
    }
    .club {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }
    .quiet {
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    dl {
      display: grid;
      grid-template-columns: repeat(3, minmax(0, 1fr));
      gap: var(--k-3) 0;
      text-align: center;
    }
    dd {
      margin: 0;
      font-weight: var(--k-strong);
    }
    dt {
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
export class PlayerBasicPage {
  readonly #data = inject(BtDataService);
  readonly playerId = input.required<Id>();
  readonly player = input<BkPlayerInfo>();
  protected readonly facts = computed(() => factsOf(this.player() ?? {}));
  protected readonly honours = new LatestAnswer(this.playerId, async playerId => {
    type Answer = SportsAnswer & { data?: BkPlayerHonor[] };
    return sportsData<Answer>(await this.#data.getBkPlayerHonorList(playerId))?.data?.map(({ honor, leagueLogo, seasonNameVos = [] }) => ({
      honor,
      leagueLogo,
      seasonNames: seasonNameVos.map(({ seasonName = '', teamName = '' }) => `${seasonName} · ${teamName}`),
    }));
  });
}
