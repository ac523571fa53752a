/*
 * Checks that separate basketball requests agree with each other: standings, statistics, schedule,
 * cup draw and player pages must all derive from the same games. The expected figures are computed
 * from other answers rather than written down, so they hold whatever results the seed produces.
 * One server with a fixed seed serves all the tests, and the clock stands still.
 */
import { afterAll, beforeAll, expect, it, vi } from 'vitest';

import { startStandIn, type RunningStandIn } from '../../stand-in.ts';

const NBA = 398;
const WORLD_CUP = 911;
let server: RunningStandIn;

// Only Date is frozen, since fetch and the server need real timers. It happens before the start,
// so no game can begin or end between two requests that are compared.
vi.useFakeTimers({ toFake: ['Date'] });
beforeAll(async () => (server = await startStandIn({ seed: 7 })));
afterAll(() => server.close());

async function ask<T>(apiName: string, fields: object): Promise<T> {
  const body = JSON.stringify({ apiName, ...fields });
  const answer = await fetch(`${server.url}/sportdata/f`, { method: 'POST', body, headers: { 'content-type': 'application/json' } });
  return (await answer.json()) as T;
}

function seasonOf(leagueId: number): { leagueId: number; seasonId: number; seasonName: string } {
  // Index 1 is used rather than 0, and the same season goes into each request of a test.
  const { id, name } = server.world.sports.season(server.world.sports.league(leagueId)!, 1);
  return { leagueId, seasonId: id, seasonName: name };
}

it('counts the same games in the standings, the statistics and the schedule', async () => {
  const season = seasonOf(NBA);
  const { list } = await ask<{ list: { winNum: number; loseNum: number }[] }>('getBkTeamSeasonScoreRanking', { ...season, homeAway: 0 });
  // Each game stands in the rows of both its teams, hence the half: three games between two teams
  // give 2+1 and 1+2, which is 6, or 3 games.
  const played = list.reduce((sum, { winNum, loseNum }) => sum + winNum + loseNum, 0) / 2;
  const even = await ask<{ played: number; odd: number; even: number }>('getBkLeagueOddEvenStatApi', season);
  // Without a dataType the outcomes aren't filtered, so totalCount covers all finished games.
  const line = await ask<{ totalCount: number }>('getBkLeagueLetStatApi', { ...season, letList: [1.5] });
  expect([even.played, even.odd + even.even, line.totalCount]).toEqual([played, played, played]);

  type Page = { matchList: { status: number }[]; totalPage: number };
  const pagesOf = async (round: string): Promise<Page['matchList']> => {
    const page = (pageNo: number): Promise<Page> => ask('getBkLeagueMatchList', { ...season, round, pageNo, pageSize: 200 });
    const first = await page(1);
    // The first page tells how many there are: with a totalPage of 3, two more are fetched, pages
    // 2 and 3.
    const others = await Promise.all(Array.from({ length: first.totalPage - 1 }, (_, place) => page(place + 2)));
    return [first, ...others].flatMap(({ matchList }) => matchList);
  };
  const games = await pagesOf('常规赛');
  // The schedule also lists games not yet played, so only those with status -1 compare with the
  // standings.
  expect(games.filter(({ status }) => status === -1)).toHaveLength(played);
});

it('lets the winners of a cup meet, and both losers of the half-finals play for the third place', async () => {
  type Series = { roundNum: number; number: number; homeTeamId: number; awayTeamId: number; winnerTeamId: number; groupNum: number };
  const { list } = await ask<{ list: Series[] }>('getLeagueSeasonBracketNew', { ...seasonOf(WORLD_CUP), sportType: 2 });
  const halves = list.filter(({ roundNum }) => roundNum === 3);
  // The default sort compares numbers as text, which is enough here because both sides are sorted
  // alike.
  const teams = (series: Series | undefined): number[] => [series!.homeTeamId, series!.awayTeamId].sort();
  // The final and the third place game share round 4 and differ by groupNum, 1 and 2.
  const [final, third] = [1, 2].map(group => list.find(({ roundNum, groupNum }) => roundNum === 4 && groupNum === group));
  // Sixteen teams need 8, 4 and 2 ties, then the final and the game for third place.
  expect(list).toHaveLength(16);
  expect(teams(final)).toEqual(halves.map(({ winnerTeamId }) => winnerTeamId).sort());
  expect([...teams(final), ...teams(third)].sort()).toEqual(halves.flatMap(teams).sort());
});

it('sums up teams and players from the games that the standings count', async () => {
  const season = seasonOf(NBA);
  const { list } = await ask<{ list: { teamId: number; getScore: number }[] }>('getBkTeamSeasonScoreRanking', season);
  const { rankList } = await ask<{ rankList: { teamId: number; avgData: number }[] }>('getBkTeamOrderListByLeagueSeason', {
    ...season,
    dataType: 1,
  });
  expect(new Map(rankList.map(({ teamId, avgData }) => [teamId, avgData]))).toEqual(
    new Map(rankList.map(({ teamId }) => [teamId, list.find(row => row.teamId === teamId)?.getScore])),
  );

  // A player's id is the team's id times 100 plus his place in the squad, so this is the first
  // player of the top team.
  const playerId = (list[0]?.teamId ?? 0) * 100;
  type Games = { list: { matchList: { score: number }[] }[] };
  // The page size counts months here, so 99 fetches the whole season at once.
  const games = (await ask<Games>('getBkPlayerMatch', { ...season, playerId, pageSize: 99 })).list.flatMap(({ matchList }) => matchList);
  const { data } = await ask<{ data: { played: number; score: number } }>('getBkPlayerStandingData', { ...season, playerId, homeAway: 2 });
  expect(data.played).toBe(games.length);
  // One decimal of tolerance, because the answer is rounded and the mean computed here is not.
  expect(data.score).toBeCloseTo(games.reduce((sum, { score }) => sum + score, 0) / games.length, 1);
});
