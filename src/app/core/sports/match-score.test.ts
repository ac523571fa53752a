/*
 * Checks how score texts become goals, card counts and the result of a football match. The `match`
 * helper builds rows whose scores stand for half time, 90 minutes, extra time and penalties, and
 * `scoreFields` takes each through the status conversion to its result. Expected winners are made
 * of the two team names fixed in the helper.
 */
import { cardCounts, formatScore, scoreFields } from './match-score';

/**
 * An object as note becomes JSON text, while a string goes through unchanged, so that a case can
 * pass broken JSON.
 */
const match = (score: string[], note?: object | string, status = 2) => ({
  status,
  score,
  homeName: '甲队',
  awayName: '乙队',
  note: typeof note === 'object' ? JSON.stringify(note) : note,
});

// `convertScoreResult` logs what it catches; the mock keeps expected failures out of the test
// output.
beforeEach(() => vi.spyOn(console, 'error').mockImplementation(() => {}));

it.each([
  ['3:2', [3, 2]],
  ['"10:9"', [10, 9]],
  ['', [0, 0]],
  [':', [0, 0]],
  ['3', [0, 0]],
  [undefined, [0, 0]],
])('reads the goals of %j', (text, goals) => expect(formatScore(text)).toEqual(goals));

it('splits the cards of both teams and knows nothing from one text', () => {
  expect(cardCounts(['1-3', '0-2'])).toEqual({ homeCard: ['1', '3'], awayCard: ['0', '2'] });
  expect(cardCounts(['1-3'])).toEqual({});
});

describe('scoreFields', () => {
  it.each([
    ['90 minutes only', match(['1:0', '2:1']), false, ''],
    ['a goal in extra time', match(['0:0', '1:1', '2:1']), true, '甲队胜'],
    ['level after extra time', match(['0:0', '1:1', '0:0'], undefined, 13), true, ''],
    ['penalties', match(['0:0', '1:1', '2:1', '4:5']), true, '乙队胜'],
    ['penalties with two digits', match(['0:0', '1:1', '', '10:9']), true, '甲队胜'],
    ['level penalties', match(['0:0', '1:1', '0:0', '3:3'], undefined, 9), true, ''],
    [
      'a second leg',
      match(['0:0', '1:1', '0:0'], { matchId: 7, aggScore: '3-2', note: '90分钟[1-1],120分钟[1-1],乙队胜' }),
      true,
      '乙队胜',
    ],
  ])('%s', (_case, row, hasExtraInfo, winTeam) => {
    // Extra-time goals are added to those of 90 minutes: 1:1 and 2:1 make 3:2 for the home side.
    // Penalties, where present, decide alone, so 4:5 goes to the away side.
    expect(scoreFields(row)).toMatchObject({ hasExtraInfo, scoreResult: { winTeam } });
  });

  it('drops an extra-time score that the note does not speak of, after it has named the winner', () => {
    // 1:1 and 1:0 add up to 2:1, which names the winner before the note clears `score120`.
    const result = scoreFields(match(['0:0', '1:1', '1:0'], { note: '90分钟[1-1]' })).scoreResult;
    expect(result).toEqual({ score90: '1:1', score120: undefined, scorePoint: undefined, winTeam: '甲队胜', aggScore: false });
  });

  it('has no result before the match, without the score after 90 minutes, or with a damaged note', () => {
    // The first row stops at status value 0; the second throws for want of a 90-minute score and
    // the third in `JSON.parse`, and both are caught.
    const rows = [match(['', '', '1:0'], undefined, 0), match(['', '', '1:0']), match(['0:0', '1:1'], '{')];
    expect(rows.map(row => scoreFields(row).scoreResult)).toEqual([undefined, undefined, undefined]);
    expect(scoreFields(match(['', '', '1:0'], undefined, 0)).hasExtraInfo).toBe(false);
  });
});
