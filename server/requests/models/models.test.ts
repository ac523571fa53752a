import { afterAll, beforeAll, expect, it } from 'vitest';

import type { DayAnswer, ModelPrediction, Verdicts } from '../../../src/app/models/catalog/model-records.ts';
import { type RunningStandIn, startStandIn } from '../../stand-in.ts';
import { dayNumber, dayOfNumber } from '../../world/days.ts';
import type { Match } from '../../world/match.ts';
import { tokenOf, type User } from '../../world/users.ts';

const KELLY = 2;
const UPSETS = 10;

let standIn: RunningStandIn;
// The void makes the hook resolve to undefined, because Vitest would run a function returned from
// beforeAll as a teardown.
beforeAll(async () => void (standIn = await startStandIn({ seed: 3 })));
afterAll(() => standIn.close());

/**
 * A body turns the request into a POST, otherwise it is a GET. The HTTP status is not looked at,
 * so a refusal comes back as parsed JSON like other answers, and T is a cast without a check.
 */
async function ask<T>(path: string, user?: User, body?: object): Promise<T> {
  const headers = { 'content-type': 'application/json', vmoxToken: user ? tokenOf(user) : '' };
  const answer = await fetch(standIn.url + path, body ? { method: 'POST', headers, body: JSON.stringify(body) } : { headers });
  return (await answer.json()) as T;
}

/**
 * A function, not a constant, because standIn is unset until beforeAll has run.
 */
const tomorrow = (): string => dayOfNumber(dayNumber(standIn.world.sports.today) + 1);
const coming = (type: number): Match => standIn.world.models.matchesOf(tomorrow(), type)[0]!;
const prediction = (match: Match, user: User): Promise<{ match: ModelPrediction; key?: string }> =>
  ask('/api/model/data/getMatchPredictionByMatchId', user, { type: KELLY, matchId: match.matchId });

it('sends verdict and figures of a match only to who paid for it', async () => {
  const match = coming(KELLY);
  const { matchId } = match;
  const user = standIn.world.users.register({ coins: 12 });
  const order = { windmarkId: matchId, raceId: matchId, vipDataType: KELLY, fromPage: 1 };
  const verdict = async (): Promise<unknown> => {
    const { data } = await ask<{ data: Verdicts }>('/api/queryPredictionResultByMatchIds', user, { ids: [matchId], type: KELLY });
    return data[matchId];
  };
  const companies = (key = ''): Promise<object> =>
    ask(`/api/model/data/getkellyDetail?validKey=${key}`, user, { leagueMatchId: matchId, pageNo: 1, pageSize: 20 });

  const closed = await prediction(match, user);
  expect([closed.match.data, closed.key, await verdict()]).toEqual([undefined, undefined, { unlock: false }]);
  expect(await companies()).toMatchObject({ errorCode: 'no_right' });

  expect(await ask('/api/vip/windmarkPayByGildo', user, order)).toEqual({ isSuccess: true });
  const open = await prediction(match, user);
  expect(open.match.data?.predictionKellyJsonDo).toBeDefined();
  expect(await verdict()).toMatchObject({ unlock: true });
  expect(await companies(open.key)).toMatchObject({ isSuccess: true });
  // Two coins are left, which another match would cost more than. The same one again costs nothing.
  expect(await ask('/api/vip/windmarkPayByGildo', user, order)).toEqual({ isSuccess: true });
  // Index 1, since coming() took index 0: this match has not been paid for.
  const { matchId: another } = standIn.world.models.matchesOf(tomorrow(), KELLY)[1]!;
  const second = { ...order, windmarkId: another, raceId: another };
  expect(await ask('/api/vip/windmarkPayByGildo', user, second)).toMatchObject({ isSuccess: false, errorMsg: '金币余额不足' });
});

it('hides the days of a model without single sale until it is subscribed to', async () => {
  const user = standIn.world.users.register({ coins: 100 });
  const day = (): Promise<DayAnswer> => ask('/api/model/data/getMatchPredictionList', user, { type: UPSETS, date: tomorrow() });
  expect(await day()).toMatchObject({ errorCode: 'needVip', count: 8 });

  const { id } = standIn.world.models.offer(UPSETS);
  // The answer is not checked here; that the request subscribed the user shows in the next
  // expectation.
  await ask(`/api/member/model/vip/walletCanPay?configId=${id}&dataType=${UPSETS}`, user);
  // A missing list yields undefined, which fails toBe(true) too.
  expect((await day()).matchs?.every(({ data }) => data?.predictionLmyjJsonDo)).toBe(true);
});
