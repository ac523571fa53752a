/*
 * Checks the rounding of the shares and that an empty list adds none.
 */
import { buildFightInfo } from './fight-info';

describe('the shares of past matches', () => {
  it('are whole percent, also where a kind of result never came', () => {
    const info = buildFightInfo({ list: [{}], winNumber: 3, drawNumber: 1, loseNumber: 2, goPlateNum: 0 });
    // 1 of 6 is 16.67, hence '17'. The handicap counts add up to 0, which is divided as 1, giving
    // '0' instead of 'NaN'.
    expect(info).toMatchObject({ fightNum: 6, winNumberPer: '50', drawNumberPer: '17', loseNumberPer: '33', winPlateNumPer: '0' });
  });

  it('are absent without matches', () => {
    expect(buildFightInfo({ list: [], winNumber: 3 })).toEqual({ list: [], winNumber: 3 });
  });
});
