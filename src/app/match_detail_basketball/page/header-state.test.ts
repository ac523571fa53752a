/*
 * Checks how headerState turns a status and a score list into the texts of the header, both for
 * the open and the folded form.
 */
import type { BkMatchDetail } from '../data/bk-match-detail';
import { headerState } from './header-state';

/**
 * The half-time score stands at place 4 and the whole at place 5, away first. Only the home team
 * has a rank, so both forms of the side label occur.
 */
const match = (status: number, score = ['', '', '', '', '51:49', '99:100']): BkMatchDetail => ({
  matchId: 1,
  matchTime: 0,
  status,
  score,
  remainTime: '03:12',
  homeId: 1,
  homeName: '辽宁',
  homeRank: 1,
  awayId: 2,
  awayName: '广东',
});

// An undefined folded text belongs to the early returns, which leave small out; -10 goes past them
// and gets an empty one.
it.each([
  [0, '未开赛', '', undefined],
  [-2, '待定', '', undefined],
  [-4, '比赛取消', '', undefined],
  [3, '第三节', '03:12', '99:100'],
  [50, '中场', '', '99:100'],
  [-1, '已完场', '', '99-100'],
  [-3, '中断', '', '99-100'],
  [-10, '删除', '', ''],
])('shows status %i as "%s %s", folded as %s', (status, mark, minute, small) => {
  const now = headerState(match(status));
  expect([now.mark, now.minute, now.small]).toEqual([mark, minute, small]);
});

it('has the away side left, and counts the difference from the home side', () => {
  const { teams, score, parts } = headerState(match(4));
  expect(teams.map(({ name, rank }) => `${name} ${rank}`)).toEqual(['广东 客', '辽宁 主 [1]']);
  expect(score).toEqual({ goals: [99, 100], behind: 0 });
  expect(parts.map(({ name, goals }) => name + goals).join()).toBe('半(51:49),差(1),总(199)');
  expect(headerState(match(2)).parts.map(({ name }) => name)).toEqual(['差', '总']);
});
