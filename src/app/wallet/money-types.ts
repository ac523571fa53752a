import type { ApiAnswer } from '@app/core/http/answers';
import { fieldTypes } from '@app/core/http/typed-fields';

import type { CouponInfo } from './coupons/coupon-types';

/** Servers write flags as booleans or as 0 and 1. */
type Flag = boolean | 0 | 1;

export const CHARGE_FIELDS = fieldTypes({
  numbers: ['amount', 'number', 'defTag', 'chargeIndex', 'payType', 'maxAlipay', 'maxWx', 'maxBank'],
  texts: ['bankCard'],
});

export const LEDGER_FIELDS = fieldTypes({ numbers: ['createTime', 'nextPage'], flags: ['isHasNext'] });

export interface CoinPackage {
  id: number;
  /** Yuan. */
  amount: number;
  /** Coins. */
  number: number;
  /** 1: chosen when the page opens. */
  defTag?: number;
  tipsTag?: string;
}

/** A way to pay that the member used before. */
export interface SavedChargeWay {
  id: number;
  /** A `PayPlatform`. */
  chargeIndex: number;
  bankCard: string;
  bankName: string;
  /** 2 debit card, 3 credit card. */
  payType?: number;
}

export interface ChargeInfo {
  haveAlipay?: Flag;
  haveWechat?: Flag;
  haveLianlian?: Flag;
  /** Notes with markup. */
  alipayInfo?: string;
  wechatInfo?: string;
  llInfo?: string;
  /** The most yuan of one top-up. */
  maxAlipay?: number;
  maxWx?: number;
  maxBank?: number;
  existRealName?: Flag;
  moneyModels?: CoinPackage[];
  chargeModels?: SavedChargeWay[];
  clientFunctionRecord?: { picUrl: string; redirectType?: number | string; inner?: number | string; responseRecommend?: string };
}

export interface ChargeOrder {
  chargeWayIndex: number;
  productId: number;
  /** Coins. */
  amount: number;
  bankCard?: string;
  amountType: 1;
  chargeCouponId?: number;
}

/** One movement of the coins or of the cash. */
export interface LedgerRow {
  bizTypeDesc: string;
  createTime: number;
  remark?: string;
  /** 1 spending, 2 income. */
  walletOpType: number;
  happenAmount: number;
  /** Coins only: the yuan paid for them. */
  chargeAmount?: number;
  endAbleBalance: number;
  /** Says where a tap leads. */
  bizType?: number;
  /** The tip, interpretation or post it belongs to. */
  planNo?: number | string;
  /** Cash only: the withdrawal it belongs to. */
  bizId?: number;
}

export interface LedgerAnswer extends ApiAnswer {
  memberGildoWallets?: LedgerRow[];
  memberWallets?: LedgerRow[];
  /** Totals of the period, read on the first page. */
  addMoney?: number | string;
  deductMoney?: number | string;
  isHasNext?: boolean;
  nextPage?: number;
}

export interface CouponPage extends ApiAnswer {
  data?: CouponInfo[];
  inUseMsg?: string;
  hasNext?: boolean;
}

/** A way that money was drawn to before. */
export interface DrawMoneyWay {
  id: number;
  /** 1 Alipay; 0 or none a bank card. */
  drawWay?: number;
  bankName: string;
  /** Address of the bank's picture. */
  bankCode?: string;
  /** The last digits of a card, the whole account of Alipay. */
  drawBankInfo: string;
}

export interface DrawBank {
  id: number;
  receiveBank: string;
  bankCode?: string;
  /** 1: province and city are needed. */
  provinceCityFlag?: number;
  /** 1: the branch too. */
  branchFlag?: number;
}

export interface DrawRegion {
  id: number;
  name: string;
  code: string;
}

export interface BranchBank {
  id: number;
  name: string;
}

export interface DrawInfo extends ApiAnswer {
  /** 1 bank card, 2 Alipay. */
  drayWay?: number;
  realName?: string;
  userBanks?: DrawMoneyWay[];
  ableBalance?: number | string;
  /** The least that can be drawn. */
  mixAmount?: number;
  cost?: number;
  phone?: string;
  /** Notes with markup. */
  expenseInfo?: string;
  banks?: DrawBank[];
  provinces?: DrawRegion[];
}

export interface DrawMoneyLog {
  amount: number;
  handingCost?: number;
  createTime?: number | string;
  /** 0 waiting, 1 passed, 2 refused. */
  auditStatus?: number;
  auditTime?: number | string;
  /** 0 not sent, 1 sent, 2 paid out, 3 failed and refunded. */
  status?: number;
  requestTime?: number | string;
  responseTime?: number | string;
  /** Why a payout to Alipay failed. */
  drawInfo?: string;
}

export interface DrawMoneyDetail extends ApiAnswer {
  drawMoneyLog?: DrawMoneyLog;
  drawMoneyWay?: DrawMoneyWay;
}
