/*
 * Runs bestPlan on small sets of matches and checks the plan it names and its hits.
 */
import { bestPlan } from './lottery-hits';

const race = (scoreStatus: string, values: string, shrinkValues = '', handpickValues = '') => ({
  homeTeam: '',
  guestTeam: '',
  ...{ scoreStatus, values, shrinkValues, handpickValues },
});

// In the first row 大复式 and 缩水 both hit 3 and 1, two each, and 缩水 wins the tie.
it.each([
  ['of equals the plan with the fewest picks', [race('3', '31', '3'), race('1', '31', '1')], { name: '缩水', hits: 2 }],
  ['the plan with more hits', [race('3', '31', '3', '3'), race('1', '31', '3', '3')], { name: '大复式', hits: 2 }],
  ['a match that was not played for every plan', [race('*', '0', '0', '0'), '-'], { name: '精选', hits: 1 }],
  ['nothing before the matches end', [race('', '310')], undefined],
])('counts %s', (_, races, best) => expect(bestPlan(races)).toEqual(best));
