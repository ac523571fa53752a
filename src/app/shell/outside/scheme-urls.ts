import { inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { Events } from '@app/core/events/events';
import { LoginCache } from '@app/core/login/login-cache';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';

import { OutsidePages } from './outside-pages';
import { loginParamsFromLink, readSchemeUrl } from './scheme-url';

/** Opens what a link that starts the app asks for, once there is a page to open it above. */
@Injectable({ providedIn: 'root' })
export class SchemeUrls {
  readonly #start = inject(AppStartConfirm);
  readonly #login = inject(LoginCache);
  readonly #events = inject(Events);
  readonly #config = inject(AppConfig);
  readonly #pages = inject(OutsidePages);
  #lastTaken = -Infinity;

  /** Some phones report the same link twice: what follows within half a second is dropped. */
  take(url: string): void {
    if (Date.now() - this.#lastTaken < 500) return;
    this.#lastTaken = Date.now();
    if (this.#start.pageInit) this.#handle(url);
    else setTimeout(() => this.take(url), 1000);
  }

  #handle(url: string): void {
    const request = readSchemeUrl(url);
    if (!request) return;
    const { stateName, params, chargeState } = request;
    if (stateName === 'loginPage') this.#login.goLoginPage(loginParamsFromLink(params, this.#config.h5Host));
    else if (stateName) this.#pages.open(stateName, params).catch((error: unknown) => console.error('link refused', stateName, error));
    if (chargeState) setTimeout(() => this.#events.publish('h5ChargeComplete', { chargeState }), 500);
  }
}
