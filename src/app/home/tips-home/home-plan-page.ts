/*
 * Shows the expert offers of one sport at a time and loads them when the sport changes, for a new
 * user, on a pull, or on a return with old data. These paths meet in `doRefresh`, which numbers
 * its runs so that only the latest may change the page. The chosen sport and the sport actually
 * drawn are kept apart, which lets a failure tell a failed refresh from a failed change of sport.
 */
import { Component, computed, effect, inject, signal, untracked, viewChild } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { HabitType, UserHabitService } from '@app/core/habits/user-habit-service';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { forEachUser } from '@app/core/login/for-each-user';
import { whileShown } from '@app/core/screens/shown-page';
import { RfcDirective } from '@app/core/statistics/rfc';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';

import { HomeFocusPictureComponent } from '../focus-picture/home-focus-picture';
import { HomePageBase } from '../home-page-base';
import { clickOf } from './click-of';
import { interpretationsType } from './interpretations-type';
import { TipsBlocks } from '../blocks/tips-blocks';
import type { TipsHost } from './tips-host';

/**
 * Three minutes in milliseconds, after which a return to the page loads anew.
 */
const FRESH = 180_000;
const SCROLLED = 50;
const REFUND = '不中退款';

interface Sport {
  qiuFlag: number;
  name: string;
  click: string;
}

const FOOTBALL: Sport = { qiuFlag: 1, name: '足球', click: 'zjfootball' };
const SPORTS: readonly Sport[] = [
  FOOTBALL,
  { qiuFlag: 2, name: '篮球', click: 'zjbasketball' },
  { qiuFlag: 4, name: '十四场', click: 'zjssc' },
];

/** The tab 专家: experts and what they sell, one sport at a time. */
@Component({
  selector: 'home-plan',
  imports: [
    IonContent,
    IonHeader,
    IonRefresher,
    EmptyBlock,
    HomeFocusPictureComponent,
    Icon,
    NavPushDirective,
    RfcDirective,
    ScrollToTopDirective,
    TipsBlocks,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './home-plan-page.html',
  styleUrl: './home-plan-page.css',
})
export class HomePlanPage extends HomePageBase implements TipsHost {
  readonly #habits = inject(UserHabitService);
  private readonly content = viewChild.required(IonContent);

  protected readonly sports = SPORTS.filter(({ qiuFlag }) => qiuFlag !== 4 || !this.appConfig.isYyb);
  protected readonly clickOf = clickOf;

  readonly qiuFlag = signal(0);
  /** What the click reports call the sport. */
  readonly report = computed(() => ({ type: (SPORTS.find(({ qiuFlag }) => qiuFlag === this.qiuFlag()) ?? FOOTBALL).name }));
  protected readonly topBgChange = signal(false);
  protected readonly failed = signal(false);

  /**
   * Zero until a load has succeeded, so coming back before that starts no extra request.
   */
  #refreshTime = 0;
  /** The sport on screen. */
  #drawn = 0;
  #run = 0;

  constructor() {
    super();
    // The push present at creation is remembered, because the route's parameters already cover it;
    // the effect below then reacts only to a different one.
    const opened = this.nav.tabPush();
    const asked = inject(ActivatedRoute).snapshot.queryParams['qiuFlag'] as string | undefined;
    // The link's sport comes first, then the user's habit, then 1. A missing parameter becomes
    // NaN, which is falsy and falls through to the next.
    this.#choose(Number(asked) || Number(this.#habits.getDefaultTab(HabitType.raceType)) || 1);

    // The tab lives on: a link may ask for another sport later.
    effect(() => {
      const push = this.nav.tabPush();
      const sport = push !== opened && push?.route === 'plan' ? Number(push.params['qiuFlag']) : 0;
      // Without `untracked` the effect would also depend on `qiuFlag`, which `changeTab` reads.
      // Tapping another sport would then run it again with the old push and jump back.
      if (sport) untracked(() => this.changeTab(sport));
    });
    forEachUser(() => void this.doRefresh(), { shown: this.shown });
    whileShown(this.shown, () => {
      if (this.#refreshTime && Date.now() - this.#refreshTime >= FRESH) void this.doRefresh();
      return () => undefined;
    });
  }

  changeTab(sport: number): void {
    // Choosing the current sport neither loads nor scrolls.
    if (sport === this.qiuFlag()) return;
    this.#choose(sport);
    void this.content().scrollToTop();
  }

  protected tapSport(sport: number): void {
    this.changeTab(sport);
    // Choosing a sport again and again makes it the user's own, on the score tab too.
    if (sport !== 4) this.#habits.clickTab(HabitType.raceType, sport);
  }

  /** An answer for a sport that was left meanwhile is not shown. */
  async doRefresh(refresher?: Pick<HTMLIonRefresherElement, 'complete'>): Promise<void> {
    // Runs are compared and not sports: going from 1 to 4 and back to 1 leaves two requests for
    // sport 1, and only the later one counts.
    const run = ++this.#run;
    const sport = this.qiuFlag();
    // After a failure too the page shows that it loads.
    this.failed.set(false);
    const request = this.homeService.queryExpertTemplate(sport);
    try {
      // Until the first answer waiting rows are drawn.
      const template = await (refresher || !this.homeModel() ? request : this.withLoading(request));
      if (run !== this.#run) return;
      this.buildHomeData(template);
      this.failed.set(false);
      this.#drawn = sport;
      this.#refreshTime = Date.now();
    } catch (error) {
      if (run !== this.#run) return;
      // True when the rows on screen belong to another sport: if a change from 1 to 4 fails,
      // `#drawn` is still 1. Such rows must not stay under the new name, while a failed refresh of
      // the same sport may keep them.
      this.loadFail(error, this.#drawn !== sport);
      // Read after `loadFail`, which can change whether any rows are left.
      this.failed.set(!this.homeModel());
    } finally {
      // Done for outdated runs too, or the refresher that was pulled would stay open.
      void refresher?.complete();
    }
  }

  protected contentScroll({ detail }: CustomEvent<{ scrollTop?: number }>): void {
    this.topBgChange.set((detail.scrollTop ?? 0) > SCROLLED);
  }

  toPlanList(): void {
    void this.nav.push('PlanListPage', { qiuFlag: this.qiuFlag(), notWinRefund: this.#refunds });
  }

  toJdList(raceType?: number): void {
    // A missing race type becomes NaN and matches none, so sport 1 gets list "0" and sport 4 gets
    // "3".
    const type = interpretationsType(this.qiuFlag(), Number(raceType));
    void this.nav.push('JieduListPage', { type, notWinRefund: this.#refunds });
  }

  get #refunds(): boolean {
    // Read off the loaded title, so a title such as 不中退款2 makes both lists open with refunds only.
    return this.title().includes(REFUND);
  }

  /**
   * The sport must be set first, as `doRefresh` reads it right at its start.
   */
  #choose(sport: number): void {
    this.qiuFlag.set(sport);
    void this.doRefresh();
  }
}
