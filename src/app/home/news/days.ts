import { formatDate } from '@app/core/dates/date-format';
import { groupBy } from '@app/core/lists/group-by';
import type { SnsMsgInfo } from '@app/interpretations';

export interface NewsDay {
  /** Such as "2024/03/05". */
  day: string;
  weekday: string;
  isToday: boolean;
  messages: SnsMsgInfo[];
}

/** The messages of each day, in the order in which the feed comes to the days. */
export function daysOf(messages: readonly SnsMsgInfo[], now = Date.now()): NewsDay[] {
  const today = formatDate(now, 'yyyy/MM/dd');
  return [...groupBy(messages, ({ createTime }) => formatDate(createTime, 'yyyy/MM/dd'))].map(([day, ofDay]) => ({
    day,
    weekday: formatDate(ofDay[0]?.createTime, 'EEE'),
    isToday: day === today,
    messages: ofDay,
  }));
}
