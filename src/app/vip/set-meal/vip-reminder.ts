/*
 * Shows the membership offer as a sheet and answers with the page that the user picks.
 * `openVipReminder` hands the loaded offer to the sheet, and the buttons close it with a page
 * name. The caller does the navigation, so the sheet itself needs no knowledge of it.
 */
import { Component, computed, inject, input } from '@angular/core';

import { AlertService } from '@app/core/overlays/alert-service';
import { Sheet } from '@app/ui/sheet/sheet';

import { VipPrice } from '../vip-level';
import type { VipWealConfig } from '../vip-types';

/**
 * These are names of pages: `SetMealPurchase` pushes the answer as it is, so they must match the
 * navigation.
 */
type Answer = 'VipChannel' | 'VipPurchase';

/** Tells who is about to buy a small package that the membership holds more. */
@Component({
  selector: 'vip-reminder',
  imports: [Sheet],
  template: `
    @let weals = offer().wealList ?? [];
    <k-sheet heading="支付提示" (dismiss)="close()">
      <h3>还买3次专家套餐，你已经out了</h3>
      <p class="lead">现在开通红单会员，还送Velqo会员</p>
      <div class="k-night offer">
        <ul>
          <li>红单会员每月{{ weals[1]?.count ?? 0 }}次足篮球专家套餐</li>
          <li>{{ weals[2]?.count ?? 0 }}次会员专属五折</li>
          <li>赠送价值￥{{ dataVipValue }}的Velqo会员</li>
        </ul>
        <p>
          <b>低至{{ perDay() }}/天</b><s>立省{{ saved() }}</s>
        </p>
      </div>
      <button class="k-btn is-plain" sheetFoot (click)="close('VipChannel')">了解详情</button>
      <button class="k-btn is-pay" sheetFoot (click)="close('VipPurchase')">立即开通</button>
    </k-sheet>
  `,
  styles: `
    h3 {
      font-size: var(--k-fs-lead);
      font-weight: var(--k-strong);
      text-align: center;
    }

    .lead {
      margin-bottom: var(--k-3);
      color: var(--k-text-2);
      text-align: center;
    }

    .offer {
      display: flex;
      align-items: center;
      gap: var(--k-3);
      margin-bottom: var(--k-2);
      padding: var(--k-4);
      border-radius: var(--k-r-l);
    }

    ul {
      flex: 1;
      margin: 0;
      padding: 0;
      list-style: none;
      font-size: var(--k-fs-note);
      line-height: 24px;
    }

    .offer p {
      display: grid;
      justify-items: end;
      color: var(--k-gold-night);
    }

    s {
      font-size: var(--k-fs-meta);
      color: var(--k-on-night-2);
    }
  `,
})
class VipReminder {
  readonly #alert = inject(AlertService);
  readonly offer = input.required<VipWealConfig>();
  readonly modalId = input('');

  protected readonly dataVipValue = VipPrice.getDataVipSumPrice();
  /**
   * Counts a month as 30 days and keeps two decimals: a price of 99 gives "3.30", a missing one
   * "0.00".
   */
  protected readonly perDay = computed(() => ((this.offer().vipPrice ?? 0) / 30).toFixed(2));
  /**
   * The first entry of `wealList` carries the sums, while the template takes its counts from the
   * second and third. Missing sums count as 0. The membership's own price is taken off the total
   * worth, so the figure is what the user gains beyond what he pays.
   */
  protected readonly saved = computed(() => {
    const { vipPrice = 0, wealList } = this.offer();
    const { discountPriceSum = 0, setMealPriceSum = 0 } = wealList?.[0] ?? {};
    return VipPrice.getSuperVipSumPrice(discountPriceSum, setMealPriceSum) - vipPrice;
  });

  /**
   * Dismissing the sheet passes no page, and the caller then stays where it is.
   */
  protected close(page?: Answer): void {
    void this.#alert.closeDialog(this.modalId(), page);
  }
}

/** Answers the page that the user wants to see. */
export function openVipReminder(alertService: AlertService, offer: VipWealConfig): Promise<Answer | undefined> {
  return alertService.createModal(VipReminder, { offer }, true, 'vip-reminder');
}
