import { Pipe, type PipeTransform } from '@angular/core';

/** 1 and 2 turn the right and the left half of a ring, 3 is the share in percent, 4 the place of the arc's end. */
export type RingMode = 1 | 2 | 3 | 4;

/** How far the pieces of a ring turn for one of several values. What is no list comes back as it is. */
@Pipe({ name: 'ringAngle' })
export class RingAnglePipe implements PipeTransform {
  transform(values: readonly unknown[], index?: number, mode?: RingMode): number;
  transform<T>(values: T, index?: number, mode?: RingMode): T;
  transform(values: unknown, index?: number, mode?: RingMode): unknown {
    if (!Array.isArray(values)) return values;
    const [place, kind] = index === undefined || mode === undefined ? [0, 1 as const] : [index, mode];
    if (place >= values.length) return 0;
    const sum = values.reduce<number>((total, value) => total + (Number(value) || 0), 0);
    const value = Number(values[place]);
    const angle = (360 * value) / sum || 0;
    return { 1: Math.min(225, 45 + angle), 2: Math.max(45, angle - 135), 3: (100 * value) / sum || 0, 4: angle }[kind];
  }
}
