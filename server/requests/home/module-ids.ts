import type { Sport } from '../../world/leagues.ts';

/** Blocks are known by number: their kind, the sport they stand on, and their place among others of the kind. */
export const moduleId = (style: number, sport: Sport, place = 0): number => style * 100 + sport * 10 + place;

export function placeOfModule(id: unknown): { style: number; sport: Sport } {
  const number = Number(id);
  return { style: Math.floor(number / 100), sport: Math.floor(number / 10) % 10 === 2 ? 2 : 1 };
}
