import { computed, type Signal, signal } from '@angular/core';

import type { AuthCodeCenter } from '@app/account';

import { toCents } from '../coupons/coupon-types';
import type { DrawInfo } from '../money-types';

export interface Verdict {
  canDraw: boolean;
  /** The fee, or why the amount is refused. */
  drawMsg: string;
}

/** Whole yuan only. */
export function judgeAmount(amount: string, { cost = 0, mixAmount = 0, ableBalance = 0 }: DrawInfo): Verdict {
  const balance = Number(ableBalance);
  const refused = (drawMsg: string): Verdict => ({ canDraw: false, drawMsg });
  if (!amount) return refused(`手续费${cost}元，实际到账-元`);
  if (!/^[1-9]\d*$/.test(amount)) return refused('请输入正确的整数金额');
  if (balance < mixAmount) return refused('可提款余额不足！');
  if (Number(amount) < mixAmount) return refused(`最少提款${mixAmount}元！`);
  if (Number(amount) > balance) return refused(`最大提款金额为${Math.floor(balance)}元`);
  return { canDraw: true, drawMsg: `手续费${cost}元，实际到账${toCents(Number(amount) - cost)}元` };
}

/** What both ways to draw money ask for. */
export class DrawForm {
  readonly amount = signal('');
  /** The SMS code. */
  readonly code = signal('');
  /** Shared with the other pages that verify the phone, but shown here only after a code of this page. */
  readonly codeCenter = signal<AuthCodeCenter | undefined>(undefined);
  readonly verdict: Signal<Verdict>;

  constructor(readonly drawInfo: Signal<DrawInfo>) {
    this.verdict = computed(() => judgeAmount(this.amount(), this.drawInfo()));
  }

  /** The first thing that is wrong, in the order of the form's checks; nothing when all is right. */
  complaint(): string | undefined {
    if (this.code().length < 6) return '验证码错误';
    const { canDraw, drawMsg } = this.verdict();
    return canDraw ? undefined : drawMsg;
  }
}
