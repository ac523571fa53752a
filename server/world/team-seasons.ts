import type { League, Team } from './leagues.ts';
import { resultsOf, seasonMatches, tablesOf, tableStage, type SeasonEntry } from './league-seasons.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';

/** A season of one of the competitions that a team plays. */
export interface TeamSeasonEntry {
  league: League;
  season: SeasonEntry;
  isCurrent: boolean;
}

const SEASONS = 6;

/** The newest season first; in each the cups before the team's own league. */
export function seasonsOfTeam(sports: Sports, team: Team): TeamSeasonEntry[] {
  const leagues = sports.leagues.filter(({ teams }) => teams.includes(team)).reverse();
  return leagues
    .flatMap(league =>
      sports
        .seasons(league, SEASONS)
        .map((season, ago) => ({ league, season: { ...season, flag: 0 as const, part: league.name }, isCurrent: !ago })),
    )
    .sort((one, other) => other.season.name.slice(0, 4).localeCompare(one.season.name.slice(0, 4)));
}

/** In the order of their kick-offs. */
export function matchesOfTeam(sports: Sports, team: Team, seasons: TeamSeasonEntry[]): Match[] {
  return seasons
    .flatMap(({ league, season }) => seasonMatches(sports, league, season))
    .filter(({ home, away }) => home === team || away === team)
    .sort((one, other) => one.kickOff - other.kickOff);
}

/** Where a team ended the seasons that had a table, the newest first; the running one counts as it stands. */
export function ranksOfTeam(sports: Sports, team: Team): { entry: TeamSeasonEntry; rank: number; teams: number }[] {
  return seasonsOfTeam(sports, team).flatMap(entry => {
    if (!tableStage(entry.league) || !resultsOf(sports, entry.league, entry.season).length) return [];
    return tablesOf(sports, entry.league, entry.season, {}).flatMap(({ rows }) => {
      const row = rows.find(one => one.team === team);
      return row ? [{ entry, rank: row.rank, teams: rows.length }] : [];
    });
  });
}
