/*
 * Turns the finished games of a team into rows for the past match table, with codes put into words
 * and consecutive days marked.
 */
import { formatDate } from '@app/core/dates/date-format';
import { isYes } from '@app/core/http/typed-fields';
import { BASKETBALL, type Id } from '@app/core/sports/sport';
import type { PastMatch, PastSide } from '@app/ui/past-match-table/past-match-table';
import { handicapText } from '@app/ui/pipes/handicap-pipe';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import { sameId } from '../../records';
import type { BkTeamTrendMatch } from '../records';
import { backToBackRuns } from './back-to-back';

/**
 * Keyed by the result codes of a game; a code that isn't listed gives undefined.
 */
type Words = Readonly<Record<string, string | undefined>>;
const GAME: Words = { 3: '胜', 1: '平', 0: '负' };
const SPREAD: Words = { 3: '赢', 1: '走', 0: '输' };
const TOTAL: Words = { 3: '大', 1: '走', 0: '小' };

/** Games that are over, as the table shows them; the team's own name carries the result. */
export function trendRows(matches: readonly BkTeamTrendMatch[], teamId: Id, league: string | undefined): PastMatch[] {
  // The times are cut down to plain days, because runs are found by comparing whole days; the
  // games must come in the order of their days.
  const runs = backToBackRuns(
    matches.map(({ matchTime }) => formatDate(matchTime, 'yyyy-MM-dd')),
    league,
  );
  return matches.map((match, row) => {
    // Only the side whose id is the team's gets a result, so the opponent's name stays plain.
    const side = (id: Id | undefined, name: string | undefined): PastSide => ({
      name: shortTeamName(name),
      result: sameId(id, teamId) ? GAME[match.winLoseResult ?? ''] : undefined,
    });

    // A score of "102:98" becomes "102-98", and a missing or empty one "-". Only the row where a
    // run begins is marked, not the ones after it.
    return {
      matchId: match.matchId,
      date: formatDate(match.matchTime, 'yy/MM/dd'),
      leagueName: match.leagueName,
      sides: [{ ...side(match.awayTeamId, match.awayTeamName), neutral: isYes(match.middle) }, side(match.homeTeamId, match.homeTeamName)],
      score: match.finalScore?.replace(':', '-') || '-',
      half: match.halfScore?.split(':', 2).join('-'),
      ends: [
        { line: String(handicapText(match.letHandicap, BASKETBALL) ?? ''), word: SPREAD[match.letResult ?? ''] ?? '' },
        { line: String(match.bsHandicap ?? ''), word: TOTAL[match.bsResult ?? ''] ?? '' },
      ],
      marks: runs[row] ? ['背靠背'] : [],
    };
  });
}
