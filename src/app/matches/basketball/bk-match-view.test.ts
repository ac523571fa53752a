/*
 * Checks bkMatchView as a pure function, together with the real helpers it calls. One complete
 * record and one set of list options serve as the base, and each case overrides just the fields it
 * is about, so an expectation that doesn't mention a field relies on that base.
 */
import { describe, expect, it } from 'vitest';

import type { MatchRow } from '../data/match-records';
import type { MatchViewOptions } from '../row/match-view';
import { bkMatchView } from './bk-match-view';

/**
 * A followed match in its second quarter, with the away side supported. The quarters add up to the
 * total: 20 + 36 = 56 away, 25 + 35 = 60 home.
 */
const MATCH: MatchRow = {
  matchId: 1,
  status: 2,
  remainTime: '07:32',
  matchDate: '2027-03-06',
  matchTime: '19:35',
  matchNoCn: '周六301',
  leagueName: 'CBA',
  stageName: '常规赛',
  awayName: '广东宏远',
  awayRank: 3,
  homeName: '北京首钢',
  homeRank: 5,
  score: ['20:25', '36:35', '', '', '56:60', '56:60'],
  isFollow: true,
  followFeatures: { homeAway: 2, features: '' },
  oddsLet: '0.85;-3.5;0.95',
  bigsmall: '0.90;215.5;0.90',
  oddsEurope: '2.10;1.70',
};

const tab = (oddsType: number) => ({ provider: { description: '', oddsCompany: 0 }, oddsType });
const setting = { settingByTab: { 0: tab(1), 406: tab(2) }, changed: false, stickFocusMatches: true, showRank: true };
const DAY_LIST: MatchViewOptions = { game: 0, setting, showOdds: true, withNotes: false };

/**
 * Overrides are shallow: a nested value such as followFeatures or setting is replaced whole.
 */
const view = (match: Partial<MatchRow> = {}, options: Partial<MatchViewOptions> = {}) =>
  bkMatchView({ ...MATCH, ...match }, { ...DAY_LIST, ...options });

describe('a basketball row', () => {
  it('names the away side first, also in the score', () => {
    const { left, right, score, points } = view();
    expect([left.rank, left.name, score, right.name, right.rank]).toEqual(['[3]', '广东宏远', ['56', '60'], '北京首钢', '[5]']);
    expect(points).toBe('分差:4 总分:116');
  });

  // Here `middle` stands for two things: the ending of the score's class where a score is shown,
  // otherwise the text between the teams.
  it.each([
    { status: 0, state: '未开赛', middle: 'VS' },
    { status: 2, state: '第二节 07:32', middle: 'live' },
    { status: 5, state: '加时1 07:32', middle: 'live' },
    { status: 50, state: '中场', middle: 'live' },
    { status: -1, state: '完场', middle: 'final' },
    { status: -2, state: '待定', middle: 'VS' },
    { status: -3, state: '中断', middle: 'final' },
    { status: -4, state: '比赛取消', middle: 'VS' },
    { status: -5, state: '推迟', middle: 'VS' },
    { status: -10, state: '', middle: '' },
    { status: -11, state: '', middle: '' },
  ])('tells status $status as "$state"', ({ status, state, middle }) => {
    // The score fields are taken apart from the rest because which of them counts depends on the
    // status.
    const { score, scoreClass, versus, points, ...row } = view({ status });
    expect(row.state).toBe(state);
    expect(score ? scoreClass : versus).toBe(score ? `k-score is-${middle}` : middle);
    // The base record has a total, so points must appear exactly when the score does.
    expect(!!points).toBe(!!score);
  });

  // Games come as text and as numbers, since both must find the same tab; -1 is expected to use
  // the odds kind of tab 0.
  it.each([
    { game: '0', oddsType: 1, odds: ['0.85', '主-3.5', '0.95'] },
    { game: -1, oddsType: 1, odds: ['0.85', '主-3.5', '0.95'] },
    { game: '406', oddsType: 2, odds: ['0.90', '215.5', '0.90'] },
    { game: 0, oddsType: 3, odds: ['2.10', '', '1.70'] },
  ])('shows odds of kind $oddsType on game $game', ({ game, oddsType, odds }) => {
    // Puts the odds kind under test into the tab that the game reads and leaves the other tab as
    // it was.
    const settingByTab = { ...setting.settingByTab, [Number(game) === 406 ? 406 : 0]: tab(oddsType) };
    const options = { game, setting: { ...setting, settingByTab } };
    expect(view({}, options).odds).toEqual(odds);
    expect(view({}, { ...options, showOdds: false }).odds).toEqual([]);
    expect(view({ oddsLet: undefined, bigsmall: undefined, oddsEurope: undefined }, options).odds).toEqual([]);
  });

  it('numbers the matches of the lottery only', () => {
    expect(view({}, { game: '406' }).when).toBe('周六301 · 03-06 19:35');
    expect(view().when).toBe('03-06 19:35');
  });

  it('leaves out the stage of a friendly, and names the score of a series', () => {
    expect(view({ middle: 1, bigScore: '2-1' })).toMatchObject({ cup: '中立场 CBA 常规赛', cupScore: '大比分 2-1' });
    expect(view({ leagueName: '国际友谊赛' }).cup).toBe('国际友谊赛');
  });

  // The base note has homeAway 2, the away side, which stands on the left; without withNotes the
  // same note marks nobody.
  it('marks the supported team among the followed matches', () => {
    const { left, right } = view({}, { withNotes: true });
    expect([left.mine, right.mine, view().left.mine]).toEqual([true, false, false]);
  });
});
