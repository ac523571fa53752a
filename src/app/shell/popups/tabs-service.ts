import { inject, Injectable } from '@angular/core';

import { AppHttp } from '@app/core/http/app-http';

import type { AdRule } from './ad-rule';

/** What may show itself above the tab bar after a start. Any part may be absent. */
export interface StartNotices {
  /** A line above the tab bar. */
  bottomTip?: string;
  pop?: UpdateNotice;
  /** The new version's installer, or its page in the store. */
  url?: string;
  adId?: number | string;
  popRule?: AdRule;
  /** The text of an ad without a picture. */
  content?: string;
  picUrl?: string;
  /** Where the ad leads. */
  urlRedirect?: { redirectType?: number | string; inner?: number | string; toId?: number | string };
}

export interface UpdateNotice {
  id?: number | string;
  /** 1 optional, 2 forced. */
  popType?: number | string;
  /** What is new. */
  content?: string;
}

@Injectable({ providedIn: 'root' })
export class TabsService {
  readonly #http = inject(AppHttp);

  checkUpdatePop(): Promise<StartNotices> {
    return this.#http.get('/api/start/popups');
  }
}
