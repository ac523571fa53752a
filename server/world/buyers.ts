import type { Article, Articles } from './articles.ts';
import type { Clock } from './clock.ts';
import { Random } from './random.ts';
import { readerAt, type Reader } from './tip-texts.ts';
import type { Tip, Tips } from './tips.ts';
import { cents } from './wallet.ts';

/** An expert's share of what his readers pay. */
const SHARE = 0.3;

type Sale = Pick<Tip, 'planNo' | 'amount' | 'publishTime' | 'kickOff' | 'expert'>;

export interface Buyer extends Reader {
  level: number;
  time: number;
}

/** Who bought what experts publish: readers without an account, and the users. The experts' earnings follow from it. */
export class Buyers {
  readonly #clock: Clock;
  readonly #tips: Tips;
  readonly #articles: Articles;

  constructor(clock: Clock, tips: Tips, articles: Articles) {
    this.#clock = clock;
    this.#tips = tips;
    this.#articles = articles;
  }

  /** The latest first. */
  of(tip: Tip): Buyer[] {
    const readers = this.#readers(tip).map((time, place): Buyer => ({ ...readerAt(place), level: 0, time }));
    const users = this.#users(tip).map(([{ memberId, nickName, account, icon, level }, { time }]): Buyer => ({
      ...{ memberId, nickName: nickName || account, icon, level, time },
    }));
    return [...users, ...readers].sort((one, other) => other.time - one.time);
  }

  count(tip: Tip): number {
    return this.#readers(tip).length + this.#users(tip).length;
  }

  countOf({ id, price, publishTime, kickOff, expert }: Article): number {
    const users = this.#articles.looks.known.filter(([, { planNo }]) => planNo === id);
    return this.#readers({ planNo: id, amount: price, publishTime, kickOff, expert }).length + users.length;
  }

  /** What the expert gets for a tip whose buyers don't have their coins back. */
  share(tip: Tip): number {
    const paid = this.#users(tip).reduce((sum, [, look]) => sum + (look.paid ?? 0), 0);
    return cents((this.#readers(tip).length * tip.amount + paid) * SHARE);
  }

  /** One after the other until the match begins. */
  #readers({ planNo, amount, publishTime, kickOff, expert }: Sale): number[] {
    const count = new Random(`lookers ${planNo}`).int(0, Math.min(expert.reach, amount > 30 ? 24 : 60));
    const apart = (kickOff - publishTime) / (count + 1);
    return Array.from({ length: count }, (_, place) => publishTime + (place + 1) * apart).filter(time => time <= this.#clock.now());
  }

  /** Those who also bought a private text of an interpretation stand there once for each. */
  #users(tip: Tip): Tips['looks']['known'] {
    const isArticle = !!this.#tips.writingByNo(tip.planNo);
    const { known } = isArticle ? this.#articles.looks : this.#tips.looks;
    return known.filter(
      ([, { planNo }]) => planNo === tip.planNo || (isArticle && this.#articles.privateById(planNo)?.article.id === tip.planNo),
    );
  }
}
