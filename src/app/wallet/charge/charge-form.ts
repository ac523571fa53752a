import { computed, signal } from '@angular/core';

import { isYes } from '@app/core/http/typed-fields';

import type { ChargeInfo, CoinPackage, SavedChargeWay } from '../money-types';
import { type ChargeWay, PayPlatform, PLATFORMS } from '../payments/payment-types';

/** Whether a channel is open to the member, the most yuan it takes at once, and its note. */
interface Channel {
  status: boolean;
  moneyMax?: number;
  moneyInfo: string;
}

const { alipay, wechat, bankCard } = PayPlatform;
const MIN_CARD_LENGTH = 14;

/** What the user has chosen to buy and how he pays. */
export class ChargeForm {
  readonly moneyModels = signal<CoinPackage[]>([]);
  readonly moneyModel = signal<CoinPackage | undefined>(undefined);
  readonly chargeTypeList = signal<ChargeWay[]>([]);
  /** A `PayPlatform`. */
  readonly chargeType = signal<number | undefined>(undefined);
  readonly channels = signal<Record<number, Channel>>({
    [alipay]: { status: false, moneyMax: 5000, moneyInfo: '' },
    [wechat]: { status: false, moneyMax: 5000, moneyInfo: '' },
    [bankCard]: { status: false, moneyMax: 10_000, moneyInfo: '' },
  });
  /** As typed. */
  readonly bankCard = signal('');
  readonly chargeModels = signal<SavedChargeWay[]>([]);
  readonly chargeModel = signal<SavedChargeWay | undefined>(undefined);
  readonly existRealName = signal(false);

  readonly amount = computed(() => this.moneyModel()?.amount);
  readonly channel = computed(() => this.channels()[this.chargeType() ?? 0]);
  readonly hasCard = computed(() => !!this.chargeModel() || this.bankCard().length >= MIN_CARD_LENGTH);
  /** Only how the pay button looks: a tap on it says what is missing. */
  readonly canCharge = computed(() => {
    const [amount, channel] = [this.amount(), this.channel()];
    return !!amount && !!channel && !(amount > (channel.moneyMax ?? Infinity)) && (this.chargeType() !== bankCard || this.hasCard());
  });

  /** Loaded anew, after a payment page or a login, it keeps what the user has chosen. */
  take(info: ChargeInfo): void {
    this.channels.set({
      [alipay]: { status: isYes(info.haveAlipay), moneyMax: info.maxAlipay, moneyInfo: info.alipayInfo ?? '' },
      [wechat]: { status: isYes(info.haveWechat), moneyMax: info.maxWx, moneyInfo: info.wechatInfo ?? '' },
      [bankCard]: { status: isYes(info.haveLianlian), moneyMax: info.maxBank, moneyInfo: info.llInfo ?? '' },
    });
    this.existRealName.set(isYes(info.existRealName));
    const packages = info.moneyModels ?? [];
    this.moneyModels.set(packages);
    this.moneyModel.update(chosen => packages.find(({ id }) => id === chosen?.id) ?? packages.find(({ defTag }) => defTag === 1));
    this.#takeCards(info.chargeModels);
  }

  /** Those of one user are none of the next one's. */
  forgetCards(): void {
    this.bankCard.set('');
    this.chargeModels.set([]);
    this.chargeModel.set(undefined);
  }

  takeChannels(list: ChargeWay[]): void {
    const order = (way: ChargeWay): number => way.memberChargeWayGroup?.sortIndex ?? 0;
    const sorted = list.filter(({ payPlatform }) => PLATFORMS[payPlatform]).sort((a, b) => order(a) - order(b));
    const [first] = sorted;
    if (!first) return;
    this.chargeTypeList.set(sorted);
    this.chargeType.update(chosen => sorted.find(({ payPlatform }) => payPlatform === chosen)?.payPlatform ?? first.payPlatform);
  }

  /** The member's cards, and the channel that he used last unless one is chosen. */
  selectDefaultChargeType(saved?: SavedChargeWay[]): void {
    const [last] = this.#takeCards(saved);
    this.chargeType.update(
      chosen => chosen ?? last?.chargeIndex ?? [alipay, wechat, bankCard].find(platform => this.channels()[platform]?.status),
    );
  }

  /** Answers the saved ways that are open. */
  #takeCards(saved: SavedChargeWay[] = []): SavedChargeWay[] {
    const open = saved.filter(({ chargeIndex }) => this.channels()[chargeIndex]?.status);
    const cards = open.filter(({ chargeIndex }) => chargeIndex === bankCard);
    this.chargeModels.set(cards);
    // Who typed another number goes on with that one.
    const isTyped = !this.chargeModel() && this.hasCard();
    this.chargeModel.update(inUse => cards.find(({ id }) => id === inUse?.id) ?? (isTyped ? undefined : cards[0]));
    return open;
  }
}

/** Such as "储蓄卡"; nothing for a kind that isn't known. */
export const cardKind = ({ payType }: SavedChargeWay): string => ({ 2: '储蓄卡', 3: '信用卡' })[payType ?? 0] ?? '';
export const cardEnd = ({ bankCard }: SavedChargeWay): string => bankCard.slice(-4);
