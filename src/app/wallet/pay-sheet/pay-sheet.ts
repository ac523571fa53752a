import { Component, computed, inject, input, output, signal } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

import { PayService } from '../payments/pay-service';
import { type ChargeWay, PayPlatform } from '../payments/payment-types';

/** How the user wants to pay: 2 with coins, 1 through the channel. */
export type PayDecision = { pay: 1; chargeWayIndex: number } | { pay: 2; chargeWayIndex?: number };

const NAMES: Record<number, string> = {
  [PayPlatform.alipay]: '支付宝',
  [PayPlatform.wechat]: '微信支付',
  [PayPlatform.bankCard]: '银行卡支付',
};
const nameOf = ({ payPlatform, name }: ChargeWay): string => NAMES[payPlatform] ?? name ?? '';

/**
 * The sheet that every purchase in coins is confirmed in. The host puts what is bought (`k-amount`) and the offers
 * (`k-options`) inside; here stand the price to pay and, when the coins don't suffice, the channels.
 */
@Component({ selector: 'pay-sheet', imports: [Sheet, Icon], templateUrl: './pay-sheet.html', styleUrl: './pay-sheet.css' })
export class PaySheet {
  readonly #pay = inject(PayService);
  readonly #alert = inject(AlertService);

  readonly heading = input('支付提示');
  /** The screen's name for `queryPayConfig`. */
  readonly page = input.required<string>();
  /** In coins, with offers applied. The button rests until it is known. */
  readonly payPrice = input<number>();
  readonly ableBalance = input.required<number>();
  /** Too few coins can be made up for through a channel. */
  readonly direct = input(true);
  /** Without a channel the host offers a top-up instead. */
  readonly topUp = input(false);
  /** How yuan are written. */
  readonly yuan = input<'￥' | '元'>('￥');
  /** A payment is on its way. */
  readonly busy = input(false);

  readonly decide = output<PayDecision>();
  readonly dismiss = output();

  protected readonly nameOf = nameOf;
  protected readonly ways = signal<ChargeWay[]>([]);
  protected readonly way = signal<ChargeWay | undefined>(undefined);
  /** Only the way used last is shown. */
  protected readonly folded = signal(false);
  protected readonly shownWays = computed(() => (this.folded() ? this.ways().filter(way => way === this.way()) : this.ways()));
  protected readonly isShort = computed(
    () => this.direct() && this.ableBalance() < (this.payPrice() ?? 0) && (!this.topUp() || !!this.way()),
  );
  protected readonly buttonText = computed(() => {
    const price = this.payPrice();
    if (price === undefined) return '立即支付';
    if (price === 0) return '立即使用';
    if (this.yuan() === '元') return `立即支付 ${price}${this.isShort() ? '元' : '金币'}`;
    return `立即支付 ￥${price}${this.isShort() ? '' : '金币'}`;
  });

  protected readonly submit = oneAtATime(async () => {
    if (this.isShort() && !this.way()) {
      // Offline when the sheet opened: try once more before giving up.
      await this.#load();
      if (!this.way()) return;
    }
    const way = this.way();
    if (way) this.#pay.payType = way.payPlatform;
    const chargeWayIndex = way?.memberChargeWayGroup.chargeWayIndex;
    if (!this.isShort()) this.decide.emit({ pay: 2, chargeWayIndex });
    else if (chargeWayIndex !== undefined) this.decide.emit({ pay: 1, chargeWayIndex });
  });

  constructor() {
    // The page's name is bound after the constructor.
    queueMicrotask(() => void this.#load(true));
  }

  async #load(quiet = false): Promise<void> {
    try {
      const { isSuccess, list: all } = await this.#pay.queryPayConfig(this.page());
      // Nobody pays through a channel without a name.
      const list = isSuccess === true ? (all ?? []).filter(nameOf) : [];
      if (!list.length) throw undefined;
      const remembered = list.filter(way => way.payPlatform === this.#pay.payType).at(-1);
      this.ways.set(list);
      this.way.set(remembered ?? list[0]);
      this.folded.set(!!remembered && list.length > 1);
    } catch (error) {
      if (!quiet) void tellFailure(this.#alert, error);
    }
  }
}
