import type { Page } from '@playwright/test';

import { PageRegistry } from '../src/app/core/navigation/pages.ts';
import { enter, expect, onTop, test } from './app.ts';
import { faultOf, SOON, watchRest } from './fault-of.ts';

const USERS = { 'a guest': '', 'a member': '13800000002', 'an expert': '13800000003' };
const TABS = new Set(Object.values(PageRegistry).flatMap(entry => ('isTab' in entry ? [entry.routerLink] : [])));

declare global {
  interface Window {
    /** The whole screen before the tap. */
    before?: string;
  }
}

/**
 * Marks the next thing on the tab that can be tapped and is unlike all before, and answers its kind: the cards of a list
 * are of one kind, buttons with words of their own are not. What swaps the content of the tab comes last.
 */
function markNext(page: Page, tapped: string[]): Promise<string | undefined> {
  return page.evaluate(known => {
    const tab = document.querySelector('[data-tab]')!;
    const kindOf = (element: HTMLElement): string => {
      const words = (element.ariaLabel ?? element.innerText).trim().replace(/\s+/g, ' ');
      let kind = /\d/.test(words) || element.parentElement?.closest('article') ? '' : words;
      for (let at = element; at !== tab; at = at.parentElement!) kind = `${at.localName}.${at.classList[0] ?? ''} ${kind}`;
      return kind;
    };
    const turn = (element: HTMLElement): number => (element.role !== 'tab' ? 0 : element.closest('ion-header, header') ? 2 : 1);
    const isInReach = (element: HTMLElement): boolean => {
      element.scrollIntoView({ block: 'center', inline: 'center', behavior: 'instant' });
      const { left, top, width, height } = element.getBoundingClientRect();
      return element.contains(document.elementFromPoint(left + width / 2, top + height / 2));
    };
    const next = [...tab.querySelectorAll<HTMLElement>('button, a, [role=link], .k-match-row')]
      .filter(element => element.checkVisibility() && !element.matches('.is-on, .is-off, :disabled') && !known.includes(kindOf(element)))
      .sort((a, b) => turn(a) - turn(b))
      .find(isInReach);
    tab.querySelector('[data-next]')?.removeAttribute('data-next');
    next?.setAttribute('data-next', '');
    delete window.before;
    return next && kindOf(next);
  }, tapped);
}

/** What the tap has led to, as far as it tells by itself. An empty answer is a login: what lies below waits for it. */
function deadEnd(page: Page): Promise<string | undefined> {
  return page.evaluate(() => {
    if (window.seen === window.before) return 'nothing';
    if (document.querySelector('login-pop')) return '';
    return /敬请期待|加载失败|网络异常/.exec(document.body.innerText)?.[0];
  });
}

/** Closes what was opened above the tab. */
async function closeDialogs(page: Page): Promise<boolean> {
  await page.evaluate(async () => {
    for (const dialog of document.querySelectorAll<HTMLIonModalElement>('ion-modal, ion-toast')) await dialog.dismiss();
  });
  return (await onTop(page, '[data-tab]').count()) === 1;
}

for (const tab of TABS)
  for (const [user, phone] of Object.entries(USERS)) {
    test(`${user} finds no dead end on the tab "${tab}"`, async ({ page, standIn, context }) => {
      test.setTimeout(300_000);
      await enter(page, standIn.world.users.byPhone(phone));
      await page.addInitScript(() => {
        Object.assign(window, { Ionic: { config: { animated: false } } });
        // Nothing changes by itself: what does was tapped.
        const { setInterval } = window;
        window.setInterval = ((run: TimerHandler, ms = 0) => (ms < 1000 ? setInterval(run, ms) : 0)) as typeof setInterval;
      });
      const unrest = watchRest(page);
      /** What a tap does that can't be seen here: it asks the servers, as to refresh, or opens another browser tab. */
      let unseen = 0;
      page.on('request', request => {
        if (/\/(api|sportdata)\/(?!statistic)/.test(request.url())) unseen++;
      });

      const outcome = async (): Promise<string | undefined> => {
        const found = (await unrest()) ?? (await deadEnd(page)) ?? (await faultOf(page));
        return found === 'nothing' && unseen > 0 ? undefined : found;
      };

      await page.goto(`/#/tabs/${tab}`);
      // The app fetches other pages ahead: hundreds of files, which take a slow machine as long as they take.
      await expect.poll(outcome, { timeout: 0 }).toBeFalsy();
      await onTop(page).evaluate(top => top.setAttribute('data-tab', ''));
      context.on('page', other => {
        unseen++;
        void other.close();
      });
      const home = page.url();
      const tapped: string[] = [];
      const deadEnds: string[] = [];
      const next = page.locator('[data-next]');
      for (let kind; (kind = await markNext(page, tapped));) {
        // Scrolling there may have brought more, also in its place.
        await expect.poll(outcome, SOON).toBeFalsy();
        if ((await next.count()) === 0) continue;
        tapped.push(kind);
        await page.evaluate(() => (window.before = window.seen));
        unseen = 0;
        await next.click();
        await expect
          .poll(outcome, SOON)
          .toBeFalsy()
          .catch(async () => deadEnds.push(`${kind} leads to ${await outcome()}`));
        const isBack = async () => {
          if (page.url() !== home) await page.goBack();
          return (await closeDialogs(page)) && !(await unrest());
        };
        await expect.poll(isBack, SOON).toBe(true);
      }
      expect(tapped.length).toBeGreaterThan(10);
      expect(deadEnds).toEqual([]);
    });
  }
