/*
 * Runs the page of one interpretation, from loading it to unlocking, following and sharing. The
 * `id` input drives `loaded`, and its answer feeds the computed signals that the template reads.
 * Each answer also passes through an effect to `#opened`, which starts the side queries for price,
 * follow state and gift. Whether the article is open comes from `looked` in the server's answer; a
 * purchase therefore ends in `#renew`, and a free follow offers a reload. A failed load is told to
 * the user, and one error code also closes the page.
 */
import { Component, computed, DestroyRef, effect, inject, input, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import { AppConfig } from '@app/core/config/app-config';
import { Events } from '@app/core/events/events';
import type { ApiError } from '@app/core/http/api-error';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { ShownPage } from '@app/core/screens/shown-page';
import { upToDate } from '@app/core/screens/up-to-date';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import { RfcDirective } from '@app/core/statistics/rfc';
import { StorageService } from '@app/core/storage/storage-service';
import { ProtocolAgreement } from '@app/service_center';
import { RaceCard } from '@app/tips';
import { ArticleText } from '@app/ui/article/article-text';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { JdTjAdComponent } from '@app/ui/footer-ad/jd-tj-ad';
import { ScrollToTopDirective } from '@app/ui/gestures/scroll-to-top';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { openShareSheet } from '@app/ui/share-sheet/common-share';
import { Cashier, type CouponPrice, CouponService, OUTDATED, type Paid } from '@app/wallet';

import { AsideFixedButtonsComponent } from '../contact/aside-fixed-buttons';
import { mayCostLess } from '../interpretation-list/interpretation-view';
import type { JieduInfo } from '../jiedu-info';
import { JieduPurchase } from '../pay/jiedu-purchase';
import { activityOf } from '../pay/jiedu-ware';
import { PushOffer } from '../push-offer';
import { TjInterpretationService } from '../tj-interpretation-service';
import { VideoButton } from '../videos/video-button';
import { ExpertRecord } from './expert-record';
import { JieduDetailEvaluateComponent } from './jiedu-detail-evaluate';
import { JieduFoot } from './jiedu-foot';
import { JieduNotes } from './jiedu-notes';
import { JieduRelated } from './jiedu-related';
import { LotteryPlan } from './lottery-plan';
import { matchRaces } from './match-races';
import { gateOf, isLottery } from './reading-state';

const SHARED_ARTICLE = 6;
const ARTICLE = 2;
const UNTIL_GIFTS = 1500;

/** One interpretation: who wrote it, on what, and for those who may read it the article. */
@Component({
  selector: 'page-jiedu-detail',
  imports: [
    ArticleText,
    AsideFixedButtonsComponent,
    EmptyBlock,
    ExpertRecord,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    JdTjAdComponent,
    JieduDetailEvaluateComponent,
    JieduFoot,
    JieduNotes,
    JieduRelated,
    LevelIcon,
    LotteryPlan,
    NavPushDirective,
    PageBar,
    PushOffer,
    RaceCard,
    RefreshListDirective,
    RfcDirective,
    ScrollToTopDirective,
    UserIconComponent,
    VideoButton,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './jiedu-detail-page.html',
  styleUrl: './jiedu-detail-page.css',
})
export class JieduDetailPage extends ShownPage {
  readonly #interpretations = inject(TjInterpretationService);
  readonly #purchase = inject(JieduPurchase);
  readonly #coupons = inject(CouponService);
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);
  readonly #nav = inject(NavService);
  readonly #events = inject(Events);
  readonly #config = inject(AppConfig);
  readonly #leave = this.#nav.wayBack();

  readonly id = input.required<string>();

  protected readonly loaded = new LatestAnswer(
    this.id,
    id => {
      // The login state is copied at each load, because `isOwn` and `#findPrice` depend on this
      // signal and wouldn't notice a login or logout made elsewhere.
      this.isLogin.set(this.#login.isLogin());
      return this.#interpretations.look(id);
    },
    error => this.#tell(error),
  );
  protected readonly interpretation = this.loaded.value;
  protected readonly isLogin = signal(this.#login.isLogin());
  protected readonly price = signal<CouponPrice | undefined>(undefined);
  /** Unknown until the server has told. */
  protected readonly follows = signal<boolean | undefined>(undefined);
  /** Unknown until the answer. */
  protected readonly isTwoForOne = signal<boolean | undefined>(undefined);
  protected readonly agreement = new ProtocolAgreement();

  /**
   * Needs a login as well as equal ids, so user data kept after a logout can't make the reader an
   * owner.
   */
  protected readonly isOwn = computed(() => this.isLogin() && this.#root.userInfo?.id === this.interpretation()?.expertId);
  /**
   * Before the first answer a bare object with id 0 stands in, here and for `gate` and `races`, so
   * that the helpers needn't handle undefined.
   */
  protected readonly isLottery = computed(() => isLottery(this.interpretation() ?? { id: 0 }));
  protected readonly gate = computed(() => gateOf(this.interpretation() ?? { id: 0 }));
  /** For the cards of the matches. */
  protected readonly plan = computed(() => {
    const { raceType = 1, gameId = 0, winStatus } = this.interpretation() ?? {};
    return { isJiedu: true, raceTypeId: raceType, gameId, winStatus };
  });
  protected readonly races = computed(() => matchRaces(this.interpretation() ?? { id: 0 }));
  /**
   * Tells the first entry from later ones; see `ionViewWillEnter`.
   */
  #hasEntered = false;

  constructor() {
    super();
    effect(() => {
      const jiedu = this.interpretation();
      // `#opened` reads signals such as `isLogin` and `follows`. Without `untracked` a change in
      // one of them would run the effect again and repeat its queries.
      if (jiedu) untracked(() => this.#opened(jiedu));
    });
    if (this.#config.channel('agreementsRemembered')) {
      // In channels with this setting a stored consent ticks the agreement in advance; elsewhere
      // the user has to give it on each new page.
      this.agreement.agree = !!inject(StorageService).get(ProtocolAgreement.CACHE_KEY.JIEDU);
    }
    // The callback reads `interpretation` when it is called, so the cashier gets the current
    // article, or undefined while nothing is loaded. `#renew` goes along, so that a payment
    // noticed this way opens the article as one made through `unlock` does.
    inject(Cashier).watch(() => {
      const interpretation = this.interpretation();
      return interpretation && this.#purchase.sale({ interpretation }, this.#renew);
    });
    // `true` makes `#findPrice` replace the price that came with the article, since the coupons
    // behind it have changed.
    const coupons = this.#coupons.couponListRefreshSubject.subscribe(() => void this.#findPrice(true));
    inject(DestroyRef).onDestroy(() => {
      coupons.unsubscribe();
    });
  }

  /**
   * Ionic calls this each time the page comes into view, the first time included.
   */
  ionViewWillEnter(): void {
    // Back from another page: the first time it has been asked for already.
    if (this.#hasEntered) this.#reload();
    this.#hasEntered = true;
  }

  /**
   * Answers whether the article is open now. With a payment and an article already marked as
   * `looked` the reload is skipped; in the other cases the server is asked first. The event for
   * gifts goes out after a delay, and just when something was paid and the article is open.
   */
  readonly #renew = async (paid?: Paid): Promise<boolean> => {
    if (!paid || !this.interpretation()?.looked) await this.loaded.refresh();
    const isOpen = !!this.interpretation()?.looked;
    if (paid && isOpen) setTimeout(() => this.#events.publish('refreshTwoForOne'), UNTIL_GIFTS);
    return isOpen;
  };

  clear(): void {
    this.loaded.clear();
  }

  /** Perhaps the article is judged, and only the answer got lost. */
  protected askAgain(): void {
    this.loaded.refresh().catch((error: unknown) => console.error(error));
  }

  /** Rejects, so that whoever asks by himself asks once more. */
  async refresh(): Promise<void> {
    // Leaves the page if the article is gone but shows no message; `#reload` is the variant that
    // tells the user and doesn't reject.
    try {
      await this.loaded.refresh();
    } catch (error) {
      this.#leaveIfGone(error);
      throw error;
    }
  }

  #reload(): void {
    this.loaded.refresh().catch((error: unknown) => this.#tell(error));
  }

  /** At the first answer and at each later one. */
  #opened(jiedu: JieduInfo): void {
    // The server's price goes in first, even when undefined, so a price from an earlier answer
    // can't linger. `#findPrice(false)` then works one out where the server gave none.
    this.price.set(jiedu.couponPrice);
    void this.#findPrice(false);
    this.#findFollow().catch((error: unknown) => console.error('follow', error));
    // An open article has nothing left to buy, so no gift is looked up. For a lottery article
    // `isTwoForOne` stays undefined.
    if (jiedu.looked) return;
    if (!isLottery(jiedu)) void this.#findGift();
  }

  #tell(error: unknown): void {
    void tellFailure(this.#alert, error, 'short');
    this.#leaveIfGone(error);
  }

  #leaveIfGone(error: unknown): void {
    // With this code the page closes itself through the way back that was taken when it was
    // created. Other errors leave it open with what it shows.
    if ((error as ApiError).errorCode === 'updateError') void this.#leave();
  }

  protected readonly unlock = oneAtATime(async () => {
    const interpretation = this.interpretation();
    // Once `raceStatus` is above 0 a tap does nothing; a missing status counts as 0 and may be
    // bought.
    if (!interpretation || (interpretation.raceStatus ?? 0) > 0) return;
    // The agreement comes before the login, so a user without consent sees the tip and isn't sent
    // to the login page first.
    if (!this.agreement.agree) {
      this.agreement.toShowTip();
      return;
    }
    if (this.#login.checkAndToLogin()) return;
    // Passed as a function, so the purchase can ask for the current state when it needs it. If the
    // page showed the offer and the fresh query denies it, the throw stops the order with a
    // message. An offer that newly appears is simply used.
    const isTwoForOne = async (): Promise<boolean> => {
      // The list or this page may have promised a second one long ago.
      const isPromised = this.isTwoForOne();
      await this.#findGift();
      if (isPromised && !this.isTwoForOne()) throw { errorCode: OUTDATED, errorMsg: '买1送1已结束，请重新确认' };
      return !!this.isTwoForOne();
    };
    await this.#purchase.buy({ interpretation, isTwoForOne }, this.#renew);
  });

  protected readonly follow = oneAtATime(async () => {
    if (this.#login.checkAndToLogin()) return;
    // Where following opens the content, the tap takes the path that also offers a reload. Unknown
    // counts as not followed here.
    if (this.gate() === 'followers' && !this.follows()) {
      await this.followForFree();
      return;
    }
    await this.#setFollow(!this.follows()).catch((error: unknown) => tellFailure(this.#alert, error, 'short'));
  });

  /** Opens what is free for followers. */
  protected readonly followForFree = oneAtATime(async () => {
    if (this.#login.checkAndToLogin()) return;
    // The `finally` below hides the loading sign on success and on failure, even though the
    // `catch` returns early. Without it a failed request would leave the sign up.
    void this.#alert.loading();
    try {
      await this.#setFollow(true);
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
      return;
    } finally {
      this.#alert.hideLoading();
    }
    // The user may have left during the request; the question would then pop up over another page.
    if (!this.shown()) return;
    if (await this.#alert.ask('已成功关注该专家', '刷新页面')) this.#reload();
  });

  protected readonly share = oneAtATime(async () => {
    const { title = '', expertName = '', icon, shortDesc } = this.interpretation() ?? {};
    await openShareSheet(this.#alert, {
      pageFrom: SHARED_ARTICLE,
      targetTitle: `${expertName}：${title}`,
      icon,
      // Chat apps show it as it is.
      desc: shortDesc?.replace(/<[^>]*>/g, ''),
      targetId: this.id(),
      pagePath: '/#/tjInterpretation/',
    });
  });

  protected async showRule(): Promise<void> {
    try {
      const { rule } = await this.#interpretations.getTwoForOneRule();
      // The rule text arrives after a wait, so it is shown just while this page is still in view.
      if (this.shown()) await this.#alert.confirm3(rule ?? '');
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    }
  }

  protected login(): void {
    // The answer after his login may have got lost.
    if (!this.#login.checkAndToLogin()) this.#reload();
  }

  protected visitExpert(): void {
    // Some channels have no expert pages; there the tap has no effect.
    if (this.#config.channel('closedExperts')) return;
    void this.#nav.push('ExpertHomePage', { expertId: this.interpretation()?.vmoxMemberId, tab: 'jiedu' });
  }

  protected openMatch({ fxId }: { fxId?: number }): void {
    // The sport picks the detail page. With another `qiuFlag`, or before the article has loaded,
    // nothing opens.
    const { qiuFlag } = this.interpretation() ?? {};
    if (qiuFlag === FOOTBALL) void this.#nav.push('MatchDetailFootball', { fxId });
    else if (qiuFlag === BASKETBALL) void this.#nav.push('BkMatchDetailPage', { fxId });
  }

  /** The article's own, or one of another expert beside it. */
  protected readonly openVideo = (id: number): void => {
    // An arrow function in a field keeps `this`, so it can be handed on as a callback. Access
    // depends on this page's article, also for a video of another expert.
    if (this.interpretation()?.looked) void this.#nav.push('VideoJieduList', { id, pageType: 4 });
    else void this.#alert.msg('请付费后观看视频解读');
  };

  async #findFollow(): Promise<void> {
    const { expertId } = this.interpretation() ?? {};
    // Without a login nothing is asked and `follows` keeps its value.
    if (!this.#login.isLogin() || expertId === undefined) return;
    this.follows.set(await upToDate(this.follows, () => this.#interpretations.isAttentionExpert(expertId)));
  }

  /** The server toggles, and the expert may have been followed on another page. */
  async #setFollow(wanted: boolean): Promise<void> {
    const { expertId } = this.interpretation() ?? {};
    if (expertId === undefined) return;
    // The real state is read first, since a blind call could undo what is wanted. Say `wanted` is
    // true and the expert is already followed: no toggle is sent and just the signal is set.
    // Errors go to the caller, and `follows` then keeps its old value.
    const follows = this.#login.isLogin() && (await this.#interpretations.isAttentionExpert(expertId));
    if (follows !== wanted) await this.#interpretations.attentionExpert(expertId);
    this.follows.set(wanted);
  }

  async #findGift(): Promise<void> {
    const id = this.interpretation()?.id;
    if (id === undefined) return;
    // The error handler returns undefined, so after a failure `isTwoForOne` keeps what it held.
    const answer = await this.#interpretations.queryTwoForOneByIdList([id]).catch((error: unknown) => console.error('two for one', error));
    // What would have come along may be the reader's by now.
    if (answer?.isSuccess) this.isTwoForOne.set(String(answer.list?.[0]) === String(id));
  }

  /**
   * The price with what the user has, shown before he decides. The server's own stays until his coupons change, and that of an
   * activity also then: it can't be paid with them.
   */
  async #findPrice(force: boolean): Promise<void> {
    const jiedu = this.interpretation();
    // No query for guests, the author himself, an open article or an activity. A price from the
    // server stops it too unless `force` is set: with `couponPrice` present, the first load
    // returns here, while a change of coupons goes on.
    if (!jiedu || !this.isLogin() || this.isOwn() || jiedu.looked || (jiedu.couponPrice && !force) || activityOf(jiedu)) return;
    const { id, expertId, price = 0, raceStatus = 0, expert_level, sellType, gameId } = jiedu;
    if (!mayCostLess({ ...jiedu, price, raceStatus })) return;
    // If the coupons can't be loaded, the price shown so far stays. An answer without `ableList`
    // still sets a price, worked out with no coupons.
    const answer = await this.#coupons.getCouponToUseByPlan(1, id, ARTICLE).catch(() => undefined);
    if (answer)
      this.price.set(this.#coupons.getPriceAfterUseCoupon(expertId, price, expert_level, sellType, gameId, answer.ableList ?? []));
  }
}
