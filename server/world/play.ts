export type Side = 'home' | 'away';

export * from '../../src/app/core/sports/match-event.ts';
/** Not among the events that the servers tell: only counted. */
export const CORNER = -1;
/** Basketball: one score, worth `points`. */
export const BASKET = -2;

export interface PlayEvent {
  type: number;
  /** For an own goal the side it counts for. */
  side: Side;
  /** Milliseconds after kick-off. */
  at: number;
  points?: number;
  /** Places of the players in their squad: who scored, went off or was booked; who helped or came on. */
  player?: number;
  other?: number;
}

export interface Phase {
  /** The status code of the sport. */
  status: number;
  /** Milliseconds after kick-off. */
  from: number;
  /** Minutes of play at its beginning and end. */
  clock: [from: number, to: number];
}

/** The whole of a match, known in advance; what the clock has passed of it is what the world shows. */
export interface Course {
  phases: Phase[];
  /** In the order of time. */
  events: PlayEvent[];
  /** Instead of being played to its end: the status it takes, and when. */
  broken?: { status: number; at: number };
}

/** What a test has changed about a match. */
export interface Change {
  /** Events added to the course. */
  events: PlayEvent[];
  /** How far the match is ahead of its kick-off time, in milliseconds. */
  ahead: number;
  /** A match that has to go beyond its regular time: this far. */
  longer?: 'extra' | 'penalties';
  /** Its play has stopped. */
  broken?: Course['broken'];
}

export type Total = [home: number, away: number];

export const SIDES = [
  ['home', 0],
  ['away', 1],
] as const;

/** The score made by the events up to a moment. */
export function countTo(events: PlayEvent[], at: number, points: (event: PlayEvent) => number, from = -Infinity): Total {
  const total: Total = [0, 0];
  for (const event of events) if (event.at > from && event.at <= at) total[event.side === 'home' ? 0 : 1] += points(event);
  return total;
}

export function phaseAt(course: Course, at: number): Phase | undefined {
  return course.phases.findLast(phase => phase.from <= at);
}

export function endOf(course: Course): number {
  return course.phases.at(-1)?.from ?? 0;
}
