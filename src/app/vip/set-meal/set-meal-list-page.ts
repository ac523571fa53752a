/*
 * Lists the expert packages on sale, one tab for each scope, and starts the purchase of one. The
 * paged list keeps the chosen scope: `#show` asks it for a first page, and its loader fetches the
 * packages and, beside them, the advert above. The experts don't depend on the scope, so they load
 * apart from it, on init and on a refresh. An order goes to `SetMealPurchase`, which gets a
 * callback to refresh the list.
 */
import { Component, inject, input, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { promotionDefaults } from '@app/core/config/promotion';
import { PagedList } from '@app/core/lists/paged-list';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RfcDirective } from '@app/core/statistics/rfc';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Tabs } from '@app/ui/strips/tabs';

import { MealFigure } from './meal-figure';
import { SetMealPurchase } from './set-meal-purchase';
import { SetMealService } from './set-meal-service';
import { SCOPE_TABS, scopeDesc, scopeOf, type SetMeal, type SetMealExpert, type SetMealScope } from './set-meal-types';

const AD_LOCATION = { 1: 52, 2: 53 };

/** What the page says of a scope: where its packages count, and the notice. */
const TEXTS = {
  1: {
    key: 'zjzjtcdg-zlqtc',
    expertKey: 'zjzjtcdg-zlqtctab',
    note: '不中退金币方案不可使用专家套餐',
    limit: '仅限任意足球（不含十四场和任选9）和篮球专家解读使用',
    notice: [
      '足篮球专家套餐是一次性购买多单专家解读，购买后即可免费查看规定次数的付费专家解读。',
      '足篮球专家套餐可查看平台所有足篮球专家解读，包括足球和篮球的专家解读。不可查看十四场和任选9专家解读，红人推荐和数字彩推荐。',
      '足篮球专家套餐为虚拟产品，购买后概不退款。',
      '套餐有效期：从订购之日起算，过期自动作废。',
      '不中退金币方案不可使用专家套餐。',
    ],
  },
  2: {
    key: 'zjzjtcdg-ssctc',
    expertKey: 'zjzjtcdg-ssctc-zj',
    note: '仅限十四场、任选9专家解读使用',
    limit: '仅限十四场和任选9专家解读使用',
    notice: [
      '十四场专家套餐是一次性购买多单专家解读，购买后即可免费查看规定次数的付费专家解读。',
      '十四场专家套餐可查看平台所有十四场专家解读，包括十四场和任选9的专家解读。不可查看其他足球和篮球专家解读，红人推荐和数字彩推荐。',
      '十四场专家套餐为虚拟产品，购买后概不退款。',
      '十四场专家套餐有效期从订购之日起算，过期自动作废。',
    ],
  },
};

/** The expert packages on sale. */
@Component({
  selector: 'page-set-meal-list',
  imports: [
    IonContent,
    IonHeader,
    IonRefresher,
    LevelIcon,
    ListEnd,
    ListState,
    MealFigure,
    NavPushDirective,
    PageBar,
    RefreshListDirective,
    RfcDirective,
    Tabs,
    UserIconComponent,
    VmoxRefresherContentComponent,
  ],
  providers: [SetMealPurchase],
  templateUrl: './set-meal-list-page.html',
  styleUrl: './set-meal-list-page.css',
})
export class SetMealListPage implements OnInit {
  readonly #service = inject(SetMealService);
  /**
   * Provided by this component, so the page has an instance of its own and `busy` tells of its
   * purchases alone.
   */
  readonly #purchase = inject(SetMealPurchase);
  readonly #alert = inject(AlertService);
  readonly #statistics = inject(StatisticsService);
  /** Of the address. */
  readonly scope = input<string>();

  protected readonly tabs = SCOPE_TABS;
  protected readonly texts = TEXTS;
  protected readonly scopeDesc = scopeDesc;
  protected readonly contact = promotionDefaults;
  protected readonly headAdImg = signal<string | undefined>(undefined);
  protected readonly expertList = signal<SetMealExpert[]>([]);
  protected readonly list = new PagedList<SetMeal, SetMealScope>(async (page, scope) => {
    // The advert belongs to the scope and not to a page, so further pages don't ask again. It
    // isn't awaited, so a slow advert doesn't hold up the packages.
    if (page === 1) void this.#getHeadAd(scope);
    const { data = [], hasNext } = await this.#service.getSetMealList(scope, page);
    return { rows: data, hasNext };
  });
  /**
   * Resolves when both loads are through. `#getExpertList` catches its own failed request, so such
   * a failure doesn't make the refresh fail.
   */
  protected readonly page = { refresh: () => Promise.all([this.list.refresh(), this.#getExpertList()]).then(() => undefined) };

  ngOnInit(): void {
    this.#show(scopeOf(this.scope()));
    void this.#getExpertList();
  }

  protected changeScope(tab: number): void {
    // Tabs count from 0 and scopes from 1: the second tab, 1, becomes scope 2.
    const scope = scopeOf(tab + 1);
    // Reported before the comparison, so a tap on the tab that is already open counts too.
    this.#statistics.reportTap(`${TEXTS[scope].key}tab`);
    if (scope !== this.list.choice()) this.#show(scope);
  }

  protected order(meal: SetMeal): void {
    // One purchase at a time: a second tap gets a message and starts nothing.
    if (this.#purchase.getSetMeal.busy()) void this.#alert.msg('请稍等...');
    // The packages of another tab may still be on their way.
    else void this.#purchase.getSetMeal(meal, this.list.loadedChoice() ?? this.list.choice(), () => this.list.refresh());
  }

  #show(scope: SetMealScope): void {
    // Nobody awaits this, so the failure has to be caught and told here.
    this.list.first(scope).catch((error: unknown) => tellFailure(this.#alert, error));
  }

  async #getHeadAd(scope: SetMealScope): Promise<void> {
    const answer = await this.#service.getAdImg(AD_LOCATION[scope]).catch(() => undefined);
    // The user may have changed tabs during the request. An answer for scope 1 that arrives when 2
    // is chosen is dropped, or it would replace the picture of 2. A failure for the current scope
    // clears the picture, so none stays from the other tab.
    if (scope === this.list.choice()) this.headAdImg.set(answer?.isSuccess ? answer.ad?.picUrl : undefined);
  }

  async #getExpertList(): Promise<void> {
    const answer = await this.#service.getExpertList().catch(() => undefined);
    // Unlike the advert, the experts already shown stay when a request fails, as they hold for
    // both tabs.
    if (answer?.isSuccess) this.expertList.set(answer.data ?? []);
  }
}
