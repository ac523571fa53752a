/*
 * Pins down two choices: which sport to switch to by the hour of the day, and which parameters a
 * page's title and sport give to the lists behind it.
 */
import { interpretationsParams, tipHallParams } from './list-targets';
import { otherRaceByTime } from './race-choice';

describe('the sport by the hour', () => {
  const tabs = {
    timeFlag: 1,
    hhmmTimeStart: '09:00',
    hhmmTimeEnd: '14:00',
    defaultSort: 1,
    sortTabList: [1, 2].map(index => ({ index, name: '' })),
  };
  // Local time, with months counted from 0, so 7 is August. The window above makes 10 an hour
  // inside and 15 one outside.
  const at = (hour: number) => new Date(2026, 7, 16, hour).getTime();

  // The default sport is 1, so each switch goes to 2. It is not quiet in one case only: outside
  // the window with nothing to read.
  it.each([
    ['inside, with something to read', 10, true, undefined],
    ['inside, with nothing', 10, false, { tab: 2, quiet: true }],
    ['outside, with something', 15, true, { tab: 2, quiet: true }],
    ['outside, with nothing', 15, false, { tab: 2, quiet: false }],
  ])('%s', (_, hour, hasSome, expected) => expect(otherRaceByTime(tabs, hasSome, at(hour))).toEqual(expected));

  // The hour and the lack of readings are those that switch the sport in the last row above, so
  // only the flag or the missing tabs can explain undefined.
  it('counts only where the server asks for it', () => {
    expect(otherRaceByTime({ ...tabs, timeFlag: 0 }, false, at(15))).toBeUndefined();
    expect(otherRaceByTime(undefined, false, at(15))).toBeUndefined();
  });
});

// The first row has no race, so its sport 2 can only come from the title.
it.each([
  ['篮球让分胜负不中退款', undefined, { qiuFlag: 2, notWinRefund: true, type: 'rfsf' }, { type: 2, notWinRefund: true }],
  ['大小球和胜分差', 2, { qiuFlag: 2, notWinRefund: false, type: 'dxq' }, { type: 2 }],
  ['推荐', 3, { qiuFlag: 3, notWinRefund: false, type: 'all' }, { type: 3 }],
  ['', undefined, { qiuFlag: 1, notWinRefund: false, type: 'all' }, { type: 0 }],
])('the lists behind a page called %j', (title, race, tips, interpretations) => {
  expect(tipHallParams(title, race)).toEqual(tips);
  expect(interpretationsParams(title, race)).toEqual(interpretations);
});
