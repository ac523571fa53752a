/*
 * Checks the word and colors that `sampleRow` gives a streak's match in each of the three markets,
 * for the home and the away team, and when an odds text is missing.
 */
import { sampleRow } from './streak-samples';

/**
 * The fourth parts decide the results: 3 for the odds, 1 for the handicap, 3 for the goals. Team
 * 10 plays at home, team 20 away.
 */
const sample = {
  ...{ matchId: 1, matchDate: '2026-12-30', leagueName: '', homeName: '', awayName: '', homeId: 10, awayId: 20, score: ['0:0', '2:1'] },
  ...{ oddsEurope: '1.80;3.20;4.10;3', oddsAsia: '0.95;1;0.90;1', bigsmall: '0.90;2.50;0.95;3' },
};

it.each([
  ['its result', 7, 10, ['胜', 'win', 'win', '']],
  ['the away team of the streak', 7, 20, ['胜', 'win', '', 'win']],
  ['a handicap met exactly', 8, 10, ['', 'draw', 'win', '']],
  ['the goals', 9, 10, ['大球', 'win', 'win', '']],
])('shows %s', (_, kind, team, shown) => {
  const { word, color, homeColor, awayColor } = sampleRow(sample, kind, team);
  expect([word, color, homeColor, awayColor]).toEqual(shown);
});

it('shows no result of a market that the match lacks', () => {
  expect(sampleRow({ ...sample, oddsEurope: undefined }, 7, 10)).toMatchObject({ word: '', color: '', homeColor: '' });
});
