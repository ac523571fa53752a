/*
 * Checks how chosen states are sent to the server, and that the two lottery tabs keep their issues
 * apart.
 */
import { firstFilter, toggleState, toRequest, withIssue } from './jiedu-filter';

const states = firstFilter(0, false).improvStatus;

// "All" is sent as numbers and single states as texts, and the comparison tells 1 from '1'.
it.each([
  ['published ones, and those to be', states, ['1', '2']],
  ['all', toggleState(states, '0'), [1, 2, 3]],
  ['one other than all', toggleState(toggleState(states, '0'), '3'), ['3']],
  ['none', toggleState(toggleState(states, '1'), '2'), []],
])('asks for %s', (_, improvStatus, sent) =>
  expect(toRequest({ ...firstFilter(0, false), improvStatus })).toMatchObject({ improvStatus: sent }),
);

it('keeps an issue for each lottery tab', () => {
  // Tab 3 is filled first; setting an issue on tab 4 must leave it alone.
  const fourteen = withIssue(firstFilter(3, false), '27001', true);
  expect(withIssue({ ...fourteen, raceType: 4 }, '26365', false)).toMatchObject({
    ...{ issueNoSFC: '27001', lotteryTodaySFC: true },
    ...{ issueNoR9: '26365', lotteryTodayR9: false, lotteryNow: '26365' },
  });
});
