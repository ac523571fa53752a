/** An id as servers send it: some answers have it as a number, others as text. */
export type Id = number | string;

/** The sport of a match; every request has its own name for it. */
export type RaceType = typeof FOOTBALL | typeof BASKETBALL;
export const FOOTBALL = 1;
export const BASKETBALL = 2;

/** What tips and interpretations call the two: their `raceType` names the game as well. */
export const FOOTBALL_RACES: readonly number[] = [1, 5, 6];
export const BASKETBALL_RACES: readonly number[] = [2, 7];

/** A match that is over, in lists that tell only coming (0), playing (1) and over apart. */
export const FINISHED = 2;
