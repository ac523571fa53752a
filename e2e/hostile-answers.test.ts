/*
 * Opens the app's routable pages while the server's answers are refused, null or full of gaps, and
 * checks that each page comes to rest with something readable on it. The address of a page comes
 * from its registry entry; watchRest and faultOf then judge the screen. Faults are gathered in a
 * list and compared at the end, so one broken page doesn't hide the next.
 */
import type { Route } from '@playwright/test';

import { PageRegistry, type RouteEntry } from '../src/app/core/navigation/pages.ts';
import { addressOf, open } from './addresses.ts';
import { enter, expect, test } from './app.ts';
import { faultOf, SOON, watchRest } from './fault-of.ts';

const REFUSED = { isSuccess: false, success: false, code: 9, errorCode: 'busy', msg: '系统繁忙', errorMsg: '系统繁忙' };
/** Without these an answer would be another one, not an incomplete one. */
const OUTCOME = ['code', 'isSuccess', 'success', 'errorCode'];

/** Every record lacks something else: the rows of a list one field each, a single record every third. The answer itself is whole. */
function withHoles(value: unknown, isHole: (field: number, fields: number) => boolean = () => false): unknown {
  // The missing field moves on with the row: with four fields, rows 0 to 3 lack fields 1, 2, 3 and
  // 0. A row whose turn falls on an outcome field stays whole.
  if (Array.isArray(value)) return value.map((entry, row) => withHoles(entry, (i, fields) => i === (row + 1) % fields));
  if (typeof value !== 'object' || value === null) return value;
  const fields = Object.entries(value);
  return Object.fromEntries(
    fields.map(([name, field], i) => {
      const isMissing = isHole(i, fields.length) && !OUTCOME.includes(name);
      // A gap is null, and the key stays. A nested record lacks fields 1, 4, 7 and so on; a nested
      // list ignores this rule and uses the one for rows.
      return [name, isMissing ? null : withHoles(field, nested => nested % 3 === 1)];
    }),
  );
}

const HOSTILE = {
  refused: (route: Route) => route.fulfill({ json: REFUSED }),
  null: (route: Route) => route.fulfill({ json: null }),
  incomplete: async (route: Route) => {
    const answer = await route.fetch().catch(() => undefined);
    if (!answer) return route.abort();
    const body = await answer.text();
    // Only a body that begins with a brace is parsed and given gaps; anything else passes
    // unchanged. Status and headers are those of the real answer.
    return route.fulfill({ response: answer, body: body.startsWith('{') ? JSON.stringify(withHoles(JSON.parse(body))) : body });
  },
};

const pages = Object.entries(PageRegistry as Record<string, RouteEntry>).filter(([, { routerLink }]) => routerLink);
const PARTS = 5;

for (const [kind, answer] of Object.entries(HOSTILE)) {
  for (let part = 0; part < PARTS; part++) {
    test(`every page stands answers that are ${kind}: part ${part + 1}`, async ({ page, standIn }) => {
      test.setTimeout(300_000);
      await enter(page, standIn.world.users.byPhone('13800000003'));
      await page.addInitScript(() => Object.assign(window, { Ionic: { config: { animated: false } } }));
      const unrest = watchRest(page);
      const fault = async () => (await unrest()) ?? faultOf(page);
      const faults: string[] = [];
      let current = '';
      page.on('console', message => {
        if (message.type() === 'error' && /^ERROR|\bNG0\d+/.test(message.text())) faults.push(`${current}: ${message.text()}`);
      });
      await page.goto('/#/dev/kit');
      // Guards ask for the user's own record.
      await page.route(/\/(api|sportdata)\//, route =>
        route.request().url().includes('/api/uc/index') ? route.continue() : answer(route),
      );
      // The pages are dealt out in turn: with five parts, page 7 belongs to the part with index 2.
      // Every page is thus opened once for each kind of answer.
      for (const [key, entry] of pages.filter((_, i) => i % PARTS === part)) {
        current = key;
        const address = addressOf(key, entry, standIn);
        if (!(await open(page, address))) faults.push(`${key} ${address}: can't be opened`);
        await expect
          .poll(fault, SOON)
          .toBeUndefined()
          .catch(async () => faults.push(`${key} ${address}: ${await fault()}`));
      }
      // Answers may still be on their way.
      await page.unrouteAll({ behavior: 'ignoreErrors' });
      expect(faults).toEqual([]);
    });
  }
}
