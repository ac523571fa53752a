import { formatDate } from './date-format';

const MONTHS = ['Jan', 'Feb', 'Mar', 'Apr', 'May', 'Jun', 'Jul', 'Aug', 'Sep', 'Oct', 'Nov', 'Dec'];
const CLOCK = String.raw`(?: (\d{1,2}):(\d{2})(?::(\d{2}))?)?$`;
const NUMBER_DAY = new RegExp(String.raw`^(\d{4})[-/](\d{1,2})[-/](\d{1,2})` + CLOCK);
const NAMED_DAY = new RegExp(String.raw`^[A-Z][a-z]{2} ([A-Z][a-z]{2}) (\d{2}) (\d{4})` + CLOCK);

type Time = number | string | null | undefined;

/** "26/12/19" of "2026-12-19", as tables have it. */
export const shortDay = (day = ''): string => day.slice(2, 10).replaceAll('-', '/');

export const DateUtil = {
  /** The day as "Sat Dec 19 2026". */
  getDateString: (time: Time): string => (time ? new Date(Number(time)).toDateString() : ''),

  getDateStrNoYear: (time: Time): string => formatDate(time, 'MM-dd'),

  isToday: (time: Time): boolean => DateUtil.getDateString(time) === new Date().toDateString(),

  /**
   * The moment of "2026-12-19 20:30", "2026/12/19 20:30", "Sat Dec 19 2026 20:30" or either day alone, as local time; NaN for other texts.
   * Read by hand: browsers differ on these forms, and some take a day alone for one in UTC.
   */
  parseDateStr(text: string): number {
    const numbered = NUMBER_DAY.exec(text);
    const named = NAMED_DAY.exec(text);
    const [year, month, day] = numbered
      ? [Number(numbered[1]), Number(numbered[2]) - 1, Number(numbered[3])]
      : [Number(named?.[3]), MONTHS.indexOf(named?.[1] ?? ''), Number(named?.[2])];
    const [hour = 0, minute = 0, second = 0] = (numbered ?? named ?? []).slice(4).map(part => Number(part ?? 0));

    const midnight = new Date(year, month, day);
    const isDay = midnight.getMonth() === month && midnight.getDate() === day;
    // 24:00 closes a day.
    const isClock = minute < 60 && second < 60 && hour * 3600 + minute * 60 + second <= 86_400;
    return isDay && isClock ? new Date(year, month, day, hour, minute, second).getTime() : NaN;
  },
};
