import type { HandicapChange } from '../catalog/detail-records';
import { handicapBalls } from './model-handicaps';

export interface HandicapPoint {
  label: string;
  /** How many balls are given, whichever side gives them. */
  value: number;
}

/** A point for each change of the handicap; a text that no bookmaker writes is left out. A single point gets a second end. */
export function handicapSeries(changes: readonly HandicapChange[]): HandicapPoint[] {
  const points: HandicapPoint[] = [];
  let before: string | undefined;
  for (const { handicap, matchTime } of changes) {
    if (handicap === before) continue;
    before = handicap;
    const balls = handicapBalls(handicap.replace('.0', ''));
    if (balls !== undefined) points.push({ label: matchTime, value: Math.abs(balls) });
  }
  return points.length === 1 ? [...points, ...points] : points;
}

/** A side's first and last odds, and by how many percent they differ. */
export function oddsChange(
  changes: readonly HandicapChange[],
  home: boolean,
): { labels: string[]; values: [number, number]; percent: number } | undefined {
  const [first, last] = [changes[0], changes.at(-1)];
  if (!first || !last) return undefined;
  const of = (change: HandicapChange): number => Number(home ? change.homeWinOdds : change.awayWinOdds);
  const [start, end] = [of(first), of(last)];
  return { labels: [first.matchTime, last.matchTime], values: [start, end], percent: start ? ((end - start) / start) * 100 : 0 };
}
