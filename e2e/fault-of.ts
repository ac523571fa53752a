import type { Page, Request } from '@playwright/test';

import { onTop } from './app.ts';

declare global {
  interface Window {
    /** The whole screen at the last look. */
    seen?: string;
  }
}

/** How to ask for it again: what moves all the time is still between two looks in quick succession. */
export const SOON = { intervals: [20, 50, 100] };

/**
 * From now on knows what the page awaits. The function that comes back looks at the screen, and tells why it isn't at rest:
 * an answer is on its way, or the last look was another.
 */
export function watchRest(page: Page): () => Promise<string | undefined> {
  const asked = new Set<Request>();
  page.on('request', request => {
    if (/script|xhr|fetch/.test(request.resourceType())) asked.add(request);
  });
  page.on('requestfinished', request => asked.delete(request));
  page.on('requestfailed', request => asked.delete(request));
  return async () => {
    if (asked.size > 0) return 'something that loads for ever';
    const isStill = await page.evaluate(() => {
      const before = window.seen;
      window.seen = location.href + document.body.innerHTML;
      return window.seen === before;
    });
    return isStill ? undefined : 'something that never comes to rest';
  };
}

/** What is wrong with the page on top, or the dialog above it: it is empty, still loads, or tells a missing text as a word. */
export function faultOf(page: Page): Promise<string | undefined> {
  return onTop(page).evaluateAll(([top]) => {
    if (!top) return 'no single page';
    const own = [...document.querySelectorAll<HTMLElement>('ion-modal .ion-page')].at(-1) ?? (top as HTMLElement);
    const isSeen = (element: Element): boolean => {
      const { top, bottom, height } = element.getBoundingClientRect();
      return element.checkVisibility() && height > 0 && bottom > 0 && top < innerHeight;
    };
    const waits = ({ childNodes }: Element): boolean =>
      [...childNodes].some(node => node instanceof Text && /加载中|匹配中/.test(node.data));
    const loading = [...document.querySelectorAll('.k-empty.is-loading, ion-loading'), ...[...own.querySelectorAll('*')].filter(waits)];
    if (loading.some(isSeen)) return 'loads for ever';
    const word = /.{0,9}\b(undefined|null|NaN)\b.{0,9}/.exec(own.innerText);
    if (word) return `says "${word[0]}"`;
    // Titles and tabs alone tell nothing.
    const FRAME = 'ion-header, .k-sec, .k-tabs, .k-seg, .is-head';
    const tells = (element: Element): boolean =>
      [...element.childNodes].some(node => node instanceof Text && node.data.trim()) && !element.closest(FRAME) && isSeen(element);
    const hasMore = [...own.querySelectorAll('ion-content img, input, textarea, canvas')].some(isSeen);
    return hasMore || [...own.querySelectorAll('*')].some(tells) ? undefined : 'blank';
  });
}
