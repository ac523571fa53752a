/** What a league page shows. Links name the tab by its number. */
export const LeagueDataTab = {
  LeagueDataIndex: 1,
  LeagueDataSchedule: 2,
  LeagueDataScore: 3,
  LeagueDataStatistics: 4,
  LeagueDataTeam: 5,
  LeagueDataPlayers: 6,
} as const;
export type LeagueDataTab = (typeof LeagueDataTab)[keyof typeof LeagueDataTab];

export const isLeagueDataTab = (tab: unknown): boolean => (Object.values(LeagueDataTab) as number[]).includes(Number(tab));
