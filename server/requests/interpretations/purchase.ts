/*
 * Sells articles and private texts, for coins or through a payment channel. An id is resolved to a
 * ware, a new purchase needs a sale that still runs, the price is settled, and the ware is then
 * opened for the user under its own id. An offer is worked out first and used up only after the
 * payment, so a refused payment leaves it untouched. Opening leaves a look behind, and that look
 * is what later tells that the ware is paid for.
 */
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import type { Article, PrivateArticle } from '../../world/articles.ts';
import { AMOUNT_OFF } from '../../world/coupons.ts';
import type { User } from '../../world/users.ts';
import { textMovement, type Movement } from '../../world/wallet.ts';
import { loggedIn } from '../shared/logged-in.ts';
import { paymentKey } from '../wallet/index.ts';
import { interpretationDetail, scopeOf } from './records.ts';

/** How something was opened, as lists of it tell. */
const WAY = { coins: 1, setMeal: 3, free: 4, amountOff: 5, channelWithCoupon: 6 };

/**
 * For a private text the id and price are its own, while article is the one it belongs to. A plain
 * article has no sellEndTime.
 */
interface Ware {
  id: number;
  price: number;
  article: Article;
  sellEndTime?: number;
}

/** What is for sale under an id: an article, or a private one. */
function wareOf({ world: { articles } }: StandIn, id: unknown): Ware {
  // Private texts are asked first, so a number found among both kinds means the private one.
  const found: Article | PrivateArticle | undefined = articles.privateById(id) ?? articles.byId(id);
  if (!found) throw new Refusal('updateError', '该解读不存在或已下架');
  return 'article' in found ? found : { id: found.id, price: found.price, article: found };
}

function onSale(server: StandIn, id: unknown): Ware {
  const ware = wareOf(server, id);
  const { articles, clock } = server.world;
  // State 0 is the one before play, so anything above it ends the sale. A ware without an end of
  // its own gets Infinity and depends on the state alone.
  if (articles.stateOf(ware.article) > 0 || (ware.sellEndTime ?? Infinity) < clock.now())
    throw new Refusal('closed', '比赛已开始，该解读已停售');
  return ware;
}

const movement = ({ id, article }: Ware, remark?: string): Movement => textMovement('article', id, article, remark);

/** What an offer leaves to pay, and what has to happen to it then. */
function offerOf(server: StandIn, user: User, { id, article, price }: Ware, payType: number, offerId: unknown) {
  const { coupons, setMeals } = server.world;
  // Ids are compared as text because a query carries text. An undefined id must not match, or a
  // missing offerId would equal it as "undefined".
  const is = (id?: number): boolean => id !== undefined && String(id) === String(offerId);
  if (article.refundGold) throw new Refusal('no_offer', '不中退金币方案不可使用优惠');
  const card = coupons.cards.get(user.memberId);
  const coupon = coupons.find(user, offerId, price);
  if (payType === 2 && setMeals.left(user, scopeOf(article)) > 0)
    return { price: 0, way: WAY.setMeal, remark: '已使用专家套餐', use: () => setMeals.use(user, scopeOf(article)) };
  if (payType === 5 && article.discount && is(article.discount.id))
    return { price: article.discount.price, way: WAY.coins, remark: article.discount.words, use: () => undefined };
  // The worth of a card counts tenths of the price: 38 coins at 8.5 give round(38 * 8.5 * 10) /
  // 100 = 32.3, rounded to hundredths.
  if (payType === 4 && card && card.left > 0 && is(card.id))
    return {
      price: Math.round(price * card.worth * 10) / 100,
      way: WAY.coins,
      remark: `已使用${card.worth}折折扣卡`,
      use: () => card.left--,
    };
  if (payType !== 3 || !coupon) throw new Refusal('no_offer', '该优惠不满足使用条件');
  // An amount off stops at zero, so 50 off a price of 30 leaves 0, not -20. Any other coupon makes
  // the ware free.
  const isOff = coupon.couponType === AMOUNT_OFF;
  return {
    price: isOff ? Math.max(0, price - (coupon.worth ?? 0)) : 0,
    way: isOff ? WAY.amountOff : WAY.free,
    remark: isOff ? `已使用满${coupon.useCondition}金币减${coupon.worth}金币优惠券` : '已使用免费券',
    use: () => coupons.use(user, coupon, id),
  };
}

export function purchase(server: StandIn): void {
  const { world } = server;
  const { articles, wallet } = world;

  server.get('/api/uc/interpretation/pay/:id', ask => {
    const user = loggedIn(server, ask);
    const ware = wareOf(server, ask.path.id);
    // Sent again because the first answer got lost: it is paid for already.
    if (!articles.lookOf(user, ware.id)) {
      // The sale is checked only here, so someone who has already paid still gets the text after
      // it has closed.
      if (!wallet.spend(user, 'coins', onSale(server, ware.id).price, movement(ware)))
        return ask.raw.json({ errorCode: 'need_charge', errorMsg: '金币不足', ableBalance: user.coins }, 400);
      articles.open(user, ware.id, WAY.coins, ware.price);
    }
    return { model: interpretationDetail(world, user, ware.article), ableBalance: user.coins };
  });
  server.get('/api/uc/inter/offer/pay', ask => {
    const user = loggedIn(server, ask);
    const ware = onSale(server, ask.query.interId);
    if (articles.lookOf(user, ware.id)) return { isSuccess: true };
    const { price, way, remark, use } = offerOf(server, user, ware, Number(ask.query.payType), ask.query.offerId);
    // The offer is used after the coins are taken; the other way round, a user short of coins
    // would lose it.
    if (!wallet.spend(user, 'coins', price, movement(ware, remark))) throw new Refusal('need_charge', '金币不足');
    use();
    articles.open(user, ware.id, way, price);
    return { isSuccess: true };
  });
  const takeFree = (ask: Ask): object => {
    const user = loggedIn(server, ask);
    const ware = onSale(server, ask.query.id);
    if (ware.price > 0) return { isSuccess: false, msg: '该解读需付费查看' };
    articles.open(user, ware.id, WAY.coins);
    return { isSuccess: true };
  };
  server.get('/api/free/pay', takeFree);
  server.get('/api/videoJd/free/pay', takeFree);
}

/** A direct payment through a channel. */
export function orderInterpretation(server: StandIn, ask: Ask): object {
  const { articles, wallet } = server.world;
  const user = loggedIn(server, ask);
  const ware = onSale(server, ask.body.planId);
  const { feeId } = ask.body;
  const { coupons } = server.world;
  // The order names the offer by its id alone.
  const isFee = (one?: { id: number }): boolean => String(one?.id) === String(feeId);
  // An id that fits neither card nor discount is tried as a coupon, and offerOf refuses it if
  // there is none.
  const payType = isFee(coupons.cards.get(user.memberId)) ? 4 : isFee(ware.article.discount) ? 5 : 3;
  const offer = feeId ? offerOf(server, user, ware, payType, feeId) : undefined;
  // The callback reads order.yuan, so it must not run before wallet.order has returned. It looks
  // again whether the ware is open, since that may have happened after the order was made, and
  // then spends no offer. An amount off is recorded as 6 here instead of 5; a free coupon stays 4,
  // and no offer gives 1.
  const order = wallet.order('查看专家解读', offer?.price ?? ware.price, () => {
    if (articles.lookOf(user, ware.id)) return;
    offer?.use();
    articles.open(user, ware.id, offer?.way === WAY.amountOff ? WAY.channelWithCoupon : (offer?.way ?? WAY.coins), order.yuan);
  });
  return { success: true, key: paymentKey(ask, order) };
}

export const isInterpretationPaid = (server: StandIn, ask: Ask): boolean =>
  !!server.world.articles.lookOf(loggedIn(server, ask), Number(ask.body.planNo));
