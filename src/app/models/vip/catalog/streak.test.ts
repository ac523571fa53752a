/*
 * Each row gives a kind, a record and the streaks expected: one side, neither or both. In the
 * third, kind 8 reads the Asia fields, so homeNowNum is ignored.
 */
import { streaksOf } from './streak';

describe('streaksOf', () => {
  it.each([
    [7, { homeNowNum: 3, awayNowNum: 0, homeExtremeNum: 5, homeType: 3 }, ['主队连胜 3/5']],
    [7, { homeNowNum: 0, awayNowNum: 0, homeType: 3, awayType: 1 }, ['主队连胜 0/0', '客队连平 0/0']],
    [8, { homeNowNum: 4, awayAsiaNowNum: 2, awayAsiaExtremeNum: 6, awayAsiaType: 1 }, ['客队连赢 2/6']],
    [9, { homeBsNowNum: 2, homeBsType: 3, awayBsNowNum: 4, awayBsType: 0 }, ['主队连续大球 2/0', '客队连续小球 4/0']],
  ])('kind %i of %j', (kind, record, shown) => {
    expect(streaksOf(record, kind).map(({ text, now, record }) => `${text} ${now}/${record}`)).toEqual(shown);
  });
});
