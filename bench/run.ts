// Measures the production build beside plain pages that do the same, in one run: npm run bench
import { chromium } from '@playwright/test';

import { findBrowser } from '../scripts/browser.ts';
import { startStandIn } from '../server/stand-in.ts';
import { CONSENT_KEY } from '../src/app/core/start/consent-key.ts';
import { firstContent, ROADS } from './first-content.ts';
import type { Line } from './line.ts';
import { scoreList } from './score-list.ts';

const browser = await chromium.launch({ executablePath: findBrowser() });
const standIn = await startStandIn({ appFolder: 'dist', seed: 7 });

/** A browser that has opened the app before: nothing of it is kept, but consent is given and the score tab shows all matches. */
async function newContext() {
  const context = await browser.newContext({ baseURL: standIn.url, viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  await context.addInitScript(consentKey => {
    localStorage.setItem(consentKey, '1');
    localStorage.setItem('USER_HABIT_CACHE_KEY_default_tab_2', '0');
  }, CONSENT_KEY);
  return context;
}

function print({ name, app, plain, unit }: Line): void {
  const figure = (value: number): string => `${value.toFixed(unit === 'ms' && value >= 100 ? 0 : 1).padStart(8)} ${unit.padEnd(2)}`;
  console.log(name.padEnd(50) + figure(app) + figure(plain) + (app / plain).toFixed(2).padStart(8));
}

console.log('processor 4 times slower'.padEnd(50) + 'app'.padStart(8) + 'plain'.padStart(11) + 'ratio'.padStart(11));
try {
  for (const road of ROADS) print(await firstContent(newContext, road));
  (await scoreList(await newContext(), standIn)).forEach(print);
} finally {
  await browser.close();
  await standIn.close();
}
