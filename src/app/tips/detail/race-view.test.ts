/*
 * Feeds raceView small made-up matches and compares the finished texts of the card. `race` and
 * `view` fill in what a case doesn't care about, and `play` builds the options. The big table
 * crosses what was sold with the play picked on and flattens each card to three strings, so one
 * row covers the choice of layout, the line and the options together.
 */
import type { PlanPlay, PlanRace } from '../data/plan-info';
import { raceView, type RacePlan } from './race-view';

const race = (fields: Partial<PlanRace>): PlanRace => ({ matchName: '英超', homeTeam: '甲', guestTeam: '乙', status: 0, ...fields });
/**
 * The last argument comes back as the start of the line for play 4078: "让球：受半/一".
 */
const view = (plan: Partial<RacePlan>, match: Partial<PlanRace>) => raceView(race(match), { gameId: 4071, raceTypeId: 1, ...plan }, '让球');

// A score given with status 1 or 3 must not show: raceView passes it on only from status 2
// upwards, and not for 3.
it.each([
  [{ status: 2, wholeScore: '2:1' }, '2 - 1', '已完场'],
  [{ status: 3, wholeScore: '2:1' }, '', '已延期'],
  [{ status: 2, wholeScore: '' }, '', '已完场'],
  [{ status: 1, wholeScore: '1:0' }, '', '比赛中'],
])('shows a score only when it is final: %j', (match, score, state) => expect(view({}, match)).toMatchObject({ score, state }));

it('names the guest first in basketball, and nobody in unknown sports', () => {
  expect(view({ raceTypeId: 2 }, {}).sides).toEqual(['乙[客]', '甲[主]']);
  // 9 is in neither list of races, so there is no order to put the teams in.
  expect(view({ raceTypeId: 9 }, {}).sides).toBeUndefined();
});

/**
 * The first name is the picked one, and all share the odds 1.90, which is where "胜(1.90)" in the
 * table comes from.
 */
const play = (gameId: number, handicapDesc: string, ...names: string[]): PlanPlay => ({
  ...{ gameId, handicapDesc, desc: '不败' },
  valueList: names.map((raceValueDesc, i) => ({ raceValueDesc, raceSp: '1.90', selected: i === 0 })),
});
/**
 * Each key equals the play's own gameId. 4063 is written out because its second option is neither
 * picked nor won: pickOf drops it, and "[主胜1-5]" stands alone.
 */
const plays: Record<number, PlanPlay> = {
  4061: play(4061, '', '主胜', '客胜'),
  4062: play(4062, '5.5', '让分主胜', '让分客胜'),
  4063: { gameId: 4063, valueList: [{ raceValueDesc: '主胜1-5', raceSp: '4.10', sfcRaceSp: '4.30', selected: true }, { win: false }] },
  4064: play(4064, '215.5', '大分', '小分'),
  4071: play(4071, '', '胜', '平', '负'),
  4076: play(4076, '-1', '让球胜', '让球平', '让球负'),
  4077: play(4077, '', '胜', '平', '负'),
  4078: play(4078, '-0.75', '客胜', '主胜'),
  4079: play(4079, '2.5', '大球', '小球'),
};

// What is sold, on which play; beside the time; above the options or the advice; the options, the pick in brackets.
it.each<['tip' | 'jiedu', number, keyof typeof plays, string, string, string]>([
  ['tip', 4071, 4071, '', '专家观点：', '[胜] 平 负'],
  ['tip', 4076, 4076, '', '专家观点：', '[主-1胜] 主-1平 主-1负'],
  ['tip', 4077, 4076, '', '专家观点：', '[主-1胜] 主-1平 主-1负'],
  ['tip', 4077, 4077, '胜(1.90)', '', ''],
  ['tip', 4078, 4078, '让球：受半/一', '专家观点：', '看好客队 不败'],
  ['tip', 4079, 4079, '大小球：2.5球', '', '[大球] 小球'],
  // Two matches: who wins stands below, everything else in the line.
  ['tip', 4075, 4071, '', '专家观点：', '[胜] 平 负'],
  ['tip', 4075, 4076, '', '专家观点：', '[主-1胜] 主-1平 主-1负'],
  ['tip', 4075, 4077, '胜(1.90)', '', ''],
  ['tip', 4075, 4078, '让球：受半/一 客胜(1.90)', '', ''],
  ['tip', 4075, 4079, '大小球：2.5球 大球(1.90)', '', ''],
  ['tip', 4061, 4061, '胜负', '', '[主胜] 客胜'],
  ['tip', 4062, 4062, '让分胜负：主+5.5', '', '[让分主胜] 让分客胜'],
  ['tip', 4063, 4063, '胜分差', '', '[主胜1-5]'],
  ['tip', 4065, 4064, '大小分：215.5', '', '[大分] 小分'],
  ['jiedu', 4071, 4071, '', '专家观点：', '[胜] 平 负'],
  ['jiedu', 4077, 4077, '', '专家观点：', '[胜] 平 负'],
  ['jiedu', 4079, 4079, '大小球：2.5球', '', '[大球] 小球'],
  ['jiedu', 4075, 4071, '', '', '[胜] 平 负'],
  ['jiedu', 4075, 4077, '', '', '[胜] 平 负'],
  ['jiedu', 4075, 4078, '让球：受半/一', '专家观点：', '看好客队 不败'],
  ['jiedu', 4075, 4079, '大小球：2.5球', '', '[大球] 小球'],
  ['jiedu', 4065, 4062, '让分胜负：主+5.5', '', '[让分主胜] 让分客胜'],
])('shows who bought a %s of %i the pick on %i', (sold, gameId, on, line, heading, told) => {
  // The sold gameId selects the layout, the play's own gameId its line and labels. That is why
  // 4077 sold with a pick on 4076 still reads "主-1胜".
  const card = view({ gameId, isJiedu: sold === 'jiedu' }, { playList: [plays[on] as PlanPlay] });
  // Undefined when the layout doesn't list the play: a tip of 4077 picked on 4077 is told by
  // linePicks alone.
  const [pick] = card.picks;
  const options = pick?.options.map(({ label, isPicked }) => (isPicked ? `[${label}]` : label)).join(' ');
  const advice = pick?.advice && `看好${pick.advice.side} ${pick.advice.text}`;
  // Advice has to come before the options: beside it the options are an empty array, which joins
  // to '' and would be kept by `??`. The trim removes the space left when the line or its picks
  // are empty.
  expect([`${card.line} ${card.linePicks}`.trim(), pick?.heading ?? '', advice ?? options ?? '']).toEqual([line, heading, told]);
});
