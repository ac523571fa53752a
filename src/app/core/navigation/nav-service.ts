import { inject, Injectable, signal } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { Events } from '../events/events';
import { encodeText, pathSegment } from '../http/paths';
import { SessionStorageService } from '../storage/storage-service';
import { isPageKey, type PageKey, PageRegistry } from './pages';

export type PageParams = Record<string, unknown>;

/** A push that opened a tab page, with its parameters as the address carries them. */
export interface TabPush {
  route: string;
  params: Record<string, string>;
}

const OPEN_KEY = 'open_pages';
const ROUTE_REFUSED = { msg: 'route有误' };
const VALUE_REFUSED = { msg: '解析routeLink出错' };

/** Opens pages by their key. */
@Injectable({ providedIn: 'root' })
export class NavService {
  readonly #nav = inject(NavController);
  readonly #router = inject(Router);
  readonly #events = inject(Events);
  readonly #session = inject(SessionStorageService);

  /** Addresses of the pages that lie on top of each other now. In a browser they outlive a payment page in the app's place. */
  #open: string[] = [];
  /** How often each page was opened. */
  readonly #visits = new Map<string, number>();
  #again = 0;
  #wentBack = false;
  #leaving?: Promise<void>;
  readonly #tabPush = signal<TabPush | undefined>(undefined);

  tabsPrefix = 'tabs';
  /** The last push to a tab page: a new record each time, also when the page and its parameters stay the same. */
  readonly tabPush = this.#tabPush.asReadonly();

  constructor() {
    this.#router.events.subscribe(event => {
      if (event instanceof NavigationStart && event.navigationTrigger === 'popstate') this.#keepTabs();
      if (event instanceof NavigationEnd) this.#remember(event.urlAfterRedirects);
    });
  }

  push(key: PageKey, params?: PageParams, replaceUrl = false, animated = true): Promise<void> {
    return this.openPage(key, params, replaceUrl, animated);
  }

  /** Like `push`, for keys that come from outside: servers, links, push messages, the clipboard. */
  async openPage(key: string, params?: PageParams, replaceUrl = false, animated = true): Promise<void> {
    const entry = isPageKey(key) ? PageRegistry[key] : undefined;
    if (!entry?.routerLink) throw ROUTE_REFUSED;

    const { route, rest } = fillPlaceholders(entry.routerLink, { ...entry.routerParams, ...given(params) });
    const options = { replaceUrl, animated };

    if (entry.isTab) {
      const texts = asTexts(rest);
      const query = new URLSearchParams(texts).toString();
      await this.#nav.navigateRoot(`/${this.tabsPrefix}/${route}${query && '?' + query}`, options);
      this.#tabPush.set({ route, params: texts });
      return;
    }
    const matrix = Object.entries(asTexts(rest)).map(([name, value]) => `;${encodeText(name)}=${encodeText(value)}`);
    await this.#nav.navigateForward(this.#fresh('/' + route.replace(/^\//, '') + matrix.join('')), options);
  }

  /** The current page was open before, with others above it. */
  get wentBack(): boolean {
    return this.#wentBack;
  }

  /** The page of this address lies below the current one, or is it. */
  isOpen(url: string): boolean {
    return this.#open.includes(url);
  }

  /** A page lies below the current one. */
  get canPop(): boolean {
    return this.#open.length > 1;
  }

  /** One page back, also for a double tap: its second half would leave the next page, or the app. */
  pop(animated = true): Promise<void> {
    this.#leaving ??= this.#back(animated).finally(() => (this.#leaving = undefined));
    return this.#leaving;
  }

  /**
   * For what ends with an answer, such as a note that was sent: the way back from the page that asks for it here. It leads
   * nowhere once the user has left that page by himself.
   */
  wayBack(): () => Promise<void> {
    const isHere = this.onThisPage();
    return async () => {
      if (isHere()) await this.pop();
    };
  }

  /** For a question that follows an answer: tells later whether the user is still on this page, or it would lie above another. */
  onThisPage(): () => boolean {
    const page = this.#page();
    return () => page === this.#page();
  }

  /** The page that is open, or about to be. */
  #page(): string | undefined {
    const { finalUrl } = this.#router.currentNavigation() ?? {};
    const url = finalUrl ? this.#router.serializeUrl(finalUrl) : this.#open.at(-1);
    return url && `${url} ${(this.#visits.get(url) ?? 0) + Number(this.#isNew(url))}`;
  }

  /** Who leaves a page and opens it again has another one before him. Those of the tabs stay. */
  #isNew(url: string): boolean {
    return !this.#inTabs(url) && !this.#open.includes(url);
  }

  /** Back to the tab bar: to the given tab page, or to the tab shown last. */
  popToRoot(tab?: PageKey | number, params: PageParams = {}): void {
    this.#events.publish('selectRootTab', tab, params);
  }

  /**
   * By its address: after a swipe back the browser's history leads to the page that was just left. A page that was
   * opened by its address has none below it; a tab's page stays.
   */
  async #back(animated: boolean): Promise<void> {
    const below = this.#open.at(-2);
    if (below) await this.#nav.navigateBack(below, { animated });
    else if (!this.#inTabs(this.#open[0] ?? '')) await this.#nav.navigateRoot(`/${this.tabsPrefix}/home`, { animated });
  }

  #inTabs(url: string): boolean {
    return url.startsWith(`/${this.tabsPrefix}/`);
  }

  /**
   * The page stack returns to an address that is already open and drops the pages above it. Where screens link in
   * circles (team, match, same team) the second visit therefore gets an address of its own.
   */
  #fresh(link: string): string {
    // In the router's spelling, as the open ones are.
    const url = this.#router.serializeUrl(this.#router.parseUrl(link));
    const top = this.#open.at(-1);
    if (top?.replace(/;again=\d+$/, '') === url) return top;
    return this.#open.includes(url) ? `${url};again=${++this.#again}` : url;
  }

  #remember(url: string): void {
    if (this.#isNew(url)) this.#visits.set(url, (this.#visits.get(url) ?? 0) + 1);
    const before = this.#session.getObject<string[]>(OPEN_KEY);
    if (!this.#open.length && before?.at(-1) === url) this.#open = before;
    const below = this.#router.currentNavigation()?.extras.replaceUrl ? this.#open.slice(0, -1) : this.#open;
    const place = below.indexOf(url);
    this.#wentBack = place !== -1 && place < below.length - 1;
    if (this.#inTabs(url)) this.#open = [url];
    else this.#open = [...(place === -1 ? below : below.slice(0, place)), url];
    this.#session.setObject(OPEN_KEY, this.#open);
  }

  /**
   * The router marks steps through the browser's history as replacing the address, and the page stacks take that for
   * replacing a page: the page of another tab would go.
   */
  #keepTabs(): void {
    const navigation = this.#router.currentNavigation();
    if (navigation) navigation.extras.replaceUrl = false;
  }
}

/** The route with its parameters in place, and the parameters that are left to travel beside it. */
function fillPlaceholders(link: string, params: PageParams): { route: string; rest: PageParams } {
  const used = new Set<string>();
  const route = link.replace(/\{(\w+)\}/g, (_, name: string) => {
    const segment = pathSegment(params[name]);
    if (segment === undefined) {
      console.error('路由跳转出错', link, name);
      throw VALUE_REFUSED;
    }
    used.add(name);
    return segment;
  });
  return { route, rest: Object.fromEntries(Object.entries(params).filter(([name]) => !used.has(name))) };
}

/** An optional value that a caller doesn't have leaves the default in place. */
const given = (params: PageParams = {}): PageParams =>
  Object.fromEntries(Object.entries(params).filter(([, value]) => value !== undefined));

/** Zero, false and empty texts travel; parameters without a value don't. */
function asTexts(params: PageParams): Record<string, string> {
  const present = Object.entries(params).filter(([, value]) => value != null);
  return Object.fromEntries(present.map(([name, value]) => [name, typeof value === 'object' ? JSON.stringify(value) : String(value)]));
}
