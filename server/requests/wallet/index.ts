/*
 * Registers the answers to the app's requests about money: payments, top-ups, ledgers, coupons and
 * withdrawals. Their state lies in the server's world, apart from the cards saved for top-ups,
 * which are kept here. A top-up hands wallet.order a callback that credits the coins, and answers
 * with an address; the page there posts back to the same address to pay the order. Where a user is
 * needed he comes from loggedIn, and what a helper cannot accept it throws as a Refusal, which the
 * server turns into an error answer.
 */
import { DAY } from '../../../src/app/core/dates/spans.ts';
import type { ChargeInfo, CoinPackage, DrawInfo, DrawMoneyWay, LedgerAnswer, SavedChargeWay } from '../../../src/app/wallet/money-types.ts';
import type { ChargeWay, PaymentKey } from '../../../src/app/wallet/payments/payment-types.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import { AMOUNT_OFF, TOP_UP_GIFT } from '../../world/coupons.ts';
import { CodeKind } from '../../world/sms-codes.ts';
import type { User } from '../../world/users.ts';
import type { Order, Purse } from '../../world/wallet.ts';
import { BANKS, branchesOf, citiesOf, COST, LEAST, PROVINCES } from '../../world/withdrawals.ts';
import { loggedIn } from '../shared/logged-in.ts';
import { paymentPage } from './payment-page.ts';

const PAGE_SIZE = 20;
/**
 * Has to equal the way that channels names for platform 2 with paySdks on, or paymentKey would
 * hand that SDK a bare string.
 */
const WECHAT_SDK = 4;
/**
 * Both the tag shown on a package and the mark by which a top-up knows that it gives a coupon, so
 * the two have to stay one constant.
 */
const WITH_COUPON = '送优惠券';

/** The address at which an order of a direct payment is settled: the payment key of every channel. */
export function paymentKey(ask: Ask, order: Order): PaymentKey {
  // Built on the origin of the request itself, so it fits whatever port the server was given.
  const address = `${new URL(ask.raw.req.url).origin}/api/pay/page/${order.id}`;
  // The WeChat SDK takes a record.
  return Number(ask.body.chargeWayIndex ?? ask.query.chargeWayIndex) === WECHAT_SDK ? { prepayid: address } : address;
}

export function wallet(server: StandIn): void {
  payments(server);
  topUp(server);
  ledgers(server);
  coupons(server);
  withdrawals(server);
}

function payments(server: StandIn): void {
  const { wallet } = server.world;
  // Sort indexes follow the order asked for: with paySdks off, [1, 2] gives platform 1 way 2 at
  // index 1, and platform 2 way 57 at index 2. The setting is read at each call, so a change shows
  // in the next answer.
  const channels = (platforms: number[]): ChargeWay[] => {
    const ways: Record<number, number> = wallet.paySdks ? { 1: 1, 2: 4, 3: 5 } : { 1: 2, 2: 57, 3: 6 };
    return platforms.map((payPlatform, i) => ({
      payPlatform,
      memberChargeWayGroup: { chargeWayIndex: ways[payPlatform] ?? 2, sortIndex: i + 1 },
    }));
  };
  // Throws instead of returning undefined, so the page and its payment can both count on an order.
  const orderOf = (ask: Ask): Order => {
    const order = wallet.orderById(ask.path.id);
    if (!order) throw new Refusal('no_order', '订单不存在', 404);
    return order;
  };

  server.get('/api/user/queryPayConfig', () => ({ isSuccess: true, list: channels([1, 2]) }));
  server.get('/api/user/queryChargeConfig', () => ({ success: true, list: channels([1, 2, 3]) }));
  // An unknown order counts as unpaid here instead of being refused. The string goes out as plain
  // text, not as JSON.
  server.get('/api/check/pay/status', ({ query }) => (wallet.orderById(query.id)?.paid ? '2' : '1'));
  // Has to be a ready Response: a bare string would be sent as plain text and the page shown as
  // source.
  server.get('/api/pay/page/:id', ask => ask.raw.html(paymentPage(orderOf(ask))));
  server.post('/api/pay/page/:id', ask => {
    wallet.pay(orderOf(ask));
    return { success: true };
  });
}

function topUp(server: StandIn): void {
  const { wallet, coupons } = server.world;
  // Made anew at each registration, so servers started one after another share no cards.
  const cards = new Map<number, SavedChargeWay[]>();
  const cardsOf = (user: User): SavedChargeWay[] => cards.get(user.memberId) ?? [];

  server.get('/api/charge/expenseInfo/', ask => {
    const user = loggedIn(server, ask);
    // The limits in the two texts are typed by hand, 5000 and 500; whoever changes maxAlipay or
    // maxWx has to change them too.
    return {
      haveAlipay: true,
      haveWechat: 1,
      haveLianlian: true,
      alipayInfo: '<p>1元=1金币，金币不可提现、不可转让。</p><p>单笔最多<b>5000</b>元。</p>',
      wechatInfo: '<p>1元=1金币，金币不可提现、不可转让。</p><p>单笔最多<b>500</b>元。</p>',
      llInfo: '<p>支持全国储蓄卡，首次支付需验证银行预留手机号。</p>',
      maxAlipay: 5000,
      maxWx: 500,
      maxBank: 10_000,
      existRealName: !!user.realName,
      moneyModels: PACKAGES,
      chargeModels: cardsOf(user),
    } satisfies ChargeInfo;
  });

  server.post('/api/user/new/charge', ask => {
    const user = loggedIn(server, ask);
    const { productId, chargeCouponId, bankCard } = ask.body;
    const coins = PACKAGES.find(({ id }) => id === Number(productId));
    if (!coins) return { success: false, errorMsg: '该金币套餐已下架，请重新选择' };
    const coupon = chargeCouponId ? coupons.find(user, chargeCouponId, coins.number) : undefined;
    // A coupon that was asked for but does not fit stops the order, so nobody pays in the belief
    // that it counted.
    if (chargeCouponId && !coupon) return { success: false, errorMsg: '该优惠券不满足使用条件' };

    // Paying again with a known card number adds no second entry. The card is kept as soon as the
    // order is made, paid or not.
    if (typeof bankCard === 'string' && !cardsOf(user).some(card => card.bankCard === bankCard)) {
      const card = { id: Date.now(), chargeIndex: 3, bankCard, bankName: '中国工商银行', payType: 2 };
      // Sets a new array: for a user without cards cardsOf returns a list that is not in the map,
      // and pushing to it would lose the card.
      cards.set(user.memberId, [...cardsOf(user), card]);
    }
    // The coupon does not lower the price but adds coins: package 13 with a coupon worth 10 from
    // 100 costs 100 and brings 100 coins, then 10 more with the remark 充100送10.
    const order = wallet.order(`${coins.number}金币`, coins.amount, () => {
      wallet.receive(user, 'coins', coins.number, { bizTypeDesc: '购买金币', chargeAmount: coins.amount });
      if (coins.tipsTag === WITH_COUPON)
        coupons.give(user, { couponType: AMOUNT_OFF, worth: 10, useCondition: 38, days: 15, originTypeDesc: '充值赠送' });
      if (!coupon) return;
      coupons.use(user, coupon);
      wallet.receive(user, 'coins', coupon.worth ?? 0, { bizTypeDesc: '充值赠送', remark: `充${coupon.useCondition}送${coupon.worth}` });
    });
    return { success: true, key: paymentKey(ask, order) };
  });

  // Compares ids as strings, since the query holds strings. An unknown id removes nothing and
  // still gets the list.
  server.get('/api/user/charge/removeMemberChargeWay/', ask => {
    const user = loggedIn(server, ask);
    const chargeModels = cardsOf(user).filter(({ id }) => String(id) !== ask.query.id);
    cards.set(user.memberId, chargeModels);
    return { success: true, chargeModels };
  });
}

function ledgers(server: StandIn): void {
  const { wallet, clock } = server.world;
  // Gives the list the neutral name rows, because the two routes below send the same answer under
  // different field names.
  const answer = (ask: Ask, purse: Purse): Omit<LedgerAnswer, 'memberWallets'> & { rows: LedgerAnswer['memberWallets'] } => {
    // A window that moves with the world's clock, not calendar days: 7 reaches back exactly seven
    // times DAY from now.
    const since = clock.now() - Number(ask.path.days) * DAY;
    const all = wallet.ledger(loggedIn(server, ask), purse).filter(({ createTime }) => createTime >= since);
    const page = Number(ask.path.page);
    // Sums the whole window, not just the page. Rounding to cents hides floating-point remains:
    // 0.1 + 0.2 comes out as "0.3".
    const total = (type: number): string =>
      String(Math.round(all.filter(row => row.walletOpType === type).reduce((sum, row) => sum + row.happenAmount, 0) * 100) / 100);
    // Pages count from 1: page 2 holds rows 20 to 39, and has a next one from 41 rows on, not at
    // exactly 40. nextPage is filled in even on the last page, so isHasNext decides.
    return {
      rows: all.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE),
      addMoney: total(2),
      deductMoney: total(1),
      isHasNext: all.length > page * PAGE_SIZE,
      nextPage: page + 1,
    };
  };
  server.get('/api/user/queryGildoWalletList/:days/:page', ask => {
    const { rows, ...rest } = answer(ask, 'coins');
    return { ...rest, memberGildoWallets: rows };
  });
  server.get('/api/user/queryMemberMoneyList/:days/:page', ask => {
    const { rows, ...rest } = answer(ask, 'cash');
    return { ...rest, memberWallets: rows };
  });
  // Any id that is not found among the private articles gets type 1, whether it exists or not.
  server.get('/api/user/queryJieduTypeById/:id', ({ path }) => ({
    isVideoJd: false,
    jdData: { id: Number(path.id), contentType: server.world.articles.privateById(path.id) ? 8 : 1 },
  }));
}

function coupons(server: StandIn): void {
  const { coupons } = server.world;
  const isGift = ({ couponType }: { couponType: number }): boolean => couponType === TOP_UP_GIFT;

  // Lists either the gifts or the others, never both: whatever is not '2', a missing type
  // included, means the others.
  server.get('/api/query/coupon/list', ask => ({
    success: true,
    list: coupons.usable(loggedIn(server, ask)).filter(coupon => isGift(coupon) === (ask.query.couponType === '2')),
  }));
  // Gifts are listed whole; the others are split by the price of what is being bought. With
  // planType '2' that is an article, looked for among the private ones first, otherwise a tip by
  // its number. An unknown id counts as a price of 0.
  server.get('/api/query/coupon/list/byPlan', ask => {
    const user = loggedIn(server, ask);
    if (ask.query.couponType === '2') return { success: true, list: coupons.usable(user).filter(isGift) };
    const { tips, articles } = server.world;
    const amount =
      ask.query.planType === '2'
        ? (articles.privateById(ask.query.planId) ?? articles.byId(ask.query.planId))?.price
        : tips.byNo(ask.query.planId)?.amount;
    return { success: true, ...coupons.split(user, amount ?? 0, Number(ask.query.category ?? 0)) };
  });
  server.get('/api/query/coupon/list/byCategory', ask => ({
    success: true,
    ...coupons.split(loggedIn(server, ask), Number(ask.query.amount ?? 0), Number(ask.query.category ?? 0)),
  }));
  // Status -4 asks for coupons with 2, -2 for those with -2, and anything else for those with 1 or
  // 3.
  server.get('/api/query/couponList', ask => {
    // Those in use still stand among the unused.
    const wanted = { '-4': [2], '-2': [-2] }[ask.query.status ?? ''] ?? [1, 3];
    // A coupon without a status counts as 1, so it stands among the unused.
    const data = coupons.all(loggedIn(server, ask)).filter(({ couponStatus = 1 }) => wanted.includes(couponStatus));
    return { success: true, data, inUseMsg: '已用于待公布结果的推荐，推荐取消将退还', hasNext: false };
  });
  // Exactly 300 coins are not low yet.
  server.get('/api/consume/low', ask => ({ isLow: loggedIn(server, ask).coins < 300 }));
}

function withdrawals(server: StandIn): void {
  const { wallet, withdrawals, users } = server.world;

  server.get('/api/user/queryMemberBank/:type', ask => {
    const user = loggedIn(server, ask);
    // mixAmount carries the same LEAST that draw enforces. The fee in the text is typed by hand
    // beside COST, so both have to change together. Only the first seven digits of the phone
    // number go out.
    return {
      drayWay: ask.path.type === '2' ? 2 : wallet.drawWay,
      realName: user.realName,
      userBanks: withdrawals.ways(user),
      ableBalance: user.ableBalance.toFixed(2),
      mixAmount: LEAST,
      cost: COST,
      phone: user.phone.slice(0, 7),
      expenseInfo:
        '<p>1. 提款账户须与实名信息一致。</p><p>2. 每笔提款收取<b>2</b>元手续费。</p><p>3. 18点前的申请当日审核，节假日顺延。</p>',
      banks: BANKS,
      provinces: PROVINCES,
    } satisfies DrawInfo;
  });
  // The cities travel in a field named provinces.
  server.get('/api/findCitysByProvinceId/', ({ query }) => ({ success: true, provinces: citiesOf(Number(query.provinceId)) }));
  server.get('/api/findParkBank/', ({ query }) => ({ success: true, parkBanks: branchesOf(Number(query.cityId), Number(query.bankId)) }));
  server.get('/api/user/deleteMemberDrawMoneyWay/:id', ask => {
    withdrawals.forget(loggedIn(server, ask), ask.path.id ?? '');
    return { success: true };
  });

  // Both ways of withdrawing run through here and differ only in save. It is called after the last
  // check, so a refused request leaves no new account behind.
  const draw = (ask: Ask, save: (user: User) => DrawMoneyWay): object => {
    const user = loggedIn(server, ask);
    const { drawMoneyWayId, bankCard } = ask.body;
    const amount = Number(ask.body.amount);
    // Also turns away fractions and a missing amount, which Number makes NaN.
    if (!Number.isInteger(amount) || amount < LEAST) throw new Refusal('amount_error', `最少提款${LEAST}元`);
    // Searches only the user's own accounts. An id that is not among them falls back to the
    // account typed into bankCard, or is refused without one.
    const saved = withdrawals.ways(user).find(({ id }) => id === Number(drawMoneyWayId));
    if (!saved && !bankCard) throw new Refusal('way_error', '请填写收款账户');
    if (amount > user.ableBalance) throw new Refusal('balance_error', '可提款余额不足！');
    // Gives the reason for a refusal; an empty result lets the withdrawal go on.
    const reason = users.codes.refuse(user.phone, CodeKind.phone, String(ask.body.code ?? ''));
    if (reason) throw new Refusal('code_error', reason);

    // The log comes first, because the ledger row below points to it by its id.
    const drawMoneyLogId = withdrawals.draw(user, amount, saved ?? save(user));
    wallet.spend(user, 'cash', amount, { bizTypeDesc: '提款', bizType: 3, bizId: drawMoneyLogId });
    return { success: true, drawMoneyLogId };
  };
  server.post('/api/user/memberDrawMoney/', ask =>
    draw(ask, user => withdrawals.saveCard(user, String(ask.body.bank), String(ask.body.bankCard))),
  );
  // The Alipay account arrives in bankCard as well, without a bank.
  server.post('/api/user/memberDrawMoney/alipay', ask => draw(ask, user => withdrawals.saveAlipay(user, String(ask.body.bankCard))));
  server.get('/api/user/queryDrawMoneyLogDetail/:id', ask => {
    const detail = withdrawals.detail(loggedIn(server, ask), ask.path.id ?? '');
    return detail ? { success: true, ...detail } : { success: false };
  });
}

/**
 * Stands below its users, which works because handlers read it only when a request comes, after
 * the module has loaded. The amount is what the order costs, the number is the coins credited.
 */
const PACKAGES: CoinPackage[] = [
  { id: 11, amount: 30, number: 30 },
  { id: 12, amount: 50, number: 50 },
  { id: 13, amount: 100, number: 100, defTag: 1, tipsTag: '热门' },
  { id: 14, amount: 200, number: 200 },
  { id: 15, amount: 500, number: 500, tipsTag: WITH_COUPON },
  { id: 16, amount: 1000, number: 1000 },
];
