/*
 * Shows the user's account with its figures and counts, and leads to the pages behind them. Most
 * of what is shown is derived from `root.userInfo`; the counts are signals of this page, filled by
 * separate requests. Login changes, showing the tab and stale data lead to `init`, which either
 * wipes the page, loads the user through `doRefresh`, or fetches just the counts. A request that
 * finds the login gone clears the caches and the counts.
 */
import { Component, computed, inject, signal, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { NavController } from '@ionic/angular/nav-controller';

import { AppConfig } from '@app/core/config/app-config';
import { BrowserService } from '@app/core/browser/browser-service';
import { promotionDefaults } from '@app/core/config/promotion';
import { DateFormatPipe } from '@app/core/dates/date-format';
import { errorText, isLoggedOut } from '@app/core/http/api-error';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import type { PageKey } from '@app/core/navigation/pages';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { pollWhile } from '@app/core/screens/poll-while';
import { ShownTab, whileShown } from '@app/core/screens/shown-page';
import { RfcDirective } from '@app/core/statistics/rfc';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { ExpertNoteService } from '@app/experts';
import { MsgService } from '@app/messages';
import { PublishPlanEntryDirective } from '@app/tips';
import { ContactCard } from '@app/ui/contact-card/contact-card';
import { Icon } from '@app/ui/icon/icon';
import type { IconName } from '@app/ui/icon/names';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { CouponService } from '@app/wallet';

import { loginState } from '../login-state';
import { openOfficialAccount } from '../official-account/page-official-account';
import { AutoDisappearDirective } from './auto-disappear';

const VIDEO_EXPERT = 14;
const RETRY_MS = 10_000;

interface RecordEntry {
  icon: IconName;
  label: string;
  page: PageKey;
  params?: Record<string, unknown>;
  click: string;
  /** Something is new or unfinished there. */
  marked?: boolean;
}

/** The tab 我的: who is logged in, what he has, and the way to everything that is his. */
@Component({
  selector: 'user-center-page',
  imports: [
    IonContent,
    IonRefresher,
    AutoDisappearDirective,
    ContactCard,
    DateFormatPipe,
    Icon,
    LevelIcon,
    NavPushDirective,
    PublishPlanEntryDirective,
    RfcDirective,
    UserIconComponent,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './user-center-page.html',
  styleUrl: './user-center-page.css',
})
export class UserCenterPage extends ShownTab {
  readonly #alert = inject(AlertService);
  readonly #browser = inject(BrowserService);
  readonly #controller = inject(NavController);
  readonly #login = inject(LoginCache);
  readonly #messages = inject(MsgService);
  readonly #nav = inject(NavService);
  readonly #notes = inject(ExpertNoteService);
  readonly #service = inject(UserCenterService);
  protected readonly root = inject(RootService);
  protected readonly config = inject(AppConfig);
  protected readonly coupons = inject(CouponService);

  /**
   * These four are filled by `#refreshLoginData` and put back by `#initData`, so that one user's
   * counts don't stay for the next.
   */
  protected readonly couponNum = signal(0);
  protected readonly setMealNum = signal(0);
  protected readonly expertMsgCount = signal(0);
  protected readonly hasLive = signal(false);
  protected readonly showOrHidePromotion = signal(false);
  protected readonly promotion = promotionDefaults;
  protected readonly content = viewChild.required(IonContent);

  protected readonly isLogin = loginState();
  /**
   * An empty object while logged out, even if `root` still holds a user; the values derived below
   * then need no test for a missing one.
   */
  protected readonly user = computed(() => (this.isLogin() ? this.root.userInfo : undefined) ?? {});
  protected readonly level = computed(() => this.user().userLevel ?? 0);
  /**
   * Level 14, the video expert, falls outside this range and is handled apart in `toDetail`.
   */
  protected readonly earns = computed(() => this.level() >= 1 && this.level() <= 4);
  /** Levels 3 and 4 write interpretations, 1 and 2 tips. */
  protected readonly creates = computed(() => this.earns() && this.level() >= 3);
  /**
   * The server's placeholder text is compared, so a missing `idCard` doesn't count as incomplete.
   */
  protected readonly showUserInfoComplete = computed(() => this.user().idCard === '未设置');
  protected readonly showVipService = computed(() => this.config.isIOS && this.config.channel('vipContact'));

  protected readonly figures = computed(() => {
    const { ableBalance, todayProfit, totalBalance } = this.user();
    // `none` marks a sum that is not above zero. '12.50' gives false; 0 gives true, and so does
    // '-', which becomes NaN and fails the comparison.
    return [
      { label: '可用余额', sum: ableBalance ?? '-' },
      { label: '今日收益', sum: todayProfit ?? '-' },
      { label: '累计收益', sum: totalBalance ?? '-' },
    ].map(figure => ({ ...figure, none: !(Number(figure.sum) > 0) }));
  });

  /**
   * The marks follow the user and `setMealNum`. A row whose switch is off in the config is spread
   * in as an empty array and leaves no gap.
   */
  protected readonly records = computed((): RecordEntry[] => {
    const { tjExpertSummary: seen, expertMonthCount } = this.user();
    return [
      {
        icon: 'document-text-outline',
        label: '我的解读',
        page: 'MyLookJieduPage',
        params: { tab: 1 },
        click: 'wdwdjl-wdjd',
        marked: !!seen?.['lookInterCount'],
      },
      {
        icon: 'ribbon-outline',
        label: '我的推荐',
        page: 'MyLookPlanPage',
        params: { tab: 'all' },
        click: 'wdwdjl-wdtj',
        marked: !!seen?.['lookPlanCount'],
      },
      { icon: 'repeat-outline', label: '包月订阅', page: 'MyExpertMonth', click: 'wdwdjl-byst', marked: !!expertMonthCount },
      { icon: 'layers-outline', label: '专家套餐', page: 'SetMealRecord', click: 'wdwdjl-zjtc', marked: this.setMealNum() > 0 },
      ...(this.config.showModelData
        ? [{ icon: 'analytics-outline', label: '我的模型', page: 'MyLookModeldata', click: 'wdwdjl-wdmx' } as const]
        : []),
      ...(this.config.showVip
        ? [{ icon: 'compass-outline', label: '我的风向标', page: 'MyLookWindmark', click: 'wdwdjl-wdmx' } as const]
        : []),
    ];
  });

  /**
   * Sets up everything that loads by itself. The watchers for user, showing and staleness end in
   * `init`; the poll goes straight to `doRefresh`, silently, so that a try failing every ten
   * seconds doesn't bring up a message each time. It ends once `ableBalance` is known.
   */
  constructor() {
    super();
    forEachUser(() => this.init(), { forget: () => this.#initData(), shown: this.shown });
    whileShown(this.shown, () => {
      // Stale data is left to the next watcher, which calls `init` itself; without this test both
      // would do so at the same showing.
      if (!this.root.isStale()) this.init();
      return this.#messages.setMsgAjaxTick();
    });
    // What he has paid or drawn may end while he looks.
    whileShown(
      computed(() => this.shown() && this.root.isStale()),
      () => {
        this.init();
        return () => undefined;
      },
    );
    // Opened without a connection, it knows its user from the last time only: what changes is missing.
    pollWhile(
      computed(() => this.shown() && this.isLogin() && this.user().ableBalance === undefined),
      RETRY_MS,
      () => this.doRefresh(undefined, true),
    );
  }

  /**
   * Settles which of three states the page is in: logged out, it wipes; with the user marked for
   * an update, it loads him and then the counts; otherwise it fetches the counts alone.
   */
  protected init(): void {
    if (!this.#login.isLogin()) {
      this.#login.clearUserCache();
      this.#initData();
    } else if (this.root.userInfoNeedUpdate()) void this.doRefresh();
    else this.#refreshLoginData();
  }

  /**
   * Loads the user, then starts the counts. `refresher` is the pulled element, absent when the
   * page itself asks; `silent` leaves out the message for ordinary failures, but a lost login is
   * still acted on.
   */
  protected async doRefresh(refresher?: EventTarget | null, silent = false): Promise<void> {
    // Kept to be compared after the wait, when the login may have changed.
    const token = this.#login.getLoginToken();
    try {
      // Inside the `try`, so that `finally` still closes a refresher pulled by somebody who isn't
      // logged in.
      if (!token) return;
      await this.#service.index({ silent });
      // Reached only if `index` succeeded. Two of the counts read the user's level and `zenqoId`,
      // so they start after it.
      this.#refreshLoginData();
    } catch (error) {
      // On a slow line somebody else may have logged in meanwhile, or nobody is any more.
      if (token !== this.#login.getLoginToken()) return;
      // A lost login is known by the kind of error or by its text; either one ends the session on
      // this device. Other failures leave what is on screen.
      if (isLoggedOut(error) || errorText(error).includes('未登录')) {
        this.#login.clearUserCache();
        this.#login.clearLoginCache();
        this.#initData();
      } else if (!silent) void this.#alert.msg('加载异常，请稍后再试', 1200);
    } finally {
      // Runs on every way out, the early returns included; otherwise the pulled spinner would stay
      // open.
      void (refresher as HTMLIonRefresherElement | undefined)?.complete();
    }
  }

  protected toLoginPage(): void {
    this.#login.goLoginPage();
  }

  protected toDetail(): void {
    const { id: expertId } = this.user();
    // A user without a level, or not logged in, counts as 0 and gets the plain profile. Level 14
    // opens the video expert's home, and the others from 1 up the expert's home.
    if (this.level() < 1) void this.#nav.push('UserInfoPage');
    else void this.#nav.push(this.level() === VIDEO_EXPERT ? 'VideoExpertHome' : 'ExpertHomePage', { expertId });
  }

  protected openVipService(): void {
    void openOfficialAccount(this.#alert);
  }

  protected goMyAttentionGame(): void {
    if (this.#login.isLogin()) this.#nav.popToRoot('ZqMatchListPage', { game: -1 });
    else this.#login.goLoginPage({ goAttention: true });
  }

  protected gozj(): void {
    void this.#nav.push('ExpertListTabPage', { qiuFlag: 1, tab: 1, type: 4 });
  }

  protected feedBack(): void {
    // Goes on only at a falsy answer; at a truthy one nothing is pushed from here.
    if (!this.#login.checkAndToLogin()) void this.#nav.push('FeedbackListPage');
  }

  protected toServiceCenter(): void {
    // Channels with `ownPages` have the service centre as a page in the app; for others the web
    // version opens.
    if (this.config.channel('ownPages')) void this.#nav.push('ServiceCenterPage');
    else this.#browser.openUrl(`${this.config.h5Host}/#/public/serviceCenter?from=app`);
  }

  protected toMyLive(): void {
    // Goes by route path through Ionic's controller, not by a page key through `NavService`.
    void this.#controller.navigateForward('/user/my-live');
  }

  protected toShowOrHidePromotion(): void {
    // Updated before the test below, which therefore sees the new state and scrolls only on
    // opening.
    this.showOrHidePromotion.update(shown => !shown);
    // Once the panel has its place.
    if (this.showOrHidePromotion()) setTimeout(() => void this.content().scrollToBottom(200), 50);
  }

  #initData(): void {
    this.couponNum.set(0);
    this.setMealNum.set(0);
    this.expertMsgCount.set(0);
    this.hasLive.set(false);
  }

  /** Each count by itself: one that fails keeps its last value. */
  #refreshLoginData(): void {
    // Building the array starts all four at once, and nobody waits for them: `doRefresh` may close
    // its refresher before the numbers arrive.
    for (const count of [this.#getCouponNum(), this.#getExpertMessageCount(), this.#getAttentioCount(), this.#checkLive()])
      count.catch((error: unknown) => console.error(error));
  }

  async #getCouponNum(): Promise<void> {
    const { num, setMealNum } = await this.#service.queryCouponNum();
    this.couponNum.set(num ?? 0);
    this.setMealNum.set(setMealNum ?? 0);
  }

  async #getExpertMessageCount(): Promise<void> {
    // Only levels 3 and 4 have this count; for others no request goes out and the signal stays as
    // it is.
    if (!this.creates()) return;
    const { isSuccess, expertMsgCount } = await this.#notes.queryNewExpertNoteCount();
    // An answer without success doesn't touch the last value, while a success without a number
    // sets 0.
    if (isSuccess === true) this.expertMsgCount.set(expertMsgCount ?? 0);
  }

  async #getAttentioCount(): Promise<void> {
    const { zenqoId } = this.user();
    if (!zenqoId) return;
    const { isSuccess, countMe, countOther } = await this.#service.queryAttentioCount(zenqoId);
    // Written into the shared user and not into a signal of this page, unlike the other counts.
    if (isSuccess === true) this.root.updateUserInfo({ attentionMeCount: countMe ?? 0, attentionOtherCount: countOther ?? 0 });
  }

  async #checkLive(): Promise<void> {
    const { liveInfo } = await this.#service.queryMatchAndCode();
    // An empty list means nothing is live and sets false; a missing one is taken as a failed
    // check, which is logged and keeps the last value.
    if (liveInfo) this.hasLive.set(liveInfo.length > 0);
    else console.error('直播检测异常');
  }
}
