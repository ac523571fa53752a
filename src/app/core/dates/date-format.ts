import { Pipe, type PipeTransform } from '@angular/core';

const WEEKDAYS = '日一二三四五六';

/** Servers write a moment in milliseconds or as a text such as "2021-03-05 18:07:00", with or without a zone. */
export function timeOf(time: number | string | null | undefined): number {
  if (!time || !Number.isNaN(Number(time))) return Number(time ?? NaN);
  const [day = '', hour] = String(time).trim().replaceAll('/', '-').split(/[ T]/);
  // Not every phone reads a zone without its colon, and a day alone would be one in London.
  return Date.parse(`${day}T${(hour ?? '00:00').replace(/([+-]\d\d)(\d\d)$/, '$1:$2')}`);
}

/** A moment by a pattern such as "yyyy-MM-dd HH:mm" or "M月d日 EE", in the phone's time zone; empty without a time. */
export function formatDate(time: number | string | null | undefined, pattern: string): string {
  const date = new Date(timeOf(time));
  if (!time || !date.getTime()) return '';

  const numbers: [token: RegExp, value: number][] = [
    [/M+/, date.getMonth() + 1],
    [/d+/, date.getDate()],
    [/h+/, date.getHours() % 12 || 12],
    [/H+/, date.getHours()],
    [/m+/, date.getMinutes()],
    [/s+/, date.getSeconds()],
    [/q+/, Math.floor(date.getMonth() / 3) + 1],
    [/S/, date.getMilliseconds()],
  ];
  const named = pattern
    .replace(/y+/, run => String(date.getFullYear()).slice(run.length > 4 ? -1 : -run.length))
    .replace(/E+/, run => (run.length > 2 ? '星期' : run.length > 1 ? '周' : '') + WEEKDAYS.charAt(date.getDay()));
  return numbers.reduce(
    (text, [token, value]) => text.replace(token, run => (run.length > 1 ? String(value).padStart(2, '0') : String(value))),
    named,
  );
}

@Pipe({ name: 'dateFormat' })
export class DateFormatPipe implements PipeTransform {
  readonly transform = formatDate;
}
