// The score list beside a plain page with the same rows.
import { readdirSync, readFileSync } from 'node:fs';

import type { BrowserContext, CDPSession, Page, Request } from '@playwright/test';

import type { RunningStandIn } from '../server/stand-in.ts';
import type { Line } from './line.ts';
import { slowDown } from './slow-phone.ts';

const MATCHES = 600;
/**
 * At most this many; fewer when fewer of the asked matches are in play.
 */
const CHANGES = 40;
const VISITS = 30;
const TRIES = 4;
/** After this time the app has loaded what it loads ahead. */
const IDLE = 6000;
/** A refresh is asked for, answered and drawn within this time. */
const SETTLED = 1500;

/**
 * Milliseconds throughout. The first rows and the frame are time on the clock; the work for a page
 * or a refresh is processor time.
 */
interface Figures {
  firstRows: number;
  perPage: number;
  perRefresh: number;
  frame: number;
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
    const session = await slowDown(page);
    // Processor time of the page alone, whatever else the machine does.
    await session.send('Performance.setTimeDomain', { timeDomain: 'threadTicks' });
    // Comes after the time domain, which the browser doesn't let change once metrics are being
    // collected.
    await session.send('Performance.enable');
    return new Measured(page, session);
  }

  async #metric(name: string): Promise<number> {
    const { metrics } = await this.#session.send('Performance.getMetrics');
    return metrics.find(metric => metric.name === name)?.value ?? 0;
  }

  /** Milliseconds of the page's work while `act` runs. */
  async work(act: () => Promise<unknown>): Promise<number> {
    // The metric is a running total in seconds: 1.2 before and 1.5 after make 300 milliseconds.
    const start = await this.#metric('TaskDuration');
    await act();
    return ((await this.#metric('TaskDuration')) - start) * 1000;
  }

  async heap(): Promise<number> {
    await this.#session.send('HeapProfiler.collectGarbage');
    return this.#metric('JSHeapUsedSize');
  }

  /** Long flings through the list: how long a frame stood, and the longest task meanwhile, of the best one. */
  async flings(): Promise<Pick<Figures, 'frame' | 'longestTask'>> {
    const all = [];
    for (let i = 0; i < TRIES; i++) all.push(await this.#fling());
    // Each figure has its own minimum, so the two may come from different flings.
    return { frame: Math.min(...all.map(one => one.frame)), longestTask: Math.min(...all.map(one => one.longestTask)) };
  }

  /**
   * Starts at the top, leaves two arrays on `window` that the page fills while the gesture runs,
   * and reads them afterwards. Each fling puts new arrays there, so the figures of the one before
   * don't mix in.
   */
  async #fling(): Promise<Pick<Figures, 'frame' | 'longestTask'>> {
    await scroll(this.page, 0);
    await this.page.evaluate(() => {
      const frames: number[] = [];
      // The browser tells only of those above it.
      const tasks: number[] = [50];
      new PerformanceObserver(seen => tasks.push(...seen.getEntries().map(task => task.duration))).observe({ type: 'longtask' });
      const record = (time: number): void => {
        frames.push(time);
        requestAnimationFrame(record);
      };
      requestAnimationFrame(record);
      Object.assign(window, { frames, tasks });
    });
    // A negative distance scrolls down. 30,000 pixels at 6000 a second take about five seconds,
    // and the call returns when the gesture has ended.
    await this.#session.send('Input.synthesizeScrollGesture', {
      x: 190,
      y: 500,
      yDistance: -30_000,
      speed: 6000,
      // A touch gesture moves nothing without a screen.
      gestureSourceType: 'mouse',
    });
    return this.page.evaluate(() => {
      const { frames, tasks } = window as unknown as { frames: number[]; tasks: number[] };
      // There is one interval fewer than frames: 301 frames over 5000 ms make 300 intervals of
      // about 16.7 ms.
      const lasted = (frames.at(-1) ?? NaN) - (frames[0] ?? NaN);
      return { frame: lasted / (frames.length - 1), longestTask: Math.max(...tasks) };
    });
  }
}

const ROW = '.k-match-row';
const SCORES_TAB = '#tab-button-match';

/** Scrolls what holds the rows: the app's content area, or the plain page's box. */
function scroll(page: Page, to: number): Promise<void> {
  return page.evaluate(
    ([row, top]) => {
      // Ionic scrolls an element in the shadow root of ion-content. Where no ion-content surrounds
      // the rows, as in the plain page, the lookup falls through to the list box.
      const content = document.querySelector(String(row))?.closest('ion-content');
      const box = content?.shadowRoot?.querySelector('.inner-scroll') ?? document.querySelector('#list');
      box?.scrollTo(0, Math.min(Number(top), box.scrollHeight));
    },
    [ROW, to] as const,
  );
}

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

async function scrollToEnd(page: Page): Promise<void> {
  // Counts on rows staying in the document once drawn. Each round jumps to the end and waits for
  // more rows than before; without that wait the next jump would go to the same end.
  for (let before = await rowCount(page); before < MATCHES; before = await rowCount(page)) {
    await scroll(page, 1e9);
    await page.waitForFunction(([row, count]) => document.querySelectorAll(String(row)).length > Number(count), [ROW, before] as const);
  }
}

/** The first rows and the way to the last one; the page stays open. The best of some tries: whatever else the machine does only adds. */
async function wholeList(
  open: () => Promise<Measured>,
  tap: string,
): Promise<Pick<Figures, 'firstRows' | 'perPage'> & { measured: Measured }> {
  const times: number[] = [];
  const works: number[] = [];
  // Ends with the return in the last try, before its page is closed; the caller goes on measuring
  // with it.
  for (;;) {
    const measured = await open();
    times.push(await firstRows(measured.page, tap));
    works.push(await measured.work(() => scrollToEnd(measured.page)));
    // The first 20 rows came with the tap, so the scrolling brought (600 - 20) / 20 = 29 pages:
    // 580 ms of work make 20 ms a page.
    if (works.length === TRIES) return { firstRows: Math.min(...times), perPage: Math.min(...works) / ((MATCHES - 20) / 20), measured };
    await measured.page.close();
  }
}

function score({ world: { sports } }: RunningStandIn, ids: string[]): void {
  const inPlay = ids.flatMap(id => sports.matchById(id) ?? []).filter(match => sports.isOn(match));
  for (const match of inPlay.slice(0, CHANGES)) sports.goal(match.matchId, 'home');
}

/** The app's figures, and what the plain page needs to draw the same rows. */
async function measureApp(context: BrowserContext, standIn: RunningStandIn) {
  const ids: string[] = [];
  let listRequest = {};
  let live: string[] = [];
  const open = async (): Promise<Measured> => {
    const opened = await Measured.open(context);
    // Every try asks for the list anew; ids left from the page before would upset the pairing of
    // rows and ids below.
    ids.length = 0;
    opened.page.on('response', response => {
      const body = response.request().postData() ?? '';
      if (body.includes('"getMatchListByDateNew"')) {
        listRequest = JSON.parse(body) as object;
        void response
          .json()
          .then((answer: { matchList: { matchId: string }[] }) => ids.push(...answer.matchList.map(match => String(match.matchId))));
      }
      // The ids the app asked about last. Goals are made for these, so that a refresh has
      // something to draw.
      if (body.includes('"getMatchListLiveScore"')) live = (JSON.parse(body) as { matchIdList: string[] }).matchIdList.map(String);
    });
    // Begins on another tab, so that the list is drawn by the tap on the score tab, not before it.
    await opened.page.goto('/#/tabs/user');
    await opened.page.waitForTimeout(IDLE);
    return opened;
  };
  const { measured, ...first } = await wholeList(open, SCORES_TAB);
  const { page } = measured;
  const fling = await measured.flings();

  const asksScores = (request: Request): boolean => !!request.postData()?.includes('LiveScore');
  const refreshes: number[] = [];
  for (let i = 0; i < TRIES; i++) {
    // The goals come first, so the app's next request for scores already finds them. Work is
    // counted from that request on, and the wait for it isn't.
    score(standIn, live);
    await page.waitForRequest(asksScores, { timeout: 30_000 });
    refreshes.push(await measured.work(() => page.waitForTimeout(SETTLED)));
  }
  const drawings = await page.locator(ROW).evaluateAll(rows => rows.map(row => row.outerHTML.replaceAll(/<!--.*?-->/g, '')));
  // Row and id are paired by position, so the rows must stand in the order in which the list's
  // answer gave the matches.
  const shown = {
    drawings: Object.fromEntries(drawings.map((html, i): [string, string] => [ids[i] ?? '', html])),
    sprite: await page.evaluate(() => document.querySelector('symbol')?.parentElement?.outerHTML ?? ''),
    rowsClass: await page
      .locator(ROW)
      .first()
      .evaluate(row => row.parentElement?.className ?? ''),
    styles: await page.evaluate(() => [...document.querySelectorAll('style')].map(style => style.outerHTML).join('')),
  };
  const visit = async (): Promise<void> => {
    await page.locator('#tab-button-user').click();
    await page.waitForTimeout(150);
    await page.locator(SCORES_TAB).click();
    await page.waitForTimeout(150);
  };
  // Some visits before the first measure, so that what is created once and then kept isn't taken
  // for growth.
  for (let i = 0; i < 5; i++) await visit();
  const heapBefore = await measured.heap();
  for (let i = 0; i < VISITS; i++) await visit();
  const growth = (await measured.heap()) / heapBefore;
  await page.close();

  const figures: Figures = { ...first, perRefresh: Math.min(...refreshes), ...fling };
  return { figures, growth, shown, listRequest, live };
}

async function measurePlain(
  context: BrowserContext,
  standIn: RunningStandIn,
  app: Omit<Awaited<ReturnType<typeof measureApp>>, 'figures' | 'growth'>,
): Promise<Figures> {
  const stylesheet = readdirSync('dist').find(file => /^styles.*\.css$/.test(file));
  // Functions instead of strings: in a replacement string, signs such as $& in the styles or rows
  // would be read as patterns.
  const html = readFileSync('bench/plain-page.html', 'utf8')
    .replace('STYLES', () => `<link rel="stylesheet" href="/${stylesheet}">${app.shown.styles}`)
    .replace('SPRITE', () => app.shown.sprite)
    .replace('ROWS_CLASS', () => app.shown.rowsClass)
    .replace('DRAWINGS', () => JSON.stringify(app.shown.drawings).replaceAll('</', '<\\/'))
    .replace('LIST_REQUEST', () => JSON.stringify(app.listRequest));
  await context.route('**/plain', route => route.fulfill({ contentType: 'text/html', body: html }));
  const open = async (): Promise<Measured> => {
    const opened = await Measured.open(context);
    await opened.page.goto('/plain');
    await opened.page.waitForTimeout(1000);
    return opened;
  };
  const { measured, ...first } = await wholeList(open, '#start');
  const { page } = measured;
  const fling = await measured.flings();
  const refreshes: number[] = [];
  for (let i = 0; i < TRIES; i++) {
    score(standIn, app.live);
    refreshes.push(
      await measured.work(async () => {
        // `void` keeps evaluate from waiting for the refresh, so that both pages are measured over
        // the same SETTLED time.
        await page.evaluate(ids => void (window as unknown as { refresh(ids: string[]): Promise<void> }).refresh(ids), app.live);
        await page.waitForTimeout(SETTLED);
      }),
    );
  }
  await page.close();
  return { ...first, perRefresh: Math.min(...refreshes), ...fling };
}

export async function scoreList(context: BrowserContext, standIn: RunningStandIn): Promise<Line[]> {
  standIn.world.sports.setDaySize(MATCHES);
  // The app comes first: its rows, styles, list request and live ids are what the plain page is
  // made from.
  const { figures: app, growth, ...shown } = await measureApp(context, standIn);
  const plain = await measurePlain(context, standIn, shown);
  return [
    { name: 'first rows after a tap on the score tab', app: app.firstRows, plain: plain.firstRows, unit: 'ms' },
    { name: 'work for each page of rows', app: app.perPage, plain: plain.perPage, unit: 'ms' },
    { name: `work for a refresh that changes ${CHANGES} rows`, app: app.perRefresh, plain: plain.perRefresh, unit: 'ms' },
    { name: 'a frame in a long fling', app: app.frame, plain: plain.frame, unit: 'ms' },
    { name: 'longest task in the fling, 50 at least', app: app.longestTask, plain: plain.longestTask, unit: 'ms' },
    { name: `memory after ${VISITS} more visits, beside before`, app: growth * 100, plain: 100, unit: '%' },
  ];
}
