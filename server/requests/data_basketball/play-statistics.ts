/*
 * Computes the betting statistics of a basketball season: back-to-back games, odd and even totals,
 * winning margins, and results against a line chosen by the client. Requests registered through
 * about share one path: countedOf picks the season's games by filter, an empty selection ends in
 * NONE, and the handler only adds its own figures. The line request stands apart because it reads
 * dataType differently and answers in pages. Results are reduced to the signs 1, 0 and -1, which
 * countOf tallies.
 */
import type { BkStatistics } from '../../../src/app/data_basketball/statistics/kinds.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { conferenceOf } from '../../world/box-score.ts';
import { dayNumber } from '../../world/days.ts';
import type { Team } from '../../world/leagues.ts';
import { resultsOf } from '../../world/league-seasons.ts';
import type { Result } from '../../world/standings.ts';
import type { Sports } from '../../world/sports.ts';
import { average } from '../match_detail_football/past-match-rows.ts';
import { matchRow } from '../shared/match-rows.ts';
import { NONE, seasonOf } from './season-of.ts';

const BANDS = 6;
/** Won, level, lost; over, level, under. */
const CODES = [1, 0, -1];
/**
 * Rounds to one decimal: 1 of 3 gives 333 tenths, so 33.3. An empty whole gives 0 instead of NaN.
 */
const percent = (part: number, all: number): number => (all ? Math.round((part * 1000) / all) / 10 : 0);
/**
 * The counts follow the order of codes: the signs 1, -1, 1 give [2, 0, 1].
 */
const countOf = (signs: number[], codes = CODES): number[] => codes.map(code => signs.filter(sign => sign === code).length);

/** What the statistics count: a season's games by filter, and those of each team. */
interface Counted {
  /**
   * Filters 1 and 2 don't shorten this list, only those of the teams.
   */
  games: Result[];
  teams: { team: Team; games: Result[] }[];
}

export function playStatistics({ world: { sports }, ...server }: StandIn): void {
  const about = (apiName: string, answer: (counted: Counted, body: Ask['body']) => BkStatistics): void =>
    server.sports(apiName, ({ body }) => {
      const counted = countedOf(sports, body);
      // The handler's fields are spread last and may replace played, as the back-to-back request
      // does.
      return counted?.games.length ? { code: '1', msg: '', played: counted.games.length, ...answer(counted, body) } : NONE;
    });

  about('getBkLeagueBackToBackStatApi', ({ teams }, { category }) => {
    const kind = Number(category ?? 0);
    // The game itself has no level result, since overtime decides it, so its counts have two
    // places.
    const codes = kind === 2 ? [1, -1] : CODES;
    // A game can be the second in two days for both teams. The set counts it once, provided both
    // lists hold the same object.
    const counted = new Set<Result>();
    const statList = teams.map(({ team, games: own }) => {
      // Needs the games in order of day. The first has no predecessor and drops out. As own is
      // already filtered, with dataType 1 the predecessor is the team's previous home game.
      const again = own.filter(({ match }, place) => place && dayNumber(match.day) - dayNumber(own[place - 1]?.match.day ?? '') === 1);
      again.forEach(game => counted.add(game));
      // Adds up the team's own points for true and the opponent's for false, picking index 0 or 1
      // by where the team played.
      const sum = (isOwn: boolean): number =>
        again.reduce((all, { match, total }) => all + total[(match.home === team) === isOwn ? 0 : 1], 0);
      // Games without odds yield no sign and are dropped, so the counts may add up to less than
      // played.
      return {
        ...nameOf(team),
        played: again.length,
        countArr: countOf(
          again.flatMap(game => signOf(sports, game, kind, team) ?? []),
          codes,
        ),
        avgWinScore: average(sum(true), again.length),
        avgLoseScore: average(sum(false), again.length),
      };
    });
    // The total is taken from the home side's view, so that each game gives a single sign.
    const signs = [...counted].flatMap(game => signOf(sports, game, kind, game.match.home) ?? []);
    // Winners are told with the away side first.
    const rateArr = kind === 2 ? countOf(signs, [-1, 1]) : countOf(signs);
    return { played: counted.size, statList: statList.sort((one, other) => (other.countArr[0] ?? 0) - (one.countArr[0] ?? 0)), rateArr };
  });

  about('getBkLeagueOddEvenStatApi', ({ games, teams }) => {
    // A 101:98 game sums to 199, leaves a remainder of 1 and counts as odd.
    const odd = (of: Result[]): number => of.filter(({ total: [home, away] }) => (home + away) % 2).length;
    const statList = teams.map(({ team, games: own }) => ({
      ...nameOf(team),
      played: own.length,
      odd: odd(own),
      even: own.length - odd(own),
    }));
    return { odd: odd(games), even: games.length - odd(games), statList: statList.sort((one, other) => other.odd - one.odd) };
  });

  about('getBkLeagueScoreDifferStatApi', ({ games, teams }) => {
    // Leads of 1 to 5 fall in band 0, 6 to 10 in band 1, and 26 or more in band 5, the last.
    const band = (lead: number): number => Math.min(BANDS, Math.ceil(lead / 5)) - 1;
    const bands = (leads: number[]): number[] =>
      Array.from({ length: BANDS }, (_, place) => leads.filter(lead => lead > 0 && band(lead) === place).length);
    const statList = teams.map(({ team, games: own }) => {
      // Positive when the team won, wherever it played.
      const leads = own.map(({ match, total: [home, away] }) => (match.home === team ? home - away : away - home));
      // Twelve counts: six bands of wins, then six of defeats, for which the leads are negated.
      // The sort below relies on wins coming first.
      return { ...nameOf(team), played: own.length, scoreDifferArr: [...bands(leads), ...bands(leads.map(lead => -lead))] };
    });
    const won = (row: (typeof statList)[0]): number => row.scoreDifferArr.slice(0, BANDS).reduce((all, count) => all + count, 0);
    const all = bands(games.map(({ total: [home, away] }) => Math.abs(home - away)));
    return { winRate: all.map(count => percent(count, games.length)), statList: statList.sort((one, other) => won(other) - won(one)) };
  });

  server.sports('getBkLeagueLetStatApi', ({ body }) => {
    // Here dataType picks an outcome, not home or away, so it is reset before the games are
    // chosen. The reversal puts the latest games first.
    const games = countedOf(sports, { ...body, dataType: 0 })?.games.toReversed() ?? [];
    if (!games.length) return NONE;
    // Accepts a list or a bare number: [1.5] and 1.5 both give 1.5, and nothing gives 0.
    const line = Number([body.letList].flat()[0] ?? 0);
    const settled = games.map(game => ({ game, sign: Math.sign(game.total[0] + line - game.total[1]) }));
    // Counted before the filter by outcome, so these three stay the same whichever outcome is
    // listed.
    const [over = 0, draw = 0, under = 0] = countOf(settled.map(({ sign }) => sign));
    // dataType 1, 2 and 3 give the signs 1, 0 and -1. With 0 the index is -1 and the result
    // undefined, meaning no filter; a plain truth test would confuse that with a draw.
    const wanted = CODES[Number(body.dataType ?? 0) - 1];
    const fitting = wanted === undefined ? settled : settled.filter(({ sign }) => sign === wanted);
    const [pageNo, size] = [Number(body.pageNo ?? 1), Number(body.pageSize ?? 20)];
    const statList = fitting.slice((pageNo - 1) * size, pageNo * size).map(({ game, sign }) => {
      // Signs -1, 0 and 1 become "0", "1" and "3", so a home win against 1.5 is sent as ";1.5;;3".
      const result = ['0', '1', '3'][sign + 1] ?? '';
      return { ...matchRow(sports, game.match), oddsLet: ['', line, '', result].join(';') };
    });
    return {
      code: 1,
      msg: '',
      statList,
      totalCount: fitting.length,
      over,
      draw,
      under,
      pageNo,
      totalPage: Math.ceil(fitting.length / size),
    };
  });
}

const nameOf = ({ name, logo }: Team): { teamName: string; teamLogo: string } => ({ teamName: name, teamLogo: logo });

/** 0 all games, 1 those at home, 2 away, 3 within a conference, 4 between the two. */
function countedOf(sports: Sports, body: Ask['body']): Counted | undefined {
  const found = seasonOf(sports, body);
  if (!found) return undefined;
  const { league, season } = found;
  const filter = Number(body.dataType ?? 0);
  const games = resultsOf(sports, league, season).filter(({ match: { home, away } }) => {
    const isSame = conferenceOf(home, league) === conferenceOf(away, league);
    // Below 3 conferences don't matter; 3 keeps games where they are equal, and other values those
    // where they differ.
    return filter < 3 || isSame === (filter === 3);
  });
  // Filter 1 drops a team's away games and 2 its home games; the rest keep both.
  const plays = (team: Team, { match }: Result): boolean => (match.home === team && filter !== 2) || (match.away === team && filter !== 1);
  return { games, teams: league.teams.map(team => ({ team, games: games.filter(game => plays(team, game)) })) };
}

/** How a game came out for a team: 0 against the spread, 1 the total, 2 the game itself. Nothing without odds. */
function signOf(sports: Sports, { match, total: [home, away] }: Result, category: number, team: Team): number | undefined {
  const odds = sports.odds(match)?.live;
  const side = match.home === team ? 1 : -1;
  // Comes before the check for odds, since the result needs none. A level game seen from the away
  // side gives -0, which countOf still matches with 0.
  if (category === 2) return Math.sign(home - away) * side;
  if (!odds) return undefined;
  // The total is the same for both teams and isn't turned by side. With a handicap of 5.5, a
  // 100:96 home win gives 4 - 5.5, so -1 for the home team and 1 for the away team.
  return category === 1 ? Math.sign(home + away - odds.total[1]) : Math.sign(home - away - odds.handicap[1]) * side;
}
