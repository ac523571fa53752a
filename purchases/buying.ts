import type { RunningStandIn } from '../server/stand-in.ts';
import type { User } from '../server/world/users.ts';
import { networkError } from '../src/app/core/http/api-error';
import { Cashier } from '../src/app/wallet/payments/cashier';
import { ChargeWayIndex } from '../src/app/wallet/payments/payment-types';
import type { Sale } from '../src/app/wallet/payments/sale';
import { SCREEN, toldOf } from '../src/app/wallet/payments/told';
import { type Fault, line, quiet } from './line.ts';
import { Phone } from './phone.ts';
import type { InShop, Offer, OnSale } from './wares.ts';

/** From the wallet, on a payment page, or in a payment app. */
export type Way = 'wallet' | 'page' | 'app';
const CHANNELS = { wallet: undefined, page: ChargeWayIndex.alipayWap.index, app: ChargeWayIndex.alipaySdk.index };
const PAID = { resultStatus: '9000' };

/** The seller's own screen says it. */
const IS_YOURS = 'It is yours';

/** Someone buys a ware on his phone, in one of the ways. */
export class Buying {
  readonly way: Way;
  readonly user: User;
  /** He and who follows him on his phone. */
  readonly users: User[] = [];
  phone: Phone;
  /** What the button says. */
  price = 0;
  #by: Offer['by'];
  readonly #standIn: RunningStandIn;
  readonly #sold: Sale['sold'];
  readonly #shop: InShop;
  /** What its page sells, by the window. */
  readonly #sales = new Map<Phone, Sale>();

  constructor(standIn: RunningStandIn, { sold, shop }: OnSale, way: Way) {
    this.#standIn = standIn;
    this.#sold = sold;
    this.#shop = shop(standIn.world);
    this.way = way;
    this.phone = new Phone(standIn);
    this.user = this.#register();
  }

  get world(): RunningStandIn['world'] {
    return this.#standIn.world;
  }

  async logInAnother(): Promise<User> {
    const user = this.#register();
    await this.phone.logIn(user);
    return user;
  }

  /** Opens the page that sells it. */
  async visit(): Promise<void> {
    const { ware, price, by } = await this.#shop.offer(this.phone, CHANNELS[this.way] ?? 0);
    const { told } = this.phone;
    const screen: Sale['screen'] = end => void told.push(end.is === 'paid' ? IS_YOURS : end.is);
    this.price = price;
    this.#by = by;
    const sale = { ...ware, sold: this.#sold, screen, renew: () => undefined };
    this.#sales.set(this.phone, sale);
    await this.phone.get(Cashier).find(sale);
    await quiet();
  }

  /** Taps the button. Ends when the app waits for its user again. */
  async tap(fault?: Fault): Promise<void> {
    const open = this.#sales.get(this.phone);
    if (!open) throw new Error('No page is open');
    const { take, order, ...sale } = open;
    const meets = <T>(ask: () => T): T => {
      line.fault = fault;
      return ask();
    };
    this.phone.paying = undefined;
    void this.phone.get(Cashier).pay(
      {
        ...sale,
        take: take && (choice => meets(() => take(choice))),
        order: order && ((choice, way) => meets(() => order(choice, way))),
      },
      { price: this.price, chargeWayIndex: CHANNELS[this.way], ...this.#by },
    );
    await quiet();
  }

  /** What is asked before the next payment gets no answer. */
  failQuestion(): void {
    const sale = this.#sales.get(this.phone);
    if (!sale) throw new Error('No page is open');
    let hasFailed = false;
    const look: Sale['look'] = since => {
      if (hasFailed) return sale.look(since);
      hasFailed = true;
      return Promise.reject(networkError());
    };
    this.#sales.set(this.phone, { ...sale, look });
  }

  /** In the payment page or app. */
  pay(): void {
    const order = this.world.wallet.orderById(this.phone.paying?.split('/').at(-1));
    if (!order) throw new Error('No payment page is open');
    this.world.wallet.pay(order);
  }

  /** Back to the app, with the answer of the payment app. */
  async comeBack(answer?: Parameters<Phone['answers']>[0]): Promise<void> {
    if (answer) this.phone.answers(answer);
    this.phone.comeBack();
    await quiet();
  }

  /** As it goes when nothing disturbs it. */
  async buy(): Promise<void> {
    await this.tap();
    if (!this.phone.paying) return;
    this.pay();
    await this.comeBack(PAID);
  }

  raisePrice(): void {
    this.#shop.raise?.();
  }

  /** What everyone paid and has by the servers' books, and how often someone was told that it is his. */
  get books(): { paid: number[]; has: number; told: number } {
    const { wallet } = this.world;
    const { paid: news = '', later } = toldOf(this.#sold);
    // Where a screen tells it, a line beside it says that it was an earlier order.
    const isNews = (text: string): boolean => text === IS_YOURS || (news !== SCREEN && !!news && (text.startsWith(news) || text === later));
    const spent = this.users
      .flatMap(user => [...wallet.ledger(user, 'coins'), ...wallet.ledger(user, 'cash')])
      .filter(({ walletOpType }) => walletOpType === 1)
      .map(({ happenAmount }) => happenAmount);
    const ordered = wallet.orders.filter(({ paid }) => paid).map(({ yuan }) => yuan);
    return {
      paid: [...spent, ...ordered],
      has: this.users.reduce((sum, user) => sum + this.#shop.count(user), 0),
      told: this.phone.told.filter(isNews).length,
    };
  }

  #register(): User {
    const phone = `1390000000${this.users.length}`;
    const user = this.world.users.register({ phone, coins: 3000, ableBalance: 500, level: 2 });
    this.users.push(user);
    return user;
  }
}
