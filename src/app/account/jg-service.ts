import { inject, Injectable, signal } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { wait } from '@app/core/dates/wait';
import { Events } from '@app/core/events/events';
import { AppHttp } from '@app/core/http/app-http';
import type { LoginParams } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { type ShareApps, ShareService } from '@app/core/sharing/share-service';
import { CarrierLogin } from '@app/platform/carrier-login';

import { LoginEnd } from './login-end';
import { loginResult } from './login-register-service';

type Callback = LoginParams['callback'];

const USER_LEFT = '700000';
const START_GUARD_MS = 2000;

/** The carrier's one-click login: a page of its own over the login popup, which shows the SMS form when it fails. */
@Injectable({ providedIn: 'root' })
export class JgService {
  readonly #carrier = inject(CarrierLogin);
  readonly #config = inject(AppConfig);
  readonly #events = inject(Events);
  readonly #http = inject(AppHttp);
  readonly #alert = inject(AlertService);
  readonly #end = inject(LoginEnd);

  readonly #hasAli = signal(this.#carrier.present);
  #logging = false;

  /** Which sign-ins the carrier page and the popup offer. */
  readonly thildLogin = signal<ShareApps>({ wechat: false, qq: false, weibo: false });

  /** An SDK that stays silent must not keep the login away. */
  readonly #appsKnown = Promise.race([inject(ShareService).checkAppInstalled(this.thildLogin), wait(1000)]);

  /** False for the rest of the launch once the SDK is missing or has answered something unknown. */
  get hasAli(): boolean {
    return this.#hasAli();
  }

  /** Shows the carrier page, unless it was shown a moment ago. */
  ALISDKQuietInit(callback?: Callback): void {
    if (this.#logging) {
      this.popLoginPage();
      return;
    }
    this.#logging = true;
    setTimeout(() => (this.#logging = false), START_GUARD_MS);
    if (this.hasAli) void this.aliLogin(callback);
    else this.popLoginPage();
  }

  async aliLogin(callback?: Callback): Promise<void> {
    if (!this.#carrier.present) return;
    const { h5Host, appName, appVersion, isHuawei } = this.#config;
    const page = (name: string): string => `${h5Host}/#/public/${name}?from=app&appName=${appName}&f_cv=${appVersion}`;
    await this.#appsKnown;
    const { qq, wechat: wx, weibo: wb } = this.thildLogin();
    let result: string;
    try {
      result = await this.#carrier.login({ protocol: page('protocol'), privacy: page('privacy'), privacyState: !isHuawei, qq, wx, wb });
    } catch {
      this.#alert.hideLoading();
      setTimeout(() => {
        void this.#alert.msg('一键登录失败，请使用手机号验证码登录！');
        this.popLoginPage();
      }, 200);
      return;
    }
    await this.#answered(result, callback);
  }

  /** Tells the popup: -1 closes it, anything else shows its SMS form. */
  popLoginPage(code?: number, params?: unknown): void {
    this.#events.publish('LoginPopChangeStatus', { code, params });
  }

  closeLogin(): void {
    this.#carrier.close().catch(() => undefined);
  }

  /** A message on the carrier page, which covers the app's own. */
  msg(text: string): void {
    this.#carrier.message(text).catch(() => undefined);
  }

  async #answered(result: string, callback: Callback): Promise<void> {
    const [kind, message = ''] = result.split('|');
    if (kind === 'wx' || kind === 'qq' || kind === 'wb') {
      this.#events.publish('thirdLogin', { type: kind, needClose: true });
      return;
    }
    if (kind === '0') void this.#alert.msg(message);
    if (kind === '0' || kind === '1') {
      this.popLoginPage();
      return;
    }

    const token = tokenIn(result);
    if (token) return this.#phoneLogin(token, callback);
    if (result === USER_LEFT) {
      this.popLoginPage(-1);
      return;
    }
    this.#hasAli.set(false);
    this.popLoginPage();
  }

  async #phoneLogin(token: string, callback: Callback): Promise<void> {
    void this.#alert.loading();
    try {
      const login = loginResult(await this.#http.post('/api/ali/phoneLogin', { token }));
      this.#alert.hideLoading();
      await this.#end.finish(login, { toastMs: 1000, callback, close: () => this.popLoginPage(-1, { success: true }) });
    } catch (error) {
      this.#alert.hideLoading();
      void tellFailure(this.#alert, error, undefined, '登录失败');
      this.popLoginPage();
    }
  }
}

function tokenIn(result: string): string | undefined {
  try {
    return (JSON.parse(result) as { token?: string } | null)?.token;
  } catch {
    return undefined;
  }
}
