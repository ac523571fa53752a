import { DAY } from '../../src/app/core/dates/spans.ts';
import type { BaoYueOrder, PushOrderInfo, PushPriceOption } from '../../src/app/core/experts/push-types.ts';
import type { Article, Articles } from './articles.ts';
import type { Clock } from './clock.ts';
import type { Expert, Experts } from './experts.ts';
import type { User, Users } from './users.ts';

/** Coins for a match by the best grades, and by all others. */
const MATCH_PRICES = [38, 28, 28, 18, 18, 18, 12];
const TERMS = [
  { rssDays: 7, discount: 1 },
  { rssDays: 30, discount: 0.9, corner: '热卖' },
  { rssDays: 90, discount: 0.7, saleDesc: '平均每场更省' },
];
const MOST_AT_ONCE = 2;
/** Matches sent on a day. */
const A_DAY = 3;

type Order = BaoYueOrder & { endTime: number };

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
        const discount = Math.round(term.discount * (perDay > 1 ? 80 : 100)) / 100;
        const saleAmount = Math.round(matchPrice(expert) * perDay * term.rssDays * discount);
        return { ...term, id: perDay * 10 + place, dayMatchType: perDay, discount, saleAmount, default: term.rssDays === 30 };
      });
      return [String(perDay), terms] as const;
    });
    return Object.fromEntries(options);
  }

  /** What he sends to those who ordered him: his next matches. */
  today(expert: Expert): Article[] {
    return this.#articles
      .by(expert, 1)
      .filter(article => article.raceType < 3 && article.picks.length === 1 && this.#articles.stateOf(article) === 0)
      .slice(-A_DAY);
  }

  /** As many of them as the user's orders are for. */
  todayFor(user: User, expert: Expert): Article[] {
    const running = this.of(user).filter(order => order.expertMemberId === expert.id && order.endTime > this.#clock.now());
    return this.today(expert).slice(
      0,
      running.reduce((sum, { dayMatchType = 1 }) => sum + dayMatchType, 0),
    );
  }

  /** Whoever ordered an expert reads what was published for him since. */
  isSentTo(user: User, { expert, publishTime }: Article): boolean {
    return this.of(user).some(
      order => order.expertMemberId === expert.id && publishTime < order.endTime && publishTime > (order.createTime ?? 0) - DAY,
    );
  }

  of(user: User): Order[] {
    let orders = this.#orders.get(user.memberId);
    if (!orders) this.#orders.set(user.memberId, (orders = []));
    return orders;
  }

  inForce(user: User, expert: Expert): PushOrderInfo | undefined {
    const running = this.of(user).filter(order => order.expertMemberId === expert.id && order.endTime > this.#clock.now());
    if (running.length === 0) return undefined;
    const predictEndTime = Math.max(...running.map(({ endTime }) => endTime));
    return { buyCount: running.length, predictEndTime, canReBuy: running.length < MOST_AT_ONCE };
  }

  order(user: User, expert: Expert, { dayMatchType, rssDays }: PushPriceOption): void {
    const now = this.#clock.now();
    const begins = Math.max(now, this.inForce(user, expert)?.predictEndTime ?? 0);
    this.of(user).unshift({
      ...this.#record(expert, dayMatchType, rssDays, now),
      status: begins > now ? 1 : 2,
      jdUsedCount: 0,
      toDayMatchCount: Math.min(dayMatchType, this.today(expert).length),
      jdSurplusCount: dayMatchType * rssDays,
      endTime: begins + rssDays * DAY,
    });
  }

  #past(user: User, place: number): void {
    const sellers = this.#experts.all.filter(expert => this.sells(expert));
    const expert = sellers[place % sellers.length];
    if (!expert) return;
    const createTime = this.#clock.now() - (place * 12 + 2) * DAY;
    const days = place % 3 === 1 ? 7 : 30;
    const endTime = createTime + days * DAY;
    const isOver = endTime < this.#clock.now();
    const sent = isOver ? days : Math.round((this.#clock.now() - createTime) / DAY);
    this.of(user).unshift({
      ...this.#record(expert, 1, days, createTime),
      status: isOver ? 3 : 2,
      jdSendCount: sent,
      jdUsedCount: Math.max(0, sent - (place % 4)),
      jdSurplusCount: days - sent,
      toDayMatchCount: isOver ? 0 : (place + 1) % 2,
      ...(!isOver && { replyContent: '今晚的比赛已经推送，<b>注意开赛时间</b>。', replyCreateTimeStr: '10:24' }),
      ...(!isOver && place === 1 && { tips: '场次未满，有效期已自动延续' }),
      endTime,
    });
  }

  #record({ id, nickName, icon, duanType }: Expert, dayMatchType: number, days: number, createTime: number): Omit<Order, 'endTime'> {
    return { rssId: ++this.#lastId, expertMemberId: id, nickName, icon, duanType, status: 2, createTime, days, dayMatchType };
  }
}
