/*
 * Pays out what finished matches decide. Each run goes through the looks that are still open and
 * gives coins back where the outcome asks for it; if more than a minute has passed since the last
 * payment, it also credits experts with their shares for that stretch. The settled mark on a look
 * and the moving end of the stretch keep the same thing from being paid twice.
 */
import { DAY, MINUTE } from '../../src/app/core/dates/spans.ts';
import { dayText, timeOf } from './days.ts';
import { isWriter } from './experts.ts';
import type { Look } from './looks.ts';
import type { User } from './users.ts';
import { cents, type Move, type Movement, textMovement } from './wallet.ts';
import type { World } from './world.ts';

/** What is due once matches are over: the buyers of what missed have their coins back, the experts get their shares. */
export class Settlements {
  readonly #world: World;
  /** What ended by then is settled. */
  #until: number;

  constructor(world: World) {
    this.#world = world;
    this.#until = world.clock.now();
  }

  settle(): void {
    const { tips, articles, clock } = this.#world;
    const texts = { tip: tips, article: articles } as const;
    for (const kind of ['tip', 'article'] as const)
      for (const [user, look] of texts[kind].looks.known) if (!look.settled) this.#refund(kind, user, look);
    if (clock.now() - this.#until > MINUTE) this.#payShares();
  }

  #refund(kind: 'tip' | 'article', user: User, look: Look): void {
    const { tips, articles, coupons, wallet } = this.#world;
    const article = articles.privateById(look.planNo)?.article ?? articles.byId(look.planNo);
    const tip = kind === 'tip' ? tips.byNo(look.planNo) : undefined;
    const outcome = tip ? tips.settled(tip) : article && articles.settled(article);
    // Without an outcome the look stays open and is tried again on the next run.
    if (!outcome) return;
    look.settled = true;
    // The coupon is settled even when no coins were paid, so this comes before the return below.
    coupons.settle(user, look.planNo, !!outcome.refund);
    if (!outcome.refund || !look.paid) return;
    // A tip may have been bought after its match was put off.
    const time = Math.max(outcome.time, look.time);
    wallet.receive(user, 'coins', look.paid, refundOf(kind, look.planNo, outcome.refund), time);
  }

  /** What an expert gets for the tips and interpretations that ended in that time, the oldest first. */
  shares(user: User, from: number, to = this.#until): Move[] {
    const { clock, experts, tips, buyers } = this.#world;
    const expert = user.level > 0 ? experts.byId(user.memberId) : undefined;
    if (!expert) return [];
    // Days to look back, with one to spare: 36 hours give ceil(1.5) + 1 = 3.
    const moves = tips.by(expert, Math.ceil((clock.now() - from) / DAY) + 1).flatMap((tip): Move[] => {
      const outcome = tip.amount > 0 ? tips.settled(tip) : undefined;
      // The span leaves out its start and takes in its end, so an outcome right on a border falls
      // into just one payment.
      if (!outcome || outcome.refund || outcome.time <= from || outcome.time > to) return [];
      const isArticle = isWriter(expert);
      const movement = { bizTypeDesc: isArticle ? '解读收益' : '推荐收益', bizType: isArticle ? 5 : 1, planNo: tip.planNo };
      return [{ time: outcome.time, change: buyers.share(tip), movement }];
    });
    return moves.filter(({ change }) => change > 0).sort((one, other) => one.time - other.time);
  }

  earnedToday(user: User): number {
    // The sum runs from here to the last payment, not to now, so it doesn't get ahead of the cash
    // paid out.
    const midnight = timeOf(dayText(this.#world.clock.now()));
    return cents(this.shares(user, midnight).reduce((sum, { change }) => sum + change, 0));
  }

  #payShares(): void {
    const { clock, users, wallet } = this.#world;
    const from = this.#until;
    // Moved on before the shares are worked out, because shares takes this field as its end by
    // default.
    this.#until = clock.now();
    for (const user of users.all)
      for (const { time, change, movement } of this.shares(user, from)) {
        user.totalBalance = cents(user.totalBalance + change);
        wallet.receive(user, 'cash', change, movement, time);
      }
  }
}

export const refundOf = (kind: 'tip' | 'article', planNo: number, reason: string): Movement => ({
  ...textMovement(kind, planNo, { refundGold: true }, (kind === 'tip' ? '推荐' : '解读') + reason),
  bizTypeDesc: '退还金币',
});
