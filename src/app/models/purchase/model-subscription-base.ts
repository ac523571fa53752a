import { computed, DestroyRef, Directive, effect, inject, input, output, signal, untracked } from '@angular/core';

import { formatDate } from '@app/core/dates/date-format';
import { accepted } from '@app/core/http/answers';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { markup } from '@app/core/overlays/markup';
import { oneAtATime } from '@app/core/screens/one-at-a-time';

import { isSubscribed, type ModelVipInfo, offerLength, type SubscriptionOffer } from '../catalog/model-records';
import { modelName } from '../catalog/model-types';
import { SpecialService } from '../catalog/special-service';
import { ModelPayment, type PaymentEnd } from './model-payment';

/** An order that was left on a payment page is looked for after this time. */
export const CHECK_AFTER_MS = 2000;
const MODEL_COUPONS = 3;

/** Sells the subscription to one model. What extends it draws the way in. */
@Directive()
export abstract class ModelSubscriptionBase {
  readonly #special = inject(SpecialService);
  readonly #payment = inject(ModelPayment);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #left = new AbortController();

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
      const type = this.dataType();
      untracked(() => void this.#load(type));
    });
    const timer = setTimeout(() => void this.#checkOrder(), CHECK_AFTER_MS);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(timer);
      this.#left.abort();
    });
  }

  readonly submitPay = oneAtATime(async () => {
    const config = await this.#offer();
    const modelVipInfo = this.#info()?.modelVipInfo;
    if (!config || config.price < 0 || this.#login.checkAndToLogin()) return;
    if (isSubscribed(modelVipInfo)) {
      const name = this.modelName();
      const until = formatDate(modelVipInfo?.endTime, 'yyyy年MM月dd日');
      await this.#alert.confirm3(markup`<p>您订购的${name}在有效期内</p><p>请到期后再订购</p><p>您的${name}有效期：${until}</p>`);
      return;
    }
    await this.showPayConfirm();
  });

  protected readonly showPayConfirm = oneAtATime(async () => {
    const offer = await this.#offer();
    if (!offer || this.#login.checkAndToLogin()) return;
    const type = this.dataType();
    const end = await this.#payment.buy(
      {
        sheet: {
          page: 'special1',
          pageType: 1,
          timeStr: offerLength(offer),
          price: offer.price,
          name: this.modelName(),
          category: MODEL_COUPONS,
        },
        id: offer.id,
        name: `model ${type}`,
        isBought: async () => isSubscribed(accepted(await this.#special.queryModelVipInfo(type)).modelVipInfo),
        failed: '购买失败!',
        payWithCoins: offerId => this.#special.buyModelVipWithGildoCharge(offer.id, type, offerId),
        order: (way, offerId) => this.#special.buyModelVipWithDirectCharge(offer.id, type, way, offerId),
      },
      this.#left.signal,
    );
    this.#finish(end);
  });

  /** Asked for once more where it is still missing. */
  async #offer(): Promise<SubscriptionOffer | undefined> {
    if (!this.#info()) await this.#load(this.dataType());
    if (!this.#info()) void this.#alert.msg('获取会员包月价格失败，请重试');
    return this.vipConfig();
  }

  async #load(type: number | string): Promise<void> {
    const answer = await this.#special.queryModelVipInfo(type).catch(() => undefined);
    if (answer?.isSuccess && type === this.dataType()) this.#info.set(answer);
  }

  async #checkOrder(): Promise<void> {
    const offer = this.vipConfig();
    if (offer) this.#finish(await this.#payment.check(offer.id));
  }

  #finish(end: PaymentEnd): void {
    if (!end || this.#left.signal.aborted) return;
    if (end === 'paid') void this.#alert.msg(`恭喜您成功订阅${this.modelName()}`);
    void this.#load(this.dataType());
    this.unlockSuccess.emit();
  }
}
