import { DateUtil } from '@app/core/dates/date-texts';
import { MINUTE } from '@app/core/dates/spans';
import { MatchStatus } from '@app/core/sports/match-status';
import type { Id, RaceType } from '@app/core/sports/sport';

import type { MatchRow } from '../data/match-records';

const BEFORE_KICK_OFF = 30 * MINUTE;
const AFTER_KICK_OFF = 150 * MINUTE;

/** The matches whose score may change now: in play, about to start, or begun not long ago. */
export function checkLiveMatchs(rows: readonly MatchRow[], raceType: RaceType, now = Date.now()): Id[] {
  return rows.filter(row => MatchStatus.matching(row.status, raceType) || isNear(row, now)).map(({ matchId }) => matchId);
}

function isNear({ matchDate, matchTime }: MatchRow, now: number): boolean {
  const ahead = DateUtil.parseDateStr(`${matchDate} ${matchTime}`) - now;
  return ahead < BEFORE_KICK_OFF && ahead > -AFTER_KICK_OFF;
}
