/*
 * Pins down how a squad's values, counts and positions are put into text and lists, above all at
 * the edges.
 */
import { byPosition, count, playerWorth, squadWorth } from './squad';

describe('values of a squad', () => {
  // 9999 and 10000 lie on either side of the change of unit. 123456 is 12.3456 of the larger one
  // and rounds to 12.35, while "1500.50" is cut.
  it.each([
    [9999, '€9999万', '9999万'],
    [10000, '€1亿', '1亿'],
    [123456, '€12.35亿', '12.35亿'],
    ['1500.50', '€1500万', '1500万'],
    [0, '-', '-'],
    [undefined, '-', '-'],
  ])('%s', (worth, squad, player) => {
    expect([squadWorth(worth).join(''), playerWorth(worth)]).toEqual([squad, player]);
  });

  it('knows no count of -1 or 0', () => {
    expect([-1, 0, 25].map(count)).toEqual(['-', '-', '25']);
  });
});

it('lists a player under each of his positions', () => {
  // The lists come as forwards, midfielders, defenders and keepers. Player 3 has no position and
  // stands in none.
  const lists = byPosition([{ playerId: 1, position: '中场/前锋' }, { playerId: 2, position: '门将' }, { playerId: 3 }]);
  expect(lists.map(({ players }) => players.map(({ playerId }) => playerId))).toEqual([[1], [1], [], [2]]);
});
