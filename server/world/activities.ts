import type { PrizeKind, RedPacketAward } from '../../src/app/activities/red-packets/match-red-packets-service.ts';
import { MINUTE } from '../../src/app/core/dates/spans.ts';
import type { Clock } from './clock.ts';
import { type Coupons, AMOUNT_OFF, FREE } from './coupons.ts';
import { goals } from './football-play.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';
import type { User } from './users.ts';
import type { Wallet } from './wallet.ts';

/** A rain gives no more than this many prizes to one user. */
const DRAWS = 30;

export const PRIZES: PrizeKind[] = [
  { index: 1, description: '免费券' },
  { index: 2, description: '优惠券' },
  { index: 3, description: '金币' },
  { index: 0, description: '谢谢参与' },
];

/** Activities around matches: none runs until a test or a developer switches it on. */
export class Activities {
  /** The parts of the world cup's block on the home tab, "12345" for all. */
  worldCup = '';
  /** Those of the euro cup's block, "123456" for all; "0" for none. */
  euroCup = '0';
  /** Seconds to stay on a match that has not begun for a coupon. */
  matchCouponAfter?: number;
  /** Matches whose goals let red packets rain, by their id. */
  readonly redPackets = new Set<number>();

  readonly #clock: Clock;
  readonly #sports: Sports;
  readonly #coupons: Coupons;
  readonly #wallet: Wallet;
  /** Who joined which rain, with the packets that he has opened. */
  readonly #draws = new Map<string, number>();

  constructor(clock: Clock, sports: Sports, coupons: Coupons, wallet: Wallet) {
    this.#clock = clock;
    this.#sports = sports;
    this.#coupons = coupons;
    this.#wallet = wallet;
  }

  /** Times of a match's goals by their count; those of a shoot-out don't count. */
  goalsOf(match: Match): Record<string, number> {
    const scored = this.#sports.eventsOf(match).filter(event => goals(event));
    return Object.fromEntries(scored.map(({ time }, index) => [index + 1, time]));
  }

  /** Whether a goal's rain can still be joined. */
  isRaining(matchId: number, goal: string): boolean {
    const match = this.redPackets.has(matchId) ? this.#sports.matchById(matchId) : undefined;
    const time = match && this.goalsOf(match)[goal];
    return !!time && this.#clock.now() - time <= 5 * MINUTE;
  }

  hasJoined(user: User, matchId: number, goal: string): boolean {
    return this.#draws.has(`${user.memberId} ${matchId} ${goal}`);
  }

  join(user: User, matchId: number, goal: string): void {
    this.#draws.set(`${user.memberId} ${matchId} ${goal}`, 0);
  }

  /** The prize in the next packet; none for who has not joined or has had enough. */
  draw(user: User, matchId: number, goal: string): RedPacketAward | undefined {
    const key = `${user.memberId} ${matchId} ${goal}`;
    const count = this.#draws.get(key);
    if (count === undefined || count >= DRAWS) return undefined;
    this.#draws.set(key, count + 1);
    if (count % 8 === 1) {
      this.#wallet.receive(user, 'coins', 2, { bizTypeDesc: '进球红包雨' });
      return { winningType: 3, winningGiftNum: 2, winningTypeDesc: '金币' };
    }
    if (count === 3) {
      this.#coupons.give(user, { couponType: AMOUNT_OFF, worth: 5, useCondition: 30, days: 7, originTypeDesc: '进球红包雨' });
      return { winningType: 2, winningGiftNum: 1, winningTypeDesc: '满30减5优惠券' };
    }
    if (count === 6) {
      this.#coupons.give(user, { couponType: FREE, useCondition: 18, days: 7, originTypeDesc: '进球红包雨' });
      return { winningType: 1, winningGiftNum: 1, winningTypeDesc: '18金币免费券' };
    }
    return { winningType: 0, winningGiftNum: 1, winningTypeDesc: '谢谢参与' };
  }
}
