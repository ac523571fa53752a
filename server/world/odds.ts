import { DAY } from '../../src/app/core/dates/spans.ts';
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

/** The bookmakers of a match, the average first. Each takes most matches, the lottery only those it plays. */
export function bookmakersOf(match: Match): number[] {
  return (
    Object.keys(BOOKMAKERS)
      .map(Number)
      // Models follow the handicaps of this one: it stands among the main companies.
      .sort((one, other) => (one === 629 ? 4.5 : one) - (other === 629 ? 4.5 : other))
      .filter(company => {
        if (company === LOTTERY[1] || company === LOTTERY[2])
          return company === LOTTERY[match.sport] && Object.keys(match.lottery).length > 0;
        return company < 5 || company === 629 || new Random(`takes ${match.matchId} ${company}`).chance(0.85);
      })
  );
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

/** What a bookmaker opened with and what it offers at a moment. Prices move until kick-off; lines stay. None for matches nobody takes. */
export function oddsOf(match: Match, company: number, now: number): { opening: OddsLine; live: OddsLine } | undefined {
  const own = new Random(`odds ${match.matchId}`);
  if (match.league.tier > 2 || own.chance(0.03)) return undefined;
  const maker = new Random(`odds ${match.matchId} ${company}`);
  const margin = 0.9 + maker.next() * 0.05;
  const lean = match.home.strength - match.away.strength + (match.neutral ? 0 : 0.12) + (maker.next() - 0.5) * 0.03;
  const opened = match.kickOff - DAYS_OPEN;
  const step = Math.floor((Math.min(now, match.kickOff) - opened) / STEP);
  const lines = match.sport === 1 ? football : basketball;
  const line = own.next();
  return { opening: lines(lean, lean, margin, line), live: lines(lean + drift(match.matchId, company, step), lean, margin, line) };
}

/** A price wanders: a slow and a quick wave of its own. */
function drift(matchId: number, company: number, step: number): number {
  if (step <= 0) return 0;
  const start = (matchId * 7 + company * 13) % 100;
  return 0.05 * Math.sin(start + step / 40) - 0.05 * Math.sin(start) + 0.015 * Math.sin((start + step) * 1.7);
}

const price = (chance: number, margin: number): number => Math.max(1.01, Math.round((100 * margin) / Math.max(0.02, chance)) / 100);
/** A pair of prices around even money, of which one rises as the other falls. */
const pair = (lean: number): [number, number] => {
  const move = Math.max(-0.25, Math.min(0.25, lean));
  return [Math.round((0.92 - move) * 100) / 100, Math.round((0.92 + move) * 100) / 100];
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

function basketball(lean: number, opening: number, margin: number, lot: number): OddsLine {
  const home = 1 / (1 + Math.exp(-2.5 * lean));
  const line = Math.round(opening * 14) + 0.5;
  const [first, last] = pair(lean - opening);
  return {
    europe: [price(home, margin), price(1 - home, margin)],
    handicap: [first, line, last],
    total: [last, 180.5 + Math.floor(lot * 50), first],
  };
}

/** Quarter lines stand between two: 0.75 is "0.5/1". */
export function ballLine(line: number): string {
  const size = Math.abs(line);
  const text = size % 0.5 ? `${size - 0.25}/${size + 0.25}` : String(size);
  return line < 0 ? `-${text}` : text;
}
