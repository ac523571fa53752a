import { formatDate } from '@app/core/dates/date-format';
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
  const days = new Map<string, NewsDay>();
  for (const message of messages) {
    const day = formatDate(message.createTime, 'yyyy/MM/dd');
    let found = days.get(day);
    if (!found) days.set(day, (found = { day, weekday: formatDate(message.createTime, 'EEE'), isToday: day === today, messages: [] }));
    found.messages.push(message);
  }
  return [...days.values()];
}
