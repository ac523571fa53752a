import '@angular/compiler';

import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';

import { type RunningStandIn, startStandIn } from '../server/stand-in.ts';
import { Buying } from './buying.ts';
import { DISTURBANCES } from './disturbances.ts';
import { line, quiet } from './line.ts';
import { WARES } from './wares.ts';

vi.mock('../src/app/core/dates/wait', () => import('./line.ts'));

let standIn: RunningStandIn;
beforeEach(async () => {
  standIn = await startStandIn({ seed: 7 });
});
afterEach(async () => {
  line.isDown = false;
  await quiet();
  await standIn.close();
});

/** All that is sold, and all that can come between. */
describe.each(Object.entries(WARES))('%s', (_, ware) => {
  const pairs = Object.entries(DISTURBANCES).flatMap(([what, { ways, only, ...how }]) =>
    ways
      .filter(way => !ware.only || (way === 'wallet') === (ware.only === 'wallet'))
      .filter(() => !only || ware[only])
      .map(way => ({ what, way, ...how })),
  );

  it.each(pairs)('$way: $what', async ({ way, times, happens }) => {
    const one = new Buying(standIn, ware, way);
    await one.phone.logIn(one.user);
    await one.visit();
    await happens(one);

    // What nobody knew is found at the next visit at the latest.
    await one.visit();
    const bought = (count: number): Buying['books'] => ({ paid: Array<number>(count).fill(one.price), has: count, told: count });
    expect(one.books).toEqual(bought(times));
    // He can go on, and pays for nothing that is his.
    expect(one.phone.isBusy).toBe(false);
    await one.buy();
    expect(one.books).toEqual(bought(ware.isOwned ? Math.max(times, 1) : times + 1));
  });
});
