import { Component, computed, input, output } from '@angular/core';

import { NavPushDirective } from '@app/core/navigation/nav-links';
import type { ProtocolAgreement } from '@app/service_center';
import { Icon } from '@app/ui/icon/icon';
import { type CouponPrice, PriceFoot } from '@app/wallet';

import type { PlanInfo } from '../data/plan-info';
import { PublishPlanEntryDirective } from '../publish/publish-plan-entry';

const OFFERS: Record<number, string> = { 1: '专家套餐', 2: '免费券', 3: '券后', 4: '折扣卡' };

/** The bar under a tip that is still closed: what opens it. */
@Component({
  selector: 'plan-foot',
  imports: [Icon, NavPushDirective, PriceFoot, PublishPlanEntryDirective],
  templateUrl: './plan-foot.html',
  styleUrl: './plan-foot.css',
})
export class PlanFoot {
  readonly plan = input.required<PlanInfo>();
  readonly agreement = input.required<ProtocolAgreement>();
  /** What the user would pay. */
  readonly price = input<CouponPrice | undefined>();
  readonly busy = input(false);
  readonly unlock = output();
  readonly share = output();

  protected readonly isClosed = computed(() => !this.plan().isLooked && this.plan().raceStatus === 0);
  /** Also who has bought a tip in advance waits for the pick. */
  protected readonly awaitsPick = computed(() => this.plan().raceStatus === 0 && this.plan().improvStatus === 1);
  readonly #isSold = computed(() => this.isClosed() && !(this.plan().publishType && this.plan().improvStatus === 3));
  protected readonly bar = computed(() => {
    const { amount, freeType } = this.plan();
    if (!this.#isSold()) return undefined;
    if (amount) return 'price';
    return freeType === 3 ? 'followers' : freeType === 4 ? 'buyers' : undefined;
  });
  /** Sold in advance: its expert still owes the pick. */
  protected readonly owesPick = computed(() => {
    const { raceStatus, isOneSelf, publishType, improvStatus } = this.plan();
    return raceStatus === 0 && isOneSelf && publishType === 2 && improvStatus === 1;
  });
  /** Such as "券后33金币". */
  protected readonly offer = computed(() => {
    const { priceType = 0, price = 0 } = this.price() ?? {};
    return priceType ? `${OFFERS[priceType] ?? '优惠价'}${price ? `${price}金币` : '免费看'}` : '';
  });
}
