/*
 * Plays a basketball match out of generators seeded with its number. `playBasketball` lays
 * periods, breaks and baskets on a timeline in milliseconds after kick-off, while
 * `basketballResult` adds up the same baskets without their moments. The two agree only as long as
 * both call `drawBaskets` for the same periods in the same order.
 */
import { MINUTE } from '../../src/app/core/dates/spans.ts';
import { BASKET, SIDES, countTo, type Change, type Course, type PlayEvent, type Side, type Total } from './play.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';

export const points = (event: PlayEvent): number => event.points ?? 0;

/** Two and a bit minutes pass for one on the clock. */
export const PACE = 2.1;
const BREAK = 2 * MINUTE;
const HALF_TIME = 15 * MINUTE;
export const OVERTIME = 5;
/**
 * The status of the last overtime, not a number of them: 5 to 12 makes eight at most.
 */
const LAST_OVERTIME = 12;

/** Of one side, and what they are worth on average. */
const BASKETS_A_MINUTE = 1.08;
/**
 * Follows from the lots in `drawBaskets`: 0.2 × 3 + 0.65 × 2 + 0.15 × 1 = 2.05. Change them
 * together.
 */
const WORTH = 2.05;

/** What both sides score together in a usual match. */
export const usualPoints = ({ league }: Match): number => 2 * 4 * league.quarter * BASKETS_A_MINUTE * WORTH;

type Baskets = Record<Side, number[]>;

/** What both sides score in a period, by the worth of each basket. */
function drawBaskets({ home, away }: Match, minutes: number, random: Random): Baskets {
  // The home side has 0.2 on top: equal teams get 1.096 and 1.064 baskets a minute before the
  // random part.
  const edge = home.strength - away.strength + 0.2;
  const side = (lead: number): number[] =>
    Array.from({ length: Math.round(minutes * (BASKETS_A_MINUTE + lead * 0.08) + random.int(-2, 2)) }, () => {
      const lot = random.next();
      return lot < 0.2 ? 3 : lot < 0.85 ? 2 : 1;
    });
  return { home: side(edge), away: side(-edge) };
}

/**
 * Starts afresh at each call, so a second run meets the same numbers from the beginning.
 */
const randomOf = ({ matchId }: Match): Random => new Random(`basketball ${matchId}`);

export function playBasketball(match: Match, change?: Change): Course {
  // Apart from the moments, so that a table can ask for results alone.
  const random = randomOf(match);
  const moments = new Random(`moments ${match.matchId}`);
  const events: PlayEvent[] = [...(change?.events ?? [])];
  const phases: Course['phases'] = [];
  let at = 0;
  const play = (status: number, minutes: number): void => {
    phases.push({ status, from: at, clock: [0, minutes] });
    const baskets = drawBaskets(match, minutes, random);
    for (const [side] of SIDES) {
      for (const worth of baskets[side]) {
        // Counted from the start of the period: a quarter of 12 minutes spreads its baskets over
        // 25.2 real ones.
        const moment = at + Math.ceil(moments.next() * minutes * PACE * MINUTE);
        events.push({ type: BASKET, side, points: worth, at: moment, player: moments.int(0, 10) });
      }
    }
    at += minutes * PACE * MINUTE;
  };

  for (let number = 1; number <= 4; number++) {
    play(number, match.league.quarter);
    // Only half time gets a phase of its own. During the short breaks the quarter before stays the
    // current phase.
    if (number === 2) {
      phases.push({ status: 50, from: at, clock: [0, 0] });
      at += HALF_TIME;
    } else if (number < 4) at += BREAK;
  }
  // Events handed in with a change count here too, so they can bring about an overtime or spare
  // one.
  const level = (): boolean => {
    const [home, away] = countTo(events, at, points);
    return home === away;
  };
  for (let status = 5; level() && status <= LAST_OVERTIME; status++) {
    at += BREAK;
    play(status, OVERTIME);
  }
  // Still level after the last overtime, the home side gets one point, as in `basketballResult`.
  if (level()) events.push({ type: BASKET, side: 'home', points: 1, at });
  phases.push({ status: -1, from: at, clock: [0, 0] });
  // Handed-in events later than the end are dropped, and the rest must be put in order because
  // baskets were added side by side.
  const played = events.filter(event => event.at <= at).sort((one, other) => one.at - other.at);
  // A change decides this even when it names no break; the match's own fate is then not asked.
  return { phases, events: played, broken: change ? change.broken : basketballFate(match) };
}

export function basketballFate(match: Match): Course['broken'] {
  if (match.tie || match.league.kind === 'finals') return undefined;
  const lot = new Random(`fate ${match.matchId}`).next();
  // With -Infinity the status holds at any moment, even before kick-off.
  if (lot < 0.02) return { status: -5, at: -Infinity };
  if (lot < 0.03) return { status: -2, at: -Infinity };
  return lot < 0.04 ? { status: -3, at: 60 * MINUTE } : undefined;
}

/** How a match ends, without playing it. */
export function basketballResult(match: Match): Total {
  // Takes no account of a change, so it matches the timeline only of a match without one.
  const random = randomOf(match);
  const total: Total = [0, 0];
  const play = (minutes: number): void => {
    const baskets = drawBaskets(match, minutes, random);
    for (const [side, place] of SIDES) total[place] += baskets[side].reduce((sum, worth) => sum + worth, 0);
  };
  for (let quarter = 0; quarter < 4; quarter++) play(match.league.quarter);
  for (let status = 5; total[0] === total[1] && status <= LAST_OVERTIME; status++) play(OVERTIME);
  if (total[0] === total[1]) total[0]++;
  return total;
}
