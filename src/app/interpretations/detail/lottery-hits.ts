import type { JieduRace } from '../jiedu-info';

/** The plans that an expert makes for the fourteen matches: the one with the fewest picks first. */
const PLANS = [
  { name: '精选', field: 'handpickValues' },
  { name: '缩水', field: 'shrinkValues' },
  { name: '大复式', field: 'values' },
] as const;

/** A match that wasn't played counts as a hit for everyone. */
export const isHit = (sign: string, scoreStatus: string | undefined): boolean =>
  !!scoreStatus && (scoreStatus.includes('*') || scoreStatus === sign);

/** The plan that hit the most matches; of equals the one with the fewest picks. Nothing before the first hit. */
export function bestPlan(races: readonly (JieduRace | string)[]): { name: string; hits: number } | undefined {
  const played = races.filter(race => typeof race !== 'string');
  const counted = PLANS.map(({ name, field }) => {
    const hits = played.filter(race => [...(race[field] ?? '')].some(sign => isHit(sign, race.scoreStatus))).length;
    return { name, hits };
  });
  const most = Math.max(...counted.map(({ hits }) => hits));
  return most > 0 ? counted.find(({ hits }) => hits === most) : undefined;
}
