import { computed, Component, DestroyRef, inject, input, output } from '@angular/core';

import { isRefused } from '@app/core/http/answers';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { openVipPurchase, VipService } from '@app/vip';

import type { ModelPrice } from '../catalog/model-records';
import { ModelPayment, type PaymentEnd } from '../purchase/model-payment';
import { CHECK_AFTER_MS } from '../purchase/model-subscription-base';
import { HOST, unlockWay } from './unlock-way';
import type { WindMarkInfo } from './wind-mark-info';
import { WindMarkService } from './wind-mark-service';

const WIND_MARK_COUPONS = 4;
const FOR_WIND_MARKS = 1;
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
  readonly #payment = inject(ModelPayment);
  readonly #vip = inject(VipService);
  readonly #root = inject(RootService);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #statistics = inject(StatisticsService);
  readonly #left = new AbortController();
  protected readonly host = HOST;

  readonly windMark = input<WindMarkInfo>();
  readonly qtMatchId = input.required<number | string>();
  /** 1 football, 2 basketball. */
  readonly qiuFlag = input.required<number>();
  readonly matchStatus = input<number>();
  readonly from = input.required<number>();
  readonly price = input<ModelPrice>();
  /** What a day of membership costs, in yuan. */
  readonly vipPrice = input('');
  /** The marks are to be read again. */
  readonly unlockSuccess = output();

  protected readonly way = computed(() =>
    unlockWay(this.windMark(), {
      sport: this.qiuFlag(),
      from: this.from(),
      matchStatus: this.matchStatus(),
      isMember: this.#root.isVipNow() !== 0 && this.#login.isLogin(),
      freeIsUsed: this.#windMarks.freeIsUsed(),
    }),
  );
  protected readonly offersPrice = computed(() => this.way() === 'membership' && this.from() === HOST.match && !!this.vipPrice());
  protected readonly label = computed(() => {
    const { price = '', noVipPrice = '' } = this.price() ?? {};
    const free = this.#vip.windMarksPerDay();
    switch (this.way()) {
      case 'later':
        return '请完场后再查看';
      case 'free':
        return '免费解锁';
      case 'memberPrice':
        return `${price}金币解锁结果`;
      case 'fullPrice':
        return `${noVipPrice}金币解锁结果`;
      case 'membership':
        return this.from() === HOST.match ? `会员每日免费解锁${free}场比赛` : `会员免费解锁${free}场比赛`;
      default:
        return '';
    }
  });

  constructor() {
    // An order that was left on a payment page may have been paid since.
    const timer = setTimeout(() => void this.#checkOrder(), CHECK_AFTER_MS);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(timer);
      this.#left.abort();
    });
  }

  protected readonly unlock = oneAtATime(async () => {
    const mark = this.windMark();
    const way = this.way();
    if (way === 'free') this.#reportFree();
    if (!mark || !way || way === 'later' || this.#login.checkAndToLogin()) return;
    if (way === 'free') await this.#unlockFree(mark);
    else if (way === 'membership') {
      const { success } = await openVipPurchase(this.#alert, { from: FOR_WIND_MARKS });
      if (success) await this.#finish('paid');
    } else await this.#buy(mark, way === 'memberPrice' ? this.price()?.price : this.price()?.noVipPrice);
  });

  async #unlockFree(mark: WindMarkInfo): Promise<void> {
    try {
      const answer = await this.#windMarks.unLocking(this.qiuFlag(), mark);
      if (isRefused(answer)) throw answer;
      if (answer.isSuccess) await this.#finish('paid');
    } catch (error) {
      void tellFailure(this.#alert, error);
      // It may have been used on another phone.
      await this.#windMarks.getWindMarkUnlockInfo();
    }
  }

  async #buy(mark: WindMarkInfo, price: number | undefined): Promise<void> {
    // The price has not come yet.
    if (price === undefined) return;
    const end = await this.#payment.buy(
      {
        sheet: { page: 'windMark', pageType: 2, price, category: WIND_MARK_COUPONS },
        id: mark.id,
        name: `wind mark ${mark.id}`,
        isBought: async () => {
          const matchId = this.qtMatchId();
          return (await this.#windMarks.queryWindMarkByFixId(matchId, this.qiuFlag())).windMark?.[String(matchId)]?.unlock === 1;
        },
        failed: '解锁风向标失败!',
        balance: () => this.#windMarks.checkMoney(),
        payWithCoins: offerId => this.#windMarks.payByGildo(mark, offerId),
        order: (way, offerId) => this.#windMarks.payForWindmarkr(mark, way, offerId),
      },
      this.#left.signal,
    );
    await this.#finish(end);
  }

  async #checkOrder(): Promise<void> {
    const mark = this.windMark();
    if (mark) await this.#finish(await this.#payment.check(mark.id));
  }

  async #finish(end: PaymentEnd): Promise<void> {
    if (!end) return;
    await this.#windMarks.getWindMarkUnlockInfo();
    if (this.#left.signal.aborted) return;
    if (end === 'paid') void this.#alert.msg('恭喜您解锁成功');
    this.unlockSuccess.emit();
  }

  #reportFree(): void {
    const key = FREE_KEYS[this.from()];
    if (key) this.#statistics.reportTap(key);
  }
}
