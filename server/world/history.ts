import { DAY, HOUR, MINUTE } from '../../src/app/core/dates/spans.ts';
import type { Article } from './articles.ts';
import { dayNumber, dayOfNumber, dayText } from './days.ts';
import { isWriter } from './experts.ts';
import type { Look } from './looks.ts';
import { Random } from './random.ts';
import { refundOf } from './settlements.ts';
import type { Settled, Tip } from './tips.ts';
import type { User } from './users.ts';
import { DRAWN, type Move, textMovement } from './wallet.ts';
import { drawsCash } from './withdrawals.ts';
import type { World } from './world.ts';

const DAYS = 90;
/** The experts began to sell a month ago, and drew their cash so many days before the start. */
const SELLING_DAYS = 30;
const DRAWN_AGO = [5, 19];
/** Everyone reads on the same few days, so that no others have to be worked out. */
const READ_AGO = [0, 1, 2, 4, 7, 12, 20, 33, 54, 80];
const TOP_UPS = [500, 200, 100];
/** Whoever has less buys nothing that may come back to him, and coins are bought with some left. */
const RICH = 100;
const COUPON = { worth: 5, from: 30 };
const WAY = { coins: 1, setMeal: 3, amountOff: 5 };

type Kind = 'tip' | 'article';
interface Purchase {
  kind: Kind;
  look: Look;
  text: { refundGold: boolean };
  remark?: string;
  outcome?: Settled;
}

/**
 * What the sample users did before the app was opened. Each purchase is made up once: the lists of what was read, the ledgers
 * and the packages all tell of the same ones. Worked out when a user is first asked for, to keep the start quick.
 */
export class History {
  readonly #world: World;
  readonly #start: number;
  readonly #known = new Map<User, Purchase[]>();

  constructor(world: World) {
    this.#world = world;
    this.#start = world.clock.now();
    const looks = (kind: Kind) => (user: User) => this.#purchases(user).flatMap(one => (one.kind === kind ? [one.look] : []));
    world.tips.looks.before = looks('tip');
    world.articles.looks.before = looks('article');
    world.wallet.before = (user, purse, balance) => (purse === 'coins' ? this.#coins(user, balance) : this.#cash(user, balance));
  }

  /** The latest first. */
  #purchases(user: User): Purchase[] {
    let purchases = this.#known.get(user);
    if (purchases) return purchases;
    purchases = user.registeredAt || user.coins === 0 ? [] : [...this.#bought(user), ...this.#throughPackages(user)];
    purchases.sort((one, other) => other.look.time - one.look.time);
    this.#known.set(user, purchases);
    return purchases;
  }

  #bought(user: User): Purchase[] {
    return READ_AGO.map(ago => dayOfNumber(dayNumber(dayText(this.#start)) - ago)).flatMap(day => {
      const random = new Random(`bought ${user.memberId} ${day}`);
      const texts = this.#world.tips.soldOn(day, user.qiuFlag).filter(tip => this.#wouldBuy(user, tip));
      const chosen = new Set(texts.length > 0 ? [random.pick(texts), random.pick(texts), random.pick(texts)] : []);
      return [...chosen].flatMap(tip => this.#buy(tip, random));
    });
  }

  #buy(tip: Tip, random: Random): Purchase[] {
    const { planNo, amount, refundGold, expert } = tip;
    const time = this.#moment(tip, random);
    const withCoupon = !refundGold && amount >= COUPON.from && random.chance(0.4);
    const settled = this.#world.tips.settled(tip);
    const outcome = settled && settled.time <= this.#start ? settled : undefined;
    const paid = amount - (withCoupon ? COUPON.worth : 0);
    const purchase: Purchase = {
      kind: isWriter(expert) ? 'article' : 'tip',
      text: tip,
      look: { planNo, time, settled: !!outcome, way: withCoupon ? WAY.amountOff : WAY.coins, paid },
      ...(withCoupon && { remark: `已使用满${COUPON.from}金币减${COUPON.worth}金币优惠券` }),
      outcome,
    };
    return isWriter(expert) ? [purchase, ...this.#privateOnes(this.#world.articles.of(tip), time, outcome)] : [purchase];
  }

  /** What else an expert sells to the readers of an interpretation. */
  #privateOnes(article: Article, time: number, outcome?: Settled): Purchase[] {
    return this.#world.articles.privateOnes(article).map(({ id, price }, place) => ({
      kind: 'article',
      text: article,
      look: { planNo: id, time: time + (place + 1) * MINUTE, way: WAY.coins, paid: price, settled: !!outcome },
      outcome,
    }));
  }

  /** One a day from the day after the package was bought. */
  #throughPackages(user: User): Purchase[] {
    const { setMeals, tips } = this.#world;
    return setMeals.bought(user, 1).flatMap(({ createTime, lookedCount }) =>
      Array.from({ length: lookedCount }, (_, place): Purchase[] => {
        const random = new Random(`package ${createTime} ${place}`);
        const day = dayOfNumber(dayNumber(dayText(createTime)) + 1 + place);
        const texts = tips.soldOn(day, 1).filter(tip => isWriter(tip.expert) && !tip.refundGold && this.#wouldBuy(user, tip));
        if (texts.length === 0) return [];
        const tip = random.pick(texts);
        const look = { planNo: tip.planNo, time: this.#moment(tip, random), way: WAY.setMeal, settled: true };
        return [{ kind: 'article', text: tip, look }];
      }).flat(),
    );
  }

  /** From the world's other experts; what is still open is of the plain kind. */
  #wouldBuy({ coins }: User, { expert, refundGold, inAdvance, publishTime, kickOff }: Tip): boolean {
    const isOver = kickOff < this.#start - 4 * HOUR;
    const isSure = !refundGold && !inAdvance;
    return (
      !this.#world.users.byId(expert.id) && expert.kind !== 'video' && publishTime < this.#start && (isSure || (isOver && coins > RICH))
    );
  }

  #moment({ publishTime, kickOff }: Tip, random: Random): number {
    return publishTime + (Math.min(kickOff, this.#start) - publishTime) * random.next();
  }

  #coins(user: User, balance: number): Move[] {
    const { expertPushes, setMeals } = this.#world;
    const moves = this.#purchases(user).flatMap(({ kind, look: { planNo, time, paid }, text, remark, outcome }): Move[] => {
      if (!paid) return [];
      const spent = { time, change: -paid, movement: textMovement(kind, planNo, text, remark) };
      return outcome?.refund ? [spent, { time: outcome.time, change: paid, movement: refundOf(kind, planNo, outcome.refund) }] : [spent];
    });
    for (const { createTime, nickName, paid } of expertPushes.paidBy(user))
      moves.push({ time: createTime, change: -paid, movement: { bizTypeDesc: '订购专家包月', remark: nickName } });
    for (const { createTime, paid } of setMeals.paidBy(user))
      moves.push({ time: createTime, change: -paid, movement: { bizTypeDesc: '订购专家套餐' } });
    return latestFirst(this.#withTopUps(balance, latestFirst(moves, this.#start)), this.#start);
  }

  /** Someone who spends much has bought coins right before. */
  #withTopUps(balance: number, moves: Move[]): Move[] {
    return moves.flatMap(move => {
      balance -= move.change;
      const coins = move.change < 0 ? TOP_UPS.find(pack => balance - pack >= RICH) : undefined;
      if (!coins) return [move];
      balance -= coins;
      return [move, { time: move.time - MINUTE, change: coins, movement: { bizTypeDesc: '购买金币', chargeAmount: coins } }];
    });
  }

  /** An expert's shares, and what he has drawn of them. */
  #cash(user: User, balance: number): Move[] {
    const shares = balance > 0 ? this.#world.settlements.shares(user, this.#start - SELLING_DAYS * DAY, this.#start) : [];
    return this.#withDraws(user, balance, shares);
  }

  /** Each withdrawal took what had come in since the one before. */
  #withDraws(user: User, balance: number, shares: Move[]): Move[] {
    const times = DRAWN_AGO.map(ago => this.#start - ago * DAY);
    const earned = (from: number, to: number): number =>
      shares.filter(({ time }) => time > from && time <= to).reduce((sum, { change }) => sum + change, 0);
    balance -= earned(times[0] ?? 0, this.#start);
    const draws = times.flatMap((time, place) => {
      const before = earned(times[place + 1] ?? 0, time);
      const amount = Math.max(0, Math.ceil((before - balance) / 100) * 100);
      balance += amount - before;
      return amount === 0 ? [] : this.#draw(user, amount, time, place === 1);
    });
    return latestFirst([...shares, ...draws], this.#start);
  }

  /** Writers have theirs paid out without asking. */
  #draw(user: User, amount: number, time: number, atSecondTry: boolean): Move[] {
    const { withdrawals } = this.#world;
    const [way] = withdrawals.ways(user);
    if (!way || !drawsCash(user)) return [{ time, change: -amount, movement: { bizTypeDesc: '收益结算' } }];
    const draw = (at: number, refunded?: 'payout'): Move => {
      const bizId = withdrawals.draw(user, amount, way, at, refunded);
      return { time: at, change: -amount, movement: { bizTypeDesc: '提款', bizType: DRAWN, bizId } };
    };
    if (!atSecondTry) return [draw(time)];
    const failed = draw(time - HOUR, 'payout');
    const back = { time: failed.time + 5 * MINUTE, change: amount, movement: { ...failed.movement, bizTypeDesc: '提款退款' } };
    return [draw(time), back, failed];
  }
}

const latestFirst = (moves: Move[], start: number): Move[] =>
  moves.filter(({ time }) => time <= start && time > start - DAYS * DAY).sort((one, other) => other.time - one.time);
