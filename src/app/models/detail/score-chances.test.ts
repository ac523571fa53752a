/*
 * Checks the ranking of scores and goal totals by chance, and the marking of the actual result.
 */
import type { PredictionData } from '../catalog/prediction-data';
import { scoreChances } from './score-chances';

type Scores = NonNullable<PredictionData['predictionBsfbJsonDo']>;
const goals = [0, 1, 2, 3, 4];
/**
 * All 25 scores start at 0 and three get a chance, one of them as text, since both kinds must be
 * read.
 */
const data = {
  handicapLilun: '0',
  ...Object.fromEntries(goals.flatMap(home => goals.map(away => [`score${home}${away}`, 0]))),
  score10: '0.125',
  score01: 0.1,
  score11: 0.2,
} as Scores;

it('ranks scores and totals by their chance', () => {
  const { scores, totals } = scoreChances(data);
  expect(scores.slice(0, 3).map(({ label, text }) => `${label} ${text}`)).toEqual(['1-1 20%', '1-0 13%', '0-1 10%']);
  // One goal adds up 1-0 and 0-1: 0.125 + 0.1 is 0.225, shown as 23%.
  expect(totals.slice(0, 2).map(({ label, text }) => `${label} ${text}`)).toEqual(['1球 23%', '2球 20%']);
});

it('marks what came true, once it is known', () => {
  const marked = (result?: string): string[] => {
    const { scores, totals } = scoreChances(data, result);
    return [...scores, ...totals].filter(({ isResult }) => isResult).map(({ label }) => label);
  };
  // A result may come in quotes, and it is marked even with a chance of 0.
  expect([marked('2:1'), marked('"2:1"'), marked()]).toEqual([['2-1', '3球'], ['2-1', '3球'], []]);
});
