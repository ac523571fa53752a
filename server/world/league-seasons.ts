import { dayNumber, dayOfNumber } from './days.ts';
import { groupsOf } from './finals.ts';
import type { League, Team } from './leagues.ts';
import { roundOfDay, type Match, type Season } from './schedule.ts';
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
const CUPS_WITH_TABLE: Readonly<Record<string, string | undefined>> = {
  欧冠: '联赛阶段',
  亚冠精英: '联赛阶段',
  世俱杯: '小组赛',
  世界杯: '小组赛',
};

/** Newest first; the half that is on stands behind the one that is over. */
export function seasonsOf(sports: Sports, league: League): SeasonEntry[] {
  return Array.from({ length: SEASONS }, (_, ago) => sports.season(league, ago)).flatMap((season): SeasonEntry[] => {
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

/** The season of the app's topic of the world cup. */
const WORLD_CUP_SEASON = 37527;

/** By its id or its name, and its half; without them the newest. */
export function seasonEntry(sports: Sports, league: League, season?: unknown, flag?: unknown): SeasonEntry | undefined {
  const entries = seasonsOf(sports, league);
  if (!season || Number(season) === WORLD_CUP_SEASON) return entries[0];
  const named = entries.filter(({ id, name }) => String(season) === String(id) || season === name);
  return named.find(entry => entry.flag === Number(flag)) ?? named[0];
}

const matchesOfSeason = new WeakMap<League, Map<string, Match[]>>();

/** All matches of a season, or of its half, whose teams are known. */
export function seasonMatches(sports: Sports, league: League, season: SeasonEntry): Match[] {
  const kept = matchesOfSeason.get(league) ?? new Map<string, Match[]>();
  matchesOfSeason.set(league, kept);
  const key = `${season.id} ${season.flag}`;
  let matches = kept.get(key);
  if (!matches) {
    const half = halfTime(season);
    const [from, to] = [season.flag === 1 ? dayNumber(half) + 1 : dayNumber(season.from), dayNumber(season.flag === 2 ? half : season.to)];
    matches = Array.from({ length: to - from + 1 }, (_, day) => roundOfDay(league, dayOfNumber(from + day))).flat();
    kept.set(key, matches);
  }
  return matches.filter(match => sports.isKnown(match));
}

export function roundsOf(sports: Sports, league: League, season: SeasonEntry): SeasonRound[] {
  const rounds = Map.groupBy(seasonMatches(sports, league, season), match => roundName(match, season));
  const list = [...rounds].map(([name, matches]) => ({ name, matches }));
  if (league.kind === 'league' || league.kind === 'finals') return list;
  // A cup has reached its stage; who meets whom after it is open.
  const reached = list.findIndex(({ matches }) => isAhead(sports, matches));
  const played = reached < 0 ? list : list.slice(0, reached + 1);
  return played.map((round, place) => (place === played.length - 1 && league.stage ? { ...round, name: league.stage } : round));
}

function roundName({ league: { kind, every }, stage, round, day }: Match, { from }: SeasonEntry): string {
  if (kind === 'league') return String(round);
  return stage ?? `第${Math.floor((dayNumber(day) - dayNumber(from)) / every / (kind === 'legs' ? 2 : 1)) + 1}轮`;
}

const isAhead = (sports: Sports, matches: Match[]): boolean => matches.some(({ day }) => day >= sports.today);

/** The round that is on or comes next; after the season its last one. */
export function currentRound(sports: Sports, league: League, season: SeasonEntry): SeasonRound | undefined {
  const rounds = roundsOf(sports, league, season);
  return rounds.find(({ matches }) => isAhead(sports, matches)) ?? rounds.at(-1);
}

/** What was played to its end when the tables were made. */
export function resultsOf(sports: Sports, league: League, season: SeasonEntry): Result[] {
  const { lastDay } = sports;
  return seasonMatches(sports, league, season)
    .filter(match => match.day <= lastDay && sports.stateOf(match) === 2)
    .map(match => ({ match, total: sports.board(match).total }));
}

/** The part of a competition that has a table. */
export function tableStage({ kind, name }: League): string | undefined {
  return kind === 'league' ? name : CUPS_WITH_TABLE[name];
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

/** Cups of sixteen show the round they are in; how it goes on is open. */
export function drawOf(sports: Sports, league: League, season: SeasonEntry): Tie[] {
  const names = ['1/8决赛', '1/4决赛', '半决赛', '决赛'];
  const matches = seasonMatches(sports, league, season);
  const tie = (round: number, place: number, name: string, of: Match[]): Tie => ({
    round,
    number: place + 1,
    name,
    matches: of,
    winner: winnerOf(sports, of),
  });
  if (league.kind === 'finals') {
    const third = matches.filter(match => match.stage === '季军赛');
    return [
      ...names.flatMap((name, round) => {
        const played = matches.filter(match => match.stage === name);
        return Array.from({ length: 8 >> round }, (_, place) => tie(round + 1, place, name, played.slice(place, place + 1)));
      }),
      { ...tie(4, 1, '3rd Place Final', third), isThird: true },
    ];
  }
  const isCurrent = season.id === sports.season(league).id;
  if (league.teams.length !== 16 || !['legs', 'shootout'].includes(league.kind) || !isCurrent) return [];
  const first = currentRound(sports, league, season)?.matches ?? [];
  return names.flatMap((name, round) =>
    Array.from({ length: 8 >> round }, (_, place) =>
      tie(round + 1, place, name, round ? [] : first.filter((_match, at) => at % 8 === place)),
    ),
  );
}

/** Who went through, once the last match of the tie is over. */
function winnerOf(sports: Sports, matches: Match[]): Team | undefined {
  const last = matches.at(-1);
  if (!last || sports.stateOf(last) !== 2 || (last.league.kind === 'legs' && matches.length < 2)) return undefined;
  const { parts, total } = sports.board(last);
  if (last.sport === 2) return total[0] > total[1] ? last.home : last.away;
  const [home, away] = parts[2] ?? total;
  const [homeBefore, awayBefore] = sports.before(last)?.total ?? [0, 0];
  const [homeKicks, awayKicks] = parts[3] ?? [0, 0];
  return home + homeBefore + homeKicks > away + awayBefore + awayKicks ? last.home : last.away;
}
