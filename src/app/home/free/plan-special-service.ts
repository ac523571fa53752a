import { inject, Injectable } from '@angular/core';

import { UserCenterService } from '@app/core/user-center/user-center-service';
import type { JieduListItem } from '@app/interpretations';
import { type PlanInfo, PlanService } from '@app/tips';

const FREE = 3;
const FREE_ONES = { amountMode: FREE, publishType: 0, notWinRefund: false, ownBuyAmount: false };
const BY_HITS = 10;
const BY_TIP_HITS = 8;

/** What experts give away: the first of the lists that are sold elsewhere, without what has a price. */
@Injectable({ providedIn: 'root' })
export class PlanSpecialService {
  readonly #users = inject(UserCenterService);
  readonly #plans = inject(PlanService);

  /** `raceType` 0 football, 2 basketball. */
  async queryReadings(size: number, raceType: 0 | 2): Promise<{ data: JieduListItem[] }> {
    // To the list itself 0 means all sports.
    const filter = { ...FREE_ONES, raceStatus: 0, improvStatus: ['1', '2'], sortType: BY_HITS, raceType: raceType || 1 };
    const { data = [] } = await this.#users.queryReadings<JieduListItem>(filter, 1);
    return { data: data.slice(0, size) };
  }

  /** `raceType` 1 football, 2 basketball. */
  async planList(size: number, raceType: number): Promise<PlanInfo[]> {
    const filter = { ...FREE_ONES, playType: 'all', status: 0, sortType: BY_TIP_HITS, raceType, leagueId: [] };
    return ((await this.#plans.planList(filter, 1)).dataList ?? []).slice(0, size);
  }
}
