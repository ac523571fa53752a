import { inject, Injectable } from '@angular/core';
import { BehaviorSubject, filter, firstValueFrom, Subject } from 'rxjs';

import { Events } from '../events/events';
import { AppHttp } from '../http/app-http';
import { RootService } from '../root/root-service';
import { StorageService } from '../storage/storage-service';
import { VmoxCacheService } from '../storage/vmox-cache-service';

/** What callers may ask of the login popup. */
export interface LoginParams {
  /** True, or 2 to return to the user tab, once the popup closes. */
  popRoot?: boolean | 2;
  /** The page that was refused; it opens after the login. */
  backUrl?: string;
  /** A web page of the product to open after the login. */
  backH5Url?: string;
  account?: string;
  /** Starts with the password form, not with the SMS code. */
  byPassword?: boolean;
  /** Asked for by the user's followed matches. */
  goAttention?: boolean;
  callback?: { callback: (that: unknown, params: unknown) => void; that?: unknown; params?: unknown };
  params?: unknown;
}

/** Owns the login token, and tells the rest of the app of logins and logouts 200 ms after they are stored. */
@Injectable({ providedIn: 'root' })
export class LoginCache {
  readonly #storage = inject(StorageService);
  readonly #cache = inject(VmoxCacheService);
  readonly #root = inject(RootService);
  readonly #events = inject(Events);
  readonly #http = inject(AppHttp);

  readonly loginSuccessWatcher = new Subject<void>();
  readonly logoutSuccessWatcher = new Subject<void>();
  /** Handed out by the server before a password login or a registration. */
  validateCode: string | null = null;
  readonly #logging = new BehaviorSubject(false);
  /** Logged in since the app was opened, not before: for what loads after the watcher has told of it. */
  loggedInNow = false;

  /** The page that was refused last since the login popup opened. */
  backUrl?: string;

  /** A login popup is open. */
  get isLogging(): boolean {
    return this.#logging.value;
  }
  set isLogging(open: boolean) {
    this.#logging.next(open);
  }

  /** Waits until no login popup is open. */
  async popupClosed(): Promise<void> {
    await firstValueFrom(this.#logging.pipe(filter(open => !open)));
  }

  loginSuccessAfter(token: string): void {
    this.#storage.set('vmox_token', token);
    this.#root.setToken(token);
    this.loggedInNow = true;
    setTimeout(() => {
      this.#events.publish('loginSuccess');
      this.loginSuccessWatcher.next();
    }, 200);
  }

  /** The last step of a login: screens load for this user from here on. Without his record nothing of the one before may stay. */
  userKnown(hasRecord: boolean): void {
    if (!hasRecord) this.clearUserCache();
    this.#root.countRights();
  }

  logoutSuccessAfter(): void {
    this.clearLoginCache();
    this.clearUserCache();
    setTimeout(() => {
      this.#events.publish('logoutSuccess');
      this.logoutSuccessWatcher.next();
    }, 200);
  }

  clearLoginCache(): void {
    this.loggedInNow = false;
    this.#storage.remove('vmox_token');
    this.#root.setToken(undefined);
  }

  clearUserCache(): void {
    this.#cache.userInfoCache.clear();
    this.#root.clearUserInfo();
  }

  getLoginToken(): string {
    return this.#storage.get('vmox_token');
  }

  isLogin(): boolean {
    return this.getLoginToken() !== '';
  }

  /** Asks the shell for the login popup. */
  goLoginPage(params?: LoginParams | string): void {
    if (params === undefined) this.#events.publish('user:ajaxLogin');
    else this.#events.publish('user:ajaxLogin', params);
  }

  /** True when nobody is logged in: callers stop then, and the popup opens. */
  checkAndToLogin(openPopup = true): boolean {
    if (this.isLogin()) return false;
    if (openPopup) this.goLoginPage();
    return true;
  }

  /** Asks the server whether the token still counts. A lapsed one is removed, a network failure leaves it. */
  async ajaxCheckLogin(): Promise<void> {
    const answer = await this.#http.get<{ isSuccess?: boolean }>('/api/login/check').catch(() => {
      throw { error: 1 };
    });
    if (answer.isSuccess === true) return;
    this.clearLoginCache();
    throw {};
  }
}
