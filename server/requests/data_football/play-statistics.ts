/*
 * Counts how the matches of a league season turned out, for the league as a whole and for each
 * team. `KINDS` drives four requests through one handler: a `kind` function sorts a match under a
 * field name, and the handler turns those names into percentages for the league and plain counts
 * per team. The handicap request goes its own way through `handicaps`, which lists the lines of
 * the season or pages through the matches played at them. Both paths start from `seasonOf` and the
 * finished results of that season.
 */
import type { SportsMatch } from '../../../src/app/core/sports/match-row.ts';
import type { Ask, StandIn } from '../../answering.ts';
import type { Team } from '../../world/leagues.ts';
import { resultsOf } from '../../world/league-seasons.ts';
import type { Total } from '../../world/play.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import { ballLine } from '../shared/match-rows.ts';
import { settledRow } from './league-page.ts';
import { NONE, seasonOf } from './season-of.ts';

interface Played {
  match: Match;
  half: Total;
  full: Total;
}

/** The kind of result of a match, seen from one of its teams: `own` is its place in the scores. */
type Kind = (played: Played, own: 0 | 1) => string;

const RESULT = ['lose', 'draw', 'win'];
/**
 * The sign of the lead, moved up by one, picks the word, so `RESULT` has to run from lose to win.
 * For the away side of a 1:2 the lead is 1, which gives index 2, win.
 */
const result = ([home, away]: Total, own: 0 | 1): string => RESULT[Math.sign(own ? away - home : home - away) + 1] ?? '';
/**
 * This order sets the order of the answer's fields. It also makes `win_win` the first of them, by
 * which the teams are sorted.
 */
const RESULTS = ['win', 'draw', 'lose'];

/**
 * The keys are the names of the requests. Every name that `kind` can return should be among
 * `fields`, because results under other names are counted nowhere. The first field is also the one
 * that the team list is sorted by.
 */
const KINDS: Readonly<Record<string, { fields: string[]; kind: Kind }>> = {
  getLeagueHalfAllStatApi: {
    fields: RESULTS.flatMap(half => RESULTS.map(full => `${half}_${full}`)),
    kind: ({ half, full }, own) => `${result(half, own)}_${result(full, own)}`,
  },
  getLeaguePointsStatApi: {
    fields: Array.from({ length: 8 }, (_, goals) => `point${goals}`),
    // The last field gathers seven goals and more, so a 5:4 counts as `point7`.
    kind: ({ full }) => `point${Math.min(7, full[0] + full[1])}`,
  },
  getLeagueOddEvenStatApi: { fields: ['odd', 'even'], kind: ({ full }) => ((full[0] + full[1]) % 2 ? 'odd' : 'even') },
  getLeagueWinScoreStatApi: {
    fields: ['draw', 'win1', 'win2', 'win3', 'lose1', 'lose2', 'lose3'],
    kind: ({ full }, own) => {
      const lead = own ? full[1] - full[0] : full[0] - full[1];
      // Leads above three are counted with three: a 5:1 is `win3` for the home side and `lose3`
      // for the away side.
      return lead ? `${lead > 0 ? 'win' : 'lose'}${Math.min(3, Math.abs(lead))}` : 'draw';
    },
  },
};

export function playStatistics({ world: { sports }, ...server }: StandIn): void {
  for (const [apiName, { fields, kind }] of Object.entries(KINDS)) {
    server.sports(apiName, ({ body }) => {
      const found = seasonOf(sports, body);
      const matches = found ? resultsOf(sports, found.league, found.season).map(({ match }) => playedOf(sports, match)) : [];
      if (!found || !matches.length) return NONE;
      const filter = Number(body.dataType ?? 0);
      const statList = found.league.teams.map(team => teamRow(team, matches, filter, fields, kind));
      // With filter 3 the matches are gathered team by team, so one that is among the last six of
      // both its teams counts twice in the shares.
      const shown = filter === 3 ? found.league.teams.flatMap(team => matchesOf(team, matches, filter)) : matches;
      // The league's shares look at a match from the home side, or from the away side when the
      // filter asks for away matches. The rows per team use the team's own side instead.
      const counted = shown.map(played => kind(played, filter === 2 ? 1 : 0));
      // A lead counts whichever side has it.
      const all = apiName === 'getLeagueWinScoreStatApi' ? counted.map(one => one.replace('lose', 'win')) : counted;
      const share = (field: string): string => `${Math.round((all.filter(one => one === field).length * 100) / all.length)}%`;
      // Teams with the most results of the first field come first, for instance those with the
      // most `win_win` or `point0`.
      statList.sort((one, other) => Number(other[fields[0] ?? '']) - Number(one[fields[0] ?? '']));
      return { code: '1', msg: '', ...Object.fromEntries(fields.map(field => [field, share(field)])), statList };
    });
  }
  server.sports('getLeagueAsiaStatApi', ({ body }) => handicaps(sports, body));
}

const playedOf = (sports: Sports, match: Match): Played => {
  // The first two parts are the scores at half time and after ninety minutes; later parts are not
  // read, so extra time has no influence here. A missing part counts as 0:0.
  const [half = [0, 0], full = [0, 0]] = sports.board(match).parts;
  return { match, half, full };
};

/** 0 all, 1 at home, 2 away, 3 the last six. */
const matchesOf = (team: Team, matches: Played[], filter: number): Played[] =>
  matches
    .filter(({ match }) => (match.home === team && filter !== 2) || (match.away === team && filter !== 1))
    .slice(filter === 3 ? -6 : 0);

function teamRow(team: Team, matches: Played[], filter: number, fields: string[], kind: Kind): Record<string, string | number> {
  // The last six are cut from the end of the list, which therefore has to run from oldest to
  // newest.
  const own = matchesOf(team, matches, filter);
  const kinds = own.map(played => kind(played, played.match.home === team ? 0 : 1));
  const counts = fields.map(field => [field, kinds.filter(one => one === field).length]);
  return { teamName: team.name, teamLogo: team.logo, played: own.length, ...(Object.fromEntries(counts) as Record<string, number>) };
}

/** Without a page the lines of the season, else the matches at one of them. */
function handicaps(sports: Sports, body: Ask['body']): object {
  const found = seasonOf(sports, body);
  if (!found) return NONE;
  const matches = resultsOf(sports, found.league, found.season)
    .toReversed()
    .flatMap(({ match }) => {
      // A match without odds is dropped, but a line of 0 is a real handicap and stays, hence the
      // test for undefined.
      const line = sports.odds(match)?.live.handicap[1];
      return line === undefined ? [] : [{ match, line }];
    });
  if (!body.pageNo) {
    // Lines nearest to 0 come first, and of two equally far away the positive one: 0, 0.5, -0.5,
    // 1.
    const lines = Map.groupBy(matches, ({ line }) => line);
    const handicapList = [...lines]
      .sort(([one], [other]) => Math.abs(one) - Math.abs(other) || other - one)
      .map(([line, of]) => ({ handicap: ballLine(line), matchCount: of.length }));
    return { code: '1', msg: '', handicapList };
  }
  // The request may carry one line or a list of them; both end up as a flat list without empty
  // entries. An empty list means no restriction.
  const chosen = [body.asiaList].flat().filter(Boolean);
  const rows = matches
    .filter(({ line }) => !chosen.length || chosen.includes(ballLine(line)))
    .map(({ match }) => settledRow(sports, match));
  // `settledRow` appends the outcome, which is the fourth piece here because the text before it
  // has three. A change to the pieces in the match row has to be followed here.
  const resultOf = ({ oddsAsia }: SportsMatch): string => oddsAsia?.split(';')[3] ?? '';
  const share = (code: string): number =>
    rows.length ? Math.round((rows.filter(row => resultOf(row) === code).length * 100) / rows.length) : 0;
  // The position is the `dataType` of the request: 1 keeps outcome 3, 2 keeps outcome 1, 3 keeps
  // outcome 0, and 0 or none keeps all rows. The shares further down are still taken from all
  // rows, so they don't change with this choice.
  const wanted = ['', '3', '1', '0'][Number(body.dataType ?? 0)];
  const fitting = wanted ? rows.filter(row => resultOf(row) === wanted) : rows;
  const [page, size] = [Number(body.pageNo), Number(body.pageSize ?? 10)];
  return {
    code: 1,
    msg: '',
    totalPage: Math.ceil(fitting.length / size),
    totalCount: fitting.length,
    over: share('3'),
    draw: share('1'),
    under: share('0'),
    statList: fitting.slice((page - 1) * size, page * size),
  };
}
