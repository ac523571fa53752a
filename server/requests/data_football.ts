import type { StandIn } from '../stand-in.ts';
import { dataHome } from './data-football/home.ts';
import { leaguePage } from './data-football/league-page.ts';
import { playStatistics } from './data-football/play-statistics.ts';
import { playerPage } from './data-football/player-page.ts';
import { rankings } from './data-football/rankings.ts';
import { dataSearch } from './data-football/search.ts';
import { leagueStandings } from './data-football/standings.ts';
import { teamPage } from './data-football/team-page.ts';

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
