/*
 * Registers the membership routes, the sale of expert packages and the free trial. Memberships and
 * packages can each be bought with coins, where the goods are handed over at once, or through an
 * order that receives a callback for handing them over. Membership purchases agree on price and
 * coupon in `chosen`. The trial runs as check, send and join, with the same `refusal` rules
 * applied at each step. Missing memberships, packages or rights are reported partly by thrown
 * refusals and partly by ordinary answers with `isSuccess: false`.
 */
import { DAY } from '../../../src/app/core/dates/spans.ts';
import type { ApiAnswer } from '../../../src/app/core/http/answers.ts';
import type {
  VipAd,
  VipInfoAnswer,
  VipOrderPage,
  VipPackage,
  VipPageInfo,
  VipPriceConfig,
  VipTryAnswer,
  VipWealConfig,
} from '../../../src/app/vip/vip-types.ts';
import type { SetMealQuery } from '../../../src/app/core/user-center/records.ts';
import type {
  SetMealCountAnswer,
  SetMealExpert,
  SetMealPage,
  SetMealRecordPage,
  SetMealScope,
} from '../../../src/app/vip/set-meal/set-meal-types.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import { AMOUNT_OFF } from '../../world/coupons.ts';
import { recentRecord } from '../../world/experts.ts';
import { TRIAL_DAYS, VIP_PACKAGES } from '../../world/memberships.ts';
import type { User } from '../../world/users.ts';
import { FREE_A_DAY } from '../../world/wind-marks.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { paymentKey } from '../wallet/index.ts';

const PAGE_SIZE = 10;
/** The kind of SMS code that confirms a trial. */
const TRIAL_CODE = 60;
/**
 * The expert level that the list of package sellers is filtered by.
 */
const SELLS_INTERPRETATIONS = 4;
/** Coins taken off by the coupon that comes with a trial. */
const TRIAL_COUPON = 20;

export function vip(server: StandIn): void {
  membership(server);
  purchase(server);
  packages(server);
  trial(server);
}

function membership(server: StandIn): void {
  const { memberships } = server.world;
  // Returns something to spread: an object with `vipInfo` or an empty one, so that the key is
  // absent for visitors and for users without a record.
  const recordOf = (ask: Ask): { vipInfo?: VipInfoAnswer['data'] } => {
    const user = visitor(server, ask);
    const vipInfo = user && memberships.record(user);
    return vipInfo ? { vipInfo } : {};
  };

  server.get('/api/member/vip/info', ask => ({ isSuccess: true, data: memberships.record(loggedIn(server, ask)) }) satisfies VipInfoAnswer);
  server.get('/api/member/vip/640/page', ask => ({ isSuccess: true, vipPrice: 198, day2: 365, ...recordOf(ask) }) satisfies VipPageInfo);
  // Open to visitors, who see a balance of 0. `isDiscount` follows the same test of `vipInfo` as
  // the price in `chosen`, so the page and the purchase agree.
  server.get('/api/member/vip/priceConfig', ask => {
    const user = visitor(server, ask);
    return {
      isSuccess: true,
      configs: VIP_PACKAGES,
      balance: user?.coins ?? 0,
      alipayMaxAmount: 500,
      payType: 1,
      isDiscount: !user?.vipInfo,
      ...recordOf(ask),
    } satisfies VipPriceConfig;
  });
  server.get(
    '/api/member/vip/weal',
    () =>
      ({
        isSuccess: true,
        vipPrice: 30,
        windmarkPrice: 8,
        wealList: [{ discountPriceSum: 60, setMealPriceSum: 88, setMealCount: 3 }, { count: 3 }, { count: 5 }],
      }) satisfies VipWealConfig,
  );
  server.get('/api/member/vip/queryBuyVipAd', () => ({ isSuccess: true, ad: advert('会员周末充值送金币', 35) }));
  server.get('/api/member/vip/queryBuyVipRenewAd', () => ({ isSuccess: true, ad: { title: '续费一年，每天不到6角' } }));
  server.get('/api/member/vip/queryCalculatorAd', () => ({ isSuccess: true, calculatorAd: advert('风向标 会员每天免费看一场', 106) }));
  // The daily number of free looks comes from the constant of the wind marks, so the text follows
  // when that changes.
  server.get('/api/vip/unlock/textInfo', () => ({ isSuccess: true, fxb: { lookTime: FREE_A_DAY, pageLong: 30 }, tssj: { pageLong: 90 } }));
  server.get('/api/vip/countVipMember', () => ({ isSuccess: true, vipCount: memberships.count }));

  server.post('/api/vip/vipOrderRecord', ask => {
    const user = loggedIn(server, ask);
    const page = Number(ask.body.pageNo);
    // A request without an id means the user's own membership. The default fills in for undefined
    // alone; a null is compared as the text "null" and finds nothing.
    const { vipMemberId = user.vipInfo?.vipMemberId } = ask.body;
    const own = String(vipMemberId) === String(user.vipInfo?.vipMemberId);
    // Someone else's id leads to an empty page with no next one, not to an error.
    const orders = own ? memberships.orders(user) : [];
    return {
      isSuccess: true,
      pageList: orders.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE),
      isNext: orders.length > page * PAGE_SIZE,
    } satisfies VipOrderPage;
  });
}

/** `inner` is the app's code of the page that a tap opens. */
const advert = (title: string, inner: number): VipAd => ({ title, picUrl: pictureUrl('banner', title), redirectType: 1, inner });

function purchase(server: StandIn): void {
  const { memberships, wallet, coupons } = server.world;

  // Works out a purchase without carrying it out, for both ways of paying. It throws on an unknown
  // package or an unfit coupon, so its callers needn't test the result.
  const chosen = (ask: Ask): { user: User; pack: VipPackage; price: number; join: () => void } => {
    const user = loggedIn(server, ask);
    const pack = VIP_PACKAGES.find(({ id }) => String(id) === ask.query.configId);
    if (!pack) throw new Refusal('no_config', '该会员套餐已下架，请重新选择');
    const { firstDiscount, discount = 10 } = pack.featuresDo ?? {};
    // The discount counts in tenths, and the rounding keeps two decimals: 198 at 8.5 gives 16830 /
    // 100 = 168.3. It applies to users without a membership record when the package offers it.
    const full = firstDiscount && !user.vipInfo ? Math.round(pack.price * discount * 10) / 100 : pack.price;
    // The discounted price is what the coupon is measured against. No `offerId` means no coupon,
    // which the next line must tell apart from a coupon that was asked for and not found.
    const coupon = ask.query.offerId ? coupons.find(user, ask.query.offerId, full) : undefined;
    if (ask.query.offerId && !coupon) throw new Refusal('coupon_error', '该优惠券不满足使用条件');
    // Type 1 makes the package free. Other coupons take off their worth with 0 as the floor, so a
    // worth of 20 turns 15 into 0 and not into -5.
    const price = coupon ? (coupon.couponType === 1 ? 0 : Math.max(0, full - (coupon.worth ?? 0))) : full;
    // Keeps using the coupon and buying the package in one step, to be run once payment is
    // settled.
    const join = (): void => {
      if (coupon) coupons.use(user, coupon);
      memberships.buy(user, pack);
    };
    return { user, pack, price, join };
  };

  server.get('/api/member/vip/buy', ask => {
    const { pack, price, join } = chosen(ask);
    // The order carries `join` along; this handler itself neither uses the coupon nor starts the
    // membership.
    const order = wallet.order(`Velqo会员${pack.month}个月`, price, join);
    return { isSuccess: true, id: order.id, key: paymentKey(ask, order) };
  });
  server.get('/api/member/vip/walletCanPay', ask => {
    const { user, price, join } = chosen(ask);
    // Spending comes first. If it fails, the throw skips `join`, and the coupon remains usable.
    if (!wallet.spend(user, 'coins', price, { bizTypeDesc: '开通会员' })) throw new Refusal('101', '金币余额不足');
    join();
    return { isSuccess: true };
  });
}

function packages(server: StandIn): void {
  const { setMeals, experts, wallet, coupons } = server.world;

  server.get('/api/setMeal/list/:scope', ({ path, query }) => {
    const page = Number(query.pageNo);
    const size = Number(query.pageSize);
    // An unknown scope is read as 1, see `scopeOf`.
    const all = setMeals.onSale(scopeOf(path.scope));
    // Pages count from 1: page 2 of size 5 takes entries 5 to 9 and has a next one if there are
    // more than 10. Without a page number the bounds are NaN, which gives an empty page.
    return { isSuccess: true, data: all.slice((page - 1) * size, page * size), hasNext: all.length > page * size } satisfies SetMealPage;
  });
  server.get('/api/setMeal/expert/list', () => {
    // The record is left out for experts who have none, so the key is missing instead of
    // undefined.
    const data = experts.all
      .filter(({ level }) => level === SELLS_INTERPRETATIONS)
      .map(({ id, icon, nickName, record }): SetMealExpert => ({
        id,
        icon,
        nickname: nickName,
        ...(record && { record: recentRecord(record) }),
      }));
    return { isSuccess: true, data };
  });
  server.get('/api/setMeal/new/count', ask => {
    const user = loggedIn(server, ask);
    // Users without a discount card are answered with 0 cards left and a worth of 10.
    const card = coupons.cards.get(user.memberId);
    return {
      isSuccess: true,
      jcResult: { sum: setMeals.left(user, 1) },
      sfcResult: { sum: setMeals.left(user, 2) },
      balance: user.coins,
      discountCardNum: card?.left ?? 0,
      discountCardWorth: card?.worth ?? 10,
    } satisfies SetMealCountAnswer;
  });
  server.get('/api/page/ad/location', ({ query }) => {
    // The location arrives as text, which matches the numeric keys because object keys are
    // strings. Any other location finds no title and is answered as unsuccessful.
    const title = { 52: '专家解读 套餐更省', 53: '十四场专家套餐' }[query.adLocation ?? ''];
    return title ? { isSuccess: true, ad: { picUrl: pictureUrl('banner', title) } } : { isSuccess: false };
  });

  server.get('/api/setMeal/pay', ask => {
    const user = loggedIn(server, ask);
    // Yields the package together with its scope; buying needs both.
    const found = setMeals.byId(ask.query.pkgId);
    if (!found) return { isSuccess: false, msg: '该套餐已下架' };
    const amount = found.meal.discountAmount;
    // Too few coins are an ordinary answer here, not a refusal, and it carries balance and price.
    // The return comes before `buy`, so nothing is handed over unpaid.
    if (!wallet.spend(user, 'coins', amount, { bizTypeDesc: '订购专家套餐' }))
      return { isSuccess: false, errorCode: ' wallet.not.enough', balance: user.coins, amount };
    setMeals.buy(user, found.meal, found.scope);
    return { isSuccess: true };
  });
  // The same purchase through an order: the id comes from the body as `planId`, and the package is
  // handed over by the callback.
  server.post('/api/pay/preDualSetMealPay', ask => {
    const user = loggedIn(server, ask);
    const found = setMeals.byId(ask.body.planId);
    if (!found) return { isSuccess: false, msg: '该套餐已下架' };
    // The callback keeps the user and package found now, so it needs no second lookup. `void`
    // discards what `buy` returns.
    const order = wallet.order(found.meal.name, found.meal.discountAmount, () => void setMeals.buy(user, found.meal, found.scope));
    return { isSuccess: true, id: order.id, key: paymentKey(ask, order) };
  });

  server.post('/api/setMeal/record/list', ask => {
    // The cast checks nothing at run time: time, page number and size are used as they arrive.
    const { status, time, pageNo, pageSize, scope } = ask.body as unknown as SetMealQuery;
    // `time` counts days back from the world's clock, so 7 covers the last seven days.
    const since = server.world.clock.now() - time * DAY;
    // A missing or zero status lets every status through. Filtering comes before paging, so
    // `hasNext` refers to the filtered rows.
    const rows = setMeals
      .bought(loggedIn(server, ask), scope === 2 ? 2 : 1)
      .filter(one => one.createTime >= since && (!status || one.status === status));
    return {
      isSuccess: true,
      data: rows.slice((pageNo - 1) * pageSize, pageNo * pageSize),
      hasNext: rows.length > pageNo * pageSize,
      saveMoney: 900,
    } satisfies SetMealRecordPage;
  });
}

function trial(server: StandIn): void {
  const { memberships, users, coupons } = server.world;
  // Returns the first reason against a trial, or undefined if there is none. The order matters:
  // the later tests need a user, and the phone is asked for before earlier trials and memberships
  // are looked at.
  const refusal = (user: User | undefined): ApiAnswer | undefined => {
    if (!user) return { isSuccess: false, errorCode: 'noLogin' };
    if (!user.phone) return { isSuccess: false, errorCode: '1010' };
    if (memberships.tried.has(user.memberId)) return { isSuccess: false, errorCode: '1011' };
    const vip = memberships.record(user);
    // Without a membership record the result is undefined, which callers take as permission. A
    // record is refused in either case; its status merely picks the code, 1015 for status 2 and
    // 1014 otherwise.
    return vip && { isSuccess: false, errorCode: vip.vipStatus === 2 ? '1015' : '1014' };
  };

  // Visitors get an answer as well, with `noLogin` as the code. Duration, money and benefits are
  // sent even when the trial is refused. The phone keeps its first three digits and has the next
  // four replaced, so eleven digits still show the last four.
  server.get('/api/hd/vip/try/check', ask => {
    const user = visitor(server, ask);
    return {
      ...(refusal(user) ?? { isSuccess: true }),
      ...(user?.phone && { phone: user.phone.replace(/^(\d{3})\d{4}/, '$1****') }),
      time: TRIAL_DAYS,
      money: 30,
      wealInfo:
        ask.query.withWeal === '1'
          ? [
              { couponPriceSum: TRIAL_COUPON },
              { title: '每日免费解锁专家风向标' },
              { title: '球队情报免费看' },
              { title: '特色数据免费看' },
            ]
          : [],
    } satisfies VipTryAnswer;
  });
  server.get('/api/hd/vip/try/send', ask => {
    const user = loggedIn(server, ask);
    // Checked again because this route can be called without the check before it. A refused user
    // is sent no code.
    const refused = refusal(user);
    if (!refused) users.codes.send(user.phone, TRIAL_CODE);
    return refused ?? { isSuccess: true };
  });
  server.get('/api/hd/vip/try/join', ask => {
    const user = loggedIn(server, ask);
    const refused = refusal(user);
    if (refused) return refused;
    // Without a code an empty string is checked, so the answer is the usual code error. The phone
    // is set at this point, since `refusal` turns away users without one.
    const msg = users.codes.refuse(user.phone, TRIAL_CODE, ask.query.code ?? '');
    if (msg) return { isSuccess: false, errorCode: 'code_error', msg };
    // Reached after the rules and the code have both passed, so neither the trial nor its coupon
    // is given on a refusal.
    memberships.try(user);
    coupons.give(user, { couponType: AMOUNT_OFF, worth: TRIAL_COUPON, useCondition: 58, days: 7, originTypeDesc: '会员体验' });
    return { isSuccess: true };
  });
}

/**
 * Anything but the text "2", a missing value included, counts as scope 1.
 */
const scopeOf = (value: string | undefined): SetMealScope => (value === '2' ? 2 : 1);
