/*
 * Ranks the teams of a league season by the chosen statistic. The statistic, the season and, for a
 * league, the chosen stage form the request, and its answer is mapped to rows for the ranking.
 * Choosing a team opens its tabs for the same league and season.
 */
import { Component, computed, inject, input, signal } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { NavService } from '@app/core/navigation/nav-service';
import type { Id } from '@app/core/sports/sport';

import { FigureRanking } from '../../figures/figure-ranking';
import { TEAM_KINDS } from '../../figures/kinds';
import { sameId } from '../../records';
import { SeasonStages } from '../../season-choice/season-stages';
import { StageBar } from '../../season-choice/stage-bar';
import { LeagueTeamsService } from '../../team/league-teams-service';

/** A league's teams by one statistic at a time. */
@Component({
  selector: 'page-league-teams',
  imports: [FigureRanking, StageBar],
  template: `
    <figure-ranking
      [kinds]="kinds"
      [current]="dateType()"
      [rows]="rows()"
      [answer]="teamList"
      [ofTeams]="true"
      (chooseKind)="dateType.set($event)"
      (choose)="goTeamsTab($event)"
    />
    <stage-bar [stages]="stages" />
  `,
  host: { class: 'k-frame' },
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

  /**
   * Number lets both 1 and '1' from a link count as a league; a missing type becomes NaN and
   * counts as a cup.
   */
  readonly #isLeague = computed(() => Number(this.leagueType()) === 1);

  /**
   * The template shows this same array and dateType is an index into it, so both must keep one
   * order.
   */
  protected readonly kinds = TEAM_KINDS;
  /** The place of the statistic among them. */
  protected readonly dateType = signal(0);
  /**
   * A cup passes undefined here, so no league and season are named for loading stages.
   */
  protected readonly stages = new SeasonStages(() =>
    this.#isLeague() ? { leagueId: this.leagueId(), seasonId: this.seasonId() } : undefined,
  );
  protected readonly teamList = new LatestAnswer(
    () => {
      // A cup gets an object with no stage name and can ask at once; a league without a chosen
      // stage gives undefined, which leaves the whole request undefined.
      const stage = this.#isLeague() ? this.stages.chosen() : { stageName: undefined };
      return stage && { leagueId: this.leagueId(), seasonId: this.seasonId(), code: TEAM_KINDS[this.dateType()]?.team ?? 1, ...stage };
    },
    async ({ leagueId, seasonId, code, stageName }) =>
      sportsData(await this.#teams.getLeagueTeamOrderList(leagueId, seasonId, code, stageName))?.rankList,
  );
  /**
   * Places follow the order of the answer, without sorting here: the first team gets 1, and equal
   * averages still get different places.
   */
  protected readonly rows = computed(() =>
    (this.teamList.value() ?? []).map(({ teamId, teamName, teamLogo, avgData }, position) => ({
      id: teamId,
      place: position + 1,
      name: teamName,
      picture: teamLogo,
      value: avgData,
    })),
  );

  protected goTeamsTab(id: Id): void {
    // The current season opens tab 1, an older one tab 2.
    const tab = sameId(this.seasonId(), this.currentSeasonId()) ? 1 : 2;
    void this.#nav.push('TeamsTabsPage', { tab, id, leagueId: this.leagueId(), seasonId: this.seasonId() });
  }
}
