import type { Clock } from './clock.ts';
import { dayNumber, dayOfNumber, dayText } from './days.ts';
import type { Expert, Experts } from './experts.ts';
import type { Sport } from './leagues.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';
import { outcome, pickOn, type Pick, type Play } from './tip-plays.ts';
import { reasonFor } from './tip-texts.ts';
import type { User } from './users.ts';
import type { Wallet } from './wallet.ts';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;

/** Who may read a free tip. */
export const FREE_FOR = { all: 2, followers: 3, buyers: 4 } as const;

export interface Tip {
  planNo: number;
  expert: Expert;
  /** One, or two that both have to come true. */
  picks: Pick[];
  /** In coins. */
  amount: number;
  refundGold: boolean;
  shareFree: boolean;
  freeType: number;
  /** Sold before the pick is published, half an hour before kick-off; some never are. */
  inAdvance?: 'published' | 'never';
  /** The expert plays it himself. */
  own: boolean;
  publishTime: number;
  kickOff: number;
  reason: string;
}

/** How and when a user opened a tip. */
export interface Look {
  planNo: number;
  time: number;
  way?: number;
}

const A_DAY: Record<Sport, number> = { 1: 96, 2: 40 };
const PRICES = [0, 8, 18, 18, 28, 28, 38, 38, 58, 88];
const PLAYS: Record<Sport, Play[]> = { 1: [4071, 4071, 4076, 4078, 4079], 2: [4061, 4062, 4062, 4063, 4064] };

/** Numbers tell the day, the sport and the place, so that a tip is found again after a restart. */
export const planNoOf = (day: number, sport: Sport, place: number): number => (day * 10 + sport) * 1000 + place + 1;
export const priceOf = (planNo: number): number => new Random(`price ${planNo}`).pick(PRICES);
/** A tip that cost something, sold on a day. */
export function soldOn(time: number, random: Random): { planNo: number; amount: number } {
  const day = dayNumber(dayText(time));
  for (;;) {
    const planNo = planNoOf(day, 1, random.int(0, A_DAY[1] - 1));
    const amount = priceOf(planNo);
    if (amount > 0) return { planNo, amount };
  }
}

/** What experts publish on the matches of each day, and who has opened it. */
export class Tips {
  /** Setting: opening a free tip gives a coupon. */
  couponForFree = false;
  readonly #clock: Clock;
  readonly #sports: Sports;
  readonly #experts: Experts;
  readonly #wallet: Wallet;
  readonly #days = new Map<string, Tip[]>();
  readonly #onMatch = new Map<number, Tip[]>();
  readonly #looks = new Map<number, Look[]>();

  constructor(clock: Clock, sports: Sports, experts: Experts, wallet: Wallet) {
    this.#clock = clock;
    this.#sports = sports;
    this.#experts = experts;
    this.#wallet = wallet;
  }

  /** Published tips on matches of the last days and the next, the latest kick-off first. */
  recent(sport: Sport, days = 2): Tip[] {
    const today = dayNumber(this.#sports.today);
    return Array.from({ length: days + 2 }, (_, place) => this.#ofDay(dayOfNumber(today + 1 - place), sport).toReversed())
      .flat()
      .filter(tip => this.isPublished(tip));
  }

  byNo(planNo: unknown): Tip | undefined {
    const number = Number(planNo);
    const day = Math.floor(number / 10_000);
    const sport = Math.floor(number / 1000) % 10;
    if (!Number.isInteger(number) || (sport !== 1 && sport !== 2) || day < 0 || day > 20_000) return undefined;
    const tip = this.#ofDay(dayOfNumber(day), sport).find(one => one.planNo === number);
    return tip && this.isPublished(tip) ? tip : undefined;
  }

  /** Those for one match, on which the score list counts. */
  on(match: Match): Tip[] {
    if (match.league.tier) return [];
    this.#ofDay(match.day, match.sport);
    return (this.#onMatch.get(match.matchId) ?? []).filter(tip => this.isPublished(tip));
  }

  /** And how many of the experts also speak of it in a video. */
  countOn(match: Match): { tips: number; videos: number } {
    const tips = this.on(match).length;
    return { tips, videos: tips > 6 ? new Random(`videos ${match.matchId}`).int(0, 3) : 0 };
  }

  isPublished({ publishTime }: Tip): boolean {
    return publishTime <= this.#clock.now();
  }

  /** 0 not started, 1 in play, 2 finished, 3 put off or called off. */
  stateOf({ picks }: Tip): 0 | 1 | 2 | 3 {
    const states = picks.map(({ match }) => this.#sports.stateOf(match));
    if (states.includes(undefined)) return 3;
    if (states.every(state => state === 0)) return 0;
    return states.every(state => state === 2) ? 2 : 1;
  }

  /** 2 hit, 1 missed, 0 not settled. */
  resultOf(tip: Tip): 0 | 1 | 2 {
    if (this.stateOf(tip) !== 2 || tip.inAdvance === 'never') return 0;
    const results = tip.picks.map(pick => {
      const code = this.cameOut(pick);
      return code && pick.picked.includes(code);
    });
    return results.includes(false) ? 1 : results.includes(undefined) ? 0 : 2;
  }

  cameOut(pick: Pick): string | undefined {
    return this.#sports.stateOf(pick.match) === 2 ? outcome(pick, this.#sports.board(pick.match).total) : undefined;
  }

  /** Of a tip sold in advance: 1 not yet published, 2 published, 3 closed without a pick; 0 of others. */
  adviceOf({ inAdvance, kickOff }: Tip): 0 | 1 | 2 | 3 {
    if (!inAdvance) return 0;
    if (this.#clock.now() < kickOff - 30 * MINUTE) return 1;
    return inAdvance === 'published' ? 2 : 3;
  }

  /** The latest first. What the ledger tells of was bought before the app was opened. */
  looksOf(user: User): Look[] {
    let looks = this.#looks.get(user.memberId);
    if (!looks) {
      const rows = this.#wallet.ledger(user, 'coins').filter(({ bizType, planNo }) => planNo && (bizType === 1 || bizType === 10));
      looks = rows.map(({ planNo, createTime, remark }) => ({
        planNo: Number(planNo),
        time: createTime,
        way: remark?.includes('减') ? 5 : 1,
      }));
      this.#looks.set(user.memberId, looks);
    }
    return looks;
  }

  lookOf(user: User | undefined, tip: Tip): Look | undefined {
    return user && this.looksOf(user).find(({ planNo }) => planNo === tip.planNo);
  }

  open(user: User, { planNo }: Tip, way = 1): void {
    this.looksOf(user).unshift({ planNo, time: this.#clock.now(), way });
  }

  /** Everyone may read what is decided; before that who bought it, wrote it or belongs to those it is free for. */
  mayRead(user: User | undefined, tip: Tip): boolean {
    const { expert, freeType, amount } = tip;
    if (this.lookOf(user, tip) || user?.memberId === expert.id) return true;
    if (amount > 0) return false;
    if (freeType === FREE_FOR.followers) return !!user && this.#experts.isFollowed(user.memberId, expert.id);
    if (freeType === FREE_FOR.buyers)
      return !!user && this.looksOf(user).some(({ planNo }) => planNo !== tip.planNo && this.byNo(planNo)?.expert === expert);
    return true;
  }

  #ofDay(day: string, sport: Sport): Tip[] {
    const key = `${day} ${sport}`;
    const known = this.#days.get(key);
    if (known) return known;
    const tips: Tip[] = [];
    const matches = this.#sports.matchesOf(day, sport).filter(match => !match.league.tier && this.#sports.odds(match));
    const hot = matches.filter(({ league }) => league.hot);
    const experts = this.#experts.all.filter(({ qiuFlag }) => qiuFlag === sport);
    const taken = new Set<string>();
    for (let place = 0; matches.length > 1 && place < A_DAY[sport]; place++) {
      const planNo = planNoOf(dayNumber(day), sport, place);
      const random = new Random(`tip ${planNo}`);
      const expert = experts[(place + dayNumber(day)) % experts.length];
      const count = random.chance(0.2) ? 2 : 1;
      const isNew = (match: Match): boolean => !taken.has(`${expert?.id} ${match.matchId}`);
      const chosen = new Set<Match>();
      for (let tries = 0; chosen.size < count && tries < 30; tries++) {
        const match = random.pick(random.chance(0.6) && hot.length > 0 ? hot : matches);
        if (isNew(match)) chosen.add(match);
      }
      if (!expert || chosen.size < count) continue;
      chosen.forEach(match => taken.add(`${expert.id} ${match.matchId}`));
      tips.push(this.#write(planNo, expert, [...chosen], random));
    }
    this.#days.set(key, tips);
    for (const tip of tips)
      for (const { match } of tip.picks) this.#onMatch.set(match.matchId, [...(this.#onMatch.get(match.matchId) ?? []), tip]);
    return tips;
  }

  #write(planNo: number, expert: Expert, matches: Match[], random: Random): Tip {
    const [first] = matches as [Match];
    // Two matches are tipped on who wins.
    const plays = matches.length > 1 ? PLAYS[first.sport].slice(0, 3).filter(play => play < 4078) : PLAYS[first.sport];
    const picks = matches.flatMap(match => {
      const odds = this.#sports.odds(match)?.opening;
      return odds ? [pickOn(match, random.pick(plays), odds, random)] : [];
    });
    const amount = priceOf(planNo);
    const kickOff = Math.min(...matches.map(match => match.kickOff));
    const inAdvance = amount > 0 && random.chance(0.08) ? (random.chance(0.8) ? 'published' : 'never') : undefined;
    return {
      planNo,
      expert,
      picks,
      amount,
      refundGold: amount > 0 && random.chance(0.12),
      shareFree: amount > 0 && amount < 20 && random.chance(0.2),
      freeType: amount > 0 ? 0 : random.pick([FREE_FOR.all, FREE_FOR.all, FREE_FOR.followers, FREE_FOR.buyers]),
      inAdvance,
      own: random.chance(0.1),
      publishTime: kickOff - random.int(3, 20) * HOUR - random.int(0, 59) * MINUTE,
      kickOff,
      reason: random.chance(0.04) ? '' : reasonFor(first, random),
    };
  }
}
