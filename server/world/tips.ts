import { HOUR, MINUTE } from '../../src/app/core/dates/spans.ts';
import type { Clock } from './clock.ts';
import { dayNumber, dayOfNumber } from './days.ts';
import { isWriter, type Expert, type Experts } from './experts.ts';
import type { Sport } from './leagues.ts';
import { type Look, Looks } from './looks.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';
import { outcome, pickOn, type Pick, type Play } from './tip-plays.ts';
import { reasonFor } from './tip-texts.ts';
import type { User } from './users.ts';

const RECORD_LENGTH = 30;
const RECORD_DAYS = 9;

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

export interface Settled {
  time: number;
  refund?: '未命中' | '已取消';
}

/** Not a multiple of how many kinds of sale there are, nor of the experts: all go together with all. */
const A_DAY: Record<Sport, number> = { 1: 160, 2: 90 };
const PLAYS: Record<Sport, Play[]> = { 1: [4071, 4071, 4076, 4078, 4079], 2: [4061, 4062, 4062, 4063, 4064] };

/** When the pick of a tip sold in advance is named. */
const NAMED_BEFORE = 30 * MINUTE;
/** What is written names its pick at once. */
const isNeverNamed = ({ inAdvance, expert }: Tip): boolean => inAdvance === 'never' && !isWriter(expert);

type Sale = Partial<Tip> & { amount: number };
/** How tips are sold. They follow each other through the day, so each kind is on offer at any hour. */
const SALES: Sale[] = [
  { amount: 18 },
  { amount: 0, freeType: FREE_FOR.all },
  { amount: 28 },
  { amount: 38, refundGold: true },
  { amount: 8, shareFree: true },
  { amount: 0, freeType: FREE_FOR.followers },
  { amount: 28, inAdvance: 'published' },
  { amount: 58, own: true },
  { amount: 18 },
  { amount: 0, freeType: FREE_FOR.buyers },
  { amount: 38 },
  { amount: 0, freeType: FREE_FOR.all },
  { amount: 28, refundGold: true },
  { amount: 18, shareFree: true, own: true },
  { amount: 88 },
  { amount: 38, inAdvance: 'never' },
  { amount: 28 },
];

/** Numbers tell the day, the sport and the place, so that a tip is found again after a restart. */
const planNoOf = (day: number, sport: Sport, place: number): number => (day * 10 + sport) * 1000 + place + 1;
/** Users of the laboratory may not sell anything yet. */
const saleOf = (place: number, { kind }: Expert): Sale => {
  const sale = SALES[place % SALES.length] as Sale;
  return kind === 'lab' && sale.amount > 0 ? { amount: 0, freeType: FREE_FOR.all } : sale;
};
/** Every second one is an interpretation. */
const isWriting = (planNo: number): boolean => planNo % 2 === 0;

/** What experts publish on the matches of each day, and who has opened it. */
export class Tips {
  /** Setting: opening a free tip gives a coupon. */
  couponForFree = false;
  readonly looks = new Looks();
  readonly #clock: Clock;
  readonly #sports: Sports;
  readonly #experts: Experts;
  readonly #days = new Map<string, Tip[]>();
  readonly #onMatch = new Map<number, Tip[]>();
  readonly #records = new Map<Expert, { time: number; record: string }>();

  constructor(clock: Clock, sports: Sports, experts: Experts) {
    this.#clock = clock;
    this.#sports = sports;
    this.#experts = experts;
  }

  /** Published tips on matches of the last days and the next, the latest kick-off first. */
  recent(sport: Sport, days = 2): Tip[] {
    return this.#published(sport, days).filter(({ expert }) => !isWriter(expert));
  }

  /** And what was published as an interpretation instead. */
  writings(sport: Sport, days = 2): Tip[] {
    return this.#published(sport, days).filter(({ expert }) => isWriter(expert));
  }

  /** What one expert published, in his form. */
  by(expert: Expert, days = 2): Tip[] {
    return this.#published(expert.qiuFlag === 2 ? 2 : 1, days).filter(tip => tip.expert === expert);
  }

  /** What was for sale on the matches of a day, in either form. */
  soldOn(day: string, sport: Sport): Tip[] {
    return this.#ofDay(day, sport).filter(tip => tip.amount > 0 && this.isPublished(tip));
  }

  byNo(planNo: unknown): Tip | undefined {
    const tip = this.#find(planNo);
    return tip && !isWriter(tip.expert) ? tip : undefined;
  }

  writingByNo(planNo: unknown): Tip | undefined {
    const tip = this.#find(planNo);
    return tip && isWriter(tip.expert) ? tip : undefined;
  }

  /** Those for one match, on which the score list counts. */
  on(match: Match): Tip[] {
    return this.#allOn(match).filter(({ expert }) => !isWriter(expert));
  }

  writingsOn(match: Match): Tip[] {
    return this.#allOn(match).filter(({ expert }) => isWriter(expert));
  }

  /** Up to thirty results, the newest first. New ones come in when matches end. */
  recordOf(expert: Expert): string {
    if (expert.skill === undefined) return '';
    const time = Math.floor(this.#clock.now() / (5 * MINUTE));
    const known = this.#records.get(expert);
    if (known?.time === time) return known.record;
    const results = this.by(expert, RECORD_DAYS).map(tip => this.resultOf(tip));
    const record = results
      .filter(result => result > 0)
      .map(result => (result === 2 ? '1' : '0'))
      .slice(0, RECORD_LENGTH)
      .join('');
    this.#records.set(expert, { time, record });
    return record;
  }

  /** The longest runs of hits of his last days, with the first and the last kick-off of each. */
  bestStreaks(expert: Expert): { lhcount: number; startTime: number; endTime: number }[] {
    const runs: Tip[][] = [[]];
    for (const tip of this.by(expert, RECORD_DAYS)) {
      const result = this.resultOf(tip);
      if (result === 2) runs.at(-1)?.push(tip);
      else if (result === 1) runs.push([]);
    }
    return runs
      .filter(run => run.length > 1)
      .sort((one, other) => other.length - one.length)
      .map(run => ({ lhcount: run.length, startTime: run.at(-1)?.kickOff ?? 0, endTime: run[0]?.kickOff ?? 0 }));
  }

  #published(sport: Sport, days: number): Tip[] {
    const today = dayNumber(this.#sports.today);
    return Array.from({ length: days + 2 }, (_, place) => this.#ofDay(dayOfNumber(today + 1 - place), sport).toReversed())
      .flat()
      .filter(tip => this.isPublished(tip));
  }

  #find(planNo: unknown): Tip | undefined {
    const number = Number(planNo);
    const day = Math.floor(number / 10_000);
    const sport = Math.floor(number / 1000) % 10;
    if (!Number.isInteger(number) || (sport !== 1 && sport !== 2) || day < 0 || day > 20_000) return undefined;
    const tip = this.#ofDay(dayOfNumber(day), sport).find(one => one.planNo === number);
    return tip && this.isPublished(tip) ? tip : undefined;
  }

  #allOn(match: Match): Tip[] {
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
    return this.#sports.stateOfAll(picks.map(({ match }) => match)) ?? 3;
  }

  /** 2 hit, 1 missed, 0 not settled. */
  resultOf(tip: Tip): 0 | 1 | 2 {
    if (isNeverNamed(tip)) return 0;
    const played = tip.picks.filter(({ match }) => this.#sports.resultOf(match));
    const isOpen = tip.picks.some(pick => !played.includes(pick) && this.#sports.stateOf(pick.match) !== undefined);
    if (isOpen || played.length === 0) return 0;
    const results = played.map(pick => {
      const code = this.cameOut(pick);
      return code && pick.picked.includes(code);
    });
    return results.includes(false) ? 1 : results.includes(undefined) ? 0 : 2;
  }

  /** When it is decided what becomes of the coins that were paid for a tip, and why the buyers have them back, if they do. */
  settled(tip: Tip): Settled | undefined {
    const now = this.#clock.now();
    const named = tip.kickOff - NAMED_BEFORE;
    if (isNeverNamed(tip)) return now < named ? undefined : { time: named, refund: '已取消' };
    const state = this.stateOf(tip);
    if (state === 3) return { time: Math.min(now, tip.kickOff), refund: '已取消' };
    if (state !== 2) return undefined;
    const time = Math.min(now, Math.max(...tip.picks.map(({ match }) => this.#sports.endOf(match))));
    return { time, ...(tip.refundGold && this.resultOf(tip) === 1 && { refund: '未命中' }) };
  }

  cameOut(pick: Pick): string | undefined {
    const total = this.#sports.resultOf(pick.match);
    return total && outcome(pick, total);
  }

  /** Of a tip sold in advance: 1 not yet published, 2 published, 3 closed without a pick; 0 of others. */
  adviceOf({ inAdvance, kickOff }: Tip): 0 | 1 | 2 | 3 {
    if (!inAdvance) return 0;
    if (this.#clock.now() < kickOff - NAMED_BEFORE) return 1;
    return inAdvance === 'published' ? 2 : 3;
  }

  /** The latest first. */
  looksOf(user: User): Look[] {
    return this.looks.of(user);
  }

  lookOf(user: User | undefined, tip: Tip): Look | undefined {
    return user && this.looksOf(user).find(({ planNo }) => planNo === tip.planNo);
  }

  open(user: User, { planNo }: Tip, way = 1, paid = 0): void {
    this.looksOf(user).unshift({ planNo, time: this.#clock.now(), way, paid });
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
    const authors = this.#experts.all.filter(({ qiuFlag, skill }) => qiuFlag === sport && skill !== undefined);
    const [writers, others] = [authors.filter(isWriter), authors.filter(expert => !isWriter(expert))];
    const hot = matches.filter(({ league }) => league.hot);
    // Everybody writes about the one match of the day.
    const main = hot[Math.floor(hot.length / 2)] ?? matches[Math.floor(matches.length / 2)];
    const taken = new Set<string>();
    for (let place = 0; main && matches.length > 1 && place < A_DAY[sport]; place++) {
      const planNo = planNoOf(dayNumber(day), sport, place);
      const random = new Random(`tip ${planNo}`);
      const among = isWriting(planNo) ? writers : others;
      const expert = among[(Math.floor(place / 2) + dayNumber(day)) % among.length];
      const count = place % 5 === 3 ? 2 : 1;
      const chosen = new Set<Match>();
      for (let tries = 0; chosen.size < count && tries < 20; tries++) {
        // Later places are later matches.
        const near = Math.floor((place / A_DAY[sport]) * matches.length) + random.int(-2, 2);
        const match = random.chance(0.25) ? main : matches[Math.max(0, Math.min(matches.length - 1, near))];
        if (match && !taken.has(`${expert?.id} ${match.matchId}`)) chosen.add(match);
      }
      if (!expert || chosen.size < count) continue;
      chosen.forEach(match => taken.add(`${expert.id} ${match.matchId}`));
      tips.push(this.#write(planNo, expert, [...chosen], saleOf(place, expert), random));
    }
    tips.sort((one, other) => one.kickOff - other.kickOff);
    this.#days.set(key, tips);
    for (const tip of tips)
      for (const { match } of tip.picks) this.#onMatch.set(match.matchId, [...(this.#onMatch.get(match.matchId) ?? []), tip]);
    return tips;
  }

  #write(planNo: number, expert: Expert, matches: Match[], sale: Sale, random: Random): Tip {
    const [first] = matches as [Match];
    const picks = matches.flatMap(match => {
      const odds = this.#sports.odds(match)?.opening;
      return odds ? [pickOn(match, random.pick(PLAYS[first.sport]), odds, random, random.chance(expert.skill ?? 0.5))] : [];
    });
    const kickOff = Math.min(...matches.map(match => match.kickOff));
    return {
      ...{ planNo, expert, picks, kickOff },
      ...{ refundGold: false, shareFree: false, freeType: 0, own: false },
      ...sale,
      publishTime: kickOff - random.int(7, 26) * HOUR - random.int(0, 59) * MINUTE,
      reason: random.chance(0.04) ? '' : reasonFor(first, random),
    };
  }
}
