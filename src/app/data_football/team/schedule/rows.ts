/*
 * Prepares a team's matches for display: whole lists grouped into months, and single matches as
 * rows of the results table. In a row the score decides the team's own result, and the odds fields
 * give the line and how it came out.
 */
import { shortDay } from '@app/core/dates/date-texts';
import type { PastMatch } from '@app/ui/past-match-table/past-match-table';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import { type LeagueMatchItem, oddsFields } from '../../records';

export interface MatchMonth {
  name: string;
  matches: LeagueMatchItem[];
}

export function matchMonths(matches: readonly LeagueMatchItem[]): MatchMonth[] {
  // "2026-12-30" becomes 2026年12月. Year and month are cut out by position, so the date has to
  // begin in this form.
  const nameOf = ({ matchDate = '' }: LeagueMatchItem): string => `${matchDate.slice(0, 4)}年${matchDate.slice(5, 7)}月`;
  // The names can be sorted as text because the year comes first and the month has two digits.
  // Within a month the matches keep the order they came in.
  const names = [...new Set(matches.map(nameOf))].sort();
  return names.map(name => ({ name, matches: matches.filter(match => nameOf(match) === name) }));
}

/** What the outcome codes of a line are called. */
const word = (odds: string[], lost: string, level: string, won: string): string => ({ 0: lost, 1: level, 3: won })[odds[3] ?? ''] ?? '';

/** A match of the team in the table of its results; the team's own name carries the result. */
export function teamResultRow(match: LeagueMatchItem, place: number, teamName: string | undefined, withOdds: boolean): PastMatch {
  const { matchId, matchDate = '', leagueName, homeName = '', awayName = '', score } = match;
  // "2:1" gives 2 and 1. Without a score both end up as 0, which is why the result below also
  // checks that there is one.
  const [home = 0, away = 0] = (score?.[1] ?? '').split(':').map(Number);
  // The lead is seen from each side: at 1:2 the home side gets -1 and the away side 1. Names are
  // compared in full and only shortened for display, so the given team name must match exactly.
  const side = (name: string, lead: number): PastMatch['sides'][0] => ({
    name: shortTeamName(name),
    result: score && name === teamName ? (lead > 0 ? '胜' : lead < 0 ? '负' : '平') : undefined,
  });
  // Of each odds list, field 1 is the line and field 3 the outcome code. The empty defaults let a
  // match without odds fall through to "-" and an empty word.
  const [asia = [], goals = [], europe = []] = [match.oddsAsia, match.bigsmall, match.oddsEurope].map(oddsFields);
  return {
    matchId,
    date: shortDay(matchDate),
    leagueName,
    sides: [side(homeName, home - away), side(awayName, away - home)],
    score: score?.[1] ?? '-',
    half: score?.[0],
    ends: withOdds
      ? [
          { line: asia[1] || '-', word: word(asia, '输', '走', '赢') },
          { line: goals[1] || '-', word: word(goals, '小', '走', '大') },
        ]
      : [{ word: word(europe, '负', '平', '胜') }],
    report: {
      index: place + 1,
      leagueId: match.leagueMatchId,
      match: `${match.homeTeamName ?? homeName}vs${match.awayTeamName ?? awayName}`,
    },
  };
}
