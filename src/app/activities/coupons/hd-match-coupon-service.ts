/*
 * Takes a visit to a match through two requests: enterMatch waits SETTLE_MS and checks, and an
 * accepted check waits limitTime seconds and joins. Both waits share one timer, which leaveMatch
 * clears, while the visit number tells a late check answer that its visit is over. A refusal of
 * either request goes to refused, a coupon to won.
 */
import { inject, Injectable } from '@angular/core';

import { AppConfig } from '@app/core/config/app-config';
import { MatchStatus } from '@app/core/sports/match-status';

import { CouponActivity, type CouponActivityAnswer } from './coupon-activity';

interface CheckAnswer extends CouponActivityAnswer {
  /** Seconds that the user has to stay. */
  limitTime?: number;
}

const SETTLE_MS = 1000;

/** A coupon for staying on a match that has not begun. */
@Injectable({ providedIn: 'root' })
export class HdMatchCouponService extends CouponActivity {
  readonly #config = inject(AppConfig);

  /** One visit at a time: whatever belongs to an earlier one is dropped. */
  #visit = 0;
  #timer?: ReturnType<typeof setTimeout>;
  /**
   * Kept from the first check that brings it and passed to won. Until then checks send withDesc 1,
   * afterwards 0.
   */
  #text?: string;

  enterMatch(qtMatchId: number | string, status: number, raceType: number): void {
    if (!this.#config.showCoupon || !MatchStatus.beforeMatch(status, raceType) || !this.canJoin(qtMatchId)) return;
    this.leaveMatch();
    // Has to be read after leaveMatch, which raises the number; read before it, the check's answer
    // would count as late.
    const visit = this.#visit;
    this.#timer = setTimeout(() => void this.#check(qtMatchId, visit), SETTLE_MS);
  }

  leaveMatch(): void {
    // Clearing the timer cannot stop a check that is already under way, but the new number keeps
    // its answer from starting a join.
    this.#visit++;
    clearTimeout(this.#timer);
  }

  async #check(qtMatchId: number | string, visit: number): Promise<void> {
    try {
      const params = { qtMatchId, withDesc: this.#text ? 0 : 1 };
      const answer = await this.http.get<CheckAnswer>('/api/hd/match/coupon/check', { params, silent: true });
      if (!answer.isSuccess) {
        this.refused(qtMatchId, answer.errorCode);
        return;
      }
      if (answer.confirmDesc) this.#text = answer.confirmDesc;
      // A limitTime of 5 waits 5000 ms; without one the join follows as soon as timers run.
      if (visit === this.#visit) this.#timer = setTimeout(() => void this.#join(qtMatchId), (answer.limitTime ?? 0) * 1000);
    } catch (error) {
      console.error('coupon for a match', error);
    }
  }

  async #join(qtMatchId: number | string): Promise<void> {
    try {
      const answer = await this.http.get<CouponActivityAnswer>('/api/hd/match/coupon/join', { params: { qtMatchId }, silent: true });
      if (answer.isSuccess) this.won(qtMatchId, answer.coupon, this.#text);
      else this.refused(qtMatchId, answer.errorCode);
    } catch (error) {
      console.error('coupon for a match', error);
    }
  }
}
