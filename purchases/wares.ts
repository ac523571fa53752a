import type { User } from '../server/world/users.ts';
import { CodeKind } from '../server/world/sms-codes.ts';
import type { Article } from '../server/world/articles.ts';
import { VIP_PACKAGES } from '../server/world/memberships.ts';
import type { World } from '../server/world/world.ts';
import { ExpertPushService } from '../src/app/core/experts/expert-push-service';
import { type ApiAnswer, isRefused } from '../src/app/core/http/answers';
import { AppHttp } from '../src/app/core/http/app-http';
import type { VipInfo } from '../src/app/core/root/user-info';
import { StorageService } from '../src/app/core/storage/storage-service';
import { UserCenterService } from '../src/app/core/user-center/user-center-service';
import { pushWare } from '../src/app/experts/push/push-ware';
import { activityOf, jieduWare } from '../src/app/interpretations/pay/jiedu-ware';
import { TjInterpretationService } from '../src/app/interpretations/tj-interpretation-service';
import { SpecialService } from '../src/app/models/catalog/special-service';
import { matchWare, modelWare } from '../src/app/models/purchase/model-wares';
import { windMarkWare } from '../src/app/models/wind-marks/wind-mark-ware';
import { WindMarkService } from '../src/app/models/wind-marks/wind-mark-service';
import { PlanService } from '../src/app/tips/data/plan-service';
import { tipWare } from '../src/app/tips/purchase/tip-ware';
import { packagesFor, vipWare } from '../src/app/vip/purchase/vip-ware';
import { SetMealService } from '../src/app/vip/set-meal/set-meal-service';
import { setMealWare } from '../src/app/vip/set-meal/set-meal-ware';
import { VipService } from '../src/app/vip/vip-service';
import { coinsWare } from '../src/app/wallet/charge/coins-ware';
import { OfferType } from '../src/app/wallet/pay-sheet/pay-type';
import type { Choice, Ware } from '../src/app/wallet/payments/purchase';
import type { Sold } from '../src/app/wallet/payments/told';
import { UserMoneyService } from '../src/app/wallet/user-money-service';
import { type DrawAnswer, withdrawalWare } from '../src/app/wallet/withdrawal/withdrawal-ware';
import type { Phone } from './phone.ts';

/** What a page offers: the ware, and the price on its button. */
export interface Offer {
  ware: Ware;
  price: number;
  /** What lowers the price. */
  by?: Pick<Choice, 'offerId' | 'payType'>;
}

export interface InShop {
  /** As its page does it, from what the servers say now. */
  offer: (phone: Phone, chargeWayIndex: number) => Promise<Offer>;
  /** How many of it the user has, by the servers' books. */
  count: (user: User) => number;
  /** From now on it costs more. */
  raise?: () => void;
}

export interface OnSale {
  sold: Sold;
  /** Nobody pays twice for it. Anything else may be bought again. */
  isOwned?: boolean;
  /**
   * Needs a `raise` in the shop, since this flag is what lets in the script that changes the
   * price.
   */
  getsDearer?: boolean;
  /** Where it isn't paid both ways: from the wallet, or through a channel. */
  only?: 'wallet' | 'channel';
  /**
   * Called with the world of one test. It may also prepare that world, as the wind mark's
   * membership and the interpretation's activity do, so it has to run before the first offer is
   * fetched.
   */
  shop: (world: World) => InShop;
}

const MODEL = 4;

/**
 * Ends the test at once when the world has nothing that fits, instead of letting an undefined item
 * or price travel on. Just undefined is refused: 0, an empty text and null pass.
 */
function found<T>(one: T | undefined): T {
  if (one === undefined) throw new Error('Nothing is on sale');
  return one;
}

/**
 * This object belongs to the imported module and not to one test's world, so what `raise` adds to
 * its price lasts into later tests. They read their price from the page and aren't tied to a fixed
 * sum.
 */
const QUARTER = found(VIP_PACKAGES[1]);

/** All that costs coins or yuan, and withdrawals. */
export const WARES: Record<string, OnSale> = {
  'a tip': {
    sold: 'tj',
    getsDearer: true,
    isOwned: true,
    shop: ({ tips }) => {
      const tip = found(tips.recent(1).find(one => tips.stateOf(one) === 0 && one.amount > 20 && !one.inAdvance && !one.shareFree));
      return {
        offer: async phone => {
          const plan = await phone.get(PlanService).planDetail(tip.planNo);
          return { ware: tipWare(phone.get(PlanService), plan), price: plan.amount };
        },
        // For one user this is 0 or 1, however often he paid. A second payment for the same tip
        // can't be seen here and has to show in the list of payments.
        count: user => Number(!!tips.lookOf(user, tip)),
        raise: () => (tip.amount += 10),
      };
    },
  },

  'an interpretation': interpretation(),
  'an interpretation while an activity lasts': interpretation({ id: 600_001, price: 20, tenths: 8, words: '限时8折' }),

  'a short text': {
    sold: 'jd',
    isOwned: true,
    shop: ({ articles }) => {
      const onSale = articles.recent(1).filter(one => articles.stateOf(one) === 0);
      const text = found(onSale.flatMap(one => articles.privateOnes(one)).find(one => one.price > 0));
      return {
        offer: phone => {
          const content = (): Promise<ApiAnswer> => phone.get(AppHttp).get('/api/videoJd/query/content', { params: { id: text.id } });
          // The text is his as soon as the server doesn't refuse its content. Each call asks anew,
          // so the answer can change once an order has gone through.
          const isHis = async (): Promise<boolean> => !isRefused(await content());
          const order = { interpretation: text, planType: 43, isHis };
          return Promise.resolve({ ware: jieduWare(phone.get(TjInterpretationService), order), price: text.price });
        },
        count: user => Number(!!articles.lookOf(user, text.id)),
      };
    },
  },

  'a match of a model': {
    sold: 'special2',
    getsDearer: true,
    isOwned: true,
    shop: ({ models, sports }) => {
      const match = found(models.matchesOf(sports.today, MODEL).find(one => sports.stateOf(one) === 0));
      return {
        offer: async phone => {
          // The price for those without a membership, in step with `isMember` below, which answers
          // false. The same sum goes into the ware and onto the button.
          const price = found((await phone.get(SpecialService).queryModelVipPrice(MODEL, true)).noVipPrice);
          const isMember = (): Promise<boolean> => Promise.resolve(false);
          return { ware: matchWare(phone.get(SpecialService), { matchId: match.matchId, modelType: MODEL }, price, 1, isMember), price };
        },
        count: user => models.boughtBy(user).filter(({ matchId }) => matchId === match.matchId).length,
        raise: () => (models.price = () => ({ price: 10, noVipPrice: 15, open: true })),
      };
    },
  },

  'a model': {
    sold: 'special1',
    getsDearer: true,
    isOwned: true,
    shop: ({ models }) => ({
      offer: async phone => {
        const config = found((await phone.get(SpecialService).queryModelVipInfo(MODEL)).config);
        return { ware: modelWare(phone.get(SpecialService), MODEL, config), price: config.price };
      },
      count: user => models.boughtBy(user).length,
      raise: () => {
        // Copied and built once, so the object that `offer` gave before stays as it was. From then
        // on this copy comes back, whatever model is asked for.
        const offer = { ...models.offer(MODEL), price: 38 };
        models.offer = () => offer;
      },
    }),
  },

  'a wind mark': {
    sold: 'windMark',
    getsDearer: true,
    isOwned: true,
    shop: ({ windMarks, sports, models, memberships }) => {
      // This record is the lever for the price. Status 0 makes the user a member, who gets
      // `price`; `raise` sets it to 2, and he gets `noVipPrice`. As `record` keeps returning this
      // same object, changing it is enough.
      const membership: VipInfo = { vipMemberLevel: 7, vipStatus: 0, orderCount: 1 };
      // A missing `vipInfo` becomes NaN here, which isn't 0, and so counts as no member.
      const isMember = (vipInfo?: VipInfo): boolean => Number(vipInfo?.vipStatus) === 0;
      memberships.record = () => membership;
      const match = found(sports.matchesOf(sports.today, 1).find(one => sports.stateOf(one) === 0 && windMarks.isForSale(one)));
      const about = { qtMatchId: match.qtMatchId, sport: 1 };
      return {
        offer: async phone => {
          const [special, marks] = [phone.get(SpecialService), phone.get(WindMarkService)];
          const { windMark, vipInfo } = await marks.queryWindMarkByFixId(match.qtMatchId, 1);
          const now = await special.queryModelVipPrice(6, true);
          const price = found(isMember(vipInfo) ? now.price : now.noVipPrice);
          const mark = found(windMark?.[String(match.qtMatchId)]);
          return { ware: windMarkWare(marks, special, mark, about, price, isMember), price };
        },
        count: user => models.boughtBy(user).length,
        raise: () => (membership.vipStatus = 2),
      };
    },
  },

  'a membership': {
    sold: 'vip',
    getsDearer: true,
    shop: ({ memberships }) => ({
      offer: async phone => {
        const config = await phone.get(VipService).getVipConfigInfo();
        // The second package here has to be the one that `QUARTER` takes by its place in
        // `VIP_PACKAGES`, or a raise wouldn't show in this price.
        const pack = found(packagesFor(config)[1]);
        return { ware: vipWare(phone.get(VipService), phone.get(UserCenterService), pack), price: pack.price };
      },
      count: user => memberships.orders(user).filter(({ month }) => month).length,
      raise: () => (QUARTER.price += 10),
    }),
  },

  'a package': {
    sold: 'setMeal',
    getsDearer: true,
    shop: ({ setMeals }) => ({
      offer: async phone => {
        const meal = found((await phone.get(SetMealService).getSetMealList(1, 1)).data?.[2]);
        return { ware: setMealWare(phone.get(SetMealService), phone.get(UserCenterService), 1, meal), price: meal.discountAmount };
      },
      count: user => setMeals.bought(user, 1).length,
      // Every meal on this list gets dearer, so the raise doesn't depend on where the one that
      // `offer` takes stands in it.
      raise: () => setMeals.onSale(1).forEach(meal => (meal.discountAmount += 10)),
    }),
  },

  "an expert's pushes": {
    sold: 'push',
    getsDearer: true,
    only: 'wallet',
    shop: ({ experts, expertPushes }) => {
      const expert = found(experts.all.find(one => expertPushes.sells(one)));
      return {
        offer: async phone => {
          const { expertPushInfo, monthPrice } = await phone.get(ExpertPushService).queryExpertPushMenu(expert.id);
          const term = found(monthPrice?.['1']?.[0]);
          return { ware: pushWare(phone.get(ExpertPushService), found(expertPushInfo), term, 1), price: term.saleAmount };
        },
        count: user => expertPushes.of(user).length,
        // The terms of all groups are raised in place, then `prices` is made to return this same
        // object, so later questions get the raised sums even if they would otherwise be built
        // afresh.
        raise: () => {
          const prices = expertPushes.prices(expert);
          for (const term of Object.values(prices).flat()) term.saleAmount += 10;
          expertPushes.prices = () => prices;
        },
      };
    },
  },

  coins: {
    sold: 'coins',
    only: 'channel',
    shop: ({ wallet }) => ({
      offer: async (phone, chargeWayIndex) => {
        const coins = found((await phone.get(UserMoneyService).queryChargeInfo()).moneyModels?.[1]);
        // Two numbers that mustn't be mixed up: `coins.number` goes into the order as its amount,
        // while `coins.amount` is the price that the books must show as paid.
        const order = { chargeWayIndex, productId: coins.id, amount: coins.number, amountType: 1 } as const;
        return { ware: coinsWare(phone.get(UserMoneyService), coins, order), price: coins.amount };
      },
      count: user => wallet.ledger(user, 'coins').filter(({ chargeAmount }) => chargeAmount).length,
    }),
  },

  'a withdrawal': {
    sold: 'withdrawal',
    only: 'wallet',
    shop: ({ wallet, users, withdrawals }) => ({
      offer: phone => {
        const money = phone.get(UserMoneyService);
        const card = { bankCode: 1, bank: '招商银行', bankCard: '6225880100008842', province: '', city: '', partBank: '' };
        // Finds the user by the token in this phone's storage, so the code goes to whoever is
        // logged in when the money is taken, not when the page was opened.
        const take = (): Promise<DrawAnswer> => {
          // The user asks for a new code each time.
          const { phone: number } = found(users.byToken(phone.get(StorageService).get('vmox_token')));
          users.codes.send(number, CodeKind.phone);
          return money.newDrawMoney(card, { amount: '50', code: found(users.codes.sent.find(one => one.phone === number)).code });
        };
        return Promise.resolve({ ware: withdrawalWare(money, take), price: 50 });
      },
      // A cash entry counts if its `bizId` leads to a withdrawal of this user; other movements of
      // cash are passed over.
      count: user => wallet.ledger(user, 'cash').filter(({ bizId }) => withdrawals.detail(user, String(bizId))).length,
    }),
  },
};

/**
 * Serves both entries for interpretations. The article's discount is overwritten either way, so
 * without an activity it has none, even if the world had given it one.
 */
function interpretation(activity?: Article['discount']): OnSale {
  return {
    sold: 'jd',
    getsDearer: true,
    isOwned: true,
    shop: ({ articles }) => {
      // The price above 20 keeps the activity's price of 20 below the ordinary one, so the end of
      // the activity is a rise.
      const article = found(articles.recent(1).find(one => articles.stateOf(one) === 0 && one.price > 20 && !one.refundGold));
      article.discount = activity;
      return {
        offer: async phone => {
          const interpretations = phone.get(TjInterpretationService);
          const interpretation = await interpretations.look(article.id);
          // This one value decides both the price and `by`: with an offer, the discounted price
          // and the offer's id go together; without one, the full price stands and `by` stays
          // undefined. An offer that lacks its `discountPrice` ends in `found`.
          const offerId = activityOf(interpretation);
          return {
            ware: jieduWare(interpretations, { interpretation }),
            price: found(offerId ? interpretation.discountPrice : interpretation.price),
            by: offerId ? { offerId, payType: OfferType.activity } : undefined,
          };
        },
        count: user => Number(!!articles.lookOf(user, article.id)),
        raise: () => {
          // An article of 30 goes to 40 here. Where an activity ran, its lower price ends as well,
          // so the rise is then more than these 10.
          article.price += 10;
          article.discount = undefined;
        },
      };
    },
  };
}
