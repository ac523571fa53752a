/** How often both teams covered the handicap, in percent. */
export interface WinRates {
  winRate: number;
  loseRate: number;
  homeWinRate: number;
  homeWinRateTong: number;
  awayWinRate: number;
  awayWinRateTong: number;
}

type Suffix = '' | 'Home' | 'HomeTong' | 'Away' | 'AwayTong';

/** Counts of covered, missed and returned handicaps: of their meetings, and of each team's last ten matches. */
export type WinRateCounts = { matchId: number } & Partial<Record<`${'win' | 'lose' | 'go'}PlateNum${Suffix}`, number>>;

/** Goals a match, of all matches and of those at home and away. */
export type GoalAverages = { matchId: number } & Partial<
  Record<`${'home' | 'away'}${'AllAvgScore' | 'AllAvgLost' | 'AvgScore' | 'AvgLost'}`, number>
>;

export function winRates(counts: WinRateCounts): WinRates {
  const share = (part: 'win' | 'lose', suffix: Suffix): number => {
    const of = (kind: 'win' | 'lose' | 'go'): number => counts[`${kind}PlateNum${suffix}`] ?? 0;
    const all = of('win') + of('lose') + of('go');
    return all ? (of(part) / all) * 100 : 0;
  };
  return {
    winRate: share('win', ''),
    loseRate: share('lose', ''),
    homeWinRate: share('win', 'Home'),
    homeWinRateTong: share('win', 'HomeTong'),
    awayWinRate: share('win', 'Away'),
    awayWinRateTong: share('win', 'AwayTong'),
  };
}
