/*
 * Checks how samples are chosen by leagues and number, what unreadable data gives, and how moments
 * are named.
 */
import { ALL_MATCHES, LEAGUES, momentName, samplesOf } from './same-odds';

const dataList = [
  { matchId: 1, leagueId: 20, leagueName: '英超' },
  { matchId: 2, leagueId: 21, leagueName: '英冠' },
  { matchId: 3, leagueId: 22, leagueName: '德甲' },
];
const moment = { dataJson: JSON.stringify({ matchList: { dataList } }) };

it.each([
  [LEAGUES.all, ALL_MATCHES, [1, 2, 3]],
  [LEAGUES.big, ALL_MATCHES, [1, 3]],
  [LEAGUES.same, ALL_MATCHES, [2]],
  [LEAGUES.all, 2, [1, 2]],
])('leaves what leagues %i and number %i ask for', (leagues, count, ids) => {
  // The match's own league is 21, so the choice of the same league leaves only the second sample.
  expect(samplesOf(moment, leagues, 21, count).map(({ matchId }) => matchId)).toEqual(ids);
});

// The first two make reading throw, while the last two parse but lack a list.
it.each(['', 'null', '{}', '{"matchList":{}}'])('finds nothing in %j', dataJson => {
  expect(samplesOf({ dataJson }, LEAGUES.all, 1, 50)).toEqual([]);
});

it('names the moments', () => expect([0, 1, 2].map(index => momentName(index, 3))).toEqual(['初始', '第1次', '即时']));
