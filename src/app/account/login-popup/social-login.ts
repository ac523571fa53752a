import { DestroyRef, inject, Injectable, signal } from '@angular/core';

import { wait } from '@app/core/dates/wait';
import { errorText } from '@app/core/http/api-error';
import { AlertService } from '@app/core/overlays/alert-service';
import { WechatService } from '@app/core/sharing/wechat-service';
import { StorageService } from '@app/core/storage/storage-service';
import { AppLifecycle } from '@app/platform/app-lifecycle';
import { QqSdk } from '@app/platform/qq-sdk';
import { WeiboSdk } from '@app/platform/weibo-sdk';

import { JgService } from '../jg-service';
import { type LoginResult, LoginRegisterService } from '../login-register-service';

const READ_MS = 1200;

export type SocialApp = 'wx' | 'qq' | 'wb';

interface SignIn {
  name: string;
  /** How "lastLogin" remembers it. */
  mark: string;
  loadingMs: number;
  present: () => boolean;
  isInstalled: () => Promise<boolean>;
  /** Asks the app for its user, and answers how to tell the server. */
  ask: () => Promise<() => Promise<LoginResult>>;
}

/** What the popup does around a sign-in. */
export interface SocialLoginHost {
  checkProtocol(): boolean;
  loginSuccess(result: LoginResult): Promise<void>;
  close(): Promise<void>;
}

/** Signing in with a WeChat, QQ or Weibo account, from the popup's row or from the carrier page (`needClose`). */
@Injectable()
export class SocialLogin {
  readonly #alert = inject(AlertService);
  readonly #storage = inject(StorageService);
  readonly #carrier = inject(JgService);
  readonly #requests = inject(LoginRegisterService);
  readonly #wechat = inject(WechatService);
  readonly #qq = inject(QqSdk);
  readonly #weibo = inject(WeiboSdk);

  /** The mark of the last way to log in, as far as one was recorded. */
  readonly lastLogin = signal(this.#storage.get('lastLogin'));
  /** The popup sets itself here. */
  host?: SocialLoginHost;
  /** A sign-in from the carrier page that has not come back yet. */
  #awaited?: SocialApp;
  #started = 0;

  readonly #apps: Record<SocialApp, SignIn> = {
    wx: {
      name: '微信',
      mark: '1',
      loadingMs: 1500,
      present: () => true,
      isInstalled: () => this.#wechat.isInstalled(),
      ask: async () => {
        const { code } = await this.#wechat.auth('snsapi_userinfo', '');
        return () => this.#requests.wxLogin(code);
      },
    },
    qq: {
      name: 'QQ',
      mark: '2',
      loadingMs: 3000,
      present: () => this.#qq.present,
      isInstalled: () => this.#qq.isInstalled(),
      ask: async () => {
        const { access_token, userid } = await this.#qq.signIn();
        return () => this.#requests.qqLogin(access_token, userid);
      },
    },
    wb: {
      name: '微博',
      mark: '3',
      loadingMs: 1500,
      present: () => this.#weibo.present,
      isInstalled: () => this.#weibo.isInstalled(),
      ask: async () => {
        const { access_token, userId } = await this.#weibo.signIn();
        return () => this.#requests.wbLogin(access_token, userId);
      },
    },
  };

  constructor() {
    let timer: ReturnType<typeof setTimeout> | undefined;
    // Whoever comes back to the app without having signed in has given up.
    const stop = inject(AppLifecycle).onResume(() => {
      timer = setTimeout(() => {
        if (!this.#awaited) return;
        this.#carrier.closeLogin();
        if (this.#awaited !== 'wx') void this.host?.close();
      }, 1000);
    });
    inject(DestroyRef).onDestroy(() => {
      stop();
      clearTimeout(timer);
    });
  }

  async signIn(app: SocialApp, needClose = false): Promise<void> {
    try {
      await this.#signIn(app, needClose);
    } finally {
      // The carrier page has given its one answer: another tap there would lead nowhere.
      if (needClose) this.#carrier.closeLogin();
    }
  }

  async #signIn(app: SocialApp, needClose: boolean): Promise<void> {
    const { name, mark, loadingMs, present, isInstalled, ask } = this.#apps[app];
    if (!this.host?.checkProtocol() || !present()) return;
    // A double tap. An app that was left without an answer must not block the next try, so only time counts.
    if (Date.now() - this.#started < 1000) return;
    this.#started = Date.now();
    if (!(await isInstalled().catch(() => false))) {
      await this.#noInstallApp(name, needClose);
      return;
    }

    const fromCarrier = needClose && app !== 'wx';
    if (fromCarrier) setTimeout(() => this.#carrier.closeLogin(), 2000);
    this.#awaited = needClose ? app : undefined;
    void this.#alert.loading(loadingMs);
    let logIn: () => Promise<LoginResult>;
    try {
      logIn = await ask();
    } catch {
      this.#alert.hideLoading();
      return;
    }
    this.#awaited = undefined;

    try {
      const result = await logIn();
      this.#storage.set('lastLogin', mark);
      if (needClose && !fromCarrier) this.#carrier.closeLogin();
      await this.host.loginSuccess(result);
    } catch (error) {
      this.#loginError(error, needClose);
    }
  }

  #loginError(error: unknown, needClose: boolean): void {
    this.#alert.hideLoading();
    setTimeout(() => void this.#alert.msg(`登录失败,${errorText(error)}`), 100);
    if (needClose) void this.host?.close();
  }

  async #noInstallApp(name: string, needClose: boolean): Promise<void> {
    const text = `请先安装${name}后登录!`;
    if (!needClose) return void this.#alert.msg(text, READ_MS);
    this.#carrier.msg(text);
    await wait(READ_MS);
  }
}
