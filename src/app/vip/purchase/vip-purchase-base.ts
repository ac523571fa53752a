import { computed, DestroyRef, Directive, inject, type OnInit, signal } from '@angular/core';

import type { ApiAnswer } from '@app/core/http/answers';
import { PagedList } from '@app/core/lists/paged-list';
import { isYes } from '@app/core/http/typed-fields';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { AlertService } from '@app/core/overlays/alert-service';
import { tellFailure } from '@app/core/overlays/tell-failure';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { Cashier, type Sale } from '@app/wallet';

import { VipLevel, VipState } from '../vip-level';
import { VipConfirm } from '../notices/vip-confirm';
import { VipService } from '../vip-service';
import { VIP_ON_SALE, type VipAd, type VipPackage } from '../vip-types';
import { packagesFor, vipWare } from './vip-ware';

const COINS = 3;
const VIP_COUPONS = 2;

/** Sells the membership: the packages, the payment and what follows it. The page and the popup draw it. */
@Directive()
export abstract class VipPurchaseBase implements OnInit {
  readonly #vip = inject(VipService);
  readonly #root = inject(RootService);
  readonly #login = inject(LoginCache);
  readonly #users = inject(UserCenterService);
  readonly #cashier = inject(Cashier);
  readonly #confirm = inject(VipConfirm);
  readonly #router = inject(PagerRouter);
  readonly #life = inject(DestroyRef);
  protected readonly nav = inject(NavService);
  protected readonly alertService = inject(AlertService);

  /** The way out of the screen after a purchase. */
  protected abstract done(): void;

  protected readonly list = new PagedList<VipPackage>(() => this.#load());
  protected readonly selectedVip = signal<VipPackage | undefined>(undefined);
  protected readonly ableBalance = signal(0);
  /** The coins cover the chosen package, or the server wants coins all the same. */
  protected readonly withCoins = computed(() => this.#payType() === COINS || (!!this.selectedVip() && this.ableBalance() >= this.#price()));
  protected readonly priceText = computed(() => {
    if (!this.selectedVip()) return '';
    return this.withCoins() ? `${this.#price()}金币` : `￥${this.#price()}`;
  });
  /** The same for the statistics. */
  protected readonly reportedPrice = computed(() => `${this.#price()}${this.withCoins() ? '金币' : '元'}`);
  protected readonly vipInfo = computed(() => this.#root.getVipInfo());
  /** Holds a membership that still runs, a trial included. */
  protected readonly isCurrent = computed(() => !!this.vipInfo()?.vipMemberLevel && this.vipInfo()?.vipStatus !== VipState.invalid.index);
  protected readonly ad = signal<VipAd | undefined>(undefined);
  /** The pay sheet stands above, or what follows a purchase. */
  protected readonly paying = signal(false);

  readonly #price = computed(() => this.selectedVip()?.price ?? 0);
  readonly #payType = signal(1);
  #maxChargeAmount = 0;
  #loading?: Promise<unknown>;
  #isBought = false;

  constructor() {
    forEachUser(() => this.reload());
  }

  ngOnInit(): void {
    void this.reload();
    this.take(this.#vip.queryBuyVipAd(), this.ad);
  }

  /** Shows an advert once it is there. */
  protected take(answer: Promise<ApiAnswer & { ad?: VipAd }>, ad: typeof this.ad): void {
    answer.then(({ isSuccess, ad: found }) => ad.set(isSuccess ? found : undefined)).catch((error: unknown) => this.#tell(error));
  }

  protected homeGo({ redirectType, inner, responseRecommend }: VipAd): void {
    if (redirectType !== undefined) this.#router.stateGo(redirectType, inner, responseRecommend);
  }

  protected readonly buy = oneAtATime(async () => {
    const isHere = this.nav.onThisPage();
    const { opened } = this.alertService;
    const isStill = (): boolean => isHere() && !this.#life.destroyed && opened === this.alertService.opened;
    await this.#loading;
    if (!isStill()) return;
    if (!this.selectedVip()) return this.alertService.msg('未选中购买项目');
    if (this.#login.checkAndToLogin()) return;
    // His prices and coins of now: the answer after a login, or after he bought coins, may have got lost.
    const [isKnown] = await Promise.all([this.#renewed(), this.#users.checkLogin().catch(() => undefined)]);
    const pack = this.selectedVip();
    if (!isKnown || !pack || !isStill() || !this.#login.isLogin()) return;
    this.paying.set(true);
    await this.#cashier.sell(this.#sale(pack), {
      text: `开通${pack.month}个月${VipLevel.getDescByIndex(VIP_ON_SALE)}`,
      note: this.isCurrent() ? '' : '会员有效期自购买之日起计算',
      unit: this.withCoins() ? '金币' : '元',
      purse: () => Promise.resolve({ gildo: this.ableBalance() }),
      coupons: { category: VIP_COUPONS },
    });
    this.paying.set(this.#isBought);
  });

  async #load(): Promise<{ rows: VipPackage[]; hasNext: false }> {
    const answer = await this.#vip.getVipConfigInfo(VIP_ON_SALE);
    if (!answer.isSuccess || !answer.configs?.length) throw answer;
    if (answer.vipInfo) this.#root.saveVipInfo(answer.vipInfo);
    this.ableBalance.set(answer.balance ?? 0);
    this.#payType.set(Number(answer.payType ?? this.#payType()));
    this.#maxChargeAmount = Number(answer.alipayMaxAmount ?? 0);
    const rows = packagesFor(answer);
    const chosen = rows.find(({ id }) => id === this.selectedVip()?.id);
    this.selectedVip.set(chosen ?? rows.filter(pack => isYes(pack.featuresDo?.selected)).at(-1) ?? rows[0]);
    return { rows, hasNext: false };
  }

  #renewed(): Promise<boolean> {
    return this.list.first().then(
      () => true,
      (error: unknown) => {
        this.#tell(error);
        return false;
      },
    );
  }

  protected async reload(): Promise<void> {
    const isHere = this.nav.onThisPage();
    await (this.#loading = this.#renewed());
    // Without a word he would take what the list shows for nothing, and pay again.
    await this.#cashier.find(this.#sale(this.selectedVip()), isHere);
  }

  #sale(pack?: VipPackage): Sale {
    // By the time he reads of it the record may know of this purchase.
    const before = this.#confirm.record();
    return {
      ...vipWare(this.#vip, this.#users, pack, this.#maxChargeAmount),
      sold: 'vip',
      renew: async paid => {
        await this.list.first();
        // The record knew of an earlier one before.
        if (paid?.when === 'later') return true;
        // The pages below go by the record, which may learn of the payment later than the payment app.
        return this.#confirm.record().endTime !== before.endTime;
      },
      screen: async (end, { isHere }) => {
        this.#isBought = true;
        this.paying.set(true);
        await this.#confirm.welcome(end, before);
        this.#isBought = false;
        this.paying.set(false);
        if (isHere()) this.done();
      },
    };
  }

  #tell(error: unknown): void {
    // The login popup speaks for itself.
    void tellFailure(this.alertService, error);
  }
}
