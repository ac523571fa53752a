/*
 * Sells packages of expert views and counts what each user has left. Purchases are kept per
 * member, the newest first, and their states are worked out from the clock and the views used
 * whenever the list is read. Spending a view and counting what is left both go through that list,
 * so they agree on which packages still hold.
 */
import { DAY } from '../../src/app/core/dates/spans.ts';
import type { SetMeal, SetMealRecordItem, SetMealScope } from '../../src/app/vip/set-meal/set-meal-types.ts';
import type { Clock } from './clock.ts';
import type { Experts } from './experts.ts';
import type { User, Users } from './users.ts';

const EXPIRED = 4;
const USED_UP = 3;
const LEVEL = 4;

interface Bought extends SetMealRecordItem {
  scope: SetMealScope;
  lookedCount: number;
}

/** Expert packages: what is on sale, and what everyone bought. */
export class SetMeals {
  readonly #clock: Clock;
  readonly #bought = new Map<number, Bought[]>();
  readonly #onSale: Record<SetMealScope, SetMeal[]>;

  constructor(clock: Clock, users: Users, experts: Experts) {
    this.#clock = clock;
    const seller = experts.all.find(({ level }) => level === LEVEL);
    // Ids must differ across both scopes, as byId searches them together: 901 to 912 here, 951 to
    // 953 below.
    this.#onSale = {
      1: [
        ...[3, 5, 10, 15, 20, 30, 40, 50, 60, 80, 100].map((count, i) => football(i, count)),
        ...(seller ? [{ ...football(11, 8), name: `${seller.nickName}专享8次`, pkgExpertType: 2, pkgExpertId: seller.id }] : []),
      ],
      2: [3, 5, 10].map((count, i) => ({ ...football(i, count), id: 951 + i, name: `十四场${count}次套餐` })),
    };
    const [, member] = users.all;
    const [small, , , large] = this.#onSale[1];
    if (!member || !small || !large) return;
    // buy hands back the stored record, so setting the count here sticks. All 3 views of this one
    // are gone; the next has 15 - 4 = 11 left.
    this.buy(member, small, 1, clock.now() - 60 * DAY).lookedCount = 3;
    this.buy(member, large, 1, clock.now() - 5 * DAY).lookedCount = 4;
  }

  onSale(scope: SetMealScope): SetMeal[] {
    return this.#onSale[scope];
  }

  byId(id: unknown): { meal: SetMeal; scope: SetMealScope } | undefined {
    for (const scope of [1, 2] as const) {
      const meal = this.#onSale[scope].find(one => String(one.id) === String(id));
      if (meal) return { meal, scope };
    }
    return undefined;
  }

  buy(user: User, { name, lookCount, expireDays }: SetMeal, scope: SetMealScope, now = this.#clock.now()): Bought {
    const known = this.#bought.get(user.memberId) ?? [];
    // Unique for one member only, and only as long as no purchase is ever removed.
    const pkgMemId = 3001 + known.length;
    const bought = {
      pkgMemId,
      pkgName: name,
      createTime: now,
      expireTime: now + expireDays * DAY,
      status: 1,
      lookCount,
      lookedCount: 0,
      scope,
    };
    this.#bought.set(user.memberId, [bought, ...known]);
    return bought;
  }

  /** The newest first, with the states of today. */
  bought(user: User, scope: SetMealScope): Bought[] {
    const now = this.#clock.now();
    // These are copies, so changes to them don't reach the store. Used up is tested before
    // expired: a package that is both shows 3.
    return (this.#bought.get(user.memberId) ?? [])
      .filter(one => one.scope === scope)
      .map(one => ({
        ...one,
        status: one.lookedCount >= one.lookCount ? USED_UP : one.expireTime <= now ? EXPIRED : one.lookedCount ? 2 : 1,
      }));
  }

  /** What the ledger tells of them. */
  paidBy(user: User): { createTime: number; paid: number }[] {
    const priceOf = (name: string): number =>
      Object.values(this.#onSale)
        .flat()
        .find(meal => meal.name === name)?.discountAmount ?? 0;
    return (this.#bought.get(user.memberId) ?? []).map(({ createTime, pkgName }) => ({ createTime, paid: priceOf(pkgName) }));
  }

  /** One view off the package that was bought first. */
  use(user: User, scope: SetMealScope): void {
    // The last usable one in a newest-first list is the oldest. It is a copy, so the stored record
    // is looked up by its id to count the view; without a usable package nothing happens.
    const first = this.bought(user, scope).findLast(({ status }) => status < USED_UP);
    const own = this.#bought.get(user.memberId)?.find(({ pkgMemId }) => pkgMemId === first?.pkgMemId);
    if (own) own.lookedCount++;
  }

  left(user: User, scope: SetMealScope): number {
    return this.bought(user, scope)
      .filter(({ status }) => status < USED_UP)
      .reduce((sum, { lookCount, lookedCount }) => sum + lookCount - lookedCount, 0);
  }
}

function football(place: number, count: number): SetMeal {
  const totalAmount = count * 18;
  // Each place takes another half tenth off, down to 5 tenths from place 8 on. Place 3 with 15
  // views costs 270 * 7.5 / 10 = 202.5, rounded to 203.
  const tenths = Math.max(5, 9 - place * 0.5);
  return {
    id: 901 + place,
    name: `足篮球${count}次套餐`,
    lookCount: count,
    totalAmount,
    discountAmount: Math.round((totalAmount * tenths) / 10),
    discountDesc: String(tenths),
    ...(place === 2 && { tipsTag: '热销' }),
    buyNum: 8200 - place * 640,
    expireDays: count > 10 ? 90 : 30,
  };
}
