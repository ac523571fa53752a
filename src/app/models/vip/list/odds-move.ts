/** An abnormal move of the odds, which stand here times 10000. The outcome is 0 away win, 1 draw, else home win. */
export type OddsMove = Record<
  'homeAway' | 'firstHomeWin' | 'firstDraw' | 'firstAwayWin' | 'homeWin' | 'draw' | 'awayWin' | 'changeValue',
  number
> & { updateTime?: number };

const odds = (value: number): string => (value / 10_000).toFixed(2);

export function oddsMove(move: OddsMove) {
  const [word, first, now] =
    move.homeAway === 0
      ? ['客胜', move.firstAwayWin, move.awayWin]
      : move.homeAway === 1
        ? ['平', move.firstDraw, move.draw]
        : ['主胜', move.firstHomeWin, move.homeWin];
  const rose = now > first;
  return {
    rows: [
      { title: '初始', odds: [move.firstHomeWin, move.firstDraw, move.firstAwayWin].map(odds) },
      { title: '即时', odds: [move.homeWin, move.draw, move.awayWin].map(odds) },
    ],
    first: odds(first),
    now: odds(now),
    rose,
    text: `${word}${rose ? '升' : '降'}${Math.round(100 * move.changeValue)}%`,
    updateTime: move.updateTime,
  };
}
