import { afterAll, beforeAll, expect, it } from 'vitest';

import type { VipListAnswer } from '../../../src/app/models/vip/catalog/vip-records.ts';
import { type RunningStandIn, startStandIn } from '../../stand-in.ts';

const MEMBER = 'sample-token-100002';
let standIn: RunningStandIn;
beforeAll(async () => {
  standIn = await startStandIn({ seed: 7 });
});
afterAll(() => standIn.close());

async function list(dataType: number, token = ''): Promise<VipListAnswer> {
  const { today: date } = standIn.world.sports;
  // A matchType of 1 filters nothing out, and an order of 1 sorts by kick-off.
  const query = new URLSearchParams({ date, dataType: String(dataType), matchType: '1', order: '1' });
  const answer = await fetch(`${standIn.url}/api/vip/specialData/queryMatchList/1?${query}`, { headers: { vmoxToken: token } });
  return (await answer.json()) as VipListAnswer;
}

it('shows a list to members, a sample of the exchange and the team news to all', async () => {
  expect((await list(2, MEMBER)).dataList?.length).toBeGreaterThan(2);
  expect(await list(2)).toMatchObject({ errorCode: 'need_vip' });
  expect(await list(6)).toMatchObject({ freeMatchsFlag: 1, dataList: [{ free: 1 }, { free: 1 }] });
  expect((await list(99)).dataList?.length).toBeGreaterThan(2);
});
