import { inject } from '@angular/core';
import { Subject } from 'rxjs';

import type { ApiAnswer } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { markup } from '@app/core/overlays/markup';
import { CouponService } from '@app/wallet';

export interface CouponActivityAnswer extends ApiAnswer {
  /** Its heading, its worth in yuan and a line under the heading. */
  coupon?: [heading?: string, worth?: string | number, line?: string];
  confirmDesc?: string;
}

const OVER = ['104', '1001', '1002', '1003', '1004'];
const REFRESH_MS = 1000;

/** An activity that gives a coupon for something the user does. It is never in the way: what fails is only noted down. */
export abstract class CouponActivity {
  protected readonly http = inject(AppHttp);
  protected readonly login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #coupons = inject(CouponService);

  /** The user wants to use his new coupon. Who listens is the page that he joins on: once it is left, nothing is offered. */
  readonly succConfirmSubject = new Subject<void>();

  /** False for the rest of the app's life once the server says so. */
  #isOn = true;
  /** Until the next login. */
  #mayJoin = true;
  readonly #done = new Set<string>();

  constructor() {
    this.login.loginSuccessWatcher.subscribe(() => {
      this.#done.clear();
      this.#mayJoin = true;
    });
  }

  protected canJoin(id: number | string): boolean {
    return this.#isOn && this.succConfirmSubject.observed && this.login.isLogin() && this.#mayJoin && !this.#done.has(String(id));
  }

  protected won(id: number | string, [heading, worth, line]: NonNullable<CouponActivityAnswer['coupon']> = [], text = ''): void {
    this.#done.add(String(id));
    setTimeout(() => void this.#coupons.refreshCouponList().catch(() => undefined), REFRESH_MS);
    if (!this.succConfirmSubject.observed) return;
    const popup = markup`<div class="k-confirm">
      <div class="k-amount"><b>¥<i>${worth || 0}</i>元</b>${heading ?? ''}</div>
      <div class="k-confirm-text">${line ?? ''}<br>${text}</div>
      <div class="k-confirm-acts">
        <a role="button" tabindex="0" class="k-btn is-plain alert-close">关闭</a>
        <a role="button" tabindex="0" class="k-btn alert-submit">去使用</a>
      </div>
    </div>`;
    this.#alert.show(popup).then(
      answer => answer?.type === 'submit' && this.succConfirmSubject.next(),
      (error: unknown) => console.error(error),
    );
  }

  protected refused(id: number | string, errorCode = ''): void {
    if (errorCode === '503') this.#done.add(String(id));
    else if (errorCode === '506' || errorCode === 'loginError') this.#mayJoin = false;
    else if (OVER.includes(errorCode)) this.#isOn = false;
  }
}
