/*
 * Turns number codes into a page key with parameters, or into an address for the browser. Types 1,
 * 2 and 46 have their own treatment, and the others are looked up in responseGo. Pages are opened
 * through NavService.openPage, which checks the key and may reject; the rejection ends in the
 * console, so callers learn nothing of it.
 */
import { inject, Injectable } from '@angular/core';

import { BrowserService } from '../browser/browser-service';
import { NavService, type PageParams } from './nav-service';
import { followSnsMsgGo, innerGo, type RedirectEntry, responseGo } from './redirect-codes';

type Code = string | number | null | undefined;

const INNER_PAGE = 1;
const WEB_PAGE = 2;
const NAMED_PAGE = 46;

/** Opens what the server's content names by numbers: ads, push messages, home modules, message links. */
@Injectable({ providedIn: 'root' })
export class PagerRouter {
  readonly #nav = inject(NavService);
  readonly #browser = inject(BrowserService);

  /** A target that leads nowhere leaves the current page as it is. */
  stateGo(redirectType: Code, inner?: Code, value?: string | number | null): void {
    const type = Number(redirectType);
    const text = String(value ?? '');
    if (type === INNER_PAGE) this.#open(innerGo[Number(inner)]);
    else if (type === WEB_PAGE) this.#openUrl(text);
    else if (type === NAMED_PAGE) this.#openNamed(text);
    else this.#open(responseGo[type], text);
  }

  followSnsMsgGo(type: Code, id: string | number): void {
    this.#open(followSnsMsgGo[Number(type)], String(id));
  }

  #open(entry: RedirectEntry | undefined, value = ''): void {
    if (!entry) return;
    const { stateGo, param, paramName } = entry;
    // With a paramName the value joins the fixed parameters as text. Without one, fixed parameters
    // win and the value is dropped. With neither, the value must be a JSON record:
    // '{"expertId":5}' gives { expertId: 5 }, an empty one gives {}, and broken JSON gives
    // undefined, so that no page opens.
    const params = paramName ? { ...param, [paramName]: value } : (param ?? jsonRecord(value || '{}'));
    if (params) this.#push(stateGo, params);
  }

  #openUrl(url: string): void {
    if (url) this.#browser.openUrl(url);
  }

  #openNamed(value: string): void {
    const target = jsonRecord(value);
    if (target?.['page']) this.#push(String(target['page']), target['params'] as PageParams | undefined);
  }

  #push(page: string, params?: PageParams): void {
    this.#nav.openPage(page, params).catch((error: unknown) => console.error('redirect refused', page, error));
  }
}

function jsonRecord(text: string): PageParams | undefined {
  try {
    const value: unknown = JSON.parse(text);
    if (typeof value === 'object' && value !== null && !Array.isArray(value)) return value as PageParams;
    console.error('redirect value is no record', text);
  } catch (error) {
    console.error('redirect value is no record', text, error);
  }
  return undefined;
}
