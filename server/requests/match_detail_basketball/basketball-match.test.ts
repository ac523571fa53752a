import { afterAll, beforeAll, expect, it, vi } from 'vitest';

import { startStandIn, type RunningStandIn } from '../../stand-in.ts';
import type { Match } from '../../world/match.ts';

// Only Date is faked, so the day can't change halfway through the tests, while real timers keep
// the server and fetch working.
vi.useFakeTimers({ toFake: ['Date'] });
let server: RunningStandIn;
let match: Match;
beforeAll(async () => {
  server = await startStandIn({ seed: 3 });
  const { sports } = server.world;
  // The match must be over, as the tests compare final scores. If the seed gave no such match
  // today, ask would fail on the undefined match.
  match = sports.matchesOf(sports.today, 2).find(one => one.league.name === 'NBA' && sports.stateOf(one) === 2)!;
});
afterAll(() => server.close());

/**
 * The fields are spread last, so a test can add to the body or replace matchId.
 */
async function ask<T>(apiName: string, fields: object = {}): Promise<T> {
  const headers = { 'content-type': 'application/json' };
  const body = JSON.stringify({ apiName, matchId: match.matchId, ...fields });
  return (await (await fetch(`${server.url}/sportdata/f`, { method: 'POST', headers, body })).json()) as T;
}

it('tells one score in the list, the box score, the text live and the course of the score', async () => {
  type Player = { score: number };
  const { matchIdLiveMap } = await ask<{ matchIdLiveMap: Record<string, { score: string[] }> }>('getBkMatchListLiveScore', {
    matchIdList: [match.matchId],
  });
  const score = matchIdLiveMap[match.matchId]!.score[5];
  const box = await ask<Record<string, Player[]>>('getBkMatchStanding');
  // Starters and bench are listed apart, and only together do they make up the team's score.
  const sum = (side: string): number =>
    [...box[`${side}FirstPlayerStVos`]!, ...box[`${side}BackPlayerStVos`]!].reduce((total, player) => total + player.score, 0);
  expect(`${sum('away')}:${sum('home')}`).toBe(score);

  type Change = { changeId: number; awayScore: number; homeScore: number };
  const { bkScoreChangeList: changes } = await ask<{ bkScoreChangeList: Change[] }>('getBkScoreChangeList');
  const last = changes.at(-1)!;
  expect(`${last.awayScore}:${last.homeScore}`).toBe(score);
  // Asking with the id of the third change from the end must bring exactly the last two, as the
  // given change itself is not repeated.
  const since = await ask<{ bkScoreChangeList: Change[] }>('getBkScoreChangeList', { changeId: changes.at(-3)!.changeId });
  expect(since.bkScoreChangeList).toEqual(changes.slice(-2));
  const { textLiveList } = await ask<{ textLiveList: { score: string }[] }>('getBkMatchTextLiveLastOne');
  expect(textLiveList[0]?.score).toBe(score);
});

it('counts the results of the games that it lists, also by conference', async () => {
  type Info = { matchVos: { oddsEurope: string }[]; resultStat: number[] };
  // The last part of oddsEurope is the result code, where 3 is a win.
  const wins = ({ matchVos }: Info): number => matchVos.filter(({ oddsEurope }) => oddsEurope.endsWith(';3')).length;
  const { homeRecent } = await ask<{ homeRecent: Info }>('getBkTeamRecentMatch', { pageSize: 15 });
  expect([homeRecent.matchVos.length, wins(homeRecent)]).toEqual([15, homeRecent.resultStat[0]]);

  const { awayRankVo } = await ask<{ awayRankVo: { vsWin: number; vsMatchIdList: number[] } }>('getBkMatchTeamRankAndCount');
  // Passing teamId asks for results as the away team sees them, which is the view vsWin was
  // counted from.
  const { matchList } = await ask<{ matchList: Info['matchVos'] }>('getBkMatchListById', {
    matchIdList: awayRankVo.vsMatchIdList,
    teamId: match.away.id,
    groupByDate: false,
  });
  // wins reads just matchVos, so the empty resultStat only satisfies the type.
  expect(wins({ matchVos: matchList, resultStat: [] })).toBe(awayRankVo.vsWin);
});
