import { Pipe, type PipeTransform } from '@angular/core';

const WEEKDAYS = '日一二三四五六';
const NUMBERS: Readonly<Record<string, (date: Date) => number>> = {
  M: date => date.getMonth() + 1,
  d: date => date.getDate(),
  h: date => date.getHours() % 12 || 12,
  H: date => date.getHours(),
  m: date => date.getMinutes(),
  s: date => date.getSeconds(),
  q: date => Math.floor(date.getMonth() / 3) + 1,
  S: date => date.getMilliseconds(),
};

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
  // Each letter counts once; later ones stay as they are.
  let done = '';
  return pattern.replace(/S|([yMdhHmsqE])\1*/g, run => {
    const letter = run.charAt(0);
    if (done.includes(letter)) return run;
    done += letter;
    if (letter === 'y') return String(date.getFullYear()).slice(run.length > 4 ? -1 : -run.length);
    if (letter === 'E') return (run.length > 2 ? '星期' : run.length > 1 ? '周' : '') + WEEKDAYS.charAt(date.getDay());
    return String(NUMBERS[letter]?.(date)).padStart(run.length > 1 ? 2 : 1, '0');
  });
}

@Pipe({ name: 'dateFormat' })
export class DateFormatPipe implements PipeTransform {
  readonly transform = formatDate;
}
