/*
 * Registers the membership routes: what the pages show about a membership, and the two ways of
 * buying one. The information routes also serve visitors in part and add the membership record
 * when there is one. Both purchase routes go through `chosen`, which finds package, coupon and
 * price and returns a `join` that completes the purchase. One route hands `join` to an order, the
 * other calls it after taking coins from the wallet.
 */
import type {
  VipAd,
  VipInfoAnswer,
  VipOrderPage,
  VipPackage,
  VipPageInfo,
  VipPriceConfig,
  VipWealConfig,
} from '../../src/app/vip/vip-types.ts';
import { pictureUrl } from '../pictures/pictures.ts';
import { type Ask, Refusal, type StandIn } from '../stand-in.ts';
import { VIP_PACKAGES } from '../world/memberships.ts';
import type { User } from '../world/users.ts';
import { loggedIn, visitor } from './logged-in.ts';
import { paymentKey } from './wallet.ts';

const PAGE_SIZE = 10;

export function vip(server: StandIn): void {
  membership(server);
  purchase(server);
}

function membership(server: StandIn): void {
  const { memberships } = server.world;
  // Gives an object to spread into an answer, so that `vipInfo` is absent, not undefined, for
  // visitors and for users without a record.
  const recordOf = (ask: Ask): { vipInfo?: VipInfoAnswer['data'] } => {
    const user = visitor(server, ask);
    const vipInfo = user && memberships.record(user);
    return vipInfo ? { vipInfo } : {};
  };

  server.get('/api/member/vip/info', ask => ({ isSuccess: true, data: memberships.record(loggedIn(server, ask)) }) satisfies VipInfoAnswer);
  server.get('/api/member/vip/640/page', ask => ({ isSuccess: true, vipPrice: 198, day2: 365, ...recordOf(ask) }) satisfies VipPageInfo);
  // Visitors get a balance of 0 and the first-time discount, by the same test of `vipInfo` that
  // `chosen` uses for the price.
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
  server.get('/api/member/vip/queryCalculatorAd', () => ({ isSuccess: true, calculatorAd: advert('算一算会员省多少', 105) }));
  server.get('/api/vip/unlock/textInfo', () => ({ isSuccess: true, fxb: { lookTime: 3, pageLong: 30 }, tssj: { pageLong: 90 } }));
  server.get('/api/vip/countVipMember', () => ({ isSuccess: true, vipCount: memberships.count }));

  server.post('/api/vip/vipOrderRecord', ask => {
    const user = loggedIn(server, ask);
    const page = Number(ask.body.pageNo);
    // Asking for another membership's orders gives an empty page, not an error.
    const own = String(ask.body.vipMemberId) === String(user.vipInfo?.vipMemberId);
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

  // Works out the purchase without carrying it out. Package and coupon are refused by throwing, so
  // whoever receives the result can rely on a valid price.
  const chosen = (ask: Ask): { user: User; pack: VipPackage; price: number; join: () => void } => {
    const user = loggedIn(server, ask);
    const pack = VIP_PACKAGES.find(({ id }) => String(id) === ask.query.configId);
    if (!pack) throw new Refusal('no_config', '该会员套餐已下架，请重新选择');
    // A discount of 10 is the full price, the value used when a package names none.
    const { firstDiscount, discount = 10 } = pack.featuresDo ?? {};
    // The discount counts in tenths and the result is rounded to two decimals: 198 at 5 gives 9900
    // / 100 = 99. Anyone with a membership record pays the plain price.
    const full = firstDiscount && !user.vipInfo ? Math.round(pack.price * discount * 10) / 100 : pack.price;
    // The coupon is looked up against the price after the first-time discount.
    const coupon = ask.query.offerId ? coupons.find(user, ask.query.offerId, full) : undefined;
    if (ask.query.offerId && !coupon) throw new Refusal('coupon_error', '该优惠券不满足使用条件');
    // Type 1 covers the whole price; other coupons take off their worth, but never go below 0.
    // With 99 to pay, a worth of 20 leaves 79.
    const price = coupon ? (coupon.couponType === 1 ? 0 : Math.max(0, full - (coupon.worth ?? 0))) : full;
    // Bundles using the coupon with buying the package, so both happen together and not when the
    // price is merely worked out.
    const join = (): void => {
      if (coupon) coupons.use(user, coupon);
      memberships.buy(user, pack);
    };
    return { user, pack, price, join };
  };

  server.get('/api/member/vip/buy', ask => {
    const { pack, price, join } = chosen(ask);
    // `join` is passed on and not called here, so asking for an order neither uses the coupon nor
    // starts a membership in this handler.
    const order = wallet.order(`Velqo会员${pack.month}个月`, price, join);
    return { isSuccess: true, id: order.id, key: paymentKey(ask, order) };
  });
  server.get('/api/member/vip/walletCanPay', ask => {
    const { user, price, join } = chosen(ask);
    // Has to succeed before `join`: when the coins don't suffice, the throw leaves coupon and
    // membership untouched.
    if (!wallet.spend(user, 'coins', price, { bizTypeDesc: '开通会员' })) throw new Refusal('101', '金币余额不足');
    join();
    return { isSuccess: true };
  });
}
