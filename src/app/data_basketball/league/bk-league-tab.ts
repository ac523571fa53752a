/** What a league page shows. Links name the tab by its number. */
export const BkLeagueTab = { schedule: 2, ranking: 3, statistics: 6, teams: 7, players: 8 } as const;

/** Links without a tab, and those to the index that there once was, open the standings. */
export function openingTab(tab: string | null): number {
  return !tab || tab === '1' || tab === 'null' ? BkLeagueTab.ranking : Number(tab);
}
