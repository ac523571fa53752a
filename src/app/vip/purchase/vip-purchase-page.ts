/*
 * Shows the purchase as a whole page, with the rights and the savings below the packages. The base
 * class loads the packages on init and runs the payment; the template only binds to its signals
 * and to `buy`. What the page adds is a fresh load each time the user comes back to it, and the
 * way on to the channel page after a purchase.
 */
import { Component, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';

import { RootService } from '@app/core/root/root-service';
import { RfcDirective } from '@app/core/statistics/rfc';
import { PageBar } from '@app/ui/page-bar/page-bar';

import { VipLevel } from '../vip-level';
import { VipCalculatorComponent } from '../rights/vip-calculator';
import { VipInfoComponent } from '../rights/vip-info';
import { VipPackages } from './vip-packages';
import { VipPurchaseBase } from './vip-purchase-base';

/** Sells the membership, with all that it gives. */
@Component({
  selector: 'vip-purchase',
  imports: [IonContent, IonHeader, PageBar, RfcDirective, VipCalculatorComponent, VipInfoComponent, VipPackages],
  template: `
    <ion-header class="k-head is-lined"><page-bar heading="开通Velqo会员" /></ion-header>
    <ion-content>
      <section class="k-card">
        <h2 class="k-sec">开通会员</h2>
        <vip-packages [list]="list" [(selected)]="selectedVip" />
      </section>
      @if (ad(); as shown) {
        @if (shown.picUrl) {
          <img class="ad" [src]="shown.picUrl" [alt]="shown.title ?? '活动'" (click)="homeGo(shown)" (error)="ad.set(undefined)" />
        }
      }
      <vip-info [showNewVipCt]="showNewVipCt()" />
      <vip-calculator [showNewVipCt]="showNewVipCt()" />
    </ion-content>
    <footer class="k-foot">
      <button class="k-btn is-pay" rfc="hydgpage-ljzf" [jsonParams]="{ price: reportedPrice() }" [disabled]="buy.busy()" (click)="buy()">
        立即支付{{ priceText() }}开通会员
      </button>
    </footer>
  `,
  styles: `
    .ad {
      display: block;
      width: calc(100% - 2 * var(--k-3));
      margin: 0 var(--k-3) var(--k-2);
      border-radius: var(--k-r-l);
    }
  `,
})
export class VipPurchasePage extends VipPurchaseBase {
  readonly #user = inject(RootService);

  /**
   * False only for a user whose level now is `new_data_vip`; the rights and the calculator below
   * both switch on it.
   */
  protected showNewVipCt(): boolean {
    return this.#user.isVipNow() !== VipLevel.new_data_vip.index;
  }

  #wasLeft = false;

  /** Back from buying coins, say. */
  ionViewWillEnter(): void {
    // Ionic calls this on the first entry too, when `ngOnInit` has already started a load. Later
    // entries must reload, since the coins and the membership may have changed meanwhile.
    if (this.#wasLeft) void this.reload();
  }

  ionViewWillLeave(): void {
    this.#wasLeft = true;
  }

  protected done(): void {
    void this.nav.push('VipChannel');
  }
}
