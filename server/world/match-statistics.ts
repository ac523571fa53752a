/*
 * Makes up match figures: a Random seeded with the match id draws what each count would reach at
 * the end, and the share of the match played so far scales it. Score, corners and cards come from
 * the sports board instead. `clubCounters` starts from the result of `matchStatistics`, so both
 * tell the same shots, fouls and possession. Nothing is kept between calls, and the figures depend
 * on the order of the draws.
 */
import { MINUTE } from '../../src/app/core/dates/spans.ts';
import { GOAL, SECOND_YELLOW, type Side } from './play.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';

/** What one side has done in a match so far. */
export interface SideStatistics {
  /** Without those of extra time. */
  goals: number;
  corners: number;
  yellows: number;
  reds: number;
  /** Percent. */
  possession: number;
  shots: number;
  shotsOnTarget: number;
  keyPasses: number;
  dangerousAttacks: number;
  freeKicks: number;
  fouls: number;
  offsides: number;
}

/**
 * The share played is measured against this. Whatever comes later adds nothing to the scaled
 * counts.
 */
const LENGTH = 105 * MINUTE;

/** They grow while the match is in play, together with its score. */
export function matchStatistics(sports: Sports, match: Match): Record<Side, SideStatistics> {
  const random = new Random(`statistics ${match.matchId}`);
  const { at, parts, corners, yellows, reds } = sports.board(match);
  // A negative `at` counts as nothing played and one beyond LENGTH as all of it: 21 minutes give
  // 0.2, 120 minutes give 1.
  const played = Math.max(0, Math.min(1, at / LENGTH));
  // The full count is drawn first and then cut down, so a count only grows as the match goes on:
  // 11 fouls in full are 5 at half of LENGTH.
  const until = (full: number): number => Math.floor(full * played);
  const ofHome = Math.round(50 + (match.home.strength - match.away.strength) * 15 + random.int(-6, 6));
  // Drawn before either side is built, because the fouls of one side are the base of the other's
  // free kicks.
  const [homeFouls, awayFouls] = [until(random.int(6, 17)), until(random.int(6, 17))];
  const side = (place: 0 | 1, possession: number, fouls: number, suffered: number): SideStatistics => {
    const goals = parts[1]?.[place] ?? 0;
    // Starting from the score keeps the shots on target from falling below the goals. With 50
    // percent possession the draw of 0 to 4 is raised by 2 before it is scaled.
    const shotsOnTarget = (parts[2]?.[place] ?? goals) + until(random.int(0, 4) + Math.round(possession / 25));
    const shots = shotsOnTarget + until(random.int(2, 10));
    return {
      goals,
      corners: corners[place],
      yellows: yellows[place],
      reds: reds[place],
      possession,
      shots,
      shotsOnTarget,
      keyPasses: Math.round(shots * 0.7),
      dangerousAttacks: until(possession + random.int(-15, 20)),
      freeKicks: suffered + until(random.int(0, 3)),
      fouls,
      offsides: until(random.int(0, 5)),
    };
  };
  // Home is built first and takes its draws first; turning the two round would change the figures
  // of both.
  return { home: side(0, ofHome, homeFouls, awayFouls), away: side(1, 100 - ofHome, awayFouls, homeFouls) };
}

/** Passes, duels and what else is counted of a club in one match, under the names of the service. */
export function clubCounters(sports: Sports, match: Match): Record<Side, Record<string, number>> {
  const statistics = matchStatistics(sports, match);
  const events = sports.eventsOf(match);
  const { at, parts } = sports.board(match);
  const played = Math.max(0, Math.min(1, at / LENGTH));
  // A seed of its own, so that draws added here leave those of `matchStatistics` as they are.
  const random = new Random(`counters ${match.matchId}`);
  const duels = Math.floor(random.int(70, 120) * played);
  // Each duel has one winner: of 100 duels at 47 percent home gets 47 and away the remaining 53.
  const homeWon = Math.round((duels * random.int(40, 60)) / 100);
  const side = (own: Side, other: Side): Record<string, number> => {
    const [mine, theirs] = [statistics[own], statistics[other]];
    const until = (low: number, high: number): number => Math.floor(random.int(low, high) * played);
    /** Of so many, how many succeeded. */
    const of = (count: number, low: number, high: number): number => Math.round((count * random.int(low, high)) / 100);
    // Drawn ahead of the result, since their successes are percentages of them.
    const [dribble, crosses, longBalls] = [until(8, 24), until(8, 28), until(35, 75)];
    const passes = Math.floor(mine.possession * 9 * played);
    const fastbreaks = until(0, 6);
    return {
      assists: events.filter(({ type, side, other: helper }) => type === GOAL && side === own && helper !== undefined).length,
      dribble,
      dribbleSucc: of(dribble, 40, 75),
      freekicks: mine.freeKicks,
      freekickGoals: 0,
      hitWoodwork: until(0, 2),
      fastbreaks,
      fastbreakShots: of(fastbreaks, 20, 60),
      fastbreakGoals: 0,
      possLosts: until(80, 150),
      clearances: until(8, 30),
      blockedShots: of(theirs.shots - theirs.shotsOnTarget, 10, 60),
      interceptions: until(5, 18),
      tackles: until(9, 25),
      passes,
      passesAccuracy: of(passes, 74, 91),
      keyPasses: mine.keyPasses,
      crosses,
      crossesAccuracy: of(crosses, 15, 40),
      longBalls,
      longBallsAccuracy: of(longBalls, 35, 65),
      duels,
      duelsWon: own === 'home' ? homeWon : duels - homeWon,
      fouls: mine.fouls,
      wasFouled: theirs.fouls,
      goalsAgainst: (parts[2] ?? parts[1])?.[own === 'home' ? 1 : 0] ?? 0,
      offsides: mine.offsides,
      yellow2redCards: events.filter(({ type, side }) => type === SECOND_YELLOW && side === own).length,
    };
  };
  return { home: side('home', 'away'), away: side('away', 'home') };
}
