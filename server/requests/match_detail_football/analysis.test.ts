import { afterAll, beforeAll, expect, it, vi } from 'vitest';

import { startStandIn, type RunningStandIn } from '../../stand-in.ts';
import type { Match } from '../../world/match.ts';

interface Past {
  matchId: number;
  fullResult: string;
  amidithion: string;
}
interface Info {
  list: Past[];
  winNumber: number;
  drawNumber: number;
  loseNumber: number;
}

// Just Date is faked, which holds the day still while the server and fetch keep their real timers.
vi.useFakeTimers({ toFake: ['Date'] });
let server: RunningStandIn;
let match: Match;
beforeAll(async () => {
  server = await startStandIn({ seed: 3 });
  // The tests rely on this seed giving such a match today; otherwise match is undefined and they
  // fail.
  match = server.world.sports.matchesOf(server.world.sports.today, 1).find(one => one.league.name === '英超')!;
});
afterAll(() => server.close());

async function ask<T>(apiName: string, fields: object): Promise<T> {
  const headers = { 'content-type': 'application/json' };
  const response = await fetch(`${server.url}/sportdata/f`, { method: 'POST', headers, body: JSON.stringify({ apiName, ...fields }) });
  return (await response.json()) as T;
}

it('tells of meetings with the results that the lists showed', async () => {
  const { list, ...counts } = await ask<Info>('getTeamBoutExploits', { matchId: match.matchId, number: 15 });
  expect(list).toHaveLength(15);
  // Each of the 15 meetings must be counted once, as won, drawn or lost.
  expect(counts.winNumber + counts.drawNumber + counts.loseNumber).toBe(15);
  const matchIdList = list.map(({ matchId }) => matchId);
  const { matchList } = await ask<{ matchList: { matchId: number; score: string[] }[] }>('getMatchListById', {
    matchIdList,
    groupByDate: false,
  });
  // Comparing pairs in sequence also checks that the list comes back in the order of the ids sent.
  expect(matchList.map(({ matchId, score }) => [matchId, score[1]])).toEqual(list.map(({ matchId, fullResult }) => [matchId, fullResult]));
});

it('has standings that agree with the last matches', async () => {
  type Score = Record<string, number>;
  const rank = await ask<Record<string, Score>>('getTeamLeaguePointRank', { leagueMatchId: match.matchId });
  const { homeNearStatus } = await ask<{ homeNearStatus: Info }>('getTeamNearStatus', { matchId: match.matchId, number: 10, leagueId: 1 });
  const { homeTeamWin, homeTeamDraw, homeTeamLost } = rank.homeSixLeagueScore!;
  // The standings cover six games while ten are asked for, so only the first six are counted.
  const six = homeNearStatus.list.slice(0, 6).map(({ amidithion }) => amidithion);
  expect([homeTeamWin, homeTeamDraw, homeTeamLost]).toEqual(['胜', '平', '负'].map(word => six.filter(one => one === word).length));
  const played = (score: Score | undefined): number => score!.homeTeamWin! + score!.homeTeamDraw! + score!.homeTeamLost!;
  // Home and away games together must make up all the games played.
  expect(played(rank.homeLeagueScore) + played(rank.homeAwayLeagueScore)).toBe(played(rank.homeAllLeagueScore));
});
