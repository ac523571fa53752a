import type { ApiAnswer } from '@app/core/http/answers';
import { fieldTypes } from '@app/core/http/typed-fields';
import type { EnumItem } from '@app/core/texts/enum-item';
import type { IconName } from '@app/ui/icon/names';

export const PayStatus = { success: 0, pending: 1, error: 2, cancel: 3, redirect: 4, noSupport: 5, timeOut: 6 } as const;
export type PayStatusCode = (typeof PayStatus)[keyof typeof PayStatus];

/** What every payment resolves or rejects with; `msg` is for the user. */
export interface PayResult {
  status: PayStatusCode;
  msg: string;
}

export const ChargeWayIndex = {
  alipaySdk: { index: 1, description: '支付宝sdk' },
  alipayWap: { index: 2, description: '支付宝wap' },
  wechatSdk: { index: 4, description: '微信sdk' },
  lianLianSdk: { index: 5, description: '连连支付sdk' },
  lianLianWap: { index: 6, description: '连连支付wap' },
  weiboWap: { index: 34, description: '微博wap' },
  bfbWechatWap: { index: 41, description: '贝付宝微信公众号wap' },
  yzfWechatWap: { index: 57, description: '易支付微信wap' },
} as const satisfies Record<string, EnumItem>;

export const PayPlatform = { alipay: 1, wechat: 2, bankCard: 3 } as const;

interface Platform {
  icon: IconName;
  name: string;
  /** In the statistics. */
  type: string;
  note?: string;
}

/** The platforms that a user can choose. What isn't here is offered nowhere. */
export const PLATFORMS: Partial<Record<number, Platform>> = {
  [PayPlatform.alipay]: { icon: 'logo-alipay', name: '支付宝', type: '支付宝', note: '有支付宝就能支付，安全便捷' },
  [PayPlatform.wechat]: { icon: 'logo-wechat', name: '微信支付', type: '微信', note: '安全快捷，微信用户首选' },
  [PayPlatform.bankCard]: { icon: 'card-outline', name: '银行卡支付', type: '银行卡' },
};

export const WAY_FIELDS = fieldTypes({ numbers: ['payPlatform', 'chargeWayIndex', 'sortIndex'] });

/** One channel that the server offers on a screen. */
export interface ChargeWay {
  /** A `PayPlatform`. */
  payPlatform: number;
  memberChargeWayGroup: {
    /** What orders and payments name the channel by. */
    chargeWayIndex: number;
    sortIndex?: number;
  };
}

/** Opaque: a web channel's is an address, an SDK's is for the SDK alone. */
export type PaymentKey = string | Record<string, string>;

/** An order for a channel. Those without an id can't be asked about. */
export interface OrderAnswer extends ApiAnswer {
  key?: PaymentKey;
  id?: number | string;
}
