import { GOALS, HANDICAP, resultWord } from '../catalog/streak';
import type { StreakSample } from '../catalog/vip-records';

const COLORS: Record<string, string | undefined> = { 0: 'lose', 1: 'draw', 3: 'win' };
const PUSH = '1';

/** A match of a streak as its row shows it. The team that the streak belongs to has the color of the match's result. */
export function sampleRow(sample: StreakSample, kind: number, teamId: number | undefined) {
  const odds = kind === HANDICAP ? sample.oddsAsia : kind === GOALS ? sample.bigsmall : sample.oddsEurope;
  const [, line = '', , code = ''] = odds?.split(';') ?? [];
  const color = COLORS[code] ?? '';
  // Where the handicap or the line was met exactly there is no word.
  const word = color && !(code === PUSH && (kind === HANDICAP || kind === GOALS)) ? resultWord(kind, Number(code)) : '';
  const teamColor = (color && COLORS[sample.oddsEurope?.split(';')[3] ?? '']) || '';
  const isHome = sample.homeId === teamId;
  return {
    ...sample,
    score: sample.score?.[1] ?? '',
    line,
    color,
    word,
    homeColor: isHome ? teamColor : '',
    awayColor: !isHome && sample.awayId === teamId ? teamColor : '',
  };
}
