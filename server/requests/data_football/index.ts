/*
 * Passes one server through the set-up functions of the data pages, one after the other. The
 * requests that such a function registers are answered only because it is called here.
 */
import type { StandIn } from '../../answering.ts';
import { dataHome } from './home.ts';
import { leaguePage } from './league-page.ts';
import { playStatistics } from './play-statistics.ts';
import { playerPage } from './player-page.ts';
import { rankings } from './rankings.ts';
import { dataSearch } from './search.ts';
import { leagueStandings } from './standings.ts';
import { teamPage } from './team-page.ts';

export function dataFootball(server: StandIn): void {
  dataHome(server);
  leaguePage(server);
  leagueStandings(server);
  rankings(server);
  playStatistics(server);
  teamPage(server);
  playerPage(server);
  dataSearch(server);
}
