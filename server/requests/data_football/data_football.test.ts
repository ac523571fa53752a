import { afterAll, beforeAll, expect, it, vi } from 'vitest';

import { startStandIn, type RunningStandIn } from '../../stand-in.ts';

interface Row {
  id: number;
  goalsFor: number;
  goalsAgainst: number;
  played: number;
}
interface Pairing {
  roundNum: number;
  number: number;
  roundName: string;
  homeTeamId: number;
  awayTeamId: number;
  winnerTeamId: number;
  matchIds: string;
}

const PREMIER = 1;
const WORLD_CUP = 21;
const CHAMPIONS = 14;
let server: RunningStandIn;

// Only Date is faked, so the clock stands still and a match cannot change its state between two
// requests. Real timers go on running for the server and fetch.
vi.useFakeTimers({ toFake: ['Date'] });
beforeAll(async () => (server = await startStandIn({ seed: 7 })));
afterAll(() => server.close());

async function ask<T>(apiName: string, fields: object): Promise<T> {
  const body = JSON.stringify({ apiName, ...fields });
  const answer = await fetch(`${server.url}/sportdata/f`, { method: 'POST', body, headers: { 'content-type': 'application/json' } });
  return (await answer.json()) as T;
}

it('counts the same matches in tables, rankings and play statistics', async () => {
  const season = server.world.sports.season(server.world.sports.league(PREMIER)!, 1);
  const fields = { leagueId: PREMIER, seasonId: season.id, seasonName: season.name };
  type Tables = { mapList: { teams: Row[] }[] };
  const tables = await ask<Tables>('queryTeamScoreListStage', { ...fields, leagueSeasonId: season.id, homeAway: 0 });
  const rows = tables.mapList[0]!.teams;
  const sum = (field: 'goalsFor' | 'goalsAgainst' | 'played'): number => rows.reduce((all, row) => all + row[field], 0);
  // Each goal scored by one team is conceded by another in the same table, so the two sums must
  // match.
  expect(sum('goalsFor')).toBe(sum('goalsAgainst'));

  const teams = await ask<{ list: { teamId: number; goals: number }[] }>('getLeagueSeasonAllTeamStanding', { ...fields, orderby: 1 });
  for (const { teamId, goals } of teams.list) expect(rows.find(({ id }) => id === teamId)?.goalsFor).toBe(goals);

  const statistics = await ask<{ statList: { played: number }[] }>('getLeagueOddEvenStatApi', { ...fields, dataType: 0 });
  expect(statistics.statList.reduce((all, { played }) => all + played, 0)).toBe(sum('played'));
});

it('lets winners meet in the next round, and keeps later pairings open', async () => {
  const { sports } = server.world;
  const draw = async (cup: number): Promise<Pairing[]> => {
    const { id } = sports.season(sports.league(cup)!);
    return (await ask<{ list: Pairing[] }>('getLeagueSeasonBracketNew', { seasonId: id, sportType: 1 })).list;
  };
  const last = await draw(WORLD_CUP);
  // Eight pairings, then four, two and one, and the match for third place make 16.
  expect(last).toHaveLength(16);
  for (const { roundNum, number, roundName, homeTeamId, awayTeamId, matchIds } of last) {
    expect(sports.matchById(matchIds)?.home.id).toBe(homeTeamId);
    // Pairings 2n - 1 and 2n feed pairing n of the next round: 3 and 4 both give 2 when halved and
    // rounded up.
    const before = last.filter(one => one.roundNum === roundNum - 1 && Math.ceil(one.number / 2) === number);
    // The first round has no earlier pairings. The third-place match is skipped because losers
    // meet there. The order matters too, as the winner of the lower-numbered pairing is expected
    // at home.
    if (before.length && !roundName.includes('3rd')) expect(before.map(one => one.winnerTeamId)).toEqual([homeTeamId, awayTeamId]);
  }
  const now = await draw(CHAMPIONS);
  const open = now.filter(({ homeTeamId }) => !homeTeamId);
  // Guards the next check, since every is true for an empty list and would pass without any open
  // pairing.
  expect(open.length).toBeGreaterThan(0);
  expect(open.every(({ matchIds, winnerTeamId }) => !matchIds && !winnerTeamId)).toBe(true);
});

it('counts the same results on the page of a team as in the table', async () => {
  const league = server.world.sports.league(PREMIER)!;
  const season = server.world.sports.season(league, 1);
  const teamId = league.teams[1]!.id;
  type Tables = { mapList: { teams: (Row & { win: number })[] }[] };
  const tables = await ask<Tables>('queryTeamScoreListStage', { leagueId: PREMIER, leagueSeasonId: season.id, homeAway: 0 });
  const row = tables.mapList[0]?.teams.find(({ id }) => id === teamId);
  const fields = { teamId, seasonName: season.name, leagueIds: [PREMIER], matchStatus: 1 };
  type Page = { totalPage: number; teamMatchRateVO: { played: number; win: number; goals: number } };
  const pages = await Promise.all([1, 2].map(pageNo => ask<Page>('getTeamSeasonScheduleList', { ...fields, pageNo })));
  // The rates cover only the matches of their own page, so both pages are added before comparing
  // with the table. The check for exactly two pages makes sure that no matches are left out.
  const sum = (field: 'played' | 'win' | 'goals'): number => pages.reduce((all, { teamMatchRateVO }) => all + teamMatchRateVO[field], 0);
  expect(pages[0]?.totalPage).toBe(2);
  expect([sum('played'), sum('win'), sum('goals')]).toEqual([row?.played, row?.win, row?.goalsFor]);
});
