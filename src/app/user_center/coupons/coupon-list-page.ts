/*
 * Lists the user's coupons under three tabs, page by page. A tab stands for a status; choosing one
 * goes through `#show`, which puts up the loading sign and asks the `PagedList` for its first
 * page, and the list calls back into `#load` for the rows. Failures thrown in `#load` come out in
 * `#show`, which tells the user.
 */
import { Component, computed, inject, type OnInit } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { isRefused } from '@app/core/http/answers';
import { PagedList } from '@app/core/lists/paged-list';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Tabs } from '@app/ui/strips/tabs';
import { type CouponInfo, CouponService, UserMoneyService } from '@app/wallet';

import { CouponListCommon } from './coupon-list-common';

const UNUSED = -3;
/**
 * The order is that of the tabs on screen, and `current` finds its index here; `as const` lets
 * `Status` be exactly these three numbers.
 */
const TABS = [
  { status: UNUSED, label: '未使用' },
  { status: -4, label: '已使用' },
  { status: -2, label: '已过期' },
] as const;
type Status = (typeof TABS)[number]['status'];

/** All coupons the user has or had. */
@Component({
  selector: 'coupon-list-page',
  imports: [
    CouponListCommon,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    ListEnd,
    ListState,
    NavPushDirective,
    PageBar,
    RefreshListDirective,
    Tabs,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './coupon-list-page.html',
  styles: `
    .ending {
      margin: 0;
      padding: var(--k-3) var(--k-4) 0;
      font-size: var(--k-fs-note);
      color: var(--k-text-2);
    }
    .ending em {
      font-style: normal;
      color: var(--k-red);
    }
    coupon-list-common {
      display: block;
      padding-top: var(--k-3);
    }
  `,
})
export class CouponListPage implements OnInit {
  readonly #alert = inject(AlertService);
  readonly #money = inject(UserMoneyService);
  protected readonly coupons = inject(CouponService);

  protected readonly tabs = TABS;
  protected readonly list = new PagedList<CouponInfo, Status, { inUseMsg?: string }>((page, status) => this.#load(page, status));
  /**
   * Turns the chosen status back into a place for the tab strip: -2 gives 2, and a choice that is
   * not in `TABS` gives -1, which the strip takes as none.
   */
  protected readonly current = computed(() => TABS.findIndex(({ status }) => status === this.list.choice()));
  protected readonly showsEnding = computed(() => this.list.loadedChoice() === UNUSED && this.coupons.expiredCouponCount > 0);

  constructor() {
    this.coupons.upDateCouponMarkCache();
  }

  ngOnInit(): void {
    void this.#show(UNUSED);
  }

  /**
   * Ionic calls this on the first entry too, when the load begun in `ngOnInit` may still be
   * running.
   */
  ionViewWillEnter(): void {
    // Back from where he has spent one.
    void this.list.revisit();
  }

  protected choose(status: Status): void {
    // The tab strip emits `choose` for the current tab as well; without this test such a tap would
    // load the list again.
    if (status !== this.list.choice()) void this.#show(status);
  }

  async #show(status: Status): Promise<void> {
    void this.#alert.loading();
    try {
      await this.list.first(status);
      this.#alert.hideLoading(500);
    } catch (error) {
      this.#alert.hideLoading();
      void tellFailure(this.#alert, error, 'short');
    }
  }

  async #load(page: number, status: Status): Promise<{ rows: CouponInfo[]; hasNext: unknown; inUseMsg?: string }> {
    // Runs beside the list request and is not awaited; its failure is swallowed so that the rows
    // still come. Later pages and the other tabs don't need it.
    if (page === 1 && status === UNUSED) this.coupons.refreshCouponList().catch(() => undefined);
    const answer = await this.#money.queryCouponList(page, status);
    // A refusal arrives as an ordinary answer. Thrown, it takes the same way as a failed request
    // instead of passing for an empty list.
    if (isRefused(answer)) throw { errorMsg: '加载失败' };
    return { rows: answer.data ?? [], hasNext: answer.hasNext, inUseMsg: answer.inUseMsg };
  }
}
