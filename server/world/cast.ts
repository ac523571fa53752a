import { CHANGE, GOAL, OWN_GOAL, RED_CARD, SECOND_YELLOW, YELLOW_CARD, type PlayEvent, type Side } from './play.ts';

/** Places in the squad: who stands where, nobody after a red card, and who may still come on. */
interface Team {
  line: (number | undefined)[];
  bench: number[];
  booked: Set<number>;
}

const KEEPER = 11;
const team = (): Team => ({ line: Array.from({ length: 11 }, (_, place) => place), bench: [12, 13, 14, 15, 16, 17], booked: new Set() });

/** Gives the events, in the order of time, to players who are on the pitch at that moment. */
export function cast(events: PlayEvent[]): PlayEvent[] {
  const teams: Record<Side, Team> = { home: team(), away: team() };
  return events.flatMap(event => {
    if (event.player === undefined) return [event];
    // An own goal counts for one side and is scored by the other.
    const { line, bench, booked } = teams[event.type === OWN_GOAL ? opponent(event.side) : event.side];
    const placeOn = (place: number): number => (line[place] === undefined ? placeOn((place + 1) % 11) : place);
    const place = placeOn(event.player);
    const player = line[place] ?? 0;
    if (event.type === CHANGE) {
      const other = place === 0 ? KEEPER : bench.shift();
      line[place] = other;
      return other === undefined ? [] : [{ ...event, player, other }];
    }
    let { type } = event;
    if (type === SECOND_YELLOW && !booked.has(player)) type = RED_CARD;
    if (type === YELLOW_CARD) {
      if (booked.has(player)) return [];
      booked.add(player);
    }
    if (type === RED_CARD || type === SECOND_YELLOW) line[place] = undefined;
    const helper = type === GOAL && event.other !== undefined ? line[placeOn(event.other)] : undefined;
    return [{ ...event, type, player, other: helper === player ? undefined : helper }];
  });
}

export const opponent = (side: Side): Side => (side === 'home' ? 'away' : 'home');
