/*
 * Reshapes a search answer into blocks for leagues, teams and players, in that order. Each row
 * carries the target that a tap opens, so that all three kinds can be shown and opened alike.
 */
import type { Id } from '@app/core/sports/sport';

/** What was found; each list may be missing. */
export interface SportDataSearchResult {
  leagues?: { leagueId: Id; leagueName?: string; country?: string; logo?: string }[];
  teams?: { teamId: Id; teamName?: string; tleagueId?: Id; tleagueName?: string }[];
  players?: { playerId: Id; playerName?: string; pleagueId?: Id; pteamName?: string }[];
}

/** What a tap opens. */
export interface SearchTarget {
  /** 1 a league, 2 a team, 3 a player. */
  levelType?: Id;
  id?: Id;
  /**
   * For teams and players the league they belong to, if known; for a found league the same value
   * as id.
   */
  leagueId?: Id;
  name?: string;
  leagueName?: string;
  logo?: string;
}

export interface FoundBlock {
  heading: string;
  ofWhat: string;
  rows: { name?: string; of: string; target: SearchTarget }[];
}

/**
 * Missing lists count as empty, and the final filter drops blocks without rows. A missing country,
 * league or team name shows as a dash. A falsy league id becomes undefined, so that a later ?? can
 * replace it.
 */
export function foundBlocks({ leagues = [], teams = [], players = [] }: SportDataSearchResult): FoundBlock[] {
  return [
    {
      heading: `共查询到${leagues.length}项赛事`,
      ofWhat: '隶属国家',
      rows: leagues.map(row => ({ name: row.leagueName, of: row.country || '-', target: { ...row, levelType: 1, id: row.leagueId } })),
    },
    {
      heading: `共查询到${teams.length}支球队`,
      ofWhat: '隶属联赛',
      rows: teams.map(({ teamId, teamName, tleagueId, tleagueName }) => ({
        name: teamName,
        of: tleagueName || '-',
        target: { levelType: 2, id: teamId, leagueId: tleagueId || undefined },
      })),
    },
    {
      heading: `共查询到${players.length}个球员`,
      ofWhat: '隶属球队',
      rows: players.map(({ playerId, playerName, pleagueId, pteamName }) => ({
        name: playerName,
        of: pteamName || '-',
        target: { levelType: 3, id: playerId, leagueId: pleagueId || undefined },
      })),
    },
  ].filter(({ rows }) => rows.length);
}
