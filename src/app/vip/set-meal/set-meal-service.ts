/*
 * Turns each action around expert packages into one HTTP request. Lists and counts pass through
 * `withTypes`, because the server may write numbers as text and callers compare and add them. Some
 * requests go through `whenAccepted` here, while the count and the two payment requests hand their
 * answer on as it came.
 */
import { inject, Injectable } from '@angular/core';

import { type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { path } from '@app/core/http/paths';
import { withTypes } from '@app/core/http/typed-fields';
import type { OrderAnswer } from '@app/wallet';

import { SET_MEAL_FIELDS, type SetMealCountAnswer, type SetMealExpert, type SetMealPage, type SetMealScope } from './set-meal-types';

/** The requests about expert packages. */
@Injectable({ providedIn: 'root' })
export class SetMealService {
  readonly #http = inject(AppHttp);

  /**
   * `pageSize` can be raised by a caller that needs more than a screenful: `setMealWare` asks for
   * 100 at once.
   */
  async getSetMealList(scope: SetMealScope, pageNo: number, pageSize = 10): Promise<SetMealPage> {
    const answer = this.#http.get<SetMealPage>(path`/api/setMeal/list/${scope}`, { params: { pageNo, pageSize } });
    return withTypes(await whenAccepted(answer), SET_MEAL_FIELDS);
  }

  getExpertList(): Promise<ApiAnswer & { data?: SetMealExpert[] }> {
    return whenAccepted(this.#http.get('/api/setMeal/expert/list'));
  }

  /**
   * Not checked for acceptance here; `SetMealPurchase` does that with `accepted`, inside the `try`
   * that reports failures.
   */
  async getSetMealCount(expertId?: number): Promise<SetMealCountAnswer> {
    return withTypes(await this.#http.get<SetMealCountAnswer>('/api/setMeal/new/count', { params: { expertId } }), SET_MEAL_FIELDS);
  }

  /** Pays with coins. */
  paySetMeal(pkgId: number): Promise<ApiAnswer & { balance?: number; amount?: number }> {
    // `setMealWare` checks this answer, since it has its own text for a refused purchase.
    return this.#http.get('/api/setMeal/pay', { params: { pkgId } });
  }

  /** Makes an order for a payment channel, which leads back to `returnUrl`. */
  preDualSetMealPay(chargeWayIndex: number, planId: number, returnUrl: string): Promise<OrderAnswer> {
    return this.#http.post('/api/pay/preDualSetMealPay', { chargeWayIndex, planId, returnUrl });
  }

  getAdImg(adLocation: number): Promise<ApiAnswer & { ad?: { picUrl?: string } }> {
    return whenAccepted(this.#http.get('/api/page/ad/location', { params: { adLocation } }));
  }
}
