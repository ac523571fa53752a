/*
 * Turns an end time into one rounded count of days, hours or minutes, and nothing without one.
 */
import { Pipe, type PipeTransform } from '@angular/core';

import { DAY, HOUR, MINUTE } from '@app/core/dates/spans';

/** The time left until a moment, in its largest unit. */
@Pipe({ name: 'expireCountdown' })
export class ExpireCountdownPipe implements PipeTransform {
  transform(end: number | undefined): string {
    if (!end) return '';
    const left = end - Date.now();
    if (left <= 0) return '0小时';
    // Rounded up: 25 hours left read as 2天, but exactly 24 as 24小时.
    if (left > DAY) return `${Math.ceil(left / DAY)}天`;
    if (left > HOUR) return `${Math.ceil(left / HOUR)}小时`;
    return `${Math.ceil(left / MINUTE)}分`;
  }
}
