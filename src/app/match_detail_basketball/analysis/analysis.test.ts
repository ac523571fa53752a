/*
 * Pins down the texts that the analysis cards derive from raw records: line results, wins and
 * losses, standings and comparison bars. The helpers are called directly with plain objects and
 * nothing is rendered. Games come from one base record, of which a case replaces just the fields
 * it is about.
 */
import type { BkAnalysisMatch } from '../data/past-games';
import { comparisonGroups } from './comparison/comparison-groups';
import { gameRow } from './games/game-rows';
import { standingsRows } from './standings/records';
import { vsRow } from './standings/bk-vs-detail';

const game = (fields: Partial<BkAnalysisMatch>): BkAnalysisMatch => ({
  matchId: 1,
  status: -1,
  matchDate: '2024-01-05',
  leagueName: 'NBA',
  homeId: 1,
  homeName: '湖人',
  awayId: 2,
  awayName: '快船',
  score: ['', '', '', '', '51:49', '100:98'],
  ...fields,
});

// The fourth field decides the word, not the score: 3 gives 赢 or 大, 0 gives 输 or 小, and 1 a draw.
// The third case reads 220大 although 100:98 adds up to 198. Table and popup differ in a level
// handicap (走 or 平) and in how they show a missing result.
it.each([
  ['1.9;-3.5;1.9;3', '1.9;220.5;1.9;0', '主-3.5赢 220.5小', '主-3.5赢 220.5小'],
  ['1.9;3.5;1.9;0', '1.9;220;1.9;1', '主+3.5输 220走', '主+3.5输 220走'],
  ['1.9;0;1.9;1', '1.9;220;1.9;3', '0走 220大', '0平 220大'],
  ['1.9;2;1.9;-1', undefined, '主+2- --', '- -'],
  ['', '', '-- --', '- -'],
])('tells how a game ended against the lines %s and %s', (oddsLet, bigsmall, inTable, inPopup) => {
  const text = ({ ends }: ReturnType<typeof gameRow>): string => ends.map(({ line = '', word }) => line + word).join(' ');
  const row = game({ oddsLet, bigsmall });
  expect(text(gameRow(row, 1))).toBe(inTable);
  expect(text(vsRow(row, '湖人'))).toBe(inPopup);
});

it('gives the result to the team whose games these are', () => {
  const results = (row: ReturnType<typeof gameRow>): (string | undefined)[] => row.sides.map(({ result }) => result);
  // The team's id is text here and a number in the record, and must still match. Sides run away
  // team first, so 负 stands second for the home team.
  expect(results(gameRow(game({ oddsEurope: '1.5;2.5;0' }), '1'))).toEqual([undefined, '负']);
  expect([results(vsRow(game({}), '快船')), results(vsRow(game({}), '湖人'))]).toEqual([
    ['胜', undefined],
    [undefined, '负'],
  ]);
});

it('leaves out standings without a rank, except those of the last games', () => {
  const rows = standingsRows(
    { homeRankVo: { rank: 3, avgScore: 110.04 }, homeHomeRankVo: { rank: '' }, homeSixRankVo: { rank: 5 } },
    'home',
  );
  // An empty rank drops the home row, while 近6场 stays and shows no rank even though its record has
  // 5.
  expect(rows.map(({ name, rank }) => `${name}${rank ?? ''}`)).toEqual(['全部3', '近6场']);
  expect(rows[0]?.cells[2]).toBe('110/-');
  expect(standingsRows({ awaySixRankVo: {} }, 'away')).toEqual([]);
});

it('draws no bars when one team lacks a value', () => {
  const [results, counts] = comparisonGroups({ winRate: 55.5, threeHit: 9, three: 30 }, { threeHit: 0 });
  expect(results?.rows[0]).toMatchObject({ left: '56%', right: '0%', noBars: true });
  // A hit count of 0 is a value, so the bars stay; only a missing value removes them.
  expect(counts?.rows.find(({ name }) => name === '三分')).toMatchObject({ notes: ['9/30', '-/-'], noBars: false });
});
