import type { Sport } from '../../world/leagues.ts';

const OF_LEAGUES = 100_000;

/** Blocks are known by number: the league they are about, their kind, their sport, and their place among others of the kind. */
export const moduleId = (style: number, sport: Sport, place = 0, leagueId = 0): number =>
  leagueId * OF_LEAGUES + style * 100 + sport * 10 + place;

export function placeOfModule(id: unknown): { sport: Sport; leagueId: number } {
  const number = Number(id);
  return { leagueId: Math.floor(number / OF_LEAGUES), sport: Math.floor(number / 10) % 10 === 2 ? 2 : 1 };
}
