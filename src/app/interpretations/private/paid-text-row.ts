import { DestroyRef, Directive, inject, input, output } from '@angular/core';

import { accepted, type ApiAnswer, isRefused } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { untilShown } from '@app/core/screens/until-shown';
import { openJieduContent, queryJdContent } from '@app/ui/article/video-jiedu-item-content';
import { Cashier } from '@app/wallet';

import type { ZxJieduItem } from '../jiedu-info';
import { asJiedu } from '../jiedu-types';
import { JieduPurchase } from '../pay/jiedu-purchase';
import type { JieduOrder } from '../pay/jiedu-ware';

/** A short text that an expert sells until a deadline. A tap unlocks or shows it. */
@Directive()
export abstract class PaidTextRow {
  readonly #http = inject(AppHttp);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #purchase = inject(JieduPurchase);
  readonly #destroyRef = inject(DestroyRef);
  protected readonly login = inject(LoginCache);

  readonly item = input.required<ZxJieduItem, ZxJieduItem>({ transform: asJiedu });
  /** It may be open now, or sold no more: the host loads its list anew. */
  readonly paySuccess = output();

  /** How it is paid for. */
  protected abstract readonly payment: Pick<JieduOrder, 'planType' | 'feeEntry'>;
  /** Opens one that costs nothing. */
  protected abstract freePay(item: ZxJieduItem): Promise<ApiAnswer>;

  constructor() {
    inject(Cashier).watch(() => {
      const item = this.item();
      // What is sold no longer opens to all.
      return item.sellEnd ? undefined : this.#purchase.sale(this.#order(item), this.#renewal(item));
    });
  }

  readonly open = oneAtATime(async () => {
    const item = this.item();
    if (!this.login.isLogin()) this.goLogin();
    else if (item.looked) await openJieduContent(this.#alert, item);
    else if (item.sellEnd) void this.#alert.msg('截止后2小时方可查看内容');
    else if (this.mayPay()) await (item.price ? this.#buy(item) : this.#take(item));
  });

  protected goLogin(): void {
    this.login.goLoginPage();
  }

  protected mayPay(): boolean {
    return true;
  }

  async #take(item: ZxJieduItem): Promise<void> {
    const renew = this.#renewal(item, this.#nav.onThisPage());
    try {
      accepted(await this.freePay(item));
      void untilShown(() => renew(true));
    } catch (error) {
      void tellFailure(this.#alert, error);
    }
  }

  #buy(item: ZxJieduItem): Promise<void> {
    return this.#purchase.buy(this.#order(item), this.#renewal(item, this.#nav.onThisPage()));
  }

  #order(item: ZxJieduItem): JieduOrder {
    const isHis = async (): Promise<boolean> => {
      const answer = await queryJdContent(this.#http, item.id);
      return !isRefused(answer) && !!answer.data?.content;
    };
    return { interpretation: item, ...this.payment, isHis };
  }

  /** Lets the host load its list anew, and answers whether the text is the user's there. Where he waits for it, it opens. */
  #renewal(item: ZxJieduItem, isAwaited = () => false): (paid?: unknown) => boolean {
    let isNew = true;
    return paid => {
      const isShown = this.#destroyRef.destroyed || !!this.item().looked;
      if (!isShown) this.paySuccess.emit();
      if (paid && isNew) {
        isNew = false;
        if (isAwaited()) void openJieduContent(this.#alert, item);
      }
      return isShown;
    };
  }
}
