/*
 * Turns one match record into a row for the past-match table. The match status decides whether the
 * final score and the settlement words appear, while the betting lines are filled in either way.
 * Both odds texts are split by the same helper and read at the same two places.
 */
import { shortDay } from '@app/core/dates/date-texts';
import { isYes } from '@app/core/http/typed-fields';
import { MatchStatus } from '@app/core/sports/match-status';
import { BASKETBALL } from '@app/core/sports/sport';
import type { PastMatch } from '@app/ui/past-match-table/past-match-table';
import { handicapText } from '@app/ui/pipes/handicap-pipe';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import { type BkLeagueMatchRow, oddsFields } from '../../records';

/** By the code of a settled line: 3 the home side or more points, 1 neither. */
const SPREAD: Readonly<Record<string, string | undefined>> = { 3: '赢', 1: '平', 0: '输' };
const TOTAL: Readonly<Record<string, string | undefined>> = { 3: '大', 1: '走', 0: '小' };

/** A match of a round in the table: away side first, results once it is over. */
export function resultRow(match: BkLeagueMatchRow): PastMatch {
  // The default covers only an undefined date; a null would pass through to shortDay.
  const { matchId, matchDate = '', leagueName, awayName, homeName, middle, status, score, oddsLet, bigsmall } = match;
  const isOver = MatchStatus.matchComplete(status, BASKETBALL);
  // In each split text, place 1 is read as the line and place 3 as the settlement code.
  const [spread, total] = [oddsFields(oddsLet), oddsFields(bigsmall)];
  // Code 3 gives 赢 from SPREAD and 大 from TOTAL; an unfinished match or unknown code gives no
  // word.
  const word = (words: typeof SPREAD, code = ''): string => (isOver ? (words[code] ?? '') : '');
  return {
    matchId,
    date: shortDay(matchDate),
    leagueName: shortTeamName(leagueName),
    sides: [{ name: shortTeamName(awayName), neutral: isYes(middle) }, { name: shortTeamName(homeName) }],
    score: isOver ? (score?.[5] ?? '').replace(':', '-') : '',
    half: (score?.[4] ?? '').replace(':', '-'),
    ends: [
      { line: handicapText(spread[1], BASKETBALL) ?? '-', word: word(SPREAD, spread[3]) },
      { line: total[1] ?? '-', word: word(TOTAL, total[3]) },
    ],
    report: { leagueId: matchId, match: `${awayName ?? ''}vs${homeName ?? ''}` },
  };
}
