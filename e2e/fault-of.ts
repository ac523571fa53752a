import type { Page } from '@playwright/test';

/** What is wrong with the page on top: nothing on it, something that still loads, or a missing text told as a word. */
export function faultOf(page: Page): Promise<string | undefined> {
  return page.evaluate(() => {
    const own = [...document.querySelectorAll<HTMLElement>('.ion-page:not(.ion-page-hidden, .ion-page-invisible)')].at(-1);
    if (!own) return 'no page';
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
