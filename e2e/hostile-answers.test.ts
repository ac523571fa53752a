import type { Page, Route } from '@playwright/test';

import type { RunningStandIn } from '../server/stand-in.ts';
import { tokenOf } from '../server/world/users.ts';
import { PageRegistry, type RouteEntry } from '../src/app/core/navigation/pages.ts';
import { expect, test } from './app.ts';

const SEED = Number(process.env['SEED'] ?? 1);
type Answer = Record<string, unknown>;

const REFUSED = { isSuccess: false, success: false, code: 9, errorCode: 'busy', msg: '系统繁忙', errorMsg: '系统繁忙' };
/** Without these an answer would be another one, not an incomplete one. */
const OUTCOME = ['code', 'isSuccess', 'success', 'errorCode'];

/** Every record lacks something else: the rows of a list one field each, a single record every third. The answer itself is whole. */
function withHoles(value: unknown, isHole: (field: number, fields: number) => boolean = () => false): unknown {
  if (Array.isArray(value)) return value.map((entry, row) => withHoles(entry, (i, fields) => i === (row + SEED) % fields));
  if (typeof value !== 'object' || value === null) return value;
  const fields = Object.entries(value as Answer);
  return Object.fromEntries(
    fields.map(([name, field], i) => [
      name,
      isHole(i, fields.length) && !OUTCOME.includes(name) ? null : withHoles(field, nested => nested % 3 === SEED % 3),
    ]),
  );
}

const HOSTILE = {
  refused: (route: Route) => route.fulfill({ json: REFUSED }),
  incomplete: async (route: Route) => {
    const answer = await route.fetch();
    const body = await answer.text();
    return route.fulfill({ response: answer, body: body.startsWith('{') ? JSON.stringify(withHoles(JSON.parse(body))) : body });
  },
};

/** The address of a page, with ids that exist for whatever it may show. */
function addressOf(key: string, { routerLink = '', isTab, routerParams = {} }: RouteEntry, { world }: RunningStandIn): string {
  const { sports, tips, articles, experts } = world;
  const sport = /bk/i.test(key) || /^(LeagueTabs|TeamsTabs)/.test(key) ? 2 : 1;
  const match = sports.listOf(sports.today, sport)[0]!;
  const ids: Answer = {
    matchId: match.matchId,
    leagueId: match.league.id,
    teamId: match.home.id,
    playerId: sports.squad(match.home)[0]!.id,
    expertId: experts.all[0]!.id,
    planId: tips.recent(1)[0]!.planNo,
    qiuFlag: sport,
    type: 1,
  };
  const id = /plan/i.test(key)
    ? ids['planId']
    : /team/i.test(key)
      ? ids['teamId']
      : /player/i.test(key)
        ? ids['playerId']
        : articles.recent(1)[0]!.id;
  const given = Object.fromEntries(Object.entries(routerParams).filter(([, value]) => value !== undefined && value !== ''));
  const params: Answer = { id, tab: 1, ...ids, ...given };
  const path = routerLink.replace(/^\/?/, isTab ? '/tabs/' : '/').replace(/\{(\w+)\}/g, (_, name: string) => String(params[name] ?? 1));
  const rest = Object.entries(params).filter(
    ([name]) => !isTab && !routerLink.includes(`{${name}}`) && (name in routerParams || name in ids || name === 'id'),
  );
  return path + rest.map(([name, value]) => `;${name}=${encodeURIComponent(String(value))}`).join('');
}

/** Goes to an address, without what the page before may still ask the user. */
function open(page: Page, address: string): Promise<void> {
  return page.evaluate(async hash => {
    document.querySelectorAll<HTMLElement & { dismiss?: () => void }>('ion-modal, ion-alert').forEach(dialog => dialog.dismiss?.());
    const before = [...document.querySelectorAll('.ion-page:not(.ion-page-hidden)')].at(-1);
    const isThere = decodeURIComponent(location.hash) === '#' + decodeURIComponent(hash);
    location.hash = hash;
    const end = Date.now() + 10_000;
    while (!isThere && before === [...document.querySelectorAll('.ion-page:not(.ion-page-hidden)')].at(-1) && Date.now() < end)
      await new Promise(resolve => setTimeout(resolve, 50));
  }, address);
}

/** What is wrong with the page on top: nothing on it, something that still loads, or a missing text told as a word. */
function faultOf(page: Page): Promise<string | undefined> {
  return page.evaluate(() => {
    const top = [...document.querySelectorAll<HTMLElement>('.ion-page:not(.ion-page-hidden, .ion-page-invisible)')].at(-1);
    if (!top) return 'no page';
    const isSeen = (element: Element): boolean => {
      const { top, bottom, height } = element.getBoundingClientRect();
      return element.checkVisibility() && height > 0 && bottom > 0 && top < innerHeight;
    };
    const waits = ({ childNodes }: Element): boolean =>
      [...childNodes].some(node => node instanceof Text && /加载中|匹配中/.test(node.data));
    const loading = [...document.querySelectorAll('.k-empty.is-loading, ion-loading'), ...[...top.querySelectorAll('*')].filter(waits)];
    if (loading.some(isSeen)) return 'loads for ever';
    const word = /.{0,9}\b(undefined|null|NaN)\b.{0,9}/.exec(top.innerText);
    if (word) return `says "${word[0]}"`;
    const head = top.querySelector<HTMLElement>('ion-header')?.innerText ?? '';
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
        await open(page, address);
        const settled = await expect
          .poll(async () => (await faultOf(page)) ?? (await page.waitForTimeout(400), await faultOf(page)), { timeout: 8000 })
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
