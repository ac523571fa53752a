/*
 * Sets up the basketball data requests by passing one server to five functions in turn. It keeps
 * no state and adds no handler of its own.
 */
import type { StandIn } from '../stand-in.ts';
import { leaguePage } from './data-basketball/league-page.ts';
import { playerPage } from './data-basketball/player-page.ts';
import { playStatistics } from './data-basketball/play-statistics.ts';
import { leagueStandings } from './data-basketball/standings.ts';
import { teamPage } from './data-basketball/team-page.ts';

export function dataBasketball(server: StandIn): void {
  leaguePage(server);
  leagueStandings(server);
  playStatistics(server);
  teamPage(server);
  playerPage(server);
}
