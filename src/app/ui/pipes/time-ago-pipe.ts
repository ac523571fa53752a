/*
 * Finds the longest unit that fits into the time passed and counts how many whole ones do; under a
 * minute it is 刚刚.
 */
import { Pipe, type PipeTransform } from '@angular/core';

import { DAY, HOUR, MINUTE } from '@app/core/dates/spans';

/**
 * Must run from long to short, as the first unit that fits is taken.
 */
const UNITS: [ms: number, word: string][] = [
  [30 * DAY, '月前'],
  [7 * DAY, '周前'],
  [DAY, '天前'],
  [HOUR, '小时前'],
  [MINUTE, '分钟前'],
];

/** How long ago a moment was; empty when it lies ahead. */
export function timeAgo(time: number | null | undefined): string {
  const passed = Date.now() - (time ?? NaN);
  // Written as a negation so that NaN, from a missing time, ends here as well as a moment ahead.
  if (!(passed >= 0)) return '';
  const unit = UNITS.find(([ms]) => passed >= ms);
  return unit ? `${Math.floor(passed / unit[0])}${unit[1]}` : '刚刚';
}

@Pipe({ name: 'timeAgo' })
export class TimeAgoPipe implements PipeTransform {
  readonly transform = timeAgo;
}
