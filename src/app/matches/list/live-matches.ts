import { kickOffOf } from '@app/core/dates/game-days';
import { MINUTE } from '@app/core/dates/spans';
import { MatchStatus } from '@app/core/sports/match-status';
import type { Id, RaceType } from '@app/core/sports/sport';

import type { MatchRow } from '../data/match-records';

const BEFORE_KICK_OFF = 30 * MINUTE;
const AFTER_KICK_OFF = 150 * MINUTE;

/**
 * The matches whose score may have changed since they were last asked for: in play, about to start, or begun not long before
 * that. One that was played while nobody looked is among them once.
 */
export function checkLiveMatchs(
  rows: readonly (Pick<MatchRow, 'matchId'> & Partial<Pick<MatchRow, 'status' | 'matchDate' | 'matchTime'>>)[],
  raceType: RaceType,
  askedAt = Date.now(),
): Id[] {
  const isNear = (kickOff: number): boolean => kickOff < Date.now() + BEFORE_KICK_OFF && kickOff > askedAt - AFTER_KICK_OFF;
  return rows.filter(row => MatchStatus.matching(row.status, raceType) || isNear(kickOffOf(row))).map(({ matchId }) => matchId);
}
