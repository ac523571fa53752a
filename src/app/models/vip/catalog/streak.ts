import type { StreakRecord } from './vip-records';

export const HANDICAP = 8;
export const GOALS = 9;

/** How long one team has had the same result. */
export interface Streak {
  /** Such as "主队连胜". */
  text: string;
  now: number;
  /** The longest that it ever had. */
  record: number;
  /** 3, 1 or 0. */
  result: number;
}

export function resultWord(kind: number, result: number): string {
  if (kind === HANDICAP) return result === 0 ? '输' : '赢';
  if (kind === GOALS) return result === 0 ? '小球' : '大球';
  return result === 0 ? '负' : result === 1 ? '平' : '胜';
}

/** The streaks that a record tells of: one team's when only that team has one, else both. */
export function streaksOf(record: StreakRecord, kind: number): Streak[] {
  const market = kind === HANDICAP ? 'Asia' : kind === GOALS ? 'Bs' : '';
  const streak = (side: 'home' | 'away'): Streak => {
    const result = record[`${side}${market}Type`] ?? 0;
    return {
      text: `${side === 'home' ? '主' : '客'}队连${kind === GOALS ? '续' : ''}${resultWord(kind, result)}`,
      now: record[`${side}${market}NowNum`] ?? 0,
      record: record[`${side}${market}ExtremeNum`] ?? 0,
      result,
    };
  };
  const [home, away] = [streak('home'), streak('away')];
  if (!home.now === !away.now) return [home, away];
  return [home.now ? home : away];
}
