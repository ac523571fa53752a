/*
 * Checks that opening an app link on Android answers whether this app was left within a second.
 */
import { Capacitor } from '@capacitor/core';

import { WebBrowser } from './web-browser';

it.each([
  ['stays in front', false],
  ['is left for another', true],
])('tells whether a link has opened another app: this one %s', async (_, isLeft) => {
  vi.useFakeTimers();
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android');
  vi.spyOn(window, 'open').mockReturnValue(null);
  const opened = new WebBrowser().open('alipays://pay', false);
  // The App plugin's web part loads by dynamic import; an event sent earlier would find nobody
  // listening, and the answer would be false.
  await vi.dynamicImportSettled();
  vi.spyOn(document, 'hidden', 'get').mockReturnValue(isLeft);
  document.dispatchEvent(new Event('visibilitychange'));
  await vi.advanceTimersByTimeAsync(1000);
  expect(await opened).toBe(isLeft);
});
