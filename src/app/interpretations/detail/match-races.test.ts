/*
 * Feeds matchRaces the different shapes in which picks arrive and checks that each comes out as
 * one play with a list of values.
 */
import type { JieduRace } from '../jiedu-info';
import { matchRaces } from './match-races';

const pick = { raceValueDesc: '胜', raceSp: '1.95', win: 1 };
const offer = (gameId: number, tapDesc: string, recentSpContent: string) => ({ subRaceItemList: [{ gameId, tapDesc, recentSpContent }] });

// The handicap keeps just the number at its end: "+1" becomes "1" and "主-5.5" becomes "-5.5",
// while "受半/一" has none and stays whole.
it.each<[string, Partial<JieduRace>, unknown]>([
  [
    'beside their play',
    { gameId: 4076, handicapDesc: '-1', desc: '看好', playList: [pick] },
    { gameId: 4076, handicapDesc: '-1', desc: '看好', valueList: [{ ...pick, selected: true }] },
  ],
  ['without a play of their own', { playList: [pick] }, { gameId: 4071, valueList: [{ ...pick, selected: true }] }],
  ['within their play', { playList: [{ gameId: 4062, valueList: [pick] }] }, { gameId: 4062, valueList: [{ ...pick, selected: true }] }],
  [
    'as odds alone, the home side first',
    offer(4076, '+1', '{4071}(1.50-3.90-5.20)~{4076}[1](1.95-3.40-3.10)'),
    { handicapDesc: '1', valueList: [{ raceValueDesc: '让球胜平负', raceSp: '1.95 / 3.40 / 3.10' }] },
  ],
  [
    'as odds alone on points, the away side first',
    offer(4062, '主-5.5', '{4062}[-5.5](1.70-1.80)'),
    { handicapDesc: '-5.5', valueList: [{ raceValueDesc: '让分胜负', raceSp: '1.70 / 1.80' }] },
  ],
  [
    'as odds alone on a line in words',
    offer(4078, '受半/一', '{4078}[-7500](0.92-0.94)'),
    { handicapDesc: '受半/一', valueList: [{ raceValueDesc: '让球', raceSp: '0.92 / 0.94' }] },
  ],
])('shows picks that come %s', (_, race, play) => {
  // Status 8 gives the label 已延期, and the "-" must vanish, since the expected array has one entry.
  // The article's gameId of 4071 stands in where a lone pick has none.
  const raceMatchList = [{ homeTeam: '甲', guestTeam: '乙', status: 8, ...race }, '-'];
  expect(matchRaces({ id: 1, gameId: 4071, raceMatchList })).toMatchObject([{ unplayed: '已延期', playList: [play] }]);
});
