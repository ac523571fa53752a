import { DAY, MINUTE } from '@app/core/dates/spans';
import { accepted, type ApiAnswer } from '@app/core/http/answers';
import { type ApiError, isLoggedOut, isLost, systemError } from '@app/core/http/api-error';
import type { Id } from '@app/core/sports/sport';

import { type OrderAnswer, type PaymentKey, type PayResult, PayStatus, type PayStatusCode } from './payment-types';

/** How a ware stands for the user right now. */
export interface Standing {
  /** Of what can be owned: he has it. */
  isHis?: boolean;
  /** Of what may be bought again: the time of his latest order, 0 without one. */
  lastOrder?: number;
  /** Today's price, before any offer. Without one it can't have changed. */
  price?: number;
}

/** What the pay button said when it was tapped. Nothing is worked out again afterwards. */
export interface Choice {
  /** What is paid, in coins or yuan. */
  price: number;
  /** The channel. Without one the money comes from the wallet. */
  chargeWayIndex?: number;
  /** The user's coins, as far as they are known. */
  gildo?: number;
  /** The coupon, card, package or activity that lowers the price, and which of them it is. */
  offerId?: number;
  payType?: number;
}

type Answer = ApiAnswer | null | undefined;

/** What is sold: its price, its order, and the question whether the user has it. */
export interface Ware<A extends Answer = ApiAnswer> {
  /** Tells it from all else that is sold: "tip 1201". */
  name: string;
  /** As the user saw it, before any offer. */
  price?: number;
  /** `since` is the latest order before a payment of which nobody knows the end. */
  look: (since?: number) => Promise<Standing>;
  /** It may be bought again: only an order tells that it was paid, never what the order gives. */
  again?: boolean;
  /** Takes the coins or the cash. */
  take?: (choice: Choice) => Promise<A>;
  /** Makes an order for a channel. */
  order?: (choice: Choice, chargeWayIndex: number) => Promise<OrderAnswer>;
  /** Asks for a payment through a channel where the order has no number. Answers false when it can't tell. */
  isPaid?: () => Promise<boolean>;
  /** How often a payment page is asked about after the user's return. */
  looks?: number;
}

/** `now` by this payment, `later` by an earlier one of which nobody knew the end; what he had `before` is no news. */
export interface Paid<A = ApiAnswer> {
  is: 'paid';
  when: 'now' | 'later' | 'before';
  /** Missing where the answer got lost. */
  answer?: A;
  /** A payment page was open: the user has seen there that it is paid. */
  onPage?: boolean;
}

/** The four ends of a purchase. */
export type End<A = ApiAnswer> =
  | Paid<A>
  /** `status`: not the server refused, but the channel. */
  | { is: 'refused'; error: ApiError; status?: PayStatusCode }
  | { is: 'givenUp'; msg?: string }
  /** `error`: nobody answered. Otherwise the payment page told nothing yet; `earlier`: that of an earlier order. */
  | { is: 'unknown'; error?: ApiError; earlier?: boolean };

/** A payment whose end isn't known yet. It outlives the page, and belongs to its user. */
export interface Question {
  at: number;
  /** His latest order before it. */
  since: number;
  /** An order stands that may still be paid. */
  ordered?: boolean;
  /** The wallet was asked for it: the server may still be at work. */
  sent?: boolean;
  /** The user knows that it is paid. */
  told?: boolean;
  /** He was asked about it, and isn't asked at his next visit. */
  asked?: boolean;
  /** Its payment app said that it is paid, and the server didn't know it yet. */
  reported?: boolean;
}

/** The page that a purchase began on. */
export interface Counter<A = ApiAnswer> {
  isHere: () => boolean;
  /** When its sheet was asked for. */
  began?: number;
  /** He pays though an earlier order may be paid too. */
  anyway?: boolean;
  /** The order stands, and the channel takes over. */
  ordered?: () => void;
  /** The channel answered after all. */
  later?: (end: End<A>) => void;
}

/** The record of one purchase. */
interface Purchase<A extends Answer> {
  key: string;
  ware: Ware<A>;
  choice: Choice;
  counter: Counter<A>;
  question: Question;
  /** Of an order that he left open, and that may still be paid. */
  earlier?: Question;
}

/** All that a purchase needs of the world. */
export interface Ports {
  user: () => Id | undefined;
  /** Loads the record of who is logged in: right after a login it may be on its way, or lost. */
  identify: () => Promise<unknown>;
  now: () => number;
  wait: (ms: number) => Promise<void>;
  questions: { get: (key: string) => Question | undefined; set: (key: string, question: Question) => void; remove: (key: string) => void };
  /** Hands an order to its channel, which answers, opens a payment page or stays silent. */
  open: (chargeWayIndex: number, key: PaymentKey, id: Id | undefined, keptAs: string) => Promise<PayResult>;
  /** Whether the order kept under this key is paid; false also when none is kept, or nobody answers. */
  isPaid: (keptAs: string) => Promise<boolean>;
  /** Ends when the user comes back to the app, or leaves the page. Listens from the call on. */
  comesBack: (isHere: () => boolean) => { end: Promise<void>; forget: () => void };
  /** A request is on its way; whoever is back from a channel may go on meanwhile. */
  busy: (isBusy: boolean, mayGoOn?: boolean) => void;
}

/** A payment may still be under way when the wait for its answer ends. */
const AFTER_LOSS_MS = [0, 1500, 2500];
const AFTER_RETURN_MS = 1500;
const BETWEEN_LOOKS_MS = 2000;
/** A payment app that is going to answer does so at once when the user is back. */
const SILENT_MS = 3000;
/** What the wallet was asked for has arrived by then, or never will. */
const SERVERS_WORK_MS = 10_000;
/** Payment apps tell the server of a payment by then. */
const SERVERS_LEARN_MS = 10 * MINUTE;
/** News of a payment that was found covers the pay button by then. */
const NEWS_MS = 1000;
/** No request takes longer. */
const LONGEST_MS = 30_000;
/** Whose latest order couldn't be asked for: only the phone's clock tells the next one from it. */
const CLOCKS_DIFFER_MS = 60_000;

/** The channel can't tell how it ended: only the server can. */
const OPEN_ENDS: PayStatusCode[] = [PayStatus.redirect, PayStatus.timeOut];

/** Codes of what is refused here, not by the server: it is being paid, or what the sheet says of it is no longer true. */
export const [PAYING, OUTDATED] = ['paying', 'outdated'];
/** As servers say it too. */
const TOO_FEW = 'need_charge';
const TWICE: ApiError = { errorCode: PAYING, errorMsg: '请勿重复支付' };
const PRICE_CHANGED: ApiError = { errorCode: OUTDATED, errorMsg: '价格已变动，请重新确认' };

/**
 * The life of every purchase, from the tap to one of its four ends. It knows no screen: `Cashier` asks and tells.
 * What is the user's already isn't paid again, and after an answer that got lost the thing itself is looked for.
 */
export class Purchases {
  readonly #ports: Ports;
  /** What is being paid, and how to end its wait for the user. */
  readonly #running = new Map<string, () => void>();
  /** When the user was told last that something is paid. */
  readonly #news = new Map<string, number>();
  /** The questions that were answered by it. After a restart he may not have read it, and is told again. */
  readonly #answered = new Map<string, number>();

  constructor(ports: Ports) {
    this.#ports = ports;
  }

  async buy<A extends Answer>(ware: Ware<A>, choice: Choice, counter: Counter<A>): Promise<End<A>> {
    try {
      if (this.#ports.user() === undefined) await this.#ports.identify();
    } catch (error) {
      return { is: 'refused', error: error as ApiError };
    }
    const key = this.#key(ware);
    const running = this.#running.get(key);
    // Who taps again is back from the channel.
    running?.();
    if (running) return { is: 'refused', error: TWICE };
    return this.#alone(key, async () => {
      this.#ports.busy(true);
      // Who opened his sheet before he was told of a payment means that one.
      if ((counter.began ?? Infinity) <= (this.#news.get(key) ?? 0)) return this.#paid(key, 'before');
      const open = this.#open(key);
      let now: Standing = {};
      let isThere = false;
      // Sent once more while the server is at work on the first, it would be paid twice.
      const began = this.#ports.now();
      const until = open?.sent ? Math.min(open.at, began) + SERVERS_WORK_MS : 0;
      for (let at = began; ; at = Math.max(at + BETWEEN_LOOKS_MS, this.#ports.now())) {
        try {
          now = await ware.look(open?.since);
        } catch (error) {
          if (isLoggedOut(error)) throw error;
          // It may be paid for already, unless the server refuses to call it his. Nothing else keeps anybody from buying.
          if (open && (ware.again || isLost(error))) return { is: 'unknown', error: error as ApiError };
        }
        isThere = !!open && (hasArrived(now, open) || (await this.#ports.isPaid(key)));
        if (isThere || at >= until) break;
        await this.#ports.wait(BETWEEN_LOOKS_MS);
        // Who has left wants it no more. A first payment that arrives all the same is told at his next visit.
        if (!counter.isHere()) return { is: 'givenUp' };
      }
      if (open && isThere) {
        // Who has read of that one means the next.
        if (!ware.again || !open.reported) return this.#late(key);
      } else if (open && this.#ports.now() - open.at < SERVERS_LEARN_MS) {
        if (open.reported) throw { ...TWICE, errorCode: OUTDATED };
        // He has paid on its page, or given up there: only he knows.
        if (open.ordered && !counter.anyway) return { is: 'unknown', earlier: true };
      }
      if (now.isHis) return this.#paid(key, 'before');
      // Servers write it as number or text.
      if (now.price != null && Number(now.price) !== Number(ware.price)) throw PRICE_CHANGED;
      if (!this.#isUser(key)) return { is: 'givenUp' };

      // Only now: who has paid for it already needs no more coins.
      const { price, gildo = Infinity, chargeWayIndex } = choice;
      if (chargeWayIndex === undefined && price > gildo) throw { errorCode: TOO_FEW, errorMsg: '金币余额不足', ableBalance: gildo };

      const at = this.#ports.now();
      const question = { at, since: now.lastOrder ?? at - CLOCKS_DIFFER_MS };
      const purchase = { key, ware, choice, counter, question, earlier: open?.ordered ? open : undefined };
      return chargeWayIndex === undefined ? this.#fromWallet(purchase) : this.#throughChannel(purchase, chargeWayIndex);
    });
  }

  /** Settles what was left open before that time. Nothing: there is nothing to tell. `before`: he reads of it already. */
  async find<A extends Answer>(ware: Ware<A>, before = Infinity): Promise<End<A> | undefined> {
    const key = this.#key(ware);
    const open = this.#open(key);
    if (!open || open.at >= before || this.#running.has(key)) return undefined;
    const known: Paid<A> = { is: 'paid', when: 'before' };
    if (open.told) return undefined;
    if (this.#isAnswered(key, open)) return known;
    const isOld = this.#ports.now() - open.at > LONGEST_MS;
    try {
      // It is given up below: for a login that has lapsed servers answer as for a guest, who has bought nothing.
      if (isOld) await this.#ports.identify();
      const isOrderPaid = await this.#ports.isPaid(key);
      if (isOrderPaid || hasArrived(await ware.look(open.since), open)) {
        // Who taps meanwhile is told at the end of that.
        if (!isOrderPaid && this.#running.has(key)) return undefined;
        const { questions } = this.#ports;
        const now = questions.get(key);
        // Two parts of a screen may sell it.
        if (now?.at !== open.at || now.told || this.#isAnswered(key, open)) return known;
        this.#answered.set(key, open.at);
        // Who taps before he can read the news means this payment, not another one.
        void this.#ports.wait(NEWS_MS).then(() => questions.get(key)?.at === open.at && questions.remove(key));
        this.#news.set(key, this.#ports.now());
        return { is: 'paid', when: 'later' };
      }
    } catch (error) {
      console.error('Asked again at the next visit', error);
      return undefined;
    }
    // The user has gone on to pay.
    if (this.#running.has(key) || this.#ports.questions.get(key)?.at !== open.at) return undefined;
    if (open.ordered) return open.asked ? undefined : { is: 'unknown' };
    if (isOld) this.#ports.questions.remove(key);
    return undefined;
  }

  /** The user knows enough of a payment that has no end yet, and is asked no more. False when there was none. */
  forget(ware: Pick<Ware, 'name'>): boolean {
    const wasOpen = !!this.#ports.questions.get(this.#key(ware));
    this.#ports.questions.remove(this.#key(ware));
    return wasOpen;
  }

  /** He was asked about it. */
  asked(ware: Pick<Ware, 'name'>): void {
    const key = this.#key(ware);
    const question = this.#ports.questions.get(key);
    if (question) this.#ports.questions.set(key, { ...question, asked: true });
  }

  #isAnswered(key: string, { at }: Question): boolean {
    return this.#answered.get(key) === at;
  }

  /** After a day nobody waits for it any more: who pays by then, such as a withdrawal of the same amount, means another one. */
  #open(key: string): Question | undefined {
    const question = this.#ports.questions.get(key);
    if (!question || this.#ports.now() - question.at < DAY) return question;
    this.#ports.questions.remove(key);
    return undefined;
  }

  async #fromWallet<A extends Answer>(purchase: Purchase<A>): Promise<End<A>> {
    const { key, ware, choice, question, earlier } = purchase;
    if (!ware.take) throw systemError();
    // The app may end before the answer is there.
    this.#ports.questions.set(key, { ...question, sent: true, ordered: !!earlier });
    try {
      const answer = accepted(await ware.take(choice));
      // Servers always say something: this came from a gateway on the way to them.
      if (Object.keys(answer ?? {}).length === 0) throw systemError();
      return this.#paid(key, 'now', answer);
    } catch (error) {
      if (!isLost(error)) {
        this.#settle(purchase);
        throw error;
      }
      const look = async (): Promise<boolean> => hasArrived(await ware.look(question.since), question);
      return (await this.#arrives(look, AFTER_LOSS_MS)) ? this.#paid(key, 'now') : { is: 'unknown', error: error as ApiError };
    }
  }

  async #throughChannel<A extends Answer>(purchase: Purchase<A>, chargeWayIndex: number): Promise<End<A>> {
    const { key, ware, choice, counter, question } = purchase;
    const order = accepted(await ware.order?.(choice, chargeWayIndex));
    if (!order?.key) throw systemError();
    const isStill = (): boolean => counter.isHere() && this.#isUser(key);
    // No payment page opens above the page that came next.
    if (!isStill()) return { is: 'givenUp' };
    this.#ports.questions.set(key, { ...question, ordered: true });
    this.#ports.busy(false);
    counter.ordered?.();

    const back = this.#ports.comesBack(counter.isHere);
    this.#running.set(key, back.forget);
    const answer = this.#ports.open(chargeWayIndex, order.key, order.id, key);
    const result = await Promise.race([answer, back.end.then(() => this.#ports.wait(SILENT_MS))]);
    if (result?.status === PayStatus.redirect) await back.end;
    back.forget();
    const isReported = result?.status === PayStatus.success;
    if (result && !isReported && !OPEN_ENDS.includes(result.status)) return this.#reply(purchase, result);

    // A phone that wakes up often loses its first request.
    const standing = (): Promise<Standing> =>
      ware.look(question.since).catch((error: unknown) => (isLost(error) ? {} : Promise.reject(error as ApiError)));
    const look = async (): Promise<boolean> => (await this.#ports.isPaid(key)) || hasArrived(await standing(), question);
    const looks = [AFTER_RETURN_MS, ...Array.from({ length: (ware.looks ?? 1) - 1 }, () => BETWEEN_LOOKS_MS)];
    // Who has left finds it at his next visit.
    if (isStill()) {
      this.#ports.busy(true, true);
      if (await this.#arrives(ware.isPaid ?? look, isReported && !ware.isPaid ? AFTER_LOSS_MS : looks))
        return { ...this.#paid(key, 'now'), onPage: result?.status === PayStatus.redirect };
    }
    // Some wares are there only once the server says so, whatever the payment app reports.
    if (isReported && !ware.isPaid) return this.#reply(purchase, result);
    if (isReported) this.#ports.questions.set(key, { ...question, ordered: true, reported: true });
    if (!result) {
      // It says nothing about an order that followed.
      const isLast = (): boolean => (this.#ports.questions.get(key)?.at ?? question.at) === question.at;
      const isNews = ({ status }: PayResult): boolean => !OPEN_ENDS.includes(status) && this.#isUser(key) && isLast();
      void answer.then(late => isNews(late) && counter.later?.(this.#reply(purchase, late)));
    }
    return { is: 'unknown' };
  }

  #reply<A extends Answer>(purchase: Purchase<A>, { status, msg }: PayResult): End<A> {
    const { key, earlier } = purchase;
    const question = this.#ports.questions.get(key);
    if (status === PayStatus.success) {
      const end = this.#paid<A>(key, 'now');
      // Until the server knows it too, the next tap would pay again.
      if (question) this.#ports.questions.set(key, { ...question, told: true, reported: true });
      return end;
    }
    if (status !== PayStatus.cancel) {
      // An error may hide a payment: the next try looks first, but nothing is said to be under way.
      if (question) this.#ports.questions.set(key, { ...question, ordered: !!earlier });
      return { is: 'refused', error: { errorCode: 'channel', errorMsg: msg || '支付失败' }, status };
    }
    this.#settle(purchase);
    return { is: 'givenUp', msg };
  }

  /** It is certain that this one wasn't paid. */
  #settle<A extends Answer>({ key, earlier }: Purchase<A>): void {
    // One that has been answered meanwhile isn't asked again.
    if (earlier && this.#ports.questions.get(key)) this.#ports.questions.set(key, earlier);
    else this.#ports.questions.remove(key);
  }

  async #arrives(look: () => Promise<boolean>, delays: number[]): Promise<boolean> {
    try {
      for (const delay of delays) {
        await this.#ports.wait(delay);
        if (await look()) return true;
      }
    } catch (error) {
      console.error('The line is still down', error);
    }
    return false;
  }

  #paid<A>(key: string, when: Paid['when'], answer?: A): Paid<A> {
    if (when !== 'before') this.#news.set(key, this.#ports.now());
    this.#ports.questions.remove(key);
    return { is: 'paid', when, answer };
  }

  /** A payment of which nobody knew has arrived. Whoever finds it first tells of it. */
  #late<A>(key: string): Paid<A> {
    const question = this.#ports.questions.get(key);
    return this.#paid(key, question && !question.told && !this.#isAnswered(key, question) ? 'later' : 'before');
  }

  /** One payment of a ware at a time. */
  async #alone<A>(key: string, live: () => Promise<End<A>>): Promise<End<A>> {
    this.#running.set(key, () => undefined);
    try {
      return await live();
    } catch (error) {
      return { is: 'refused', error: error as ApiError };
    } finally {
      this.#ports.busy(false);
      this.#running.delete(key);
    }
  }

  /** The next user of this phone has bought nothing yet. */
  #key({ name }: Pick<Ware, 'name'>): string {
    return `${this.#ports.user() ?? ''} ${name}`;
  }

  /** Still the one who tapped. */
  #isUser(key: string): boolean {
    return key.startsWith(`${this.#ports.user()} `);
  }
}

const hasArrived = ({ isHis, lastOrder = 0 }: Standing, { since }: Question): boolean => !!isHis || lastOrder > since;
