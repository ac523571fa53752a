import { test as base } from '@playwright/test';

import { type RunningStandIn, startStandIn } from '../server/stand-in.ts';

export { expect } from '@playwright/test';

export interface AppOptions {
  /** The built app to test. */
  appFolder: string;
}

/** Each test gets the app with stand-in servers and a world of its own: it can make goals, refusals and slow answers happen. */
export const test = base.extend<{ standIn: RunningStandIn }, AppOptions>({
  appFolder: ['dist-development', { option: true, scope: 'worker' }],
  standIn: async ({ appFolder }, use) => {
    const standIn = await startStandIn({ appFolder, seed: 7 });
    await use(standIn);
    await standIn.close();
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
