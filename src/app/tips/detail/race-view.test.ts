import type { PlanInfo, PlanPlay, PlanRace } from '../data/plan-info';
import { raceView } from './race-view';

const plan = (fields: Partial<PlanInfo>): PlanInfo => ({
  planNo: 1,
  memberId: 2,
  gameId: 4071,
  passType: 1,
  raceTypeId: 1,
  raceStatus: 0,
  amount: 0,
  ...fields,
});
const race = (fields: Partial<PlanRace>): PlanRace => ({ matchName: '英超', homeTeam: '甲', guestTeam: '乙', status: 0, ...fields });
const play = (gameId: number, handicapDesc = '', names = ['让球胜', '平']): PlanPlay => ({
  gameId,
  handicapDesc,
  desc: '不败',
  valueList: names.map((raceValueDesc, i) => ({ raceValueDesc, raceSp: '2.00', selected: i === 0, win: i === 1 })),
});
const view = (tip: Partial<PlanInfo>, match: Partial<PlanRace>) => raceView(race(match), plan(tip), '让球');

it.each([
  [{ status: 2, wholeScore: '2:1' }, '2 - 1', '已完场'],
  [{ status: 3, wholeScore: '2:1' }, '', '已完场'],
  [{ status: 2, wholeScore: '' }, '', '已完场'],
  [{ status: 1, wholeScore: '1:0' }, '', '比赛中'],
])('shows a score only when it is final: %j', (match, score, state) => expect(view({}, match)).toMatchObject({ score, state }));

it('names the guest first in basketball, and nobody in unknown sports', () => {
  expect(view({ raceTypeId: 2 }, {}).sides).toEqual(['乙[客]', '甲[主]']);
  expect(view({ raceTypeId: 9 }, {}).sides).toBeUndefined();
});

it.each([
  ['an opinion on who wins, without a line', { gameId: 4076 }, play(4076, '1'), '', '专家观点：', '主+1胜'],
  ['the same with a start given', { gameId: 4071 }, play(4076, '-1'), '', '专家观点：', '主-1胜'],
  ['basketball with a start', { gameId: 4062, raceTypeId: 2 }, play(4062, '5.5'), '让分胜负：主+5.5', '', '让球胜'],
  ['a goal line', { gameId: 4079 }, play(4079, '2.5'), '大小球：2.5球', '', '让球胜'],
])('tells %s', (_, tip, one, line, heading, label) => {
  const { picks, ...card } = view(tip, { playList: [one] });
  expect([card.line, picks[0]?.heading, picks[0]?.options[0]?.label]).toEqual([line, heading, label]);
});

it('puts an Asian handicap into words', () => {
  const card = view({ gameId: 4078 }, { playList: [play(4078, '-0.75', ['客胜', '主胜'])] });
  expect(card).toMatchObject({ line: '让球：受半/一', picks: [{ options: [], advice: { side: '客队', text: '不败' } }] });
});

it('leaves out an opinion on plays of another kind', () => {
  expect(view({ gameId: 4075 }, { playList: [play(4077), play(4071)] }).picks).toHaveLength(1);
});
