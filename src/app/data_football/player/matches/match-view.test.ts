/*
 * Pins how playerMatch words the state, blanks the goals, grades the rating at its edges and adds
 * a round.
 */
import { type FtPlayerMatchRow, playerMatch } from './match-view';

/**
 * A league row without a status; the given fields are spread last and override the defaults.
 */
const row = (fields: Partial<FtPlayerMatchRow>): FtPlayerMatchRow => ({
  matchId: 1,
  leagueName: '英超',
  leagueType: 1,
  round: 3,
  ...fields,
});

describe('a match of a player', () => {
  it.each([
    [{ status: 13, elapsedTime: '加时 5' }, '加时'],
    [{ status: 1, elapsedTime: '37' }, "37'"],
    [{ status: 2 }, '已完场'],
    [{ status: 9, score: ['0:0', '1:1'] }, ''],
  ])('%o reads %s', (fields, text) => {
    expect(playerMatch(row(fields), 1).stateText).toBe(text);
  });

  it('has no score during penalties', () => {
    expect(playerMatch(row({ status: 9, score: ['0:0', '1:1'] }), 1).sides.map(({ goals }) => goals)).toEqual(['', '']);
  });

  // Each bound belongs to the better band, so 6 is still band 4 while 5.99 drops to 5.
  it.each([
    [9, 1],
    [8, 2],
    [7, 3],
    [6, 4],
    [5.99, 5],
  ])('a rating of %d stands in band %d', (rating, band) => {
    expect(playerMatch(row({ rating }), 1).band).toBe(band);
  });

  it('gives friendlies no round', () => {
    expect(playerMatch(row({ leagueName: '国际友谊' }), 1).league).toBe('国际友谊');
  });
});
