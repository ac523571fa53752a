/*
 * Checks the pipes through their plain functions where they have one, and through an instance of
 * the class otherwise; none of them needs Angular's test bed. The tables pair an input with its
 * expected text and lean towards borders: zero in its several spellings, values just below a unit,
 * missing input and codes or words that are not known.
 */
import { codeText } from './code-text-pipe';
import { handicapText } from './handicap-pipe';
import { numberWithUnit } from './number-unit-pipe';
import { RingAnglePipe, type RingMode } from './ring-angle-pipe';
import { minutesAndSeconds } from './seconds-pipe';
import { StartedCountPipe } from './started-count-pipe';
import { shortTeamName } from './team-name-pipe';
import { timeAgo } from './time-ago-pipe';

describe('handicapText', () => {
  it.each([
    ['', ''],
    ['-', '-'],
    [0, 0],
    ['0', '平手'],
    ['-0.0', '平手'],
    ['-0', '平手'],
    ['0/0.5', '平/半'],
    ['-0/0.5', '受平/半'],
    ['0.5', '半球'],
    ['0.5/1', '半/一'],
    ['10.5/11', '十球半/十一球'],
    ['1/1.5', '一球/球半'],
    [-1.5, '受球半'],
    ['2.5', '两球半'],
    ['1.0', '一球'],
    ['-1.25', '-1.25'],
    [12, '十二球'],
    ['12.5', '十二球+'],
    ['12.75', '12.75'],
    ['让球盘口', '让球盘口'],
    ['null', ''],
  ])('football: %j is %j', (value, text) => expect(handicapText(value)).toBe(text));

  it.each([
    ['3.5', '主+3.5'],
    [-3.5, '主-3.5'],
    ['-0', '0'],
    ['盘口', '盘口'],
  ])('basketball: %j is %j', (value, text) => expect(handicapText(value, 2)).toBe(text));
});

// Brackets are kept or dropped by the count of wide characters: 曼联(女足) has four, so the note goes,
// while 曼联(U23)队 has three and is cut just after the bracket.
it.each([
  ['Arsenal FC', 'Arsena'],
  ['FC红牛萨尔茨堡', 'FC红牛萨'],
  ['沃尔夫斯堡', '沃尔夫斯'],
  ['山东泰山(中立)', '山东泰山'],
  ['曼联(女足)', '曼联'],
  ['曼联(U23)队', '曼联(U23)'],
  ['曼联(U23)', '曼联(U23'],
  ['阿森纳(U21)', '阿森纳(U21)'],
  ['拜仁', '拜仁'],
  [undefined, ''],
])('the team name %j is cut to %j', (name, short) => expect(shortTeamName(name)).toBe(short));

it('tells how long ago a moment was', () => {
  // Stops the clock at a fixed moment, so that the ages below are exact to the millisecond.
  vi.useFakeTimers({ now: 1e12 });
  const hour = 3_600_000;
  // Counts are rounded down: 167 hours are one short of seven days and give 6天前, and 400 days hold
  // 13 spans of 30. An age of -1 lies ahead and gives an empty text.
  const ages = [-1, 59_000, 60_000, 5 * hour, 167 * hour, 8 * 24 * hour, 400 * 24 * hour];
  expect(ages.map(age => timeAgo(1e12 - age))).toEqual(['', '刚刚', '1分钟前', '5小时前', '6天前', '1周前', '13月前']);
  expect(timeAgo(undefined)).toBe('');
});

it('writes lengths in minutes and seconds', () => {
  expect([undefined, 0, 65.9, 7200].map(minutesAndSeconds)).toEqual(['00:00', '00:00', '01:05', '120:00']);
});

// 99999 is 9.9999 万, which rounds to 10.0 and then loses its zero.
it.each([
  [9999, 1, '9999'],
  [10000, 1, '1万'],
  ['15000', 1, '1.5万'],
  [99999, 1, '10万'],
  [123456789, 1, '1.23亿'],
  [1e9, 1, '10亿'],
  [110000000, 1, '1.1亿'],
  [1.5, 2, '1.5万'],
  [0, 1, ''],
  ['不详', 1, '不详'],
])('the number %j in unit %i is %s', (value, unit, text) => expect(numberWithUnit(value, unit)).toBe(text));

it('counts the matches that have started', () => {
  // Only the third one has not started. In the last, 0 || undefined is undefined, which differs
  // from 0 and so counts.
  const matches = [{ matchStatus: 1 }, { matchStatus: -1 }, { matchStatus: 0, status: 0 }, { matchStatus: 0 }];
  expect(new StartedCountPipe().transform(matches)).toBe(3);
});

it('reads coded words, leaving out what it does not know', () => {
  expect(['S9A1C4', 'F6H2L3', 'P2Y9K3', 'P2K', '', undefined].map(codeText)).toEqual(['十四场', '返还率', '盘口', '盘', '', '']);
});

// For [60, 40] at 1 the angle is 360 * 40 / 100 = 144, so mode 1 gives 45 + 144 = 189 and mode 2
// stays at its lower bound of 45. Index 3 lies past the end of its list and gives 0 in each mode.
it.each([
  [[60, 40], 1, [189, 45, 40, 144]],
  [[30, 70], 1, [225, 117, 70, 252]],
  [[0, 0], 1, [45, 45, 0, 0]],
  [[5, 5], 3, [0, 0, 0, 0]],
])('turns the pieces of a ring for %j at %i', (values, index, angles) => {
  const pipe = new RingAnglePipe();
  expect(angles.map((_, mode) => pipe.transform(values, index, (mode + 1) as RingMode))).toEqual(angles);
});
