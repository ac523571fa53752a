import { inject, Injectable, signal } from '@angular/core';

import { type ApiAnswer, isRefused } from '@app/core/http/answers';
import { errorText } from '@app/core/http/api-error';
import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { UserCenterService } from '@app/core/user-center/user-center-service';

import type { VipTryAnswer } from '../vip-types';

const WAIT_SECONDS = 60;
/** The account lacks something: the trial stays open to it. */
export const INCOMPLETE = '1010';
export const NO_LOGIN = 'noLogin';

/** The free trial of the membership. */
@Injectable({ providedIn: 'root' })
export class VipHdService {
  readonly #http = inject(AppHttp);
  readonly #login = inject(LoginCache);
  readonly #users = inject(UserCenterService);
  readonly #codeLoading = signal(0);
  readonly #showVipTryHdEntry = signal(false);
  #ticker?: ReturnType<typeof setInterval>;

  /** Entries to the trial are worth showing. */
  readonly showVipTryHdEntry = this.#showVipTryHdEntry.asReadonly();

  /** For the button that asks for a code: the wait goes on while the page is closed. */
  get canSend(): boolean {
    return this.leftTime === 0;
  }
  get leftTime(): number {
    return this.#codeLoading();
  }

  async getVipHdInfo(withWeal: 0 | 1 = 0): Promise<VipTryAnswer> {
    const answer = await this.#http.get<VipTryAnswer>('/api/hd/vip/try/check', { params: { withWeal } });
    // Whose login has lapsed is asked for a new one.
    if (answer.errorCode === NO_LOGIN) this.#users.checkLogin().catch(() => undefined);
    return answer;
  }

  async joinVipHdInfo(code: string): Promise<ApiAnswer> {
    const answer = await this.#http.get<ApiAnswer>('/api/hd/vip/try/join', { params: { code } });
    if (answer.isSuccess) this.#showVipTryHdEntry.set(false);
    return answer;
  }

  /** Rejects with the text to show. */
  async toSendCode(): Promise<void> {
    const answer = await this.#http.get<ApiAnswer>('/api/hd/vip/try/send').catch(() => ({ isSuccess: false }));
    if (isRefused(answer)) throw errorText(answer);
    clearInterval(this.#ticker);
    this.#codeLoading.set(WAIT_SECONDS);
    this.#ticker = setInterval(() => {
      this.#codeLoading.update(left => left - 1);
      if (this.#codeLoading() === 0) clearInterval(this.#ticker);
    }, 1000);
  }

  async checkVipEntry(): Promise<void> {
    const answer = this.#login.isLogin() ? await this.getVipHdInfo().catch(() => undefined) : { errorCode: NO_LOGIN, isSuccess: false };
    if (!answer) return;
    this.#showVipTryHdEntry.set(!!answer.isSuccess || answer.errorCode === NO_LOGIN || answer.errorCode === INCOMPLETE);
  }
}
