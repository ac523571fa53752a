/*
 * Checks that a filter, turned into marked options and back again, keeps what really narrows the
 * list, and that leagues are grouped by letter. Both directions use the same `options`, since
 * marks are compared by object and not by id.
 */
import { groupWithFirstLetter, listsOf, optionsOf } from './filter-choice';

const league = (id: number, name: string, groupName = '', isHot = false) => ({ id, name, matchCount: 1, groupName, isHot });
const line = (handicap: string) => ({ handicap, matchCount: 1 });
const options = {
  leagueList: [league(1, '巴甲', 'B'), league(2, '英超', 'Y', true), league(3, '阿甲', 'A'), league(4, '友谊赛')],
  asiaList: [line('平手'), line('半球')],
  bigsmallList: [line('2.5')],
};
const none = { leagueIdList: [], asiaList: [], bigsmallList: [] };

describe('choice of leagues and lines', () => {
  // '平手' is one of two lines and stays, whereas '2.5' is the only one of its kind, so choosing it
  // comes back as an empty list.
  it.each([
    ['nothing chosen', none, none],
    ['ids as texts', { ...none, leagueIdList: ['2', '3'] }, { ...none, leagueIdList: [2, 3] }],
    ['all of a kind', { leagueIdList: [1, 2, 3, 4], asiaList: ['平手'], bigsmallList: ['2.5'] }, { ...none, asiaList: ['平手'] }],
    ['a league that is not played today', { ...none, leagueIdList: [9, 1] }, { ...none, leagueIdList: [1] }],
  ])('%s', (_, filter, lists) => {
    expect(listsOf(optionsOf(filter, options), options)).toEqual(lists);
  });

  it('groups leagues by letter, the main ones first and once more under their own', () => {
    const groups = groupWithFirstLetter(options.leagueList).map(({ name, options }) => [name, ...options]);
    // The friendly has an empty `groupName` and falls under 'other', whose 'o' sorts after the
    // capital letters.
    const [ba, ying, a, friendly] = options.leagueList;
    expect(groups).toEqual([
      ['主流', ying],
      ['A', a],
      ['B', ba],
      ['Y', ying],
      ['other', friendly],
    ]);
  });
});
