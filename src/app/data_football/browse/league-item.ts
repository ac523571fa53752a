/** A league or cup in lists to choose from. */
export interface LeagueItem {
  id: number | string;
  logo?: string | null;
  name: string;
}
