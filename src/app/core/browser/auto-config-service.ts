import { inject, Injectable } from '@angular/core';

import { AppHttp } from '../http/app-http';

/** Turns a link inside an article into a page of the app. */
export interface LinkRule {
  /** Tested against the link's address. */
  reg: string;
  /** The page key to open. */
  router: string;
  /** Numbers of the capture groups, paired by place with the names of the page's parameters. */
  match?: number[];
  param?: string[];
}

/** The server's rules for links in articles, fetched once per launch. */
@Injectable({ providedIn: 'root' })
export class AutoConfigService {
  readonly #http = inject(AppHttp);
  #rules?: Promise<LinkRule[]>;

  getRegularConfig(): Promise<LinkRule[]> {
    this.#rules ??= this.#http.get<LinkRule[]>('/api/app/config/router', { silent: true }).catch((error: unknown) => {
      this.#rules = undefined;
      throw error;
    });
    return this.#rules;
  }
}
