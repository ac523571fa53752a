/*
 * Answers two calls, one for each sport, with today's matches that have video. Both split them by
 * state through one local function.
 */
import type { SportsMatch } from '../../../src/app/core/sports/match-row.ts';
import type { StandIn } from '../../answering.ts';
import type { Sport } from '../../world/leagues.ts';
import { mediaOf } from '../../world/media.ts';
import { matchRow } from '../shared/match-rows.ts';

const SHOWN = 12;

/** Today's broadcasts: what is on, and what comes later. */
export function liveLists(server: StandIn): void {
  const { sports } = server.world;
  // The first sort and the cut decide which twelve are shown, hot leagues first, so the second
  // sort must come after them. For state 1 its comparator gives 0 and, sort being stable, keeps
  // the first order.
  const rows = (sport: Sport, state: number): SportsMatch[] =>
    sports
      .listOf(sports.today, sport)
      .filter(match => sports.stateOf(match) === state && mediaOf(match).is_video)
      .sort((one, other) => Number(other.league.hot) - Number(one.league.hot) || one.kickOff - other.kickOff)
      .slice(0, SHOWN)
      // The best of what comes later, as a timetable.
      .sort((one, other) => (state === 0 ? one.kickOff - other.kickOff : 0))
      .map(match => matchRow(sports, match));

  server.sports('getMatchListLiveApi', () => ({ code: '1', msg: '', liveMatchList: rows(1, 1), liveScheduleMatchList: rows(1, 0) }));
  server.sports('getBkMatchListLiveApi', () => ({ code: '1', msg: '', bkLiveMatchList: rows(2, 1), bkLiveScheduleMatchList: rows(2, 0) }));
}
