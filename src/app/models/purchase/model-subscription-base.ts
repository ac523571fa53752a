/*
 * Sells the subscription to one model and tells the user when he already has one. The offer and
 * his current subscription come in one answer, loaded for each type and each user and held in
 * #info. Both ways in, submitPay and showPayConfirm, first wait for that answer through #offer,
 * then check the login, and after that hand a sale to the cashier. A finished sale loads the
 * answer again, so that the new end date is known.
 */
import { computed, DestroyRef, Directive, effect, inject, input, output, signal, untracked } from '@angular/core';

import { formatDate } from '@app/core/dates/date-format';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { markup } from '@app/core/overlays/markup';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { Cashier, type Sale } from '@app/wallet';

import { isSubscribed, type ModelVipInfo, offerLength, type SubscriptionOffer } from '../catalog/model-records';
import { modelName } from '../catalog/model-types';
import { SpecialService } from '../catalog/special-service';
import { modelWare } from './model-wares';

const MODEL_COUPONS = 3;

/** Sells the subscription to one model. What extends it draws the way in. */
@Directive()
export abstract class ModelSubscriptionBase {
  readonly #special = inject(SpecialService);
  readonly #cashier = inject(Cashier);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #destroyRef = inject(DestroyRef);
  /**
   * The latest request, kept so that #offer can wait for it instead of starting another. It never
   * rejects, since #load swallows failures.
   */
  #loading?: Promise<void>;

  readonly dataType = input.required<number | string>();
  readonly unlockSuccess = output();

  readonly #info = signal<ModelVipInfo | undefined>(undefined);
  protected readonly modelName = computed(() => modelName(this.dataType()));
  protected readonly vipConfig = computed(() => this.#info()?.config);
  protected readonly length = computed(() => {
    const offer = this.vipConfig();
    return offer ? offerLength(offer) : '';
  });

  constructor() {
    effect(() => {
      this.dataType();
      untracked(() => void this.#load());
    });
    forEachUser(() => this.#load());
    this.#cashier.watch(() => this.#sale());
  }

  /**
   * A negative price stops here, while 0 goes on. Someone already subscribed is told his end date
   * and isn't asked to pay.
   */
  readonly submitPay = oneAtATime(async () => {
    const offer = await this.#offer();
    if (!offer || offer.price < 0 || this.#login.checkAndToLogin()) return;
    if (isSubscribed(this.#info()?.modelVipInfo)) await this.#tellOfSubscription();
    else await this.showPayConfirm();
  });

  /**
   * May also be called directly, so it waits for the offer itself. After submitPay this second
   * wait finds the info already loaded.
   */
  protected readonly showPayConfirm = oneAtATime(async () => {
    const offer = await this.#offer();
    // Built after the wait, since before the first answer there is no offer to make a sale from.
    const sale = this.#sale();
    if (!offer || !sale || this.#login.checkAndToLogin()) return;
    await this.#cashier.sell(sale, {
      text: `订购${offerLength(offer)}${this.modelName()}`,
      note: '提示：有效期自购买之日起计算',
      purse: async () => ({ gildo: (await this.#special.queryBalance()).ableBalance ?? 0 }),
      coupons: { category: MODEL_COUPONS },
    });
  });

  #sale(): Sale | undefined {
    const offer = this.vipConfig();
    return (
      offer && {
        ...modelWare(this.#special, this.dataType(), offer),
        sold: 'special1',
        title: this.modelName(),
        renew: async paid => {
          if (this.#destroyRef.destroyed) return true;
          // The parent is told before the reload, so what was bought can open without waiting for
          // it.
          this.unlockSuccess.emit();
          await this.#load();
          if (paid?.when !== 'before') return false;
          // Must follow the reload, because the message takes its end date from #info.
          await this.#tellOfSubscription();
          return true;
        },
      }
    );
  }

  async #tellOfSubscription(): Promise<void> {
    const name = this.modelName();
    const until = formatDate(this.#info()?.modelVipInfo?.endTime, 'yyyy年MM月dd日');
    await this.#alert.confirm3(markup`<p>您订购的${name}在有效期内</p><p>请到期后再订购</p><p>您的${name}有效期：${until}</p>`);
  }

  /** Waits for what is on its way, such as after a login, and asks once more where it is still missing. None for who has left. */
  async #offer(): Promise<SubscriptionOffer | undefined> {
    // Taken before the waits, to compare with the page the user is on afterwards.
    const isHere = this.#nav.onThisPage();
    await this.#loading;
    if (!this.#info()) await this.#load();
    if (!isHere()) return undefined;
    if (!this.#info()) void this.#alert.msg('获取会员包月价格失败，请重试');
    return this.vipConfig();
  }

  #load(): Promise<void> {
    const type = this.dataType();
    this.#loading = this.#special.queryModelVipInfo(type).then(
      answer => {
        // An answer for a type that was changed in the meantime is dropped: if 4 becomes 9 during
        // the request, the offer of 4 must not be shown under 9.
        if (answer.isSuccess && type === this.dataType()) this.#info.set(answer);
      },
      () => undefined,
    );
    return this.#loading;
  }
}
