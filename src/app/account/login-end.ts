import { inject, Injectable } from '@angular/core';

import { wait } from '@app/core/dates/wait';
import { LoginCache, type LoginParams } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { untilShown } from '@app/core/screens/until-shown';
import { StorageService } from '@app/core/storage/storage-service';
import { VmoxCacheService } from '@app/core/storage/vmox-cache-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { ZenqoClient } from '@app/platform/zenqo-client';

import type { LoginResult } from './login-register-service';

/** What differs between the ways to log in. */
export interface LoginEndSteps {
  /** How long "登录成功" is shown; without a time nothing is. */
  toastMs?: number;
  /** The popup's mode, remembered as the last one that worked. */
  loginType?: number;
  /** Joins the recent logins, with the user's picture. */
  account?: string;
  /** Between the arrival of the user record and what follows. */
  waitMs?: number;
  callback?: LoginParams['callback'];
  /** Leaves the screen that asked for the login. */
  close?: () => void;
}

/** Every login ends here, whichever way the token came. */
@Injectable({ providedIn: 'root' })
export class LoginEnd {
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);
  readonly #storage = inject(StorageService);
  readonly #cache = inject(VmoxCacheService);
  readonly #client = inject(ZenqoClient);
  readonly #userCenter = inject(UserCenterService);

  /** Without the user record the login stands, but the screen stays. A member counts as none until it comes: it is asked for again. */
  async finish({ token, headUrl = '' }: LoginResult, steps: LoginEndSteps = {}): Promise<void> {
    const { toastMs, loginType, account, waitMs = 0, callback, close } = steps;
    if (toastMs) void this.#alert.msg('登录成功', toastMs);
    this.#login.loginSuccessAfter(token);
    if (loginType !== undefined) this.#storage.set('LAST_LOGIN_TYPE_CACHE_KEY', loginType);
    if (account) this.#cache.loginCache.save(account, headUrl);
    this.#client.loginListener(token);

    const known = await this.#userCenter.index().catch(() => undefined);
    this.#login.userKnown(!!known);
    if (!known) {
      void untilShown(async () => {
        if (this.#login.getLoginToken() === token) await this.#userCenter.index({ silent: true });
      });
      return;
    }
    if (waitMs) await wait(waitMs);
    if (typeof callback?.callback === 'function') callback.callback(callback.that, callback.params);
    close?.();
  }
}
