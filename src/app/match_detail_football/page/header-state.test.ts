/*
 * Runs headerState on hand-made football records and compares the plain object it returns, so no
 * Angular test bed is needed. The builder derives the score fields with scoresOf from the same
 * list that it stores, so both views of the score agree within a record. The last case leaves the
 * header aside and tests scoresOf together with noteText.
 */
import { type FtMatchDetail, noteText, scoresOf } from '../ft-match-detail';
import { headerState } from './header-state';

const match = (matchStatus: number, score: string[] = ['1:0', '2:1', '', ''], elapsedTime?: number | string): FtMatchDetail => ({
  leagueMatchId: 1,
  matchTime: 0,
  homeTeamName: '阿森纳',
  awayTeamName: '布莱顿',
  matchStatus,
  elapsedTime,
  score,
  ...scoresOf(score),
});

describe('the header of a football match', () => {
  it.each([
    [0, '未开赛'],
    [3, '比赛中断'],
    [7, '腰斩'],
    [8, '推迟'],
  ])('shows the kick-off in status %i, and "%s"', (status, mark) => {
    expect(headerState(match(status))).toMatchObject({ isBefore: true, isPlaying: false, mark, minute: '', parts: [], small: undefined });
  });

  it('tells of a match called off in place of its score', () => {
    const now = headerState(match(4));
    expect([now?.isBefore, now?.mark, now?.score]).toEqual([false, '比赛取消', undefined]);
  });

  it.each([
    [12, 67, "67'"],
    [14, '比赛中-中场', '比赛中-中场'],
    [2, 90, ''],
  ])('gives the minute in status %i at %s as "%s"', (status, elapsed, minute) => {
    // The undefined score takes the builder's default, whose second entry '2:1' is the whole
    // score; the side at place 1 has fewer goals, hence behind 1.
    expect(headerState(match(status, undefined, elapsed))).toMatchObject({ minute, score: { goals: [2, 1], behind: 1 } });
  });

  it('adds extra time and penalties once they have a score', () => {
    const now = headerState(match(9, ['1:0', '1:1', '2:2', '4:3'], 120));
    // The whole score is '1:1' here: extra time and penalties do not decide who is behind.
    expect(now?.score?.behind).toBeUndefined();
    expect(now?.parts.map(({ name, goals, isLive }) => `${name}${goals}${isLive ? '!' : ''}`)).toEqual([
      '半[1-0]',
      '加时[2-2]',
      '点[4-3]!',
    ]);
  });

  it('counts extra time only when the note names it, or there is none to read', () => {
    const counts = (note?: string): boolean | undefined => scoresOf(['', '1:1', '2:1'], noteText(note)).haveJs;
    expect([undefined, 'no JSON', '{"note":"90分钟[1-1],120分钟[2-1]"}', '{"note":"90分钟[1-1]"}'].map(counts)).toEqual([
      true,
      true,
      true,
      false,
    ]);
  });
});
