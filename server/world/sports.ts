import { HOUR, MINUTE } from '../../src/app/core/dates/spans.ts';
import { points, playBasketball } from './basketball-play.ts';
import { basketballBoard, footballBoard, minutes, type Board } from './board.ts';
import { conferenceOf } from './box-score.ts';
import type { Clock } from './clock.ts';
import { dayNumber, dayOfNumber, dayText } from './days.ts';
import { Follows } from './follows.ts';
import { goals, playFootball } from './football-play.ts';
import { dayOfIssue, drawOf, issueOf, matchesOfIssue, type Draw } from './fourteen.ts';
import { LEAGUES, type League, type Sport, type Team } from './leagues.ts';
import { oddsInPlay, oddsOf, type OddsLine } from './odds.ts';
import {
  BASKET,
  CHANGE,
  GOAL,
  RED_CARD,
  countTo,
  endOf,
  phaseAt,
  type Change,
  type Course,
  type Phase,
  type PlayEvent,
  type Side,
  type Total,
} from './play.ts';
import { countedMatches, placeOf, roundOfDay, scheduleOf, seasonOf, type Season } from './schedule.ts';
import type { Match } from './match.ts';
import { refereeOf, squadOf, type Player } from './squads.ts';
import { fateOf, resultOf } from './results.ts';
import { standings, type Result, type Standing } from './standings.ts';

export interface TimelineEvent extends PlayEvent {
  id: number;
  /** The minute of play, at most 45, 90 or 120 for what happens in stoppage time. */
  minute: number;
  /** When it happened. */
  time: number;
  /** The part of the match that it fell in. */
  phase: Phase;
}

/** The app's topics of the world cup and the euro cup name them by ids of their own. */
const TOPICS: Readonly<Record<number, string | undefined>> = { 1999: '世界杯', 2043: '欧洲杯' };
/** The last of them never plays. */
const BASKETBALL_SQUAD = 12;
/** How far the current day's list reaches to both sides of now, at least. */
const REACH = 3 * HOUR;
/** So many days later a match that was put off or broken off has been played. */
const MADE_UP = 2;
/** By then a match is as a rule over. */
const LENGTH = 105 * MINUTE;
const LATER = 1e14;

/**
 * Leagues, teams and matches. Nothing runs here: every match is known from its beginning to its end by its id, and shows
 * what the clock has passed. Tests change matches with goal, redCard, setStatus and setDaySize.
 */
export class Sports {
  readonly leagues = LEAGUES;
  readonly follows = new Follows();
  /** How many tips experts sell for a match, and how many of them as a video: the world's experts tell. */
  tipsOf: (match: Match) => { tips: number; videos: number } = () => ({ tips: 0, videos: 0 });
  readonly #clock: Clock;
  readonly #days = new Map<string, Match[]>();
  readonly #courses = new Map<number, Course>();
  readonly #tables = new Map<string, { state: string; rows: Standing[] }>();
  readonly #changes = new Map<number, Change>();
  #daySize = 0;

  constructor(clock: Clock) {
    this.#clock = clock;
  }

  get today(): string {
    return dayText(this.#clock.now());
  }

  league(id: number): League | undefined {
    return LEAGUES.find(league => league.id === id || (league.sport === 1 && league.name === TOPICS[id]));
  }

  team(id: number): Team | undefined {
    return this.league(Math.floor(id / 100))?.teams[id % 100];
  }

  squad(team: Team): Player[] {
    const players = squadOf(team);
    return this.league(team.leagueId)?.sport === 2 ? players.slice(0, BASKETBALL_SQUAD) : players;
  }

  /** Who takes no part in a match, from its beginning to its end. */
  idleIn(match: Match, side: Side): Player[] {
    const { events } = this.#course(match);
    const begin = match.sport === 1 ? 11 : BASKETBALL_SQUAD - 1;
    const on = new Set(events.flatMap(event => (event.type === CHANGE && event.side === side ? event.other : [])));
    return this.squad(match[side]).filter((_, place) => place >= begin && !on.has(place));
  }

  /** The season that is on or was the last one, or one before it. */
  season(league: League, ago = 0): Season {
    const season = seasonOf(league, this.today, ago);
    if (!season) throw new Error(`${league.name} had no season then`);
    return season;
  }

  /** The newest first. */
  seasons(league: League, count: number): Season[] {
    return Array.from({ length: count }, (_, ago) => seasonOf(league, this.today, ago)).filter(season => !!season);
  }

  /** The last day that is over everywhere. */
  get lastDay(): string {
    return dayOfNumber(dayNumber(dayText(this.#clock.now() - REACH)) - 1);
  }

  /** What the tables of a season count so far, in the order of the kick-offs. */
  results(league: League, season: Season): Result[] {
    return countedMatches(league, season, this.today).flatMap(match => {
      const total = this.resultOf(match);
      return total ? [{ match, total }] : [];
    });
  }

  /** Is another one as soon as a season's results are: for those who keep what they made of them. */
  stateOfResults(league: League, { to }: Season): string {
    const { lastDay, today } = this;
    if (dayNumber(lastDay) - dayNumber(to) >= MADE_UP) return '';
    const days = Array.from({ length: dayNumber(today) - dayNumber(lastDay) }, (_, ago) => dayOfNumber(dayNumber(today) - ago));
    const ended = days.flatMap(day => roundOfDay(league, day)).filter(match => this.resultOf(match));
    return `${lastDay} ${ended.length}`;
  }

  /** The table as it stands, or that of its home or away matches. Only leagues in which all meet have one. */
  table(leagueId: number, side?: Side): Standing[] {
    const league = this.league(leagueId);
    return league?.kind === 'league' ? this.#tableOf(league, side) : [];
  }

  /** The part of its league's table that a team is ranked in: its conference, where there are two. */
  tableOf(team: Team, side?: Side): Standing[] {
    const table = this.table(team.leagueId, side);
    const league = this.league(team.leagueId);
    const conference = conferenceOf(team, league);
    if (!conference) return table;
    return table.filter(row => conferenceOf(row.team, league) === conference).map((row, place) => ({ ...row, rank: place + 1 }));
  }

  /** 0 without a table. */
  rank(team: Team): number {
    return this.tableOf(team).find(row => row.team === team)?.rank ?? 0;
  }

  /** By its own id alone. */
  matchById(id: unknown): Match | undefined {
    const match = this.#find(Number(id));
    return match?.matchId === Number(id) ? match : undefined;
  }

  /** By the provider's id alone. */
  matchOfProvider(id: unknown): Match | undefined {
    const match = this.#find(Number(id));
    return match?.qtMatchId === Number(id) ? match : undefined;
  }

  /** What kicks off on a calendar day, in this order. */
  matchesOf(day: string, sport: Sport): Match[] {
    const matches = kept(this.#days, `${day} ${sport}`, () => scheduleOf(day, sport, sport === 1 ? this.#daySize : 0));
    return matches.every(match => this.isKnown(match)) ? matches : matches.filter(match => this.isKnown(match));
  }

  /** The teams of a final are known once they have won their way there. */
  isKnown({ knownFrom = 0 }: Match): boolean {
    return knownFrom <= this.#clock.now();
  }

  /** What the list of a day holds: today's also reaches over midnight, so that it always has what is on now. */
  listOf(day: string, sport: Sport): Match[] {
    const matches = this.matchesOf(day, sport);
    if (day !== this.today) return this.inListOrder(matches);
    const half = 30 * MINUTE;
    const now = this.#clock.now();
    const from = Math.floor((now - REACH) / half) * half;
    const to = Math.ceil((now + REACH) / half) * half;
    const number = dayNumber(day);
    const before = this.matchesOf(dayOfNumber(number - 1), sport).filter(match => match.kickOff >= from);
    const after = this.matchesOf(dayOfNumber(number + 1), sport).filter(match => match.kickOff <= to);
    return this.inListOrder([...before, ...matches, ...after]);
  }

  /** What is on and what comes, by kick-off; then what is over, the latest first. */
  inListOrder(matches: Match[]): Match[] {
    // In steps, so that few rows move between two pages.
    const line = Math.floor((this.#clock.now() - LENGTH) / (15 * MINUTE)) * 15 * MINUTE;
    const place = (match: Match): number => {
      const on = match.kickOff >= line || (match.kickOff > line - REACH && this.isOn(match));
      return on ? match.kickOff : LATER - match.kickOff;
    };
    const places = new Map(matches.map(match => [match, place(match)]));
    return [...matches].sort((one, other) => (places.get(one) ?? 0) - (places.get(other) ?? 0) || one.matchId - other.matchId);
  }

  board(match: Match): Board {
    const time = this.#timeOf(match);
    return match.sport === 1 ? footballBoard(this.#course(match), time) : basketballBoard(this.#course(match), time);
  }

  /** 0 not started, 1 in play, 2 finished; nothing for a match that was put off, called off or broken off. */
  stateOf(match: Match): 0 | 1 | 2 | undefined {
    const { status } = this.board(match);
    if (status === 0) return 0;
    if (match.sport === 2) return status > 0 ? 1 : status === -1 ? 2 : undefined;
    return status === 2 ? 2 : [1, 9, 11, 12, 13, 14].includes(status) ? 1 : undefined;
  }

  /** The same for matches that belong together: those that were put off count only when no other is left. */
  stateOfAll(matches: readonly Match[]): 0 | 1 | 2 | undefined {
    const states = matches.map(match => this.stateOf(match)).filter(state => state !== undefined);
    if (states.length === 0) return undefined;
    if (states.every(state => state === 0)) return 0;
    return states.every(state => state === 2) ? 2 : 1;
  }

  /** When a match was over, by the world's clock. */
  endOf(match: Match): number {
    return this.#clock.now() - this.#timeOf(match) + endOf(this.#course(match));
  }

  /** How a match ended, football after ninety minutes; nothing before that, or when it wasn't played to its end. */
  resultOf(match: Match): Total | undefined {
    const isLongOver = match.kickOff < this.#clock.now() - 2 * REACH && !this.#changes.has(match.matchId);
    if (isLongOver) return !fateOf(match) || this.#isMadeUp(match) ? resultOf(match) : undefined;
    return this.stateOf(match) === 2 ? this.board(match).total : undefined;
  }

  /** Not over yet; what was put off is still to be played. */
  isToCome(match: Match): boolean {
    return this.stateOf(match) !== 2;
  }

  isOn(match: Match): boolean {
    return this.stateOf(match) === 1;
  }

  /** What has happened so far, the oldest first: corners and baskets too, which no timeline tells. */
  eventsOf(match: Match): TimelineEvent[] {
    const { phases, events } = this.#course(match);
    const { at } = this.board(match);
    const began = this.#clock.now() - this.#timeOf(match);
    return events.flatMap((event, index) => {
      const phase = event.at <= at && phaseAt({ phases, events }, event.at);
      if (!phase) return [];
      const id = match.matchId * 1000 + index;
      return [{ ...event, id, time: began + event.at, minute: parseInt(minutes(phase, event.at)), phase }];
    });
  }

  /** The result of the tie's or the series' match before, seen from this match's home side. */
  before(match: Match): { match: Match; total: Total } | undefined {
    const before = match.previousId ? this.matchById(match.previousId) : undefined;
    if (!before) return undefined;
    const [home, away] = countTo(this.#course(before).events, Infinity, match.sport === 1 ? goals : points);
    return { match: before, total: [away, home] };
  }

  /** Matches won in a series before this one. */
  seriesOf(match: Match): Total {
    const before = this.before(match);
    if (!before) return [0, 0];
    const [away, home] = this.seriesOf(before.match);
    return before.total[0] > before.total[1] ? [home + 1, away] : [home, away + 1];
  }

  referee(match: Match): string {
    return refereeOf(match.matchId);
  }

  odds(match: Match, company = 0): { opening: OddsLine; live: OddsLine } | undefined {
    return oddsOf(match, company, this.#clock.now());
  }

  /** What is offered at this moment, also while the match is on. */
  oddsNow(match: Match): OddsLine | undefined {
    const before = this.odds(match)?.live;
    return before && this.isOn(match) ? oddsInPlay(match, before, this.board(match)) : before;
  }

  /** An issue of the fourteen-match game; without a number the current one. */
  issue(issueNo = issueOf(this.today)): { issueNo: string; matches: Match[]; draw?: Draw } | undefined {
    const day = dayOfIssue(issueNo);
    if (!day) return undefined;
    const matches = matchesOfIssue(this.matchesOf(day, 1));
    const over = matches.every(match => match.kickOff < this.#clock.now() && !this.isOn(match));
    const results = matches.map(match => {
      const [home, away] = this.board(match).total;
      return this.stateOf(match) !== 2 ? '*' : home > away ? '3' : home === away ? '1' : '0';
    });
    return { issueNo: issueOf(day), matches, draw: over ? drawOf(issueOf(day), results) : undefined };
  }

  /** Lets a sample user follow some matches: most of them in play, some to come. */
  letFollow(token: string): void {
    this.follows.beginWith(token, () => {
      for (const sport of [1, 2] as const) {
        const matches = this.listOf(this.today, sport).filter(match => !match.league.tier);
        const [on, coming] = [1, 0].map(state => matches.filter(match => this.stateOf(match) === state));
        for (const match of [...(on ?? []).slice(-4), ...(coming ?? []).slice(0, 2)]) this.follows.add(token, sport, match.qtMatchId);
      }
    });
  }

  /** A goal now, or two points. */
  goal(matchId: number | string, side: Side): void {
    this.#add(matchId, sport =>
      sport === 1 ? { type: GOAL, side, at: 0, player: 9 } : { type: BASKET, side, at: 0, points: 2, player: 5 },
    );
  }

  redCard(matchId: number | string, side: Side): void {
    this.#add(matchId, () => ({ type: RED_CARD, side, at: 0, player: 4 }));
  }

  /** A match of today's first teams in its second half or quarter, put there if need be: so a test has the one it asks for. */
  inPlay(sport: Sport, fits: (match: Match) => boolean = () => true): Match {
    const match = this.listOf(this.today, sport).find(one => !one.league.tier && !one.neutral && fits(one));
    if (!match) throw new Error('No match of today fits');
    this.setStatus(match.matchId, sport === 1 ? 12 : 2);
    return match;
  }

  /** Moves a match to where its status begins; it goes on from there. A status outside of play stays. */
  setStatus(matchId: number | string, status: number): void {
    const match = this.#existing(matchId);
    const change = this.#changeOf(match);
    change.broken = undefined;
    if (match.sport === 1 && (status === 13 || status === 9)) change.longer = status === 9 ? 'penalties' : 'extra';
    this.#courses.delete(match.matchId);
    const course = this.#course(match);
    const phase = course.phases.find(one => one.status === status);
    const time = this.#clock.now() - match.kickOff;
    if (phase) change.ahead = phase.from - time + 1;
    else if (status === 0) change.ahead = -10 * MINUTE - time;
    else change.broken = { status, at: Math.min(this.#timeOf(match), endOf(course)) };
    this.#courses.delete(match.matchId);
  }

  /** How many football matches a day has at least, up to 900. */
  setDaySize(size: number): void {
    this.#daySize = size;
    this.#days.clear();
  }

  /** By either id. */
  #find(id: number): Match | undefined {
    if (!id) return undefined;
    const { sport, day, matchId } = placeOf(id);
    return this.matchesOf(day, sport).find(match => match.matchId === matchId);
  }

  #tableOf(league: League, side?: Side): Standing[] {
    const key = `${league.id} ${side ?? ''}`;
    const season = this.season(league);
    const state = this.stateOfResults(league, season);
    let table = this.#tables.get(key);
    if (table?.state !== state) {
      table = { state, rows: standings(league.teams, this.results(league, season), { side }) };
      this.#tables.set(key, table);
    }
    return table.rows;
  }

  #add(matchId: number | string, event: (sport: Sport) => PlayEvent): void {
    const match = this.#existing(matchId);
    if (!this.isOn(match)) throw new Error(`Match ${matchId} is not in play`);
    this.#changeOf(match).events.push({ ...event(match.sport), at: this.#timeOf(match) });
    this.#courses.delete(match.matchId);
  }

  #existing(matchId: number | string): Match {
    const match = this.#find(Number(matchId));
    if (!match) throw new Error(`There is no match ${matchId}`);
    return match;
  }

  #changeOf(match: Match): Change {
    return kept(this.#changes, match.matchId, () => ({ events: [], ahead: 0 }));
  }

  #timeOf(match: Match): number {
    return this.#clock.now() - match.kickOff + (this.#changes.get(match.matchId)?.ahead ?? 0);
  }

  #course(match: Match): Course {
    const course = kept(this.#courses, match.matchId, () => {
      const change = this.#changes.get(match.matchId);
      return match.sport === 1 ? playFootball(match, this.before(match)?.total, change) : playBasketball(match, change);
    });
    return course.broken && this.#isMadeUp(match) ? { ...course, broken: undefined } : course;
  }

  #isMadeUp(match: Match): boolean {
    return !this.#changes.has(match.matchId) && dayNumber(this.lastDay) - dayNumber(match.day) >= MADE_UP;
  }
}

function kept<K, V>(map: Map<K, V>, key: K, make: () => V): V {
  let value = map.get(key);
  if (value === undefined) map.set(key, (value = make()));
  return value;
}
