/*
 * Shows one tip and takes it from closed to readable, by purchase or by sharing. Each answer for
 * the current `id` lands in `plan`, and an effect hands it to `#opened`, which refreshes the
 * notes, hints at sharing, joins the activity and looks up the price. Purchase, cashier and
 * sharing are all given `#renew`, which loads the tip again and tells whether it can be read now.
 * So the server's `isLooked` decides what is open, not the outcome of a payment on the device.
 */
import { Component, computed, DestroyRef, effect, inject, input, signal, untracked } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';

import type { Subscription } from 'rxjs';

import { HdPlanCouponService } from '@app/activities';
import { DateFormatPipe } from '@app/core/dates/date-format';
import { accepted } from '@app/core/http/answers';
import { LatestAnswer } from '@app/core/lists/latest-answer';
import { LoginCache } from '@app/core/login/login-cache';
import { NavPushDirective } from '@app/core/navigation/nav-links';
import { NavService } from '@app/core/navigation/nav-service';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { untilShown } from '@app/core/screens/until-shown';
import { ShareService } from '@app/core/sharing/share-service';
import { StorageService } from '@app/core/storage/storage-service';
import { CheckVersionService } from '@app/core/version/check-version-service';
import { ProtocolAgreement } from '@app/service_center';
import { LevelIcon } from '@app/ui/experts/level-icon';
import { Icon } from '@app/ui/icon/icon';
import { EmptyBlock } from '@app/ui/lists/empty-block';
import { RefreshListDirective } from '@app/ui/lists/refresh-list';
import { PageBar } from '@app/ui/page-bar/page-bar';
import { UserIconComponent } from '@app/ui/pictures/user-icon';
import { VmoxRefresherContentComponent } from '@app/ui/refresher/vmox-refresher-content';
import { openShareSheet } from '@app/ui/share-sheet/common-share';
import { Cashier, type CouponPrice, CouponService, openPaymentOutcome } from '@app/wallet';

import type { PlanAd, PlanInfo } from '../data/plan-info';
import { PlanService } from '../data/plan-service';
import { expertTab, PLAY_NAMES, sportWord } from '../data/play-types';
import { PlanPurchase } from '../purchase/plan-purchase';
import { tipWare } from '../purchase/tip-ware';
import { PlanFoot } from './plan-foot';
import { PlanNotes } from './plan-notes';
import { PlanNotices } from './plan-notices';
import { RaceCard } from './race-card';

const HINT_KEY = 'shareTips_free';
const SHARED_TIP = 7;
const SHARED_TO_READ = 5;
/**
 * Delay in milliseconds between the answer for a free tip and joining the activity with it.
 */
const ACTIVITY_MS = 1000;

/** One tip: its expert, its matches and, for those who may read it, the pick and the reason. */
@Component({
  selector: 'page-plan-detail',
  imports: [
    EmptyBlock,
    DateFormatPipe,
    Icon,
    IonContent,
    IonHeader,
    IonRefresher,
    LevelIcon,
    NavPushDirective,
    PageBar,
    PlanFoot,
    PlanNotes,
    PlanNotices,
    RaceCard,
    RefreshListDirective,
    UserIconComponent,
    VmoxRefresherContentComponent,
  ],
  templateUrl: './plan-detail-page.html',
  styleUrl: './plan-detail-page.css',
})
export class PlanDetailPage {
  readonly #plans = inject(PlanService);
  readonly #purchase = inject(PlanPurchase);
  readonly #cashier = inject(Cashier);
  readonly #coupons = inject(CouponService);
  readonly #activity = inject(HdPlanCouponService);
  readonly #nav = inject(NavService);
  readonly #share = inject(ShareService);
  readonly #alert = inject(AlertService);
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);
  readonly #router = inject(PagerRouter);
  readonly #storage = inject(StorageService);
  readonly #version = inject(CheckVersionService);

  /** The tip's number. */
  readonly id = input.required<string>();

  protected readonly loaded = new LatestAnswer(
    this.id,
    id => this.#plans.planDetail(id),
    error => void tellFailure(this.#alert, error, 'short'),
  );
  protected readonly plan = this.loaded.value;
  protected readonly price = signal<CouponPrice | undefined>(undefined);
  protected readonly showHint = signal(false);
  /** Counts the times the notes have to be read anew. */
  protected readonly notesVersion = signal(0);
  protected readonly agreement = new ProtocolAgreement();
  /**
   * The check for a loaded tip comes first: without it a missing user and a missing tip would both
   * give undefined and count as equal.
   */
  protected readonly isOwner = computed(() => !!this.plan() && this.#root.userInfo?.id === this.plan()?.memberId);
  /**
   * `raceTypeId` decides; the play's code is only the fallback. Without a usable type, `gameId`
   * 4071 still gives 足球, and before the tip has loaded the word is empty.
   */
  protected readonly sport = computed(() => {
    const { raceTypeId, gameId } = this.plan() ?? {};
    return Number(raceTypeId) === 2 ? '篮球' : Number(raceTypeId) === 1 ? '足球' : sportWord(gameId);
  });
  /** Tips on two matches have none. */
  protected readonly playName = computed(() => (PLAY_NAMES as Partial<Record<number, string>>)[this.plan()?.gameId ?? 0]);
  /**
   * A single match played as 4071 or 4076 leads to the shared tab 4171, and a football tip on two
   * matches to 4075. Before loading it is 0.
   */
  protected readonly expertTab = computed(() => expertTab(this.plan()?.gameId ?? 0, this.plan()?.passType));
  /**
   * Sharing opens a tip only while it is unread and its match has not started; after that, sharing
   * is plain sharing.
   */
  protected readonly isShareFree = computed(() => {
    const plan = this.plan();
    return !!plan?.shareFree && !plan.isLooked && plan.raceStatus === 0;
  });
  /**
   * Whether the previous answer was explicitly unreadable. `#opened` compares it with the new
   * answer to notice the moment a tip opens.
   */
  #wasClosed = false;
  #hasEntered = false;
  #activities?: Subscription;

  constructor() {
    // Only `plan` may trigger this. `#opened` also reads the user and other computed values, and
    // without `untracked` a change in those would run all its steps again.
    effect(() => {
      const plan = this.plan();
      if (plan) untracked(() => this.#opened(plan));
    });
    // The sale is worked out at the time of the call, because there is no tip yet when the page is
    // built. Until it has loaded the callback returns undefined.
    this.#cashier.watch(() => {
      const plan = this.plan();
      return plan && this.#purchase.sale(plan, this.#renew);
    });
    // A change in the user's coupons can change what he would pay, so the price is looked up
    // again.
    const coupons = this.#coupons.couponListRefreshSubject.subscribe(() => void this.#findPrice());
    inject(DestroyRef).onDestroy(() => {
      coupons.unsubscribe();
      this.#activities?.unsubscribe();
    });
  }

  /**
   * Subscribes on each entry and lets go on leaving, so that a page lying under another one
   * doesn't also push the expert list when the activity confirms.
   */
  ionViewWillEnter(): void {
    this.#activities = this.#activity.succConfirmSubject.subscribe(() => {
      void this.#nav.push('ExpertListTabPage', { qiuFlag: this.plan()?.raceTypeId ?? 1, tab: 1, type: 1 });
    });
    // Back from another page: the first time it has been asked for already.
    if (this.#hasEntered) void this.load();
    this.#hasEntered = true;
  }

  ionViewWillLeave(): void {
    this.#activities?.unsubscribe();
  }

  /** Rejects, so that whoever asks by himself asks once more. */
  async refresh(): Promise<void> {
    // The notes are read anew only after the tip has loaded; a failure skips that step and goes on
    // to the caller.
    await this.loaded.refresh();
    this.notesVersion.update(version => version + 1);
  }

  /**
   * Unlike `refresh`, it reports a failure itself and never rejects, so it can be called without
   * waiting. It doesn't count up `notesVersion` either.
   */
  protected async load(): Promise<void> {
    try {
      await this.loaded.refresh();
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
    }
  }

  /**
   * An arrow function in a field, so that it keeps `this` when handed to the purchase and the
   * cashier. The result is true once the tip can be read.
   */
  readonly #renew = async (paid?: unknown): Promise<boolean> => {
    // Skips the request only when the caller passes a truthy `paid` and the tip is already
    // readable. After a payment with the tip still closed, or with no argument, it loads again.
    if (!paid || !this.plan()?.isLooked) await this.loaded.refresh();
    return !!this.plan()?.isLooked;
  };

  clear(): void {
    this.loaded.clear();
  }

  /** At the first answer and at each later one. */
  #opened(plan: PlanInfo): void {
    // Its notes are for those who may read it.
    if (this.#wasClosed && plan.isLooked) this.notesVersion.update(version => version + 1);
    // Has to follow the comparison above. Closed, then readable, raises `notesVersion` once; a tip
    // that is readable from the first answer doesn't raise it, since the notes load by themselves
    // at the start.
    this.#wasClosed = plan.isLooked === false;
    if (plan.updateTips) void this.#version.checkVersion();
    this.#hintAtSharing();
    // Only a free tip that is readable, not started and has a `planId` takes part in the activity.
    if (plan.amount === 0 && plan.raceStatus === 0 && plan.isLooked && plan.planId)
      setTimeout(() => void this.#activity.join(plan.planId ?? ''), ACTIVITY_MS);
    void this.#findPrice();
  }

  protected readonly unlock = oneAtATime(async () => {
    const plan = this.plan();
    if (!plan) return;
    // The agreement comes before any purchase: without consent the user is shown the tip about it
    // and nothing is bought.
    if (!this.agreement.agree) {
      this.agreement.toShowTip();
      return;
    }
    await this.#purchase.open(plan, this.#renew);
  });

  protected readonly share = oneAtATime(async () => {
    const plan = this.plan();
    if (!plan) return;
    // Fixed before the sheet opens, so that the login check, the shared link and the request
    // afterwards follow the same decision even if the tip is loaded again meanwhile.
    const opens = this.isShareFree();
    // It opens for who has shared it.
    if (opens && this.#login.checkAndToLogin()) return;
    this.showHint.set(false);
    const { shareInfos, shareUrl } = await openShareSheet(this.#alert, {
      pageFrom: SHARED_TIP,
      shareFree: opens,
      targetTitle: `[${plan.exportName ?? ''}]${plan.exportDescription || ' Korvana,看球更懂球'}`,
      desc: plan.reason || plan.improvDesc,
      icon: plan.exportIcon,
      targetId: plan.planNo,
      pagePath: '/#/plan/',
      pageExtendParam: opens ? '&isShareFree=true' : '',
    });
    // Statistics are a side matter: the call isn't awaited and its failure is dropped, so it can't
    // keep the tip from opening.
    if (shareInfos?.id) this.#share.updateShareStatistics(shareInfos.id, SHARED_TO_READ, shareUrl ?? '').catch(() => undefined);
    // Chat apps don't tell reliably whether something was shared in the end.
    if (opens) await this.#openShared(plan);
  });

  protected openAd({ redirectType, inner, responseRecommend }: PlanAd): void {
    this.#router.stateGo(redirectType, inner, responseRecommend);
  }

  async #openShared(plan: PlanInfo): Promise<void> {
    // Taken before the request, since the user may leave while it runs; `isHere` is asked again
    // afterwards.
    const isHere = this.#nav.onThisPage();
    try {
      // A failure here ends the method, so the cashier's record is dropped only for a tip that the
      // server has really opened.
      accepted(await this.#plans.payShareFreePlan(plan.planNo));
      // Or it would pass for a payment that he gave up before.
      this.#cashier.forget(tipWare(this.#plans, plan).name);
    } catch (error) {
      void tellFailure(this.#alert, error, 'short');
      return;
    }
    // Who has gone on finds it open when he comes back.
    if (!isHere()) return;
    // The outcome is shown first, then the tip is loaded again until `#renew` reports it readable.
    await openPaymentOutcome(this.#alert, { kind: 'shared' });
    await untilShown(this.#renew);
  }

  /** Once in the life of the installation. */
  #hintAtSharing(): void {
    // The hint counts as used only when it is shown: a tip that sharing can't open leaves it for a
    // later one.
    if (!this.isShareFree() || this.#storage.get(HINT_KEY)) return;
    this.showHint.set(true);
    this.#storage.set(HINT_KEY, '1');
  }

  /** The price with what the user has: shown before he decides. */
  async #findPrice(): Promise<void> {
    const plan = this.plan();
    // A price is looked up only for a logged-in user who could still buy: not the expert, not a
    // reader, not after the start. Free tips have nothing to reduce, and those with a refund are
    // paid in full.
    if (
      !plan ||
      !this.#login.isLogin() ||
      this.isOwner() ||
      plan.isLooked ||
      plan.raceStatus !== 0 ||
      !(plan.amount > 0) ||
      plan.refundGold
    )
      return;
    // The price is an extra: when the coupons can't be read, the page keeps what it showed before
    // and reports nothing.
    const answer = await this.#coupons.getCouponToUseByPlan(1, plan.planNo, 1).catch(() => undefined);
    if (!answer) return;
    const { memberId, amount, level, gameId } = plan;
    this.price.set(this.#coupons.getPriceAfterUseCoupon(memberId, amount, level, undefined, gameId, answer.ableList ?? []));
  }
}
