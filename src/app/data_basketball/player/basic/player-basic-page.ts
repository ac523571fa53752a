/*
 * Shows a player's facts above the honours he won. The player record comes from the parent, while
 * the honours are loaded here by player id, so the two parts appear independently of each other.
 */
import { Component, computed, inject, input } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { HonourList } from '@app/ui/data/honours/honour-list';
import { PlayerFacts } from '@app/ui/data/player-facts/player-facts';

import type { BkPlayerInfo } from '../records';
import { factsOf } from './facts';

/**
 * One honour with the seasons in which it was won; every field may be missing from the answer.
 */
interface BkPlayerHonor {
  honor?: string;
  leagueLogo?: string;
  seasonNameVos?: { seasonName?: string; teamName?: string }[];
}

/** Who a player is, and what he won. */
@Component({
  selector: 'page-player-basic',
  imports: [HonourList, PlayerFacts],
  template: `
    @if (player(); as player) {
      <player-facts [teamName]="player.teamName" [teamLogo]="player.teamLogo" [contractUntil]="player.contractUntil" [facts]="facts()" />
    }
    <honour-list class="is-lined" heading="荣誉生涯" [honours]="honours" />
  `,
  host: { class: 'k-scroll' },
})
export class PlayerBasicPage {
  readonly #data = inject(BtDataService);
  readonly playerId = input.required<Id>();
  /**
   * It may be undefined at first; the template leaves the facts out until it is set.
   */
  readonly player = input<BkPlayerInfo>();
  /**
   * The empty object lets factsOf run before the player is there; its texts are not shown then.
   */
  protected readonly facts = computed(() => factsOf(this.player() ?? {}));
  protected readonly honours = new LatestAnswer(this.playerId, async playerId => {
    type Answer = SportsAnswer & { data?: BkPlayerHonor[] };
    // Each season becomes one text such as 2023-2024 · team name, and an honour without seasons
    // gets an empty list.
    return sportsData<Answer>(await this.#data.getBkPlayerHonorList(playerId))?.data?.map(({ honor, leagueLogo, seasonNameVos = [] }) => ({
      honor,
      leagueLogo,
      seasonNames: seasonNameVos.map(({ seasonName = '', teamName = '' }) => `${seasonName} · ${teamName}`),
    }));
  });
}
