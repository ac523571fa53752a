/*
 * Prepares the matches of a pairing for the series sheet and puts its extra-time and penalty sums
 * into a note.
 */
import { FINISHED } from '@app/core/sports/sport';
import type { SeriesMatch } from '@app/ui/data/series-sheet/series-sheet';

import type { LeagueMatchItem } from '../../records';
import type { BracketEntry } from './bracket-slots';

/** A match of a pairing, its goals on the side of the pairing's teams: they change grounds. */
export function seriesMatch(match: LeagueMatchItem, pairing: BracketEntry): SeriesMatch {
  const atHome = String(match.homeId) === String(pairing.homeTeamId);
  const goals = (match.score?.[1] ?? '').split(':');
  const [own = '', other = ''] = atHome ? goals : [...goals].reverse();
  // '1:3' on the other team's ground gives own '3' and other '1', so lead is 2 and winner 0. A
  // draw gives 0 and missing goals NaN, and both leave winner undefined.
  const lead = parseInt(own) - parseInt(other);
  return {
    matchId: match.matchId,
    when: `${match.matchDate?.slice(5) ?? ''} ${match.matchTime ?? ''}`,
    points: Number(match.status) ? [own, other] : undefined,
    winner: Number(match.status) === FINISHED && lead ? (lead > 0 ? 0 : 1) : undefined,
    host: atHome ? 0 : 1,
  };
}

export function seriesNote({ extraSum, penaltySum }: BracketEntry): string {
  return [extraSum && `加时${extraSum.join('-')}`, penaltySum && `点球${penaltySum.join('-')}`].filter(Boolean).join(' ');
}
