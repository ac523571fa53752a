import { inject, Injectable } from '@angular/core';

import { type AuthCodeCenter, CodeCenterService } from '@app/account';
import type { ApiError } from '@app/core/http/api-error';
import type { ApiAnswer } from '@app/core/http/answers';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';

import type { LedgerRow } from '../money-types';
import { Cashier } from '../payments/cashier';
import type { Sale } from '../payments/sale';
import { type DrawRequest, UserMoneyService } from '../user-money-service';
import type { DrawForm } from './draw-form';
import { type DrawAnswer, latestDrawn, withdrawalWare } from './withdrawal-ware';

const earlier = (row?: LedgerRow): string => `您之前的${row ? `${row.happenAmount}元` : ''}提款已申请成功`;

/** What was drawn. */
export interface Drawn {
  /** Missing when its number got lost. */
  id?: number;
  text: string;
}

/** Sends withdrawals and their SMS codes, and tells the user what went wrong. */
@Injectable({ providedIn: 'root' })
export class DrawRequests {
  readonly #money = inject(UserMoneyService);
  readonly #cashier = inject(Cashier);
  readonly #codes = inject(CodeCenterService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  /** One whose answer got lost, for who comes back to the page. */
  readonly lost: Sale<DrawAnswer> = {
    ...withdrawalWare(this.#money),
    sold: 'withdrawal',
    screen: async () => void this.#alert.msg(earlier(await this.#latest())),
    renew: () => undefined,
  };

  /** Answers what counts down to the next code, or nothing when none was sent. */
  async sendCode(amount: string, mixAmount = 0): Promise<AuthCodeCenter | undefined> {
    if (!amount || Number.isNaN(Number(amount))) void this.#alert.msg('请先输入提款金额');
    else if (Number(amount) < mixAmount) void this.#alert.msg(`最低提款${mixAmount}元`);
    else {
      const isHere = this.#nav.onThisPage();
      try {
        return (await this.#codes.sendUcCheckAutoCode()).codeCenter;
      } catch (error) {
        if ((error as ApiError).errorCode === 'not_valid') {
          if (isHere()) void this.#askForPhone((error as ApiAnswer).msg);
        } else void tellFailure(this.#alert, error);
      }
    }
    return undefined;
  }

  /** Answers nothing when the withdrawal was refused, or the user has gone on. */
  async send(
    form: DrawForm,
    drawMoneyType: number | string,
    request: (draw: DrawRequest) => Promise<DrawAnswer>,
  ): Promise<Drawn | undefined> {
    const [amount, code] = [form.amount(), form.code()];
    let drawn: Drawn | undefined;
    const sale: Sale<DrawAnswer> = {
      ...withdrawalWare(this.#money, () => request({ amount, code, drawMoneyType })),
      sold: 'withdrawal',
      screen: async (end, { isHere }) => {
        if (end.is !== 'paid') return;
        const id = end.answer?.drawMoneyLogId;
        const row = id ? undefined : await this.#latest();
        // It may have gone to another account than the one that stands in the form now.
        const text = end.when === 'later' ? `${earlier(row)}，本次未再提款` : undefined;
        if (isHere()) drawn = { id: id ?? row?.bizId, text: text ?? '请等待网站进行审核' };
        else void this.#alert.msg(text ?? `恭喜您提款申请成功：${amount}元`);
      },
      renew: () => undefined,
    };
    await this.#cashier.pay(sale, { price: Number(amount) });
    return drawn;
  }

  #latest(): Promise<LedgerRow | undefined> {
    return latestDrawn(this.#money).catch(() => undefined);
  }

  async #askForPhone(msg?: string): Promise<void> {
    const text = msg || '为了您的资金安全，请先绑定手机再申请提款';
    const bind = await this.#alert.confirm(text, '绑定手机', '取消').catch(() => undefined);
    if (bind) await this.#nav.push('PhoneOperationPage');
  }
}
