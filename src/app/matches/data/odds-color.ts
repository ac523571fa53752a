import { formatScore } from '@app/core/sports/match-score';

import type { MatchRow } from './match-records';

/** Where the odds of an outcome stand among the three: 0 lowest, 1 middle, 2 highest, 3 not among them. */
export type OddsRank = 0 | 1 | 2 | 3;

type ScoredRow = Pick<MatchRow, 'status' | 'score' | 'oddsEurope'>;

const WITH_RESULT = [1, 2, 11, 12, 13, 14];

/** The outcome as the score stands: 0 home win, 1 draw, 2 away win. */
function outcomeOf({ status, score }: ScoredRow): 0 | 1 | 2 | undefined {
  if (!WITH_RESULT.includes(status) || !score?.[1]) return undefined;
  const [home, away] = formatScore(score[1]);
  return home > away ? 0 : home === away ? 1 : 2;
}

function rankOf({ oddsEurope = '' }: ScoredRow, outcome: 0 | 1 | 2): OddsRank {
  // Some rows carry the result behind the odds.
  const odds = oddsEurope.split(';').slice(0, 3);
  // Equal odds take the lower place.
  const place = [...odds].sort((one, other) => Number(one) - Number(other)).indexOf(odds[outcome] ?? '-');
  return place < 0 ? 3 : (place as OddsRank);
}

/** The rank of an outcome's odds, when it is the one that came or is coming out. */
export function getOddsColor(match: ScoredRow, outcome: 0 | 1 | 2): OddsRank | '' {
  return outcomeOf(match) === outcome ? rankOf(match, outcome) : '';
}

/** How many results went to each rank. */
export function getOddsColorNum(matches: readonly ScoredRow[]): [number, number, number, number] {
  const counts: [number, number, number, number] = [0, 0, 0, 0];
  for (const match of matches) {
    const outcome = outcomeOf(match);
    if (outcome !== undefined) counts[rankOf(match, outcome)]++;
  }
  return counts;
}
