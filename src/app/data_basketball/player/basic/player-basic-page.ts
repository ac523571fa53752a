import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { type Honour, HonourList } from '@app/ui/data/honours/honour-list';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import type { BkPlayerInfo } from '../records';
import { factsOf } from './facts';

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
    <honour-list heading="荣誉生涯" [honours]="honours()" [loading]="loading()" />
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
  protected readonly honours = signal<readonly Honour[]>([]);
  protected readonly loading = signal(true);

  constructor() {
    effect(() => {
      const playerId = this.playerId();
      untracked(() => void this.getBkPlayerHonorList(playerId));
    });
  }

  async getBkPlayerHonorList(playerId: Id): Promise<void> {
    try {
      const answer: SportsAnswer & { data?: BkPlayerHonor[] } = await this.#data.getBkPlayerHonorList(playerId);
      if (sportsOutcome(answer) !== 'ok') return;
      const honours = (answer.data ?? []).map(({ honor, leagueLogo, seasonNameVos = [] }) => ({
        honor,
        leagueLogo,
        seasonNames: seasonNameVos.map(({ seasonName = '', teamName = '' }) => `${seasonName} · ${teamName}`),
      }));
      this.honours.set(honours);
    } catch (error) {
      console.warn('honours of a player', error);
    } finally {
      this.loading.set(false);
    }
  }
}
