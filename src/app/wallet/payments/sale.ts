import type { ApiAnswer } from '@app/core/http/answers';

import type { JieduOfferData } from './content-payments';
import type { Choice, End, Paid, Ware } from './purchase';
import type { Sold } from './told';

/** What the user has to pay with. Unknown coins count as enough: the server knows better. */
export type Purse = JieduOfferData;

/** What a pay sheet says and offers. */
export interface Offered {
  /** What stands after the price: "订购" and the name, and a note below it. */
  text: string;
  note?: string;
  unit?: '金币' | '元';
  /** Waited for before the sheet opens. When it fails, or answers nothing, none does. */
  purse: () => Promise<Purse | undefined>;
  /** The coupons that fit: those of a category, or of one tip or interpretation. */
  coupons?: { category?: number; planId?: number | string; planType?: 1 | 2 };
  /** An activity has lowered the price already, and no other offer does. */
  activity?: number;
  /** The coins come back when the pick loses: no offer lowers the price. */
  refunds?: boolean;
  /** Which packages of views open it. */
  packages?: '足篮球' | '十四场';
  /** What taps on the offers are reported with. */
  report?: Record<string, unknown>;
}

/** The sheet that he pays on. */
export interface PaySheet {
  close: () => unknown;
  /** The coins didn't suffice: it answers whether it offers a channel now. */
  lacks: (balance?: number) => Promise<boolean>;
  /** Offers what is left: a coupon or card was refused, and may be used up. */
  renew: () => Promise<void>;
}

/** Where a purchase was asked for. */
export interface Till {
  /** Nothing is asked above the page that came next. */
  isHere: () => boolean;
  /** When its sheet was asked for. */
  began?: number;
  /** He pays though an earlier order may be paid too. */
  anyway?: boolean;
  /** Missing for what is paid without one. */
  sheet?: PaySheet;
  /** Missing for a payment that an earlier page left open. */
  choice?: Choice;
}

/** A ware on a screen. */
export interface Sale<A extends ApiAnswer | null | undefined = ApiAnswer> extends Ware<A> {
  sold: Sold;
  /**
   * What the screen shows of it is loaded anew: it is his now when it is `paid`, see `untilShown`, or may be. Answers true
   * once it is shown as his.
   */
  renew: (paid?: Paid<A>) => unknown;
  /** Tells what takes more than a line, see `TOLD`. */
  screen?: (end: End<A>, till: Till) => unknown;
  /** Stands behind the name of what was bought. */
  title?: string;
  /** Where coins are bought for it. */
  chargeParams?: Record<string, unknown>;
}
