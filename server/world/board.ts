import { MINUTE } from '../../src/app/core/dates/spans.ts';
import { PACE, points } from './basketball-play.ts';
import { goals, kicks } from './football-play.ts';
import { CORNER, RED_CARD, SECOND_YELLOW, YELLOW_CARD, countTo, phaseAt, type Course, type PlayEvent, type Total } from './play.ts';

/** How a match stands at a moment. Pairs have the home side first. */
export interface Board {
  status: number;
  /** Milliseconds after kick-off; events after it have not happened. */
  at: number;
  /** The current score: football without extra time and penalties, basketball with all overtimes. */
  total: Total;
  /** Football: what has been reached of half time, 90 minutes, extra time included, penalties. Basketball: the quarters. */
  parts: (Total | undefined)[];
  /** Basketball: one for each overtime. */
  overtimes: Total[];
  /** Football: minutes played, "45+" and "90+" in stoppage time. Basketball: what is left of the period. */
  clock: string;
  corners: Total;
  reds: Total;
  yellows: Total;
}

/** A match broken off is given up after this time. */
const PATIENCE = 60 * MINUTE;
const PLAYED = new Set([1, 2, 3, 7, 9, 11, 12, 13, 14]);

export function footballBoard(course: Course, now: number): Board {
  const broken = course.broken && now >= course.broken.at ? course.broken : undefined;
  const at = Math.min(now, broken?.at ?? now);
  const phase = phaseAt(course, at);
  const status = broken ? (broken.status === 3 && now > broken.at + PATIENCE ? 7 : broken.status) : (phase?.status ?? 0);
  const over = (...ends: number[]): number => Math.min(at, course.phases.find(one => ends.includes(one.status))?.from ?? Infinity);
  const reached = (...begun: number[]): boolean => course.phases.some(one => begun.includes(one.status) && one.from <= at);
  const count = (value: (event: PlayEvent) => number, to = at): Total => countTo(course.events, to, value);
  const total = count(goals, over(13, 9, 2));
  return {
    status,
    at,
    total,
    parts: [
      reached(14) ? count(goals, over(14)) : undefined,
      PLAYED.has(status) ? total : undefined,
      reached(13) ? count(goals) : undefined,
      reached(9) ? count(kicks) : undefined,
    ],
    overtimes: [],
    clock: phase ? minutes(phase, at) : '',
    corners: count(event => Number(event.type === CORNER)),
    reds: count(event => Number(event.type === RED_CARD || event.type === SECOND_YELLOW)),
    yellows: count(event => Number(event.type === YELLOW_CARD)),
  };
}

/** The minute of play that runs at a moment. */
export function minutes({ from, clock }: Course['phases'][number], at: number): string {
  const minute = clock[0] + Math.floor((at - from) / MINUTE) + 1;
  return minute <= clock[1] ? String(minute) : clock[0] < clock[1] ? `${clock[1]}+` : String(clock[1]);
}

export function basketballBoard(course: Course, now: number): Board {
  const broken = course.broken && now >= course.broken.at ? course.broken : undefined;
  const at = Math.min(now, broken?.at ?? now);
  const phase = phaseAt(course, at);
  const periods = course.phases
    .filter(one => one.status > 0 && one.status < 50 && one.from <= at)
    .map(one => {
      const next = course.phases[course.phases.indexOf(one) + 1]?.from ?? Infinity;
      return countTo(course.events, Math.min(at, next), points, one.from);
    });
  return {
    status: broken?.status ?? phase?.status ?? 0,
    at,
    total: countTo(course.events, at, points),
    parts: periods.slice(0, 4),
    overtimes: periods.slice(4),
    clock: phase ? remaining(phase, at) : '',
    corners: [0, 0],
    reds: [0, 0],
    yellows: [0, 0],
  };
}

function remaining({ from, clock }: Course['phases'][number], at: number): string {
  const seconds = Math.max(0, Math.ceil(clock[1] * 60 - (at - from) / 1000 / PACE));
  return `${String(Math.floor(seconds / 60)).padStart(2, '0')}:${String(seconds % 60).padStart(2, '0')}`;
}
