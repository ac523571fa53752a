/*
 * Registers the basketball data handlers through five functions, each given the same server.
 * Nothing is returned or kept; the handlers hold the state.
 */
import type { StandIn } from '../../answering.ts';
import { leaguePage } from './league-page.ts';
import { playerPage } from './player-page.ts';
import { playStatistics } from './play-statistics.ts';
import { leagueStandings } from './standings.ts';
import { teamPage } from './team-page.ts';

export function dataBasketball(server: StandIn): void {
  leaguePage(server);
  leagueStandings(server);
  playStatistics(server);
  teamPage(server);
  playerPage(server);
}
