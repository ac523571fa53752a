/*
 * Checks the pure judgement functions: tapping stars, building the entries to send, and reading
 * stored ones back.
 */
import { asksWhy, CRITERIA, fromStored, levelOf, toEntries, withReason, withStar } from './evaluation';

const [attitude, quality, result] = CRITERIA as [(typeof CRITERIA)[0], (typeof CRITERIA)[0], (typeof CRITERIA)[0]];

it('takes the highest star back at a second tap', () => {
  // The taps 3, 3, 1, 1 start from 0: each repeated star lowers the point by one, the others set
  // it.
  const points = [3, 3, 1, 1].reduce<number[]>((all, star) => [...all, withStar({ ...attitude, point: all.at(-1) ?? 0 }, star).point], []);
  expect(points).toEqual([3, 2, 1, 0]);
});

it('sends reasons in their order, and none for a good judgement', () => {
  const poor = withReason(withReason(withStar(attitude, 2), 2), 0);
  expect(toEntries([poor, { ...poor, point: 4 }, withStar(result, 5)])).toEqual([
    { evaluateIndex: 1, evaluateValue: 2, evaluateReason: '1,3' },
    { evaluateIndex: 2, evaluateValue: 4, evaluateReason: '' },
    { evaluateIndex: 3, evaluateValue: 5, evaluateReason: '' },
  ]);
});

it('shows what was judged before', () => {
  // 2.5 rounds up to 3, '0' is dropped, and '24' loses its first digit to become place 3.
  const [first, second] = fromStored({
    attitudeScore: 2.5,
    attitudeContentList: ['0', '4'],
    qualityScore: 1,
    qualityContentList: ['21', '24'],
  });
  expect([first && levelOf(first), first?.chosen, second?.chosen, quality.chosen]).toEqual(['一般', [3], [0, 3], []]);
  expect(first && asksWhy(first)).toBe(true);
});
