/** Where a team ended a season of a league. */
export interface RankEntry {
  leagueId: number | string;
  leagueName?: string;
  leagueLogo?: string;
  seasonName?: string;
  /** How many teams were in it. */
  teamNums: number;
  rank: number;
}

/** The height of the band that each league has. */
export const BAND = 10;

export interface RankPoints {
  /** From the top band to the lowest. */
  leagues: RankEntry[];
  heights: number[];
  seasons: string[];
}

export function rankPoints(history: readonly RankEntry[]): RankPoints {
  const leagues = [...new Map([...history].reverse().map(entry => [String(entry.leagueId), entry])).values()].sort((one, other) =>
    String(one.leagueId) < String(other.leagueId) ? -1 : 1,
  );
  const bandOf = ({ leagueId }: RankEntry): number =>
    leagues.length - 1 - leagues.findIndex(league => String(league.leagueId) === String(leagueId));
  return {
    leagues,
    heights: history.map(entry => ((entry.teamNums - entry.rank) / entry.teamNums) * BAND + BAND * bandOf(entry)),
    seasons: history.map(({ seasonName = '' }) =>
      seasonName.includes('-') ? `${seasonName.slice(2, 4)}/${seasonName.slice(7, 9)}` : seasonName,
    ),
  };
}
