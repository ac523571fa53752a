/*
 * Checks the texts that planView writes for a row, and the tab on which an expert's page opens for
 * a play. The two builders supply a complete tip and a complete match, so a case names just the
 * fields it is about. Expectations are partial: what a case does not list is not checked.
 */
import type { PlanInfo, PlanSubRace } from '../data/plan-info';
import { expertTab } from '../data/play-types';
import { planView } from './plan-view';

/**
 * Months count from zero, so 7 is August and the expected text is 08-16 19:35. The date is built
 * from local parts, which keeps the expectation the same in different time zones.
 */
const tip = (fields: Partial<PlanInfo>): PlanInfo => ({
  planNo: 1,
  memberId: 2,
  gameId: 4071,
  gameDesc: '胜平负',
  passType: 1,
  passTypeDesc: '2串1',
  raceTypeId: 1,
  raceStatus: 0,
  matchTime: new Date(2026, 7, 16, 19, 35).getTime(),
  amount: 38,
  reason: '主队更强',
  planSubInfo: { winRatio: '82%' },
  ...fields,
});
/**
 * The short name is empty on purpose, so the expected league proves the fallback to matchName.
 */
const race = (fields: Partial<PlanSubRace>): PlanSubRace => ({
  matchName: '西班牙甲级联赛',
  matchShortName: '',
  homeTeamShortName: '贝蒂斯',
  guestTeamShortName: '毕尔巴鄂',
  raceStatus: 1,
  wholeScore: '3:1',
  ...fields,
});

// `price: undefined` is a check of its own: it demands that the row has no price, whereas 0 means
// free.
it.each([
  ['not started', {}, { price: 38, when: '08-16 19:35' }],
  ['free, in play', { amount: 0, raceStatus: 1, raceStatusDesc: '比赛中' }, { price: 0, when: '比赛中' }],
  ['finished: no price', { raceStatus: 2, raceStatusDesc: '已完场' }, { price: undefined, when: '已完场' }],
  ['sold in advance: no reason and no time yet', { publishType: 2, improvStatus: 1 }, { reason: '', when: '' }],
  ['sold in advance, published', { publishType: 2, improvStatus: 2 }, { reason: '主队更强', when: '08-16 19:35' }],
  ['closed: not for sale', { publishType: 2, improvStatus: 3 }, { price: undefined }],
  ['two matches', { passType: 2 }, { play: '2串1', rate: { value: '82%', caption: '2串1命中率' } }],
  ['an unknown play', { gameId: 4082 }, { rate: { value: '82%', caption: '命中率' } }],
])('writes a row: %s', (_, fields, view) => expect(planView(tip(fields), {})).toMatchObject(view));

// The sample tip has a winRatio but no d7ProfitRatio, so this proves that one ratio never stands
// in for the other.
it('shows no hit ratio where the return ratio is asked for', () => {
  expect(planView(tip({}), { sortType: 2 }).rate).toBeUndefined();
});

// The same tip is written twice: `myLooked` alone swaps the note for the time and the way it was
// opened.
it('tells how a tip was opened instead of who may open it', () => {
  const opened = tip({ shareFree: 1, lookWay: 4, lookTime: new Date(2026, 0, 2, 3, 4).getTime() });
  expect(planView(opened, {})).toMatchObject({ note: '此推荐分享即可免费看', times: [], lookWay: '' });
  expect(planView(opened, { myLooked: true })).toMatchObject({ note: '', times: ['01-02 03:04查看'], lookWay: '使用免费券查看' });
});

// VS appears for two separate reasons, an empty score and a match that has not started, even
// though the latter has a score here.
it.each([
  [1, {}, { league: '西班牙甲级联赛', first: '贝蒂斯', score: '3 - 1', last: '毕尔巴鄂' }],
  [1, { wholeScore: '' }, { score: 'VS' }],
  [1, { raceStatus: 0 }, { score: 'VS' }],
  [2, {}, { first: '毕尔巴鄂(客)', score: '3 - 1', last: '贝蒂斯(主)' }],
])('writes a match of sport %i with %j', (raceTypeId, fields, game) => {
  expect(planView(tip({ raceTypeId, subRaceList: [race(fields)] }), {}).games[0]).toMatchObject(game);
});

// With passType 1 a play keeps its own tab or moves to a related one; with passType 2 it leads to
// a tab for its sport's pairs.
it.each([
  [4076, 1, 4171],
  [4078, 1, 4078],
  [4061, 2, 4065],
  [4078, 2, 4075],
])('opens the expert on the tab of play %i in %i matches', (gameId, passType, tab) => expect(expertTab(gameId, passType)).toBe(tab));
