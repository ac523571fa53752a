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

interface Book {
  /** The balance before the first row. */
  opening: number;
  rows: LedgerRow[];
  /** Worked out when first asked for. */
  past?: LedgerRow[];
}

/** Coins, an expert's cash and the orders of direct payments. Balances stand in the users; each change of one is a ledger row. */
export class Wallet {
  /** Settings: pay by SDKs instead of web pages; draw to bank cards (1) or Alipay (2). */
  paySdks = false;
  drawWay: 1 | 2 = 1;

  /** What had led a sample user to his balance before the app was opened, the newest first: the world's history tells. */
  before: (user: User, purse: Purse, balance: number) => Move[] = () => [];
  readonly orders: Order[] = [];
  readonly #clock: Clock;
  readonly #books = new Map<string, Book>();

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  /** The newest first. */
  ledger(user: User, purse: Purse): LedgerRow[] {
    const book = this.#bookOf(user, purse);
    book.past ??= rowsTo(book.opening, this.before(user, purse, book.opening));
    return [...book.rows, ...book.past];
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

  #bookOf(user: User, purse: Purse): Book {
    const key = `${purse} ${user.memberId}`;
    let book = this.#books.get(key);
    if (!book) this.#books.set(key, (book = { opening: user[BALANCE[purse]], rows: [] }));
    return book;
  }

  #move(user: User, purse: Purse, change: number, movement: Movement, time = this.#clock.now()): void {
    const { rows } = this.#bookOf(user, purse);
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
