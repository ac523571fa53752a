/*
 * Checks how players are grouped by position and how level values share a place.
 */
import { sharedPlaces } from '../../figures/places';
import { rosterGroups } from './roster';

describe('the players of a team', () => {
  it('all have a place in the roster, whatever their position is called', () => {
    const positions = ['前锋/后卫', '', '中锋', '领队', '后卫/前锋', '后卫'];
    // The index serves as playerId, so 0 and 4, whose positions mirror each other, land in one
    // group.
    const groups = rosterGroups(positions.map((position, playerId) => ({ playerId, position })));
    expect(groups.map(({ position, players }) => [position, players.map(({ playerId }) => playerId)])).toEqual([
      ['中锋', [2]],
      ['后卫', [5]],
      ['后卫/前锋', [0, 4]],
      ['-', [1]],
      ['领队', [3]],
    ]);
  });

  it('share a place when they are level', () => {
    // The text 25 is level with the number, and the place after two seconds is 4.
    expect(sharedPlaces([30, 25, '25', 20])).toEqual([1, 2, 2, 4]);
  });
});
