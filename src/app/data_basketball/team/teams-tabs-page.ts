import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { FoldingHead } from '@app/ui/data/folding-head/folding-head';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { bkLeagueInfo } from '../league-info';
import { type BkLeagueInfo, type BkSeason, sameId } from '../records';
import { TeamsDataPage } from './data/teams-data-page';
import { TeamsInfoPage } from './info/teams-info-page';
import { TeamsMemberPage } from './member/teams-member-page';
import { TeamsRankingPage } from './ranking/teams-ranking-page';
import type { BkTeamInfo } from './records';
import { TeamsSchedulePage } from './schedule/teams-schedule-page';

/** Links name the tab by its number; the first two are both halves of the schedule. */
const TeamTab = { schedule: 1, trend: 2, ranking: 3, record: 4, member: 5, info: 6 } as const;
const TABS = [
  { tab: TeamTab.schedule, label: '赛程' },
  { tab: TeamTab.ranking, label: '积分' },
  { tab: TeamTab.record, label: '数据' },
  { tab: TeamTab.member, label: '球员' },
  { tab: TeamTab.info, label: '概要' },
];

/** A basketball team in its league. */
@Component({
  selector: 'page-teams-tabs',
  imports: [
    EmptyBlock,
    FoldingHead,
    IonContent,
    IonHeader,
    TeamsDataPage,
    TeamsInfoPage,
    TeamsMemberPage,
    TeamsRankingPage,
    TeamsSchedulePage,
  ],
  templateUrl: './teams-tabs-page.html',
})
export class TeamsTabsPage {
  readonly #data = inject(BtDataService);
  readonly #params = inject(ActivatedRoute).snapshot.paramMap;

  protected readonly TeamTab = TeamTab;
  protected readonly tabs = TABS.map(({ label }) => label);
  protected readonly teamId: Id = this.#params.get('id') ?? '';
  protected readonly leagueId = signal<Id>(Number(this.#params.get('leagueId')) || 0);
  protected readonly league = signal<BkLeagueInfo | undefined>(undefined);
  protected readonly teamInfo = signal<BkTeamInfo | undefined>(undefined);
  protected readonly season = signal<BkSeason | undefined>(undefined);
  protected readonly loading = signal(true);
  /** Both halves of the schedule are one tab. */
  protected readonly tab = signal<number>(TeamTab.schedule);
  protected readonly played = signal(false);
  protected readonly memberTab = signal<1 | 2>(1);
  protected readonly place = computed(() => TABS.findIndex(({ tab }) => tab === this.tab()));

  constructor() {
    const tab = Number(this.#params.get('tab'));
    this.played.set(tab === TeamTab.trend);
    if (TABS.some(one => one.tab === tab)) this.tab.set(tab);
    void this.#open();
  }

  protected tabChange(place: number): void {
    const tab = TABS[place]?.tab ?? TeamTab.schedule;
    this.tab.set(tab);
    if (tab === TeamTab.schedule) this.played.set(false);
    if (!this.league() && !this.loading()) void this.#open();
  }

  async #open(): Promise<void> {
    this.loading.set(true);
    try {
      const team = this.#loadTeam();
      // A search may know a team without its league.
      if (!this.leagueId()) {
        await team;
        this.leagueId.set(this.teamInfo()?.leagueId ?? 0);
      }
      if (this.leagueId()) await this.#loadLeague(this.leagueId());
    } finally {
      this.loading.set(false);
    }
  }

  async #loadTeam(): Promise<void> {
    if (!this.teamId || this.teamInfo()) return;
    try {
      const answer: SportsAnswer & { bkTeamInfo?: BkTeamInfo } = await this.#data.getBkTeamInfo(this.teamId);
      if (sportsOutcome(answer) === 'ok') this.teamInfo.set(answer.bkTeamInfo);
    } catch (error) {
      console.warn('team', error);
    }
  }

  /** An earlier season has results alone, so that the page opens on them. */
  async #loadLeague(leagueId: Id): Promise<void> {
    const league = await bkLeagueInfo(this.#data, leagueId);
    const seasons = league?.seasonList ?? [];
    if (!league || !seasons.length) return;
    const seasonId = this.#params.get('seasonId');
    const season = Number(seasonId) ? seasons.find(({ id }) => sameId(id, seasonId ?? '')) : seasons[0];
    this.season.set(season);
    this.league.set(league);
    if (season === seasons[0]) return;
    this.tab.set(TeamTab.schedule);
    this.played.set(true);
  }
}
