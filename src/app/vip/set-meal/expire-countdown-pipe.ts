import { Pipe, type PipeTransform } from '@angular/core';

const MINUTE = 60_000;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

/** The time left until a moment, in its largest unit. */
@Pipe({ name: 'expireCountdown' })
export class ExpireCountdownPipe implements PipeTransform {
  transform(end: number | undefined): string {
    if (!end) return '';
    const left = end - Date.now();
    if (left <= 0) return '0小时';
    if (left > DAY) return `${Math.ceil(left / DAY)}天`;
    if (left > HOUR) return `${Math.ceil(left / HOUR)}小时`;
    return `${Math.ceil(left / MINUTE)}分`;
  }
}
