import { BASKET, MINUTE, countTo, type Change, type Course, type PlayEvent, type Total } from './play.ts';
import { Random } from './random.ts';
import type { Match } from './schedule.ts';

export const points = (event: PlayEvent): number => event.points ?? 0;

/** Two and a bit minutes pass for one on the clock. */
export const PACE = 2.1;
const BREAK = 2 * MINUTE;
const HALF_TIME = 15 * MINUTE;
const OVERTIME = 5;

/** `decided`: the series was over before this match. */
export function playBasketball(match: Match, seed: number, decided: boolean, change?: Change): Course {
  // Who meets whom in finals hangs on the results before, and the schedule knows no seed.
  const random = new Random(`${match.league.kind === 'finals' ? 0 : seed} basketball ${match.matchId}`);
  const { quarter } = match.league;
  const events: PlayEvent[] = [...(change?.events ?? [])];
  const phases: Course['phases'] = [];
  const edge = match.home.strength - match.away.strength + 0.2;
  let at = 0;
  const play = (status: number, minutes: number): void => {
    phases.push({ status, from: at, clock: [0, minutes] });
    for (const side of ['home', 'away'] as const) {
      const baskets = Math.round(minutes * (1.08 + (side === 'home' ? edge : -edge) * 0.08) + random.int(-2, 2));
      for (let i = 0; i < baskets; i++) {
        const lot = random.next();
        events.push({
          type: BASKET,
          side,
          points: lot < 0.2 ? 3 : lot < 0.85 ? 2 : 1,
          at: at + Math.ceil(random.next() * minutes * PACE * MINUTE),
          player: random.int(0, 10),
        });
      }
    }
    at += minutes * PACE * MINUTE;
  };

  for (let number = 1; number <= 4; number++) {
    play(number, quarter);
    if (number === 2) {
      phases.push({ status: 50, from: at, clock: [0, 0] });
      at += HALF_TIME;
    } else if (number < 4) at += BREAK;
  }
  const level = (): boolean => {
    const [home, away] = countTo(events, at, points);
    return home === away;
  };
  for (let status = 5; level() && status <= 12; status++) {
    at += BREAK;
    play(status, OVERTIME);
  }
  if (level()) events.push({ type: BASKET, side: 'home', points: 1, at });
  phases.push({ status: -1, from: at, clock: [0, 0] });
  const played = events.filter(event => event.at <= at).sort((one, other) => one.at - other.at);
  return { phases, events: played, broken: change?.broken ?? (decided ? { status: -4, at: -Infinity } : fateOf(match)) };
}

function fateOf(match: Match): Course['broken'] {
  const lot = new Random(`fate ${match.matchId}`).next();
  if (match.league.kind === 'series' || match.league.kind === 'finals') return undefined;
  if (lot < 0.02) return { status: -5, at: -Infinity };
  if (lot < 0.03) return { status: -2, at: -Infinity };
  return lot < 0.04 ? { status: -3, at: 60 * MINUTE } : undefined;
}

/** How a match ended; nothing for one that was not played to its end. */
export function basketballResult(match: Match, seed: number): Total | undefined {
  const { events, broken } = playBasketball(match, seed, false);
  return broken ? undefined : countTo(events, Infinity, points);
}
