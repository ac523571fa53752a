/*
 * Lists the user's monthly orders page by page, narrowed by state, sport and a span of days. The
 * list's own choice is the one store of the filter: the places marked in tabs and menus are
 * computed from it, and the handlers merge their part into it and load the first page anew. Orders
 * pass through monthView before they reach the template. A paid order reloads the list under the
 * current filter, and entering the page again revisits it.
 */
import { Component, computed, DestroyRef, inject, type OnInit, signal } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { Events } from '@app/core/events/events';
import { ExpertPushService } from '@app/core/experts/expert-push-service';
import type { BaoYueFilter } from '@app/core/experts/push-types';
import { PagedList } from '@app/core/lists/paged-list';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { ArticleText } from '@app/ui/article/article-text';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { StrengthIconComponent } from '@app/ui/experts/strength-icon';
import { Icon } from '@app/ui/icon/icon';
import { ListEnd } from '@app/ui/lists/list-end';
import { ListState } from '@app/ui/lists/list-state';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { Menu } from '@app/ui/menu/menu';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { Tabs } from '@app/ui/strips/tabs';

import { SetMealUseState } from './set-meal-use-state';
import { type MonthView, monthView } from './month-view';

/**
 * The places are those of the tabs. An undefined status stands for no narrowing, and must stay in
 * the first entry for the first tab to mean all.
 */
const STATES = [
  { name: '全部', status: undefined },
  { name: '使用中', status: SetMealUseState.sendPart.index },
  { name: '已完成', status: SetMealUseState.sendAll.index },
];
/**
 * The place is the qiuFlag itself, 1 for football and 2 for basketball; place 0 is empty and means
 * both.
 */
const SPORTS = ['', '足球', '篮球'];
const PERIODS = [
  { name: '最近1周', day: 7 },
  { name: '最近2周', day: 14 },
  { name: '最近1个月', day: 30 },
  { name: '最近3个月', day: 90 },
  { name: '最近1年', day: 365 },
];

/** The user's monthly orders of experts. */
@Component({
  selector: 'page-my-expert-month',
  imports: [
    ArticleText,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    LevelIcon,
    ListEnd,
    ListState,
    Menu,
    NavPushDirective,
    PageBar,
    RefreshListDirective,
    StrengthIconComponent,
    Tabs,
    UserIconComponent,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './my-expert-month-page.html',
  styleUrl: './my-expert-month-page.css',
})
export class MyExpertMonthPage implements OnInit {
  readonly #push = inject(ExpertPushService);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);

  protected readonly stateNames = STATES.map(({ name }) => name);
  protected readonly sportNames = SPORTS.map(name => `${name || '全部'}私推专家`);
  protected readonly periodNames = PERIODS.map(({ name }) => name);

  /**
   * Passing monthView straight to map also hands it the index, which it ignores as long as it
   * takes one parameter.
   */
  protected readonly list = new PagedList<MonthView, BaoYueFilter>(
    async (page, filter) => {
      const { expertList = [], hasNext } = await this.#push.queryMyBaoYueExpertList(page, filter);
      return { rows: expertList.map(monthView), hasNext };
    },
    { empties: true },
  );
  protected readonly filter = this.list.choice;
  /**
   * A filter without a status matches the first entry, because undefined equals undefined there,
   * and so marks place 0.
   */
  protected readonly state = computed(() => STATES.findIndex(({ status }) => status === this.filter().status));
  protected readonly period = computed(() => PERIODS.findIndex(({ day }) => day === this.filter().day));
  protected readonly sport = computed(() => this.filter().qiuFlag ?? 0);
  protected readonly title = computed(() => `我的私推${SPORTS[this.sport()] ?? ''}专家`);
  /**
   * One signal serves both menus, so at most one is open.
   */
  protected readonly menu = signal<'sport' | 'period' | undefined>(undefined);

  constructor() {
    // Goes straight to #show, since #choose would return early on an unchanged filter and the new
    // order would not appear.
    const orders = inject(Events).subscribe('PayPushOrderSuccess', () => this.#show(this.filter()));
    inject(DestroyRef).onDestroy(() => orders.unsubscribe());
  }

  ngOnInit(): void {
    // 90 days is the fourth entry of PERIODS, so the menu starts with place 3 marked. A number
    // that is not listed there would mark none.
    this.#show({ day: 90 });
  }

  ionViewWillEnter(): void {
    // Back from the expert, where he has read a match.
    void this.list.revisit();
  }

  protected goUserCenter(): void {
    this.#nav.popToRoot('UserCenterPage');
  }

  protected toggle(menu: 'sport' | 'period'): void {
    // The open menu closes on a second touch; touching the other one switches over to it.
    this.menu.update(open => (open === menu ? undefined : menu));
  }

  protected changeStatus(place: number): void {
    this.#choose({ status: STATES[place]?.status });
  }

  protected changeQiuFlag(place: number): void {
    // Place 0 becomes undefined, which clears the sport from the filter.
    this.#choose({ qiuFlag: place || undefined });
  }

  protected selectDay(place: number): void {
    this.#choose({ day: PERIODS[place]?.day });
  }

  protected toPrivatePush({ order }: MonthView): void {
    void this.#nav.push('ExpertHomePage', { expertId: order.expertMemberId, tab: 'privatePlan' });
  }

  #choose(choice: Partial<BaoYueFilter>): void {
    // An undefined value in the choice overrides the old one, which is how "全部" lifts a narrowing
    // while the other parts stay.
    const filter = { ...this.filter(), ...choice };
    // Stringifying drops undefined fields, so { day: 90 } and { day: 90, status: undefined } count
    // as the same and cause no request. The spread keeps existing keys in their order, which the
    // comparison relies on.
    if (JSON.stringify(filter) === JSON.stringify(this.filter())) return;
    this.menu.set(undefined);
    this.#show(filter);
  }

  #show(filter: BaoYueFilter): void {
    this.list.first(filter).catch((error: unknown) => tellFailure(this.#alert, error, undefined, '网络异常，请稍后再试'));
  }
}
