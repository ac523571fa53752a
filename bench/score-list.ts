// Measures the score list of the production build beside a plain page with the same rows, in one run: npm run bench
import { readdirSync, readFileSync } from 'node:fs';

import { type Browser, type BrowserContext, type CDPSession, chromium, type Page } from '@playwright/test';

import { findBrowser } from '../scripts/browser.ts';
import { type RunningStandIn, startStandIn } from '../server/stand-in.ts';

const SLOWER = 4;
const MATCHES = 600;
const CHANGES = 40;
const VISITS = 30;

interface Figures {
  firstRows: number;
  perPage: number;
  perRefresh: number;
  lateFrames: number;
  longestTask: number;
}

/** A page under the slower processor, with the browser's own account of its work. */
class Measured {
  readonly page: Page;
  readonly #session: CDPSession;
  private constructor(page: Page, session: CDPSession) {
    this.page = page;
    this.#session = session;
  }

  static async open(context: BrowserContext): Promise<Measured> {
    const page = await context.newPage();
    const session = await context.newCDPSession(page);
    await session.send('Performance.enable');
    await session.send('Emulation.setCPUThrottlingRate', { rate: SLOWER });
    return new Measured(page, session);
  }

  async #metric(name: string): Promise<number> {
    const { metrics } = await this.#session.send('Performance.getMetrics');
    return metrics.find(metric => metric.name === name)?.value ?? 0;
  }

  /** Milliseconds of work that `act` causes, less what the page does anyway. */
  async work(act: () => Promise<unknown>): Promise<number> {
    const [restStart, restTime] = [await this.#metric('TaskDuration'), Date.now()];
    await this.page.waitForTimeout(1000);
    const rest = ((await this.#metric('TaskDuration')) - restStart) / (Date.now() - restTime);
    const [start, time] = [await this.#metric('TaskDuration'), Date.now()];
    await act();
    return ((await this.#metric('TaskDuration')) - start - rest * (Date.now() - time)) * 1000;
  }

  async heap(): Promise<number> {
    await this.#session.send('HeapProfiler.collectGarbage');
    return this.#metric('JSHeapUsedSize');
  }

  /** A long fling through the list; the share of frames that came late, and the longest task meanwhile. */
  async fling(list: string): Promise<Pick<Figures, 'lateFrames' | 'longestTask'>> {
    await this.page.evaluate(selector => {
      document.querySelector(selector)?.scrollTo(0, 0);
      const frames: number[] = [];
      const tasks: number[] = [0];
      new PerformanceObserver(seen => tasks.push(...seen.getEntries().map(task => task.duration))).observe({ type: 'longtask' });
      const record = (time: number): void => {
        frames.push(time);
        requestAnimationFrame(record);
      };
      requestAnimationFrame(record);
      Object.assign(window, { frames, tasks });
    }, list);
    await this.#session.send('Input.synthesizeScrollGesture', {
      x: 190,
      y: 500,
      yDistance: -30_000,
      speed: 6000,
      gestureSourceType: 'touch',
    });
    return this.page.evaluate(() => {
      const { frames, tasks } = window as unknown as { frames: number[]; tasks: number[] };
      const late = frames.filter((time, i) => i > 0 && time - (frames[i - 1] ?? 0) > 25).length;
      return { lateFrames: late / frames.length, longestTask: Math.max(...tasks) };
    });
  }
}

const ROW = '.k-match-row';
const APP_LIST = 'zq-match-list-page .inner-scroll';

/** From a tap until the first rows are painted. */
function firstRows(page: Page, tap: string): Promise<number> {
  return page.evaluate(
    ([target = '', row = '']) =>
      new Promise<number>(resolve => {
        const start = performance.now();
        const look = (): void => {
          if (document.querySelector(row)?.clientHeight) requestAnimationFrame(() => resolve(performance.now() - start));
          else requestAnimationFrame(look);
        };
        document.querySelector<HTMLElement>(target)?.click();
        look();
      }),
    [tap, ROW],
  );
}

const rowCount = (page: Page): Promise<number> => page.locator(ROW).count();

async function scrollToEnd(page: Page, list: string): Promise<void> {
  for (let before = 0; before < MATCHES;) {
    await page.evaluate(selector => {
      const element = document.querySelector(selector);
      element?.scrollTo(0, element.scrollHeight);
    }, list);
    await page.waitForFunction(([row, count]) => document.querySelectorAll(String(row)).length > Number(count), [ROW, before] as const);
    before = await rowCount(page);
  }
}

function score(standIn: RunningStandIn, ids: string[]): void {
  for (const id of ids) standIn.world.sports.goal(id, 'home');
}

const median = (values: number[]): number => values.sort((a, b) => a - b)[Math.floor(values.length / 2)] ?? 0;

/** The app's figures, and what the plain page needs to draw the same rows. */
async function measureApp(context: BrowserContext, standIn: RunningStandIn) {
  const measured = await Measured.open(context);
  const { page } = measured;
  const ids: string[] = [];
  let listRequest = {};
  let live: string[] = [];
  page.on('response', response => {
    const body = response.request().postData() ?? '';
    if (body.includes('"getMatchListByDateNew"')) {
      listRequest = JSON.parse(body) as object;
      void response
        .json()
        .then((answer: { matchList: { matchId: string }[] }) => ids.push(...answer.matchList.map(match => String(match.matchId))));
    }
    if (body.includes('"getMatchListLiveScore"')) live = (JSON.parse(body) as { matchIdList: string[] }).matchIdList.map(String);
  });

  await page.goto('/#/tabs/user');
  await page.waitForTimeout(4000);
  const first = await firstRows(page, 'ion-tab-button[tab^="match"]');
  const pages = await measured.work(() => scrollToEnd(page, APP_LIST));
  const fling = await measured.fling(APP_LIST);

  const isScores = {
    predicate: (response: { request(): { postData(): string | null } }) => !!response.request().postData()?.includes('LiveScore'),
  };
  await page.waitForResponse(isScores.predicate, { timeout: 30_000 });
  const refreshes: number[] = [];
  for (let i = 0; i < 3; i++) {
    score(standIn, live.slice(0, CHANGES));
    refreshes.push(
      await measured.work(async () => {
        await page.waitForResponse(isScores.predicate, { timeout: 30_000 });
        await page.waitForTimeout(700);
      }),
    );
  }
  const drawings = await page.locator(ROW).evaluateAll(rows => rows.map(row => row.outerHTML.replaceAll(/<!--.*?-->/g, '')));
  const shown = {
    drawings: Object.fromEntries(drawings.map((html, i) => [ids[i], html])),
    sprite: await page.evaluate(() => document.querySelector('symbol')?.parentElement?.outerHTML ?? ''),
    rowsClass: await page
      .locator(ROW)
      .first()
      .evaluate(row => row.parentElement?.className ?? ''),
    styles: await page.evaluate(() => [...document.querySelectorAll('style')].map(style => style.outerHTML).join('')),
  };
  const visit = async (): Promise<void> => {
    await page.locator('ion-tab-button[tab="user"]').click();
    await page.waitForTimeout(150);
    await page.locator('ion-tab-button[tab^="match"]').click();
    await page.waitForTimeout(150);
  };
  for (let i = 0; i < 5; i++) await visit();
  const heapBefore = await measured.heap();
  for (let i = 0; i < VISITS; i++) await visit();
  const growth = (await measured.heap()) / heapBefore;
  await page.close();

  const figures: Figures = { firstRows: first, perPage: pages / (MATCHES / 20), perRefresh: median(refreshes), ...fling };
  return { figures, growth, shown, listRequest, live };
}

async function measurePlain(
  context: BrowserContext,
  standIn: RunningStandIn,
  app: Awaited<ReturnType<typeof measureApp>>,
): Promise<Figures> {
  const measured = await Measured.open(context);
  const { page } = measured;
  const stylesheet = readdirSync('dist').find(file => /^styles.*\.css$/.test(file));
  const html = readFileSync('bench/plain-page.html', 'utf8')
    .replace('STYLES', () => `<link rel="stylesheet" href="/${stylesheet}">${app.shown.styles}`)
    .replace('SPRITE', () => app.shown.sprite)
    .replace('ROWS_CLASS', () => app.shown.rowsClass)
    .replace('DRAWINGS', () => JSON.stringify(app.shown.drawings).replaceAll('</', '<\\/'))
    .replace('LIST_REQUEST', () => JSON.stringify(app.listRequest));
  await page.route('**/plain', route => route.fulfill({ contentType: 'text/html', body: html }));
  await page.goto('/plain');
  await page.waitForTimeout(1000);

  const first = await firstRows(page, '#start');
  const pages = await measured.work(() => scrollToEnd(page, '#list'));
  const fling = await measured.fling('#list');
  const refreshes: number[] = [];
  for (let i = 0; i < 3; i++) {
    score(standIn, app.live.slice(0, CHANGES));
    refreshes.push(
      await measured.work(async () => {
        await page.evaluate(ids => (window as unknown as { refresh(ids: string[]): Promise<void> }).refresh(ids), app.live);
        await page.waitForTimeout(700);
      }),
    );
  }
  await page.close();
  return { firstRows: first, perPage: pages / (MATCHES / 20), perRefresh: median(refreshes), ...fling };
}

async function run(browser: Browser): Promise<void> {
  const standIn = await startStandIn({ appFolder: 'dist', seed: 7 });
  standIn.world.sports.setDaySize(MATCHES);
  const context = await browser.newContext({ baseURL: standIn.url, viewport: { width: 390, height: 844 }, hasTouch: true, isMobile: true });
  // All matches of the day, consent given.
  await context.addInitScript(() => {
    localStorage.setItem('vmox_policy_agree8.0.1', '1');
    localStorage.setItem('USER_HABIT_CACHE_KEY_default_tab_2', '0');
  });

  const app = await measureApp(context, standIn);
  const plain = await measurePlain(context, standIn, app);
  await standIn.close();

  const line = (name: string, ours: number, theirs: number, unit: string): void =>
    console.log(
      `${name.padEnd(44)}${ours.toFixed(1).padStart(8)} ${unit}${theirs.toFixed(1).padStart(9)} ${unit}   ${(ours / theirs).toFixed(2)}`,
    );
  console.log(`${MATCHES} matches, processor ${SLOWER} times slower${'app'.padStart(12)}${'plain'.padStart(12)}   ratio`);
  line('first rows after a tap on the tab', app.figures.firstRows, plain.firstRows, 'ms');
  line('work for each page of rows', app.figures.perPage, plain.perPage, 'ms');
  line(`work for a refresh that changes ${CHANGES} rows`, app.figures.perRefresh, plain.perRefresh, 'ms');
  line('late frames in a long fling', app.figures.lateFrames * 100, plain.lateFrames * 100, '% ');
  line('longest task in the fling', app.figures.longestTask, plain.longestTask, 'ms');
  console.log(`memory after ${VISITS} more visits${app.growth.toFixed(2).padStart(20)} times as much`);
}

const browser = await chromium.launch({ executablePath: findBrowser() });
await run(browser).finally(() => browser.close());
