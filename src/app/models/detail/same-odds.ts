import type { PredictionMoment, SameOddsSample } from '../catalog/detail-records';

export const LEAGUES = { big: 1, same: 2, all: 3 } as const;
const BIG_LEAGUES = ['英超', '西甲', '法甲', '德甲', '意甲'];
export const ALL_MATCHES = 9999;

/** The samples of one moment that a choice of leagues and number leaves. A moment that can't be read has none. */
export function samplesOf(moment: PredictionMoment | undefined, leagues: number, leagueId: number, count: number): SameOddsSample[] {
  return read(moment)
    .filter(
      sample =>
        leagues === LEAGUES.all ||
        (leagues === LEAGUES.same ? String(sample.leagueId) === String(leagueId) : BIG_LEAGUES.includes(sample.leagueName)),
    )
    .slice(0, count);
}

function read(moment: PredictionMoment | undefined): SameOddsSample[] {
  try {
    const { matchList } = JSON.parse(moment?.dataJson ?? '') as { matchList?: { dataList?: SameOddsSample[] } };
    return matchList?.dataList ?? [];
  } catch {
    return [];
  }
}

export const momentName = (index: number, count: number): string => (index === 0 ? '初始' : index === count - 1 ? '即时' : `第${index}次`);
