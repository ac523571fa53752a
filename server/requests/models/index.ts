/*
 * Registers the requests that list prediction models, show their matches and sell access to them.
 * What a user may see is decided by `models.maySee`; for a match that is open to the user,
 * `oneMatch` gives out a random key, which the detail requests demand back. Both kinds of sale
 * first build a `chosen` object with the price due and a `hand` function that delivers the goods.
 * Payment in coins calls `hand` at once, while an order passes it on to the wallet. Purchases live
 * in the shared world, the keys only in the memory of this server.
 */
import { randomUUID } from 'node:crypto';

import type {
  BestModel,
  DayAnswer,
  HotPrediction,
  MemberModelData,
  ModelVipInfo,
  Verdicts,
} from '../../../src/app/models/catalog/model-records.ts';
import type { OrderAnswer } from '../../../src/app/wallet/payments/payment-types.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import { SOLD_MODELS } from '../../world/models.ts';
import type { Match } from '../../world/match.ts';
import type { User } from '../../world/users.ts';
import { modelDetails } from './details.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { paymentKey } from '../wallet/index.ts';
import { vipModels } from './vip.ts';
import { windMarks } from './wind-marks.ts';

const PAGE_SIZE = 10;
/** What the lists of purchases hold; any other number means all. */
const LISTS: Record<string, ((row: MemberModelData) => boolean) | undefined> = {
  1: ({ danType }) => danType === 0,
  3: ({ modelType }) => modelType === 6,
  4: ({ danType }) => danType === 1,
};
/** How the ledger names them. */
const SUBSCRIPTION = '订购数据模型';
const SINGLE_MATCH = '解锁数据模型';
const WIND_MARK = '解锁专家风向标';

export function models(server: StandIn): void {
  catalog(server);
  oneMatch(server);
  subscriptions(server);
  singleMatches(server);
  windMarks(server);
  vipModels(server);
}

function catalog(server: StandIn): void {
  const { models, windMarks, sports, clock } = server.world;

  server.get('/api/model/data/getAllMatchPredictionList', () => {
    const matchs = SOLD_MODELS.flatMap(type => {
      const coming = models.matchesOf(sports.today, type).filter(match => match.kickOff > clock.now());
      // Matches still to come go first. Once all have started, today's whole list serves instead,
      // while `allMatchNum` still counts only the coming ones and so says 0.
      const [first, ...more] = coming.length ? coming : models.matchesOf(sports.today, type);
      if (!first) return [];
      // Only the first match of a model carries the score and the count; at most one plain match
      // follows it.
      const head: HotPrediction = { ...models.prediction(type, first), score: models.score(type), allMatchNum: coming.length };
      return [head, ...more.slice(0, 1).map(match => models.prediction(type, match))];
    });
    return { isSuccess: true, matchs };
  });
  server.get('/api/model/buy/count/all', () => ({
    isSuccess: true,
    countMap: Object.fromEntries(SOLD_MODELS.map(type => [type, models.buyers(type)])),
  }));
  server.get('/api/model/buy/count/:type', ({ path }) => ({ isSuccess: true, count: models.buyers(Number(path.type)) }));
  server.get('/api/queryLeaguePredictionScoreResult', ({ query }) => ({
    isSuccess: true,
    data: { bestScore: models.score(Number(query.type)) },
  }));

  server.post('/api/model/data/getMatchPredictionList', (ask): DayAnswer => {
    const type = Number(ask.body.type);
    const date = String(ask.body.date);
    const user = visitor(server, ask);
    const updateTime = '每天14:30';
    const matches = models.matchesOf(date, type);
    if (!matches.length) return { isSuccess: false, empty: true, updateTime };
    // A single hidden match is enough to hold back the whole day for such a model, and `count`
    // says how many are hidden. For the other models the hidden matches stay in the list.
    const hidden = matches.filter(match => !models.maySee(user, type, match));
    // Models that sell no single matches show nothing of those to come.
    if (hidden.length && !models.price(type).open) return { isSuccess: false, errorCode: 'needVip', count: hidden.length, updateTime };
    return { isSuccess: true, updateTime, matchs: matches.map(match => models.prediction(type, match, user)) };
  });

  const best = (modelType: number): BestModel => {
    const { lhCount, record } = models.score(modelType);
    // Splitting at '1' gives one piece more than there are ones: '1101' makes four pieces, so 3 of
    // 4 and a ratio of 0.75. An empty record is divided by 1 and gives 0.
    return { modelType, lhCount, record, bestWinRatio: (record.split('1').length - 1) / (record.length || 1) };
  };
  server.get('/api/model/best/list', () => {
    // `map` makes a new array, so sorting it leaves the shared `SOLD_MODELS` in its order.
    const list = SOLD_MODELS.map(best).sort((one, other) => (other.bestWinRatio ?? 0) - (one.bestWinRatio ?? 0));
    return { isSuccess: true, list: list.slice(0, 4) };
  });
  server.get('/api/model/best/list/:matchId', ask => {
    const match = sports.matchById(ask.path.matchId);
    if (!match) return { isSuccess: true, list: [] };
    const user = visitor(server, ask);
    const list = models.typesOn(match).map((type): BestModel => {
      // Asked only for a known user; a visitor without a login still gets the list.
      const unlockAddress = user && models.unlockedFrom(user, type, match);
      return { ...best(type), unlock: models.maySee(user, type, match), unlockAddress };
    });
    return { isSuccess: true, list };
  });
  server.get('/api/model/vip/buy/list', ask => {
    const user = loggedIn(server, ask);
    return { isSuccess: true, list: SOLD_MODELS.filter(type => models.subscription(user, type).modelStatus !== 2) };
  });
  server.get('/api/vip/modelDataList/:type/:page', ask => {
    const page = Number(ask.path.page);
    // The filter runs before the page is cut, so `isHasNext` speaks of the chosen list and not of
    // all purchases.
    const rows = models.boughtBy(loggedIn(server, ask)).filter(LISTS[ask.path.type ?? ''] ?? (() => true));
    return {
      isSuccess: true,
      memberModelDataList: rows.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE).map(row => windMarks.bought(row)),
      isHasNext: rows.length > page * PAGE_SIZE,
      nextPage: page + 1,
    };
  });
}

function oneMatch(server: StandIn): void {
  const { models, sports } = server.world;
  /** What a key opens: "type match". */
  const keys = new Map<string, string>();
  // The key must have been given out for this very type and match, for instance "7 12345". An
  // unknown match and a wrong key get the same refusal. Use doesn't remove a key, so one key
  // serves several detail requests.
  const opened = (ask: Ask, type: number, matchId: unknown): Match => {
    const match = sports.matchById(matchId);
    if (!match || keys.get(ask.query.validKey ?? '') !== `${type} ${match.matchId}`) throw new Refusal('no_right', '请先解锁该场比赛');
    return match;
  };
  // Must receive this `opened`, as the keys it looks up exist only inside this function.
  modelDetails(server, opened);

  server.post('/api/model/data/getMatchPredictionByMatchId', ask => {
    const [type, match] = [Number(ask.body.type), sports.matchById(ask.body.matchId)];
    if (!match || !models.typesOn(match).includes(type)) return { isSuccess: false, msg: '暂无数据' };
    const user = visitor(server, ask);
    // Without the right to see the match, the answer still holds the prediction as made for this
    // user, but no key. Each permitted request makes a new key and the earlier ones go on working.
    const key = models.maySee(user, type, match) ? randomUUID() : undefined;
    if (key) keys.set(key, `${type} ${match.matchId}`);
    return { isSuccess: true, match: models.prediction(type, match, user), key };
  });
  server.post('/api/queryPredictionResultByMatchIds', ask => {
    const type = Number(ask.body.type);
    const user = visitor(server, ask);
    const data: Verdicts = {};
    for (const id of ask.body.ids as unknown[]) {
      const match = sports.matchById(id);
      // Ids without a match are missing from the answer. A match that is locked for the user
      // appears without its verdict.
      if (match) data[String(id)] = models.maySee(user, type, match) ? { unlock: true, ...models.verdict(type, match) } : { unlock: false };
    }
    return { success: true, data };
  });
}

function subscriptions(server: StandIn): void {
  const { models, wallet } = server.world;

  server.get('/api/model/vip/info/:type', (ask): ModelVipInfo => {
    const type = Number(ask.path.type);
    const user = visitor(server, ask);
    // Without a login only the offer is sent; spreading an undefined `user` adds no field.
    return { isSuccess: true, config: models.offer(type), ...(user && { modelVipInfo: models.subscription(user, type) }) };
  });
  server.get('/api/model/vip/queryBalance', ask => ({ isSuccess: true, ableBalance: loggedIn(server, ask).coins }));

  // Checks everything that can be refused before money moves. Nothing is changed until the caller
  // runs `hand`.
  const chosen = (ask: Ask): { user: User; price: number; hand: () => void } => {
    const user = loggedIn(server, ask);
    const type = Number(ask.query.dataType);
    const { id, price } = models.offer(type);
    // The id is compared as text because it comes from the query. An id other than that of the
    // present offer is refused, so nobody pays a price that no longer stands.
    if (!SOLD_MODELS.includes(type) || String(id) !== ask.query.configId) throw new Refusal('no_config', '该模型已下架，请重新选择');
    const { due, use } = withCoupon(server, user, ask.query.offerId, price);
    return {
      user,
      price: due,
      // The coupon is used up here and not when the price is worked out, so a purchase that is
      // never paid leaves it unspent.
      hand: () => {
        use();
        models.subscribe(user, type);
      },
    };
  };
  server.get('/api/member/model/vip/walletCanPay', ask => {
    const { user, price, hand } = chosen(ask);
    // Must come before `hand`: when the coins don't suffice, neither the subscription nor the
    // coupon is touched.
    if (!wallet.spend(user, 'coins', price, { bizTypeDesc: SUBSCRIPTION })) return { isSuccess: false, errorMsg: '金币余额不足' };
    hand();
    return { isSuccess: true };
  });
  server.get('/api/member/model/vip/buy', (ask): OrderAnswer => {
    const { price, hand } = chosen(ask);
    // Only the order is made here. `hand` goes along with it, so the subscription isn't entered by
    // this request itself.
    const order = wallet.order('模型订阅', price, hand);
    return { isSuccess: true, id: order.id, key: paymentKey(ask, order) };
  });
}

function singleMatches(server: StandIn): void {
  const { models, sports, wallet, windMarks, memberships } = server.world;

  server.get('/api/model/vip/price/:type', ({ path }) => ({ isSuccess: true, ...models.price(Number(path.type)) }));

  const priceFor = (user: User, type: number): number => models.price(type)[memberships.isMember(user) ? 'price' : 'noVipPrice'];
  // Takes the fields apart from the request because one route sends them in the body and the other
  // in the query.
  const chosen = (
    ask: Ask,
    { windmarkId, vipDataType, offerId, fromPage }: Record<string, unknown>,
  ): { user: User; price: number; hand: () => void } => {
    const user = loggedIn(server, ask);
    // Wind marks have ids of their own.
    const marked = windMarks.byId(windmarkId);
    if (marked) {
      // A mark the user can already see is refused, so it can't be paid for twice.
      if (!windMarks.isForSale(marked) || windMarks.maySee(user, marked))
        throw new Refusal('not_for_sale', '该场风向标无需购买或暂不可购买');
      // A wind mark costs the single price of model type 6.
      const { due, use } = withCoupon(server, user, offerId, priceFor(user, 6));
      const hand = (): void => {
        use();
        windMarks.unlock(user, marked);
      };
      return { user, price: due, hand };
    }
    const type = Number(vipDataType);
    // With no wind mark of that id, the same field is read as the id of a match.
    const match = sports.matchById(windmarkId);
    // Only state 0 can still be sold; this check also comes before the one for a repeated request.
    if (!match || sports.stateOf(match) !== 0) throw new Refusal('match_started', '比赛已开始，无法解锁');
    // Sent again because the first answer got lost.
    if (models.maySee(user, type, match)) return { user, price: 0, hand: () => undefined };
    const { due, use } = withCoupon(server, user, offerId, priceFor(user, type));
    return {
      user,
      price: due,
      hand: () => {
        use();
        models.unlock(user, type, match, String(fromPage));
      },
    };
  };
  server.post('/api/vip/windmarkPayByGildo', ask => {
    const { user, price, hand } = chosen(ask, ask.body);
    // Looked up again only to choose the name in the ledger; the price was settled in `chosen`.
    const bizTypeDesc = windMarks.byId(ask.body.windmarkId) ? WIND_MARK : SINGLE_MATCH;
    if (!wallet.spend(user, 'coins', price, { bizTypeDesc })) return { isSuccess: false, errorMsg: '金币余额不足' };
    // For a request sent again the price was 0 and this does nothing, so the repeat ends in the
    // same success.
    hand();
    return { isSuccess: true };
  });
  server.get('/api/vip/windmarkPay', (ask): OrderAnswer => {
    const { price, hand } = chosen(ask, ask.query);
    // The price is fixed when the order is made, with the coupon already taken off.
    const order = wallet.order('解锁单场模型', price, hand);
    return { isSuccess: true, id: order.id, key: paymentKey(ask, order) };
  });
}

/** What is due, and what to do with the coupon once it is paid. */
function withCoupon({ world: { coupons } }: StandIn, user: User, offerId: unknown, price: number): { due: number; use: () => void } {
  if (!offerId) return { due: price, use: () => undefined };
  // The full price goes in, so the coupon is judged by what the purchase costs before any
  // reduction.
  const coupon = coupons.find(user, offerId, price);
  if (!coupon) throw new Refusal('coupon_error', '该优惠券不满足使用条件');
  // Type 1 waives the whole price, the others take off their worth: 30 less 8 leaves 22, and a
  // worth of 50 leaves 0, never a negative amount. The coupon is only marked as used when `use`
  // runs.
  return { due: coupon.couponType === 1 ? 0 : Math.max(0, price - (coupon.worth ?? 0)), use: () => coupons.use(user, coupon) };
}
