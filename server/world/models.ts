/*
 * Decides which matches each data model speaks of, what it predicts, and who may read the figures
 * behind it. The choice of matches, the picks and the verdicts are worked out anew on each call
 * from the sports data, while subscriptions, unlocked matches and purchases are kept in maps in
 * memory. Buying writes to these maps, maySee reads them, and prediction asks maySee before it
 * adds the figures from figuresOf. The record of a model comes from the same verdicts, taken over
 * recent days.
 */
import { DAY, HOUR } from '../../src/app/core/dates/spans.ts';
import type {
  MemberModelData,
  ModelPrediction,
  ModelRecordSummary,
  ModelSubscription,
  SubscriptionOffer,
  Verdict,
} from '../../src/app/models/catalog/model-records.ts';
import type { Clock } from './clock.ts';
import { dayNumber, dayOfNumber } from './days.ts';
import { figuresOf } from './model-figures.ts';
import { PastOdds } from './past-odds.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';
import type { User } from './users.ts';

/** Matches of these models are not sold one by one. */
const ONLY_SUBSCRIBED = [10, 12, 13];
/**
 * The model that bets against the favourite; its picks and its verdicts have a branch of their
 * own.
 */
const UPSETS = 10;
export const SOLD_MODELS = [4, 1, 2, 3, 9, 7, 8, 10, 11, 12, 13, 14];
const MOST_A_DAY = 8;

/** What a model expects: the outcomes that count as a hit, home win 3, draw 1, away win 0. */
const picks = {
  home: { text: '主胜', hits: [3] },
  away: { text: '客胜', hits: [0] },
  homeSafe: { text: '主队不败', hits: [3, 1] },
  awaySafe: { text: '客队不败', hits: [0, 1] },
};

/** What the data models say of football matches, and who may see it. */
export class Models {
  /** What earlier matches with like odds came to. */
  readonly past: PastOdds;
  readonly #clock: Clock;
  readonly #sports: Sports;
  /** When a member's subscription ends, by member and type. */
  readonly #until = new Map<string, number>();
  /** Where a member unlocked a match of a model. */
  readonly #unlocked = new Map<string, string>();
  readonly #bought = new Map<number, MemberModelData[]>();

  constructor(clock: Clock, sports: Sports) {
    this.#clock = clock;
    this.#sports = sports;
    this.past = new PastOdds(sports);
  }

  /** The matches of a day that a model speaks of. */
  matchesOf(day: string, type: number): Match[] {
    // Matches of the lottery come first.
    const lot = ({ matchId, lottery }: Match): number => new Random(`model ${type} ${matchId}`).next() + (lottery[407] ? 0 : 0.8);
    // The cut to eight must stand between the two sorts: the first ranks by lot, the second only
    // puts the chosen in order of kick-off. Matches outside the lottery start 0.8 behind, so few
    // of them pass a lottery match.
    return this.#sports
      .matchesOf(day, 1)
      .filter(match => this.#sports.odds(match))
      .sort((one, other) => lot(one) - lot(other))
      .slice(0, MOST_A_DAY)
      .sort((one, other) => one.kickOff - other.kickOff);
  }

  /** Which models speak of a match. */
  typesOn(match: Match): number[] {
    // Compares by identity, so it needs the very object that the sports data hands out, not a
    // copy.
    return SOLD_MODELS.filter(type => this.matchesOf(match.day, type).includes(match));
  }

  offer(type: number): SubscriptionOffer {
    // Odd types sell a month, even ones seven days with month 0; subscribe takes the days if there
    // are any and else 30 for each month.
    return type % 2 ? { id: 9000 + type, price: 88, month: 1 } : { id: 9000 + type, price: 28, month: 0, featuresDo: { days: 7 } };
  }

  /** Of one match; members pay less. */
  price(type: number): { price: number; noVipPrice: number; open: boolean } {
    return { price: 8, noVipPrice: 12, open: !ONLY_SUBSCRIBED.includes(type) };
  }

  subscription(user: User, type: number): ModelSubscription {
    const endTime = this.#until.get(`${user.memberId} ${type}`) ?? 0;
    // Part of a day counts as a whole one: six days and an hour left show as 7. An end that equals
    // the present moment is over.
    return endTime > this.#clock.now()
      ? { modelStatus: 1, endTime, days: Math.ceil((endTime - this.#clock.now()) / DAY) }
      : { modelStatus: 2 };
  }

  subscribe(user: User, type: number): void {
    const { month, featuresDo } = this.offer(type);
    const days = featuresDo?.days;
    const endTime = this.#clock.now() + (days ?? month * 30) * DAY;
    this.#until.set(`${user.memberId} ${type}`, endTime);
    this.boughtBy(user).unshift({ createTime: this.#clock.now(), modelType: type, danType: 0, month, days, status: 2, endTime });
  }

  unlockedFrom(user: User, type: number, match: Match): string | undefined {
    return this.#unlocked.get(`${user.memberId} ${type} ${match.matchId}`);
  }

  unlock(user: User, type: number, match: Match, from: string): void {
    // The key must be built in the same order here, in unlockedFrom and in maySee, or an unlocked
    // match stays closed.
    this.#unlocked.set(`${user.memberId} ${type} ${match.matchId}`, from);
    this.boughtBy(user).unshift({ createTime: this.#clock.now(), modelType: type, danType: 1, matchId: match.matchId });
  }

  /** The newest first. */
  boughtBy(user: User): MemberModelData[] {
    const rows = this.#bought.get(user.memberId) ?? [];
    // Storing the list even when it is new lets subscribe and unlock add to the returned array;
    // otherwise their first row would be lost.
    this.#bought.set(user.memberId, rows);
    return rows;
  }

  /** What a model said of a match that is over is open to all. */
  maySee(user: User | undefined, type: number, match: Match): boolean {
    const state = this.#sports.stateOf(match);
    if (state === 2 || state === undefined) return true;
    if (!user) return false;
    return this.subscription(user, type).modelStatus !== 2 || this.#unlocked.has(`${user.memberId} ${type} ${match.matchId}`);
  }

  verdict(type: number, match: Match): Verdict {
    const { text, hits } = this.#pick(type, match);
    const [home, away] = this.#sports.board(match).parts[1] ?? [0, 0];
    const outcome = home > away ? 3 : home < away ? 0 : 1;
    // 0 is still open, 2 a hit, 3 a miss. A pick with hits 3 and 1 is a hit at 1:1 and a miss at
    // 0:1. The state is checked first, so the 0:0 that stands in for an absent score settles
    // nothing.
    const status = this.#sports.stateOf(match) === 2 ? (hits.includes(outcome) ? 2 : 3) : 0;
    return { result: text, status, ...(type === UPSETS && { predictionResult: hits.includes(3) ? 9 : 8 }) };
  }

  prediction(type: number, match: Match, user?: User): ModelPrediction {
    const { league, home, away, kickOff, matchId } = match;
    const board = this.#sports.board(match);
    const goals = board.parts[1] ?? board.parts[0];
    return {
      id: matchId * 100 + type,
      matchId,
      qiutanMatchId: match.qtMatchId,
      modelType: type,
      leagueId: league.id,
      leagueName: league.name,
      matchNo: match.lottery[407] ?? match.lottery[405],
      matchTime: kickOff,
      createTime: kickOff - 10 * HOUR,
      homeTeamName: home.name,
      homeTeamLogo: home.logo,
      awayTeamName: away.name,
      awayTeamLogo: away.logo,
      matchStatus: board.status,
      matchScore: goals?.join(':'),
      elapsedTime: board.clock,
      status: this.verdict(type, match).status,
      ...(this.maySee(user, type, match) && { data: figuresOf(type, match, this.#clock.now(), this.past) }),
    };
  }

  /** The last finished predictions, the newest first. */
  score(type: number): ModelRecordSummary {
    const today = dayNumber(this.#sports.today);
    // Goes through today and the five days before, each day from its last kick-off back, so the
    // text starts with the newest result. Open matches are dropped before the cut to ten, or they
    // would use up places.
    const record = [0, 1, 2, 3, 4, 5]
      .flatMap(ago => this.matchesOf(dayOfNumber(today - ago), type).toReversed())
      .map(match => this.verdict(type, match).status)
      .filter(status => status !== 0)
      .slice(0, 10)
      .map(status => (status === 2 ? '1' : '0'))
      .join('');
    // The length of the current run of hits: 1101 gives 2. The pattern also matches an empty text,
    // which gives 0.
    const lhCount = /^1*/.exec(record)?.[0].length ?? 0;
    return { record, lhCount, maxLhCount: Math.max(lhCount, 6 + (type % 5)) };
  }

  /** How many have bought a model. */
  buyers(type: number): number {
    return 380 + ((type * 7919) % 2400);
  }

  #pick(type: number, match: Match): { text: string; hits: number[] } {
    // Uses opening prices, so a pick does not move with the live odds. Without odds both sides
    // count as 2.
    const [home = 2, , away = 2] = this.#sports.odds(match)?.opening.europe ?? [];
    if (type === UPSETS) return home < away ? picks.awaySafe : picks.homeSafe;
    // A price below 1.6 is enough to name the winner; otherwise the draw counts as a hit too. So
    // 1.5 against 6 expects a home win, and 1.8 against 4.2 a home side that does not lose.
    if (home < away) return home < 1.6 ? picks.home : picks.homeSafe;
    return away < 1.6 ? picks.away : picks.awaySafe;
  }
}
