import { dayNumber, dayOfNumber } from './days.ts';
import { DRAW_ROUNDS, groupsOf } from './cups.ts';
import type { League, Team } from './leagues.ts';
import { matchesOfSeason, seasonOf, type Season } from './schedule.ts';
import type { Match } from './match.ts';
import type { Total } from './play.ts';
import type { Sports } from './sports.ts';
import { standings, type Result, type Standing, type StandingsOptions } from './standings.ts';

/** A season as league pages list it. Where it falls into two halves, each has an entry: 1 spring, 2 autumn. */
export interface SeasonEntry extends Season {
  flag: 0 | 1 | 2;
  /** The name of the half, else of the league. */
  part: string;
}

/** What a schedule shows at a time: a numbered round, or a stage of a cup. */
export interface SeasonRound {
  name: string;
  matches: Match[];
}

/** The league whose seasons fall into halves. */
const HALVES = '墨超';
const SEASONS = 12;

/** Newest first; the half that is on stands behind the one that is over. */
export function seasonsOf(sports: Sports, league: League): SeasonEntry[] {
  return sports.seasons(league, SEASONS).flatMap((season): SeasonEntry[] => {
    if (league.name !== HALVES) return [{ ...season, flag: 0, part: league.name }];
    const spring: SeasonEntry = { ...season, flag: 1, part: '春季联赛' };
    const autumn: SeasonEntry = { ...season, flag: 2, part: '秋季联赛' };
    if (season.to < sports.today) return [spring, autumn];
    return sports.today <= halfTime(season) ? [autumn] : [autumn, spring];
  });
}

/** The last day of the first half. */
function halfTime({ from, to }: Season): string {
  return dayOfNumber(Math.floor((dayNumber(from) + dayNumber(to)) / 2));
}

/** The seasons of the app's topics of the world cup and the euro cup. */
const TOPIC_SEASONS: Readonly<Record<number, string | undefined>> = { 37527: '2022', 38114: '2024' };

/** By its id or its name, and its half; without them the newest. */
export function seasonEntry(sports: Sports, league: League, season?: unknown, flag?: unknown): SeasonEntry | undefined {
  const entries = seasonsOf(sports, league);
  if (!season) return entries[0];
  const asked = TOPIC_SEASONS[Number(season)] ?? String(season);
  const named = entries.filter(({ id, name }) => [String(id), name].includes(asked));
  return named.find(entry => entry.flag === Number(flag)) ?? named[0];
}

/** All matches of a season, or of its half, whose teams are known, in the order of their kick-offs. */
export function seasonMatches(sports: Sports, league: League, season: SeasonEntry): Match[] {
  return matchesOfSeason(league, season).filter(match => sports.isKnown(match) && isInPart(match, season));
}

const isInPart = ({ day }: Match, season: SeasonEntry): boolean => !season.flag || (season.flag === 2) === day <= halfTime(season);

/** Friendlies have no rounds: theirs are the weeks of the months. */
const roundName = ({ league, round, day }: Match): string =>
  league.kind === 'friendly' ? `${Number(day.slice(5, 7))}月第${Math.ceil(Number(day.slice(8)) / 7)}周` : String(round);

export function roundsOf(sports: Sports, league: League, season: SeasonEntry): SeasonRound[] {
  const rounds = Map.groupBy(seasonMatches(sports, league, season), match => match.stage ?? roundName(match));
  return [...rounds].map(([name, matches]) => ({ name, matches }));
}

/** Champion and runner-up of a season that is over. */
export function bestOf(sports: Sports, league: League, season: SeasonEntry): (Team | undefined)[] {
  if (season.to >= sports.today || league.kind === 'friendly') return [];
  const final = drawOf(sports, league, season).findLast(({ isThird }) => !isThird);
  if (!final)
    return (
      tablesOf(sports, league, season, {})[0]
        ?.rows.map(({ team }) => team)
        .slice(0, 2) ?? []
    );
  const teams = final.matches.slice(0, 1).flatMap(({ home, away }) => [home, away]);
  return final.winner ? [final.winner, teams.find(team => team !== final.winner)] : [];
}

const isAhead = (sports: Sports, matches: Match[]): boolean => matches.some(({ day }) => day >= sports.today);

/** The round that is on or comes next; after the season its last one. */
export function currentRound(sports: Sports, league: League, season: SeasonEntry): SeasonRound | undefined {
  const rounds = roundsOf(sports, league, season);
  return rounds.find(({ matches }) => isAhead(sports, matches)) ?? rounds.at(-1);
}

/** What the season's tables count so far. */
export function resultsOf(sports: Sports, league: League, season: SeasonEntry): Result[] {
  return sports.results(league, season).filter(({ match }) => isInPart(match, season));
}

/** The part of a competition that has a table. */
export function tableStage({ kind, name, calendar }: League): string | undefined {
  if (kind === 'league') return name;
  return kind === 'finals' ? '小组赛' : calendar.table ? '联赛阶段' : undefined;
}

/** One table, or one for each group. */
export function tablesOf(
  sports: Sports,
  league: League,
  season: SeasonEntry,
  options: StandingsOptions,
): { group?: string; rows: Standing[] }[] {
  const results = resultsOf(sports, league, season);
  if (league.kind !== 'finals') return [{ rows: standings(league.teams, results, options) }];
  const inGroups = results.filter(({ match }) => match.group);
  return groupsOf(league).map(({ name, teams }) => ({ group: name, rows: standings(teams, inGroups, options) }));
}

/** The table of its cup that a match's teams are in; none before the first matches, and where all is a draw. */
export function cupTableOf(sports: Sports, { league, home, day }: Match): { group?: string; rows: Standing[] } | undefined {
  const season = league.kind !== 'league' && tableStage(league) && seasonOf(league, day);
  const tables = season ? tablesOf(sports, league, { ...season, flag: 0, part: league.name }, {}) : [];
  return tables.find(({ rows }) => rows.some(({ team, played }) => team === home && played));
}

/** One place of a knockout draw: its matches, none while its teams are not known. */
export interface Tie {
  /** Counted from 1; the last round is the final. */
  round: number;
  number: number;
  name: string;
  isThird?: boolean;
  matches: Match[];
  winner?: Team;
}

/** The knockout part of a season; its later places are open until their teams are known. */
export function drawOf(sports: Sports, league: League, season: SeasonEntry): Tie[] {
  const drawn = matchesOfSeason(league, season).filter(({ tie }) => tie);
  const first = Math.max(0, ...drawn.map(({ tie }) => tie?.of ?? 0));
  const known = drawn.filter(match => sports.isKnown(match));
  return [8, 4, 2, 1]
    .filter(of => of <= first)
    .flatMap((of, round) => {
      const count = of === 1 && drawn.some(({ tie }) => tie?.of === 1 && tie.place === 1) ? 2 : of;
      return Array.from({ length: count }, (_, place): Tie => {
        const matches = known.filter(({ tie }) => tie?.of === of && tie.place === place);
        const isThird = place >= of;
        const name = isThird ? '3rd Place Final' : (DRAW_ROUNDS[of] ?? '');
        return { round: round + 1, number: place + 1, name, isThird, matches, winner: winnerOf(sports, matches) };
      });
    });
}

/** Games of a series won so far, from the side of the first one's teams. */
export function winsOf(sports: Sports, matches: Match[]): Total {
  const wins: Total = [0, 0];
  for (const match of matches) {
    const [home = 0, away = 0] = sports.resultOf(match) ?? [];
    if (home !== away) wins[(home > away ? match.home : match.away) === matches[0]?.home ? 0 : 1]++;
  }
  return wins;
}

/** Who went through, once the tie is decided. */
function winnerOf(sports: Sports, matches: Match[]): Team | undefined {
  const last = matches.at(-1);
  if (!last || sports.stateOf(last) !== 2) return undefined;
  const { kind, calendar } = last.league;
  if (kind === 'league') {
    const place = winsOf(sports, matches).findIndex(wins => wins > calendar.bestOf / 2);
    return place < 0 ? undefined : place ? matches[0]?.away : matches[0]?.home;
  }
  if (kind === 'legs' && matches.length < 2 && last.tie?.of !== 1) return undefined;
  const { parts, total } = sports.board(last);
  if (last.sport === 2) return total[0] > total[1] ? last.home : last.away;
  const [home, away] = parts[2] ?? total;
  const [homeBefore, awayBefore] = sports.before(last)?.total ?? [0, 0];
  const [homeKicks, awayKicks] = parts[3] ?? [0, 0];
  return home + homeBefore + homeKicks > away + awayBefore + awayKicks ? last.home : last.away;
}
