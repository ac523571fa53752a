/*
 * Turns a match record into a line of the series sheet, seen from the series' home team.
 */
import type { Id } from '@app/core/sports/sport';
import type { SeriesMatch } from '@app/ui/data/series-sheet/series-sheet';

import { type BkLeagueMatchRow, pointsOf } from '../../records';
import type { BracketSlot } from './bracket-slots';

export type SeriesRow = BkLeagueMatchRow & { homeId?: Id; awayId?: Id };

/** A match of a series, its points on the side of the series' teams: they change grounds. */
export function seriesMatch(match: SeriesRow, { homeTeamId }: BracketSlot): SeriesMatch {
  const atHome = String(match.homeId) === String(homeTeamId);
  const score = match.score?.[5];
  // `pointsOf` gives the visitors first. If the series' home team visits and wins 105 to 98,
  // `first` is 105 and `winner` is 0.
  const [away, home] = pointsOf(score);
  const [first, second] = atHome ? [home, away] : [away, home];
  const hasBegun = Number(match.status) !== 0;
  return {
    matchId: match.matchId,
    when: `${match.matchDate?.slice(5) ?? ''} ${match.matchTime ?? ''}`,
    points: hasBegun ? (score ? [String(first), String(second)] : ['', '']) : undefined,
    winner: hasBegun && first !== second ? (first > second ? 0 : 1) : undefined,
    host: atHome ? 0 : 1,
  };
}
