import type { BkLeagueMatchRow } from '../../records';

/** Leagues that play so often that games on consecutive days are told. */
const LEAGUES = ['NBA', 'WNBA'];
const DAY = 86_400_000;

export interface Run {
  /** So many games on consecutive days begin with this row. */
  length: 2 | 3;
  last: number;
}

/** By rows in the order of their days, either way; days as "2024-03-31". A game in a run of three opens no run of two. */
export function backToBackRuns(days: readonly string[], league: string | undefined): (Run | undefined)[] {
  if (!LEAGUES.includes(league ?? '')) return days.map(() => undefined);
  const times = days.map(day => Date.parse(day));
  const isApart = (row: number, rows: number): boolean => Math.abs((times[row + rows] ?? NaN) - (times[row] ?? NaN)) === rows * DAY;
  const isInThree = (row: number): boolean => [row, row - 1, row - 2].some(first => first >= 0 && isApart(first, 2));
  return days.map((_, row) => {
    if (isApart(row, 2)) return { length: 3, last: row + 2 };
    return !isInThree(row) && isApart(row, 1) ? { length: 2, last: row + 1 } : undefined;
  });
}

export interface MatchMonth {
  name: string;
  matches: BkLeagueMatchRow[];
}

/** Games to come under the months they fall into; a run over the end of one reaches over the heading of the next. */
export function matchMonths(matches: readonly BkLeagueMatchRow[], league: string | undefined): MatchMonth[] {
  const days = matches.map(({ matchDate = '' }) => matchDate.slice(0, 10));
  const runs = backToBackRuns(days, league);
  const marked = matches.map((match, row): BkLeagueMatchRow => {
    const run = runs[row];
    const isHigh = !!run && days[row]?.slice(0, 7) !== days[run.last]?.slice(0, 7);
    return {
      ...match,
      backToBackTwo: run?.length === 2,
      backToBackTwoHigh: run?.length === 2 && isHigh,
      backToBackThree: run?.length === 3 && !isHigh,
      backToBackThreeHigh: run?.length === 3 && isHigh,
    };
  });
  const months = Map.groupBy(marked, ({ matchDate = '' }) => `${matchDate.slice(0, 4)}年${matchDate.slice(5, 7)}月`);
  return [...months].map(([name, rows]) => ({ name, matches: rows }));
}
