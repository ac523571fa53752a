import type { LotteryDraw } from '../../src/app/matches/data/match-detail-service.ts';
import { dayNumber, dayOfNumber } from './days.ts';
import { oddsOf } from './odds.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';

/** The fourteen-match game has an issue a day, named by the year and three digits: 2027001. */
export function issueOf(day: string): string {
  const year = day.slice(0, 4);
  return year + String(dayNumber(day) - dayNumber(`${year}-01-01`) + 1).padStart(3, '0');
}

/** The day of an issue; its number may also come without the century: 27001. */
export function dayOfIssue(issueNo: string): string | undefined {
  const [, year = '', number = ''] = /^(?:20)?(\d\d)(\d{3})$/.exec(issueNo) ?? [];
  const day = year && dayOfNumber(dayNumber(`20${year}-01-01`) + Number(number) - 1);
  return day && issueOf(day).endsWith(issueNo) ? day : undefined;
}

/** Its matches, spread over the day. */
export function matchesOfIssue(day: Match[]): Match[] {
  const all = day.filter(match => match.lottery[407] && oddsOf(match, 0, match.kickOff));
  const leagues = all.filter(({ league }) => league.kind === 'league');
  const offered = leagues.length < 14 ? all : leagues;
  return Array.from({ length: 14 }, (_, place) => offered[Math.floor((place * offered.length) / 14)]).filter(match => !!match);
}

/** The picks on the fourteen matches, as result signs: all that may come, fewer, and the best. */
export interface LotteryPick {
  match: Match;
  values: string;
  shrinkValues: string;
  handpickValues: string;
}

export type Draw = Required<LotteryDraw>;

export function drawOf(issueNo: string, results: string[]): Draw {
  const random = new Random(`draw ${issueNo}`);
  const money = (low: number, high: number): string => random.int(low, high).toLocaleString('en-US');
  return {
    result: results.join(' '),
    sfSales: money(18_000_000, 42_000_000),
    ticket: random.chance(0.4) ? money(1_000_000, 20_000_000) : '0',
    firstPrizeNum: random.int(0, 12),
    firstPrizeMoney: money(200_000, 5_000_000),
    secondPrizeNum: random.int(20, 400),
    secondPrizeMoney: money(2_000, 60_000),
    rjPrizeNum: random.int(200, 20_000),
    rjPrizeMoney: money(300, 30_000),
  };
}
