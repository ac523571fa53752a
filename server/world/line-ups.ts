/*
 * Derives football line-ups, ratings and single-player statistics from a match's squads, events
 * and board; nothing is stored here. A player is tied to events by his place, the index in his
 * side's full squad, so both sides' events are sorted out by side before places are compared.
 * Minutes on the pitch come first: ratings and the drawn statistics depend on them, and zero
 * minutes means zero for both. What events don't tell is drawn from generators seeded with match,
 * side, place or player, never with the time.
 */
import { MINUTE } from '../../src/app/core/dates/spans.ts';
import { detailsOf } from './careers.ts';
import { opponent } from './cast.ts';
import { goals } from './football-play.ts';
import { absentOf } from './injuries.ts';
import { CHANGE, GOAL, OWN_GOAL, PENALTY_GOAL, RED_CARD, SECOND_YELLOW, SIDES, YELLOW_CARD, type Side } from './play.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';
import type { Sports, TimelineEvent } from './sports.ts';
import { coachOf, type Player } from './squads.ts';

/** How many stand in each row before the goalkeeper. */
const FORMATIONS = [
  [4, 3, 3],
  [4, 4, 2],
  [4, 2, 3, 1],
  [3, 5, 2],
  [3, 4, 2, 1],
  [4, 1, 2, 2, 1],
];
/**
 * Keyed by the position values of a player; a new position needs its letter here too.
 */
const LETTERS = { 门将: 'G', 后卫: 'D', 中场: 'M', 前锋: 'F' };
const KNOWN_BEFORE = 60 * MINUTE;

export interface ListedPlayer extends Player {
  side: Side;
  /**
   * Index in the whole squad, counted before absent players are dropped, so numbers can be missing
   * from the list.
   */
  place: number;
  starts: boolean;
  /** The row on the pitch, 0 the goalkeeper's. */
  row: number;
  /** In 10 000 euros; 0 when nobody knows. */
  worth: number;
  /** 0 until he has played. */
  rating: number;
  photo: string;
}

export interface LineUp {
  players: ListedPlayer[];
  coaches: Record<Side, string>;
}

/** Nothing until an hour before kick-off, and for some small matches never. Of some only the names are known, not where they stand. */
export function lineUpOf(sports: Sports, match: Match, now: number): LineUp | undefined {
  const random = new Random(`line-up ${match.matchId}`);
  // Drawn before the checks below, as are the rows; formations then come from the same generator.
  // A draw added in between would change the formations of existing matches.
  const isTold = random.chance(match.league.tier ? 0.5 : 0.95);
  const hasRows = random.chance(match.league.tier ? 0.6 : 0.95);
  // Exactly sixty minutes before kick-off already passes, and so does any later time, as the
  // difference then turns negative.
  if (match.sport !== 1 || !isTold || match.kickOff - now > KNOWN_BEFORE) return undefined;
  const players = SIDES.flatMap(([side]) => {
    const formation = random.pick(FORMATIONS);
    // 4-3-3 becomes 0, 1 1 1 1, 2 2 2, 3 3 3: eleven entries for places 0 to 10. Substitutes lie
    // beyond the end and get 0 like the goalkeeper, so only the starts flag tells them apart.
    const rows = [0, ...formation.flatMap((count, row) => Array.from({ length: count }, () => row + 1))];
    const absent = new Set(absentOf(sports, match, side).map(({ player }) => player.id));
    const listed = sports.squad(match[side]).map((player, place) => ({
      ...player,
      side,
      place,
      starts: place < 11,
      row: hasRows ? (rows[place] ?? 0) : 0,
      worth: detailsOf(sports, player).worth,
      rating: ratingOf(sports, match, side, place),
      photo: player.photo,
    }));
    // Filtered last: dropping absent players before the mapping would shift the places that events
    // and ratings refer to.
    return listed.filter(({ id }) => !absent.has(id));
  });
  return { players, coaches: { home: coachOf(match.home), away: coachOf(match.away) } };
}

export const positionLetter = ({ position }: Player): string => LETTERS[position];

/** Minutes on the pitch so far: from kick-off or his change until he went off. */
function minutesOf(sports: Sports, match: Match, side: Side, place: number, events: TimelineEvent[]): number {
  const board = sports.board(match);
  if (!board.status || board.at < 0) return 0;
  // In a change, player is the place that goes off and other the one that comes on.
  const on = events.find(event => event.type === CHANGE && event.other === place);
  const off = events.find(
    event => ([RED_CARD, SECOND_YELLOW].includes(event.type) || (event.type === CHANGE && event.other !== place)) && event.player === place,
  );
  // Places from 11 up begin on the bench, so without a change they have no minutes, even if sent
  // off.
  if (place > 10 && !on) return 0;
  // Takes the leading digits of the clock; text without them counts as 90.
  const now = parseInt(board.clock) || 90;
  // On at 60 and off at 75 gives 15. Someone who came on this very minute gets 1, since callers
  // read 0 as not having played.
  return Math.max(1, (off?.minute ?? now) - (on?.minute ?? 0));
}

const eventsOfSide = (sports: Sports, match: Match, side: Side): TimelineEvent[] =>
  sports.eventsOf(match).filter(event => (event.type === OWN_GOAL ? opponent(event.side) : event.side) === side);

/** 0 until he has played. */
export function ratingOf(sports: Sports, match: Match, side: Side, place: number): number {
  const events = eventsOfSide(sports, match, side);
  if (!minutesOf(sports, match, side, place, events)) return 0;
  const mine = events.filter(event => event.player === place);
  // A goal adds 1, an assist 0.5, while a sending-off or own goal costs 1.5. From a form of 6.4, a
  // goal and an assist give 7.9; a red card brings that back to 6.4.
  const bonus =
    mine.filter(event => goals(event) && event.type !== OWN_GOAL).length +
    events.filter(event => event.type === GOAL && event.other === place).length / 2;
  const malus = mine.filter(event => [RED_CARD, SECOND_YELLOW, OWN_GOAL].includes(event.type)).length * 1.5;
  // The seed leaves out the clock, so during a match only events move a rating.
  const form = 5.8 + new Random(`rating ${match.matchId} ${side} ${place}`).next() * 2;
  return Math.round(Math.max(3, Math.min(10, form + bonus - malus)) * 10) / 10;
}

/** What a player has done in a match, under the names of the service; nothing when he isn't in it. */
export function playerStanding(sports: Sports, match: Match, playerId: number): object | undefined {
  const found = SIDES.flatMap(([side]) => sports.squad(match[side]).map((player, place) => ({ player, place, side }))).find(
    ({ player }) => player.id === playerId,
  );
  if (!found) return undefined;
  const { player, place, side } = found;
  const events = eventsOfSide(sports, match, side);
  const count = (...types: number[]): number => events.filter(event => types.includes(event.type) && event.player === place).length;
  const minutes = minutesOf(sports, match, side, place, events);
  const random = new Random(`player ${match.matchId} ${playerId}`);
  // Scales a draw to the time played: 3 at 45 minutes gives 1.5, cut to 1. The draws below run in
  // the order of the properties, so moving or adding one changes the figures after it.
  const until = (high: number): number => Math.floor((random.int(0, high) * minutes) / 90);
  const isKeeper = player.position === '门将';
  const scored = count(GOAL, PENALTY_GOAL);
  // Goals are included here, and these shots again in the total, so goals never exceed shots on
  // target, nor those all shots.
  const shootOn = scored + (isKeeper ? 0 : until(2));
  const pass = Math.floor((random.int(20, 70) * minutes) / 90);
  return {
    nameCnShort: player.name.split('·').at(-1),
    shirtNum: player.number,
    position: player.position,
    feet: random.chance(0.75) ? '右脚' : '左脚',
    country: sports.league(match[side].leagueId)?.country,
    teamName: match[side].name,
    playedMinute: minutes,
    goalsfor: scored,
    penaltyKick: count(PENALTY_GOAL),
    assist: events.filter(event => event.type === GOAL && event.other === place).length,
    rcard: count(RED_CARD, SECOND_YELLOW),
    ycard: count(YELLOW_CARD),
    shoot: shootOn + (isKeeper ? 0 : until(3)),
    shootOn,
    pass,
    accuratePass: Math.round(pass * 0.82),
    foul: until(3),
    offside: isKeeper ? 0 : until(2),
    tackles: until(4),
    clearances: until(5),
    saves: isKeeper ? until(6) : 0,
  };
}
