/*
 * Converts a past game from the server's form into the row that the shared tables draw. The odds
 * and results arrive as texts joined by semicolons, which gameRow takes apart and translates
 * through the three small tables of codes. Lists of games use the row as it is, while the sheet on
 * conference records builds its own variant on top.
 */
import { shortDay } from '@app/core/dates/date-texts';
import { isYes } from '@app/core/http/typed-fields';
import type { Id } from '@app/core/sports/sport';
import type { PastMatch, PastSide } from '@app/ui/past-match-table/past-match-table';
import { handicapText } from '@app/ui/pipes/handicap-pipe';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import type { BkAnalysisMatch } from '../../data/past-games';

/**
 * The codes are the keys here, and a code without an entry gives undefined, which gameRow shows as
 * '-'.
 */
const SPREAD: Readonly<Record<string, string | undefined>> = { 3: '赢', 1: '走', 0: '输' };
const TOTAL: Readonly<Record<string, string | undefined>> = { 3: '大', 1: '走', 0: '小' };
/**
 * No entry for 1 here, unlike the tables above: such a game gets no result word.
 */
const GAME: Readonly<Record<string, string | undefined>> = { 3: '胜', 0: '负' };

/**
 * The longer run is tested first, so a game with both flags gets one mark, the one for three
 * games.
 */
export const runMarks = ({ backToBackTwo, backToBackThree }: BkAnalysisMatch): string[] =>
  backToBackThree ? ['三连战'] : backToBackTwo ? ['背靠背'] : [];

/** A past game as tables show it, with the result of one of its teams. */
export function gameRow(row: BkAnalysisMatch, targetTeamId: Id | undefined): PastMatch {
  // The second part is the line and the fourth the result code: 'a;-4.5;b;3' gives '-4.5' and '3',
  // which reads 赢. An absent text splits into one empty part, so the line is undefined and the
  // code empty.
  const [, spread, , spreadResult = ''] = (row.oddsLet ?? '').split(';');
  const [, total, , totalResult = ''] = (row.bigsmall ?? '').split(';');
  // The result of the game itself is the third part. Without odds the lookup uses an empty key and
  // finds nothing.
  const result = GAME[row.oddsEurope?.split(';')[2] ?? ''];
  // Ids are compared as text, so 12 and '12' are the same team. The other side gets no result.
  const side = (name: string, id: Id | undefined): PastSide => ({
    name: shortTeamName(name),
    result: String(id) === String(targetTeamId) ? result : undefined,
  });
  // '110:98' becomes '110-98', and an absent score an empty text.
  const points = (text: string | null | undefined): string => (text ?? '').replace(':', '-');
  return {
    matchId: row.matchId,
    date: shortDay(row.matchDate),
    leagueName: row.leagueName,
    sides: [{ ...side(row.awayName, row.awayId), neutral: isYes(row.middle) }, side(row.homeName, row.homeId)],
    score: points(row.score?.[5]),
    half: points(row.score?.[4]),
    ends: [
      { line: handicapText(spread || '-', 2), word: SPREAD[spreadResult] ?? '-' },
      { line: total || '-', word: TOTAL[totalResult] ?? '-' },
    ],
    marks: runMarks(row),
    report: { leagueName: row.leagueName, team: `${row.homeName}VS${row.awayName}`, matchId: row.matchId },
  };
}
