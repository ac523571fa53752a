/*
 * Checks how runs of game days are marked and how counts become whole percents. `games` makes a
 * row for each day, to be given latest first, and the shares get one game, as without any the
 * block comes back unchanged.
 */
import { type BkAnalysisMatch, buildFightInfo, dealBackToBack } from './past-games';

const games = (...days: string[]): BkAnalysisMatch[] =>
  days.map((day, matchId) => ({ matchId, matchDate: `2027-03-${day}`, leagueName: '', homeName: '', awayName: '', status: -1 }));

// Of four days, the 4th and the 3rd each have a game two days before; the 2nd belongs to a run, so
// it is no pair.
it.each([
  ['three days in a row', 'NBA', ['03', '02', '01'], ['three', '', '']],
  ['two days in a row', 'WNBA', ['05', '04', '02'], ['two', '', '']],
  ['four days in a row', 'NBA', ['04', '03', '02', '01'], ['three', 'three', '', '']],
  ['a pause', 'NBA', ['05', '03'], ['', '']],
  ['another league', 'CBA', ['03', '02', '01'], ['', '', '']],
])('marks the latest game of a run: %s', (_, leagueName, days, marks) => {
  const rows = dealBackToBack(games(...days), { leagueName });
  expect(rows.map(row => (row.backToBackThree ? 'three' : row.backToBackTwo ? 'two' : ''))).toEqual(marks);
});

// Pushes count: 5 of 5 + 1 + 4 is 50, and 3 of 7 rounds to 43.
it.each([
  [{ resultStat: [6, 4], letResultStat: [5, 1, 4], bigsmallResultStat: [3, 0, 4] }, [10, '60', '40', '50', '43']],
  [{ resultStat: ['6', '4'], letResultStat: ['0', '0', '0'] }, [10, '60', '40', '0', '0']],
  [{ resultStat: [0, 0] }, [1, '0', '0', '0', '0']],
  [{}, [1, '0', '0', '0', '0']],
])('counts shares with pushes in them: %o', (counts, shares) => {
  const { fightNum, per1, loseNumberPer, per2, per3 } = buildFightInfo({ matchVos: games('01'), ...counts });
  expect([fightNum, per1, loseNumberPer, per2, per3]).toEqual(shares);
});
