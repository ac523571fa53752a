/*
 * Sells subscriptions to experts' single-match interpretations and works out what each order
 * delivers. Only the orders and what was read of them are stored; what was sent on a day is
 * derived from the articles and the clock at each call. sentOn gives an expert's list for a day,
 * and an order is entitled to the first perDay entries of it. Access, today's messages and the
 * figures of an order all rest on that same cut, so they agree with each other.
 */
import { DAY } from '../../src/app/core/dates/spans.ts';
import type { BaoYueOrder, PushOrderInfo, PushPriceOption } from '../../src/app/core/experts/push-types.ts';
import type { Article, Articles } from './articles.ts';
import type { Clock } from './clock.ts';
import { dayNumber, dayOfNumber, dayText, hourText, timeOf } from './days.ts';
import type { Expert, Experts } from './experts.ts';
import type { User, Users } from './users.ts';

/** Coins for a match by the best grades, and by all others. */
const MATCH_PRICES = [38, 28, 28, 18, 18, 18, 12];
const TERMS = [
  { rssDays: 7, discount: 1 },
  { rssDays: 30, discount: 0.9, corner: '热卖' },
  { rssDays: 90, discount: 0.7, saleDesc: '平均每场更省' },
];
/**
 * One running and one waiting behind it, since a new order begins where the last one ends.
 */
const MOST_AT_ONCE = 2;
/** States of an order. */
const TO_COME = 1;
const RUNNING = 2;
const OVER = 3;

/** In minutes. */
const NINE = 9 * 60;
const TOLD_DAYS = 3;

interface Order {
  rssId: number;
  expert: Expert;
  createTime: number;
  beginTime: number;
  endTime: number;
  days: number;
  perDay: number;
  paid: number;
  /** What the user read of it before the app was opened, and the interpretations since. */
  readBefore: number;
  read: Set<number>;
}

/**
 * Days in "yyyy-MM-dd" compare correctly as text. The end day is excluded: 7 days from 2024-03-04
 * cover up to 2024-03-10, and a following order can begin on the 11th without sharing a day.
 */
const isIn = ({ beginTime, endTime }: Order, day: string): boolean => day >= dayText(beginTime) && day < dayText(endTime);

/**
 * Grade 1 costs 38, grade 7 costs 12, and grades beyond the table cost 8.
 */
export const matchPrice = ({ duanType }: Expert): number => MATCH_PRICES[duanType - 1] ?? 8;

/** Experts who send matches every day for a month, and the users' orders of them. */
export class ExpertPushes {
  readonly #clock: Clock;
  readonly #experts: Experts;
  readonly #articles: Articles;
  /** The newest first. */
  readonly #orders = new Map<number, Order[]>();
  #lastId = 60_000;

  constructor(clock: Clock, experts: Experts, users: Users, articles: Articles) {
    this.#clock = clock;
    this.#experts = experts;
    this.#articles = articles;
    const [first, second] = users.all;
    // One user has a history long enough for several pages, another a single order.
    if (second) for (let place = 26; place >= 0; place--) this.#past(second, place);
    if (first) this.#past(first, 0);
  }

  sellers(sport: number): Expert[] {
    return this.#experts.all.filter(expert => expert.qiuFlag === sport && this.sells(expert));
  }

  sells({ level }: Expert): boolean {
    return level === 4;
  }

  prices(expert: Expert): Record<string, PushPriceOption[]> {
    const options = [1, 3, 5].map(perDay => {
      const terms = TERMS.map((term, place): PushPriceOption => {
        // More than one match a day takes another fifth off. For 3 a day over 90 days at 18 coins,
        // 0.7 becomes 0.56 and the amount is 18 * 3 * 90 * 0.56 = 2721.6, rounded to 2722.
        const discount = Math.round(term.discount * (perDay > 1 ? 80 : 100)) / 100;
        const saleAmount = Math.round(matchPrice(expert) * perDay * term.rssDays * discount);
        return { ...term, id: perDay * 10 + place, dayMatchType: perDay, discount, saleAmount, default: term.rssDays === 30 };
      });
      return [String(perDay), terms] as const;
    });
    return Object.fromEntries(options);
  }

  /** What he sends to those who ordered him: interpretations of single matches of a day, from nine in the morning on. */
  sentOn(expert: Expert, day: string): { article: Article; time: number }[] {
    const now = this.#clock.now();
    const ago = Math.max(0, dayNumber(dayText(now)) - dayNumber(day));
    // A match that kicks off at nine or earlier is not sent at all, as its sending time would not
    // be before the start. The sorting matters: callers cut the list after perDay entries, and the
    // id settles equal times so that the cut falls in the same place at each call.
    return this.#articles
      .by(expert, ago)
      .filter(({ raceType, picks }) => raceType < 3 && picks.length === 1 && picks[0]?.match.day === day)
      .map(article => ({ article, time: Math.max(article.publishTime, timeOf(day, NINE)) }))
      .filter(({ article: { kickOff }, time }) => time <= now && time < kickOff)
      .sort((one, other) => one.time - other.time || one.article.id - other.article.id);
  }

  /** Of the last days, by all orders. */
  sentTo(user: User): { article: Article; time: number }[] {
    const today = dayNumber(dayText(this.#clock.now()));
    const days = Array.from({ length: TOLD_DAYS }, (_, ago) => dayOfNumber(today - ago));
    return this.of(user).flatMap(order =>
      days.filter(day => isIn(order, day)).flatMap(day => this.sentOn(order.expert, day).slice(0, order.perDay)),
    );
  }

  today(expert: Expert): { article: Article; time: number }[] {
    return this.sentOn(expert, dayText(this.#clock.now()));
  }

  /** As many of them as the user's order is for. */
  sentFor(user: User, expert: Expert, day = dayText(this.#clock.now())): { article: Article; time: number }[] {
    const order = this.of(user).find(one => one.expert === expert && isIn(one, day));
    return order ? this.sentOn(expert, day).slice(0, order.perDay) : [];
  }

  /** Whoever ordered an expert reads what was sent to him, and pays for the rest like everyone. */
  isSentTo(user: User, article: Article): boolean {
    return !!this.#orderOf(user, article);
  }

  read(user: User, article: Article): void {
    this.#orderOf(user, article)?.read.add(article.id);
  }

  /**
   * Finds the order that entitles the user to an article: same expert, match day within the term,
   * and the article among the first perDay sent that day. An article without a pick has no day and
   * belongs to no order.
   */
  #orderOf(user: User, { id, expert, picks: [pick] }: Article): Order | undefined {
    const day = pick?.match.day;
    const isAmong = ({ perDay }: Order): boolean =>
      this.sentOn(expert, day ?? '')
        .slice(0, perDay)
        .some(({ article }) => article.id === id);
    return day ? this.of(user).find(order => order.expert === expert && isIn(order, day) && isAmong(order)) : undefined;
  }

  /** The newest first. */
  of(user: User): Order[] {
    // The empty list is stored before it is returned, because #add puts new orders into the very
    // array it gets from here.
    let orders = this.#orders.get(user.memberId);
    if (!orders) this.#orders.set(user.memberId, (orders = []));
    return orders;
  }

  paidBy(user: User): { createTime: number; paid: number; nickName: string }[] {
    return this.of(user).map(({ createTime, paid, expert: { nickName } }) => ({ createTime, paid, nickName }));
  }

  /** With the figures of today. */
  record(user: User, order: Order): BaoYueOrder {
    const { rssId, expert, createTime, beginTime, days, perDay, read, readBefore } = order;
    const status = this.#stateOf(order);
    const today = status === RUNNING ? this.sentFor(user, expert) : [];
    // Each day before today counts with its full perDay. An order for 1 a day over 30 days that
    // began 10 days ago and has had today's match shows 11 sent and 19 left; one still to come is
    // held at 0.
    const before = Math.max(0, dayNumber(dayText(this.#clock.now())) - dayNumber(dayText(beginTime))) * perDay;
    const sent = status === OVER ? days * perDay : before + today.length;
    return {
      ...{ rssId, expertMemberId: expert.id, nickName: expert.nickName, icon: expert.icon, duanType: expert.duanType },
      ...{ status, createTime, days, dayMatchType: perDay },
      jdSendCount: sent,
      jdUsedCount: readBefore + read.size,
      jdSurplusCount: days * perDay - sent,
      toDayMatchCount: today.length,
      ...(today.length > 0 && {
        replyContent: '今天的比赛已经推送，<b>注意开赛时间</b>。',
        replyCreateTimeStr: hourText(Math.max(...today.map(({ time }) => time))),
      }),
    };
  }

  #stateOf({ beginTime, endTime }: Order): number {
    const now = this.#clock.now();
    return endTime <= now ? OVER : beginTime > now ? TO_COME : RUNNING;
  }

  inForce(user: User, expert: Expert): PushOrderInfo | undefined {
    // Orders that have not begun yet count as well, so predictEndTime is the end of the last one
    // in the queue.
    const running = this.of(user).filter(order => order.expert === expert && order.endTime > this.#clock.now());
    if (running.length === 0) return undefined;
    const predictEndTime = Math.max(...running.map(({ endTime }) => endTime));
    return { buyCount: running.length, predictEndTime, canReBuy: running.length < MOST_AT_ONCE };
  }

  /** After the one before; from tomorrow on when the expert has sent today's matches already. */
  order(user: User, expert: Expert, term: PushPriceOption): void {
    const now = this.#clock.now();
    const today = dayText(now);
    const first = timeOf(this.today(expert).length > 0 ? dayOfNumber(dayNumber(today) + 1) : today);
    // Without an order in force the 0 leaves the choice to first; otherwise the later of the two
    // moments wins, so terms follow each other without overlapping.
    this.#add(user, expert, term, now, Math.max(first, this.inForce(user, expert)?.predictEndTime ?? 0));
  }

  /**
   * Invents an order made place * 12 + 2 days ago and goes round the sellers by place. Callers
   * must add the oldest first, since #add puts each new one in front. Without sellers nothing is
   * added.
   */
  #past(user: User, place: number): void {
    const sellers = this.#experts.all.filter(expert => this.sells(expert));
    const expert = sellers[place % sellers.length];
    // One match a day, for 7 days at places 1, 4, 7 and so on, otherwise for 30.
    const term = expert && this.prices(expert)['1']?.[place % 3 === 1 ? 0 : 1];
    if (!term) return;
    const createTime = this.#clock.now() - (place * 12 + 2) * DAY;
    const order = this.#add(user, expert, term, createTime, timeOf(dayText(createTime)));
    // No more than the days gone by or the term allows, less a few unread: place 1 gives min(7,
    // 14) - 1 = 6, place 2 gives min(30, 26) - 2 = 24.
    order.readBefore = Math.max(0, Math.min(term.rssDays, place * 12 + 2) - (place % 4));
  }

  /**
   * Keeps the amount and the length as they were at the purchase, so later changes of an expert's
   * grade leave old orders alone.
   */
  #add(user: User, expert: Expert, { dayMatchType, rssDays, saleAmount }: PushPriceOption, createTime: number, beginTime: number): Order {
    const order: Order = {
      ...{ rssId: ++this.#lastId, expert, createTime, beginTime, endTime: beginTime + rssDays * DAY },
      ...{ days: rssDays, perDay: dayMatchType, paid: saleAmount, readBefore: 0, read: new Set<number>() },
    };
    this.of(user).unshift(order);
    return order;
  }
}
