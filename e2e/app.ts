import { type BrowserContext, type Locator, type Page, type Route, test as base } from '@playwright/test';

import { TEST_TIME, moveClock } from '../scripts/test-clock.ts';
import { type RunningStandIn, startStandIn } from '../server/stand-in.ts';
import { tokenOf, type User } from '../server/world/users.ts';
import { CONSENT_KEY } from '../src/app/core/start/consent-key.ts';

export { expect } from '@playwright/test';

export interface AppOptions {
  /** The built app to test. */
  appFolder: string;
}

/** A browser's pages have the time of the world, and patience: on a busy machine answers take longer than the app allows. */
export async function keepTime(context: BrowserContext, { world }: RunningStandIn): Promise<void> {
  await context.addInitScript(moveClock, world.clock.now() - Date.now());
  await context.addInitScript(() => (AbortSignal.timeout = () => new AbortController().signal));
}

/** Each test gets the app with stand-in servers and a world of its own: it can make goals, refusals and slow answers happen. */
export const test = base.extend<{ standIn: RunningStandIn }, AppOptions>({
  appFolder: ['dist-development', { option: true, scope: 'worker' }],
  standIn: async ({ appFolder }, use) => {
    const standIn = await startStandIn({ appFolder, seed: 7, begin: TEST_TIME });
    await use(standIn);
    await standIn.close();
  },
  context: async ({ context, standIn }, use) => {
    await keepTime(context, standIn);
    await use(context);
  },
  baseURL: async ({ standIn }, use) => use(standIn.url),
  page: async ({ page, appFolder }, use) => {
    const faults: string[] = [];
    page.on('pageerror', error => faults.push(String(error)));
    page.on('console', message => {
      // In development Angular's own errors, such as a screen that still shows an older value: tests break answers there.
      if (message.type() === 'error' && (appFolder === 'dist' || /\bNG0\d+/.test(message.text()))) faults.push(message.text());
    });
    await use(page);
    if (faults.length > 0) throw new Error(`The app reported:\n${faults.join('\n')}`);
  },
});

let entered = 0;

/** From the next load on the app is that user's, or a guest's, who has agreed to its terms. What he does then is kept. */
export async function enter(page: Page, user?: User): Promise<void> {
  await page.addInitScript(
    ([consentKey, token, turn]) => {
      if (Number(localStorage.getItem('entered')) >= turn) return;
      localStorage.setItem('entered', String(turn));
      localStorage.setItem(consentKey, '1');
      if (token) localStorage.setItem('vmox_token', token);
      else localStorage.removeItem('vmox_token');
    },
    [CONSENT_KEY, user && tokenOf(user), ++entered] as const,
  );
}

/** The same, and the app is open and knows him: a page that is open before his record comes loads once more. */
export async function arrive(page: Page, user: User): Promise<void> {
  await enter(page, user);
  const record = page.waitForResponse(/\/api\/uc\/index/);
  await page.goto('/#/user/about-us');
  await (await record).finished();
}

const SHOWN = '.ion-page:not(.ion-page-hidden, .ion-page-hidden *)';

/**
 * The page on top, or the one of that name once it is there. Finds nothing while a page slides in or out, so what is done
 * with it waits for the end. Dialogs above it aren't part of it.
 */
export function onTop(page: Page, name = ''): Locator {
  const top = page.locator(`ion-app:not(:has(ion-router-outlet > ${SHOWN} ~ ${SHOWN})) ion-router-outlet > ${SHOWN}`).last();
  return name ? top.and(page.locator(name)) : top;
}

/**
 * Call it before a route that ends: with the last one the browser stops handing its requests over, and one that is on its way
 * at that moment gets lost.
 */
export async function keepRouting(page: Page): Promise<void> {
  await page.route('https://nowhere.invalid/', route => route.abort());
}

/** The next answer from there waits until the function that comes back is called; that ends when the app has dealt with it. */
export async function holdBack(page: Page, address: RegExp): Promise<() => Promise<void>> {
  const asked = page.waitForRequest(address);
  let release = (): void => undefined;
  const held = new Promise<void>(resolve => (release = resolve));
  await keepRouting(page);
  await page.route(address, route => held.then(() => route.continue()), { times: 1 });
  return async () => {
    release();
    // None when the app no longer waits for it.
    const answer = await (await asked).response();
    await answer?.finished();
    await page.evaluate(() => new Promise(resolve => requestAnimationFrame(() => setTimeout(resolve))));
  };
}

/** The server does what the next request there asks for, but its answer gets lost. */
export async function loseAnswer(page: Page, address: RegExp): Promise<void> {
  const answer = async (route: Route): Promise<void> => {
    await route.fetch();
    await route.abort();
  };
  await keepRouting(page);
  await page.route(address, answer, { times: 1 });
}

/** The next answer from there has its numbers as text, as some servers write them. */
export async function numbersAsText(page: Page, address: RegExp): Promise<void> {
  const asText = (_: string, value: unknown): unknown => (typeof value === 'number' ? String(value) : value);
  const answer = async (route: Route): Promise<void> => {
    const response = await route.fetch();
    await route.fulfill({ response, body: JSON.stringify(await response.json(), asText) });
  };
  await keepRouting(page);
  await page.route(address, answer, { times: 1 });
}

/** The phone is laid aside for so long, and taken up again. */
export async function layAside(page: Page, { world }: RunningStandIn, ms: number): Promise<void> {
  const turn = (isHidden: boolean): Promise<void> =>
    page.evaluate(hidden => {
      Object.defineProperty(document, 'hidden', { value: hidden, configurable: true });
      Object.defineProperty(document, 'visibilityState', { value: hidden ? 'hidden' : 'visible', configurable: true });
      document.dispatchEvent(new Event('visibilitychange'));
    }, isHidden);
  await turn(true);
  world.clock.forward(ms);
  await page.evaluate(moveClock, world.clock.now() - Date.now());
  await turn(false);
}
