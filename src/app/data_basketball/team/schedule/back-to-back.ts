import { DAY } from '@app/core/dates/spans';
import { groupBy } from '@app/core/lists/group-by';

import type { BkLeagueMatchRow } from '../../records';

/** Leagues that play so often that games on consecutive days are told. */
const LEAGUES = ['NBA', 'WNBA'];

export interface Run {
  /** So many games on consecutive days begin with this row. */
  length: 2 | 3;
  last: number;
}

/** By rows in the order of their days, either way; days as "2024-03-31". Runs don't overlap: the next begins after the last. */
export function backToBackRuns(days: readonly string[], league: string | undefined): (Run | undefined)[] {
  const runs: (Run | undefined)[] = days.map(() => undefined);
  if (!LEAGUES.includes(league ?? '')) return runs;
  const times = days.map(day => Date.parse(day));
  const isApart = (row: number, rows: number): boolean => Math.abs((times[row + rows] ?? NaN) - (times[row] ?? NaN)) === rows * DAY;
  for (let row = 0; row < days.length; row++) {
    const length = isApart(row, 2) ? 3 : isApart(row, 1) && !isApart(row + 1, 2) ? 2 : undefined;
    if (!length) continue;
    runs[row] = { length, last: row + length - 1 };
    row += length - 1;
  }
  return runs;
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
  const months = groupBy(marked, ({ matchDate = '' }) => `${matchDate.slice(0, 4)}年${matchDate.slice(5, 7)}月`);
  return [...months].map(([name, rows]) => ({ name, matches: rows }));
}
