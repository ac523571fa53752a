/*
 * Works out how past basketball games went for one team, against the opponent, the handicap and
 * the total. resultsOf does this for a single game; pastGameRow appends its codes to the odds
 * texts of a row, and gamesInfo counts the same codes over a list. Rows and counts therefore
 * agree.
 */
import type { Team } from '../../world/leagues.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import { average } from '../match_detail_football/past-match-rows.ts';
import { matchRow, type WholeMatch } from '../shared/match-rows.ts';

interface Results {
  /** Codes: "3" won or over, "1" a push, "0" lost or under. */
  game: string;
  /**
   * Empty, like total, when the game has no odds.
   */
  spread: string;
  total: string;
}

const code = (difference: number): string => (difference > 0 ? '3' : difference < 0 ? '0' : '1');

/**
 * With a final 110:104 and a handicap of 4.5, the home side leads by 6 and beats the line by 1.5,
 * so "3". The away side sees -6 against -4.5 and gets "0". A total line of 210.5 gives "3" to
 * both, as 214 points are over it. A teamId that isn't the away side's reads as home.
 */
function resultsOf(sports: Sports, match: Match, teamId: number): Results {
  const [home, away] = sports.board(match).total;
  const lead = match.away.id === teamId ? away - home : home - away;
  const odds = sports.odds(match)?.live;
  const given = odds && (match.away.id === teamId ? -odds.handicap[1] : odds.handicap[1]);
  return {
    game: code(lead),
    spread: given === undefined ? '' : code(lead - given),
    total: odds ? code(home + away - odds.total[1]) : '',
  };
}

/** A game that is over, with its results as the team sees them; without a team as the home side does. */
export function pastGameRow(sports: Sports, match: Match, teamId: number): WholeMatch {
  const row = matchRow(sports, match);
  if (sports.stateOf(match) !== 2) return row;
  const { game, spread, total } = resultsOf(sports, match, teamId);
  const withResult = (odds: string | undefined, result: string): string => (odds ? `${odds};${result}` : '');
  // Without European odds a lone ";" holds their two places, so the result is still the third
  // part.
  return {
    ...row,
    oddsLet: withResult(row.oddsLet, spread),
    bigsmall: withResult(row.bigsmall, total),
    oddsEurope: `${row.oddsEurope ?? ';'};${game}`,
  };
}

/** Games with their counts for a team. */
export function gamesInfo(sports: Sports, games: Match[], team: Team) {
  const results = games.map(game => resultsOf(sports, game, team.id));
  const count = (field: keyof Results, ...codes: string[]): number[] =>
    codes.map(one => results.filter(result => result[field] === one).length);
  // Side 0 adds up the team's own points, side 1 the opponents'. For an away team side 0 therefore
  // reads index 1 of the board.
  const sum = (side: 0 | 1): number =>
    games.reduce((points, game) => points + sports.board(game).total[(game.home === team) === (side === 0) ? 0 : 1], 0);
  const [scored, conceded] = [sum(0), sum(1)];
  return {
    matchVos: games.map(game => pastGameRow(sports, game, team.id)),
    resultStat: count('game', '3', '0'),
    letResultStat: count('spread', '3', '1', '0'),
    bigsmallResultStat: count('total', '3', '1', '0'),
    scoreStat: [scored, conceded, scored + conceded].map(points => average(points, games.length)),
  };
}
