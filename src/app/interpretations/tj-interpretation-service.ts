import { inject, Injectable } from '@angular/core';

import { AppHttp } from '@app/core/http/app-http';

/** What the user has to pay with: coins, and a discount card. */
export interface OfferData {
  gildo?: number;
  /** Uses left of the card, its id, and the tenths of the price that remain. */
  zkkNum?: number;
  zkkId?: number;
  zkkWorth?: number;
}

@Injectable({ providedIn: 'root' })
export class TjInterpretationService {
  readonly #http = inject(AppHttp);

  /** For an interpretation or, without a race type, a tip. */
  queryOfferData(interId: number | string | undefined, raceType?: number): Promise<OfferData> {
    return this.#http.get('/api/uc/inter/setMeal', { params: { interId, raceType } });
  }
}
