/*
 * Builds a cup's whole fixture list by playing it forward: a round's matches are made, their
 * results worked out, and the winners paired for the next round. cupSeason opens with groups, a
 * league table or neither, then runs one knock-out loop down to the final. Its inner play function
 * dates each round and appends to one shared list, which the rankings and the search for a first
 * leg read, so rounds must be played in order.
 */
import { basketballResult } from './basketball-play.ts';
import { dayOfNumber, timeOf } from './days.ts';
import { goals, kicks, playFootball } from './football-play.ts';
import type { League, Team } from './leagues.ts';
import type { Fixture, MakeMatch, Match } from './match.ts';
import { countTo, type Total } from './play.ts';
import { seeded, twoByTwo } from './play-offs.ts';
import { standings } from './standings.ts';

const GROUP_ROUNDS = 3;
const TABLE_ROUNDS = 6;
/** By the number of a round's ties. */
export const DRAW_ROUNDS: Readonly<Record<number, string | undefined>> = { 8: '1/8决赛', 4: '1/4决赛', 2: '半决赛', 1: '决赛' };

/** Days from the first round to the final. */
export function cupLength({ kind, teams, calendar }: League): number {
  // The extra round of a finals cup is the match for third place, which takes dates of its own: 32
  // teams make 3 + 1 + log2(16) = 8 rounds.
  const before = kind === 'finals' ? GROUP_ROUNDS + 1 : calendar.table ? TABLE_ROUNDS : 0;
  const drawn = Math.log2(before ? teams.length / 2 : teams.length);
  // With legs, each tie but the final fills two rounds, so 16 teams without a table need 2 * 4 - 1
  // = 7.
  return (before + (kind === 'legs' ? 2 * drawn - 1 : drawn)) * calendar.days;
}

type Pairs = [home: Team, away: Team][];

/** A cup from its first match to the final: what was played decides who meets next. */
export function cupSeason(league: League, begin: number, makeMatch: MakeMatch, pairsOf: (teams: Team[], round: number) => Pairs): Match[] {
  const { kind, teams, calendar } = league;
  const matches: Match[] = [];
  const spread = Math.min(3, calendar.days);
  let rounds = 0;
  const play = (pairs: Pairs, names: (place: number) => Partial<Fixture>): Match[] => {
    const first = begin + rounds * calendar.days;
    // The last match of a round may end after midnight.
    const knownFrom = rounds ? timeOf(dayOfNumber(first - calendar.days + spread), 7 * 60) : undefined;
    rounds++;
    // Places go round the days: of 8 pairs over 3 days, places 0, 3 and 6 share the first day as
    // slots 0, 1 and 2. What names returns is spread last and so replaces the defaults.
    const made = pairs.map(([home, away], place) =>
      makeMatch(league, first + (place % spread), Math.floor(place / spread), {
        ...{ round: rounds, home, away, knownFrom, of: Math.ceil(pairs.length / spread) },
        ...names(place),
      }),
    );
    matches.push(...made);
    return made;
  };

  let pairs: Pairs;
  if (kind === 'finals') {
    const groups = groupsOf(league);
    for (let round = 0; round < GROUP_ROUNDS; round++) {
      const inGroups = groups.flatMap(({ name, teams: four }) => pairsOf(four, round).map(pair => ({ pair, name })));
      play(
        inGroups.map(({ pair }) => pair),
        place => ({ stage: '小组赛', group: inGroups[place]?.name, knownFrom: undefined }),
      );
    }
    const [first = [], second = []] = [0, 1].map(place => groups.map(group => rankedBy(group.teams, matches)[place] as Team));
    // Winners of neighbouring groups stand in different halves of the draw.
    pairs = [0, 1].flatMap(half =>
      groups.flatMap((_, group): Pairs => (group % 2 ? [] : [[first[group + half] as Team, second[group + 1 - half] as Team]])),
    );
  } else if (calendar.table) {
    for (let round = 0; round < TABLE_ROUNDS; round++) play(pairsOf(teams, round * 2), () => ({ stage: '联赛阶段', knownFrom: undefined }));
    pairs = seeded(rankedBy(teams, matches).slice(0, teams.length / 2));
  } else pairs = seeded(teams);

  // Ends only when the number of pairs halves down to exactly 1, so the draw must start with a
  // power of two.
  for (;;) {
    const of = pairs.length;
    const stage = DRAW_ROUNDS[of];
    let decided = play(pairs, place => ({ stage, round: 1, tie: { of, place } }));
    if (of === 1) return matches;
    // The final has returned by now and stays a single match. While play runs, decided still holds
    // the first legs, so the return leg takes over their knownFrom: its teams were known just as
    // early.
    if (kind === 'legs')
      decided = play(
        pairs.map(([home, away]) => [away, home]),
        place => ({ stage, round: 2, tie: { of, place }, after: calendar.days, knownFrom: decided[place]?.knownFrom }),
      );
    const winners = decided.map(match =>
      winnerOf(match, kind === 'legs' ? matches.find(({ matchId }) => matchId === match.previousId) : undefined),
    );
    if (of === 2 && kind === 'finals') {
      const losers = decided.map((match, place) => (match.home === winners[place] ? match.away : match.home));
      play(twoByTwo(losers), () => ({ stage: '季军赛', tie: { of: 1, place: 1 } }));
    }
    pairs = twoByTwo(winners);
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

function winnerOf(match: Match, before?: Match): Team {
  // The sides are swapped between the legs, so the first leg's home goals belong to today's away
  // team.
  const [awayBefore, homeBefore] = before ? totalOf(before) : [0, 0];
  if (match.sport === 2) {
    const [home, away] = totalOf(match);
    return home > away ? match.home : match.away;
  }
  const { events } = playFootball(match, [homeBefore, awayBefore]);
  const [home, away] = countTo(events, Infinity, goals);
  const [homeKicks, awayKicks] = countTo(events, Infinity, kicks);
  // After a first leg of 2-1, a return of 1-0 with kicks of 4-3 gives 1 + 1 + 4 against 0 + 2 + 3,
  // and the home team goes on.
  return home + homeBefore + homeKicks > away + awayBefore + awayKicks ? match.home : match.away;
}

const totalOf = (match: Match): Total =>
  match.sport === 1 ? countTo(playFootball(match).events, Infinity, goals) : basketballResult(match);
