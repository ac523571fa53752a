import { Component, computed, inject, input } from '@angular/core';

import { promotionDefaults } from '@app/core/config/promotion';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { PageBar } from '@app/ui/page-bar/page-bar';

export type OutcomeKind = 'short' | 'paid' | 'failed' | 'shared';
/** The user wants to buy coins, to pay once more, or to see what he bought. */
export type OutcomeAnswer = 'charge' | 'again' | 'look' | undefined;

export interface OutcomeRequest {
  kind: OutcomeKind;
  /** The coins that were needed. */
  price?: number;
  ableBalance?: number;
  errorMsg?: string;
}

/** The same for an interpretation, where its words differ. */
const OF_INTERPRETATION: Partial<Record<OutcomeKind, Partial<Screen>>> = {
  paid: { line: '您已经成功支付，可在解读记录中查看', button: '查看解读' },
};

interface Screen {
  title: string;
  headline: string;
  line: string;
  button: string;
  answer?: OutcomeAnswer;
}

const SCREENS: Record<OutcomeKind, Screen> = {
  short: {
    title: '支付失败',
    headline: '余额不足，支付失败',
    line: '本次订单因余额不足支付失败，请先购买金币',
    button: '购买金币',
    answer: 'charge',
  },
  paid: {
    title: '支付成功',
    headline: '恭喜您支付成功',
    line: '您已经成功支付，可在推荐记录中查看赛果推荐',
    button: '查看推荐',
    answer: 'look',
  },
  failed: {
    title: '支付失败',
    headline: '支付失败',
    line: '请稍后再次进行支付，若仍失败请与客服联系',
    button: '再次支付',
    answer: 'again',
  },
  shared: { title: '分享成功', headline: '恭喜您分享成功', line: '您已经成功分享，可在推荐记录中查看赛果推荐', button: '查看推荐' },
};

/** What came of paying for a tip: over the tip as a dialog, or a page of its own. */
@Component({ selector: 'payment-outcome', imports: [PageBar], templateUrl: './payment-outcome.html', styleUrl: './payment-outcome.css' })
export class PaymentOutcome {
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  readonly kind = input.required<OutcomeKind>();
  // Numbers arrive as texts in the address of a page.
  readonly price = input<number | string>();
  readonly ableBalance = input<number | string>();
  readonly errorMsg = input<string>();
  readonly planNo = input<string>();
  /** Set for an interpretation. */
  readonly jieduId = input<string>();
  readonly ofInterpretation = input(false);
  readonly modalId = input('');

  protected readonly contact = promotionDefaults;
  protected readonly screen = computed(() => ({ ...SCREENS[this.kind()], ...(this.ofInterpretation() && OF_INTERPRETATION[this.kind()]) }));
  protected readonly isDone = computed(() => this.kind() === 'paid' || this.kind() === 'shared');
  protected readonly figures = computed(() => {
    const balance = { value: Number(this.ableBalance() ?? 0).toFixed(2), label: '可用金币' };
    // After an answer that got lost the balance isn't known.
    if (this.kind() === 'paid') return this.ableBalance() === undefined ? [] : [balance];
    return this.kind() === 'short' ? [{ value: String(this.price() ?? 0), label: '所需金币' }, balance] : [];
  });

  protected close(answer?: OutcomeAnswer): void {
    const dialog = this.#alert.modalInstance.get(this.modalId());
    if (dialog) void dialog.dismiss(answer);
    else if (answer === 'charge') void this.#nav.push('ChargePage', undefined, true);
    else if (answer === 'again' && this.planNo()) void this.#nav.push('PlanDetailPage', { id: this.planNo() }, true);
    else if (answer === 'again' && this.jieduId()) void this.#nav.push('JieduDetailPage', { id: this.jieduId() }, true);
    else void this.#nav.pop();
  }
}

export function openPaymentOutcome(alertService: AlertService, request: OutcomeRequest): Promise<OutcomeAnswer> {
  return alertService.createModal(PaymentOutcome, { ...request });
}
