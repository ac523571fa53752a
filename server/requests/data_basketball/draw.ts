import type { Ask } from '../../answering.ts';
import { dayNumber, dayOfNumber } from '../../world/days.ts';
import type { League } from '../../world/leagues.ts';
import { drawOf, type SeasonEntry, type Tie } from '../../world/league-seasons.ts';
import type { Total } from '../../world/play.ts';
import { roundOfDay } from '../../world/schedule.ts';
import type { Sports } from '../../world/sports.ts';
import { NONE, seasonOf } from './season-of.ts';

const GAMES = 3;
const DECIDED = 2;
const ROUNDS = ['1/4决赛', '半决赛', '决赛'];
const [OPEN, OVER] = [1, 2];

export function basketballDraw(sports: Sports, body: Ask['body']): object {
  const found = seasonOf(sports, body);
  const ties = found ? tiesOf(sports, found.league, found.season) : [];
  return ties.length ? { code: 1, msg: '', list: ties.map(tie => series(sports, tie)) } : NONE;
}

function tiesOf(sports: Sports, league: League, season: SeasonEntry): Tie[] {
  if (league.kind !== 'series') return drawOf(sports, league, season);
  const [match] = roundOfDay(league, sports.today);
  if (!match || season.id !== sports.season(league).id) return [];
  const first = dayNumber(sports.today) - match.round + 1;
  const games = Array.from({ length: GAMES }, (_, day) => roundOfDay(league, dayOfNumber(first + day)));
  // The first round is on; who comes after it is open.
  return ROUNDS.flatMap((name, round) =>
    Array.from({ length: 4 >> round }, (_, place) => {
      const matches = round ? [] : games.flatMap(day => day[place] ?? []);
      const [home, away] = winsOf(sports, matches);
      const winner = home === DECIDED ? matches[0]?.home : away === DECIDED ? matches[0]?.away : undefined;
      return { round: round + 1, number: place + 1, name, matches, winner };
    }),
  );
}

/** Games won, from the side of the first one's teams. */
function winsOf(sports: Sports, matches: Tie['matches']): Total {
  const wins: Total = [0, 0];
  for (const match of matches.filter(one => sports.stateOf(one) === 2)) {
    const [home, away] = sports.board(match).total;
    const winner = home > away ? match.home : match.away;
    wins[winner === matches[0]?.home ? 0 : 1]++;
  }
  return wins;
}

/** A single game tells its points, a series the games won. */
function series(sports: Sports, { round, number, name, isThird, matches, winner }: Tie): object {
  const [first] = matches;
  const hasBegun = matches.some(match => sports.stateOf(match));
  const [home, away] = first?.league.kind === 'series' ? winsOf(sports, matches) : first ? sports.board(first).total : [0, 0];
  return {
    roundNum: round,
    roundName: name,
    number,
    groupNum: isThird ? 2 : 1,
    homeTeamId: first?.home.id ?? 0,
    homeTeamName: first?.home.name ?? '',
    homeTeamLogo: first?.home.logo ?? '',
    awayTeamId: first?.away.id ?? 0,
    awayTeamName: first?.away.name ?? '',
    awayTeamLogo: first?.away.logo ?? '',
    homeScore: hasBegun ? String(home) : '',
    awayScore: hasBegun ? String(away) : '',
    winnerTeamId: winner?.id ?? 0,
    minMatchTime: first?.kickOff,
    stateId: winner ? OVER : OPEN,
    matchIds: matches.map(({ matchId }) => matchId).join(),
  };
}
