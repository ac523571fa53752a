import { cupLength, cupSeason } from './cups.ts';
import { dayNumber, dayOfNumber, timeOf, weekday } from './days.ts';
import { LEAGUES, type League, type Sport, type Team } from './leagues.ts';
import type { Fixture, LotteryGame, Match } from './match.ts';
import { playOffs } from './play-offs.ts';
import { Random } from './random.ts';

const FIRST_ID: Record<Sport, number> = { 1: 1_000_000, 2: 30_000_000 };
const PROVIDER = 100_000_000;
const PRESEASON = '季前赛';
/** Days between a league and its play-offs. */
const REST = 3;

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

/** The season that is on or was the last one; `ago` 1 is the one before. */
export function seasonOf(league: League, day: string, ago = 0): Season | undefined {
  const begin = beginOf(league, dayNumber(day), ago);
  if (begin === undefined) return undefined;
  const to = begin + lengthOf(league) - 1;
  const years = [...new Set([begin, to].map(number => dayOfNumber(number).slice(0, 4)))];
  return { id: league.id * 1000 + Number(years[0]?.slice(2)), name: years.join('-'), from: dayOfNumber(begin), to: dayOfNumber(to) };
}

/** All its matches in the order of their kick-offs, also those whose teams nobody can know yet. */
export function matchesOfSeason(league: League, { from }: Pick<Season, 'from'>): Match[] {
  const begin = dayNumber(from);
  return kept(seasons, league, begin, () =>
    Array.from({ length: lengthOf(league) }, (_, day) => matchesOn(league, begin, begin + day)).flat(),
  );
}

/** Whether tables count it: no games before the season, and none of a draw. */
export const isCounted = ({ tie, stage }: Match): boolean => !tie && stage !== PRESEASON;

/** What a table counts of the matches up to a day. */
export const countedMatches = (league: League, season: Season, lastDay: string): Match[] =>
  matchesOfSeason(league, season).filter(match => match.day <= lastDay && isCounted(match));

/** What one league plays on a day: not yet with its numbers in the lottery games. */
export function roundOfDay(league: League, day: string): Match[] {
  const number = dayNumber(day);
  const begin = beginOf(league, number);
  return begin === undefined ? [] : matchesOn(league, begin, number);
}

/** A day's matches of a sport in the order of their kick-offs; friendlies fill it up to the size. */
export function scheduleOf(day: string, sport: Sport, size = 0): Match[] {
  const matches = LEAGUES.filter(league => league.sport === sport).flatMap(league => roundOfDay(league, day));
  const friendlies = LEAGUES.findLast(league => league.sport === sport && league.kind === 'friendly') as League;
  for (let place = matches.length; place < size; place++) {
    const [home, away] = pairsOf(friendlies.teams, 0)[place % 48] as [Team, Team];
    matches.push(makeMatch(friendlies, dayNumber(day), 999 - place, { round: 1, home, away }));
  }
  const own = matches.map(match => ({ ...match, lottery: {} })).sort((one, other) => one.kickOff - other.kickOff);
  numberForLotteries(own, weekday(day));
  return own;
}

type Known = WeakMap<League, Map<number, Match[]>>;
const seasons: Known = new WeakMap();
const days: Known = new WeakMap();
/** Those of cups and play-offs, where one match decides about the next. */
const draws: Known = new WeakMap();

function kept(known: Known, league: League, key: number, make: () => Match[]): Match[] {
  const own = known.get(league) ?? new Map<number, Match[]>();
  known.set(league, own);
  let matches = own.get(key);
  if (!matches) own.set(key, (matches = make()));
  return matches;
}

/** The first day of the latest season that had begun by a day. */
function beginOf({ kind, calendar: { begins, weekday: first } }: League, number: number, ago = 0): number | undefined {
  if (typeof begins !== 'string')
    return begins
      .map(dayNumber)
      .filter(begin => begin <= number)
      .at(-1 - ago);
  const year = Number(dayOfNumber(number).slice(0, 4));
  const inYear = (one: number): number => {
    const earliest = dayNumber(`${one}-${begins}`);
    // Friendlies go on all the year.
    return kind === 'friendly' ? earliest : earliest + ((first - weekdayOf(earliest) + 7) % 7);
  };
  return inYear(inYear(year) <= number ? year - ago : year - 1 - ago);
}

/** 0 is Sunday, as the first of all days was. */
const weekdayOf = (number: number): number => ((number % 7) + 7) % 7;

const isCup = ({ kind }: League): boolean => kind !== 'league' && kind !== 'friendly';

/** A season's days, those of the play-offs included. */
function lengthOf(league: League): number {
  if (isCup(league)) return cupLength(league);
  const { playOffs: teams, bestOf } = league.calendar;
  const { rounds, beginOfRound } = roundsOf(league);
  return beginOfRound(rounds) + (teams ? REST + Math.log2(teams) * (2 * bestOf + 1) : 0);
}

function matchesOn(league: League, begin: number, number: number): Match[] {
  if (number >= begin + lengthOf(league)) return [];
  return kept(days, league, number, () => {
    const matches = isCup(league) ? [] : roundOn(league, begin, number);
    const isDrawn = isCup(league) || (league.calendar.playOffs > 0 && number >= begin + roundsOf(league).beginOfRound(Infinity));
    const drawn = isDrawn ? drawOf(league, begin).filter(({ day }) => day === dayOfNumber(number)) : [];
    return [...matches, ...drawn].sort((one, other) => one.kickOff - other.kickOff);
  });
}

const drawOf = (league: League, begin: number): Match[] =>
  kept(draws, league, begin, () => {
    if (isCup(league)) return cupSeason(league, begin, makeMatch, pairsOf);
    const end = begin + roundsOf(league).beginOfRound(Infinity);
    const regular = Array.from({ length: end - begin }, (_, day) => roundOn(league, begin, begin + day)).flat();
    return playOffs(league, regular, end + REST, makeMatch);
  });

/** In which all meet all others as often as the league wants. */
export const numberOfRounds = ({ teams, calendar }: League): number => calendar.times * (teams.length - 1);

/** Football's rounds lie around a weekend or in the middle of a week, and leave the other days free. */
function roundsOf(league: League): { rounds: number; spread: number; beginOfRound: (round: number) => number } {
  const { kind, sport, calendar } = league;
  const { weeks, days: gap } = calendar;
  const rounds = kind === 'league' ? numberOfRounds(league) : Math.floor(365 / gap);
  const inWeeks = (round: number): number =>
    sport === 1 ? Math.floor((round * weeks) / rounds) * 7 : Math.floor((round * weeks * 7) / rounds);
  return {
    rounds,
    spread: gap ? gap : sport === 1 ? 4 : Math.max(1, Math.floor((weeks * 7) / rounds)),
    beginOfRound: round => (gap ? gap * Math.min(round, rounds) : inWeeks(Math.min(round, rounds))),
  };
}

/** What a day has of the round that lies around it. */
function roundOn(league: League, begin: number, number: number): Match[] {
  const { teams, sport, hot, calendar } = league;
  const { rounds, spread, beginOfRound } = roundsOf(league);
  const day = number - begin;
  let round = Math.floor((day * rounds) / beginOfRound(rounds)) + 1;
  while (beginOfRound(round) > day) round--;
  const place = day - beginOfRound(round);
  if (round >= rounds || place >= spread) return [];
  const stage = sport === 2 && hot ? (round < calendar.preseason ? PRESEASON : '常规赛') : undefined;
  return pairsOf(teams, round % (2 * (teams.length - 1))).flatMap(([home, away], i) =>
    i % spread === place
      ? makeMatch(league, number, Math.floor(i / spread), {
          round: round + 1,
          home,
          away,
          stage,
          of: Math.ceil((teams.length / 2 - place) / spread),
        })
      : [],
  );
}

/** How many matches of a day come before each league's. */
const PLACES = new Map<League, number>();
for (const sport of [1, 2]) {
  let place = 0;
  for (const league of LEAGUES.filter(one => one.sport === sport)) {
    PLACES.set(league, place);
    // Cups and play-offs lie around three days at most; some leagues play a round in two.
    place += Math.ceil(league.teams.length / 2 / Math.min(3, roundsOf(league).spread));
  }
}

function makeMatch(league: League, day: number, place: number, { after, of = 1, ...fixture }: Fixture): Match {
  const matchId = FIRST_ID[league.sport] + day * 1000 + (PLACES.get(league) ?? 0) + place;
  const random = new Random(matchId);
  const [from, to] = league.hours;
  const text = dayOfNumber(day);
  const isFinal = fixture.tie?.of === 1;
  return {
    matchId,
    qtMatchId: PROVIDER + matchId,
    sport: league.sport,
    league,
    day: text,
    // Spread over the league's hours, at the quarters of an hour.
    kickOff: timeOf(text, from * 60 + Math.floor(((place % of) + 0.2 + random.next() * 0.6) * (((to - from) * 4) / of)) * 15),
    neutral: league.kind === 'finals' || (league.kind !== 'league' && isFinal) || (league.kind === 'friendly' && place % 2 === 0),
    previousId: after && matchId - after * 1000,
    lottery: {},
    turned: league.sport === 1 ? league.kind === 'friendly' && place % 4 === 0 : random.chance(0.04),
    single: !league.tier && random.chance(0.2),
    ...fixture,
  };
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
