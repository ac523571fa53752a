import { formatDate } from '@app/core/dates/date-format';
import { HOUR } from '@app/core/dates/spans';
import { groupBy } from '@app/core/lists/group-by';
import type { BrokeNewsReport } from '@app/match_detail_football';

const HALF_DAY = 12 * HOUR;

/** A match day lasts from noon to noon. */
const matchDay = (matchTime: number): string => formatDate(matchTime - HALF_DAY, 'M月d日');

export interface ReportDay {
  day: string;
  reports: BrokeNewsReport[];
}

/** The reports of each match day, the latest day first; matches still to end before those that are over, then the newest first. */
export function reportDays(reports: readonly BrokeNewsReport[]): ReportDay[] {
  return [...groupBy(reports, ({ matchTime }) => matchDay(matchTime))]
    .map(([day, all]) => ({
      day,
      reports: all.sort((one, other) => one.matchStatus - other.matchStatus || other.createTime - one.createTime),
    }))
    .sort((one, other) => (other.reports[0]?.matchTime ?? 0) - (one.reports[0]?.matchTime ?? 0));
}
