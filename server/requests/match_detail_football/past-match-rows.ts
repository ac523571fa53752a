/*
 * Turns finished matches into rows seen from one team's side, and adds up their results.
 * `fightInfo` builds the rows through `pastRow` and then counts the result words that `word` put
 * into them, so the words in both places must agree.
 */
import type { PastMatchRow } from '../../../src/app/match_detail_football/analysis/fight/match-fight-list.ts';
import type { Team } from '../../world/leagues.ts';
import { dayText, hourText } from '../../world/days.ts';
import type { Total } from '../../world/play.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import { ballLine } from '../shared/match-rows.ts';

/**
 * Stands in for a half or full score that the board doesn't have.
 */
const NO_GOALS: Total = [0, 0];

/** A match that is over, as one of its teams sees it. */
function pastRow(sports: Sports, match: Match, team: Team): PastMatchRow {
  const { home, away } = match;
  const [half = NO_GOALS, full = NO_GOALS] = sports.board(match).parts;
  // Teams are compared as objects, and a team that isn't `home` is taken for the away side.
  const own = team === home ? full[0] - full[1] : full[1] - full[0];
  const odds = sports.odds(match)?.live;
  // The handicap is turned to the team's side for the result, while the row shows it from the home
  // side. A home team giving 0.5 that wins 1:0 has 1 - 0.5 = 0.5, a win; for the visitors it is -1
  // + 0.5, a loss.
  const line = odds && (team === home ? odds.handicap[1] : -odds.handicap[1]);
  return {
    matchId: match.matchId,
    matchTime: `${dayText(match.kickOff)} ${hourText(match.kickOff)}`,
    leagueName: match.league.name,
    homeName: home.name,
    awayName: away.name,
    homeTeamId: home.id,
    awayTeamId: away.id,
    fullResult: full.join(':'),
    halfResult: half.join(':'),
    amidithion: word(own, '胜平负'),
    middle: Number(match.neutral),
    asiaHanciap: odds ? ballLine(odds.handicap[1]) : '',
    asiaResult: line === undefined ? '' : word(own - line, '赢走输'),
    bigSmallHanciap: odds ? ballLine(odds.total[1]) : '',
    bigSamllResult: odds ? word(full[0] + full[1] - odds.total[1], '大走小') : '',
  };
}

/**
 * `words` holds one character each for above, equal and below zero, in this order.
 */
const word = (difference: number, words: string): string => words.charAt(difference > 0 ? 0 : difference < 0 ? 2 : 1);

/** The matches with their counts, for the team from whose side they are seen. */
export function fightInfo(sports: Sports, matches: Match[], team: Team) {
  const list = matches.map(match => pastRow(sports, match, team));
  // Matches without odds have empty results and so are missing from the handicap and goal counts,
  // but not from wins, draws and losses.
  const count = (field: keyof PastMatchRow, result: string): number => list.filter(row => row[field] === result).length;
  const results = matches.map((match): [own: number, other: number] => {
    const [home, away] = sports.board(match).parts[1] ?? [0, 0];
    return team === match.home ? [home, away] : [away, home];
  });
  // Place 0 sums the team's own goals, place 1 those against it.
  const [goals, loseGoals] = [0, 1].map(place => results.reduce((sum, result) => sum + (result[place] ?? 0), 0)) as [number, number];
  return {
    list,
    winNumber: count('amidithion', '胜'),
    drawNumber: count('amidithion', '平'),
    loseNumber: count('amidithion', '负'),
    winPlateNum: count('asiaResult', '赢'),
    goPlateNum: count('asiaResult', '走'),
    losePlateNum: count('asiaResult', '输'),
    bigBallNum: count('bigSamllResult', '大'),
    goBigSmallNum: count('bigSamllResult', '走'),
    smallBallNum: count('bigSamllResult', '小'),
    goals,
    loseGoals,
  };
}

/** To one decimal; 0 of nothing. */
export const average = (sum: number, count: number): number => (count ? Math.round((sum * 10) / count) / 10 : 0);
