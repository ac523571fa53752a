import { DAY, HOUR } from '../../src/app/core/dates/spans.ts';
import type { LedgerRow } from '../../src/app/wallet/money-types.ts';
import type { Clock } from './clock.ts';
import { Random } from './random.ts';
import { soldOn } from './tips.ts';
import { drawsCash, PAST_DRAWS } from './withdrawals.ts';
import type { User, Users } from './users.ts';

/** What moved the money, as a ledger names it. */
export type Movement = Pick<LedgerRow, 'bizTypeDesc' | 'remark' | 'bizType' | 'planNo' | 'bizId' | 'chargeAmount'>;

export type Purse = 'coins' | 'cash';

/** A direct payment through a channel: the app pays `yuan`, and `settle` hands over what was bought. */
export interface Order {
  id: number;
  title: string;
  yuan: number;
  paid: boolean;
  settle: () => void;
}

const BALANCE = { coins: 'coins', cash: 'ableBalance' } as const satisfies Record<Purse, keyof User>;

/** Coins, an expert's cash and the orders of direct payments. Balances stand in the users; each change of one is a ledger row. */
export class Wallet {
  /** Settings: pay by SDKs instead of web pages; draw to bank cards (1) or Alipay (2). */
  paySdks = false;
  drawWay: 1 | 2 = 1;

  readonly orders: Order[] = [];
  readonly #clock: Clock;
  readonly #ledgers = new Map<string, LedgerRow[]>();

  constructor(clock: Clock, users: Users, seed: number) {
    this.#clock = clock;
    for (const user of users.all) {
      const random = new Random(`wallet ${user.memberId} ${seed}`);
      this.#ledgers.set(key(user, 'coins'), pastCoins(user, clock.now(), random));
      this.#ledgers.set(key(user, 'cash'), pastCash(user, clock.now(), random));
    }
  }

  /** The newest first. */
  ledger(user: User, purse: Purse): LedgerRow[] {
    const rows = this.#ledgers.get(key(user, purse)) ?? [];
    this.#ledgers.set(key(user, purse), rows);
    return rows;
  }

  receive(user: User, purse: Purse, amount: number, movement: Movement): void {
    this.#move(user, purse, amount, movement);
  }

  /** False when there isn't enough: nothing is taken then. */
  spend(user: User, purse: Purse, amount: number, movement: Movement): boolean {
    if (user[BALANCE[purse]] < amount) return false;
    if (amount > 0) this.#move(user, purse, -amount, movement);
    return true;
  }

  order(title: string, yuan: number, settle: () => void): Order {
    const order: Order = { id: 70_001 + this.orders.length, title, yuan, paid: false, settle };
    this.orders.push(order);
    return order;
  }

  orderById(id: unknown): Order | undefined {
    return this.orders.find(order => String(order.id) === String(id));
  }

  /** However often a payment is reported, it counts once. */
  pay(order: Order): void {
    if (order.paid) return;
    order.paid = true;
    order.settle();
  }

  #move(user: User, purse: Purse, change: number, movement: Movement): void {
    const field = BALANCE[purse];
    user[field] = cents(user[field] + change);
    this.ledger(user, purse).unshift({
      ...movement,
      createTime: this.#clock.now(),
      walletOpType: change < 0 ? 1 : 2,
      happenAmount: cents(Math.abs(change)),
      endAbleBalance: user[field],
    });
  }
}

const key = (user: User, purse: Purse): string => `${purse} ${user.memberId}`;

const cents = (amount: number): number => Math.round(amount * 100) / 100;

const PACKAGES = [30, 50, 100, 200];

/** Three months that lead to today's balance, worked out backwards. */
function pastCoins(user: User, now: number, random: Random): LedgerRow[] {
  const rows: LedgerRow[] = [];
  let balance = user.coins;
  for (let time = now - random.int(2, 30) * HOUR; balance > 0 && time > now - 90 * DAY; time -= random.int(6, 60) * HOUR) {
    const bought = PACKAGES.filter(coins => coins <= balance);
    // A rich balance came from a top-up, a poor one from what was read.
    const topUp = bought.length > 0 && random.chance(balance > 300 ? 0.5 : 0.2);
    const spent = random.pick(SPENT);
    const sold = soldOn(time, random, READINGS.includes(spent));
    const amount = topUp ? random.pick(bought) : sold.amount;
    rows.push({
      ...(topUp ? { bizTypeDesc: '购买金币', chargeAmount: amount } : spent(sold.planNo)),
      createTime: time,
      walletOpType: topUp ? 2 : 1,
      happenAmount: amount,
      endAbleBalance: balance,
    });
    balance += topUp ? -amount : amount;
  }
  return rows;
}

const SPENT: ((planNo: number) => Movement)[] = [
  planNo => ({ bizTypeDesc: '查看推荐', bizType: 1, planNo }),
  planNo => ({ bizTypeDesc: '查看推荐', bizType: 1, planNo, remark: '已使用满30金币减5金币优惠券' }),
  planNo => ({ bizTypeDesc: '查看推荐', bizType: 10, planNo, remark: '不中退款' }),
  planNo => ({ bizTypeDesc: '查看解读', bizType: 5, planNo }),
  planNo => ({ bizTypeDesc: '查看解读', bizType: 11, planNo }),
  () => ({ bizTypeDesc: '解锁数据模型' }),
];

/** Those of them that are for interpretations. */
const READINGS = SPENT.slice(3, 5);

/** An expert's earnings and withdrawals: today's come first, and make up what the user page calls today's profit. */
function pastCash(user: User, now: number, random: Random): LedgerRow[] {
  if (user.ableBalance === 0) return [];
  const moves: [time: number, change: number, movement: Movement][] = (drawsCash(user) ? PAST_DRAWS : []).flatMap(
    ({ id, amount, daysAgo, refunded }) => [
      [now - daysAgo * DAY, -amount, { bizTypeDesc: '提款', bizType: 3, bizId: id }],
      ...(refunded
        ? [[now - (daysAgo - 1) * DAY, amount, { bizTypeDesc: '提款退款', bizType: 3, bizId: id }] as (typeof moves)[number]]
        : []),
    ],
  );
  if (user.todayProfit > 0)
    moves.push([now, user.todayProfit, { bizTypeDesc: '推荐收益', bizType: 1, planNo: soldOn(now, random, false).planNo }]);
  for (let time = now - DAY; time > now - 90 * DAY; time -= random.int(8, 40) * HOUR) {
    const isTip = random.chance(0.7);
    const { planNo } = soldOn(time, random, !isTip);
    const source = isTip ? { bizTypeDesc: '推荐收益', bizType: 1, planNo } : { bizTypeDesc: '解读收益', bizType: 5, planNo };
    moves.push([time, random.int(40, 1900) / 10, source]);
  }

  const rows: LedgerRow[] = [];
  let balance = user.ableBalance;
  for (const [createTime, change, movement] of moves.sort(([a], [b]) => b - a)) {
    if (change > balance) continue;
    rows.push({ ...movement, createTime, walletOpType: change < 0 ? 1 : 2, happenAmount: Math.abs(change), endAbleBalance: balance });
    balance = cents(balance - change);
  }
  return rows;
}
