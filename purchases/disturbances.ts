/*
 * Runs a purchase through mishaps between the tap and the books, as a table of named scripts that
 * the test tries with each fitting ware and way. A script works on one `Buying`, whose `phone` it
 * may swap, and on the shared `line`, where an outage that it causes must be lifted again.
 * Afterwards the test visits once more, compares the books with `times` and buys again, so a
 * script has to leave the first user logged in and able to pay.
 */
import { expect } from 'vitest';

import type { Buying, Way } from './buying.ts';
import { line, quiet } from './line.ts';

interface Disturbance {
  ways: Way[];
  /** It happens only to such wares. */
  only?: 'isOwned' | 'getsDearer';
  /** How often it is bought, by all who are there. */
  times: number;
  /** The page that sells it is open. */
  happens: (one: Buying) => Promise<void>;
}

const CHANNELS: Way[] = ['page', 'app'];
const ALL: Way[] = ['wallet', ...CHANNELS];
const CANCELLED = { resultStatus: '6001' };
const PAID = { resultStatus: '9000' };
/** The payment app has lost its line. */
const UNSURE = { resultStatus: '6004' };

/** What can come between the tap and the ware. */
export const DISTURBANCES: Record<string, Disturbance> = {
  nothing: { ways: ALL, times: 1, happens: one => one.buy() },

  'the question before it fails': {
    ways: ALL,
    times: 1,
    happens: async one => {
      one.failQuestion();
      await one.buy();
    },
  },
  'the question before it fails, and the answer is lost': {
    ways: ['wallet'],
    times: 1,
    happens: async one => {
      one.failQuestion();
      await one.tap('lost');
    },
  },

  'the answer is lost': { ways: ['wallet'], times: 1, happens: one => one.tap('lost') },
  'the answer is lost with the line, and he tries again': {
    ways: ['wallet'],
    times: 1,
    happens: async one => {
      // 'cut' delivers the order and then sets `line.isDown`, so the second tap reaches no server.
      // The third has to find out about the first order and must not add a payment to it.
      await one.tap('cut');
      await one.tap();
      line.isDown = false;
      expect(one.phone.told).not.toEqual([]);
      await one.tap();
    },
  },
  'the answer is empty': {
    ways: ['wallet'],
    times: 0,
    happens: async one => {
      await one.tap('empty');
      expect(one.phone.told).not.toEqual([]);
    },
  },
  'the answer to the order is lost': {
    ways: CHANNELS,
    times: 1,
    happens: async one => {
      await one.tap('lost');
      expect(one.phone.told).not.toEqual([]);
      await one.buy();
    },
  },

  'the server is slow': { ways: ['wallet'], times: 1, happens: one => one.tap('late') },
  'the server is slow, the line down for a moment, and he tries again': {
    ways: ['wallet'],
    times: 1,
    happens: async one => {
      // A late request goes out 10 ms after the app has got its error, and `isDown` doesn't hold
      // it back, as it is sent past that check. Order and retry may thus both reach the server,
      // and one sale must come of them.
      line.isDown = true;
      await one.tap('late');
      line.isDown = false;
      await one.tap();
    },
  },
  'the payment is slow to arrive': {
    ways: CHANNELS,
    times: 1,
    happens: async one => {
      await one.tap();
      await one.comeBack();
      one.pay();
      await one.visit();
    },
  },

  'the payment is slow to arrive, and he tries again': {
    ways: CHANNELS,
    times: 1,
    happens: async one => {
      await one.tap();
      // The first order is kept aside: the second tap must leave `paying` empty, and the payment
      // at the end is meant for this order, so it is put back before `pay`.
      const { paying } = one.phone;
      await one.comeBack(one.way === 'app' ? UNSURE : undefined);
      one.phone.paysOn = false;
      await one.tap();
      expect(one.phone.paying).toBeUndefined();
      one.phone.paysOn = true;
      one.phone.paying = paying;
      one.pay();
    },
  },

  'it is refused': {
    ways: ['wallet'],
    times: 0,
    happens: async one => {
      const { coins, ableBalance } = one.user;
      Object.assign(one.user, { coins: 1, ableBalance: 1 });
      await one.tap();
      // The old amounts must be back before the script ends, as the test then expects an ordinary
      // purchase to succeed.
      Object.assign(one.user, { coins, ableBalance });
      expect(one.phone.told).not.toEqual([]);
    },
  },
  'the payment app faster than the server': {
    ways: ['app'],
    times: 1,
    happens: async one => {
      await one.tap();
      const { paying } = one.phone;
      void one.comeBack(PAID);
      // While the app still looks for it, and after it has given up.
      for (const ms of [5, 300]) {
        // The app's pauses run 100 times as fast here, so 5 ms stand for half a second of them and
        // 300 ms for 30 seconds.
        await new Promise(resolve => setTimeout(resolve, ms));
        await one.tap();
        expect(one.phone.paying).toBeUndefined();
      }
      one.phone.paying = paying;
      one.pay();
    },
  },
  'he gives up': {
    ways: CHANNELS,
    times: 0,
    happens: async one => {
      await one.tap();
      await one.comeBack(CANCELLED);
    },
  },

  'a second tap': {
    ways: ALL,
    times: 1,
    happens: async one => {
      await Promise.all([one.tap(), one.tap()]);
      if (one.way === 'wallet') return;
      one.pay();
      await one.comeBack(PAID);
    },
  },

  'a second window, where he tries again': {
    ways: ['wallet'],
    times: 1,
    happens: async one => {
      const first = one.phone;
      // Both windows share one store but have services of their own, so the second keeps what it
      // learned before the sale. `one.phone` decides which window the next call works on.
      const second = (one.phone = await first.openWindow());
      await one.visit();
      one.phone = first;
      await one.tap('cut');
      line.isDown = false;
      one.phone = second;
      await one.tap();
    },
  },
  'a second window, opened while he pays': {
    ways: CHANNELS,
    times: 1,
    happens: async one => {
      const first = one.phone;
      await one.tap();
      one.pay();
      one.phone = await first.openWindow();
      await one.visit();
      // What may be bought again is offered anew.
      await one.tap();
      if (one.phone.paying) await one.comeBack(CANCELLED);
      // This is the phone's own `comeBack`, which just calls its listeners and returns at once;
      // `quiet` waits for the requests that follow.
      first.comeBack();
      await quiet();
    },
  },

  'a login in the middle, by someone who owns it': {
    ways: ALL,
    only: 'isOwned',
    times: 1,
    // The first user buys, another takes over the phone, and then the first logs in while a tap is
    // under way. `logIn` stands first in the last `Promise.all`, so his token is handed over
    // before that tap starts.
    happens: async one => {
      await one.buy();
      one.world.users.lapse(await one.logInAnother());
      await one.visit();
      await one.tap();
      // His record is still on its way.
      await Promise.all([one.phone.logIn(one.user), one.tap()]);
      expect(one.phone.paying).toBeUndefined();
    },
  },

  'another user': {
    ways: ['wallet'],
    times: 2,
    happens: async one => {
      await one.tap('cut');
      line.isDown = false;
      await buyAsAnother(one);
    },
  },
  'another user, before the payment arrives': {
    ways: CHANNELS,
    times: 2,
    happens: async one => {
      await one.tap();
      await one.comeBack();
      await buyAsAnother(one, async () => {
        one.pay();
        await one.comeBack(PAID);
      });
    },
  },

  'the page left': {
    ways: ALL,
    times: 1,
    happens: async one => {
      const tap = one.tap();
      one.phone.leave();
      await tap;
      if (one.way === 'wallet') return;
      // No cashier opens above the next page.
      expect(one.phone.paying).toBeUndefined();
      await one.tap();
      one.phone.leave();
      one.pay();
      await one.comeBack();
    },
  },

  'the app started anew before the answer': {
    ways: ['wallet'],
    times: 1,
    happens: async one => {
      // 'ended' leaves the app with a promise that never settles and that `quiet` doesn't track,
      // while the order itself still arrives. The new phone starts from a copy of the store.
      await one.tap('ended');
      one.phone = await one.phone.startAnew();
    },
  },
  'the app started anew between order and return': {
    ways: CHANNELS,
    times: 1,
    happens: async one => {
      await one.tap();
      one.pay();
      one.phone = await one.phone.startAnew();
    },
  },

  'the payment app silent': {
    ways: ['app'],
    times: 1,
    happens: async one => {
      await one.tap();
      one.pay();
      await one.comeBack();
    },
  },
  'the payment app silent, and the first answer after it lost': {
    ways: ['app'],
    only: 'isOwned',
    times: 1,
    happens: async one => {
      await one.tap();
      one.pay();
      // A fault meets one request and is then cleared, so just the first question after the return
      // loses its answer. He must be told even so, before the test's closing visit.
      line.fault = 'lost';
      await one.comeBack();
      expect(one.books.told).toBe(1);
    },
  },
  'the payment app silent, and late': {
    ways: ['app'],
    times: 1,
    happens: async one => {
      await one.tap();
      await one.comeBack();
      expect(one.phone.isBusy).toBe(false);
      one.pay();
      one.phone.answers(PAID);
      await quiet();
    },
  },

  'the price changed': {
    ways: ALL,
    only: 'getsDearer',
    times: 0,
    happens: async one => {
      const { price } = one;
      // The page still holds the old price, so this purchase must sell nothing and tell him why he
      // has to look again. The visit then fetches the new offer.
      one.raisePrice();
      await one.buy();
      expect(one.phone.told).not.toEqual([]);
      await one.visit();
      expect(one.price).toBeGreaterThan(price);
    },
  },
};

/** The next user of the phone hears nothing of what the one before him bought. */
async function buyAsAnother(one: Buying, meanwhile?: () => Promise<void>): Promise<void> {
  // A copy, as the phone goes on pushing into the same array, which would otherwise be compared
  // with itself.
  const told = [...one.phone.told];
  await one.logInAnother();
  await meanwhile?.();
  await one.visit();
  expect(one.phone.told).toEqual(told);
  await one.buy();
  // The test goes on with the first user, whose closing visit and purchase need his login.
  await one.phone.logIn(one.user);
}
