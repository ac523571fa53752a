/*
 * Checks where runs of consecutive days begin, how long they are, and how a run is marked when it
 * crosses into another month.
 */
import { backToBackRuns, matchMonths } from './back-to-back';

describe('games on consecutive days', () => {
  // Only the row that begins a run has a length; the other rows of the run give undefined, like
  // free-standing games.
  const marks = (days: string[], league = 'NBA'): (number | undefined)[] => backToBackRuns(days, league).map(run => run?.length);

  it.each([
    ['three in a row', ['2024-03-10', '2024-03-11', '2024-03-12'], [3, undefined, undefined]],
    ['newest first', ['2024-03-12', '2024-03-11', '2024-03-10'], [3, undefined, undefined]],
    ['a pair before a free day', ['2024-03-10', '2024-03-11', '2024-03-13'], [2, undefined, undefined]],
    ['over the change of the clocks', ['2024-03-30', '2024-03-31'], [2, undefined]],
  ])('marks %s', (_, days, expected) => expect(marks(days)).toEqual(expected));

  it('marks them only in leagues that play so often', () => {
    expect(marks(['2024-03-10', '2024-03-11'], 'CBA')).toEqual([undefined, undefined]);
  });

  it('reaches over the heading of the next month', () => {
    const months = matchMonths(
      ['2024-03-30', '2024-03-31', '2024-04-01'].map((matchDate, matchId) => ({ matchId, matchDate })),
      'NBA',
    );
    expect(months.map(({ name, matches }) => [name, matches.length])).toEqual([
      ['2024年03月', 2],
      ['2024年04月', 1],
    ]);
    // The run begins on 30 March and ends on 1 April, so its first row has the high mark in place
    // of the plain one.
    expect(months[0]?.matches[0]).toMatchObject({ backToBackThree: false, backToBackThreeHigh: true, backToBackTwo: false });
  });
});
