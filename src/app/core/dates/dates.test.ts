/*
 * Checks how times are read and written, with expected moments built from local date parts so that
 * no case depends on one time zone.
 */
import { formatDate } from './date-format';
import { DateUtil } from './date-texts';

/**
 * Months count from 0, as in `Date`: `time(2026, 2, 7)` is 7 March.
 */
const time = (...parts: [number, number, number, number?, number?, number?, number?]) => new Date(...parts).getTime();
const march7 = time(2026, 2, 7, 9, 5, 3, 4);

describe('formatDate', () => {
  // A letter is replaced at its first run and kept afterwards, hence "EEE E" leaves an E. Half
  // past midnight is 12:30 under `hh`, as 0 % 12 falls back to 12.
  it.each([
    [march7, 'yyyy-MM-dd HH:mm', '2026-03-07 09:05'],
    [String(march7), 'yy/M/d H:m:s.S q', '26/3/7 9:5:3.4 1'],
    [march7, 'M月d日 EE', '3月7日 周六'],
    [time(2026, 2, 4), 'EEE E', '星期三 E'],
    [time(2026, 2, 7, 0, 30), 'hh:mm', '12:30'],
    ['2026-03-07 09:05:03', 'M月d日 H:mm', '3月7日 9:05'],
    ['2026/03/07 09:05', 'M月d日 H:mm', '3月7日 9:05'],
    ['2026-03-07', 'M月d日 H:mm', '3月7日 0:00'],
    [new Date(march7).toISOString().replace('Z', '+0000'), 'M月d日 H:mm', '3月7日 9:05'],
    ['-', 'yyyy', ''],
    [0, 'yyyy', ''],
    ['', 'yyyy', ''],
    [undefined, 'yyyy', ''],
    [NaN, 'yyyy', ''],
  ])('%j by %s is %s', (moment, pattern, text) => expect(formatDate(moment, pattern)).toBe(text));
});

describe('DateUtil', () => {
  // 24:00 is exactly 86,400 seconds and passes as the next midnight; 25:00 is 90,000 and fails. 30
  // February would roll into March, so its month no longer matches.
  it.each([
    ['2026-12-19 20:30', time(2026, 11, 19, 20, 30)],
    ['2026-12-19 20:30:15', time(2026, 11, 19, 20, 30, 15)],
    ['2026-12-19', time(2026, 11, 19)],
    ['Sat Dec 19 2026 08:05', time(2026, 11, 19, 8, 5)],
    ['Sat Dec 19 2026 24:00', time(2026, 11, 20)],
    ['2026-02-30', NaN],
    ['2026-13-01 10:00', NaN],
    ['2026-12-19 25:00', NaN],
    ['undefined 20:30', NaN],
    ['', NaN],
  ])('reads %j as local time', (text, moment) => expect(DateUtil.parseDateStr(text)).toBe(moment));

  it('reads back the days it writes', () => {
    expect(DateUtil.getDateString(march7)).toBe('Sat Mar 07 2026');
    expect(DateUtil.parseDateStr(`${DateUtil.getDateString(march7)} 09:05`)).toBe(time(2026, 2, 7, 9, 5));
  });

  it('tells today from yesterday at midnight', () => {
    vi.useFakeTimers({ now: time(2026, 2, 7, 12) });
    // Zero counts as no time: its day text is empty and equals no day.
    const moments = [time(2026, 2, 7, 0, 0, 1), time(2026, 2, 6, 23, 59, 59), 0];
    expect(moments.map(DateUtil.isToday)).toEqual([true, false, false]);
  });
});
