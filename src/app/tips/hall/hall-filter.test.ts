/*
 * Checks the plain functions behind the tip hall: the filter an address word opens with, the
 * change of sorting with the play, and the marking of leagues. They get all they need as
 * arguments, so neither page nor service is set up.
 */
import { firstFilter, sortName, withPlayType } from './hall-filter';
import { chosenLeagues, type LeagueMarks, markLeagues, toggleLeague } from './league-marks';

const filter = firstFilter(1, 'dg', false);

it('sorts tips on two matches by returns instead of hits, and goes back', () => {
  const two = withPlayType({ ...filter, sortType: 1 }, 'GG_2_1');
  expect([two.sortType, sortName(two.sortType)]).toEqual([2, '返奖率']);
  expect(withPlayType(two, 'all').sortType).toBe(1);
  // Sorting 8 is neither hits nor returns, so it survives both changes.
  expect(withPlayType(withPlayType(filter, 'GG_2_1'), 'all').sortType).toBe(8);
});

// "yp" opens its play though it has no label and so no tab; "rfsf" is a basketball word and falls
// back to "all" in sport 1.
it.each([
  [1, 'dg', '4071&4076'],
  [1, 'yp', '4078'],
  [1, 'rfsf', 'all'],
  [2, 'rfsf', '4062'],
  [2, undefined, 'all'],
])('opens sport %i at %s', (sport, word, playType) => expect(firstFilter(sport, word, false).playType).toBe(playType));

describe('leagues', () => {
  // 20 and 23 belong to the big ones, 106 doesn't.
  const leagues = [20, 23, 106].map(index => ({ index, description: String(index) }));
  const none: LeagueMarks = { marked: new Set(), by: 'others' };
  const chosen = (marks: LeagueMarks): string[] => chosenLeagues(marks, leagues);

  it('are all meant when all or none are marked', () => {
    expect([chosen(none), chosen(markLeagues('all', none, leagues))]).toEqual([[], []]);
  });

  it('can be the big ones, with another beside them', () => {
    const big = markLeagues('big', none, leagues);
    expect(chosen(big)).toEqual(['20', '23']);
    expect(chosen(markLeagues('others', big, leagues))).toEqual(['106']);
    // The result follows the order of the list, not the order of marking.
    expect(chosen(toggleLeague(toggleLeague(big, '20'), '106'))).toEqual(['23', '106']);
    // Marking the big ones twice in a row clears them.
    expect(markLeagues('big', big, leagues).marked.size).toBe(0);
  });
});
