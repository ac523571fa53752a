/*
 * Works out how a group of experts leans on the result of a match, and keeps who has unlocked that
 * view. Published tips set the size of the group, while the leans are drawn from generators seeded
 * with the match id, so the record and its history agree without being stored. Unlocks and the
 * free ones taken per day stay in memory, keyed by member id. An unlock also enters a purchase row
 * through Models, to which the final score is added on reading.
 */
import { HOUR } from '../../src/app/core/dates/spans.ts';
import type { MemberModelData } from '../../src/app/models/catalog/model-records.ts';
import type { ProbabilityChangeRecord, WindMarkInfo } from '../../src/app/models/wind-marks/wind-mark-info.ts';
import type { Clock } from './clock.ts';
import { dayNumber } from './days.ts';
import type { Sport } from './leagues.ts';
import type { Models } from './models.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';
import { pickOn, type Play } from './tip-plays.ts';
import type { Tips } from './tips.ts';
import type { User } from './users.ts';

/**
 * Both the last two digits of the ids made here and the modelType of purchase rows; it has to stay
 * below 100 for byId to split an id.
 */
const TYPE = 6;
export const FREE_A_DAY = 1;
/** The plain result and the one with the handicap. */
const PLAYS: Record<Sport, [Play, Play]> = { 1: [4071, 4076], 2: [4061, 4062] };
/**
 * Indexed by sport - 1.
 */
const HOME = ['3', '1'];
/**
 * Basketball's home code is '1' too, so counts looks for draws in football only.
 */
const FOOTBALL_DRAW = '1';

interface Lean {
  plain?: string;
  handicap?: string;
}

/** How the experts lean on each match, and who may see it. */
export class WindMarks {
  readonly #clock: Clock;
  readonly #sports: Sports;
  readonly #tips: Tips;
  readonly #models: Models;
  readonly #unlocked = new Set<string>();
  /** How many free ones a member took on a day. */
  readonly #free = new Map<string, number>();

  constructor(clock: Clock, sports: Sports, tips: Tips, models: Models) {
    this.#clock = clock;
    this.#sports = sports;
    this.#tips = tips;
    this.#models = models;
  }

  /** Its own among the ids of what is sold for a match. */
  idOf = ({ matchId }: Match): number => matchId * 100 + TYPE;

  /**
   * Id 123406 splits into match 1234 and type 6. Text that is no number becomes NaN, fails the
   * comparison and gives undefined.
   */
  byId(id: unknown): Match | undefined {
    const number = Number(id);
    return number % 100 === TYPE ? this.#sports.matchById(Math.floor(number / 100)) : undefined;
  }

  /** Those who sell a tip, and others who only told which way they lean. */
  expertsOn(match: Match): number {
    const sellers = [...this.#tips.on(match), ...this.#tips.writingsOn(match)].length;
    // Without sellers the result is 0 and nobody is added. The seed keeps the number of extra
    // experts the same on each call.
    return sellers && sellers + new Random(`lean ${match.matchId}`).int(0, match.league.hot ? 9 : 2);
  }

  /** What is over since yesterday is open to all. */
  maySee(user: User | undefined, match: Match): boolean {
    // The day counts, not the state: if today is day 100, matches up to day 98 are open, and those
    // of day 99 still need an unlock.
    if (dayNumber(match.day) < dayNumber(this.#sports.today) - 1) return true;
    return !!user && this.#unlocked.has(`${user.memberId} ${match.matchId}`);
  }

  /** Not while the match is played. */
  isForSale(match: Match): boolean {
    // A finished match can still be sold; one put off or without a state can't.
    const state = this.#sports.stateOf(match);
    return this.expertsOn(match) > 0 && (state === 0 || state === 2);
  }

  record(match: Match, user?: User): WindMarkInfo {
    const count = this.expertsOn(match);
    const unlock = this.maySee(user, match);
    const closed: WindMarkInfo = {
      id: this.idOf(match),
      tjRaceId: match.matchId,
      tjExpertCount: count,
      matchStatus: this.#sports.stateOf(match),
      unlock: Number(unlock),
      homeName: match.home.name,
      awayName: match.away.name,
    };
    // Leans are worked out only after this return, so a locked record carries no more than names,
    // state and the number of experts.
    if (!unlock) return closed;
    const leans = this.#leans(match, count);
    const useRq = this.#trend(match);
    const [winRate, drawRate, loseRate] = shares(leans.map(lean => (useRq === 2 ? lean.handicap : lean.plain)));
    const [winPeople, drawPeople, losePeople] = counts(
      leans.map(({ plain }) => plain),
      match.sport,
    );
    const [rqWinPeople, rqDrawPeople, rqLosePeople] = counts(
      leans.map(({ handicap }) => handicap),
      match.sport,
    );
    // An old match open to all has unlock 1 but isOwner 0 for a member who never unlocked it.
    // Basketball has trend 0, so its rates are left out.
    return {
      ...closed,
      isOwner: Number(!!user && this.#unlocked.has(`${user.memberId} ${match.matchId}`)),
      ...(useRq && { winRate, drawRate, loseRate }),
      data: {
        useRq,
        winPeople,
        drawPeople,
        losePeople,
        rqWinPeople,
        rqDrawPeople,
        rqLosePeople,
        handicap: this.#line(match),
        ...(match.sport === 2 && { rqWinPercent: (rqWinPeople * 100) / count, rqLosePercent: (rqLosePeople * 100) / count }),
      },
    };
  }

  /** The trend after each expert from the third on, the latest first. */
  changes(match: Match): ProbabilityChangeRecord[] {
    const leans = this.#leans(match, this.expertsOn(match));
    const last = Math.min(this.#clock.now(), match.kickOff);
    // Each record covers one expert more than the one before; the last covers all, so its rates
    // equal those in record. Fewer than three leans give no records.
    const records = leans.slice(2).map((_, place) => {
      const known = leans.slice(0, place + 3).map(lean => (this.#trend(match) === 2 ? lean.handicap : lean.plain));
      const [winRate, drawRate, loseRate] = shares(known);
      // With five leans the records lie 2.1, 1.4 and 0.7 hours before the end, which is now or
      // kick-off, whichever is earlier.
      return { createTime: last - (leans.length - 2 - place) * 0.7 * HOUR, winRate, drawRate, loseRate };
    });
    return records.reverse();
  }

  freeIsUsed(user: User): boolean {
    return (this.#free.get(`${user.memberId} ${this.#sports.today}`) ?? 0) >= FREE_A_DAY;
  }

  unlockFree(user: User, match: Match): void {
    const key = `${user.memberId} ${this.#sports.today}`;
    // Counts without refusing, so freeIsUsed has to be asked first. The day in the key starts a
    // new count without any reset.
    this.#free.set(key, (this.#free.get(key) ?? 0) + 1);
    this.unlock(user, match);
  }

  unlock(user: User, match: Match): void {
    this.#unlocked.add(`${user.memberId} ${match.matchId}`);
    // Each call adds a row, even for a match already unlocked. The row holds the provider's match
    // id, by which bought finds the match again.
    this.#models.boughtBy(user).unshift({
      createTime: this.#clock.now(),
      modelType: TYPE,
      danType: 1,
      matchId: match.qtMatchId,
      sportType: match.sport,
      leagueName: match.league.name,
      matchTime: match.kickOff,
      homeTeamName: match.home.name,
      awayTeamName: match.away.name,
    });
  }

  /** A purchase with the score as it came out. */
  bought(row: MemberModelData): MemberModelData {
    const match = row.modelType === TYPE ? this.#sports.matchOfProvider(row.matchId) : undefined;
    if (!match || this.#sports.stateOf(match) !== 2) return row;
    const { total } = this.#sports.board(match);
    // Basketball is written the other way round: a total of 88 and 95 reads 95:88. The copy leaves
    // the board's own array as it was.
    return { ...row, wholeScore: (match.sport === 2 ? total.toReversed() : total).join(':') };
  }

  /** 0 none, 1 the plain result, 2 the one with the handicap. */
  #trend(match: Match): number {
    // Seeded by match, so record and changes follow the same trend. Repeated entries are weights:
    // 1 comes up three times in six, 2 twice, 0 once.
    return match.sport === 2 ? 0 : new Random(`trend ${match.matchId}`).pick([0, 1, 1, 1, 2, 2]);
  }

  #line(match: Match): number {
    const odds = this.#sports.odds(match)?.opening;
    // Only the line of this pick is used; which side it takes doesn't matter here.
    return odds ? pickOn(match, PLAYS[match.sport][1], odds, new Random('line')).line : 0;
  }

  #leans(match: Match, count: number): Lean[] {
    const odds = this.#sports.odds(match)?.opening;
    if (!odds) return [];
    // One generator serves all experts in turn, so a higher count keeps the earlier leans and adds
    // new ones at the end.
    const random = new Random(`leans ${match.matchId}`);
    const [plain, handicap] = PLAYS[match.sport];
    return Array.from({ length: count }, () => ({
      plain: pickOn(match, plain, odds, random).picked[0],
      handicap: pickOn(match, handicap, odds, random).picked[0],
    }));
  }
}

/** Home win, draw, away win. */
function counts(codes: (string | undefined)[], sport: Sport): [number, number, number] {
  const home = codes.filter(code => code === HOME[sport - 1]).length;
  const draw = sport === 1 ? codes.filter(code => code === FOOTBALL_DRAW).length : 0;
  // Away takes the rest, including undefined codes, so the three add up to the number of codes.
  return [home, draw, codes.length - home - draw];
}

/** Football's, in percent; together 100. */
function shares(codes: (string | undefined)[]): [number, number, number] {
  const [home, draw] = counts(codes, 1).map(count => Math.round((count * 100) / (codes.length || 1))) as [number, number, number];
  // Away is the remainder: 3, 2 and 2 of seven give 43, 29 and 28. With 1 home and 7 draws of
  // eight, rounding gives 13 and 88, and the floor keeps away at 0 instead of -1.
  return [home, draw, Math.max(0, 100 - home - draw)];
}
