import { basketballResult } from './basketball-play.ts';
import { dayNumber, dayOfNumber, timeOf } from './days.ts';
import { goals, kicks, playFootball } from './football-play.ts';
import type { League, Team } from './leagues.ts';
import { countTo, type Total } from './play.ts';
import type { Match } from './schedule.ts';
import { standings } from './standings.ts';

/** Three rounds in groups of four, then sixteen, eight, four teams, and the last day with two matches. */
export const FINALS_ROUNDS = 7;
const GROUP_ROUNDS = 3;
const KNOCKOUT = ['1/8决赛', '1/4决赛', '半决赛'];

type Pairs = [home: Team, away: Team][];
interface FinalsRound {
  pairs: Pairs;
  names: Pick<Match, 'stage' | 'group' | 'knownFrom'>[];
}

/** Each is asked for by every later one. */
const known = new Map<string, FinalsRound>();

/** Who meets in a round, counted from 0. `played` answers the matches of an earlier one, `pairUp` one round of a group. */
export function finalsRound(
  league: League,
  round: number,
  dayOf: (round: number) => string,
  played: (round: number) => Match[],
  pairUp: (teams: Team[], round: number) => Pairs,
): FinalsRound {
  const key = `${league.id} ${dayOf(round)}`;
  let found = known.get(key);
  if (!found) known.set(key, (found = make()));
  return found;

  function make(): FinalsRound {
    if (round < GROUP_ROUNDS) {
      const groups = groupsOf(league).map(({ name, teams }) => pairUp(teams, round).map(pair => ({ pair, name })));
      const matches = groups.flat();
      return { pairs: matches.map(({ pair }) => pair), names: matches.map(({ name }) => ({ stage: '小组赛', group: name })) };
    }
    // The last match of a day may end after midnight.
    const knownFrom = timeOf(dayOfNumber(dayNumber(dayOf(round - 1)) + 1), 4 * 60);
    if (round === GROUP_ROUNDS) {
      const matches = [0, 1, 2].flatMap(played);
      const [first = [], second = []] = [0, 1].map(place => groupsOf(league).map(({ teams }) => rankedBy(teams, matches)[place] as Team));
      // Winners of neighbouring groups stand in different halves of the draw.
      const pairs = [0, 1].flatMap(half =>
        [0, 2, 4, 6].map((group): [Team, Team] => [first[group + half], second[group + 1 - half]] as [Team, Team]),
      );
      return { pairs, names: pairs.map(() => ({ stage: KNOCKOUT[0], knownFrom })) };
    }
    const before = played(round - 1);
    const winners = before.map(winnerOf);
    const pairs = twoByTwo(winners);
    const stage = KNOCKOUT[round - GROUP_ROUNDS];
    if (stage) return { pairs, names: pairs.map(() => ({ stage, knownFrom })) };
    const losers = before.map((match, place) => (match.home === winners[place] ? match.away : match.home));
    return {
      pairs: [...twoByTwo(losers), ...pairs],
      names: [
        { stage: '季军赛', knownFrom },
        { stage: '决赛', knownFrom },
      ],
    };
  }
}

/** Strong and weak teams are spread over the groups. */
export function groupsOf({ teams }: League): { name: string; teams: Team[] }[] {
  const count = teams.length / 4;
  return Array.from({ length: count }, (_, group) => ({
    name: String.fromCharCode(65 + group),
    teams: teams.filter((_team, place) => place % count === group),
  }));
}

function rankedBy(teams: Team[], matches: Match[]): Team[] {
  const results = matches.map(match => ({ match, total: totalOf(match) }));
  return standings(teams, results).map(row => row.team);
}

function winnerOf(match: Match): Team {
  const [home, away] = totalOf(match);
  const [homeKicks, awayKicks] = match.sport === 1 ? countTo(playFootball(match, 0).events, Infinity, kicks) : [0, 0];
  return home + homeKicks > away + awayKicks ? match.home : match.away;
}

function totalOf(match: Match): Total {
  return match.sport === 1 ? countTo(playFootball(match, 0).events, Infinity, goals) : (basketballResult(match, 0) ?? [0, 0]);
}

const twoByTwo = (teams: Team[]): Pairs => teams.flatMap((team, place): Pairs => (place % 2 ? [] : [[team, teams[place + 1] as Team]]));
