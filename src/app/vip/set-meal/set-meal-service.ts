import { inject, Injectable } from '@angular/core';

import { type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { path } from '@app/core/http/paths';
import type { OrderAnswer } from '@app/wallet';

import type { SetMealCountAnswer, SetMealExpert, SetMealPage, SetMealScope } from './set-meal-types';

/** The requests about expert packages. */
@Injectable({ providedIn: 'root' })
export class SetMealService {
  readonly #http = inject(AppHttp);

  getSetMealList(scope: SetMealScope, pageNo: number, pageSize = 10): Promise<SetMealPage> {
    return whenAccepted(this.#http.get(path`/api/setMeal/list/${scope}`, { params: { pageNo, pageSize } }));
  }

  getExpertList(): Promise<ApiAnswer & { data?: SetMealExpert[] }> {
    return whenAccepted(this.#http.get('/api/setMeal/expert/list'));
  }

  getSetMealCount(expertId?: number): Promise<SetMealCountAnswer> {
    return this.#http.get('/api/setMeal/new/count', { params: { expertId } });
  }

  /** Pays with coins. */
  paySetMeal(pkgId: number): Promise<ApiAnswer & { balance?: number; amount?: number }> {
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
