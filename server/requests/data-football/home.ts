/*
 * Answers the football data home page: today's leagues, hot leagues, countries and the leagues
 * beneath them. The handlers read the shared sports world at each request and send leagues through
 * leagueItem, so these have the same shape everywhere.
 */
import { pictureUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../stand-in.ts';
import { competitionsOf, countriesOf, leaguesOf } from '../../world/countries.ts';
import type { League } from '../../world/leagues.ts';

/**
 * The rest pattern copies own properties only, so sports() must be one and not a method on a
 * prototype.
 */
export function dataHome({ world: { sports }, ...server }: StandIn): void {
  server.sports('getTodayGroupLeagueMatchList', () => {
    // Keys are the league objects themselves, so the lookup below works only while matches and
    // sports.leagues share the same instances.
    const byLeague = Map.groupBy(sports.matchesOf(sports.today, 1), match => match.league);
    const todayList = sports.leagues
      .filter(league => league.tier < 2 && byLeague.has(league))
      .map(league => ({ leagueVo: { ...leagueItem(league), matchCount: byLeague.get(league)?.length } }));
    return { code: '1', msg: '', todayList };
  });
  server.sports('getHotLeagueList', () => {
    const leagueList = sports.leagues.filter(league => league.sport === 1 && league.hot).map(leagueItem);
    return { code: 1, msg: '', leagueList };
  });
  server.sports('getCountryList', ({ body }) => {
    const countryList = countriesOf(1, Number(body.areaCode)).map(({ id, name, initial }) => ({ id, name, initial }));
    return { code: '1', msg: '', countryList };
  });
  server.sports('getLeagueList', ({ body }) => {
    // Level 1 lists the leagues of a country, other levels the competitions of an area.
    const leagues = Number(body.level) === 1 ? leaguesOf(1, Number(body.countryId)) : competitionsOf(1, Number(body.areaCode));
    return { code: 1, msg: '', leagueList: leagues.map(leagueItem) };
  });
}

const leagueItem = ({ id, name }: League): { id: number; logo: string; name: string } => ({ id, logo: pictureUrl('league', id), name });
