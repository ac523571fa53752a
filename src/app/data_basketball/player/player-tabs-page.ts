import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { ShownPage } from '@app/core/screens/shown-page';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { FoldingHead } from '@app/ui/data/folding-head/folding-head';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { bkLeagueInfo } from '../league-info';
import { PlayerBasicPage } from './basic/player-basic-page';
import { PlayerCareerPage } from './career/player-career-page';
import { PlayerRecordPage } from './record/player-record-page';
import type { BkPlayerInfo } from './records';
import { PlayerSchedulePage } from './schedule/player-schedule-page';
import { LatestAnswer } from '@app/core/lists/latest-answer';

/** Links name the tab by its number or its key. */
const PlayerTab = { record: 1, career: 2, basic: 3, schedule: 4 } as const;
const TABS = [
  { tab: PlayerTab.basic, label: '概要' },
  { tab: PlayerTab.schedule, label: '赛程' },
  { tab: PlayerTab.record, label: '统计' },
  { tab: PlayerTab.career, label: '职业生涯' },
];

function openingTab(name: string | null): number {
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
  readonly #params = inject(ActivatedRoute).snapshot.paramMap;

  protected readonly PlayerTab = PlayerTab;
  protected readonly tabs = TABS.map(({ label }) => label);
  protected readonly playerId: Id = this.#params.get('id') ?? '';
  /** Searches may know a player without his league, and most links leave out the season: both are completed. */
  protected readonly leagueId = signal<Id>(Number(this.#params.get('leagueId')) || 0);
  protected readonly seasonId = signal<Id>(Number(this.#params.get('seasonId')) || 0);
  protected readonly playerInfo = signal<BkPlayerInfo | undefined>(undefined);
  protected readonly selTab = signal(openingTab(this.#params.get('tab')));
  protected readonly opening = new LatestAnswer(
    () => this.playerId || undefined,
    () => this.#open(),
  );
  protected readonly place = computed(() => TABS.findIndex(({ tab }) => tab === this.selTab()));

  protected tabChange(place: number): void {
    this.selTab.set(TABS[place]?.tab ?? PlayerTab.record);
    if (!this.opening.loading() && !(this.playerInfo() && this.seasonId()))
      this.opening.refresh().catch((error: unknown) => console.warn('player', error));
  }

  async #open(): Promise<BkPlayerInfo | undefined> {
    if (!this.playerInfo())
      this.playerInfo.set(sportsData<SportsAnswer & BkPlayerInfo>(await this.#data.getBkTeamPlayerDetailMessage(this.playerId)));
    const teamId = this.playerInfo()?.teamId;
    if (!this.leagueId() && teamId) {
      const answer = sportsData<SportsAnswer & { bkTeamInfo?: { leagueId?: Id } }>(await this.#data.getBkTeamInfo(teamId));
      this.leagueId.set(answer?.bkTeamInfo?.leagueId ?? 0);
    }
    if (!this.seasonId() && this.leagueId()) this.seasonId.set((await bkLeagueInfo(this.#data, this.leagueId()))?.seasonList?.[0]?.id ?? 0);
    return this.playerInfo();
  }
}
