/*
 * Draws a league's play-offs from its regular matches: a table ranks the teams, each conference is
 * seeded by itself, and the winners of neighbouring series meet until one is left. Results are
 * worked out at once, so a series gets no games beyond the deciding one.
 */
import { basketballResult } from './basketball-play.ts';
import { conferenceOf } from './box-score.ts';
import { dayOfNumber, timeOf } from './days.ts';
import type { League, Team } from './leagues.ts';
import type { MakeMatch, Match } from './match.ts';
import { standings } from './standings.ts';

const STAGE = '季后赛';

/** The best teams of a league meet in series, two days from game to game; a series ends when it is decided. */
export function playOffs(league: League, matches: Match[], begin: number, makeMatch: MakeMatch): Match[] {
  const { playOffs: count, bestOf } = league.calendar;
  const results = matches.filter(({ stage }) => stage !== '季前赛').map(match => ({ match, total: basketballResult(match) }));
  const table = standings(league.teams, results).map(({ team }) => team);
  const conferences = [...Map.groupBy(table, team => conferenceOf(team, league)).values()];
  let pairs = conferences.flatMap(teams => seeded(teams.slice(0, count / conferences.length)));
  const played: Match[] = [];
  // Each round takes its full span even if decided early; the season's length counts on the same
  // sum. Best of seven takes 15 days, with games on days 0 to 13.
  for (let first = begin; pairs.length > 0; first += 2 * bestOf + 1) {
    const winners = pairs.map((pair, place) => {
      const wins = new Map<Team, number>();
      for (let game = 0; game < bestOf; game++) {
        const [home, away] = (game % 2 ? pair.toReversed() : pair) as [Team, Team];
        const day = first + 2 * game + (place % 2);
        // Neighbouring series share a slot number but play on alternate days, which keeps their
        // match ids apart.
        const match = makeMatch(league, day, Math.floor(place / 2), {
          ...{ round: game + 1, home, away, stage: STAGE, tie: { of: pairs.length, place } },
          after: game ? 2 : undefined,
          // The evening before may go on after midnight.
          knownFrom: timeOf(dayOfNumber(game ? day - 1 : first - 1), 6 * 60),
        });
        played.push(match);
        const [homePoints, awayPoints] = basketballResult(match);
        const winner = homePoints > awayPoints ? home : away;
        wins.set(winner, (wins.get(winner) ?? 0) + 1);
        if ((wins.get(winner) ?? 0) > bestOf / 2) return winner;
      }
      // Reached only without a majority, as when an even number of games is split.
      return pair[0];
    });
    pairs = winners.length > 1 ? twoByTwo(winners) : [];
  }
  return played;
}

/** The first meets the last, so that the first two can only meet in the end. */
export function seeded(teams: Team[]): [Team, Team][] {
  let order = [0];
  // Grows 0 to 0,1 to 0,3,1,2, so four teams pair as 0-3 and 1-2. The number of teams must be a
  // power of two, or places stay empty.
  while (order.length < teams.length) order = order.flatMap(place => [place, 2 * order.length - 1 - place]);
  return twoByTwo(order.map(place => teams[place] as Team));
}

export const twoByTwo = (teams: Team[]): [Team, Team][] =>
  teams.flatMap((team, place): [Team, Team][] => (place % 2 ? [] : [[team, teams[place + 1] as Team]]));
