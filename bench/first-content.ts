// How long until a page's first content is seen, from the tap or from opening the app, beside a plain page that asks the
// same and draws the same.
import { readdirSync, rmSync, writeFileSync } from 'node:fs';

import type { BrowserContext, Page } from '@playwright/test';

import type { Line } from './line.ts';
import { slowDown } from './slow-phone.ts';

interface Road {
  name: string;
  /** Where the app stands; the start has no tap. */
  from: string;
  /**
   * CSS selector of what is tapped, the first match of it. Without one, the time counts from
   * opening `from`.
   */
  tap?: string;
  content: string;
}

/**
 * Each content selector begins with the element of the page it belongs to, so that the page before
 * the tap doesn't match. The same selector has to find the content in the plain page's copy too.
 */
export const ROADS: Road[] = [
  { name: 'start, until the home tab is drawn', from: '/', content: 'home-discovery .k-entry' },
  { name: 'a match page', from: '/#/tabs/match', tap: '.k-match', content: 'match-detail-football .k-board-name' },
  { name: 'a tip', from: '/#/plan-list/1/all', tap: 'plan-list .k-tip', content: 'page-plan-detail .k-expert-name' },
  { name: 'an interpretation', from: '/#/jiedu-list', tap: 'interpretation-list .k-tip', content: 'page-jiedu-detail .title' },
  { name: 'the list of interpretations', from: '/#/tabs/home', tap: '.k-entry:nth-of-type(2)', content: 'page-new-jiedu-list .k-tip' },
];

const TRIES = 3;
/** After this time the app has loaded what it loads ahead. */
const IDLE = 6000;

/** What a plain page needs to do the same. */
interface Recording {
  requests: { url: string; method: string; body: string | null; type?: string }[];
  styles: string;
  drawing: string;
}

/**
 * Each try opens the app and then the plain page, both in fresh contexts, since the plain page can
 * only be built from what the app was seen to ask and draw. The best try counts. A try that timed
 * out with NaN makes the whole figure NaN, as Math.min passes it on.
 */
export async function firstContent(newContext: () => Promise<BrowserContext>, road: Road): Promise<Line> {
  let recording: Recording | undefined;
  const app: number[] = [];
  const plain: number[] = [];
  for (let i = 0; i < TRIES; i++) {
    const context = await newContext();
    const page = await context.newPage();
    const requests: Recording['requests'] = [];
    page.on('requestfinished', request => {
      const { pathname } = new URL(request.url());
      if (!/^\/(api|sportdata)/.test(pathname)) return;
      requests.push({ url: request.url(), method: request.method(), body: request.postData(), type: request.headers()['content-type'] });
    });
    await slowDown(page);
    if (road.tap) {
      await page.goto(road.from);
      await page.locator(road.tap).first().waitFor();
      await page.waitForTimeout(IDLE);
      // Requests from before the tap don't belong to the road. The array is emptied, not replaced,
      // because the listener above goes on pushing into it.
      requests.length = 0;
    } else {
      // The default would wait for the load event, and content painted before that would be timed
      // too late.
      await page.goto(road.from, { waitUntil: 'commit' });
    }
    app.push(await seen(page, road.content, road.tap));
    // Taken in the first try and kept for the later ones. The requests are copied before the
    // drawing is read, so those that finish later stay out.
    recording ??= { requests: [...requests], ...(await drawn(page, road.content)) };
    await context.close();
    plain.push(await measurePlain(newContext, road, recording));
  }
  return { name: road.name, app: Math.min(...app), plain: Math.min(...plain), unit: 'ms' };
}

/** Milliseconds from the tap, or from opening the page, until the content is painted. */
function seen(page: Page, content: string, tap?: string): Promise<number> {
  return page.evaluate(
    ([wanted = '', target = '']) =>
      new Promise<number>(resolve => {
        // performance.now counts from the start of the navigation, so 0 stands for the moment of
        // opening.
        const start = target ? performance.now() : 0;
        const look = (): void => {
          if (performance.now() - start > 60_000) resolve(NaN);
          const found = document.querySelector(wanted);
          // Ionic keeps an entering page invisible while it prepares it; the content may have a
          // height by then.
          const isSeen = !!found?.clientHeight && !found.closest('.ion-page-invisible');
          // Waits one more frame, so that the one in which the content was found can be painted.
          requestAnimationFrame(isSeen ? () => resolve(performance.now() - start) : look);
        };
        if (target) document.querySelector<HTMLElement>(target)?.click();
        look();
      }),
    [content, tap ?? ''],
  );
}

function drawn(page: Page, content: string): Promise<Pick<Recording, 'styles' | 'drawing'>> {
  return page.evaluate(wanted => {
    const styles = [...document.querySelectorAll('style, link[rel=stylesheet]')].map(style => style.outerHTML).join('');
    const sprite = [...document.querySelectorAll('.k-sprite')].map(svg => svg.outerHTML).join('');
    const drawing =
      document
        .querySelector(wanted)
        ?.closest('ion-router-outlet > .ion-page')
        ?.outerHTML.replaceAll(/<!--.*?-->/g, '') ?? '';
    return { styles, drawing: sprite + drawing };
  }, content);
}

async function measurePlain(
  newContext: () => Promise<BrowserContext>,
  { tap, content }: Road,
  { requests, styles, drawing }: Recording,
): Promise<number> {
  const context = await newContext();
  const page = await context.newPage();
  // A closing script tag inside the drawing would end the script early. Within a JavaScript string
  // the added backslash changes nothing.
  const asks = JSON.stringify({ requests, drawing }).replaceAll('</', '<\\/');
  const html = `<!doctype html><html lang="zh-CN"><meta name="viewport" content="width=device-width">${styles}
    <style>ion-header, ion-content { display: block } body { position: static; overflow: auto }</style><body><button></button>
    <script type="module">
      const { requests, drawing } = ${asks};
      const ask = ({ url, method, body, type }) => fetch(url, { method, body, headers: type ? { 'content-type': type } : {} });
      const open = async () => {
        await Promise.all(requests.map(async request => (await ask(request)).text()));
        document.body.insertAdjacentHTML('beforeend', drawing);
      };
      document.querySelector('button').addEventListener('click', open);
      // The start also loads a file: the app's own, which it doesn't run.
      ${tap ? '' : `await (await fetch('/${scriptOfApp()}')).text(); await open();`}
    </script>`;
  // Served like the app, so that it is as far away.
  writeFileSync('dist/plain.html', html);
  await slowDown(page);
  await page.goto('/plain.html', { waitUntil: tap ? 'load' : 'commit' });
  if (tap) await page.waitForTimeout(500);
  // Without a tap this passes undefined, and the time counts from the navigation, as for the app.
  const time = await seen(page, content, tap && 'button');
  await context.close();
  // The file has one fixed name, so tries can't run side by side.
  rmSync('dist/plain.html');
  return time;
}

const scriptOfApp = (): string => readdirSync('dist').find(file => /^start-app-.*\.js$/.test(file)) ?? '';
