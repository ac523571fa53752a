/*
 * Presents a team in three parts: a card of facts, a chart of its league ranks over the seasons,
 * and its honours. The facts are handed in through teamInfo, while ranks and honours are each
 * fetched by teamId and asked for again when it changes. The card needs a nameCn and is left out
 * without one; the other two parts do not wait for it.
 */
import { Component, inject, input } from '@angular/core';

import { sportsData } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import type { Id } from '@app/core/sports/sport';
import { HonourList } from '@app/ui/data/honours/honour-list';
import { LeagueRankChartComponent } from '@app/ui/data/league-rank-chart/league-rank-chart';
import { TeamLogo } from '@app/ui/pictures/team-logo';

import { LeagueTeamsService } from '../league-teams-service';
import type { BkTeamInfo } from '../records';

/** Who a team is, where it ended its seasons, and what it won. */
@Component({
  selector: 'page-teams-info',
  imports: [HonourList, LeagueRankChartComponent, TeamLogo],
  template: `
    @let team = teamInfo();
    @if (team?.nameCn) {
      <section class="k-card">
        <h2 class="k-sec">球队介绍</h2>
        <div class="team">
          <team-logo [src]="team?.teamLogo" [size]="48" />
          <div>
            <b>{{ team?.nameCn }}</b>
            <p>{{ team?.nameEn }}</p>
          </div>
        </div>
        <p>所在地区：{{ team?.countryName }}/{{ team?.city }}</p>
        <p>主场：{{ team?.venue }}</p>
        <p>可容纳人数：{{ Number(team?.venueCapacity) ? team?.venueCapacity : '-' }}</p>
        <p>所在赛区：{{ team?.areaName }}</p>
      </section>
    }
    <league-rank-chart [historyRank]="historyRank.value() ?? []" />
    <honour-list heading="球队荣誉" [honours]="honours" />
  `,
  styles: `
    .team {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      padding: var(--k-2) 0;
    }
    b {
      font-size: var(--k-fs-lead);
    }
    p {
      line-height: 26px;
      font-size: 14px;
      color: var(--k-text-2);
    }
  `,
  host: { class: 'k-scroll' },
})
export class TeamsInfoPage {
  readonly #teams = inject(LeagueTeamsService);
  readonly teamId = input.required<Id>();
  /**
   * Optional, so the page can stand before the facts are there.
   */
  readonly teamInfo = input<BkTeamInfo>();
  /**
   * A template cannot see globals such as Number unless the class offers them. It is used to show
   * a dash for a capacity that is missing, 0 or no number.
   */
  protected readonly Number = Number;
  /** The oldest season first. */
  protected readonly historyRank = new LatestAnswer(this.teamId, async teamId =>
    sportsData(await this.#teams.getLeagueTeamInfoByHistoryRank(teamId))?.list?.reverse(),
  );
  /**
   * The honour list is given this whole object and not just its value, unlike the chart, which
   * gets the ranks or an empty array.
   */
  protected readonly honours = new LatestAnswer(
    this.teamId,
    async teamId => sportsData(await this.#teams.getLeagueTeamInfoByHonorList(teamId))?.data,
  );
}
