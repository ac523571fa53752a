import { type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import type { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';

import type { BkLeagueInfo } from './records';

/** The league's record, asked for once while its page is open. Nothing when it can't be had. */
export async function bkLeagueInfo(data: BtDataService, leagueId: Id): Promise<BkLeagueInfo | undefined> {
  const answer = (await data.getBkLeagueDetailMessage(leagueId)) as SportsAnswer & { bkLeagueInfo?: BkLeagueInfo };
  return sportsOutcome(answer) === 'ok' ? answer.bkLeagueInfo : undefined;
}
