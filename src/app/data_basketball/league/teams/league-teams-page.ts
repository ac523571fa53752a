import { Component, computed, effect, inject, input, signal, untracked } from '@angular/core';

import { sportsOutcome } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import type { Id } from '@app/core/sports/sport';

import { FigureRanking } from '../../figures/figure-ranking';
import { TEAM_KINDS } from '../../figures/kinds';
import { sameId } from '../../records';
import { SeasonStages } from '../../season-choice/season-stages';
import { StageBar } from '../../season-choice/stage-bar';
import { LeagueTeamsService, type TeamRankRow } from '../../team/league-teams-service';

/** A league's teams by one statistic at a time. */
@Component({
  selector: 'page-league-teams',
  imports: [FigureRanking, StageBar],
  template: `
    <figure-ranking
      [kinds]="kinds"
      [current]="dateType()"
      [rows]="rows()"
      [loading]="teamList.loading() || stages.loading()"
      [ofTeams]="true"
      (chooseKind)="changeType($event)"
      (choose)="goTeamsTab($event)"
    />
    <stage-bar [stages]="stages.stageNames()" [current]="stages.selStageName()" (choose)="changeStageName($event)" />
  `,
  styleUrl: '../../season-choice/tab-frame.css',
})
export class LeagueTeamsPage {
  readonly #teams = inject(LeagueTeamsService);
  readonly #nav = inject(NavService);
  readonly leagueId = input.required<Id>();
  readonly seasonId = input.required<Id>();
  /** The newest one. */
  readonly currentSeasonId = input<Id>();
  /** 1 a league with stages; a cup has none here. */
  readonly leagueType = input<Id>();

  protected readonly kinds = TEAM_KINDS;
  /** The place of the statistic among them. */
  protected readonly dateType = signal(0);
  protected readonly stages = new SeasonStages();
  protected readonly teamList = new LatestAnswer<readonly TeamRankRow[]>();
  protected readonly rows = computed(() =>
    (this.teamList.value() ?? []).map(({ teamId, teamName, teamLogo, avgData }, position) => ({
      id: teamId,
      place: position + 1,
      name: teamName,
      picture: teamLogo,
      value: avgData,
    })),
  );

  constructor() {
    effect(() => {
      const [leagueId, seasonId] = [this.leagueId(), this.seasonId()];
      untracked(() => void this.#enterSeason(leagueId, seasonId));
    });
  }

  protected changeType(kind: number): void {
    this.dateType.set(kind);
    void this.getLeagueTeams();
  }

  protected changeStageName(stage: string): void {
    this.stages.selStageName.set(stage);
    void this.getLeagueTeams();
  }

  protected goTeamsTab(id: Id): void {
    const tab = sameId(this.seasonId(), this.currentSeasonId()) ? 1 : 2;
    void this.#nav.push('TeamsTabsPage', { tab, id, leagueId: this.leagueId(), seasonId: this.seasonId() });
  }

  async #enterSeason(leagueId: Id, seasonId: Id): Promise<void> {
    if (Number(this.leagueType()) === 1) {
      this.teamList.clear();
      if (!(await this.stages.enter(leagueId, seasonId))) return;
    }
    await this.getLeagueTeams();
  }

  async getLeagueTeams(): Promise<void> {
    const code = TEAM_KINDS[this.dateType()]?.team ?? 1;
    const request = [this.leagueId(), this.seasonId(), code, this.stages.selStageName()] as const;
    try {
      await this.teamList.ask(async () => {
        const answer = await this.#teams.getLeagueTeamOrderList(...request);
        return sportsOutcome(answer) === 'ok' ? answer.rankList : undefined;
      });
    } catch (error) {
      console.warn('teams of a league', error);
    }
  }
}
