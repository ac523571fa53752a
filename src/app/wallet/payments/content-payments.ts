import { inject, Injectable } from '@angular/core';

import { whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import type { Id } from '@app/core/sports/sport';

import type { OrderAnswer } from './payment-types';

/** What the user has to pay with. */
export interface JieduOfferData {
  /** Coins. */
  gildo?: number;
  /** Uses left of the expert packages that fit, and the package to use. */
  pkgNum?: number;
  memPkgId?: number;
  /** Uses left of the discount card, its id, and the tenths of the price that remain. */
  zkkNum?: number;
  zkkId?: number;
  zkkWorth?: number;
}

/** An order to pay a tip or an interpretation through a channel. */
export interface DirectPayOrder {
  /** 1 a tip, 2 an interpretation, 41 a video interpretation. */
  playType: number;
  planId?: Id;
  planNo?: Id;
  /** Of the coupon, card, package or activity that lowers the price. */
  feeId?: Id;
  feeEntry?: number;
  chargeWay?: string;
  chargeWayIndex?: number;
  isTwoForOne?: boolean;
}

/** What paying for a tip and for an interpretation has in common. */
@Injectable({ providedIn: 'root' })
export class ContentPayments {
  readonly #http = inject(AppHttp);

  /** For an interpretation or, without a race type, a tip. */
  queryOfferData(interId: Id | undefined, raceType?: number): Promise<JieduOfferData> {
    return whenAccepted(this.#http.get('/api/uc/inter/setMeal', { params: { interId, raceType } }));
  }

  /** Makes an order; `Cashier` pays it. */
  derectPay(order: DirectPayOrder): Promise<OrderAnswer> {
    return this.#http.post('/api/preDualAppPay/', { isTwoForOne: false, ...order });
  }

  /** 2 once the order is paid. */
  payStatus(playType: number, planNo: Id): Promise<number | string> {
    return this.#http.post('/api/checkPayComplete/', { playType, planNo });
  }
}
