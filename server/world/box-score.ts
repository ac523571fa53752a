/*
 * Shares out the baskets of a basketball match among the players and builds both teams' box
 * scores. Each basket goes to a squad place that `ON_COURT` has playing at that time, and the
 * board tells how many minutes have passed. What the score doesn't tell is drawn per player and
 * scaled by playing time, and the team's figures are the sums of its players'.
 */
import { PACE } from './basketball-play.ts';
import type { Team } from './leagues.ts';
import { SIDES, type Side } from './play.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';
import type { Sports, TimelineEvent } from './sports.ts';

/**
 * The type and the team's sums both follow this list, so a name added here needs a value for each
 * player in `boxScore`.
 */
const COUNTS = [
  'score',
  'shootHit',
  'shoot',
  'threeHit',
  'three',
  'punishBallHit',
  'punishBall',
  'attack',
  'defend',
  'helpAttack',
  'rob',
  'cover',
  'misplay',
  'foul',
] as const;
type Counts = Record<(typeof COUNTS)[number], number>;

export interface BoxPlayer extends Counts {
  playerId: number;
  playerName: string;
  shirtNum: number;
  position: string;
  /**
   * Whole minutes; 0 for one who hasn't played.
   */
  playTime: number;
  firstJoin: boolean;
  /**
   * 1 while the match is on and he is on court, otherwise 0.
   */
  onFloor: number;
}

export interface BoxScore {
  players: BoxPlayer[];
  team: Counts;
}

const POSITIONS = ['控球后卫', '得分后卫', '小前锋', '大前锋', '中锋'];
/** Who is on court in each eighth of a match; the last of a squad never is. */
const ON_COURT = ['01234', '01256', '25678', '0349A', '01234', '13578', '2469A', '01234'];
/**
 * The status that `playBasketball` gives the phase between quarters 2 and 3.
 */
const HALF_TIME = 50;

/** Periods by their number: the overtimes go on from 5. What falls on a period's last moment belongs to it. */
export function periodOf({ at, phase }: TimelineEvent, overtimes: number): { quarter: number; seconds: number; length: number } {
  // A status of 0 or less, such as -1 at the end, counts as the last period played.
  const quarter = phase.status === HALF_TIME ? 2 : phase.status > 0 ? phase.status : 4 + overtimes;
  const length = phase.clock[1] * 60;
  // Real time is turned back into seconds on the clock, 1512 into 720, and held at the period's
  // length during the break that follows.
  return { quarter, length, seconds: Math.min(length, Math.floor((at - phase.from) / 1000 / PACE)) };
}

/** The place of who scored: one of those on court then. */
export function scorerOf(event: TimelineEvent, overtimes: number): number {
  const { quarter, seconds, length } = periodOf(event, overtimes);
  // Two eighths to a quarter: 400 of 720 seconds into the third gives 2 × 2 + 1 = 5, so "13578".
  // Overtimes all use the last eighth.
  const court = ON_COURT[Math.min(7, 2 * (quarter - 1) + Number(seconds > length / 2))] ?? '';
  // Places are hexadecimal digits, so "A" is place 10.
  return parseInt(court.charAt((event.player ?? 0) % 5), 16);
}

export function basketballSquad(sports: Sports, team: Team) {
  return sports.squad(team).map((player, place) => ({ ...player, position: POSITIONS[place % 5] ?? '' }));
}

/** Minutes of play so far, and how long the match takes without overtimes. */
function minutesOf(sports: Sports, match: Match): [played: number, whole: number] {
  const { status, parts, overtimes, clock } = sports.board(match);
  const { quarter } = match.league;
  const [minutes = 0, seconds = 0] = clock.split(':').map(Number);
  // Counts begun periods in full; what the clock still shows is taken off below. In the second
  // quarter of 12 minutes, 05:30 left makes 24 - 5.5 = 18.5.
  const begun = parts.length * quarter + overtimes.length * 5;
  return [status > 0 && status !== HALF_TIME ? begun - minutes - seconds / 60 : begun, 4 * quarter];
}

/** What both teams have done so far. The baskets are those of the score. */
export function boxScore(sports: Sports, match: Match): Record<Side, BoxScore> {
  const overtimes = sports.board(match).overtimes.length;
  // From here on `player` is a place in the squad, no longer the number drawn for the event.
  const baskets = sports.eventsOf(match).map(event => ({ ...event, player: scorerOf(event, overtimes) }));
  const [played, whole] = minutesOf(sports, match);
  const eighth = Math.min(7, Math.floor((played / whole) * 8));
  const [home, away] = SIDES.map(([side]) => {
    const players = basketballSquad(sports, match[side]).map((player, place): BoxPlayer => {
      // Seeded by match and player, and drawn from in a fixed order, so while the match goes on a
      // count can grow with the playing time but not jump about. A new draw belongs after the
      // others.
      const random = new Random(`box ${match.matchId} ${player.id}`);
      const own = baskets.filter(event => event.side === side && event.player === place);
      const count = (worth: number): number => own.filter(event => event.points === worth).length;
      const isOn = (part: number): boolean => (ON_COURT[part] ?? '').includes(place.toString(16).toUpperCase());
      // Each eighth adds the share of it that is over, from 0 to 1. Place 0 is in five of them,
      // which makes 30 minutes of 48; overtimes add nothing.
      const parts = ON_COURT.reduce((sum, _, part) => sum + (isOn(part) ? Math.max(0, Math.min(1, (played / whole) * 8 - part)) : 0), 0);
      // A scorer has at least one minute, since `playerGames` leaves out whoever has none.
      const playTime = Math.max(own.length ? 1 : 0, Math.round((parts * whole) / 8));
      // What the score doesn't tell grows with the time on court.
      const some = (inFullTime: number): number => Math.floor((random.next() * 2 * inFullTime * playTime) / whole);
      const [ones, twos, threes] = [count(1), count(2), count(3)];
      // Misses are added to the hits, so tries never fall below them. Threes count among all
      // shots, free throws don't.
      const three = threes + some(5);
      const shoot = twos + three + some(9);
      return {
        playerId: player.id,
        playerName: player.name,
        shirtNum: player.number,
        position: player.position,
        playTime,
        firstJoin: place < 5,
        onFloor: Number(sports.isOn(match) && isOn(eighth)),
        score: ones + 2 * twos + 3 * threes,
        shootHit: twos + threes,
        shoot,
        threeHit: threes,
        three,
        punishBallHit: ones,
        punishBall: ones + some(2),
        attack: some(place % 5 > 2 ? 4 : 1),
        defend: some(place % 5 > 2 ? 9 : 5),
        helpAttack: some(place % 5 === 0 ? 10 : 4),
        rob: some(2),
        cover: some(place % 5 > 2 ? 2 : 0.6),
        misplay: some(3),
        foul: Math.min(6, some(4)),
      };
    });
    const team = Object.fromEntries(COUNTS.map(name => [name, players.reduce((sum, player) => sum + player[name], 0)])) as Counts;
    return { players, team };
  }) as [BoxScore, BoxScore];
  return { home, away };
}

/** 1 east, 2 west; 0 in leagues without conferences. */
export function conferenceOf(team: Team, league: { name: string; teams: Team[] } | undefined): 0 | 1 | 2 {
  if (league?.name !== 'NBA') return 0;
  // Rests on the order of the league's teams: the first half of the list is the east.
  return league.teams.indexOf(team) < league.teams.length / 2 ? 1 : 2;
}
