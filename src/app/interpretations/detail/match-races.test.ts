import type { JieduRace } from '../jiedu-info';
import { matchRaces } from './match-races';

const pick = { raceValueDesc: '胜', raceSp: '1.95', win: 1 };

it.each<[string, Partial<JieduRace>, unknown]>([
  [
    'beside their play',
    { gameId: 4076, handicapDesc: '-1', desc: '看好', playList: [pick] },
    { gameId: 4076, handicapDesc: '-1', desc: '看好', valueList: [{ ...pick, selected: true }] },
  ],
  ['without a play of their own', { playList: [pick] }, { gameId: 4071, valueList: [{ ...pick, selected: true }] }],
  ['within their play', { playList: [{ gameId: 4062, valueList: [pick] }] }, { gameId: 4062, valueList: [{ ...pick, selected: true }] }],
  [
    'as plays with odds alone',
    { subRaceItemList: [{ gameId: 4076, tapDesc: '-1', recentSpContent: '{4076}[-1](1.95-3.40-3.10)' }] },
    { gameId: 4076, valueList: [{ raceValueDesc: '让球胜平负 -1', raceSp: '3.10 / 3.40 / 1.95' }] },
  ],
])('shows picks that come %s', (_, race, play) => {
  const raceMatchList = [{ homeTeam: '甲', guestTeam: '乙', status: 8, ...race }, '-'];
  expect(matchRaces({ id: 1, gameId: 4071, raceMatchList })).toMatchObject([{ unplayed: '已延期', playList: [play] }]);
});
