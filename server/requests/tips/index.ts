/*
 * Registers the routes around tips: lists with filters and sorting, details, notes with replies,
 * and the ways to open a tip. List requests run through filter, sort and page, in that order, and
 * each tip then becomes a row for the user who asks. Purchases check that the tip is still on
 * sale, settle the price, take the coins and only then open the tip, after which the other routes
 * let its buyer read it. The state lies in the world's tips, wallet, coupons and notes.
 */
import { DAY } from '../../../src/app/core/dates/spans.ts';
import type { LeagueName, PlanInfo, PlanLooker, PlanNote, PlanPage } from '../../../src/app/tips/data/plan-info.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import { hitRate } from '../../world/experts.ts';
import type { League, Sport } from '../../world/leagues.ts';
import type { Tip } from '../../world/tips.ts';
import type { User } from '../../world/users.ts';
import { textMovement, type Movement } from '../../world/wallet.ts';
import type { World } from '../../world/world.ts';
import { isInterpretationPaid, orderInterpretation } from '../interpretations/purchase.ts';
import { escaped } from '../../escaped.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { gameOf, returnOf, tipDetail, tipOfId, tipRow } from './records.ts';
import { paymentKey } from '../wallet/index.ts';

const PAGE_SIZE = 10;
/** The numbers by which tips know the five big leagues. */
const BIG_LEAGUES: Record<string, number> = { 英超: 20, 西甲: 23, 意甲: 38, 德甲: 41, 法甲: 43 };
/**
 * Others get 100 plus their id, which keeps them apart from the five. The lists send this number
 * out, and the filter expects it back as leagueId.
 */
const leagueIndex = ({ name, id }: League): number => BIG_LEAGUES[name] ?? 100 + id;

type Fields = Record<string, unknown>;

export function tips(server: StandIn): void {
  lists(server);
  detail(server);
  notes(server);
  purchase(server);
}

function lists(server: StandIn): void {
  const { world } = server;
  // Tips by lab experts and those by all others never share a list; isLab says which kind is
  // wanted. Any race type but 2 means football.
  const list = (ask: Ask, isLab: boolean): PlanPage => {
    const found = world.tips
      .recent(ask.body.raceType === 2 ? 2 : 1)
      .filter(tip => (tip.expert.kind === 'lab') === isLab && fits(world, tip, ask.body));
    return pageOf(sorted(world, found, Number(ask.body.sortType)), ask, tip => tipRow(world, visitor(server, ask), tip));
  };
  server.post('/api/plan/list/:page', ask => list(ask, false));
  server.post('/api/labPlan/list/:page', ask => list(ask, true));

  const leagues = (sport: Sport, { playType }: Fields): LeagueName[] => {
    const found = world.tips.recent(sport).filter(tip => fitsPlay(tip, playType));
    const all = new Set(found.flatMap(({ picks }) => picks.map(({ match }) => match.league)));
    // Ascending numbers put the five big leagues, 20 to 43, ahead of the others.
    return [...all]
      .sort((a, b) => leagueIndex(a) - leagueIndex(b))
      .map(league => ({ index: leagueIndex(league), description: league.name }));
  };
  server.post('/api/tjRace/matchNameListNew', ({ body }) => leagues(1, body));
  server.post('/api/lcRace/matchNameListNew', ({ body }) => leagues(2, body));

  server.post('/api/plan/queryMyLookedPlan/:page', ask => {
    const user = loggedIn(server, ask);
    const { searchIndex, dateIndex, raceTypeId } = ask.body;
    // Goes back seven days unless the request names another number.
    const since = world.clock.now() - Number(dateIndex ?? 7) * DAY;
    const looked = world.tips
      .looksOf(user)
      .filter(({ time }) => time >= since)
      .flatMap(({ planNo }) => world.tips.byNo(planNo) ?? [])
      .filter(tip => (!raceTypeId || tip.expert.qiuFlag === raceTypeId) && inState(world, tip, searchIndex));
    return pageOf(looked, ask, tip => tipRow(world, user, tip));
  });
}

function detail(server: StandIn): void {
  const { world } = server;
  server.get('/api/plan/look/:planNo', ask => tipDetail(world, visitor(server, ask), tipOf(world, ask.path.planNo)));
  server.get('/api/plan/pagePlanLooker/:planId/:page', ask => {
    const tip = tipOfId(world, ask.path.planId);
    // An unknown tip has no author and is refused the same way, so below this line there is a tip.
    if (tip?.expert.id !== loggedIn(server, ask).memberId) throw new Refusal('no_right', '只有作者可以查看');
    const buyers = world.buyers.of(tip);
    const page = pageOf(buyers, ask, ({ time, ...buyer }): PlanLooker => ({ ...buyer, lookedTime: time }));
    return { ...page, totalCount: buyers.length };
  });
}

function notes(server: StandIn): void {
  const { notes, tips, clock } = server.world;
  const timeText = (time: number): string => new Date(time).toLocaleString('zh-CN', { dateStyle: 'short', timeStyle: 'short' });

  server.get('/api/plan/note/:planNo/:page', ask => {
    const tip = tipOf(server.world, ask.path.planNo);
    // Notes open to everyone once the state is above 0. Until then, who may not read the tip gets
    // an empty page and no refusal.
    const isOpen = tips.mayRead(visitor(server, ask), tip) || tips.stateOf(tip) > 0;
    const { dataList, ...page } = pageOf(isOpen ? notes.onTip(tip) : [], ask, (note): PlanNote => {
      const { time, content, id, memberId, nickName, icon, publisherLevel } = note;
      const replyMessage = notes.replyTo(note)?.text;
      // The content is escaped on its way out. The reply was already escaped when it was stored,
      // so it is not escaped a second time.
      return {
        ...{ id, memberId, nickName, icon, publisherLevel, content: escaped(content), createTimeString: timeText(time) },
        ...(replyMessage && { replyMessage }),
      };
    });
    return { noteList: dataList, page };
  });
  server.post('/api/plan/note/create', ask => {
    const user = loggedIn(server, ask);
    const tip = tipOf(server.world, ask.body.planNo);
    // Without the right to read the tip, writing has to wait for state 2, later than reading the
    // notes.
    if (!tips.mayRead(user, tip) && tips.stateOf(tip) < 2) throw new Refusal('no_right', '购买推荐后才能发表评论哦');
    notes.add(user, tip, String(ask.body.content));
    return { success: true };
  });
  server.post('/api/plan/note/reply', ask => {
    const user = loggedIn(server, ask);
    const found = notes.byId(ask.body.noteId);
    if (!found) throw new Refusal('no_note', '该评论不存在');
    if (found.expert.id !== user.memberId) throw new Refusal('no_right', '只有作者可以回复');
    // There is one reply per note; a second one replaces the first.
    found.note.reply = { text: escaped(ask.body.content), time: clock.now() };
    return { success: true };
  });
}

function purchase(server: StandIn): void {
  const { world } = server;
  const { wallet, coupons, tips } = world;
  // Finds a tip that can still be bought, or refuses. It has to run before any coins are taken.
  const onSale = (planNo: unknown): Tip => {
    const tip = tipOf(world, planNo);
    if (tips.stateOf(tip) > 0 || tips.adviceOf(tip) === 3) throw new Refusal('closed', '比赛已开始，该推荐已停售');
    return tip;
  };
  const movement = (tip: Tip, remark?: string): Movement => textMovement('tip', tip.planNo, tip, remark);
  /** What an offer leaves to pay, and what has to happen to it then. */
  const offerOf = (user: User, tip: Tip, feeId: unknown): { price: number; way: number; remark: string; use: () => void } => {
    // Tips that give the coins back on a miss take neither card nor coupon.
    if (tip.refundGold) throw new Refusal('no_offer', '不中退金币方案不可使用优惠');
    const card = coupons.cards.get(user.memberId);
    // The ids are compared as text, because feeId arrives from a query as well as from a body.
    if (card && card.left > 0 && String(card.id) === String(feeId)) {
      // The worth counts in tenths of the price, rounded to two decimals: 28 coins at 8.8 cost
      // 24.64.
      const price = Math.round(tip.amount * card.worth * 10) / 100;
      // Nothing is used up yet: the card loses a use only when the caller runs this after payment.
      return { price, way: 1, remark: `已使用${card.worth}折折扣卡`, use: () => card.left-- };
    }
    const coupon = coupons.find(user, feeId, tip.amount);
    if (!coupon) throw new Refusal('no_offer', '该优惠券不满足使用条件');
    const isFree = coupon.couponType === 1;
    // A coupon worth more than the tip makes it free, never negative: 18 less 20 gives 0.
    const price = isFree ? 0 : Math.max(0, tip.amount - (coupon.worth ?? 0));
    const remark = isFree ? '已使用免费券' : `已使用满${coupon.useCondition}金币减${coupon.worth}金币优惠券`;
    return { price, way: isFree ? 4 : 5, remark, use: () => coupons.use(user, coupon, tip.planNo, !tip.inAdvance) };
  };

  server.get('/api/uc/inter/setMeal', ask => {
    const user = loggedIn(server, ask);
    const card = coupons.cards.get(user.memberId);
    // Packages pay for interpretations: only for them the race type is told.
    const scope = Number(ask.query.raceType ?? 0) > 2 ? 2 : 1;
    const pkgNum = ask.query.raceType ? world.setMeals.left(user, scope) : 0;
    // The package id is 1 while packages are left and 0 otherwise.
    return { gildo: user.coins, pkgNum, memPkgId: pkgNum && 1, zkkNum: card?.left ?? 0, zkkId: card?.id, zkkWorth: card?.worth };
  });
  server.get('/api/uc/pay/ad', () => ({ isSuccess: false }));
  server.get('/api/pay/img', () => ({}));

  server.get('/api/plan/pay/:planNo', ask => {
    const user = loggedIn(server, ask);
    const tip = tipOf(world, ask.path.planNo);
    // Sent again because the first answer got lost: it is paid for already.
    if (!tips.mayRead(user, tip)) {
      // onSale runs before the wallet is asked, so a closed tip costs nothing. Too few coins are
      // answered, not refused, because the balance goes along.
      if (!wallet.spend(user, 'coins', onSale(tip.planNo).amount, movement(tip)))
        return { success: 0, errorCode: 'need_charge', errorMsg: '金币不足', ableBalance: user.coins };
      tips.open(user, tip, 1, tip.amount);
    }
    return { success: 1, model: { ableBalance: user.coins } };
  });
  server.get('/api/uc/plan/offer/pay', ask => {
    const user = loggedIn(server, ask);
    const tip = onSale(ask.query.planNo);
    if (tips.mayRead(user, tip)) return { success: true };
    const { price, way, remark, use } = offerOf(user, tip, ask.query.feeId);
    // Payment comes first: when the coins do not suffice, the card or coupon stays unused and the
    // tip closed.
    if (!wallet.spend(user, 'coins', price, movement(tip, remark))) throw new Refusal('need_charge', '金币不足');
    use();
    tips.open(user, tip, way, price);
    return { success: true };
  });
  server.get('/api/plan/payShareFree/:planNo', ask => {
    const user = loggedIn(server, ask);
    const tip = onSale(ask.path.planNo);
    if (!tip.shareFree) throw new Refusal('no_share', '该推荐不支持分享查看');
    // Opened without a price, and not a second time for who can read it already.
    if (!tips.mayRead(user, tip)) tips.open(user, tip);
    return { success: true };
  });
  server.post('/api/preDualAppPay/', ask => {
    const user = loggedIn(server, ask);
    // Every play type but 1 is an order for an interpretation.
    if (ask.body.playType !== 1) return orderInterpretation(server, ask);
    const tip = onSale(ask.body.planNo);
    const offer = ask.body.feeId ? offerOf(user, tip, ask.body.feeId) : undefined;
    // The price is fixed when the order is made. The callback reads order itself, so it may run
    // only after wallet.order has returned.
    const order = wallet.order('查看红人推荐', offer?.price ?? tip.amount, () => {
      // If the tip was opened in another way meanwhile, the offer is not used up as well.
      if (tips.mayRead(user, tip)) return;
      offer?.use();
      // A reduction coupon, way 5 when paying in coins, is recorded as 6 here. The other ways
      // stay, and an order without an offer counts as 1.
      tips.open(user, tip, offer?.way === 5 ? 6 : (offer?.way ?? 1), order.yuan);
    });
    return { success: true, key: paymentKey(ask, order) };
  });
  server.post('/api/checkPayComplete/', ask => {
    // A tip counts as paid once a look by this user is on record, which is "2"; until then the
    // answer is "1".
    const isPaid =
      ask.body.playType === 1 ? tips.lookOf(loggedIn(server, ask), tipOf(world, ask.body.planNo)) : isInterpretationPaid(server, ask);
    return isPaid ? '2' : '1';
  });
}

/**
 * Refuses an unknown number, so callers need no check of their own.
 */
function tipOf({ tips }: World, planNo: unknown): Tip {
  const tip = tips.byNo(planNo);
  if (!tip) throw new Refusal('no_plan', '该推荐不存在或已删除');
  return tip;
}

/**
 * Of 25 items page 2 holds ten and names 3 as the next; page 3 holds five, has no next and names
 * page 1 again. A page that is 0 or no number counts as the first.
 */
export function pageOf<Item, Row = PlanInfo>(items: Item[], { path }: Ask, row: (item: Item) => Row): PlanPage<Row> {
  const page = Number(path.page) || 1;
  const hasNext = items.length > page * PAGE_SIZE;
  return { dataList: items.slice((page - 1) * PAGE_SIZE, page * PAGE_SIZE).map(row), hasNext, nextPage: hasNext ? page + 1 : 1 };
}

/** 10 all, 0 to 2 by the state of the match, 200 hits. */
export function inState({ tips }: World, tip: Tip, searchIndex: unknown): boolean {
  if (searchIndex === 200) return tips.resultOf(tip) === 2;
  // Without a search index only tips in state 0 pass.
  return searchIndex === 10 || tips.stateOf(tip) === Number(searchIndex ?? 0);
}

function fits(
  world: World,
  tip: Tip,
  { playType, status, leagueId, amountMode, publishType, notWinRefund, ownBuyAmount }: Fields,
): boolean {
  const leagues = Array.isArray(leagueId) ? leagueId.map(String) : [];
  // A filter that is not set lets every tip through, except status, which then means state 0. For
  // a tip with several picks one match in a chosen league is enough.
  return (
    fitsPlay(tip, playType) &&
    world.tips.stateOf(tip) === Number(status ?? 0) &&
    (leagues.length === 0 || tip.picks.some(({ match }) => leagues.includes(String(leagueIndex(match.league))))) &&
    (amountMode === 2 ? tip.amount > 0 : amountMode === 3 ? tip.amount === 0 : true) &&
    (publishType ? (tip.inAdvance ? 2 : 1) === publishType : true) &&
    (!notWinRefund || tip.refundGold) &&
    (!ownBuyAmount || tip.own)
  );
}

function fitsPlay(tip: Tip, playType: unknown): boolean {
  if (!playType || playType === 'all') return true;
  // This type goes by the number of picks, not by their game.
  if (playType === 'GG_2_1') return tip.picks.length === 2;
  // Several games may be joined by &: "1&2" accepts a tip of either.
  return String(playType)
    .split('&')
    .includes(String(gameOf(tip)));
}

function sorted({ tips, buyers }: World, found: Tip[], sortType: number): Tip[] {
  // Larger values come first, so the amount is negated for 5 to put the cheapest on top. For 12 a
  // tip counts by whichever of its matches has the most tips.
  const value: Record<number, (tip: Tip) => number> = {
    1: ({ expert }) => hitRate(expert.record),
    4: ({ amount }) => amount,
    5: ({ amount }) => -amount,
    6: ({ publishTime }) => publishTime,
    11: tip => buyers.count(tip),
    12: ({ picks }) => Math.max(...picks.map(({ match }) => tips.on(match).length)),
  };
  // Any other sort type, or none, goes by the expert's returns.
  const of = value[sortType] ?? (({ expert }): number => returnOf(expert));
  // Equal values put the earlier kick-off first. The copy keeps the list passed in as it was.
  return [...found].sort((a, b) => of(b) - of(a) || a.kickOff - b.kickOff);
}
