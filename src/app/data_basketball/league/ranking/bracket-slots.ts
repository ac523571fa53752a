import { formatDate } from '@app/core/dates/date-format';
import type { Id } from '@app/core/sports/sport';
import { FEEDERS, type Pairing, type PairingSide } from '@app/ui/data/bracket/pairing';

/** One series of a knockout draw. */
export interface BracketSlot {
  roundNum: Id;
  /** Its place in the round, from 1. */
  number: Id;
  groupNum?: Id;
  roundName?: string;
  homeTeamId?: Id;
  awayTeamId?: Id;
  winnerTeamId?: Id;
  homeTeamName?: string;
  awayTeamName?: string;
  homeTeamLogo?: string;
  awayTeamLogo?: string;
  /** Games won in the series. */
  homeScore?: Id;
  awayScore?: Id;
  minMatchTime?: number;
  stateId?: Id;
  matchIds?: string;
}

/** By round and place, as the bracket draws them: 4_1 is the final, 4_2 the third place. */
export type BracketMap = Readonly<Record<string, BracketSlot | undefined>>;

const NAME_LENGTH = 4;
const WITHOUT_TROPHY = 6;
const PENNANTS: Readonly<Record<string, readonly PairingSide['colour'][] | undefined>> = {
  '2_1': ['red'],
  '4_1': [undefined, 'blue'],
  '4_2': ['blue'],
};
const same = (one: Id | undefined, other: Id | undefined): boolean => !!one && String(one) === String(other);

/** A draw that begins with eight teams or fewer stands one round further in. */
export function placeSlots(slots: readonly BracketSlot[]): BracketMap {
  const isRound = (round: number) => (slot: BracketSlot) => Number(slot.roundNum) === round;
  const shift = slots.filter(isRound(1)).length <= 4 && !slots.some(isRound(4)) ? 1 : 0;
  return Object.fromEntries(
    slots.map(slot => {
      const isThird = Number(slot.groupNum) === 2 && slot.roundName?.includes('3rd');
      const key = isThird ? '4_2' : `${Number(slot.roundNum) + shift}_${slot.number}`;
      const [homeTeamName, awayTeamName] = [slot.homeTeamName?.slice(0, NAME_LENGTH), slot.awayTeamName?.slice(0, NAME_LENGTH)];
      return [key, { ...slot, homeTeamName, awayTeamName }];
    }),
  );
}

export function pairingsOf(map: BracketMap): Record<string, Pairing> {
  return Object.fromEntries(Object.entries(map).flatMap(([key, slot]) => (slot ? [[key, pairingOf(map, key, slot)]] : [])));
}

function pairingOf(map: BracketMap, key: string, slot: BracketSlot): Pairing {
  const { homeScore, awayScore, minMatchTime, winnerTeamId } = slot;
  const lead = Number(homeScore || 0) - Number(awayScore || 0);
  const side = (place: 0 | 1): PairingSide => {
    const [id, name, logo] = place
      ? [slot.awayTeamId, slot.awayTeamName, slot.awayTeamLogo]
      : [slot.homeTeamId, slot.homeTeamName, slot.homeTeamLogo];
    return {
      name: name ?? '',
      logo,
      isKnown: cameThrough(map, key, place, id),
      isWinner: same(winnerTeamId, id),
      isAhead: place ? lead < 0 : lead > 0,
      colour: PENNANTS[key]?.[place],
    };
  };
  const hasScore = !!homeScore || !!awayScore;
  return {
    home: side(0),
    away: side(1),
    lines: hasScore
      ? [{ home: String(homeScore ?? ''), away: String(awayScore ?? '') }]
      : [formatDate(minMatchTime, 'MM-dd'), formatDate(minMatchTime, 'HH:mm')],
    withoutTrophy: Number(slot.stateId) === WITHOUT_TROPHY,
  };
}

/** Whether a team came out of the series that leads to its side of the slot; of an empty one anybody may have come. */
function cameThrough(map: BracketMap, key: string, place: 0 | 1, id: Id | undefined): boolean {
  const feeders = FEEDERS[key];
  if (!feeders) return true;
  const own = map[feeders[place]];
  const other = map[feeders[place ? 0 : 1]];
  const holds = (slot: BracketSlot | undefined): boolean => same(id, slot?.homeTeamId) || same(id, slot?.awayTeamId);
  // The last four may meet on either side.
  if (key === '4_1') return !own || holds(own) || holds(other);
  if (key === '4_2') return !own || !other || holds(own) || holds(other);
  return !own || holds(own);
}
