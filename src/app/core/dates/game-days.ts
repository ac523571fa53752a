import { formatDate } from './date-format';
import { DateUtil } from './date-texts';
import { HOUR } from './spans';

interface Dated {
  /** "yyyy-MM-dd" and "HH:mm". */
  matchDate?: string;
  matchTime?: string;
}

export interface GameDay<M> {
  /** Such as "5月6日". */
  day: string;
  weekday: string;
  /** The time of its first match, half a day back: a moment of the day itself. */
  time: number;
  matches: M[];
}

const HALF_A_DAY = 12 * HOUR;

/** The day that a moment counts to: what begins before noon belongs to the evening before. */
export const gameDayOf = (time: number): number => time - HALF_A_DAY;

export const kickOffOf = ({ matchDate = '', matchTime = '' }: Dated): number => DateUtil.parseDateStr(`${matchDate} ${matchTime}`.trim());

/** By day, in the order of the first match of each. */
export function gameDays<M extends Dated>(matches: readonly M[], pattern = 'M月d日'): GameDay<M>[] {
  const days = new Map<string, GameDay<M>>();
  for (const match of matches) {
    if (!match.matchDate) continue;
    const time = gameDayOf(kickOffOf(match));
    const day = formatDate(time, pattern);
    const known = days.get(day);
    if (known) known.matches.push(match);
    else days.set(day, { day, weekday: formatDate(time, 'EE'), time, matches: [match] });
  }
  return [...days.values()];
}
