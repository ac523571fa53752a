import { dayNumber, dayOfNumber } from './days.ts';
import { LEAGUES, type League, type Team } from './leagues.ts';
import { matchesOfSeason, roundOfDay, seasonOf } from './schedule.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';

/** How far back anybody looks. */
const SEASONS = 10;

export interface PastFilter {
  count: number;
  /** Each team on the side that it has in the match. */
  sameSides?: boolean;
  /** 1 the match's competition alone, 2 no friendlies. */
  league?: number;
}

/** What the teams, one or both of a match, had played to its end before that match began; the latest first. */
export function pastMatches(sports: Sports, match: Match, teams: Team[], { count, sameSides, league }: PastFilter): Match[] {
  const leagues = LEAGUES.filter(one => {
    if (one.sport !== match.sport || !teams.every(team => one.teams.includes(team))) return false;
    return league === 1 ? one === match.league : league !== 2 || one.kind !== 'friendly';
  });
  const fits = (one: Match): boolean =>
    one.kickOff < match.kickOff &&
    teams.every(team => one.home === team || one.away === team) &&
    (!sameSides || teams.every(team => (one.home === team) === (match.home === team)));
  const inLeague = (one: League): Match[] => {
    const found: Match[] = [];
    for (let ago = 0; ago < SEASONS && found.length < count; ago++) {
      const season = seasonOf(one, match.day, ago);
      if (season)
        found.push(
          ...matchesOfSeason(one, season)
            .filter(past => fits(past) && sports.resultOf(past))
            .reverse(),
        );
    }
    return found.slice(0, count);
  };
  return leagues
    .flatMap(inLeague)
    .sort((one, other) => other.kickOff - one.kickOff)
    .slice(0, count);
}

/** What a team had played to its end in its league's season when the table was made, the latest first. */
export function seasonMatches(sports: Sports, team: Team): Match[] {
  const league = sports.league(team.leagueId);
  if (!league) return [];
  return sports
    .results(league, sports.season(league))
    .flatMap(({ match }) => (match.home === team || match.away === team ? [match] : []))
    .reverse();
}

/** What a team plays after a match, the next first. */
export function comingMatches({ kickOff, day, sport }: Match, team: Team, count: number): Match[] {
  const leagues = LEAGUES.filter(one => one.sport === sport && one.teams.includes(team));
  const first = dayNumber(day);
  // Two months hold enough of them.
  return Array.from({ length: 60 }, (_, ahead) => dayOfNumber(first + ahead))
    .flatMap(date => leagues.flatMap(league => roundOfDay(league, date)))
    .filter(one => one.kickOff > kickOff && (one.knownFrom ?? 0) <= kickOff && (one.home === team || one.away === team))
    .sort((one, other) => one.kickOff - other.kickOff)
    .slice(0, count);
}
