/*
 * Sells and delivers an expert's daily matches. The list and menu routes show who sells and at
 * what price, the charge route takes the coins and places the order, and the query routes show a
 * user his orders and what was sent to him. Orders and their state live in expertPushes and coins
 * in wallet; the handlers here check input and shape answers. Routes that concern a user's own
 * purchases ask for a login, while menus and today's pushes also answer guests.
 */
import { DAY } from '../../../src/app/core/dates/spans.ts';
import type { MatchPriceRow, PushBuyNotice, PushedMatch, PushExpertRow, PushMenu } from '../../../src/app/core/experts/push-types.ts';
import { Refusal, type StandIn } from '../../answering.ts';
import { dayText } from '../../world/days.ts';
import { matchPrice } from '../../world/expert-pushes.ts';
import { type Expert, rating } from '../../world/experts.ts';
import { Random } from '../../world/random.ts';
import { noteText } from '../../world/tip-texts.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';

const GRADES: MatchPriceRow[] = [
  { description: '大宗师', price: 38 },
  { description: '九品', price: 28 },
  { description: '八品', price: 18 },
  { description: '七品', price: 8 },
];
const NOTICES: PushBuyNotice[] = [
  { info: '专家每天推送的场次以订购时的选择为准。' },
  { info: '场次未满时有效期自动延续，直到推送完全部场次。', aKey: 1 },
  { info: '订购后不支持退款，请在订购前确认专家和天数。' },
];

/** Matches that an expert sends every day to those who ordered him. */
export function pushes(server: StandIn, expertOf: (id: unknown) => Expert): void {
  const { articles, clock, expertPushes, experts, wallet } = server.world;

  server.get('/api/push/list/:qiuFlag', ({ path }) => ({
    list: expertPushes.sellers(Number(path.qiuFlag)).map((expert): PushExpertRow => {
      // Seeding with the expert's id gives him the same count and notes on each request. The draws
      // share one sequence: rssCount, then the number of notes, then writer and text of each.
      // Adding or moving a draw changes whatever is drawn after it.
      const random = new Random(`push ${expert.id}`);
      const note = (): { icon: string; nickName: string; publisherLevel: number; content: string } => {
        const { level: publisherLevel, ...writer } = experts.noteWriter(random);
        return { ...writer, publisherLevel, content: noteText(random) };
      };
      const { id, nickName, icon, duanType, introduction } = expert;
      return {
        memberId: id,
        nickName,
        icon,
        duanType,
        commentScore: rating(expert),
        description: introduction,
        rssCount: random.int(0, 900),
        noteVoList: Array.from({ length: random.int(0, 2) }, note),
      };
    }),
  }));
  server.get('/api/push/menu/:expertId', (ask): PushMenu => {
    const expert = expertOf(ask.path.expertId);
    // A guest has no user here and gets an empty orderInfo, as does a user without an order in
    // force.
    const user = visitor(server, ask);
    const { id, nickName, icon, duanType, qiuFlag } = expert;
    const cancelBaoYue = !expertPushes.sells(expert);
    return {
      expertPushInfo: { memberId: id, nickName, icon, duanType, qiuFlag, commentScore: rating(expert), cancelBaoYue },
      orderInfo: (user && expertPushes.inForce(user, expert)) ?? {},
      monthPrice: expertPushes.prices(expert),
      default: 1,
      matchPrice: matchPrice(expert),
    };
  });
  // Unlike the menu, this puts no empty object in place of an order that is not there.
  server.get('/api/push/checkExpire/:expertId', ask => ({
    orderInfo: expertPushes.inForce(loggedIn(server, ask), expertOf(ask.path.expertId)),
  }));
  server.get('/api/push/countExpertTodaySendSuccMatch/:expertId', ({ path }) => ({
    count: expertPushes.today(expertOf(path.expertId)).length,
  }));
  server.get('/api/push/match/price', () => GRADES);
  server.get('/api/push/match/buyInfo', () => NOTICES);
  server.get('/api/user/queryMemberGildoWallet', ask => ({ ableBalance: loggedIn(server, ask).coins }));

  // The checks come before the payment and the payment before the order, so a refusal costs no
  // coins and no order exists unpaid.
  server.post('/api/push/charge', ask => {
    const user = loggedIn(server, ask);
    const expert = expertOf(ask.body.expertId);
    const { dayMatchType, rssDays } = ask.body;
    // The kind is looked up as text, but the days are compared strictly: a "7" sent as text finds
    // no term and is refused.
    const term = expertPushes.prices(expert)[String(dayMatchType)]?.find(option => option.rssDays === rssDays);
    if (!term || !expertPushes.sells(expert)) throw new Refusal('no_push', '该专家暂未开放包月');
    // Only an order in force that says canReBuy is false stops the purchase; with no order the
    // value is undefined and passes.
    if (expertPushes.inForce(user, expert)?.canReBuy === false) throw new Refusal('bought', '请到期后再订购');
    const movement = { bizTypeDesc: '订购专家包月', remark: expert.nickName };
    if (!wallet.spend(user, 'coins', term.saleAmount, movement)) throw new Refusal('need_charge', '金币余额不足，请先购买金币');
    expertPushes.order(user, expert, term);
    return { success: true };
  });

  server.post('/api/query/queryMyBaoYueExpertList/:page', ask => {
    const { pageSize = 20, day = 90, qiuFlag, status } = ask.body;
    // The window goes by when the order was placed, not by when it ends.
    const since = clock.now() - Number(day) * DAY;
    const user = loggedIn(server, ask);
    // The status is read from the record, so that filter has to follow the mapping, while time and
    // qiuFlag are tested on the order itself.
    const found = expertPushes
      .of(user)
      .filter(({ createTime, expert }) => createTime >= since && (!qiuFlag || expert.qiuFlag === qiuFlag))
      .map(order => expertPushes.record(user, order))
      .filter(order => !status || order.status === status);
    // Pages count from 1: page 2 of 20 gives end 40, so positions 20 to 39 are shown, and hasNext
    // needs more than 40 found.
    const end = Number(ask.path.page) * Number(pageSize);
    return { isSuccess: true, expertList: found.slice(end - Number(pageSize), end), hasNext: found.length > end };
  });
  // Only for those who ordered him.
  server.get('/api/query/queryPrivatePushToday', ask => {
    const user = visitor(server, ask);
    const expert = expertOf(ask.query.expertMemberId);
    // Below one of them stand the others of the same day.
    const { currentInterId } = ask.query;
    const current = currentInterId ? articles.byId(currentInterId) : undefined;
    // With a current article its day is asked for; without one no day is passed. A guest gets an
    // empty list.
    const sent = user ? expertPushes.sentFor(user, expert, current && dayText(current.publishTime)) : [];
    // The current article is left out, being shown already. One without a pick has no match to
    // name and is dropped.
    const list = sent
      .filter(({ article }) => article !== current)
      .flatMap(
        ({
          article: {
            id,
            kickOff,
            picks: [pick],
          },
        }): PushedMatch[] =>
          pick
            ? [{ interpretationId: id, matchTime: kickOff, homeTeamName: pick.match.home.name, guestTeamName: pick.match.away.name }]
            : [],
      );
    return { isSuccess: true, list };
  });
}
