/*
 * Turns a match row into the few texts and flags that a sidebar line needs. sidebarMatch first
 * sorts the status into playing, finished or called off, and that choice decides whether goals
 * appear and which status text is used. The helpers below it word the status for each sport.
 */
import { cardCounts } from '@app/core/sports/match-score';
import { BK_MATCH_STATUS, convertMatchStatus, MatchStatus } from '@app/core/sports/match-status';
import { BASKETBALL, FOOTBALL, type Id, type RaceType } from '@app/core/sports/sport';
import type { MatchRow } from '@app/matches';

interface Side {
  name: string;
  logo?: string;
  /** Empty before the match. */
  goals: string;
  /**
   * 0 where the row has no cards.
   */
  reds: number;
}

export interface SidebarMatch {
  matchId: Id;
  isPlaying: boolean;
  isFinal: boolean;
  /** The minute or the period, "完场", the hour of the kick-off, or why there is none, such as "推迟". */
  status: string;
  /** Football names the home side first, basketball the away side. */
  sides: [Side, Side];
}

export function sidebarMatch(row: MatchRow, raceType: RaceType): SidebarMatch {
  const isPlaying = MatchStatus.matching(row.status, raceType);
  const isFinal = MatchStatus.matchComplete(row.status, raceType);
  const isOff = MatchStatus.matchCancel(row.status, raceType);
  const score = row.score?.[raceType === FOOTBALL ? 1 : 5] ?? '';
  // Goals are split only for a match that has begun: "2:1" gives "2" and "1", while otherwise both
  // stay empty.
  const [first = '', second = ''] = isPlaying || isFinal ? score.split(':') : [];
  const { homeCard, awayCard } = cardCounts('card' in row ? row.card : undefined);
  const side = (name: string, logo: string | undefined, goals: string, card?: string[]): Side => ({
    name: name.slice(0, 5),
    logo,
    goals,
    reds: Number(card?.[0] ?? 0),
  });
  // Basketball scores have the away side first: "98:101" means 98 for the away team and 101 for
  // the home team. The sides are returned in that same order, so these swaps and the one in sides
  // must change together.
  const home = side(row.homeName, row.homeLogo, raceType === FOOTBALL ? first : second, homeCard);
  const away = side(row.awayName, row.awayLogo, raceType === FOOTBALL ? second : first, awayCard);
  return {
    matchId: row.matchId,
    isPlaying,
    isFinal,
    status: isPlaying ? playingText(row, raceType) : isFinal ? '完场' : isOff ? offText(row.status, raceType) : (row.matchTime ?? ''),
    sides: raceType === FOOTBALL ? [home, away] : [away, home],
  };
}

/**
 * A basketball status that the table lacks gives an empty text.
 */
const offText = (status: number, raceType: RaceType): string =>
  raceType === BASKETBALL ? (BK_MATCH_STATUS[status] ?? '') : convertMatchStatus(status).shortDesc;

function playingText(row: MatchRow, raceType: RaceType): string {
  if (raceType === BASKETBALL) return BK_MATCH_STATUS[row.status] ?? '';
  // Comes before the minute, which would otherwise be shown during the break.
  if (MatchStatus.matchMidfield(row.status)) return '中场';
  const minute = 'elapsedTime' in row ? String(row.elapsedTime ?? '') : '';
  // The minute mark is added only after text that starts with a digit: "63" becomes 63', and
  // "45+2" becomes 45+2'. Other text stays as it is.
  return /^\d/.test(minute) ? `${minute}'` : minute;
}
