/*
 * Turns raw counts into labelled shares of their sum, reading whatever is no number as 0.
 */
import type { Share } from '@app/ui/data/league-statistics/share';

/** Each value's part of their sum in whole percent; none of nothing. */
export function percentages(values: readonly unknown[]): number[] {
  const numbers = values.map(value => Number(value) || 0);
  const sum = numbers.reduce((all, value) => all + value, 0);
  // Checking the sum first avoids 0 / 0, which would show as NaN%.
  return numbers.map(value => (sum ? (value * 100) / sum : 0));
}

export const wholePercent = (percent: number): string => `${Math.round(percent)}%`;

export interface ShareKind {
  label: string;
  kind?: Share['kind'];
}

/**
 * Values and kinds pair up by place; a value beyond the kinds gets an empty label and counts as a
 * win.
 */
export function sharesOf(values: readonly unknown[], kinds: readonly ShareKind[]): Share[] {
  return percentages(values).map((percent, place) => ({
    label: kinds[place]?.label ?? '',
    kind: kinds[place]?.kind ?? 'win',
    text: wholePercent(percent),
    percent,
  }));
}
