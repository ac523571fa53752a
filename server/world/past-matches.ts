import { dayNumber, dayOfNumber } from './days.ts';
import { LEAGUES, type Team } from './leagues.ts';
import { roundOfDay, seasonOf, type Match } from './schedule.ts';
import type { Sports } from './sports.ts';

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
  const found: Match[] = [];
  for (let day = dayNumber(match.day); day >= 0 && found.length < count; day--) {
    const played = leagues
      .flatMap(one => roundOfDay(one, dayOfNumber(day)))
      .filter(one => one.kickOff < match.kickOff && teams.every(team => one.home === team || one.away === team))
      .filter(one => !sameSides || teams.every(team => (one.home === team) === (match.home === team)))
      .filter(one => sports.stateOf(one) === 2);
    found.push(...played.sort((one, other) => other.kickOff - one.kickOff));
  }
  return found.slice(0, count);
}

/** What a team had played to its end in its league's season when the table was made, the latest first. */
export function seasonMatches(sports: Sports, team: Team): Match[] {
  const league = sports.league(team.leagueId);
  if (!league) return [];
  const [from, last] = [dayNumber(seasonOf(league, sports.lastDay).from), dayNumber(sports.lastDay)];
  return Array.from({ length: last - from + 1 }, (_, ago) => dayOfNumber(last - ago))
    .flatMap(day => roundOfDay(league, day))
    .filter(match => (match.home === team || match.away === team) && sports.stateOf(match) === 2);
}

/** What a team plays after a match, the next first. */
export function comingMatches({ kickOff, day, sport }: Match, team: Team, count: number): Match[] {
  const leagues = LEAGUES.filter(one => one.sport === sport && one.teams.includes(team));
  const first = dayNumber(day);
  // Two weeks hold enough of them.
  return Array.from({ length: 14 }, (_, ahead) => dayOfNumber(first + ahead))
    .flatMap(date => leagues.flatMap(league => roundOfDay(league, date)))
    .filter(one => one.kickOff > kickOff && (one.knownFrom ?? 0) <= kickOff && (one.home === team || one.away === team))
    .sort((one, other) => one.kickOff - other.kickOff)
    .slice(0, count);
}
