import { formatDate } from '@app/core/dates/date-format';
import { DateUtil } from '@app/core/dates/date-texts';
import type { Id } from '@app/core/sports/sport';

import type { MatchListDay } from '../popups';

export const ALL = 0;
export const FOLLOWED = -1;
export const FOURTEEN = 401;

export const isGame = (game: Id | undefined, code: number): boolean => game !== undefined && Number(game) === code;

/** What the date bar steps through: days, or the issues of the fourteen-match game. */
export function dayList(dateArr: readonly string[] | undefined, date: string | undefined, game: Id): readonly (MatchListDay | string)[] {
  const dates = [...(dateArr ?? [])];
  // An old issue or day that a link leads to.
  if (date && !dates.includes(date)) dates.push(date);
  if (isGame(game, FOURTEEN) || dates.length > (dateArr?.length ?? 0)) dates.sort();
  if (isGame(game, FOURTEEN)) return dates;
  return dates.map(text => {
    const time = DateUtil.parseDateStr(text);
    return { day: DateUtil.getDateStrNoYear(time), week: formatDate(time, 'EE'), date: text };
  });
}

export const dateOf = (entry: MatchListDay | string): string => (typeof entry === 'string' ? entry : entry.date);
