import { computed, DestroyRef, Directive, effect, inject, input, output, signal, untracked } from '@angular/core';

import { accepted } from '@app/core/http/answers';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';

import type { ModelPrediction } from '../catalog/model-records';
import { modelName, WIND_MARK } from '../catalog/model-types';
import { SpecialService } from '../catalog/special-service';
import { ModelPayment, type PaymentEnd } from './model-payment';
import { CHECK_AFTER_MS } from './model-subscription-base';

const MODEL_COUPONS = 3;
const WIND_MARK_COUPONS = 4;
/** Servers send it as number or text. */
export const statusNumber = (status: number | string | undefined): number | undefined =>
  status === undefined ? undefined : Number(status);

/** The match is unlocked inside other paid content: `fromId` says in which. */
export const FROM_CONTENT = 3;

/** Sells one match of a model. What extends it draws the lock. */
@Directive()
export abstract class ModelShowLockBase {
  protected readonly special = inject(SpecialService);
  readonly #payment = inject(ModelPayment);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #left = new AbortController();

  readonly modelItem = input.required<ModelPrediction>();
  /** Only a match that hasn't started is sold. Without a status nothing is. */
  readonly matchStatus = input(undefined, { transform: statusNumber });
  readonly from = input(1);
  readonly fromId = input<number | string>();
  readonly unlockSuccess = output();

  protected readonly modelPrice = signal<number | undefined>(undefined);
  protected readonly modelName = computed(() => modelName(this.modelItem().modelType));
  protected readonly canSingleBuy = computed(
    () => (this.modelPrice() ?? 0) > 0 && (this.from() === FROM_CONTENT || this.special.singleSale()),
  );
  readonly #modelType = computed(() => this.modelItem().modelType);

  constructor() {
    effect(() => {
      const type = this.#modelType();
      untracked(() => void this.#loadPrice(type));
    });
    // What sells nothing looks for no order: another part of the same screen does.
    const timer = setTimeout(() => {
      if (this.matchStatus() !== undefined) void this.#checkOrder();
    }, CHECK_AFTER_MS);
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(timer);
      this.#left.abort();
    });
  }

  protected readonly showPayConfirm = oneAtATime(async () => {
    if (this.matchStatus() !== 0 || this.#login.checkAndToLogin() || !this.canSingleBuy()) return;
    const { matchId, modelType, id } = this.modelItem();
    const from = this.from() === FROM_CONTENT ? (this.fromId() ?? FROM_CONTENT) : this.from();
    const end = await this.#payment.buy(
      {
        sheet: {
          page: 'special2',
          pageType: 2,
          price: this.modelPrice() ?? 0,
          category: modelType === WIND_MARK ? WIND_MARK_COUPONS : MODEL_COUPONS,
        },
        id,
        name: `match ${matchId} of model ${modelType}`,
        isBought: async () => !!accepted(await this.special.getPredictionByMatchIds([matchId], modelType)).data?.[String(matchId)]?.unlock,
        failed: '解锁风向标失败!',
        payWithCoins: offerId => this.special.payByGildo(matchId, modelType, from, offerId),
        order: (way, offerId) => this.special.payModelDirect(matchId, modelType, from, way, offerId),
      },
      this.#left.signal,
    );
    this.#finish(end);
  });

  async #loadPrice(type: number): Promise<void> {
    try {
      const { price } = await this.special.queryModelVipPrice(type);
      this.modelPrice.set(price);
    } catch {
      void this.#alert.msg('获取会员单场价格失败，请重试');
    }
  }

  async #checkOrder(): Promise<void> {
    this.#finish(await this.#payment.check(this.modelItem().id));
  }

  #finish(end: PaymentEnd): void {
    if (!end || this.#left.signal.aborted) return;
    if (end === 'paid') void this.#alert.msg('恭喜您解锁成功!');
    this.unlockSuccess.emit();
  }
}
