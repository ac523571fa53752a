/*
 * Checks the plain functions that turn a match row into what the live pages show: status and
 * scores, the media area and the columns by quarter. Results are flattened into one string, so
 * order, placeholders and marks are compared at once.
 */
import type { MatchRow } from '@app/matches';
import { liveView, mediaMode } from './live-view';
import { quartersOf } from './quarters';

const row = (fields: Partial<MatchRow>): MatchRow => ({
  matchId: 1,
  status: 1,
  matchDate: '',
  matchTime: '',
  homeName: '主',
  awayName: '客',
  ...fields,
});

// Football's large score comes from place 0 at half-time and from place 1 otherwise, while
// basketball's total stands at place 5, hence the empty strings before it. A missing side becomes
// a dash: '43:' gives 43 and -.
it.each([
  ['second half', { status: 12, elapsedTime: 67, score: ['1:0', '2:1'] }, 1, '67′ 主2 客1 2:1'],
  ['half-time', { status: 14, elapsedTime: 45, score: ['1:0', '1:0'] }, 1, '中场 主1 客0 1:0'],
  ['over', { status: 2, elapsedTime: 90, score: ['1:0', '2:1'] }, 1, '完场 主2 客1 2:1'],
  ['no score yet', { status: 11, elapsedTime: 1 }, 1, '1′ 主- 客- '],
  [
    'basketball, away side first',
    { status: 2, remainTime: '04:10', score: ['', '', '', '', '', '43:42'] },
    2,
    '第二节 04:10 客43 主42 43:42',
  ],
  ['basketball half-time', { status: 50, remainTime: '00:00', score: ['', '', '', '', '43:42', '43:42'] }, 2, '中场 客43 主42 43:42'],
  ['one side unknown', { status: 2, score: ['', '', '', '', '', '43:'] }, 2, '第二节 客43 主- 43:-'],
] as const)('shows a match: %s', (_, fields, sport, text) => {
  const { status, first, last, score } = liveView(row(fields), sport);
  expect(`${status} ${first.name}${first.score} ${last.name}${last.score} ${score?.join(':') ?? ''}`).toBe(text);
});

// Half-time beats both a video and a running player. Without a video nothing decides, so the mode
// before stays.
it.each([
  ['in play with a video', 12, true, 'none', 'player'],
  ['in play without one', 12, false, 'none', 'none'],
  ['half-time', 14, true, 'player', 'card'],
  ['over', 2, false, 'none', 'card'],
  ['broken off', 3, true, 'player', 'player'],
] as const)('fills the media area: %s', (_, status, hasVideo, before, mode) => {
  expect(mediaMode(liveView(row({ status }), 1), 1, hasVideo, before)).toBe(mode);
});

// Name and points are joined without a space: '加时18:6' is the first overtime at 8:6. With status 7
// both overtimes have begun and neither is marked; with -1 the first shows only because it has
// points.
it.each([
  [{ status: 1, extraScore: [] }, '1th*8:9 2th-:- 3th-:- 4th-:- 总分20:21'],
  [{ status: 50, extraScore: [] }, '1th8:9 2th7:6 3th-:- 4th-:- 总分20:21'],
  [{ status: 5, extraScore: ['8:6'] }, '1th8:9 2th7:6 3th5:6 4th: 加时1*8:6 总分20:21'],
  [{ status: 7, extraScore: ['8:6', '2:2'] }, '1th8:9 2th7:6 3th5:6 4th: 加时18:6 加时22:2 总分20:21'],
  [{ status: -1, extraScore: ['1:2'] }, '1th8:9 2th7:6 3th5:6 4th: 加时11:2 总分20:21'],
  [{ status: 1 }, ''],
])('tells basketball by quarter: %o', (fields, text) => {
  const quarters = quartersOf(row({ ...fields, score: ['8:9', '7:6', '5:6', undefined, '', '20:21'] }));
  expect(quarters.map(({ name, away, home, mark }) => `${name}${mark === 'is-now' ? '*' : ''}${away}:${home}`).join(' ')).toBe(text);
});
