import { inject, Injectable, signal } from '@angular/core';

import type { ApiAnswer } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';

import { CaptchaService } from './captcha/captcha-service';
import { memValidate } from './user-validate';

/** What an SMS code is for. */
export const AuthCodeType = {
  USER_REGISTER: 47,
  RESET_PWD: 48,
  /** Everything about the number of a user who is logged in. */
  PHONE_VERIFY: 49,
  EXPERT_APPLY: 50,
  USER_LOGIN_REGISTER: 51,
  RETRIEVE_PWD: 52,
} as const;

export interface CodeSent extends ApiAnswer {
  /** Counts down to the next code of this kind. */
  codeCenter: AuthCodeCenter;
  /** Where a recovery code went. */
  phone?: string;
}

const WAIT_MS = 60_000;
const MAX_WAIT_TIME = 61;

/** Sends one kind of SMS code, then waits a minute before the next. */
export class AuthCodeCenter {
  readonly #waitTimeLeft = signal(MAX_WAIT_TIME);
  #sentTo?: string;

  constructor(
    readonly authType: number,
    readonly http: AppHttp,
  ) {}

  /** Seconds until the next code may be sent; 61 when it may be sent now. */
  get leftTime(): number {
    return this.#waitTimeLeft();
  }
  get canSend(): boolean {
    return this.leftTime === MAX_WAIT_TIME;
  }

  /** The number whose code the wait is about. */
  get sentTo(): string | undefined {
    return this.canSend ? undefined : this.#sentTo;
  }

  checkWait(): void {
    if (!this.canSend) throw { msg: '请等待60秒才可再次发送' };
  }

  async sendAuthCode(path: string, params?: { phone?: string }): Promise<CodeSent> {
    if (!params && this.authType !== AuthCodeType.PHONE_VERIFY) throw { msg: '请传入手机号等参数' };
    this.checkWait();
    const answer = await this.http.post<ApiAnswer>(path, { ...params, authType: this.authType });
    if (!answer.isSuccess && !answer.success) throw answer;
    this.#sentTo = params?.phone;
    this.#startTimer();
    return { ...answer, codeCenter: this };
  }

  /** Counts by the clock: timers stand still while the phone sleeps. */
  #startTimer(): void {
    const end = Date.now() + WAIT_MS;
    this.#waitTimeLeft.set(WAIT_MS / 1000);
    const timer = setInterval(() => {
      const left = Math.ceil((end - Date.now()) / 1000);
      this.#waitTimeLeft.set(left > 0 ? left : MAX_WAIT_TIME);
      if (left <= 0) clearInterval(timer);
    }, 1000);
  }
}

/** Asks the server for SMS codes. Each kind waits by itself, across all screens that use it. */
@Injectable({ providedIn: 'root' })
export class CodeCenterService {
  readonly #http = inject(AppHttp);
  readonly #captcha = inject(CaptchaService);
  readonly #centers = new Map<number, AuthCodeCenter>();

  getAuthCodeCenter(kind: number): AuthCodeCenter {
    const center = this.#centers.get(kind) ?? new AuthCodeCenter(kind, this.#http);
    this.#centers.set(kind, center);
    return center;
  }

  checkPhone(text: string): boolean {
    return memValidate.isMobile(text).result === 'success';
  }

  sendRegisterAutoCode(phone: string): Promise<CodeSent> {
    return this.sendAuthCode(AuthCodeType.USER_REGISTER, '/api/authCode/register/send', { phone });
  }
  sendLoginAutoCode(phone: string): Promise<CodeSent> {
    return this.sendAuthCode(AuthCodeType.USER_LOGIN_REGISTER, '/api/authCode/login/send', { phone });
  }
  /** Takes an account name too: the answer tells which phone the code went to. */
  sendRetrieveAutoCode(phone: string): Promise<CodeSent> {
    return this.sendAuthCode(AuthCodeType.RETRIEVE_PWD, '/api/authCode/retrieve/send', { phone });
  }
  sendPhoneAutoCode(phone: string): Promise<CodeSent> {
    return this.sendAuthCode(AuthCodeType.PHONE_VERIFY, '/api/authCode/bind/send', { phone });
  }
  sendbindCheckAutoCode(phone: string): Promise<CodeSent> {
    return this.sendPhoneAutoCode(phone);
  }
  /** To the phone bound to the user's account. */
  sendUcCheckAutoCode(): Promise<CodeSent> {
    return this.sendAuthCode(AuthCodeType.PHONE_VERIFY, '/api/authCode/uc/check/send');
  }

  async sendAuthCode(kind: number, path: string, params?: { phone: string }): Promise<CodeSent> {
    const free = kind === AuthCodeType.PHONE_VERIFY || kind === AuthCodeType.RETRIEVE_PWD;
    if (!free && !this.checkPhone(params?.phone ?? '')) throw { msg: '手机号格式错误', errorCode: 'phone_error' };
    const center = this.getAuthCodeCenter(kind);
    // Nobody solves the puzzle for nothing.
    center.checkWait();
    await this.#captcha.checkWithCaptcha().catch(() => {
      throw { msg: '滑块校验失败!', errorCode: 'check_error' };
    });
    return center.sendAuthCode(path, params);
  }
}
