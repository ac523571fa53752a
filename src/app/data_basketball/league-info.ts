import { type SportsAnswer, sportsData } from '@app/core/http/answers';
import type { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';

import type { BkLeagueInfo } from './records';

/** The league's record, asked for once while its page is open. */
export async function bkLeagueInfo(data: BtDataService, leagueId: Id): Promise<BkLeagueInfo | undefined> {
  return sportsData((await data.getBkLeagueDetailMessage(leagueId)) as SportsAnswer & { bkLeagueInfo?: BkLeagueInfo })?.bkLeagueInfo;
}
