import type { Page, Route } from '@playwright/test';

import { tokenOf } from '../server/world/users.ts';
import { PageRegistry, type RouteEntry } from '../src/app/core/navigation/pages.ts';
import { addressOf } from './addresses.ts';
import { expect, test } from './app.ts';

type Answer = Record<string, unknown>;

const REFUSED = { isSuccess: false, success: false, code: 9, errorCode: 'busy', msg: '系统繁忙', errorMsg: '系统繁忙' };
/** Without these an answer would be another one, not an incomplete one. */
const OUTCOME = ['code', 'isSuccess', 'success', 'errorCode'];

/** Every record lacks something else: the rows of a list one field each, a single record every third. */
function withHoles(value: unknown, place = -1): unknown {
  if (Array.isArray(value)) return value.map((entry, i) => withHoles(entry, i));
  if (typeof value !== 'object' || value === null) return value;
  const fields = Object.entries(value as Answer);
  const isHole = (i: number): boolean => (place < 0 ? i % 3 === 1 : i === place % fields.length);
  return Object.fromEntries(fields.map(([name, field], i) => [name, isHole(i) && !OUTCOME.includes(name) ? null : withHoles(field)]));
}

const HOSTILE = {
  refused: (route: Route) => route.fulfill({ json: REFUSED }),
  incomplete: async (route: Route) => {
    const answer = await route.fetch();
    const body = await answer.text();
    return route.fulfill({ response: answer, body: body.startsWith('{') ? JSON.stringify(withHoles(JSON.parse(body))) : body });
  },
};

/** What is wrong with the page on top: nothing on it, or something that still loads. */
function faultOf(page: Page): Promise<string | undefined> {
  return page.evaluate(() => {
    const top = [...document.querySelectorAll<HTMLElement>('.ion-page:not(.ion-page-hidden, .ion-page-invisible)')].at(-1);
    if (!top) return 'no page';
    const isSeen = (element: Element): boolean => element.checkVisibility() && element.getBoundingClientRect().height > 0;
    const loading = [...document.querySelectorAll('.k-empty.is-loading, ion-loading')].find(isSeen);
    if (loading) return 'loads for ever';
    const head = top.querySelector<HTMLElement>('ion-header')?.innerText ?? '';
    if (/加载中|匹配中/.test(top.innerText)) return 'says for ever that it loads';
    const isBlank =
      top.innerText.trim() === head.trim() && ![...top.querySelectorAll('ion-content img, input, textarea, canvas')].some(isSeen);
    return isBlank ? 'blank' : undefined;
  });
}

const pages = Object.entries(PageRegistry as Record<string, RouteEntry>).filter(([, { routerLink }]) => routerLink);
const PARTS = 5;

for (const [kind, answer] of Object.entries(HOSTILE)) {
  for (let part = 0; part < PARTS; part++) {
    test(`every page stands answers that are ${kind}: part ${part + 1}`, async ({ page, standIn }) => {
      test.setTimeout(300_000);
      const user = standIn.world.users.byPhone('13800000003')!;
      await page.addInitScript(token => {
        localStorage.setItem('vmox_token', token);
        localStorage.setItem('vmox_policy_agree8.0.1', '1');
      }, tokenOf(user));
      const faults: string[] = [];
      let current = '';
      page.on('console', message => {
        if (message.type() === 'error' && /^ERROR|\bNG0\d+/.test(message.text()))
          faults.push(`${current}: ${message.text().slice(0, 900)}`);
      });
      await page.goto('/#/dev/kit');
      await page.route(/\/(api|sportdata)\//, route =>
        route.request().url().includes('/api/uc/index') ? route.continue() : answer(route),
      );
      for (const [key, entry] of pages.filter((_, i) => i % PARTS === part)) {
        current = key;
        const address = addressOf(key, entry, standIn);
        await page.evaluate(hash => {
          // What the page before asks for has no place above this one.
          document.querySelectorAll<HTMLElement & { dismiss?: () => void }>('ion-modal, ion-alert').forEach(dialog => dialog.dismiss?.());
          location.hash = hash;
        }, address);
        await page.waitForTimeout(700);
        const settled = await expect
          .poll(() => faultOf(page), { timeout: 8000 })
          .toBeUndefined()
          .then(
            () => true,
            () => false,
          );
        if (!settled) faults.push(`${key} ${address}: ${await faultOf(page)}`);
        if (process.env['SHOTS']) await page.screenshot({ path: `${process.env['SHOTS']}/${kind}-${key}${settled ? '' : '-BAD'}.png` });
      }
      expect(faults).toEqual([]);
    });
  }
}
