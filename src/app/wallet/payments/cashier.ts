import { DestroyRef, inject, Injectable, signal, type WritableSignal } from '@angular/core';

import type { ApiAnswer } from '@app/core/http/answers';
import { type ApiError, isLoggedOut, isLost, systemError } from '@app/core/http/api-error';
import { fieldTypes, withTypes } from '@app/core/http/typed-fields';
import { forEachUser } from '@app/core/login/for-each-user';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { untilShown } from '@app/core/screens/until-shown';

import { CouponService } from '../coupons/coupon-service';
import { openCoinPayConfirm } from '../pay-sheet/coin-pay-confirm';
import { OfferType } from '../pay-sheet/pay-type';
import { openPaymentOutcome } from '../results/payment-outcome';
import { appPorts } from './app-ports';
import { PayStatus } from './payment-types';
import { type Choice, type End, OUTDATED, type Paid, PAYING, Purchases } from './purchase';
import type { Offered, PaySheet, Purse, Sale, Till } from './sale';
import { CHANNEL, QUESTION, SCREEN, tooFewCoins, toldOf } from './told';

type Answer = ApiAnswer | null | undefined;

/** An order that was left on a payment page is looked for after this time. */
const FIND_AFTER_MS = 2000;
const PENDING = '支付结果查询中，如您已支付成功，请过几分钟再来查看结果';

/** As the servers word it. */
const isShort = (error: { errorCode?: unknown }): boolean =>
  ['need_charge', '101', 'wallet.not.enough'].includes(String(error.errorCode).trim());

/** Servers write numbers as text too, and "100" comes before "28". */
const PURSE_FIELDS = fieldTypes({ numbers: ['gildo', 'pkgNum', 'memPkgId', 'zkkNum', 'zkkId', 'zkkWorth'] });

/** The server said no: neither was a login missing or the line down, nor does the same payment run already. */
const isDenied = (error: ApiError): boolean => !isLoggedOut(error) && !isLost(error) && error.errorCode !== PAYING;

/** Offline the screen keeps what it shows. */
const renewed = async <A extends Answer>(sale: Sale<A>): Promise<unknown> => {
  try {
    return await sale.renew();
  } catch (error) {
    console.error('Not loaded anew', error);
    return undefined;
  }
};

/** Where everything is paid: asks how, lets `Purchases` pay, and tells what came of it. */
@Injectable({ providedIn: 'root' })
export class Cashier {
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #coupons = inject(CouponService);
  readonly #purchases = new Purchases(appPorts());
  /** What the living screens sell. */
  readonly #onSale = new Set<() => Sale | undefined>();
  /** What was tapped last. */
  #wanted?: Pick<Sale, 'name'>;
  /** The sheets that stand. */
  readonly #offers = new Set<{ name: string; isOver: WritableSignal<boolean> }>();

  /** Opens the pay sheet. Ends once it is closed: a payment page may still be open then. */
  async sell<A extends Answer>(sale: Sale<A>, offered: Offered): Promise<void> {
    const isHere = this.#nav.onThisPage();
    const { opened } = this.#alert;
    const began = Date.now();
    this.#wanted = sale;
    // Offered once more, he would pay for it twice.
    if (sale.again && (await this.find(sale, isHere))) return;
    const ask = async (): Promise<Purse | undefined> => withTypes(await offered.purse(), PURSE_FIELDS);
    let purse: Purse | undefined;
    try {
      // Nothing is sold at a price that nobody told.
      if (sale.price == null) throw systemError();
      purse = await ask();
    } catch (error) {
      void tellFailure(this.#alert, error);
      return;
    }
    // The sheet of one match looks like that of the next, and says nothing of what else he may have opened.
    if (!purse || !isHere() || this.#wanted !== sale || opened !== this.#alert.opened) return;
    const pay = (choice: Choice, sheet: PaySheet): Promise<void> => this.pay(sale, choice, { isHere, began, sheet });
    const offer = { name: sale.name, isOver: signal(false) };
    this.#offers.add(offer);
    const { isOver } = offer;
    await openCoinPayConfirm(this.#alert, { sale, offered: { ...offered, purse: ask }, purse, pay, isOver });
    this.#offers.delete(offer);
  }

  /** Pays what has no sheet, or was chosen on one. Ends when it is paid or not, or a channel has taken over. */
  async pay<A extends Answer>(sale: Sale<A>, choice: Choice, { isHere, began, anyway, sheet }: Partial<Till> = {}): Promise<void> {
    const till = { isHere: isHere ?? this.#nav.onThisPage(), began, sheet, choice };
    const tell = (end: End<A>): Promise<void> => this.#tell(sale, end, till);
    await new Promise<void>(resolve => {
      const ordered = (): void => {
        // What has to be asked for again and again is asked for below its sheet.
        if (!sale.isPaid) sheet?.close();
        resolve();
      };
      const end = this.#purchases.buy(sale, choice, { isHere: till.isHere, began, anyway, ordered, later: end => void tell(end) });
      void end.then(tell).finally(resolve);
    });
  }

  /** Call it in the constructor of what sells: it learns of what is paid elsewhere, and tells of a payment that was left open. */
  watch(saleOf: () => Sale | undefined): void {
    const isHere = this.#nav.onThisPage();
    // What is paid on this page is settled by its next tap.
    const openedAt = Date.now();
    let timer: ReturnType<typeof setTimeout>;
    const soon = (): void => {
      clearTimeout(timer);
      timer = setTimeout(() => void this.find(saleOf(), isHere, openedAt), FIND_AFTER_MS);
    };
    soon();
    forEachUser(soon);
    this.#onSale.add(saleOf);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(timer);
      this.#onSale.delete(saleOf);
    });
  }

  /** The same at once. True when it has arrived and the user was told, here or by another look at the same moment. */
  async find<A extends Answer>(sale: Sale<A> | undefined, isHere = this.#nav.onThisPage(), before?: number): Promise<boolean> {
    const till = { isHere };
    const end = sale && (await this.#purchases.find(sale, before));
    const isPaid = end?.is === 'paid';
    if (end && !(isPaid && end.when === 'before')) await this.#tell(sale, end, till);
    return isPaid;
  }

  /** See `Purchases`. */
  forget(name: string): boolean {
    return this.#purchases.forget({ name });
  }

  async offerCoins({ sold, chargeParams }: Pick<Sale, 'sold' | 'chargeParams'>, price: number, balance?: number): Promise<void> {
    const question = tooFewCoins(sold, price, balance);
    const wants = question
      ? await this.#alert.ask(...question)
      : (await openPaymentOutcome(this.#alert, { kind: 'short', price, ableBalance: balance })) === 'charge';
    if (wants) await this.#nav.push('ChargePage', chargeParams);
  }

  async #tell<A extends Answer>(sale: Sale<A>, end: End<A>, till: Till): Promise<void> {
    const told = toldOf(sale.sold);
    let isAsked = false;
    switch (end.is) {
      case 'paid': {
        till.sheet?.close();
        this.#withdraw(sale);
        this.#root.setUserInfoNeedUpdate();
        this.#coupons.refreshCouponList().catch(() => undefined);
        // Until the screen shows it as his, it can be tapped again.
        const shown = this.#show(sale, end).then(() => this.#withdraw(sale));
        if (end.when !== 'before') {
          const later = end.when === 'later' ? told.later : undefined;
          // Below what he came to see.
          if (later || told.paid !== SCREEN) void this.#alert.msg(later ?? `${told.paid}${sale.title ?? ''}`, undefined, 'bottom');
          if (told.paid === SCREEN) await sale.screen?.(end, till);
        }
        return shown;
      }
      case 'givenUp':
        if (told.givenUp === CHANNEL && end.msg) void this.#alert.msg(end.msg);
        return;
      case 'refused':
        return this.#tellRefusal(sale, end, till);
      case 'unknown':
        this.#root.setUserInfoNeedUpdate();
        if (end.error) {
          // It has been looked for already.
          void tellFailure(this.#alert, end.error);
          return;
        }
        if (end.earlier && till.choice) {
          if (till.isHere() && (await this.#alert.ask(`${PENDING}；尚未支付，可继续支付`, '继续支付', '手动刷新'))) {
            return this.pay(sale, till.choice, { ...till, anyway: true });
          }
          isAsked = true;
        } else if (told.unknown === QUESTION) {
          if (till.isHere() && !(await this.#looksAgain(sale, till))) return;
          isAsked = true;
        } else if (!till.choice) {
          // Who comes back later may have given up long ago. And a page that is loaded anew looks again.
          return;
        } else if (told.unknown === SCREEN && till.isHere()) await sale.screen?.(end, till);
    }
    // It may have arrived while he read.
    const found = await this.#purchases.find(sale);
    if (found?.is === 'paid') return this.#tell(sale, found, till);
    if ((await renewed(sale)) === true) till.sheet?.close();
    else if (isAsked && till.isHere()) void this.#alert.msg('暂未查到支付结果，请稍后再试');
  }

  /** Also on a page that the user has opened since the tap. */
  async #show<A extends Answer>(sale: Sale<A>, paid: Paid<A>): Promise<void> {
    await untilShown(() => sale.renew(paid));
    const others = [...this.#onSale].map(saleOf => saleOf()).filter(other => other?.name === sale.name);
    await Promise.all(others.map(other => untilShown(() => other?.renew(paid as Paid))));
  }

  /** What has become his on another road is offered no more. */
  #withdraw({ again, name }: Pick<Sale, 'again' | 'name'>): void {
    if (again) return;
    if (this.#wanted?.name === name) this.#wanted = undefined;
    for (const offer of this.#offers) if (offer.name === name) offer.isOver.set(true);
  }

  async #tellRefusal<A extends Answer>(sale: Sale<A>, end: End<A> & { is: 'refused' }, till: Till): Promise<void> {
    const { denied, refused } = toldOf(sale.sold);
    const { error, status } = end;
    const { choice, sheet } = till;
    if (status !== undefined) {
      if (refused === SCREEN) await sale.screen?.(end, till);
      else if (refused === CHANNEL) void this.#alert.msg(error.errorMsg);
      else if (refused && status === PayStatus.error) void this.#alert.msg(refused);
    } else if (isShort(error) && sale.sold !== 'withdrawal') {
      const { amount, ableBalance, balance = ableBalance } = error as { amount?: number; ableBalance?: number; balance?: number };
      // With the coins that there really are the sheet offers the channels.
      if (denied === SCREEN && (await sheet?.lacks(balance))) return;
      sheet?.close();
      await renewed(sale);
      if (till.isHere()) await this.offerCoins(sale, amount ?? choice?.price ?? 0, balance);
    } else {
      const isOutdated = error.errorCode === OUTDATED;
      // What may be bought again stays on sale, and all else where a coupon or card may be at fault alone.
      const hadOffer = choice?.offerId !== undefined && choice.payType !== OfferType.activity;
      const isOver = isDenied(error) && (isOutdated || !(sale.again || hadOffer));
      if (isOver) sheet?.close();
      if (isOver && denied === SCREEN && !isOutdated && till.isHere()) await sale.screen?.(end, till);
      else void tellFailure(this.#alert, error);
      if (!isDenied(error)) return;
      if ((await renewed(sale)) === true) sheet?.close();
      else if (!isOver && hadOffer) await sheet?.renew();
    }
  }

  async #looksAgain(sale: Pick<Sale, 'name'>, { isHere }: Till): Promise<boolean> {
    const looks = await this.#alert.ask(PENDING, '手动刷新', '我知道了');
    // Who was called away from it is asked once more at his next visit.
    if (isHere()) this.#purchases.asked(sale);
    return looks;
  }
}
