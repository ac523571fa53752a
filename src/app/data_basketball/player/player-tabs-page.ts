/*
 * Hosts the tabs of a basketball player and completes what the link left out. Opening loads the
 * player, then finds the league through his team if it is missing, then the season through the
 * league. The results are kept in signals shared by the tabs, and a later run skips the steps
 * already filled. Changing the tab starts another run if something is still missing.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { ShownPage } from '@app/core/screens/shown-page';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { FoldingHead } from '@app/ui/data/folding-head/folding-head';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { bkLeagueInfo } from '../league-info';
import { PlayerBasicPage } from './basic/player-basic-page';
import { PlayerCareerPage } from './career/player-career-page';
import { PlayerRecordPage } from './record/player-record-page';
import { toNumber } from '../records';
import type { BkPlayerInfo } from './records';
import { PlayerSchedulePage } from './schedule/player-schedule-page';

/** Links name the tab by its number or its key. */
const PlayerTab = { record: 1, career: 2, basic: 3, schedule: 4 } as const;
/**
 * The order on screen, which differs from the tab numbers: basic is number 3 but stands at place
 * 0.
 */
const TABS = [
  { tab: PlayerTab.basic, label: '概要' },
  { tab: PlayerTab.schedule, label: '赛程' },
  { tab: PlayerTab.record, label: '统计' },
  { tab: PlayerTab.career, label: '职业生涯' },
];

/**
 * Both career and '2' give 2; null or an unknown name opens the record tab.
 */
function openingTab(name: string | null | undefined): number {
  const found = Object.entries(PlayerTab).find(([key, tab]) => name === key || name === String(tab));
  return found?.[1] ?? PlayerTab.record;
}

/** A basketball player: who he is, his games, his season and his career. */
@Component({
  selector: 'page-player-tabs',
  imports: [EmptyBlock, FoldingHead, IonContent, IonHeader, PlayerBasicPage, PlayerCareerPage, PlayerRecordPage, PlayerSchedulePage],
  templateUrl: './player-tabs-page.html',
})
export class PlayerTabsPage extends ShownPage {
  readonly #data = inject(BtDataService);
  readonly id = input(0, { transform: toNumber });
  readonly leagueId = input(0, { transform: toNumber });
  readonly seasonId = input(0, { transform: toNumber });
  readonly tab = input<string | null>(null);

  protected readonly PlayerTab = PlayerTab;
  protected readonly tabs = TABS.map(({ label }) => label);
  /** Searches may know a player without his league, and most links leave out the season: both are completed. */
  protected readonly knownLeagueId = linkedSignal<Id>(() => this.leagueId());
  /**
   * Starts from the link and can be filled in by #open; a changed input replaces the found value.
   */
  protected readonly knownSeasonId = linkedSignal<Id>(() => this.seasonId());
  protected readonly playerInfo = signal<BkPlayerInfo | undefined>(undefined);
  protected readonly selTab = linkedSignal(() => openingTab(this.tab()));
  /**
   * An id of 0 becomes undefined, so there is no key without a player.
   */
  protected readonly opening = new LatestAnswer(
    () => this.id() || undefined,
    () => this.#open(),
  );
  /**
   * Turns the tab number into its place on screen: record, number 1, is at place 2.
   */
  protected readonly place = computed(() => TABS.findIndex(({ tab }) => tab === this.selTab()));

  protected tabChange(place: number): void {
    this.selTab.set(TABS[place]?.tab ?? PlayerTab.record);
    // Tries again only when no run is under way and the player or season is still missing. The
    // catch keeps a failed retry from becoming an unhandled rejection.
    if (!this.opening.loading() && !(this.playerInfo() && this.knownSeasonId()))
      this.opening.refresh().catch((error: unknown) => console.warn('player', error));
  }

  async #open(): Promise<BkPlayerInfo | undefined> {
    // A player already loaded is kept, so a retry goes on with the missing ids.
    if (!this.playerInfo())
      this.playerInfo.set(sportsData<SportsAnswer & BkPlayerInfo>(await this.#data.getBkTeamPlayerDetailMessage(this.id())));
    const teamId = this.playerInfo()?.teamId;
    // Without a team there is nothing to look the league up by, and the id stays 0.
    if (!this.knownLeagueId() && teamId) {
      const answer = sportsData<SportsAnswer & { bkTeamInfo?: { leagueId?: Id } }>(await this.#data.getBkTeamInfo(teamId));
      // Falling back to 0 keeps the league counted as missing, so a later run asks again.
      this.knownLeagueId.set(answer?.bkTeamInfo?.leagueId ?? 0);
    }
    // This must come after the league step, since the season is looked up by the id found there.
    // The first listed season is taken.
    if (!this.knownSeasonId() && this.knownLeagueId())
      this.knownSeasonId.set((await bkLeagueInfo(this.#data, this.knownLeagueId()))?.seasonList?.[0]?.id ?? 0);
    return this.playerInfo();
  }
}
