import { type BrowserContext, test as base } from '@playwright/test';

import { TEST_TIME, moveClock } from '../scripts/test-clock.ts';
import { type RunningStandIn, startStandIn } from '../server/stand-in.ts';

export { expect } from '@playwright/test';

export interface AppOptions {
  /** The built app to test. */
  appFolder: string;
}

/** A browser's pages have the time of the world. */
export const keepTime = (context: BrowserContext, { world }: RunningStandIn): Promise<unknown> =>
  context.addInitScript(moveClock, world.clock.now() - Date.now());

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
  page: async ({ page }, use) => {
    const faults: string[] = [];
    page.on('pageerror', error => faults.push(String(error)));
    page.on('console', message => {
      // Angular's own errors, such as a screen that still shows an older value.
      if (message.type() === 'error' && /\bNG0\d+/.test(message.text())) faults.push(message.text());
    });
    await use(page);
    if (faults.length > 0) throw new Error(`The app reported:\n${faults.join('\n')}`);
  },
});
