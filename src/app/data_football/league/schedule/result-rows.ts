/*
 * Turns a match into a row for the results table. Teams, date and score come straight from the
 * match, while the closing cells depend on withOdds: two lines with their outcomes, or one word
 * for the result. Missing values end as empty strings or dashes, so incomplete matches still give
 * a row.
 */
import { isYes } from '@app/core/http/typed-fields';
import { FINISHED } from '@app/core/sports/sport';
import type { PastMatch } from '@app/ui/past-match-table/past-match-table';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import { type LeagueMatchItem, oddsFields } from '../../records';

/** What the codes 0, 1 and 3 of a settled line are called. */
const word = (code: string | undefined, lost: string, level: string, won: string): string =>
  ({ 0: lost, 1: level, 3: won })[code ?? ''] ?? '';

/** A match that is over as the results table shows it; without odds its result alone. */
export function resultRow(match: LeagueMatchItem, withOdds: boolean): PastMatch {
  const { matchId, matchDate = '', leagueName, homeName, awayName, middle, status, score } = match;
  // "2:1" becomes "2-1"; a match that isn't finished gets an empty string, even if it has a score.
  const text = (part: 0 | 1): string => (Number(status) === FINISHED ? (score?.[part] ?? '').replace(':', '-') : '');
  // Of the fields, number 1 is shown as the line and number 3 is the code that word translates; an
  // unknown code gives an empty word.
  const [asia, goals, europe] = [match.oddsAsia, match.bigsmall, match.oddsEurope].map(oddsFields);
  const ends = withOdds
    ? [
        { line: asia?.[1] || '-', word: word(asia?.[3], '输', '走', '赢') },
        { line: goals?.[1] || '-', word: word(goals?.[3], '小', '走', '大') },
      ]
    : [{ word: word(europe?.[3], '负', '平', '胜') }];
  // The year loses its first two digits, and dashes turn into slashes only with odds.
  return {
    matchId,
    date: matchDate.slice(2).replaceAll('-', withOdds ? '/' : '-'),
    leagueName,
    sides: [{ name: shortTeamName(homeName), neutral: isYes(middle) }, { name: shortTeamName(awayName) }],
    score: text(1),
    half: text(0),
    ends,
    report: { matchId },
  };
}
