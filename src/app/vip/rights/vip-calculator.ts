/*
 * Shows what the membership saves, in one of two forms that `showNewVipCt` chooses: an advert
 * picture or a line with the prices. `#load` asks the server once, on init, for just the form that
 * is wanted, and the template draws it when its signal is filled. Until then, and after a failure,
 * the component takes up no words on the page.
 */
import { Component, inject, input, type OnInit, signal } from '@angular/core';

import { PagerRouter } from '@app/core/navigation/pager-router';

import { VipService } from '../vip-service';
import { VIP_ON_SALE, type VipAd, type VipWealConfig, WINDMARK_PRICE } from '../vip-types';

const EARLIER_LEVEL = 6;

/** The advert that reckons up what the membership saves; members of the earlier level read the prices themselves. */
@Component({
  selector: 'vip-calculator',
  template: `
    @if (showNewVipCt()) {
      @if (calculatorAd(); as ad) {
        <img [src]="ad.picUrl" [alt]="ad.title" (click)="open(ad)" (error)="calculatorAd.set(undefined)" />
      }
    } @else if (weal(); as weal) {
      <p class="k-group">会员价￥{{ weal.vipPrice }}，单场专家风向标{{ weal.windmarkPrice || standardPrice }}金币</p>
    }
  `,
  styles: `
    img {
      display: block;
      width: calc(100% - 2 * var(--k-3));
      margin: 0 var(--k-3) var(--k-3);
      border-radius: var(--k-r-l);
    }

    p {
      padding: var(--k-3) var(--k-4);
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
  `,
})
export class VipCalculatorComponent implements OnInit {
  readonly #vip = inject(VipService);
  readonly #router = inject(PagerRouter);
  readonly showNewVipCt = input(false);

  protected readonly calculatorAd = signal<VipAd | undefined>(undefined);
  protected readonly weal = signal<VipWealConfig | undefined>(undefined);
  /**
   * Stands in for the server's price when that is missing or 0.
   */
  protected readonly standardPrice = WINDMARK_PRICE;

  ngOnInit(): void {
    void this.#load();
  }

  async #load(): Promise<void> {
    try {
      if (this.showNewVipCt()) {
        const { isSuccess, calculatorAd } = await this.#vip.queryCalculatorAd(VIP_ON_SALE);
        // An advert without a picture is dropped, as there would be nothing to draw.
        if (isSuccess && calculatorAd?.picUrl) this.calculatorAd.set(calculatorAd);
      } else {
        const weal = await this.#vip.getVipWealConfig(EARLIER_LEVEL);
        if (weal.isSuccess) this.weal.set(weal);
      }
    } catch (error) {
      // The block is an extra on its page, so a failure is only logged and no message interrupts
      // the user.
      console.error(error);
    }
  }

  protected open({ redirectType, inner, responseRecommend }: VipAd): void {
    // Compared with undefined and not for truth, so a `redirectType` of 0 still leads somewhere.
    if (redirectType !== undefined) this.#router.stateGo(redirectType, inner, responseRecommend);
  }
}
