/*
 * Answers the entry requests of the data pages: leagues playing today, hot leagues, countries of
 * an area and leagues to choose from. The four handlers are registered once per sport and differ
 * in the prefix of their names and in the sport they look up. They keep no state of their own;
 * every answer is worked out from the world when the request comes in.
 */
import type { CountryItem } from '../../../src/app/data_football/browse/country-groups.ts';
import type { LeagueItem } from '../../../src/app/data_football/browse/league-item.ts';
import type { TodayLeague } from '../../../src/app/data_football/home/sport-home.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import { competitionsOf, countriesOf, leaguesOf } from '../../world/countries.ts';
import type { League } from '../../world/leagues.ts';

/** The data homes of both sports, and all leagues by country. */
export function dataHome({ world: { sports }, ...server }: StandIn): void {
  for (const sport of [1, 2] as const) {
    const get = sport === 1 ? 'get' : 'getBk';
    server.sports(`${get}TodayGroupLeagueMatchList`, () => {
      // Keyed by the league object itself, so the lookups below need the same instances that
      // `sports.leagues` holds. Leagues without a match today have no group and drop out, as do
      // those of tier 2 and up.
      const byLeague = Map.groupBy(sports.matchesOf(sports.today, sport), match => match.league);
      const todayList = sports.leagues
        .filter(league => league.tier < 2 && byLeague.has(league))
        .map((league): TodayLeague => ({ leagueVo: { ...leagueItem(league), matchCount: byLeague.get(league)?.length } }));
      return { code: '1', msg: '', todayList };
    });
    server.sports(`${get}HotLeagueList`, () => {
      const leagueList = sports.leagues.filter(league => league.sport === sport && league.hot).map(leagueItem);
      return { code: 1, msg: '', leagueList };
    });
    server.sports(`${get}CountryList`, ({ body }) => {
      const countryList = countriesOf(sport, Number(body.areaCode)).map(({ id, name, initial }): CountryItem => ({ id, name, initial }));
      return { code: '1', msg: '', countryList };
    });
    server.sports(`${get}LeagueList`, ({ body }) => {
      // Level 1 asks for the leagues of one country. Any other level, or none, gives the
      // competitions of the area.
      const leagues = Number(body.level) === 1 ? leaguesOf(sport, Number(body.countryId)) : competitionsOf(sport, Number(body.areaCode));
      return { code: 1, msg: '', leagueList: leagues.map(leagueItem) };
    });
  }
}

const leagueItem = ({ id, name }: League): LeagueItem => ({ id, logo: pictureUrl('league', id), name });
