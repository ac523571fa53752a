import { inject, Injectable, signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { NavController } from '@ionic/angular';

import { Events } from '../events/events';
import { encodeText, pathSegment } from '../http/paths';
import { isPageKey, type PageKey, PageRegistry } from './pages';

export type PageParams = Record<string, unknown>;

/** A push that opened a tab page, with its parameters as the address carries them. */
export interface TabPush {
  route: string;
  params: Record<string, string>;
}

const ROUTE_REFUSED = { msg: 'route有误' };
const VALUE_REFUSED = { msg: '解析routeLink出错' };

/** Opens pages by their key. */
@Injectable({ providedIn: 'root' })
export class NavService {
  readonly #nav = inject(NavController);
  readonly #router = inject(Router);
  readonly #events = inject(Events);

  /** Addresses of the pages that lie on top of each other now. */
  #open: string[] = [];
  #again = 0;
  readonly #tabPush = signal<TabPush | undefined>(undefined);

  tabsPrefix = 'tabs';
  /** The last push to a tab page: a new record each time, also when the page and its parameters stay the same. */
  readonly tabPush = this.#tabPush.asReadonly();

  constructor() {
    this.#router.events.subscribe(event => {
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

    const { route, rest } = fillPlaceholders(entry.routerLink, { ...entry.routerParams, ...params });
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

  /** A page lies below the current one. */
  get canPop(): boolean {
    return this.#open.length > 1;
  }

  async pop(animated = true): Promise<void> {
    if (this.canPop) this.#nav.back({ animated });
    else await this.#nav.navigateRoot(`/${this.tabsPrefix}/home`, { animated });
  }

  /** Back to the tab bar: to the given tab page, or to the tab shown last. */
  popToRoot(tab?: PageKey | number, params: PageParams = {}): void {
    this.#events.publish('selectRootTab', tab, params);
  }

  /**
   * The page stack returns to an address that is already open and drops the pages above it. Where screens link in
   * circles (team, match, same team) the second visit therefore gets an address of its own.
   */
  #fresh(url: string): string {
    const place = this.#open.indexOf(url);
    return place === -1 || place === this.#open.length - 1 ? url : `${url};again=${++this.#again}`;
  }

  #remember(url: string): void {
    const place = this.#open.indexOf(url);
    if (url.startsWith(`/${this.tabsPrefix}/`)) this.#open = [url];
    else this.#open = place === -1 ? [...this.#open, url] : this.#open.slice(0, place + 1);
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

/** Zero, false and empty texts travel; parameters without a value don't. */
function asTexts(params: PageParams): Record<string, string> {
  const present = Object.entries(params).filter(([, value]) => value != null);
  return Object.fromEntries(present.map(([name, value]) => [name, typeof value === 'object' ? JSON.stringify(value) : String(value)]));
}
