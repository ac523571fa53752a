/*
 * Shows a team's league ranks over the seasons and the honours it won. Two separate requests hang
 * on the same team id, so a new team asks for both, and neither waits for the other. The chart is
 * given an empty list until its ranks are there, while the honour list gets the whole answer
 * object.
 */
import { Component, inject, input } from '@angular/core';

import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import { DataHttp } from '@app/core/http/data-http';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import type { Id } from '@app/core/sports/sport';
import { HonourList } from '@app/ui/data/honours/honour-list';
import { LeagueRankChartComponent } from '@app/ui/data/league-rank-chart/league-rank-chart';
import type { RankEntry } from '@app/ui/data/league-rank-chart/rank-points';

interface TeamHonour {
  honor?: string;
  honorLogo?: string;
  seasonNames?: string[];
}

/** Where a team ended its seasons, and what it won. */
@Component({
  selector: 'team-honours',
  imports: [HonourList, LeagueRankChartComponent],
  template: `
    <league-rank-chart [historyRank]="historyRank.value() ?? []" />
    <honour-list heading="球队荣誉" [honours]="honours" [countsNone]="true" />
  `,
})
export class TeamHonours {
  readonly #http = inject(DataHttp);
  readonly teamId = input.required<Id>();
  /** The oldest season first. */
  protected readonly historyRank = new LatestAnswer(this.teamId, async teamId => {
    const request = { apiName: 'getTeamLeagueHistoryRank', teamId };
    // The list is turned round in place, which is fine for an array fresh from the answer but
    // would flip one that is kept and used again.
    return sportsData(await this.#http.post<SportsAnswer & { list?: RankEntry[] }>(request))?.list?.reverse();
  });
  protected readonly honours = new LatestAnswer(this.teamId, async teamId => {
    const answer = sportsData(await this.#http.post<SportsAnswer & { data?: TeamHonour[] }>({ apiName: 'getTeamHonorList', teamId }));
    // Renamed to the fields that the honour list takes: the honour's own picture goes in as
    // leagueLogo.
    return answer?.data?.map(({ honor, honorLogo, seasonNames }) => ({ honor, leagueLogo: honorLogo, seasonNames }));
  });
}
