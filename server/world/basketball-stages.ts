import type { League } from './leagues.ts';
import { seasonMatches, type SeasonEntry, type SeasonRound } from './league-seasons.ts';
import type { Sports } from './sports.ts';

const DIVISIONS = ['大西洋赛区', '中部赛区', '东南赛区', '西北赛区', '太平洋赛区', '西南赛区'];

/** What a basketball schedule shows at a time: a numbered round, or a longer stage with many days. */
export function basketballRounds(sports: Sports, league: League, season: SeasonEntry): SeasonRound[] {
  const rounds = Map.groupBy(seasonMatches(sports, league, season), ({ stage, round }) => stage ?? `第${round}轮`);
  return [...rounds].map(([name, matches]) => ({ name, matches }));
}

/** The stage that is on or comes next; none once the season is over. */
export function currentStage(sports: Sports, league: League, season: SeasonEntry): string {
  return basketballRounds(sports, league, season).find(({ matches }) => matches.some(({ day }) => day >= sports.today))?.name ?? '';
}

/** The league lists its teams by division. */
export function divisionOf(teamId: number, { name }: League): string {
  return name === 'NBA' ? (DIVISIONS[Math.floor((teamId % 100) / 5)] ?? '') : '';
}
