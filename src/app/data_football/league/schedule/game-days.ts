import { formatDate } from '@app/core/dates/date-format';

import type { LeagueMatchItem } from '../../records';

export interface GameDay {
  /** Such as "5月6日". */
  day: string;
  weekday: string;
  matches: LeagueMatchItem[];
}

const HALF_A_DAY = 12;

/** By day, in the order of the first match of each. What begins before noon belongs to the evening before. */
export function gameDays(matches: readonly LeagueMatchItem[]): GameDay[] {
  const days = new Map<string, GameDay>();
  for (const match of matches) {
    if (!match.matchDate) continue;
    const [year = 0, month = 1, date = 1] = match.matchDate.split('-').map(Number);
    const [hours = 0, minutes = 0] = (match.matchTime ?? '').split(':').map(Number);
    const time = new Date(year, month - 1, date, hours - HALF_A_DAY, minutes).getTime();
    const day = formatDate(time, 'M月d日');
    const known = days.get(day);
    if (known) known.matches.push(match);
    else days.set(day, { day, weekday: formatDate(time, 'EE'), matches: [match] });
  }
  return [...days.values()];
}
