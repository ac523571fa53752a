import type { ApiAnswer } from '@app/core/http/answers';
import { fieldTypes } from '@app/core/http/typed-fields';
import type { VipInfo } from '@app/core/root/user-info';

/** Of price lists. */
export const PRICE_FIELDS = fieldTypes({
  numbers: [
    'month',
    'price',
    'originalPrice',
    'discount',
    'balance',
    'alipayMaxAmount',
    'payType',
    'vipPrice',
    'windmarkPrice',
    'day2',
    'discountPriceSum',
    'setMealPriceSum',
  ],
  flags: ['selected', 'firstDiscount', 'isDiscount'],
});

export interface VipInfoAnswer extends ApiAnswer {
  data?: VipInfo;
}

/** One length of the membership on sale. */
export interface VipPackage {
  /** Sent as `configId`. */
  id: number;
  month: number;
  /** In yuan, which equals coins. */
  price: number;
  originalPrice?: number;
  shortDesc?: string;
  cornerMark?: string;
  /** `discount` is the share of the price to charge, in tenths. */
  featuresDo?: { selected?: boolean; firstDiscount?: boolean; discount?: number };
  /** The first-purchase discount has been applied to `price`. */
  isDiscount?: boolean;
}

/** The price list. */
export interface VipPriceConfig extends ApiAnswer {
  configs?: VipPackage[];
  /** The user's coins. */
  balance?: number;
  /** The highest price that a payment channel takes; none or 0: no ceiling. */
  alipayMaxAmount?: number;
  /** For a package that the coins don't cover: 3 coins all the same, anything else a payment channel. */
  payType?: number;
  /** The user may have the first-purchase discount. */
  isDiscount?: boolean;
  vipInfo?: VipInfo;
}

/** The reference price that entries to the membership show: `vipPrice` yuan for `day2` days. */
export interface VipPageInfo extends ApiAnswer {
  vipPrice?: number;
  day2?: number;
  vipInfo?: VipInfo;
}

export interface VipWeal {
  count?: number;
  discountPriceSum?: number;
  setMealPriceSum?: number;
  setMealCount?: number;
}

/** What the membership is worth. */
export interface VipWealConfig extends ApiAnswer {
  vipPrice?: number;
  /** Of one expert wind mark. */
  windmarkPrice?: number;
  wealList?: VipWeal[];
}

/** An advert of the purchase screens: a picture or a line, and where it leads. */
export interface VipAd {
  picUrl?: string;
  title?: string;
  redirectType?: number | string;
  inner?: number | string;
  responseRecommend?: string;
}

export interface VipOrderRecord {
  vipOrderName: string;
  /** 1 unused, 2 in use, 3 over, 4 paused, 5 refunded. */
  status: number;
  createTime: number;
  startTime?: number;
  endTime?: number;
  /** 0 for orders counted in days. */
  month?: number;
}

export interface VipOrderPage extends ApiAnswer {
  pageList?: VipOrderRecord[];
  isNext?: boolean;
}

/** Whether the user may take part in the free trial, and what it gives. */
export interface VipTryAnswer extends ApiAnswer {
  /** The account's phone, as it may be shown. */
  phone?: string;
  /** In days. */
  time?: number;
  /** What it is worth, in yuan. */
  money?: number;
  /** The first entry holds the coupons, the others a right each. */
  wealInfo?: (VipWeal & { couponPriceSum?: number; title?: string })[];
}

/** The membership on sale, a `VipLevel`. */
export const VIP_ON_SALE = 7;
/** Today's price of one expert wind mark when the server names none. */
export const WINDMARK_PRICE = 8;
