/*
 * Leads an order from the tap to the payment. It first asks the cashier whether this sale is
 * already paid, then looks for a running order, then at the balance, and only then asks for the
 * final yes. Any no, a failed look-up of order or balance, or too little money ends it before the
 * payment. All questions go through #ask, which opens none once the user has left the page.
 */
import { inject, Injectable } from '@angular/core';

import { formatDate } from '@app/core/dates/date-format';
import { ExpertPushService } from '@app/core/experts/expert-push-service';
import type { ExpertPushInfo, PushOrderInfo, PushPriceOption } from '@app/core/experts/push-types';
import { isYes } from '@app/core/http/typed-fields';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { markup, type Markup, type PopupButton, popupMarkup } from '@app/core/overlays/markup';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { Cashier, type Sale } from '@app/wallet';

const MONTH = 30;

/** What is asked between a tap on the pay button and the payment. The page provides it: who leaves it is asked no more. */
@Injectable()
export class PushOrdering {
  readonly #push = inject(ExpertPushService);
  readonly #cashier = inject(Cashier);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  /**
   * Replaced at the start of each order by a check bound to the page shown then.
   */
  #isHere = (): boolean => true;

  /** `request` runs each request of the order: the pay button rests meanwhile. */
  async requestOrder(
    expert: ExpertPushInfo,
    term: PushPriceOption,
    sale: Sale,
    request: <T>(answer: Promise<T>) => Promise<T>,
  ): Promise<void> {
    this.#isHere = this.#nav.onThisPage();
    // Taken before the first request, since the cashier needs the time from before all questions.
    const began = Date.now();
    const { memberId: expertId } = expert;
    let running: PushOrderInfo | undefined;
    let balance: number;
    // Who pays once more because the first answer got lost has it already.
    if (await request(this.#cashier.find(sale))) return;
    try {
      const { orderInfo } = await request(this.#push.checkExpire(expertId));
      // The count may be text or missing: '2' gives 2, and a missing one NaN, which is not above
      // 0.
      if (Number(orderInfo?.buyCount) > 0) running = orderInfo;
      if (running && !(await this.#buyAgain(running))) return;
      balance = Number((await request(this.#push.queryMemberGildoWallet())).ableBalance ?? 0);
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
      return;
    }
    // A balance equal to the price is enough. With 100 against 486 the user is led to buy coins,
    // and this order ends.
    if (balance < term.saleAmount) {
      await this.#topUp(term, balance);
      return;
    }

    // After a running order the new one starts when that ends, as #buyAgain has told, so the line
    // about the first day is left out.
    const start = running ? undefined : await request(this.#startLine(expertId));
    if (!(await this.#ask([`您将支付${term.saleAmount}金币订购专家包月服务`, termLine(expert, term), start], '确认支付'))) return;
    await request(this.#cashier.pay(sale, { price: term.saleAmount }, { began }));
  }

  /** One order may follow those in force. */
  #buyAgain({ predictEndTime, canReBuy }: PushOrderInfo): Promise<boolean> {
    const lines = ['您已订购该专家的包月服务', `预计有效期至：${formatDate(predictEndTime, 'yyyy年M月d日')}`];
    // Without a second argument #ask offers only a button to close and gives false, so
    // requestOrder stops there.
    return isYes(canReBuy)
      ? this.#ask([...lines, '继续订购，则新的专家包月服务将在当前包月结束后自动生效！'], '继续订购')
      : this.#ask([...lines, '您近2次订购的专家包月均在有效期内，请到期后再订购']);
  }

  async #topUp({ saleAmount }: PushPriceOption, balance: number): Promise<void> {
    const lines = [`订购包月需：${saleAmount}金币`, `您账户余额：${balance}金币`, '金币余额不足，请先购买金币'];
    if (await this.#ask(lines, '购买金币')) await this.#nav.push('ChargePage');
  }

  async #startLine(expertId: number): Promise<string> {
    // A failed count is taken as 0 and doesn't stop the order; the line then names today. With 2
    // matches already sent it names tomorrow.
    const { count } = await this.#push.countExpertTodaySendSuccMatch(expertId).catch(() => ({ count: 0 }));
    return `提示：有效期自${Number(count) > 0 ? '明' : '今'}日起计算`;
  }

  /** True only for the button that goes on; without one there is nothing but to read. */
  async #ask(lines: (string | undefined)[], goOn?: string): Promise<boolean> {
    if (!this.#isHere()) return false;
    const buttons: PopupButton[] = goOn
      ? [
          { text: '取消', answer: 'close' },
          { text: goOn, answer: 'submit', main: true },
        ]
      : [{ text: '我知道了', answer: 'close', main: true }];
    // Missing lines are dropped here, so callers may pass undefined.
    const body = lines.flatMap((line): Markup[] => (line ? [markup`<p>${line}</p>`] : []));
    const content = popupMarkup({ title: '支付提示', body: markup`${body}`, buttons, corner: true });
    // A popup that ends in an error counts as a no.
    return this.#alert.confirmNew(content).then(
      ({ type }) => type === 'submit',
      () => false,
    );
  }
}

function termLine({ nickName }: ExpertPushInfo, { rssDays }: PushPriceOption): string {
  // 90 days are told as 3 months, 7 days as 7 days.
  const [word, term] = rssDays >= MONTH ? ['月', `${Math.trunc(rssDays / MONTH)}个月`] : ['天', `${Math.trunc(rssDays)}天`];
  return `订购专家：${nickName}\n订购${word}数：${term}`;
}
