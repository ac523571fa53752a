/*
 * Follows one order of daily pushes from purchase to its end against a running server. Requests go
 * over HTTP, while the test moves the server's clock and reads its articles directly through the
 * world, so the steps depend on each other and must keep their order.
 */
import { afterAll, beforeAll, expect, it } from 'vitest';

import { TEST_TIME } from '../../../scripts/test-clock.ts';
import type { BaoYueOrder, PushedMatch } from '../../../src/app/core/experts/push-types.ts';
import { DAY } from '../../../src/app/core/dates/spans.ts';
import { type RunningStandIn, startStandIn } from '../../stand-in.ts';
import { tokenOf, type User } from '../../world/users.ts';

let standIn: RunningStandIn;
// The void drops the assigned value, since Vitest would treat a function returned from beforeAll
// as a teardown.
beforeAll(async () => void (standIn = await startStandIn({ seed: 7, begin: TEST_TIME })));
afterAll(() => standIn.close());

/**
 * A body turns the request into a POST; without one it is a GET. The answer is cast to T
 * unchecked.
 */
async function ask<T>(path: string, user: User, body?: object): Promise<T> {
  const headers = { vmoxToken: tokenOf(user), 'content-type': 'application/json' };
  const answer = await fetch(standIn.url + path, { headers, ...(body && { method: 'POST', body: JSON.stringify(body) }) });
  return (await answer.json()) as T;
}

it('opens what an expert sends and nothing else of his, and counts it on the order', async () => {
  const { articles, clock, experts, expertPushes, users } = standIn.world;
  // The test relies on seed 7 yielding such an expert.
  const expert = experts.all.find(one => expertPushes.sells(one) && one.qiuFlag === 1)!;
  const user = users.register({ coins: 1000 });
  const order = async (): Promise<BaoYueOrder> =>
    (await ask<{ expertList: BaoYueOrder[] }>('/api/query/queryMyBaoYueExpertList/1', user, { day: 90 })).expertList[0]!;
  // rssDays must be a number, because the charge handler compares it strictly.
  await ask('/api/push/charge', user, { expertId: expert.id, dayMatchType: 1, rssDays: 7 });
  // Today's are sent already: it begins tomorrow.
  expect(await order()).toMatchObject({ status: 1, jdSendCount: 0, toDayMatchCount: 0, jdSurplusCount: 7 });

  clock.forward(DAY);
  const { list } = await ask<{ list: PushedMatch[] }>(`/api/query/queryPrivatePushToday?expertMemberId=${expert.id}`, user);
  expect(list).toHaveLength(1);
  const sent = articles.byId(list[0]!.interpretationId)!;
  // A priced article of the same expert and day, to show that the order opens what was sent and
  // not the rest.
  const other = articles.by(expert, 1).find(article => article !== sent && article.price > 0)!;
  expect([articles.mayRead(user, sent), articles.mayRead(user, other)]).toEqual([true, false]);
  await ask(`/api/interpretation/look/${sent.id}`, user);
  expect(await order()).toMatchObject({ status: 2, jdSendCount: 1, toDayMatchCount: 1, jdUsedCount: 1, jdSurplusCount: 6 });

  // Eight days after the purchase all seven have been sent, though just one was looked at.
  clock.forward(7 * DAY);
  expect(await order()).toMatchObject({ status: 3, jdSendCount: 7, jdSurplusCount: 0 });
});
