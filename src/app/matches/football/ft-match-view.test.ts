/*
 * Pins down what a football row shows, by comparing the view of one sample match with expected
 * texts. A helper lays changed fields over the sample and changed options over a plain day list,
 * so each case names just what differs. The tables go through statuses, competition names and
 * extra time; the later tests cover odds colours, ranks, cards and notes.
 */
import type { MatchRow } from '../data/match-records';
import { getOddsColorNum } from '../data/odds-color';
import type { MatchViewOptions } from '../row/match-view';
import type { FtListSetting } from '../settings/setting-service';
import { ftMatchView } from './ft-match-view';

/**
 * A match in play at 2:1 after 1:0, with every kind of odds but bigsmall. The away rank of 0 is
 * there to show that a zero is left blank.
 */
const MATCH: MatchRow = {
  matchId: 1,
  status: 12,
  elapsedTime: 67,
  matchDate: '2027-03-06',
  matchTime: '19:35',
  matchNoCn: '周六001',
  leagueName: '英超',
  leagueType: 1,
  round: 12,
  homeName: '阿森纳',
  awayName: '布莱顿',
  homeRank: 3,
  awayRank: 0,
  score: ['1:0', '2:1'],
  corner: '5-3',
  card: ['1-0', '0-2'],
  oddsEurope: '1.50;3.80;6.00',
  oddsAsia: '0.90;-0.5/1;0.95',
  oddsBeidan: '1;2;3;-1',
};

/**
 * The oddsType is what matters to these tests; the provider merely fills the shape.
 */
const tab = (oddsType: number) => ({ provider: { description: '', oddsCompany: 0 }, oddsType });
/**
 * Keyed by game code: 0 and 401 show the European odds, 405 the Asian ones.
 */
const setting = { settingByTab: { 0: tab(1), 401: tab(1), 405: tab(2) }, showRank: true, showYcard: true } as Partial<FtListSetting>;
const DAY_LIST = { game: 0, setting, showOdds: true, withNotes: false } as MatchViewOptions<FtListSetting>;

/**
 * Both merges are shallow, so an option such as setting is replaced as a whole; a case that
 * changes one flag has to spread the old setting itself.
 */
const view = (match: Partial<MatchRow> = {}, options: Partial<MatchViewOptions<FtListSetting>> = {}) =>
  ftMatchView({ ...MATCH, ...match }, { ...DAY_LIST, ...options });

describe('a football row', () => {
  it.each([
    { status: 12, state: "67'", middle: '2-1', points: '(1-0)', corner: '5-3' },
    { status: 11, state: "67'", middle: '2-1', points: '', corner: '5-3' },
    { status: 14, state: '中场', middle: '2-1', points: '(1-0)', corner: '5-3' },
    { status: 9, state: '点球决胜', middle: '2-1', points: '', corner: '' },
    { status: 2, state: '完场', middle: '2-1', points: '(1-0)', corner: '5-3' },
    { status: 0, state: '未开赛', middle: 'VS', points: '', corner: '' },
    { status: 1, state: '比赛中', middle: 'VS', points: '', corner: '' },
    { status: 3, state: '比赛中断', middle: 'VS', points: '', corner: '' },
    { status: 4, state: '比赛取消', middle: 'VS', points: '', corner: '' },
    { status: 8, state: '推迟', middle: 'VS', points: '', corner: '' },
    { status: 99, state: '', middle: 'VS', points: '', corner: '' },
  ])('tells how a match of status $status stands', ({ status, ...texts }) => {
    const { state, score, versus, points, corner } = view({ status });
    // The view leaves score undefined when there is none to show, and the versus text then takes
    // its place. Joining with a dash turns ['2', '1'] into "2-1".
    expect({ state, middle: score?.join('-') ?? versus, points, corner }).toEqual(texts);
  });

  // The round counts when it is a number: '12' as text is dropped. A friendly loses its stage and
  // round, and broken JSON adds nothing instead of throwing.
  it.each<[Partial<MatchRow>, string]>([
    [{}, '英超 第12轮'],
    [{ round: '12' }, '英超'],
    [{ leagueType: 2, stageName: '决赛', middle: 1 }, '中立场 英超 决赛'],
    [{ leagueName: '国际友谊赛', stageName: '决赛' }, '国际友谊赛'],
    [{ relatedJson: '{"round":"首回合","finalScore":"2:0"}' }, '英超 第12轮 首回合2-0'],
    [{ relatedJson: '{broken' }, '英超 第12轮'],
  ])('names the competition of %j', (match, text) => {
    const { cup, cupScore } = view(match);
    expect(cup + cupScore).toBe(text);
  });

  // A score holds half time, ninety minutes, extra time and penalties, in that order. The winner
  // is named once the match is over, so the first case ends without one.
  it.each<[Partial<MatchRow>, string]>([
    [{ status: 13, score: ['', '1:1', '2:1'] }, '90分钟[1-1]，加时[2-1]'],
    [{ status: 2, score: ['', '1:1', '', '4:5'] }, '90分钟[1-1]，点球[4-5]，布莱顿胜'],
    [{ status: 2 }, ''],
  ])('tells how it went on after ninety minutes: %j', (match, text) => expect(view(match).extra).toBe(text));

  it('colours only the odds that came out, and only in the fourteen-match game', () => {
    const colours = (score: string, match: Partial<MatchRow> = {}) =>
      view({ status: 2, score: ['', score], ...match }, { game: 401 }).oddsClass.join();
    // The odds rise from home to away, so each outcome has its own rank. The 10:9 case would fail
    // if goals were compared as text, where "10" comes before "9".
    expect([colours('2:1'), colours('1:1'), colours('1:2'), colours('10:9')]).toEqual([
      'is-first,,',
      ',is-second,',
      ',,is-last',
      'is-first,,',
    ]);
    // Status 9 has no outcome to colour, which leaves three empty classes; another game gets no
    // classes at all, so both joins differ.
    expect([colours('2:1', { status: 9 }), view({ status: 2 }, { game: 407 }).oddsClass.join('')]).toEqual([',,', '']);
    const results = ['2:1', '0:1', '1:1', '3:0'].map(score => ({ ...MATCH, score: ['', score] }));
    // Two home wins fall on the lowest odds, the draw on the middle and the away win on the
    // highest. The match of status 0 has no result and isn't counted.
    expect(getOddsColorNum([...results, { ...MATCH, status: 0 }])).toEqual([2, 1, 1, 0]);
  });

  it('shows ranks, cards, odds and the supported team as the settings and the list want them', () => {
    const { left, right } = view();
    expect([left.rank, left.red, left.yellow, right.rank, right.red, right.yellow]).toEqual(['[3]', '1', '', '', '', '2']);
    const plain = view({}, { setting: { ...setting, showRank: false, showYcard: false } as FtListSetting });
    expect([plain.left.rank, plain.right.yellow]).toEqual(['', '']);
    expect(view({ status: 0 }, { game: 405 })).toMatchObject({ versus: '-1', odds: ['0.90', '受半/一', '0.95'] });
    expect(view({}, { showOdds: false }).odds).toEqual([]);
    // The supported side is the away one, yet it is marked only when the list also wants notes.
    const followed: Partial<MatchRow> = { isFollow: true, followFeatures: { homeAway: 2, features: '看下半场' } };
    expect([view(followed).right.mine, view(followed, { withNotes: true }).right.mine]).toEqual([false, true]);
  });
});
