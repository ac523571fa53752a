import { Directive, inject, input, output } from '@angular/core';

import { accepted, type ApiAnswer, isRefused } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { openJieduContent, queryJdContent } from '@app/ui/article/video-jiedu-item-content';

import type { ZxJieduItem } from '../jiedu-info';
import { type JieduPayRequest, openJieduPayConfirm } from '../pay/jiedu-pay-confirm';

const VIDEO_EXPERT = 14;

/** A short text that an expert sells until a deadline. A tap unlocks or shows it. */
@Directive()
export abstract class PaidTextRow {
  readonly #http = inject(AppHttp);
  readonly #alert = inject(AlertService);
  protected readonly login = inject(LoginCache);

  readonly item = input.required<ZxJieduItem>();
  /** It is open now: the host loads its list anew. */
  readonly paySuccess = output();

  /** How it is paid for. */
  protected abstract readonly payment: Pick<JieduPayRequest, 'planType' | 'feeEntry'>;
  /** Opens one that costs nothing. */
  protected abstract freePay(item: ZxJieduItem): Promise<ApiAnswer>;

  readonly open = oneAtATime(async () => {
    const item = this.item();
    if (!this.login.isLogin()) this.goLogin();
    else if (item.looked) await openJieduContent(this.#alert, item);
    else if (item.sellEnd) void this.#alert.msg('截止后2小时方可查看内容');
    else if (this.mayPay() && (await (item.price ? this.#buy(item) : this.#take(item)))) {
      this.paySuccess.emit();
      await openJieduContent(this.#alert, item);
    }
  });

  protected goLogin(): void {
    this.login.goLoginPage();
  }

  protected mayPay(): boolean {
    return true;
  }

  async #take(item: ZxJieduItem): Promise<boolean> {
    try {
      accepted(await this.freePay(item));
      return true;
    } catch (error) {
      void tellFailure(this.#alert, error);
      return false;
    }
  }

  async #buy(interpretation: ZxJieduItem): Promise<boolean> {
    const request = {
      interpretation: { expert_level: this.payment.feeEntry ? VIDEO_EXPERT : undefined, ...interpretation },
      ...this.payment,
      isBought: async () => !isRefused(await queryJdContent(this.#http, interpretation.id)),
      paidLater: () => this.paySuccess.emit(),
    };
    const { buySuccess, noLogin } = await openJieduPayConfirm(this.#alert, request);
    if (noLogin) this.goLogin();
    return !!buySuccess;
  }
}
