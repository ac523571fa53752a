import { InjectionToken, type Injector } from '@angular/core';

/** Asks an area whether it has a popup for the user who just started the app or logged in. True: it showed one. */
export type LoginPopup = (injector: Injector) => Promise<boolean>;

/**
 * Popups of areas that load on first use. The app's configuration names them with a loading function each,
 * so that neither the start nor the tab bar brings these areas along.
 */
export const LOGIN_POPUPS = new InjectionToken<{ coupons?: LoginPopup; vip?: LoginPopup }>('popups after a login', {
  providedIn: 'root',
  factory: () => ({}),
});
