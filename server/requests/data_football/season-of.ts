/*
 * Resolves a request's loose fields to a football league and one of its seasons, or to undefined
 * if either can't be found.
 */
import type { League } from '../../world/leagues.ts';
import { seasonEntry, type SeasonEntry } from '../../world/league-seasons.ts';
import type { Sports } from '../../world/sports.ts';

type Fields = Record<string, unknown>;

export const NONE = { code: '2', msg: '暂无数据' };

/** The football league and the season that a request names, by whichever fields it does. */
export function seasonOf(sports: Sports, fields: Fields): { league: League; season: SeasonEntry } | undefined {
  const { leagueId, leagueSeasonId, seasonId, seasonName, seasonFlag } = fields;
  const id = leagueSeasonId ?? seasonId;
  // Without a league id it is read from the season id, which is the league's id times 1000 plus a
  // remainder: 12003 belongs to league 12.
  const league = sports.league(Number(leagueId ?? Math.floor(Number(id) / 1000)));
  const season = league?.sport === 1 ? seasonEntry(sports, league, id ?? seasonName, seasonFlag) : undefined;
  return league && season && { league, season };
}
