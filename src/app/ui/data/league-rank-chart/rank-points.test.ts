/*
 * Checks `rankPoints` with two leagues of different size: the order of the bands, the heights
 * within them and the shortened season names.
 */
import { rankPoints } from './rank-points';

describe('rankPoints', () => {
  it('gives each league a band, in the order of their ids as texts', () => {
    const { leagues, heights, seasons } = rankPoints([
      { leagueId: 36, seasonName: '2022-2023', teamNums: 20, rank: 1 },
      { leagueId: 100, seasonName: '2024', teamNums: 10, rank: 10 },
    ]);
    expect(leagues.map(({ leagueId }) => leagueId)).toEqual([100, 36]);
    // As a text "100" comes before "36", so league 100 gets the upper band. First of 20 in the
    // lower band is 19 / 20 * 10 = 9.5; last of 10 in the upper is 0 + 10 = 10.
    expect(heights).toEqual([9.5, 10]);
    expect(seasons).toEqual(['22/23', '2024']);
  });
});
