/*
 * Turns a match record into the status, state and two sides that its row shows. Scores are joined
 * to their teams in home-first order before the sides are swapped, so a score stays with its team.
 */
import { BK_MATCH_STATUS, FT_MATCH_STATUS, MatchStatus } from '@app/core/sports/match-status';
import { FOOTBALL } from '@app/core/sports/sport';

import type { SearchMatch } from './search-records';

const NAME = 7;

interface Side {
  name: string;
  logo?: string;
  score: string;
}

export interface SearchMatchView {
  status: string;
  /** No score before the match and when it is off. */
  state: '' | 'is-live' | 'is-final';
  first: Side;
  last: Side;
}

/** A match as its row shows it: football's home side left, basketball's right. */
export function searchMatchView(match: SearchMatch, sport: number): SearchMatchView {
  const isFootball = sport === FOOTBALL;
  const gameType = isFootball ? 1 : 2;
  const status = Number(match.matchStatus);
  const state = MatchStatus.matching(status, gameType) ? 'is-live' : MatchStatus.matchComplete(status, gameType) ? 'is-final' : '';
  // "3:1" gives home 3 and away 1; a missing score leaves both empty, and they become dashes
  // below.
  const [homeScore = '', awayScore = ''] = (match.score ?? '').split(':');
  const home = { name: (match.homeTeamName || '').slice(0, NAME), logo: match.homeTeamLogo, score: homeScore || '-' };
  const away = { name: (match.awayTeamName || '').slice(0, NAME), logo: match.awayTeamLogo, score: awayScore || '-' };
  // For basketball "3:1" is therefore shown as away 1, then home 3.
  const [first, last] = isFootball ? [home, away] : [away, home];
  return { status: (isFootball ? FT_MATCH_STATUS : BK_MATCH_STATUS)[status] ?? '', state, first, last };
}
