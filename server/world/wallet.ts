import type { LedgerRow } from '../../src/app/wallet/money-types.ts';
import type { Clock } from './clock.ts';
import type { User } from './users.ts';

/** What moved the money, as a ledger names it. */
export type Movement = Pick<LedgerRow, 'bizTypeDesc' | 'remark' | 'bizType' | 'planNo' | 'bizId' | 'chargeAmount'>;

export type Purse = 'coins' | 'cash';

/** Of the past: a change below nothing was spent. */
export interface Move {
  time: number;
  change: number;
  movement: Movement;
}

/** How ledgers name a tip or an interpretation; the kind's number decides which of them a tap opens. */
export const textMovement = (
  kind: 'tip' | 'article',
  planNo: number,
  { refundGold }: { refundGold: boolean },
  remark?: string,
): Movement => ({
  bizTypeDesc: kind === 'tip' ? '查看推荐' : '查看解读',
  bizType: kind === 'tip' ? (refundGold ? 10 : 1) : refundGold ? 11 : 5,
  planNo,
  remark: remark ?? (refundGold ? '不中退款' : undefined),
});

/** A direct payment through a channel: the app pays `yuan`, and `settle` hands over what was bought. */
export interface Order {
  id: number;
  title: string;
  yuan: number;
  paid: boolean;
  settle: () => void;
}

/** The kind of a withdrawal, and of one that came back. */
export const DRAWN = 3;
const BALANCE = { coins: 'coins', cash: 'ableBalance' } as const satisfies Record<Purse, keyof User>;

/** Coins, an expert's cash and the orders of direct payments. Balances stand in the users; each change of one is a ledger row. */
export class Wallet {
  /** Settings: pay by SDKs instead of web pages; draw to bank cards (1) or Alipay (2). */
  paySdks = false;
  drawWay: 1 | 2 = 1;

  /** What had moved a sample user's money before the app was opened, the newest first: the world's history tells. */
  before: (user: User, purse: Purse) => Move[] = () => [];
  readonly orders: Order[] = [];
  readonly #clock: Clock;
  readonly #ledgers = new Map<string, LedgerRow[]>();

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  /** The newest first. */
  ledger(user: User, purse: Purse): LedgerRow[] {
    const key = `${purse} ${user.memberId}`;
    let rows = this.#ledgers.get(key);
    if (!rows) this.#ledgers.set(key, (rows = rowsTo(user[BALANCE[purse]], this.before(user, purse))));
    return rows;
  }

  receive(user: User, purse: Purse, amount: number, movement: Movement, time?: number): void {
    this.#move(user, purse, amount, movement, time);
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

  #move(user: User, purse: Purse, change: number, movement: Movement, time = this.#clock.now()): void {
    const rows = this.ledger(user, purse);
    const field = BALANCE[purse];
    user[field] = cents(user[field] + change);
    rows.unshift(rowOf({ time, change, movement }, user[field]));
  }
}

export const cents = (amount: number): number => Math.round(amount * 100) / 100;

const rowOf = ({ time, change, movement }: Move, endAbleBalance: number): LedgerRow => ({
  ...movement,
  createTime: time,
  walletOpType: change < 0 ? 1 : 2,
  happenAmount: cents(Math.abs(change)),
  endAbleBalance,
});

/** The rows that led to a balance, the newest first. */
function rowsTo(balance: number, moves: Move[]): LedgerRow[] {
  return moves.map(move => {
    const row = rowOf(move, balance);
    balance = cents(balance - move.change);
    return row;
  });
}
