import type { League, Team } from './leagues.ts';
import { bestOf, resultsOf, seasonMatches, tablesOf, tableStage, type SeasonEntry } from './league-seasons.ts';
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

export interface Title {
  honor: string;
  league: League;
  /** Names of seasons, the newest first. */
  seasons: string[];
}

/** What a team has won, or lost at the very end, in these seasons. */
export function titlesOf(sports: Sports, team: Team, entries = seasonsOfTeam(sports, team)): Title[] {
  const places = entries.map(entry => ({ ...entry, place: bestOf(sports, entry.league, entry.season).indexOf(team) }));
  const won = places.filter(({ place }) => place >= 0);
  const titles = Map.groupBy(won, ({ league, place }) => `${league.name}${place ? '亚军' : '冠军'}`);
  return [...titles].flatMap(([honor, of]) => (of[0] ? { honor, league: of[0].league, seasons: of.map(({ season }) => season.name) } : []));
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
