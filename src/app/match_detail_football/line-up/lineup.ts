import type { Id } from '@app/core/sports/sport';

import type { MatchEvent } from '../live-events/timeline';
import type { PlayerMatchStanding } from './player-standing';

export interface LineupPlayer {
  id?: Id;
  name: string;
  /** On the shirt. */
  num?: Id;
  playerLogo?: string;
  /** 1 begins, 2 a substitute. */
  type?: number;
  /** The row on the pitch: 0 the goalkeeper's, 1 to 5 from defence to attack. */
  pos?: number;
  /** Market worth in 10 000 euros. */
  worth?: Id;
  rating?: number | string;
  /** What he did in the match, once it has been asked for. */
  matchLineupStandingVo?: PlayerMatchStanding;
}

export interface MatchLineup {
  homeLineupList?: LineupPlayer[];
  awayLineupList?: LineupPlayer[];
  homeTeamName?: string;
  awayTeamName?: string;
  homeCoachName?: string;
  awayCoachName?: string;
}

export interface TeamLineupLayout {
  /** The rows on the pitch from the goalkeeper's on, each from left to right as the pitch shows it. */
  firstLine: LineupPlayer[][];
  /** The same players in the order they were told. */
  firstLineList: LineupPlayer[];
  secondLine: LineupPlayer[];
  /** Such as 4-2-3-1; empty when it isn't known where the players stand. */
  formation: string;
  /** The sum of all players' worth, in 10 000 euros. */
  worth: number;
}

const ROWS = 6;

/** Where a team's players stand. The away team faces the other way. */
export function teamLayout(players: readonly LineupPlayer[] = [], isAway = false): TeamLineupLayout {
  const starters = players.filter(({ type }) => type === 1);
  const firstLine = Array.from({ length: ROWS }, (_, row) => {
    const line = starters.filter(({ pos }) => pos === row);
    return isAway ? line.reverse() : line;
  });
  // A formation ends with the first row that nobody stands in.
  const outfield = firstLine.slice(1).map(({ length }) => length);
  const rows = outfield.includes(0) ? outfield.indexOf(0) : outfield.length;
  return {
    firstLine,
    firstLineList: starters,
    secondLine: players.filter(({ type }) => type === 2),
    formation: rows >= 3 ? outfield.slice(0, rows).join('-') : '',
    worth: players.reduce((sum, { worth }) => sum + (Number(worth) || 0), 0),
  };
}

/** What each player did, by his id. An event may belong to several. */
export function eventsByPlayer(events: readonly MatchEvent[]): ReadonlyMap<string, readonly MatchEvent[]> {
  const byPlayer = new Map<string, MatchEvent[]>();
  for (const event of events) {
    for (const id of String(event.playerId ?? '').split(',')) {
      if (id) byPlayer.set(id, [...(byPlayer.get(id) ?? []), event]);
    }
  }
  return byPlayer;
}
