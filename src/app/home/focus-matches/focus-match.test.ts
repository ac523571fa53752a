/*
 * Checks the choice of matches and the texts of a card as plain functions, without Angular. A
 * builder makes complete records from a few fields, and the time is passed in, so the results do
 * not hang on the day the tests run.
 */
import { type FocusMatch, focusView, shownMatches } from './focus-match';

/**
 * The sport follows from raceType, as the functions under test read it from the record and not
 * from the configuration.
 */
const match = (id: number, fields: Partial<FocusMatch['match']> = {}, config: Partial<FocusMatch['config']> = {}): FocusMatch => ({
  config: { fxid: id, raceType: 1, ...config },
  sport: config.raceType === 2 ? 2 : 1,
  match: {
    matchId: id,
    qtMatchId: id,
    status: 0,
    matchDate: '2026-08-16',
    matchTime: '20:00',
    homeName: '主队',
    awayName: '客队',
    ...fields,
  },
});
/**
 * Months count from 0, so 7 is August and this is the same day as the builder's matchDate.
 */
const noon = new Date(2026, 7, 16, 12).getTime();
const habit = { habit: 1 };
const shown = (matches: FocusMatch[], now = noon) => shownMatches(matches, matches.length, now).map(({ config }) => config.fxid);

describe('shownMatches', () => {
  it('leaves plain matches out beside three of the user’s own, except those that the editors keep', () => {
    const own = [1, 2, 3].map(id => match(id, {}, habit));
    // Match 8 gives way to three habits, while 9 stays through top. The limit is 3 + 4 - 3 = 4.
    expect(shown([match(8), ...own, match(9, {}, { top: 1 })])).toEqual([1, 2, 3, 9]);
    // Five habits and nothing else give a limit of 3 + 5 - 5 = 3.
    expect(shown([...own, match(4, {}, habit), match(5, {}, habit)])).toEqual([1, 2, 3]);
  });

  it('shows the first five when there are fewer', () => {
    // Two habits are below the threshold of three, so the order stays and only the sixth match
    // falls away.
    expect(shown([match(1, {}, habit), match(2, {}, habit), ...[3, 4, 5, 6].map(id => match(id))])).toEqual([1, 2, 3, 4, 5]);
  });

  it.each([
    ['football before eleven belongs to the day before', '11:00', 1, 2, []],
    ['football after eleven is of today', '11:01', 1, 2, [1]],
    ['basketball changes its day later', '11:45', 2, -1, []],
    ['what is in play stays', '10:30', 1, 11, [1]],
  ])('%s', (_, matchTime, raceType, status, expected) => {
    // A football day begins at 11:00:01, so 11:00 still counts as the 15th and 11:01 as the 16th,
    // like noon. For basketball 11:45 lies one second before the change.
    const own = match(1, { matchTime, status }, { ...habit, raceType });
    expect(shown([own, match(2)])).toEqual([...expected, 2]);
    // A single configured match skips the check of the day, so it stays even when it would be left
    // out beside another.
    expect(shown([own])).toEqual([1]);
  });
});

describe('focusView', () => {
  const scoresOf = (focus: FocusMatch) => focusView(focus).sides.map(({ name, score }) => name + score);

  it('names the home side first in football and the away side in basketball, with the score in that order', () => {
    expect(scoresOf(match(1, { status: 12, score: ['0:0', '2:1'] }))).toEqual(['主队2', '客队1']);
    // Basketball reads the sixth entry, which already has the away side first; football reads the
    // second.
    const score = ['', '', '', '', '', '98:101'];
    expect(scoresOf(match(1, { status: -1, score }, { raceType: 2 }))).toEqual(['客队98', '主队101']);
    // Before the start no score is shown, although the record holds 0:0.
    expect(scoresOf(match(1, { status: 0, score: ['', '0:0'] }))).toEqual(['主队', '客队']);
  });

  // Status 14 is the break in football: the minute is there but stays hidden. Basketball shows the
  // remaining time as it came, even 00:00.
  it.each([
    [{ status: 12, elapsedTime: 67 }, 1, '67′'],
    [{ status: 14, elapsedTime: 45 }, 1, ''],
    [{ status: 50, remainTime: '00:00' }, 2, '00:00'],
    [{ status: 2 }, 1, '完场'],
    [{ status: 4 }, 1, '比赛取消'],
  ])('tells how %j stands', (fields, raceType, state) => expect(focusView(match(1, fields, { raceType })).state).toBe(state));

  it('shows the digits of a rank, and none for 0', () => {
    const view = focusView({ ...match(1), extras: { homeRank: '西3', awayRank: '0' } });
    expect(view.sides.map(({ rank }) => rank)).toEqual(['[3]', '']);
  });
});
