/*
 * Opens a basketball team from a link and holds what its tabs share: team, league, season and
 * which half of the schedule is shown. `opening` loads the team and its league, taking the
 * league's id from the team when the link has none. Choosing the season also decides whether
 * results are shown first. The linked signals start from the link's inputs, can be overwritten,
 * and start over when their input changes.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import { FoldingHead } from '@app/ui/data/folding-head/folding-head';
import { EmptyBlock } from '@app/ui/lists/empty-block';

import { bkLeagueInfo } from '../league-info';
import { type BkLeagueInfo, type BkSeason, sameId, toNumber } from '../records';
import { TeamsDataPage } from './data/teams-data-page';
import { TeamsInfoPage } from './info/teams-info-page';
import { TeamsMemberPage } from './member/teams-member-page';
import { TeamsRankingPage } from './ranking/teams-ranking-page';
import type { BkTeamInfo } from './records';
import { TeamsSchedulePage } from './schedule/teams-schedule-page';

/** Links name the tab by its number; the first two are both halves of the schedule. */
const TeamTab = { schedule: 1, trend: 2, ranking: 3, record: 4, member: 5, info: 6 } as const;
/**
 * The order is that on screen, so a place isn't a tab number: place 1 is the ranking, tab 3. The
 * trend has no entry, being a half of the schedule.
 */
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
  /**
   * Links give texts, which become numbers here; 0 stands for a value that wasn't given.
   */
  readonly id = input(0, { transform: toNumber });
  readonly leagueId = input(0, { transform: toNumber });
  readonly seasonId = input(0, { transform: toNumber });
  readonly tab = input(0, { transform: toNumber });

  protected readonly TeamTab = TeamTab;
  protected readonly tabs = TABS.map(({ label }) => label);
  /**
   * Holds the link's league until `#open` replaces a 0 with the team's own.
   */
  protected readonly knownLeagueId = linkedSignal<Id>(() => this.leagueId());
  protected readonly league = signal<BkLeagueInfo | undefined>(undefined);
  protected readonly teamInfo = signal<BkTeamInfo | undefined>(undefined);
  protected readonly season = signal<BkSeason | undefined>(undefined);
  /** The tabs of the league wait for it; a team may be known without one. */
  protected readonly opening = new LatestAnswer(
    () => this.id() || undefined,
    () => this.#open(),
  );
  /** Both halves of the schedule are one tab. */
  protected readonly selTab = linkedSignal(() => TABS.find(({ tab }) => tab === this.tab())?.tab ?? TeamTab.schedule);
  /**
   * Tab 2 isn't in `TABS`, so it selects the schedule above and turns on the results here.
   */
  protected readonly played = linkedSignal(() => this.tab() === TeamTab.trend);
  protected readonly memberTab = signal<1 | 2>(1);
  protected readonly place = computed(() => TABS.findIndex(({ tab }) => tab === this.selTab()));

  protected tabChange(place: number): void {
    const tab = TABS[place]?.tab ?? TeamTab.schedule;
    this.selTab.set(tab);
    // Coming back to the schedule starts with the games to come; an earlier season still shows
    // results, because the schedule page looks at the season first.
    if (tab === TeamTab.schedule) this.played.set(false);
    // A change of tab also tries again what failed to load, but not while a load is still running.
    if ((!this.league() || !this.teamInfo()) && !this.opening.loading())
      this.opening.refresh().catch((error: unknown) => console.warn('team', error));
  }

  async #open(): Promise<BkLeagueInfo | undefined> {
    // Started without waiting, so that with a known league both requests run side by side; only a
    // missing league makes the next step wait for the team.
    const team = this.#loadTeam();
    // A search may know a team without its league.
    if (!this.knownLeagueId()) {
      await team;
      this.knownLeagueId.set(this.teamInfo()?.leagueId ?? 0);
    }
    return this.knownLeagueId() ? this.#loadLeague(this.knownLeagueId()) : undefined;
  }

  async #loadTeam(): Promise<void> {
    // On another try only what is missing is asked for.
    if (this.teamInfo()) return;
    try {
      this.teamInfo.set(sportsData<SportsAnswer & { bkTeamInfo?: BkTeamInfo }>(await this.#data.getBkTeamInfo(this.id()))?.bkTeamInfo);
    } catch (error) {
      // Without its league it can't go on.
      if (!this.knownLeagueId()) throw error;
      // With a known league the failure is only logged and the league still opens; `teamInfo`
      // stays unset, so the next change of tab asks again.
      console.warn('team', error);
    }
  }

  /** An earlier season has results alone. */
  async #loadLeague(leagueId: Id): Promise<BkLeagueInfo | undefined> {
    const league = await bkLeagueInfo(this.#data, leagueId);
    const seasons = league?.seasonList ?? [];
    // A league without seasons is left unset as well, so a later change of tab tries again.
    if (!league || !seasons.length) return undefined;
    const seasonId = this.seasonId();
    // The ids are compared by `sameId`, not `===`. Of seasons 20 and 19, a link without a season
    // takes 20, the first; one that names 19 takes that, and the results are turned on below.
    const season = seasonId ? seasons.find(({ id }) => sameId(id, seasonId)) : seasons[0];
    this.season.set(season);
    this.league.set(league);
    // Comparing the objects is enough, since both come from the same list.
    if (season !== seasons[0]) this.played.set(true);
    return league;
  }
}
