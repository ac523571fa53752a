import { SystemBars, SystemBarsStyle, SystemBarType } from '@capacitor/core';

import { isNative } from './bridge';

/**
 * Keeps clock and battery readable: light on dark headers, dark on all others. What lies under them changes with pages,
 * dialogs, folding headers and scrolling, so one look at the screen now and then stands for a hook in each.
 */
export function followHeaders(): void {
  if (!isNative()) return;
  let dark = false;
  setInterval(() => {
    if (isDarkOnTop() === dark) return;
    dark = !dark;
    void SystemBars.setStyle({ bar: SystemBarType.StatusBar, style: dark ? SystemBarsStyle.Dark : SystemBarsStyle.Light });
  }, 300);
}

/** Whether the page is dark where the clock stands. Older Android web views begin below it, where nothing shows through. */
export function isDarkOnTop(): boolean {
  const clockHeight = parseFloat(getComputedStyle(document.documentElement).getPropertyValue('--ion-safe-area-top'));
  if (!(clockHeight > 0)) return false;
  for (const element of document.elementsFromPoint(innerWidth / 2, clockHeight / 2)) {
    const [red = 0, green = 0, blue = 0, alpha = 1] = (getComputedStyle(element).backgroundColor.match(/[\d.]+/g) ?? []).map(Number);
    if (alpha > 0.5) return red + green + blue < 3 * 128;
  }
  return false;
}
