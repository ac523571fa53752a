import { dayNumber, dayOfNumber, timeOf, weekday } from './days.ts';
import { FINALS_ROUNDS, finalsRound } from './finals.ts';
import { LEAGUES, type League, type Sport, type Team } from './leagues.ts';
import { Random } from './random.ts';

export interface Match {
  /** The id of the match in its own data. */
  matchId: number;
  /** The provider's id, by which follows, tips and articles know it; they also call it fxId. */
  qtMatchId: number;
  sport: Sport;
  league: League;
  /** Counted from 1 within the season; in ties the number of the match. */
  round: number;
  home: Team;
  away: Team;
  /** The calendar day of the kick-off. */
  day: string;
  kickOff: number;
  neutral: boolean;
  /** The match before in the same tie or series. */
  previousId?: number;
  /** Its number in each lottery game that offers it. */
  lottery: Partial<Record<LotteryGame, string>>;
  /** The lottery lists the sides the other way round. */
  turned: boolean;
  /** The lottery also takes bets on this match alone. */
  single: boolean;
  /** In finals: the round's name, the group, and the moment from which both teams are known. */
  stage?: string;
  group?: string;
  knownFrom?: number;
}

/** 407 the daily football game, 405 single football matches, 406 basketball. */
export type LotteryGame = 405 | 406 | 407;

const FIRST_ID: Record<Sport, number> = { 1: 1_000_000, 2: 5_000_000 };
const PROVIDER = 20_000_000;

/** Where a match is found again by either of its ids. */
export function placeOf(id: number): { sport: Sport; day: string; matchId: number } {
  const matchId = id > PROVIDER ? id - PROVIDER : id;
  const sport = matchId >= FIRST_ID[2] ? 2 : 1;
  return { sport, matchId, day: dayOfNumber(Math.floor((matchId - FIRST_ID[sport]) / 1000)) };
}

export interface Season {
  id: number;
  name: string;
  /** Its first and last day. */
  from: string;
  to: string;
}

/** A league plays a round a day, so its season is over in weeks. `ago` 1 is the one before. */
export function seasonOf(league: League, day: string, ago = 0): Season {
  const rounds = daysOfSeason(league);
  const count = Math.floor((dayNumber(day) + league.id) / rounds) - ago;
  const from = count * rounds - league.id;
  const year = Number(day.slice(0, 4)) - (Number(day.slice(5, 7)) < 8 ? 1 : 0) - ago;
  return { id: league.id * 1000 + count, name: `${year}-${year + 1}`, from: dayOfNumber(from), to: dayOfNumber(from + rounds - 1) };
}

const daysOfSeason = ({ kind, teams, every }: League): number => (kind === 'finals' ? FINALS_ROUNDS * every : 2 * (teams.length - 1));

/** A day's matches of a sport in the order of their kick-offs. `size` leaves out the lower leagues. */
export function scheduleOf(day: string, sport: Sport, size: number): Match[] {
  const matches = LEAGUES.filter(league => league.sport === sport).flatMap(league => roundOfDay(league, day));
  matches.length = Math.min(matches.length, size);
  matches.sort((one, other) => one.kickOff - other.kickOff);
  numberForLotteries(matches, weekday(day));
  return matches;
}

/** How many matches of a day come before each league's. */
const PLACES = new Map<League, number>();
for (const sport of [1, 2]) {
  let place = 0;
  for (const league of LEAGUES.filter(one => one.sport === sport)) {
    PLACES.set(league, place);
    place += league.teams.length / 2;
  }
}

/** What one league plays on a day: not yet with its numbers in the lottery games. */
export function roundOfDay(league: League, day: string): Match[] {
  const number = dayNumber(day);
  const first = FIRST_ID[league.sport] + number * 1000 + (PLACES.get(league) ?? 0);
  const { pairs, round, goesOn, names } = roundOf(league, number);
  const [from, to] = league.hours;
  return pairs.map(([home, away], index) => {
    const matchId = first + index;
    const random = new Random(`match ${matchId}`);
    // Spread over the league's hours, at the quarters of an hour.
    const quarter = Math.floor((index + random.next()) * (((to - from) * 4) / pairs.length));
    return {
      matchId,
      qtMatchId: PROVIDER + matchId,
      sport: league.sport,
      league,
      round,
      home,
      away,
      day,
      kickOff: timeOf(day, from * 60 + quarter * 15),
      neutral: league.kind === 'finals' || (league.kind === 'friendly' && index % 2 === 0),
      previousId: goesOn ? matchId - 1000 : undefined,
      lottery: {},
      turned: league.sport === 1 ? league.kind === 'friendly' && index % 4 === 0 : random.chance(0.04),
      single: !league.tier && random.chance(0.2),
      ...names?.[index],
    };
  });
}

function numberForLotteries(matches: Match[], day: string): void {
  const count: Partial<Record<LotteryGame, number>> = {};
  const give = (match: Match, game: LotteryGame, first = 0, before = ''): void => {
    count[game] = (count[game] ?? first) + 1;
    match.lottery[game] = before + String(count[game]).padStart(3, '0');
  };
  for (const match of matches) {
    if (match.sport === 1 && match.league.tier < 2) give(match, 405);
    if (match.league.tier) continue;
    if (match.sport === 1) give(match, 407, 0, day);
    else give(match, 406, 300, day);
  }
}

interface Round {
  pairs: [home: Team, away: Team][];
  round: number;
  /** The tie's match before was yesterday, at the same place of the day. */
  goesOn?: boolean;
  /** What is told of each match beyond its teams. */
  names?: Pick<Match, 'stage' | 'group' | 'knownFrom'>[];
}

function roundOf(league: League, day: number): Round {
  if ((day + league.id) % league.every) return { pairs: [], round: 0 };
  const phase = (day + league.id) / league.every;
  if (league.kind === 'league') {
    const round = phase % (2 * (league.teams.length - 1));
    return { pairs: pairsOf(league.teams, round), round: round + 1 };
  }
  if (league.kind === 'finals') {
    const round = phase % FINALS_ROUNDS;
    const dayOf = (other: number): string => dayOfNumber(day - (round - other) * league.every);
    const { pairs, names } = finalsRound(league, round, dayOf, other => roundOfDay(league, dayOf(other)), pairsOf);
    return { pairs, round: round + 1, names };
  }
  const length = league.kind === 'legs' ? 2 : league.kind === 'series' ? 3 : 1;
  const game = phase % length;
  const pairs = pairsOf(league.teams, Math.floor(phase / length) % (2 * (league.teams.length - 1)));
  return { pairs: game % 2 ? pairs.map(([home, away]) => [away, home]) : pairs, round: game + 1, goesOn: game > 0 };
}

/** One round in which each team plays once (the circle method): by turns at home and away, on the other ground in the second half. */
function pairsOf(teams: Team[], round: number): [Team, Team][] {
  const others = teams.length - 1;
  const [fixed, ...circle] = teams as [Team, ...Team[]];
  const at = (place: number): Team => circle[(place + round + others) % others] as Team;
  const pairs: [Team, Team][] = [[fixed, at(0)]];
  for (let i = 1; i < teams.length / 2; i++) pairs.push([at(i), at(-i)]);
  const half = Math.floor(round / others);
  return pairs.map(([one, other], i) => ((i ? i + half : round) % 2 ? [other, one] : [one, other]));
}
