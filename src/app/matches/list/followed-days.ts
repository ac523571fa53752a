import { formatDate } from '@app/core/dates/date-format';
import { DateUtil } from '@app/core/dates/date-texts';

export interface FollowedDay<Row> {
  day: number;
  /** "08月16日 今天" or "08月17日 星期日". */
  title: string;
  rows: readonly Row[];
}

/** Followed matches under their days, in the order of the list. */
export function followedDays<Row extends { day?: number }>(rows: readonly Row[]): FollowedDay<Row>[] {
  const days = new Map<number, Row[]>();
  for (const row of rows) {
    const { day = 0 } = row;
    const known = days.get(day);
    if (known) known.push(row);
    else days.set(day, [row]);
  }
  return [...days].map(([day, matches]) => ({
    day,
    title: `${formatDate(day, 'MM月dd日')} ${DateUtil.isToday(day) ? '今天' : formatDate(day, 'EEE')}`,
    rows: matches,
  }));
}
