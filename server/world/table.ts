import { basketballResult } from './basketball-play.ts';
import { footballResult } from './football-play.ts';
import type { League } from './leagues.ts';
import type { Match } from './match.ts';
import type { Side, Total } from './play.ts';
import { countedMatches, seasonOf } from './schedule.ts';
import { standings, type Standing } from './standings.ts';

export type { Standing } from './standings.ts';

/** How a match ended, football after ninety minutes; nothing for one that was not played to its end. */
export function resultOf(match: Match): Total | undefined {
  if (!results.has(match.matchId)) results.set(match.matchId, match.sport === 1 ? footballResult(match) : basketballResult(match));
  return results.get(match.matchId);
}
const results = new Map<number, Total | undefined>();

/** The season's table after the matches of a day; of home or away matches alone when a side is given. */
export function tableAfter(league: League, day: string, side?: Side): Standing[] {
  const season = seasonOf(league, day);
  const results = (season ? countedMatches(league, season, day) : []).flatMap(match => {
    const total = resultOf(match);
    return total ? [{ match, total }] : [];
  });
  return standings(league.teams, results, { side });
}
