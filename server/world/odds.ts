import { DAY } from '../../src/app/core/dates/spans.ts';
import { usualPoints } from './basketball-play.ts';
import type { Board } from './board.ts';
import type { Match } from './match.ts';
import { Random } from './random.ts';

/** Bookmakers by their number; 0 is the average of all. The lottery's own odds have another number in each sport. */
export const BOOKMAKERS: Record<number, string> = {
  0: '百家平均',
  1: '北岸',
  2: '海德利',
  3: '蓝湾',
  4: '金雀体育',
  5: '竞彩官方',
  6: '竞彩官方',
  7: '橡木',
  8: '东港',
  9: '云杉(Spruce)',
  10: '远帆国际(Farsail)',
  11: '灰石',
  12: '银杉',
  13: '大草原体育娱乐(Prairie)',
  14: '渡口',
  15: '红枫',
  16: '冰川(Glacier)(EU)',
  17: '月湖',
  18: '高塔',
  19: '盐湾',
  20: '白桦',
  21: '南十字',
  22: '峡谷（亚洲）',
  23: '铁桥',
  24: '松风',
  25: '琥珀',
  26: '海雀',
  629: '澄海',
};
const LOTTERY = { 1: 5, 2: 6 };
// Models follow the handicaps of 629: it stands among the main companies.
const COMPANIES = Object.keys(BOOKMAKERS)
  .map(Number)
  .sort((one, other) => (one === 629 ? 4.5 : one) - (other === 629 ? 4.5 : other));
const known = new WeakMap<Match, number[]>();

/** The bookmakers of a match, the average first. Each takes most matches, the lottery only those it plays. */
export function bookmakersOf(match: Match): number[] {
  let companies = known.get(match);
  if (!companies) {
    companies = COMPANIES.filter(company => {
      if (company === LOTTERY[1] || company === LOTTERY[2])
        return company === LOTTERY[match.sport] && Object.keys(match.lottery).length > 0;
      return company < 5 || company === 629 || new Random(`takes ${match.matchId} ${company}`).chance(0.85);
    });
    known.set(match, companies);
  }
  return companies;
}

export interface OddsLine {
  /** Home win, draw, away win; in basketball without the draw. */
  europe: number[];
  /** Home, the balls or points the home side gives, away. */
  handicap: [home: number, line: number, away: number];
  /** More, the line, fewer. */
  total: [more: number, line: number, fewer: number];
}

const STEP = 10 * 60_000;
const DAYS_OPEN = 3 * DAY;

/**
 * What a bookmaker opened with and what it offered last before a moment or the kick-off. Prices move; lines stay. None for matches
 * nobody takes, which the lottery never offers.
 */
export function oddsOf(match: Match, company: number, now: number): { opening: OddsLine; live: OddsLine } | undefined {
  const own = new Random(`odds ${match.matchId}`);
  const isLeftOut = own.chance(0.03) && match.league.tier > 0;
  if (match.league.tier > 2 || isLeftOut) return undefined;
  const all = new Random(`odds ${match.matchId} 0`);
  const margin = 0.9 + all.next() * 0.05;
  const lean = match.home.strength - match.away.strength + (match.neutral ? 0 : 0.12) + (all.next() - 0.5) * 0.03;
  const opened = match.kickOff - DAYS_OPEN;
  const step = Math.max(0, Math.floor((Math.min(now, match.kickOff) - opened) / STEP));
  const line = own.next();
  const offer = (moment: number): OddsLine => {
    const average =
      match.sport === 1
        ? football(lean + drift(match.matchId, moment), lean, margin, line)
        : basketball(lean + drift(match.matchId, moment), lean, margin, usualPoints(match), line);
    return company ? apart(average, match, company, moment) : average;
  };
  return { opening: offer(0), live: offer(step) };
}

/** Prices wander: a slow and a quick wave. */
function drift(matchId: number, step: number): number {
  if (!step) return 0;
  const start = (matchId * 7) % 100;
  return 0.05 * Math.sin(start + step / 40) - 0.05 * Math.sin(start) + 0.015 * Math.sin((start + step) * 1.7);
}

/** Of every two bookmakers one is as far above the average as the other is below it. */
function apart({ europe, handicap, total }: OddsLine, match: Match, company: number, step: number): OddsLine {
  const companies = bookmakersOf(match);
  const place = companies.indexOf(company);
  const isAlone = place === companies.length - 1 && place % 2 === 1;
  const random = new Random(`apart ${match.matchId} ${Math.ceil(place / 2)}`);
  const sign = isAlone ? 0 : place % 2 ? 1 : -1;
  const [margin, lean] = [random.next() * 0.025, (random.next() - 0.5) * 0.06];
  const moved = lean + 0.015 * Math.sin(random.next() * 100 + step / 30);
  const shift = (price: number, by: number): number => Math.max(1.01, toCents(price * (1 + sign * by)));
  const pairOf = ([first, line, last]: OddsLine['total']): OddsLine['total'] => [
    toCents(first * (1 + sign * moved)),
    line,
    toCents(last * (1 - sign * moved)),
  ];
  const last = europe.length - 1;
  return {
    europe: europe.map((price, i) => shift(price, margin + (i === 0 ? moved : i === last ? -moved : 0))),
    handicap: pairOf(handicap),
    total: pairOf(total),
  };
}

const toCents = (price: number): number => Math.round(price * 100) / 100;
const price = (chance: number, margin: number): number => Math.max(1.01, toCents(margin / Math.max(0.02, chance)));
/** A pair of prices around even money, of which one rises as the other falls. */
const pair = (lean: number): [number, number] => {
  const move = Math.max(-0.25, Math.min(0.25, lean));
  return [toCents(0.92 - move), toCents(0.92 + move)];
};

function football(lean: number, opening: number, margin: number, lot: number): OddsLine {
  const draw = 0.28 - Math.abs(lean) * 0.12;
  const home = (1 - draw) / (1 + Math.exp(-3 * lean));
  // Lines go by quarters of a ball.
  const line = Math.round(opening * 7) / 4;
  const [first, last] = pair(lean - line / 1.75);
  const [more, fewer] = pair(lean - opening);
  return {
    europe: [price(home, margin), price(draw, margin), price(1 - draw - home, margin)],
    handicap: [first, line, last],
    total: [more, 2 + Math.floor(lot * 6) / 4, fewer],
  };
}

function basketball(lean: number, opening: number, margin: number, points: number, lot: number): OddsLine {
  const home = 1 / (1 + Math.exp(-2.5 * lean));
  const line = Math.round(opening * 14) + 0.5;
  const [first, last] = pair(lean - opening);
  return {
    europe: [price(home, margin), price(1 - home, margin)],
    handicap: [first, line, last],
    total: [last, Math.round(points + (lot - 0.5) * 16) + 0.5, first],
  };
}

const GOALS = Array.from({ length: 9 }, (_, goals) => goals);

/** How likely a side scores so often when it does so on average. */
export const chanceOf = (goals: number, mean: number): number =>
  GOALS.slice(1, goals + 1).reduce((chance, goal) => (chance * mean) / goal, Math.exp(-mean));

/** What is offered while a match is on, made of its last odds before: the score counts, and the more the less time is left. */
export function oddsInPlay(match: Match, { handicap, total }: OddsLine, { parts, overtimes, clock, total: score }: Board): OddsLine {
  const minutes = parseInt(clock) || 0;
  const extra = match.sport === 1 ? parts[2] : undefined;
  const [own, other] = extra ?? score;
  if (match.sport === 2) {
    const { quarter } = match.league;
    const left = (quarter * (4 - parts.length) + minutes + (overtimes.length ? 0 : 0.5)) / (4 * quarter);
    const [more, fewer] = pair(0.08 * Math.sin(own + other));
    const line = Math.floor(handicap[1] * left + own - other) + 0.5;
    return { europe: [], handicap: [more, line, fewer], total: [fewer, Math.floor(total[1] * left + own + other) + 0.5, more] };
  }
  const left = Math.max(0.02, ((extra ? 120 : 90) - minutes) / 90);
  const [home, away] = [total[1] + handicap[1], total[1] - handicap[1]].map(twice => Math.max(0.2, (twice / 2) * left)) as [number, number];
  const share = (fits: (lead: number) => boolean): number =>
    GOALS.flatMap(one => GOALS.filter(two => fits(own + one - other - two)).map(two => chanceOf(one, home) * chanceOf(two, away))).reduce(
      (sum, chance) => sum + chance,
      0,
    );
  // The handicap is about the goals still to come, the sum about all.
  const [line, sum] = [home - away, home + away].map(goals => Math.round(goals * 4) / 4) as [number, number];
  const [first, last] = pair(home - away - line);
  const [more, fewer] = pair(home + away - sum);
  return {
    europe: [share(lead => lead > 0), share(lead => lead === 0), share(lead => lead < 0)].map(chance => price(chance, 0.92)),
    handicap: [first, line, last],
    total: [more, own + other + Math.max(0.5, sum), fewer],
  };
}

/** Quarter lines stand between two: 0.75 is "0.5/1". */
export function ballLine(line: number): string {
  const size = Math.abs(line);
  const text = size % 0.5 ? `${size - 0.25}/${size + 0.25}` : String(size);
  return line < 0 ? `-${text}` : text;
}
