/*
 * Checks a match row's text for both sports: which side comes first, names cut to seven
 * characters, and a dash in place of the score while the state is empty.
 */
import { searchMatchView } from './match-view';

const match = { leagueMatchId: 1, matchTime: 0, leagueName: '', homeTeamName: '主队', awayTeamName: '客队的名字一共九个字', score: '3:1' };

it.each([
  [1, 0, '未开赛 主队 - 客队的名字一共'],
  [1, 14, '比赛中-中场 主队 3is-live1 客队的名字一共'],
  [1, 8, '推迟 主队 - 客队的名字一共'],
  [2, 50, '中场 客队的名字一共 1is-live3 主队'],
  [2, -1, '已完场 客队的名字一共 1is-final3 主队'],
])('shows a match of sport %i in state %i', (sport, matchStatus, text) => {
  const { status, state, first, last } = searchMatchView({ ...match, matchStatus }, sport);
  expect(`${status} ${first.name} ${state ? first.score + state + last.score : '-'} ${last.name}`).toBe(text);
});
