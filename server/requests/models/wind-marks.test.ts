/*
 * Checks over HTTP who may see the experts' lean on a match, and how it is unlocked for free or
 * with coins. Users are registered directly in the world of the running server, and their tokens
 * then go along with the requests. Both tests share that one server, so what one changes there
 * stays for the other.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';

import type { WindMarkAnswer, WindMarkInfo } from '../../../src/app/models/wind-marks/wind-mark-info.ts';
import { type RunningStandIn, startStandIn } from '../../stand-in.ts';
import type { Match } from '../../world/match.ts';
import { tokenOf, type User } from '../../world/users.ts';

let standIn: RunningStandIn;
beforeAll(async () => void (standIn = await startStandIn({ seed: 3 })));
afterAll(() => standIn.close());

/**
 * A body makes the request a POST, none a GET. Without a user the token is left empty.
 */
async function ask<T>(path: string, user?: User, body?: object): Promise<T> {
  const headers = { 'content-type': 'application/json', vmoxToken: user ? tokenOf(user) : '' };
  const answer = await fetch(standIn.url + path, body ? { method: 'POST', headers, body: JSON.stringify(body) } : { headers });
  return (await answer.json()) as T;
}

/**
 * The answer is keyed by the provider's match id, so the same id that was asked for picks the mark
 * out.
 */
const markOf = async ({ qtMatchId, sport }: Match, user?: User): Promise<WindMarkInfo> => {
  const { windMark } = await ask<WindMarkAnswer>(`/api/queryWinMarkByFixId?fixId=${qtMatchId}&type=${sport}`, user);
  return windMark![qtMatchId]!;
};
/**
 * Today's matches of both sports, football first, as far as their marks are for sale.
 */
const onSale = (): Match[] => {
  const { windMarks, sports } = standIn.world;
  return ([1, 2] as const).flatMap(sport => sports.matchesOf(sports.today, sport)).filter(match => windMarks.isForSale(match));
};

it('sends how the experts lean only to who unlocked it, and gives members one a day', async () => {
  const { users, memberships } = standIn.world;
  const member = users.register({});
  memberships.try(member);
  const free = (match: Match, user: User): Promise<{ isSuccess?: boolean }> =>
    ask('/api/vip/saveLockInfo', user, { ballType: match.sport, freeType: 0, dataType: 6, tjRaceId: match.matchId });
  const matches = onSale().slice(0, 4);
  const [first] = matches as [Match];
  // Before unlocking, even a member gets the mark without its data and win rate.
  const closed = await markOf(first, member);
  expect([closed.unlock, closed.data, closed.winRate]).toEqual([0, undefined, undefined]);
  expect(await ask(`/api/queryProbabilityChange?windMarkId=${closed.id}`, member)).toEqual({ success: false });

  expect((await free(first, users.register({}))).isSuccess).not.toBe(true);
  const taken = [];
  // One request after the other: the first must use up the free unlock before the next is sent, or
  // it would be open which of the four succeeds.
  for (const match of matches) taken.push((await free(match, member)).isSuccess === true);
  expect(taken).toEqual([true, false, false, false]);
  expect((await markOf(first, member)).data).toBeDefined();
  expect((await markOf(first)).data).toBeUndefined();
});

it('sells one to who is no member at the higher price, and lists it among what was bought', async () => {
  const user = standIn.world.users.register({ coins: 15 });
  const [match] = onSale() as [Match];
  const { id, tjRaceId } = await markOf(match, user);
  const pay = (): Promise<unknown> => ask('/api/vip/windmarkPayByGildo', user, { windmarkId: id, raceId: tjRaceId, vipDataType: 6 });
  expect(await pay()).toEqual({ isSuccess: true });
  await pay();
  // Both payments together took 12 of the 15 coins.
  expect(user.coins).toBe(3);
  expect((await markOf(match, user)).unlock).toBe(1);
  const bought = await ask<{ memberModelDataList: object[] }>('/api/vip/modelDataList/3/1', user);
  expect(bought.memberModelDataList).toMatchObject([{ modelType: 6, matchId: match.qtMatchId, sportType: match.sport }]);
});
