/*
 * Gathers each user's messages from two sources. `#write` makes up a stock of them once, at the
 * first look, partly dated ahead so that new ones seem to arrive. NEWS works out the others anew
 * on each call from tips, notes, coupons, orders and the like. `of` joins the two and hides what
 * lies in the future, was removed or falls into a time when its sort was switched off. Hiding
 * depends on ids, which therefore have to come out the same each time.
 */
import { DAY, HOUR, MINUTE, SECOND } from '../../src/app/core/dates/spans.ts';
import type { MsgExtra, MsgInfo } from '../../src/app/messages/msg-types.ts';
import { escaped } from '../escaped.ts';
import type { Article } from './articles.ts';
import { FREE, TOP_UP_GIFT, UNUSED } from './coupons.ts';
import { monthAndTime } from './days.ts';
import type { Expert } from './experts.ts';
import { communityDraft, type Draft, LETTERS, NOTICES, OFFERS, OFFICIAL, plain, WELCOME } from './message-texts.ts';
import { Random } from './random.ts';
import type { User } from './users.ts';
import type { World } from './world.ts';

/** Messages of each kind that lie there already. */
const HISTORY = 23;
/** When further ones arrive after the user's first look: what comes after the first count is new. */
const ARRIVALS = [20 * SECOND, 90 * SECOND, 6 * MINUTE, 20 * MINUTE, HOUR];

/** Where a message leads: a tip, an interpretation, a new monthly order; and the app's own number of the coupons. */
const TIP = 3;
const ARTICLE = 8;
const ORDER_ANEW = 43;
const COUPONS = '110';
const SPORTS = [1, 2] as const;
/** What experts published is told for so long. */
const TOLD_DAYS = 3;
/** So many signs of a tip's reason are told to everyone. */
const LEAD = 30;

/**
 * `kind` is the list in which a message stands, `bizType` its sort within that list.
 */
export type Message = MsgInfo & { kind: number; extra?: MsgExtra };

/**
 * The numbers must match the `bizType` of the drafts, or a switch has no effect.
 */
const SWITCHES: [bizType: number, title: string][] = [
  [18, '点赞消息'],
  [13, '打赏消息'],
  [66, '专家私推通知'],
  [52, '包月到期提醒'],
  [81, '会员到期提醒'],
  [99, ''],
];

/** What the service, the experts and the community have written to the users. */
export class Messages {
  readonly #world: World;
  readonly #written = new Map<number, Message[]>();
  /**
   * Keys of member and message id. Messages made anew on each call can't be deleted, only
   * remembered as gone.
   */
  readonly #removed = new Set<string>();
  /** Since when a user wants none of a sort, and until when he wanted none before. */
  readonly #quiet = new Map<string, { from: number; to: number }[]>();

  constructor(world: World) {
    this.#world = world;
  }

  /** The newest first. */
  of(user: User, kind: number): Message[] {
    const now = this.#world.clock.now();
    const messages = [...this.#all(user).filter(message => message.kind === kind), ...this.#news(user, kind)];
    return messages
      .filter(({ id, createTime, bizType }) => {
        // Spans that have ended count too, so switching on again doesn't bring back what came in
        // between.
        const isQuiet = this.#quietOf(user, bizType).some(({ from, to }) => createTime > from && createTime < to);
        // Arrivals and reminders exist before their time; this holds them back until the clock
        // reaches it.
        return createTime <= now && !isQuiet && !this.#removed.has(`${user.memberId} ${id}`);
      })
      .sort((one, other) => other.createTime - one.createTime);
  }

  countSince(user: User, kind: number, time: number): number {
    return this.of(user, kind).filter(({ createTime }) => createTime >= time).length;
  }

  remove({ memberId }: User, ids: readonly number[]): void {
    for (const id of ids) this.#removed.add(`${memberId} ${id}`);
  }

  clear(user: User, kinds: readonly number[]): void {
    // Goes by what `of` shows now, so a message still to arrive is not removed with the others.
    for (const kind of kinds)
      this.remove(
        user,
        this.of(user, kind).map(({ id }) => id),
      );
  }

  switches(user: User): { bizType: number; title: string; status: 0 | 1 }[] {
    // Only the last span can be open, and an open one means switched off.
    return SWITCHES.map(([bizType, title]) => ({ bizType, title, status: this.#quietOf(user, bizType).at(-1)?.to === Infinity ? 0 : 1 }));
  }

  turn(user: User, bizType: number, on: boolean): void {
    const now = this.#world.clock.now();
    // Closes the open span, if there is one. Off at 100 and on at 200 leaves { from: 100, to: 200
    // }; switching off again adds a second span.
    const spans = this.#quietOf(user, bizType).map(span => (span.to === Infinity ? { ...span, to: now } : span));
    this.#quiet.set(`${user.memberId} ${bizType}`, on ? spans : [...spans, { from: now, to: Infinity }]);
  }

  #quietOf({ memberId }: User, bizType: number): { from: number; to: number }[] {
    return this.#quiet.get(`${memberId} ${bizType}`) ?? [];
  }

  /** What follows from what the user has: it tells of nothing else. */
  #news(user: User, kind: number): Message[] {
    // A kind without an entry in NEWS has only written messages.
    const news = NEWS[kind]?.(this.#world, user) ?? [];
    // The kind goes in front of the id, since different lists may use the same numbers: id 123 in
    // list 15 becomes 150000000123.
    return news.map(({ id, time, extra, ...draft }) => {
      const timeForShow = monthAndTime(time);
      return {
        ...draft,
        id: kind * 1e10 + id,
        kind,
        createTime: time,
        timeForShow,
        extra: extra && { ...extra, replyTime: time, timeForShow },
      };
    });
  }

  #all(user: User): Message[] {
    let messages = this.#written.get(user.memberId);
    // Stored at once, because writing again later would move all times along with the clock.
    if (!messages) this.#written.set(user.memberId, (messages = this.#write(user)));
    return messages;
  }

  #write({ memberId, registeredAt: createTime }: User): Message[] {
    const { clock, articles } = this.#world;
    const now = clock.now();
    // Whoever has only just come finds a greeting.
    if (createTime) return [{ ...WELCOME, id: memberId * 10_000, kind: 8, createTime, timeForShow: monthAndTime(createTime) }];
    const recent = articles.recent(1, 5);
    // The newest first: place 0 arrives in an hour, place 4 in 20 seconds, place 5 came an hour
    // ago and place 6 eight hours ago.
    const times = [...ARRIVALS.toReversed(), ...Array.from({ length: HISTORY }, (_, place) => -(place * 7 + 1) * HOUR)];
    const write = ([kind, draft]: [string, (place: number, random: Random) => Draft]): Message[] =>
      times.map((after, place) => {
        const createTime = now + after;
        // Member 12, kind 3 and place 5 give 120305. This stays unique as long as places and kinds
        // have at most two digits.
        const id = memberId * 10_000 + Number(kind) * 100 + place;
        // A seed for each message, so its text doesn't depend on how many others are written.
        const message = draft(place, new Random(`message ${memberId} ${kind} ${place}`));
        return { ...message, id, kind: Number(kind), createTime, timeForShow: monthAndTime(createTime) };
      });

    // The 1 keeps the remainder defined when there are no recent articles; the place is then empty
    // and the callers do without.
    const article = (place: number): Article | undefined => recent[place % Math.max(1, recent.length)];
    const drafts: Record<number, (place: number, random: Random) => Draft> = {
      3: place => OFFERS[place % OFFERS.length] as Draft,
      5: place => {
        const match = article(place * 2)?.picks[0]?.match;
        const words = match ? `${match.league.name}${match.home.name}对阵${match.away.name}` : '今晚的重点比赛';
        return plain(`今日精选：${words}`, `官方为您挑选了${3 + (place % 5)}场比赛的推荐，包括${words}，开赛前均可查看。`, 1, '1');
      },
      6: place => NOTICES[place % NOTICES.length] as Draft,
      7: (place, random) => communityDraft(place, random, article(place)?.expert),
      8: place => OFFICIAL[place % OFFICIAL.length] as Draft,
      17: place => LETTERS[place % LETTERS.length] as Draft,
    };
    // The keys come out as strings, which is why `write` turns the kind back into a number.
    return Object.entries(drafts).flatMap(write);
  }
}

type News = Draft & { id: number; time: number; extra?: MsgExtra };

/**
 * By kind, what follows from the present state of the world. An entry may date a message ahead, as
 * `of` sorts out what isn't due, and its ids need to be unique only within the kind.
 */
const NEWS: Record<number, ((world: World, user: User) => News[]) | undefined> = {
  /** Experts whom the user follows have published something. */
  4: ({ tips, articles, experts }, { memberId }) => {
    const isFollowed = ({ expert }: { expert: Expert }): boolean => experts.isFollowed(memberId, expert.id);
    const newTips = SPORTS.flatMap(sport => tips.recent(sport, TOLD_DAYS)).filter(isFollowed);
    const newArticles = SPORTS.flatMap(sport => articles.recent(sport, TOLD_DAYS)).filter(isFollowed);
    // Tips and articles are sorted together before the cut, so the newest remain whichever they
    // are.
    return [
      ...newTips.map(({ planNo, expert, reason, inAdvance, publishTime }): News => {
        // A tip given in advance shows a fixed sentence instead of its reason. Other reasons are
        // cut after LEAD signs and get dots only if something is missing.
        const lead = inAdvance ? '临场推荐，开赛前30分钟公布结果' : `${reason.slice(0, LEAD)}${reason.length > LEAD ? '...' : ''}`;
        return { ...plain(`${expert.nickName}发布了新推荐`, lead, TIP, String(planNo)), id: planNo, time: publishTime };
      }),
      ...newArticles.map(({ id, expert, title, publishTime }): News => ({
        ...plain(`${expert.nickName}发布了新解读`, title, ARTICLE, String(id)),
        ...{ id, time: publishTime },
      })),
    ]
      .sort((one, other) => other.time - one.time)
      .slice(0, HISTORY);
  },
  /** Answers to the user's notes. */
  14: ({ notes }, user) =>
    notes.by(user).flatMap((note): News[] => {
      const { id, article, content } = note;
      const reply = notes.replyTo(note);
      // A note stays silent until it has an answer, and also when its article can't be found.
      if (!reply || !article) return [];
      const extra = {
        reply: 1,
        replyMessage: reply.text,
        content: escaped(content),
        interpretationTitle: article.title,
        interpretationId: article.id,
      };
      const title = `${article.expert.nickName}回复了您的留言（${id}）`;
      return [
        {
          ...plain(title, '', ARTICLE, String(article.id)),
          id,
          time: reply.time,
          extra: { ...extra, expertNickName: article.expert.nickName },
        },
      ];
    }),
  /** What came of monthly orders, and that they end. */
  15: ({ expertPushes }, user) => [
    ...expertPushes.sentTo(user).map(({ article: { id, title, expert }, time }): News => ({
      // The app finds the expert by this title: two may write under the same headline.
      ...plain(`${expert.nickName}的私推：${title}`, `${title}。请在开赛前查看。`, ARTICLE, String(id), 66),
      ...{ id, time, extra: { nickName: expert.nickName } },
    })),
    ...ending(expertPushes.of(user), (one, other) => one.expert === other.expert).map(
      ({ rssId, expert: { id, nickName }, time }): News => ({
        ...plain(`包月私推即将到期（${rssId}）`, `您订阅的${nickName}的包月私推将在3天后到期。`, ORDER_ANEW, String(id), 52),
        ...{ id: rssId, time },
      }),
    ),
  ],
  16: ({ coupons }, user) =>
    coupons
      .all(user)
      .flatMap(({ id, couponType, worth = 0, useCondition, useConditionStr = '', createTime = 0, validEndTime, couponStatus }): News[] => {
        const name = couponType === FREE ? '免费券' : couponType === TOP_UP_GIFT ? `充值多送${worth}金币券` : `${worth}金币优惠券`;
        const words = useCondition ? `${name}（${useConditionStr}）` : name;
        const arrived = {
          ...plain('优惠券到账', `您收到一张<b>${words}</b>，可在“优惠券”中查看。`, 1, COUPONS),
          id: id * 2,
          time: createTime,
        };
        // A coupon can have two messages, so its id is doubled: coupon 7 gives 14 for the arrival
        // and 15 for the reminder.
        const endsSoon = { ...plain('优惠券即将过期', `您的<b>${words}</b>将在24小时内过期，请及时使用。`, 1, COUPONS), id: id * 2 + 1 };
        // The reminder exists only while the coupon is unused; once it is spent, even a reminder
        // already shown disappears.
        return couponStatus === UNUSED ? [arrived, { ...endsSoon, time: validEndTime - DAY }] : [arrived];
      }),
  // Three sources share this list, and each has its own range of ids: coins below 1e9, memberships
  // from 1e9 and feedback from 2e9.
  17: ({ memberships, wallet, feedback }, user) => [
    ...ending(memberships.orders(user)).map(({ createTime, time }): News => ({
      ...plain('会员即将到期', '您的会员将在3天后到期，续订后服务不中断。', 1, '103', 81),
      ...{ id: 1e9 + (createTime % 1e9), time },
    })),
    ...wallet
      .ledger(user, 'coins')
      .filter(({ chargeAmount }) => chargeAmount)
      .slice(0, HISTORY)
      .map(({ happenAmount, createTime }): News => ({
        ...plain('金币到账', `您购买的${happenAmount}金币已到账，可在“金币明细”中查看。`, 0, ''),
        ...{ id: createTime % 1e9, time: createTime },
      })),
    ...feedback.of(user).flatMap(({ memberFeedbackList }) =>
      (memberFeedbackList ?? []).map(({ createTime }): News => ({
        ...plain('意见反馈有了回复', '客服回复了您的意见，可在“意见反馈”中查看。', 0, ''),
        ...{ id: 2e9 + (createTime % 1e9), time: createTime },
      })),
    ),
  ],
};

/** Three days before each ends, unless it was renewed by then. */
function ending<Order extends { createTime: number; endTime?: number }>(
  orders: readonly Order[],
  renews: (one: Order, other: Order) => boolean = () => true,
): (Order & { time: number })[] {
  return orders.flatMap(order => {
    const { endTime = 0 } = order;
    // An order that ends on day 14 is told of on day 11.
    const time = endTime - 3 * DAY;
    // The renewal must end later, so no order renews itself, and must have been made before the
    // reminder was due. One ordered on day 12 comes too late to take back the reminder of day 11.
    const isRenewed = orders.some(next => renews(next, order) && (next.endTime ?? 0) > endTime && next.createTime < time);
    return isRenewed ? [] : [{ ...order, time }];
  });
}
