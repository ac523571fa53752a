/*
 * Opens the purchase as a popup over whatever screen asks for it and answers whether he bought.
 * `openVipPurchase` hands the request on under the names of the component's inputs, and `from` and
 * `dataType` then pick the heading and the lines above the packages. Loading, choosing and paying
 * run in the base class, which calls `done` once a purchase has been welcomed. While `paying` is
 * set the sheet is only made invisible, because the component has to live on to finish the sale
 * and give its answer.
 */
import { Component, computed, inject, input, type OnInit, signal } from '@angular/core';

import { formatDate } from '@app/core/dates/date-format';
import type { AlertService } from '@app/core/overlays/alert-service';
import type { VipInfo } from '@app/core/root/user-info';
import { RfcDirective } from '@app/core/statistics/rfc';
import { Icon } from '@app/ui/icon/icon';
import { Sheet } from '@app/ui/sheet/sheet';

import { VipLevel } from '../vip-level';
import { VipService } from '../vip-service';
import { VIP_ON_SALE, type VipAd } from '../vip-types';
import { VipPackages } from './vip-packages';
import { VipPurchaseBase } from './vip-purchase-base';

export interface VipPurchaseRequest {
  /** Where it is opened: 0 the member's renewal, 1 wind marks, 2 a match's models, 3 the model list, 4 the member page. */
  from?: 0 | 1 | 2 | 3 | 4;
  /** The kind of data that the user wanted to see: 1 same odds, 2 Kelly, 3 dispersion, 4 exchange. */
  dataType?: number;
}

const DATA_NAMES: Record<number, string | undefined> = { 1: '历史同指', 2: '凯利方差', 3: '离散数据', 4: '必发指数' };
const HEADINGS = ['续费会员', '开通Velqo会员', '开通Velqo会员', '开通会员', '开通会员'];

/** Sells the membership over any screen. */
@Component({
  selector: 'vip-purchase-confirm',
  imports: [Sheet, Icon, RfcDirective, VipPackages],
  template: `
    <k-sheet [class.is-hidden]="paying()" [heading]="heading()" (dismiss)="close()">
      @for (line of lines(); track $index) {
        <p class="line">{{ line }}</p>
      }
      @if (renewAd(); as ad) {
        @if (ad.title) {
          <button class="k-text-btn" (click)="homeGo(ad)">{{ ad.title }}<k-icon name="chevron-forward" /></button>
        }
      }
      <vip-packages [list]="list" [(selected)]="selectedVip" />
      <div class="validity">
        @for (line of validity(); track $index) {
          <p>{{ line }}</p>
        }
      </div>
      <button
        class="k-btn is-pay"
        sheetFoot
        rfc="hydgpage-ljzf"
        [jsonParams]="{ price: reportedPrice() }"
        [disabled]="buy.busy()"
        (click)="buy()"
      >
        立即支付 {{ priceText() }}
      </button>
    </k-sheet>
  `,
  styles: `
    .is-hidden {
      visibility: hidden;
    }

    .k-text-btn {
      display: flex;
      margin: 0 auto;
    }

    .line {
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
      text-align: center;
    }

    .validity {
      min-height: 20px;
      padding: var(--k-3) 0 var(--k-1);
      font-size: var(--k-fs-meta);
      color: var(--k-text-3);
    }
  `,
})
class VipPurchaseConfirmComponent extends VipPurchaseBase implements OnInit {
  /**
   * The base keeps its own `VipService` in a `#` field, which a subclass can't reach, so it is
   * injected here again.
   */
  readonly #requests = inject(VipService);
  /**
   * A request without `from` leaves this at 0, so the popup then opens as the renewal.
   */
  readonly from = input(0);
  readonly dataType = input(0);
  readonly modalId = input('');

  protected readonly renewAd = signal<VipAd | undefined>(undefined);
  protected readonly heading = computed(() => HEADINGS[this.from()] ?? '开通会员');
  /**
   * Only 2 and 3 use the kind of data; an unknown `dataType` gives an empty label there. 4 falls
   * to the default and shows no lines.
   */
  protected readonly lines = computed(() => {
    const label = DATA_NAMES[this.dataType()] ?? '';
    const perDay = this.#requests.windMarksPerDay();
    switch (this.from()) {
      case 0:
        return this.isCurrent() ? ['选择续费时间：'] : [];
      case 1:
        return [`每日免费解锁${perDay}场专家风向标`, '会员专享特色数据、专家风向标、情报等多项权益'];
      case 2:
        return [`${label}任意看`, '会员专享独家情报、专家风向标等多项权益'];
      case 3:
        return [
          `免费查看${label}`,
          `每日可免费查看${perDay}场专家解读风向标`,
          '免费查看精选特色数据',
          '更丰富及专业的情报分析',
          '专享极限战绩、异动赛事、伤停身价等实用数据',
        ];
      default:
        return [];
    }
  });
  /**
   * A membership that has run out is passed as undefined, so the new term is counted from now and
   * not from its old end.
   */
  protected readonly validity = computed(() =>
    this.from() === 1 ? [] : validityLines(this.isCurrent() ? this.vipInfo() : undefined, this.selectedVip()?.month),
  );

  /**
   * The base loads the packages here, so its call must stay. The inputs aren't set yet in the
   * constructor, which is why `from` is read only now.
   */
  override ngOnInit(): void {
    super.ngOnInit();
    void this.#requests.initUnlockInfo();
    if (this.from() === 0) this.take(this.#requests.queryBuyVipRenewAd(), this.renewAd);
  }

  protected done(): void {
    this.close({ success: 1 });
  }

  /**
   * Dismissing the sheet calls this without an argument and so answers an empty object; only
   * `done` passes `success`.
   */
  protected close(answer: { success?: 1 } = {}): void {
    void this.alertService.closeDialog(this.modalId(), answer);
  }
}

/** Until when the membership will last; `current` is the one that still runs. */
export function validityLines(current: VipInfo | undefined, months: number | undefined, now = Date.now()): string[] {
  // Until a package is chosen there are no months to add, and the line ends after its colon.
  const until = (from: number): string => (months ? getDate(months, from) : '');
  if (!current) return [`开通后会员有效期至：${until(now)}`];
  const { vipMemberLevel: level = 0, endTime = now } = current;
  const name = VipLevel.getDescByIndex(level);
  // A renewal is added to the end of the running term, not to today: one month on an end of 5
  // March gives 5 April.
  if (level === VIP_ON_SALE)
    return [`您目前${name}有效期至：${formatDate(endTime, 'yyyy年MM月dd日')}`, `续费后有效期将延长至：${until(endTime)}`];
  // Any other level keeps what is left of its term beside the new membership. The levels listed
  // here are also told that the new one starts only after the old one ends.
  return [
    ...([1, 2, 3, 4, 6].includes(level) ? ['会员服务已升级，如继续订购，新会员将您在订购的老版会员有效期结束后生效'] : []),
    `如继续订购，订购成功后将变为新版Velqo会员，原${name}剩余有效期保留。`,
  ];
}

/** Some calendar months later. */
function getDate(months: number, from: number): string {
  const date = new Date(from);
  // `setMonth` carries days that the month lacks into the next one: 31 January 2026 plus 1 month
  // is 31 February, which becomes 3 March.
  date.setMonth(date.getMonth() + months);
  return formatDate(date.getTime(), 'yyyy年M月d日');
}

/** Answers `success` after a purchase, and nothing of the kind otherwise. */
export async function openVipPurchase(alertService: AlertService, request: VipPurchaseRequest = {}): Promise<{ success?: 1 }> {
  // A popup that closes without an answer gives an empty object, so callers can read `success`
  // without a check.
  const answer = await alertService.createModal<{ success?: 1 }>(VipPurchaseConfirmComponent, { ...request }, true, 'vip-purchase');
  return answer ?? {};
}
