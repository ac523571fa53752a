/*
 * Drops fractions of a second before splitting, and never carries minutes into hours: 65.9 is
 * 01:05 and 7200 is 120:00.
 */
import { Pipe, type PipeTransform } from '@angular/core';

/** A length in seconds as "05:30". */
export function minutesAndSeconds(seconds: number | null | undefined): string {
  const whole = Math.floor(seconds ?? 0);
  return [Math.floor(whole / 60), whole % 60].map(part => String(part).padStart(2, '0')).join(':');
}

@Pipe({ name: 'seconds' })
export class SecondsPipe implements PipeTransform {
  readonly transform = minutesAndSeconds;
}
