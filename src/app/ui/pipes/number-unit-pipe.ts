import { Pipe, type PipeTransform } from '@angular/core';

/** A large number in 万 or 亿. With unit 2 it is given in 万. A text that is no number stays as it is. */
export function numberWithUnit(value: number | string | null | undefined, unit = 1): string {
  if (!value) return '';
  const number = Number(value) * (unit === 2 ? 10_000 : 1);
  if (Number.isNaN(number)) return String(value);
  if (number >= 1e8) return (number / 1e8).toFixed(2).replace(/\.00$|0$/, '') + '亿';
  if (number >= 1e4) return (number / 1e4).toFixed(1).replace(/\.0$/, '') + '万';
  return number.toFixed(0);
}

@Pipe({ name: 'numberUnit' })
export class NumberUnitPipe implements PipeTransform {
  readonly transform = numberWithUnit;
}
