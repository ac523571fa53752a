import type { League } from '../../world/leagues.ts';
import { seasonEntry, type SeasonEntry } from '../../world/league-seasons.ts';
import type { Sports } from '../../world/sports.ts';

export const NONE = { code: '2', msg: '暂无数据' };

/** The basketball league and the season that a request names, by its id or its name. */
export function seasonOf(sports: Sports, fields: Record<string, unknown>): { league: League; season: SeasonEntry } | undefined {
  const { leagueId, seasonId, seasonName } = fields;
  const league = sports.league(Number(leagueId ?? Math.floor(Number(seasonId) / 1000)));
  const season = league?.sport === 2 ? seasonEntry(sports, league, seasonId ?? seasonName) : undefined;
  return league && season && { league, season };
}
