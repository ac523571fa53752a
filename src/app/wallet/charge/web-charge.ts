import { inject, Injectable } from '@angular/core';

import { SessionStorageService } from '@app/core/storage/storage-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';

interface Waiting {
  coinsBefore: number;
  /** What was ordered. */
  number: number;
  at: number;
}

const KEY = 'charge_waiting';
/** Payment services tell the server a moment after they tell the user. */
const CHECKS_AFTER_MS = [1500, 2000, 3000];

/**
 * Orders of coins have no id to ask for: a payment on a web page has gone through once the user has more coins. The
 * session keeps what is waited for, since the phone may drop the app while the user pays in another one.
 */
@Injectable({ providedIn: 'root' })
export class WebCharge {
  readonly #session = inject(SessionStorageService);
  readonly #user = inject(UserCenterService);

  coins(): Promise<number | undefined> {
    return this.#user.index().then(
      ({ gildoWallet }) => Number(gildoWallet?.['ableBalance'] ?? 0),
      () => undefined,
    );
  }

  wait(coinsBefore: number | undefined, number: number): void {
    if (coinsBefore !== undefined) this.#session.setObject(KEY, { coinsBefore, number, at: Date.now() } satisfies Waiting);
  }

  forget(): void {
    this.#session.remove(KEY);
  }

  /** The coins that have come in since; nothing while none have, or when none are waited for. */
  async arrived(): Promise<number | undefined> {
    const waiting = this.#session.getObject<Waiting>(KEY);
    if (!waiting) return undefined;
    for (const delay of CHECKS_AFTER_MS) {
      await new Promise(resolve => setTimeout(resolve, delay));
      // Left meanwhile, or another order waits now.
      if (this.#session.getObject<Waiting>(KEY)?.at !== waiting.at) return undefined;
      const coins = await this.coins();
      if (coins === undefined || coins <= waiting.coinsBefore) continue;
      this.forget();
      return waiting.number;
    }
    return undefined;
  }
}
