/*
 * Makes up the whole course of a football match from its id: the regular goals first, then the
 * other events, then extra time and a shoot-out where a tie needs them. Times are milliseconds
 * from the kick-off, with the break included. Events gather in one list, and `level` counts the
 * score from it, so whatever is to count must be pushed before it is asked.
 */
import { MINUTE } from '../../src/app/core/dates/spans.ts';
import { cast } from './cast.ts';
import {
  CHANGE,
  CORNER,
  GOAL,
  KICK_MISSED,
  KICK_SCORED,
  OWN_GOAL,
  PENALTY_GOAL,
  RED_CARD,
  SECOND_YELLOW,
  SIDES,
  YELLOW_CARD,
  countTo,
  type Change,
  type Course,
  type PlayEvent,
  type Side,
  type Total,
} from './play.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';

/**
 * Kicks of a shoot-out are left out, so they never change the score; `kicks` counts them apart.
 */
const GOALS = new Set([GOAL, PENALTY_GOAL, OWN_GOAL]);
export const goals = (event: PlayEvent): number => Number(GOALS.has(event.type));
export const kicks = (event: PlayEvent): number => Number(event.type === KICK_SCORED);

/** `before` is the score of a tie's first match, seen from this match's home side. */
export function playFootball(match: Match, before: Total = [0, 0], change?: Change): Course {
  // Seeded by the match id alone, so each call repeats the same numbers. A draw added or moved
  // here changes all that come after it.
  const random = randomOf(match);
  // Drawn first, so that a table can ask for results without the rest.
  const drawn = drawResult(match, random);
  const halfTime = (45 + random.int(1, 4)) * MINUTE;
  const secondHalf = halfTime + 15 * MINUTE;
  const full = secondHalf + (45 + random.int(2, 7)) * MINUTE;
  const phases: Course['phases'] = [
    { status: 11, from: 0, clock: [0, 45] },
    { status: 14, from: halfTime, clock: [45, 45] },
    { status: 12, from: secondHalf, clock: [45, 90] },
  ];
  // Picks from the playing time only, then skips the break: with half-time at 46 minutes, a drawn
  // 50 becomes 65.
  const moment = (): number => {
    const at = Math.floor(random.next() * (full - 15 * MINUTE));
    return at < halfTime ? at : at + 15 * MINUTE;
  };

  let events: PlayEvent[] = [];
  const add = (type: number, side: Side, at = moment()): void => {
    const later = type === CHANGE;
    const player = random.int(later ? 0 : 1, 10);
    // Those in front score most.
    const scorer = GOALS.has(type) ? Math.max(player, random.int(1, 10), random.int(1, 10)) : player;
    events.push({ type, side, at, player: scorer, other: later ? random.int(11, 17) : random.int(1, 10) });
  };
  for (const [side, place] of SIDES) {
    // The side is the one that gains the goal, for own goals too.
    for (let i = 0; i < drawn[place]; i++) add(random.chance(0.1) ? PENALTY_GOAL : random.chance(0.04) ? OWN_GOAL : GOAL, side);
    for (let i = random.int(2, 8); i > 0; i--) add(CORNER, side);
    for (let i = random.int(0, 3); i > 0; i--) add(YELLOW_CARD, side);
    if (random.chance(0.08)) add(random.chance(0.5) ? RED_CARD : SECOND_YELLOW, side);
    for (let i = random.int(2, 5); i > 0; i--) add(CHANGE, side, secondHalf + random.int(0, 40) * MINUTE);
  }
  // Added after the regular draws, which therefore stay the same with or without a change.
  events.push(...(change?.events ?? []));

  const level = (at: number): number => {
    const total = countTo(events, at, goals);
    return total[0] + before[0] - total[1] - before[1];
  };
  // A longer match must be level at full time, so the side behind gets the missing goals a minute
  // before: a lead of 2 for home gives away two.
  if (change?.longer) {
    const lead = level(full);
    for (let i = Math.abs(lead); i > 0; i--) add(GOAL, lead > 0 ? 'away' : 'home', full - MINUTE);
  }
  const { kind } = match.league;
  // A first leg may end level; `before` carries its score into the second, where the sum decides.
  const isFirstLeg = kind === 'legs' && match.tie?.of !== 1 && !match.previousId;
  const decides = (match.tie && !isFirstLeg) || change?.longer;
  let end = full;
  if (decides && level(end) === 0) {
    // A shoot-out league goes straight to the kicks unless the change asks for extra time.
    if (kind !== 'shootout' || change?.longer === 'extra') {
      phases.push({ status: 13, from: end, clock: [90, 120] });
      const from = end;
      end += 32 * MINUTE;
      const late = change?.longer === 'penalties' ? 0 : random.int(0, 2);
      for (let i = 0; i < late; i++) add(GOAL, random.chance(0.5) ? 'home' : 'away', from + random.int(1, 30) * MINUTE);
    }
    if (level(end) === 0) {
      phases.push({ status: 9, from: end, clock: [120, 120] });
      end = shootOut(random, events, end);
    }
  }
  phases.push({ status: 2, from: end, clock: [90, 90] });
  // The last kick falls exactly on `end`, so the comparison must include it.
  events = cast(events.filter(event => event.at <= end).sort((one, other) => one.at - other.at));
  return { phases, events, broken: change ? change.broken : footballFate(match) };
}

const randomOf = ({ matchId }: Match): Random => new Random(`football ${matchId}`);

/** The goals of the regular time. */
function drawResult({ home, away, neutral }: Match, random: Random): Total {
  const edge = home.strength - away.strength;
  // Multiplies random numbers until the product falls to exp(-mean), which gives a Poisson count.
  // For a mean of 1.35 the limit is about 0.26: 0.6, 0.5 and 0.7 leave 0.6, 0.3 and 0.21, so 2
  // goals. A mean of 0 or less would answer -1, hence the floor of 0.4 below.
  const draw = (mean: number): number => {
    let count = -1;
    for (let rest = 1; rest > Math.exp(-mean); count++) rest *= random.next();
    return count;
  };
  return [draw(Math.max(0.4, 1.35 + edge + (neutral ? 0 : 0.25))), draw(Math.max(0.4, 1.35 - edge))];
}

/** Five kicks each, then one each until they differ. Answers when it was over. */
function shootOut(random: Random, events: PlayEvent[], from: number): number {
  const scored: Total = [0, 0];
  let at = from + 2 * MINUTE;
  for (let kick = 0; ; kick++) {
    const [side, place] = SIDES[kick % 2 ? 1 : 0];
    // `kick` counts those already taken. Beyond five rounds the number grows with the home side's
    // kick, so away still has its reply.
    const rounds = Math.max(5, Math.ceil(kick / 2));
    const homeLeft = rounds - Math.ceil(kick / 2);
    const awayLeft = rounds - Math.floor(kick / 2);
    // Over once the side behind can't catch up: at 3-0 after six kicks, away has two left.
    if (scored[0] > scored[1] + awayLeft || scored[1] > scored[0] + homeLeft) return at;
    at += 40_000;
    const hit = random.chance(0.75);
    if (hit) scored[place] += 1;
    events.push({ type: hit ? KICK_SCORED : KICK_MISSED, side, at, player: 10 - (Math.floor(kick / 2) % 10) });
  }
}

/** A few matches are put off, called off or broken off at first. */
export function footballFate(match: Match): Course['broken'] {
  // A generator of its own, so asking for the fate alone gives the same answer as playing the
  // match.
  const lot = new Random(`fate ${match.matchId}`).next();
  if (match.league.kind !== 'league' && match.league.kind !== 'friendly') return undefined;
  if (lot < 0.012) return { status: 8, at: -Infinity };
  if (lot < 0.018) return { status: 4, at: -Infinity };
  if (lot < 0.026) return { status: 3, at: 80 * MINUTE };
  return undefined;
}

/** How a match ends after ninety minutes, without playing all of it. */
export const footballResult = (match: Match): Total => drawResult(match, randomOf(match));
