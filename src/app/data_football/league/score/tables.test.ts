/*
 * Checks the pure functions behind the tables: how zones get colours, names and notes, and which
 * stages become tabs.
 */
import { stageTabs } from './stages';
import type { LeagueStage, StandingsRow } from './standings-records';
import { zoneRows } from './zones';

it('gives every zone its colour and name, and relegation the grey one', () => {
  // The keys arise as 欧冠, default1, 欧联杯, default2, undefined and 降级. The nameless zone is fifth
  // and so takes the fifth colour, while 降级 is grey whatever its place.
  const statuses = ['1|欧冠|1', '1|欧冠|1', '-1', '1|欧联杯|1', '-1', '1|undefined|1', '3|降级|0'];
  const rows = zoneRows(statuses.map((teamUpgradeStatus, id) => ({ id, teamUpgradeStatus }) as StandingsRow));
  expect(rows.map(({ colour, heading }) => [colour, heading])).toEqual([
    ['--k-green', '欧冠'],
    ['--k-green', undefined],
    [undefined, undefined],
    // The row between the zones has used up the second colour.
    ['--k-brand', '欧联杯'],
    [undefined, undefined],
    // The service's word for no name.
    ['--k-amber', undefined],
    ['--k-text-3', '降级'],
  ]);
});

it('tells under the name of its zone why a team lost points', () => {
  const row = { id: 1, deductionExplain: '扣6分' } as StandingsRow;
  // Each status gets a table of its own, so its row is the first of its zone.
  const notes = ['3|降级|0', '-1'].map(teamUpgradeStatus => zoneRows([{ ...row, teamUpgradeStatus }])[0]?.note);
  expect(notes).toEqual(['降级 扣6分', '扣6分']);
});

it('offers the stages with tables, or the one half that a season stands for', () => {
  const stage = (nameCn: string, soleId: number, fields: Partial<LeagueStage> = {}): LeagueStage => ({
    nameCn,
    soleId,
    stageId: soleId + 100,
    isHaveScore: 1,
    ...fields,
  });
  const list = [stage('春季', 1), stage('秋季', 2, { isCurrGroup: 1 }), stage('淘汰赛', 3, { isHaveScore: 0 })];
  const tabs = (...args: Parameters<typeof stageTabs>) => {
    const found = stageTabs(...args);
    return [[...found.tabs], found.current];
  };
  expect(tabs({ list, leagueType: 1 }, undefined)).toEqual([
    [
      ['春季', [1]],
      ['秋季', [2]],
    ],
    '秋季',
  ]);
  // A `leagueType` other than 1 takes `stageId`, here 1 + 100. 春季 isn't marked as current, so the
  // first tab counts.
  expect(tabs({ list, leagueType: 2 }, '春季')).toEqual([[['春季', [101]]], '春季']);
  // A ready map replaces what the list would give.
  expect(tabs({ list, map: { 总: [9] } }, undefined)).toEqual([[['总', [9]]], '总']);
});
