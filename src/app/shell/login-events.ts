import { inject, Injectable, Injector } from '@angular/core';
import { Router } from '@angular/router';
import type { IonRouterOutlet } from '@ionic/angular';

import { Events } from '@app/core/events/events';
import { networkError } from '@app/core/http/api-error';
import { LoginCache, type LoginParams } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';

/** Opens the login popup for everyone who asks for a login. */
@Injectable({ providedIn: 'root' })
export class LoginEvents {
  readonly #events = inject(Events);
  readonly #injector = inject(Injector);
  readonly #router = inject(Router);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #start = inject(AppStartConfirm);

  install(outlet: () => Pick<IonRouterOutlet, 'isActivated' | 'component'>): void {
    this.#events.subscribe('openLogin', () => {
      void this.#alert.msg('请登录', 1000);
      this.#events.publish('showLoginPop');
    });
    this.#events.subscribe('user:ajaxLogin', params => {
      if (/^\/login\b/.test(this.#router.url)) return;
      const top = outlet();
      // A page that shows nothing without a login is left with the popup.
      const needsLogin = top.isActivated && 'needSign' in top.component;
      this.#events.publish('showLoginPop', { ...asRecord(params), ...(needsLogin ? { popRoot: true } : {}) });
    });
    this.#events.subscribe('showLoginPop', params => void this.#open(params));
    this.#login.loginSuccessWatcher.subscribe(() => void this.#countMessages());
  }

  /** Unread messages are counted from the login on; the service sees to it once it is there. */
  async #countMessages(): Promise<void> {
    try {
      const { MsgService } = await import('@app/messages');
      this.#injector.get(MsgService);
    } catch (error) {
      console.error(error);
    }
  }

  async #open(params: LoginParams | string | number | undefined): Promise<void> {
    const request = asRecord(params);
    // The popup may stand already, asked for by something that the app loads by itself.
    if (request.backUrl) this.#login.backUrl = request.backUrl;
    if (this.#login.isLogging) return;
    this.#login.isLogging = true;
    try {
      await this.#start.firstPage;
      const { openLoginPopup } = await import('@app/account');
      await openLoginPopup(this.#alert, request);
      // Whose login has lapsed stays known while he may renew it. Who closes the popup is a guest.
      if (!this.#login.isLogin()) this.#login.clearUserCache();
    } catch (error) {
      console.error(error);
      void this.#alert.msg(networkError().errorMsg);
    } finally {
      // Also when it could not be loaded, or the user left the page before it stood.
      this.#login.isLogging = false;
      this.#login.backUrl = undefined;
    }
  }
}

const asRecord = (params: LoginParams | string | number | undefined): LoginParams =>
  typeof params === 'object' ? params : params === undefined ? {} : { params };
