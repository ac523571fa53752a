import { basketballResult } from './basketball-play.ts';
import { dayNumber, dayOfNumber } from './days.ts';
import { footballResult } from './football-play.ts';
import type { League } from './leagues.ts';
import type { Side } from './play.ts';
import { roundOfDay, seasonOf } from './schedule.ts';
import { standings, type Result, type Standing } from './standings.ts';

export type { Standing } from './standings.ts';

/** The season's table after the matches of a day; of home or away matches alone when a side is given. */
export function tableAfter(league: League, day: string, seed: number, side?: Side): Standing[] {
  const results: Result[] = [];
  const last = dayNumber(day);
  for (let number = dayNumber(seasonOf(league, day).from); number <= last; number++) {
    for (const match of roundOfDay(league, dayOfNumber(number))) {
      const total = league.sport === 1 ? footballResult(match, seed) : basketballResult(match, seed);
      if (total) results.push({ match, total });
    }
  }
  return standings(league.teams, results, { side });
}
