/*
 * Shows the membership home with the user's status, the price and the ways to buy. Each entry and
 * each pull to refresh fetch the page info, which feeds the price signal here and the membership
 * record in `RootService`; the computed values follow from these two. Scrolling decides when the
 * purchase bar appears. The page also registers with the cashier, so that a paid membership
 * refreshes it and is welcomed.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { DateFormatPipe } from '@app/core/dates/date-format';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Icon } from '@app/ui/icon/icon';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Cashier } from '@app/wallet';

import { VipConfirm } from '../notices/vip-confirm';
import { openVipPurchase } from '../purchase/vip-purchase-confirm';
import { vipWare } from '../purchase/vip-ware';
import { VipCalculatorComponent } from '../rights/vip-calculator';
import { VipInfoComponent } from '../rights/vip-info';
import { VipHdService } from '../trial/vip-hd-service';
import { VipLevel } from '../vip-level';
import { VipService } from '../vip-service';
import { VIP_ON_SALE, type VipPageInfo } from '../vip-types';

const BAR_FROM_PX = 200;
const PERIODS: Record<number, string | undefined> = { 365: '年', 30: '月' };

/** The home of the membership. */
@Component({
  selector: 'vip-channel',
  imports: [
    DateFormatPipe,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    NavPushDirective,
    PageBar,
    RefreshListDirective,
    UserIconComponent,
    VipCalculatorComponent,
    VipInfoComponent,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './vip-channel-page.html',
  styleUrl: './vip-channel-page.css',
})
export class VipChannelPage {
  readonly #vip = inject(VipService);
  readonly #root = inject(RootService);
  readonly #login = inject(LoginCache);
  protected readonly hd = inject(VipHdService);
  readonly #alert = inject(AlertService);

  protected readonly vipInfo = computed(() => this.#root.getVipInfo());
  protected readonly isMember = computed(() => this.#root.isVip());
  protected readonly validLevel = computed(() => this.#root.isVipNow());
  /**
   * An exact match with one level, not a comparison: other levels in force do not count as the
   * earlier one.
   */
  protected readonly hasEarlierLevel = computed(() => this.validLevel() === VipLevel.new_data_vip.index);
  readonly #price = signal<VipPageInfo | undefined>(undefined);
  /** Such as "198/年，仅0.54元/天". */
  protected readonly priceLine = computed(() => {
    // Before the first answer, or with no price or a length of 0 days, the line stays empty, which
    // also avoids dividing by zero.
    const { vipPrice, day2 = 0 } = this.#price() ?? {};
    // A length other than 365 or 30 days is worded as a quarter: a price of 68 for 90 days gives
    // "68/季，仅0.76元/天".
    return vipPrice && day2 ? `${vipPrice}/${PERIODS[day2] ?? '季'}，仅${(vipPrice / day2).toFixed(2)}元/天` : '';
  });

  readonly #scrolled = signal(false);
  /** The bar comes in once the card above, the other way to buy, has gone; whose card sells nothing has it at once. */
  protected readonly showToBuyPage = computed(() => this.#scrolled() || (this.isMember() && !this.vipInfo()?.needRenew));

  constructor() {
    // Injected now and held by the closure below, since the cashier may call it after
    // construction, when `inject` is no longer allowed.
    const [users, confirm] = [inject(UserCenterService), inject(VipConfirm)];
    // It may have been paid on a page that took the place of the app, and of the popup that sells it here.
    inject(Cashier).watch(() => ({
      ...vipWare(this.#vip, users),
      sold: 'vip',
      renew: () => this.page.refresh(),
      // No earlier record is passed on, so `welcome` goes by the record it finds itself.
      screen: end => confirm.welcome(end),
    }));
  }

  /** On each entry: the user may have logged in or bought meanwhile. */
  ionViewWillEnter(): void {
    // The trial entry concerns users without a level in force, so members cause no such request.
    if (this.validLevel() === 0) void this.hd.checkVipEntry();
    this.page.refresh().catch((error: unknown) => {
      void tellFailure(this.#alert, error);
    });
  }

  /** On a tall phone the page ends earlier. */
  protected async follow({ detail, target }: CustomEvent<{ scrollTop: number }>): Promise<void> {
    // The measures come from the inner element that really scrolls, not from `ion-content` itself.
    const { scrollHeight, clientHeight } = await (target as HTMLIonContentElement).getScrollElement();
    // The bar normally comes in beyond 200 px. With content of 900 px in a view of 800 px only 100
    // px can be scrolled, so the limit drops to 99 and the bar can still appear. The 1 is needed
    // because the comparison is strict.
    this.#scrolled.set(detail.scrollTop > Math.min(BAR_FROM_PX, scrollHeight - clientHeight - 1));
  }

  protected readonly page = {
    // Rejects when the request fails and then leaves the old price and record in place. Each
    // caller has to handle the rejection, as the entry hook does.
    refresh: async () => {
      const answer = await this.#vip.getVipPageInfoOf640(VIP_ON_SALE);
      this.#price.set(answer);
      this.#root.saveVipInfo(answer.vipInfo);
    },
  };

  /** 0 the member's renewal, 4 a first membership. */
  protected async toBuyPage(from: 0 | 4): Promise<void> {
    // A truthy result means the user has been sent to log in, so no purchase popup opens over
    // that.
    if (this.#login.checkAndToLogin()) return;
    await openVipPurchase(this.#alert, { from });
  }
}
