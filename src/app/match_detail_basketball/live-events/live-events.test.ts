/*
 * Tries the functions behind the live tab on figures small enough to check by hand: the table of
 * periods, the box score and the lines of the score chart. `match` and `change` build the records,
 * and the cases vary the status, the overtimes and the time within a period.
 */
import type { BkMatchDetail } from '../data/bk-match-detail';
import { type BkPlayerRow, getLQDataMax, sortedPlayers, teamRows } from './box-score';
import { marginOf, periodsOf } from './quarters';
import { axisEnd, type BkScoreChange, getTimeStr, placeOf, scoreLines, tickLabel, timeAxis } from './score-lines';

/**
 * Away first. The last two are sums of the quarters: 20 + 21 is 41 at half time, and all four make
 * 82.
 */
const SCORE = ['20:18', '21:25', '19:30', '22:17', '41:43', '82:90'];
/**
 * The markup in the home name is for the last test, which expects it not to reach the tooltip as a
 * tag.
 */
const match = (status: number, extraScore: string[] = [], score = SCORE): BkMatchDetail => ({
  matchId: 1,
  matchTime: 0,
  status,
  score,
  extraScore,
  homeId: 1,
  homeName: '<b>辽宁本钢',
  awayId: 2,
  awayName: '广东',
});

describe('the table of periods', () => {
  // The star marks the period being played. Periods not yet reached show a dash even though
  // `SCORE` has figures for them, and status 9 has three overtimes before any of their scores are
  // in.
  it.each([
    [1, [], 'Q1*20 Q2- Q3- Q4-'],
    [50, [], 'Q120 Q221 Q3- Q4-'],
    [6, ['9:9'], 'Q120 Q221 Q319 Q422 OT19 OT2*-'],
    [9, [], 'Q120 Q221 Q319 Q422 OT1- OT2- OT3-'],
    [-1, ['9:9', '8:4'], 'Q120 Q221 Q319 Q422 OT19 OT28'],
  ])('in status %i with overtimes %o', (status, extra, periods) => {
    const text = periodsOf(match(status, extra)).map(({ name, isOn, away }) => name + (isOn ? '*' : '') + away);
    expect(text.join(' ')).toBe(periods);
  });

  it('has a dash before the match, and for a tie', () => {
    expect(periodsOf(match(0, [], [])).map(({ home }) => home)).toEqual(['-', '-', '-', '-']);
    // The difference is home less away, 98 - 102. A tie has a dash there but keeps its sum.
    expect([marginOf('102:98'), marginOf('80:80'), marginOf(undefined)]).toEqual([
      { difference: -4, sum: 200 },
      { difference: '-', sum: 160 },
      { difference: '-', sum: '-' },
    ]);
  });
});

describe('the box score', () => {
  const player = (playerName: string, fields: Partial<BkPlayerRow>): BkPlayerRow => ({ playerId: playerName, playerName, ...fields });
  // 甲 and 乙 both have 20 points, and 35 minutes put 乙 ahead of the starter. 丙 leads the rebounds
  // with 12 against 2 + 3.
  const away = sortedPlayers(
    [player('甲', { score: 20, playTime: 30, attack: 2, defend: 3 })],
    [player('乙', { score: 20, playTime: 35 }), player('丙', { score: 3, defend: 12 })],
  );

  it('names the best of both teams: with more minutes among equals, and by all rebounds', () => {
    const [points, rebounds] = getLQDataMax(away, [player('丁', { score: 8 })]);
    expect([points?.left, points?.notes?.[0], rebounds?.left, rebounds?.notes?.[0]]).toEqual([20, '乙', 12, '丙']);
    expect(getLQDataMax(away, [])).toEqual([]);
  });

  // Joined as texts, '2' and '10' would make 210 and not 12.
  it('adds up figures that come as texts', () => {
    const team = { attack: '2', defend: '10', shoot: '0' } as unknown as BkPlayerRow;
    expect(teamRows(team, team).filter(({ name }) => ['投篮', '篮板'].includes(name))).toMatchObject([{ left: '0%' }, { left: 12 }]);
  });

  // 41 of 80 is 51.25, shown as 51%. Without a try the share is 0% and the bars are left out.
  it('compares shots by the share that went in, if both teams have tried', () => {
    const [shots, threes] = teamRows({ shootHit: 30, shoot: 60, threeHit: 4, three: 10 }, { shootHit: 41, shoot: 80 });
    expect(shots).toMatchObject({ left: '50%', right: '51%', notes: ['30/60', '41/80'], noBars: false });
    expect(threes).toMatchObject({ left: '40%', right: '0%', notes: ['4/10', '-/-'], noBars: true });
  });
});

describe('the course of the score', () => {
  const change = (quarter: number, currTime: number): BkScoreChange => ({
    changeId: quarter * 1000 + currTime,
    quarter,
    quarterTime: 720,
    currTime: String(currTime),
    homeScore: 80,
    awayScore: 82,
  });

  // Period 3 at 250 s lies at 2 * 720 + 250 = 1690. Each overtime has room for 200: the second
  // starts at 2880 + 200, so 30 s into it is 3110. At 290 s the place stops one short of the end,
  // at 3079, and the label reads 03:19.
  it.each([
    [3, 250, 4, 1690, '第三节 04:10', 2880],
    [5, 95, 4, 2975, '加时1 01:35', 3080],
    [6, 30, 4, 3110, '加时2 00:30', 3280],
    // Longer than the room of an overtime.
    [5, 290, 4, 3079, '加时1 03:19', 3080],
    [5, 10, 2, 1450, '加时1 00:10', 1640],
  ])('places period %i at %i s of %i periods', (quarter, seconds, periods, x, text, end) => {
    const one = change(quarter, seconds);
    const axis = timeAxis([one], periods);
    expect([placeOf(one, axis), getTimeStr(x, axis), axisEnd(axis)]).toEqual([x, text, end]);
  });

  // 2880 is where the fourth period ends: it has no label until there is an overtime, and a single
  // one for two.
  it('names the periods on its axis, the overtimes once', () => {
    const ticks = (last: number): string[] => {
      const axis = timeAxis([change(last, 5)], 4);
      return [0, 720, 1440, 2160, 2880].map(value => tickLabel(value, axis));
    };
    expect(ticks(4)).toEqual(['Q1', 'Q2', 'Q3', 'Q4', '']);
    expect(ticks(6)).toEqual(['Q1', 'Q2', 'Q3', 'Q4', 'OT']);
  });

  // Over, the line carries its last score to 2880; in play the point there is null, which keeps
  // the axis long without a line. The hovered 2165 is 5 s into the fourth period.
  it('runs on to the end once the match is over, and shows names as text', () => {
    type Option = { series: { name: string; data: unknown[] }[]; tooltip: { formatter: (hovered: object[]) => string } };
    const option = (status: number) => scoreLines(match(status), [change(4, 5)], 4, token => token) as unknown as Option;
    expect(option(-1).series[0]?.data.at(-1)).toEqual([2880, 80]);
    expect(option(4).series[0]?.data.at(-1)).toEqual([2880, null]);
    const hovered = option(4).series.map(({ name }) => ({ seriesName: name, value: [2165, 80] }));
    expect(option(4).tooltip.formatter(hovered)).toContain('第四节 00:05<div style="color:--k-win">广东 - 80</div>');
    expect(option(4).tooltip.formatter(hovered)).not.toContain('<b>');
  });
});
