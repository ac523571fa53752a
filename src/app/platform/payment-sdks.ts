import { Injectable } from '@angular/core';

import { PLUGIN_NOT_FOUND } from './bridge';
import { paidInDevelopment, pluginError, type SignedOrder } from './development-payment';
import { ShellPlugin } from './shell-plugin';

/** The SDK writes its codes as numbers or texts: 9000 paid, 8000 still being processed, 6001 cancelled. */
export interface AlipayResult {
  resultStatus?: string | number;
  msg?: string;
}

interface AlipayPlugin {
  /** `order` is what the server signed, text or record. */
  payment(options: { order: SignedOrder }): Promise<AlipayResult>;
}

interface LianLianPlugin {
  /** Resolves when it is paid. Rejects with the SDK's code: 1006 given up, 1503 and 9912 a card that isn't supported. */
  pay(options: { order: SignedOrder }): Promise<void>;
}

const alipay = new ShellPlugin<AlipayPlugin>('Alipay', {
  payment: async ({ order }) => ({ resultStatus: (await paidInDevelopment(order)) ? '9000' : '6001' }),
});
const lianLian = new ShellPlugin<LianLianPlugin>('LLPay', {
  pay: async ({ order }) => {
    if (!(await paidInDevelopment(order))) throw pluginError('用户取消支付', '1006');
  },
});

/** Without the SDK it fails with a record whose `msg` says so. */
@Injectable({ providedIn: 'root' })
export class AlipayService {
  pay(order: SignedOrder): Promise<AlipayResult> {
    return alipay.call(sdk => sdk.payment({ order })).catch(failure('支付宝'));
  }
}

/** Bank cards through LianLian. Failures carry a `code` and a `msg`. */
@Injectable({ providedIn: 'root' })
export class LianLianService {
  pay(order: SignedOrder): Promise<void> {
    return lianLian.call(sdk => sdk.pay({ order })).catch(failure('银行卡'));
  }
}

const failure =
  (name: string) =>
  (error: unknown): never => {
    if (error === PLUGIN_NOT_FOUND) throw { msg: `当前环境不支持${name}支付` };
    throw error instanceof Error ? { msg: error.message, code: (error as { code?: string }).code } : error;
  };
