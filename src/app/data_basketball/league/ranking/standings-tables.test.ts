/*
 * Checks how rows are split into conferences, divisions and cup stages, and how a streak is
 * worded.
 */
import { type BkCupStandingsRow, conferenceTables, cupStages, divisionTables, hasConferencesOnly, streakText } from './standings-tables';

it('gives each conference its table, and the teams of neither one of their own', () => {
  // The index serves as team id. Team 1 names both conferences and goes to the east, which is
  // looked for first; team 2 names none and gets the table for the rest.
  const rows = ['西部联盟', '东部/西部', '', '东部'].map((locationName, teamId) => ({
    teamId,
    locationName,
    areaName: ['太平洋', '大西洋'][teamId % 2],
  }));
  const ids = (tables: ReturnType<typeof conferenceTables>) =>
    tables.map(({ heading, rows: own }) => [heading, own.map(({ teamId }) => teamId)]);
  expect(ids(conferenceTables(rows))).toEqual([
    ['东部排名', [1, 3]],
    ['西部排名', [0]],
    ['全部排名', [2]],
  ]);
  expect(ids(divisionTables(rows))).toEqual([
    ['太平洋', [0, 2]],
    ['大西洋', [1, 3]],
  ]);
  // Team 2 makes the first answer false; without it the second is true. No tables at all give
  // false.
  expect([rows, rows.slice(0, 2), []].map(some => hasConferencesOnly(conferenceTables(some)))).toEqual([false, true, false]);
});

it('keeps the groups of each stage together, with one entry for what their places lead to', () => {
  const row = (type: string, groupName: string, promotionDesc: string): BkCupStandingsRow => ({
    teamId: 1,
    type,
    groupName,
    promotionDesc,
  });
  // The row with an empty `promotionDesc` counts among the three of group B but adds nothing to
  // the legend.
  const stages = cupStages([
    row('小组赛', 'B', '晋级16强'),
    row('小组赛', 'A', '晋级16强'),
    row('第二阶段', 'A', '晋级16强'),
    row('小组赛', 'B', '17-32名排位赛'),
    row('小组赛', 'B', ''),
  ]);
  expect(
    stages.map(({ groups, legend }) => [groups.map(({ heading, rows }) => `${heading}${rows.length}`), legend.map(({ colour }) => colour)]),
  ).toEqual([
    [
      ['小组赛B组3', '小组赛A组1'],
      ['--k-green', '--k-orange'],
    ],
    [['第二阶段A组1'], ['--k-green']],
  ]);
});

it.each([
  [-3, '3连败'],
  ['2', '2连胜'],
  [0, '-'],
  [undefined, ''],
])('tells the streak %s', (state, text) => {
  expect(streakText(state)).toBe(text);
});
