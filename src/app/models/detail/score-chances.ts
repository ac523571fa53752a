/*
 * Turns the 25 score probabilities of one prediction into display entries, listed in grid order,
 * by likelihood, and summed by total goals. One pass over the grid builds the entries and the sums
 * together. Sorting works on copies, so `all` keeps the order of the grid.
 */
import { formatScore } from '@app/core/sports/match-score';
import { wholePercent } from '@app/core/texts/whole-percent';

import type { PredictionData } from '../catalog/prediction-data';

type Scores = NonNullable<PredictionData['predictionBsfbJsonDo']>;
const GOALS = [0, 1, 2, 3, 4] as const;

export interface Chance {
  label: string;
  chance: number;
  text: string;
  /** It came so. */
  isResult: boolean;
}

export interface ScoreChances {
  /** From 0-0 to 4-4. */
  all: Chance[];
  /** The likeliest first. */
  scores: Chance[];
  totals: Chance[];
}

/** `result` is the final score, "home:away", perhaps in quotation marks. */
export function scoreChances(data: Scores, result?: string): ScoreChances {
  const [home, away] = result ? formatScore(result) : [];
  const chance = (label: string, value: number, isResult: boolean): Chance => ({
    label,
    chance: value,
    text: `${wholePercent(value)}%`,
    isResult,
  });
  // Places 0 to 8 stand for the total goals: 2-1 and 0-3 both add to place 3, and 4-4 alone fills
  // place 8.
  const sums = Array.from({ length: 9 }, () => 0);
  const all = GOALS.flatMap(own =>
    GOALS.map(other => {
      const value = Number(data[`score${own}${other}`]);
      sums[own + other] = (sums[own + other] ?? 0) + value;
      return chance(`${own}-${other}`, value, own === home && other === away);
    }),
  );
  // A result beyond the grid, such as 5-0, matches no score but still marks the total of 5.
  const totals = sums.map((sum, goals) => chance(`${goals}球`, sum, home !== undefined && away !== undefined && goals === home + away));
  const byChance = (one: Chance, other: Chance): number => other.chance - one.chance;
  return { all, scores: [...all].sort(byChance), totals: [...totals].sort(byChance) };
}
