import { DAY } from '../../src/app/core/dates/spans.ts';

// Days and hours are those of the machine's own zone.

const FIRST = Date.UTC(2012, 0, 1);
const two = (value: number): string => String(value).padStart(2, '0');

/** "yyyy-MM-dd" */
export function dayText(time: number): string {
  const date = new Date(time);
  return `${date.getFullYear()}-${two(date.getMonth() + 1)}-${two(date.getDate())}`;
}

/** "HH:mm" */
export function hourText(time: number): string {
  const date = new Date(time);
  return `${two(date.getHours())}:${two(date.getMinutes())}`;
}

/** "MM-dd HH:mm" */
export const monthAndTime = (time: number): string => `${dayText(time).slice(5)} ${hourText(time)}`;

/** The days counted from the beginning of 2012, a Sunday; NaN for what is no day. */
export function dayNumber(day: string): number {
  return /^\d{4}-\d\d-\d\d$/.test(day) ? Math.round((Date.parse(`${day}T00:00:00Z`) - FIRST) / DAY) : NaN;
}

export function dayOfNumber(number: number): string {
  return new Date(FIRST + number * DAY).toISOString().slice(0, 10);
}

/** The moment at which so many minutes of a day have passed. */
export function timeOf(day: string, minutes = 0): number {
  const [year = 0, month = 1, date = 1] = day.split('-').map(Number);
  return new Date(year, month - 1, date, 0, minutes).getTime();
}

export function weekday(day: string): string {
  return `周${'日一二三四五六'.charAt(new Date(timeOf(day)).getDay())}`;
}
