/*
 * Holds the selling side of a locked match, leaving the drawing to the classes that extend it. The
 * model's type decides which price is loaded; price and membership decide whether the match can be
 * bought, and showPayConfirm hands a sale to the cashier. The same sale is given to the cashier's
 * watch, and its `renew` reloads the price and tells the parent that the match is unlocked.
 */
import { computed, DestroyRef, Directive, effect, inject, input, output, signal, untracked } from '@angular/core';

import { LoginCache } from '@app/core/login/login-cache';
import { NavService } from '@app/core/navigation/nav-service';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import { VipService } from '@app/vip';
import { Cashier, type Sale } from '@app/wallet';

import { matchPrice, type ModelPrediction, type ModelPrice } from '../catalog/model-records';
import { modelName, WIND_MARK } from '../catalog/model-types';
import { SpecialService } from '../catalog/special-service';
import { matchWare } from './model-wares';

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
  readonly #cashier = inject(Cashier);
  readonly #login = inject(LoginCache);
  readonly #alert = inject(AlertService);
  readonly #nav = inject(NavService);
  readonly #root = inject(RootService);
  readonly #vip = inject(VipService);
  readonly #destroyRef = inject(DestroyRef);

  readonly modelItem = input.required<ModelPrediction>();
  /** Only a match that hasn't started is sold. Without a status nothing is. */
  readonly matchStatus = input(undefined, { transform: statusNumber });
  readonly from = input(1);
  readonly fromId = input<number | string>();
  readonly unlockSuccess = output();

  readonly #price = signal<ModelPrice>({});
  protected readonly modelPrice = computed(() => matchPrice(this.#price(), this.#root.isVipNow() > 0));
  protected readonly modelName = computed(() => modelName(this.modelItem().modelType));
  /**
   * Needs a price above 0 and the model's `open` flag. Inside other paid content the flag isn't
   * asked for: price 8 without `open` can be bought with `from` 3, but not with `from` 1.
   */
  protected readonly canSingleBuy = computed(() => (this.modelPrice() ?? 0) > 0 && (this.from() === FROM_CONTENT || !!this.#price().open));
  /**
   * A signal of its own, so that a new item of the same type doesn't load the price again.
   */
  readonly #modelType = computed(() => this.modelItem().modelType);

  constructor() {
    effect(() => {
      const type = this.#modelType();
      untracked(() => void this.#loadPrice(type));
    });
    // What sells nothing looks for no order: another part of the same screen does.
    this.#cashier.watch(() => (this.matchStatus() === undefined ? undefined : this.#sale()));
  }

  protected readonly showPayConfirm = oneAtATime(async () => {
    // Status 0 is the only one that goes on. The login check comes second, so a match that can't
    // be sold never asks for a login.
    if (this.matchStatus() !== 0 || this.#login.checkAndToLogin()) return;
    const isHere = this.#nav.onThisPage();
    // A second try where the price is still unknown. If it fails too, #loadPrice tells the user
    // and canSingleBuy stops the sale below.
    if (this.modelPrice() === undefined) await this.#loadPrice(this.#modelType());
    if (!this.canSingleBuy() || !isHere()) return;
    await this.#cashier.sell(this.#sale(), {
      text: '解锁该场比赛',
      purse: async () => ({ gildo: (await this.special.queryBalance()).ableBalance ?? 0 }),
      coupons: { category: this.#modelType() === WIND_MARK ? WIND_MARK_COUPONS : MODEL_COUPONS },
    });
  });

  /** For what stays once the match is unlocked. */
  protected isOpen(): boolean {
    return false;
  }

  #sale(): Sale {
    // From paid content the server gets the id of that content: `from` 3 with `fromId` 77 gives
    // 77, and 3 if the id is missing. Any other `from` is passed on unchanged.
    const from = this.from() === FROM_CONTENT ? (this.fromId() ?? FROM_CONTENT) : this.from();
    const isMember = async (): Promise<boolean> => {
      // Asked anew before the level is read; if that fails, the level known so far decides.
      await this.#vip.refreshVipInfo().catch((error: unknown) => console.warn('membership', error));
      return this.#root.isVipNow() > 0;
    };
    return {
      ...matchWare(this.special, this.modelItem(), this.modelPrice(), from, isMember),
      sold: 'special2',
      renew: () => {
        // Nothing is loaded or emitted for a component that is gone or already shows the open
        // match.
        if (this.#destroyRef.destroyed || this.isOpen()) return true;
        void this.#loadPrice(this.#modelType());
        this.unlockSuccess.emit();
        return false;
      },
    };
  }

  async #loadPrice(type: number): Promise<void> {
    try {
      this.#price.set(await this.special.queryModelVipPrice(type));
    } catch {
      void this.#alert.msg('获取会员单场价格失败，请重试');
    }
  }
}
