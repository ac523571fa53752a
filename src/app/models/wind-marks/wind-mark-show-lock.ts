/*
 * Shows the button for a locked wind mark and carries out the unlock it offers. `unlockWay` works
 * out one way from the mark, the host, the match status, the membership and the use of the free
 * unlock; the button's look, its text and the click handler all follow that value. A click leads
 * to a free unlock, a membership purchase or a sale through the cashier. These paths come together
 * in `#renew`, which refreshes membership and free unlocks and then emits `unlockSuccess`. The
 * mark itself is never changed here: the host has to bring a new one.
 */
import { Component, computed, DestroyRef, inject, input, linkedSignal, output } from '@angular/core';

import { isRefused } from '@app/core/http/answers';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import type { VipInfo } from '@app/core/root/user-info';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { untilShown } from '@app/core/screens/until-shown';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { openVipPurchase, VipService } from '@app/vip';
import { Cashier, type Sale } from '@app/wallet';

import { matchPrice, type ModelPrice } from '../catalog/model-records';
import { WIND_MARK } from '../catalog/model-types';
import { SpecialService } from '../catalog/special-service';
import { HOST, unlockWay } from './unlock-way';
import type { WindMarkInfo } from './wind-mark-info';
import { WindMarkService } from './wind-mark-service';
import { windMarkWare } from './wind-mark-ware';

const WIND_MARK_COUPONS = 4;
const FOR_WIND_MARKS = 1;
const UNLOCKED = '恭喜您解锁成功';
/**
 * Partial, because a host without an entry reports nothing for a free unlock.
 */
const FREE_KEYS: Partial<Record<number, string>> = { [HOST.dayList]: 'zjfxbpage-mfjssgyc', [HOST.match]: 'zqbd-zjianjia-zjfxb-mfjssgyc' };

/** Opens a locked wind mark in the way that is open to the user right now. */
@Component({
  selector: 'wind-mark-show-lock',
  template: `
    @if (from() === host.dayList) {
      <p>
        <em>{{ windMark()?.tjExpertCount }}</em>位专家推荐结果分布
      </p>
    }
    @if (label(); as label) {
      <button
        class="k-btn"
        [class.is-pay]="way() !== 'later' && way() !== 'free'"
        [class.is-quiet]="way() === 'free'"
        [class.is-offer]="offersPrice()"
        [disabled]="way() === 'later' || unlock.busy()"
        (click)="unlock()"
      >
        {{ label }}
        @if (offersPrice()) {
          <small
            >低至<b>{{ vipPrice() }}</b
            >元/天</small
          >
        }
      </button>
    }
  `,
  styles: `
    :host {
      display: block;
      text-align: center;
    }
    p {
      margin-bottom: var(--k-2);
      font-size: var(--k-fs-note);
      color: var(--k-text-3);
    }
    em {
      font-style: normal;
      font-weight: var(--k-strong);
      color: var(--k-red);
    }
    .k-btn {
      height: var(--k-hit);
      font-size: var(--k-fs-body);
    }
    .is-offer {
      justify-content: space-between;
    }
    small {
      font-size: var(--k-fs-meta);
      font-weight: var(--k-regular);
    }
    small b {
      font-size: var(--k-fs-lead);
    }
  `,
})
export class WindMarkShowLockComponent {
  readonly #windMarks = inject(WindMarkService);
  readonly #special = inject(SpecialService);
  readonly #cashier = inject(Cashier);
  readonly #vip = inject(VipService);
  readonly #root = inject(RootService);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #statistics = inject(StatisticsService);
  readonly #destroyRef = inject(DestroyRef);
  protected readonly host = HOST;

  readonly windMark = input<WindMarkInfo>();
  readonly qtMatchId = input.required<number | string>();
  /** 1 football, 2 basketball. */
  readonly qiuFlag = input.required<number>();
  readonly matchStatus = input<number>();
  readonly from = input.required<number>();
  /**
   * May be missing: `#buy` then loads the prices itself before it sells.
   */
  readonly price = input<ModelPrice>();
  /** What a day of membership costs, in yuan. */
  readonly vipPrice = input('');
  /** The marks are to be read again. */
  readonly unlockSuccess = output();

  /**
   * Follows the host's price, yet `#loadPrices` can write over it. A new value from the host
   * replaces what was loaded.
   */
  readonly #prices = linkedSignal(() => this.price());
  /**
   * Both halves are needed: a membership left in the user record doesn't count once the login is
   * gone.
   */
  readonly #isMember = computed(() => this.#root.isVipNow() !== 0 && this.#login.isLogin());
  readonly #price = computed(() => matchPrice(this.#prices() ?? {}, this.#isMember()));
  protected readonly way = computed(() =>
    unlockWay(this.windMark(), {
      sport: this.qiuFlag(),
      from: this.from(),
      matchStatus: this.matchStatus(),
      isMember: this.#isMember(),
      freeIsUsed: this.#windMarks.freeIsUsed(),
    }),
  );
  /**
   * The daily price appears only beside the membership offer on the match page, and only when the
   * host gave one; the blank default hides it.
   */
  protected readonly offersPrice = computed(() => this.way() === 'membership' && this.from() === HOST.match && !!this.vipPrice());
  /**
   * An empty label removes the whole button, since the template tests it before drawing anything.
   */
  protected readonly label = computed(() => {
    const free = this.#vip.windMarksPerDay();
    switch (this.way()) {
      case 'later':
        return '请完场后再查看';
      case 'free':
        return '免费解锁';
      case 'memberPrice':
      case 'fullPrice':
        // With a price of 8 this reads "8金币解锁结果". Before any price is known the number is simply
        // left out, and the click loads it.
        return `${this.#price() ?? ''}金币解锁结果`;
      case 'membership':
        return this.from() === HOST.match ? `会员每日免费解锁${free}场比赛` : `会员免费解锁${free}场比赛`;
      default:
        return '';
    }
  });

  constructor() {
    // Hands over a function, not a finished sale, so that each call builds the sale from the mark
    // and price of that moment. Without a mark there is nothing to sell and it answers undefined.
    this.#cashier.watch(() => {
      const mark = this.windMark();
      return mark && this.#sale(mark);
    });
  }

  /**
   * `oneAtATime` also provides the `busy` state that disables the button in the template. Mark and
   * way are read once, before anything is awaited, so the branch taken is the one the button
   * showed when it was tapped.
   */
  protected readonly unlock = oneAtATime(async () => {
    const mark = this.windMark();
    const way = this.way();
    // Stands before the login check, so a tap that only leads to the login is counted too.
    if (way === 'free') this.#reportFree();
    // The order matters: `checkAndToLogin` comes last, so nobody is sent to the login when there
    // is no mark or no way to unlock it.
    if (!mark || !way || way === 'later' || this.#login.checkAndToLogin()) return;
    if (way === 'free') await this.#unlockFree(mark);
    else if (way === 'membership') {
      const { success } = await openVipPurchase(this.#alert, { from: FOR_WIND_MARKS });
      // A purchase that was not completed leaves everything as it was, without a message.
      if (!success) return;
      void this.#alert.msg(UNLOCKED);
      await this.#renew();
    } else await this.#buy(mark);
  });

  async #unlockFree(mark: WindMarkInfo): Promise<void> {
    try {
      const answer = await this.#windMarks.unLocking(this.qiuFlag(), mark);
      // A refusal arrives as an ordinary answer. Throwing it sends it down the same path as a
      // failed request: the user is told, and the state is read again.
      if (isRefused(answer)) throw answer;
      if (!answer.isSuccess) return;
      void this.#alert.msg(UNLOCKED);
      // Not awaited, so the button is no longer busy while the marks are read again. `#renew`
      // answers true here only when this component has been destroyed.
      void untilShown(() => this.#renew());
    } catch (error) {
      void tellFailure(this.#alert, error);
      // The failure may mean that the state shown was out of date, so it is renewed once even
      // though nothing was unlocked.
      await this.#renew();
    }
  }

  async #buy(mark: WindMarkInfo): Promise<void> {
    // Both are taken before the first wait. Taken later, they could not tell that the way or the
    // page had changed in the meantime.
    const [way, isHere] = [this.way(), this.#nav.onThisPage()];
    if (!this.#prices()) await this.#loadPrices();
    // `#loadPrices` swallows its failure, so the prices have to be checked again. The sale is also
    // dropped when the user left the page during the loading.
    if (!this.#prices() || !isHere()) return;
    await this.#cashier.sell(this.#sale(mark), {
      text: '解锁该场比赛',
      purse: async () => {
        // A missing balance counts as 0 coins. The unlock info is fetched alongside it because
        // `way` depends on `freeIsUsed`: if it was 'fullPrice' at the tap and is 'free' by now,
        // the comparison below fails and the cashier gets undefined instead of a balance.
        const [{ ableBalance = 0 }] = await Promise.all([this.#windMarks.checkMoney(), this.#windMarks.getWindMarkUnlockInfo()]);
        // A list may stand open over midnight, when others are free again.
        return this.way() === way ? { gildo: ableBalance } : undefined;
      },
      coupons: { category: WIND_MARK_COUPONS },
    });
  }

  /**
   * Resolves even on failure and then keeps the earlier prices, so callers must look at `#prices`
   * afterwards.
   */
  async #loadPrices(): Promise<void> {
    try {
      this.#prices.set(await this.#special.queryModelVipPrice(WIND_MARK));
    } catch {
      void this.#alert.msg('获取会员单场价格失败，请重试');
    }
  }

  #sale(mark: WindMarkInfo): Sale {
    const match = { qtMatchId: this.qtMatchId(), sport: this.qiuFlag() };
    // Saves the record first and reads the membership second. The other way round, the price would
    // be chosen by the old record.
    const isMember = (vipInfo?: VipInfo): boolean => {
      this.#root.saveVipInfo(vipInfo);
      return this.#isMember();
    };
    return {
      ...windMarkWare(this.#windMarks, this.#special, mark, match, this.#price(), isMember),
      sold: 'windMark',
      // Without a payment the price itself may be out of date, so it is loaded before the rest is
      // renewed.
      renew: async paid => {
        if (!paid) await this.#loadPrices();
        return this.#renew();
      },
    };
  }

  /** Today's free one may have been used on another phone, and a membership ends by the clock. True once no lock is left. */
  async #renew(): Promise<boolean> {
    // `allSettled`, because one failed request must not keep the host from reading the marks
    // again.
    await Promise.allSettled([this.#vip.refreshVipInfo(), this.#windMarks.getWindMarkUnlockInfo()]);
    // The component may have gone during the wait, and Angular throws when a destroyed output
    // emits.
    if (this.#destroyRef.destroyed) return true;
    this.unlockSuccess.emit();
    return false;
  }

  #reportFree(): void {
    const key = FREE_KEYS[this.from()];
    if (key) this.#statistics.reportTap(key);
  }
}
