import { MatchStatus } from '@app/core/sports/match-status';

import type { WindMarkInfo } from './wind-mark-info';

/** Where the marks stand. */
export const HOST = { dayList: 4, match: 5, interpretation: 6 } as const;

/** How a locked mark is opened: not before the match is over, free, at the members' price, at the full price, or with a membership. */
export type UnlockWay = 'later' | 'free' | 'memberPrice' | 'fullPrice' | 'membership';

interface Circumstances {
  sport: number;
  from: number;
  /** The match's, as its own data tells it; nothing where only the mark is known. */
  matchStatus?: number;
  isMember: boolean;
  freeIsUsed: boolean;
}

export function unlockWay(mark: WindMarkInfo | undefined, now: Circumstances): UnlockWay | undefined {
  if (!mark) return undefined;
  const { sport, from, matchStatus, isMember, freeIsUsed } = now;
  const fits = matchStatus === undefined || MatchStatus.beforeMatch(matchStatus, sport) || MatchStatus.matchComplete(matchStatus, sport);
  if (Number(mark.matchStatus) === 1 || !fits) return 'later';
  if (isMember) return freeIsUsed ? 'memberPrice' : 'free';
  return from === HOST.interpretation ? 'fullPrice' : 'membership';
}
