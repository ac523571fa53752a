/*
 * Finds leagues, teams and players of one sport by a word, and offers a short list of suggestions
 * before anything is typed. The search walks down from the leagues to their teams and on to the
 * squads, so that every hit still knows the league and team it belongs to. Both sports share the
 * same search and differ only in the number passed to it.
 */
import type { SportsAnswer } from '../../../src/app/core/http/answers.ts';
import type { HotSearchItem } from '../../../src/app/data_football/browse/search-service.ts';
import type { SportDataSearchResult } from '../../../src/app/data_football/search/results.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import type { Sport } from '../../world/leagues.ts';
import { hasWord } from '../shared/has-word.ts';

/**
 * The most teams and the most players in one answer; leagues are not cut.
 */
const FOUND = 20;

/** Leagues, teams and players by a part of their names. */
export function dataSearch({ world: { sports }, ...server }: StandIn): void {
  const find = (sport: Sport, word: string): SportsAnswer & SportDataSearchResult => {
    const leagues = sports.leagues.filter(league => league.sport === sport);
    // A competition can list teams whose own league is another one. Taking a team only under its
    // own league keeps it, and its players, from turning up several times.
    const teams = leagues.flatMap(league => league.teams.filter(team => team.leagueId === league.id).map(team => ({ league, team })));
    const players = teams.flatMap(({ league, team }) => sports.squad(team).map(player => ({ league, team, player })));
    return {
      code: '1',
      msg: '',
      leagues: leagues
        .filter(({ name, country }) => hasWord(name, word) || country === word)
        .map(({ id, name, country }) => ({ leagueId: id, leagueName: name, country, logo: pictureUrl('league', id) })),
      teams: teams
        .filter(({ team }) => hasWord(team.name, word))
        .slice(0, FOUND)
        .map(({ league, team }) => ({ teamId: team.id, teamName: team.name, tleagueId: league.id, tleagueName: league.name })),
      players: players
        .filter(({ player }) => hasWord(player.name, word))
        .slice(0, FOUND)
        .map(({ league, team, player }) => ({
          playerId: player.id,
          playerName: player.name,
          pleagueId: league.id,
          pteamName: team.name,
        })),
    };
  };
  server.sports('getEsGetLeagueList', ({ body }) => find(1, String(body.keyWord)));
  server.sports('getEsGetBkLeagueAndTeamPlayerList', ({ body }) => find(2, String(body.keyWord)));

  server.get('/api/league/hotSearch', ({ query }) => {
    // Anything but 1 is taken as the other sport. The first three hot leagues each give up to
    // three suggestions.
    const leagues = sports.leagues.filter(({ sport, hot }) => sport === (Number(query.ballType) === 1 ? 1 : 2) && hot).slice(0, 3);
    const list = leagues.flatMap(({ id, name, teams: [team] }): HotSearchItem[] => {
      // The suggestions are the league, its first team and the player at index 9 of that team's
      // squad. A league without teams, or a squad that is too short, simply gives fewer entries.
      const player = team && sports.squad(team)[9];
      return [
        { levelType: 1, id, leagueId: id, name, leagueName: name, logo: pictureUrl('league', id) },
        ...(team ? [{ levelType: 2, id: team.id, leagueId: team.leagueId, name: team.name }] : []),
        ...(player ? [{ levelType: 3, id: player.id, leagueId: id, name: player.name }] : []),
      ];
    });
    return { isSuccess: true, list };
  });
}
