/*
 * Answers where the two teams of a match stand: their league records, their results against teams
 * of a certain strength, and the table of a cup. `standings` registers three operations through
 * `aboutMatch`, each with a function that gets the match. League records come from tables by way
 * of `row`, or from `fightInfo` for the last six matches, and `score` gives both the same shape.
 */
import type {
  CupRankRow,
  MatchRankBands,
  TeamLeaguePointRank,
  TeamLeagueScore,
} from '../../../src/app/match_detail_football/analysis/standings/records.ts';
import type { StandIn } from '../../answering.ts';
import type { Team } from '../../world/leagues.ts';
import type { Match } from '../../world/match.ts';
import { cupTableOf, tableStage } from '../../world/league-seasons.ts';
import { seasonMatches } from '../../world/past-matches.ts';
import type { Sports } from '../../world/sports.ts';
import type { Standing } from '../../world/standings.ts';
import { aboutMatch } from '../shared/about-match.ts';
import { fightInfo } from './past-match-rows.ts';

export function standings(server: StandIn): void {
  const { sports } = server.world;
  const about = aboutMatch(server);
  about('getTeamLeaguePointRank', match => leagueRanks(sports, match));
  about('getMatchPointRank', match => bandRecords(sports, match));
  about('getMatchPointRankNew', match => cupRanks(sports, match));
}

/** Where both teams stand in their leagues. */
function leagueRanks(sports: Sports, { home, away }: Match): TeamLeaguePointRank {
  // A team that hasn't played, in all or on that side, has no `row`, and its record becomes
  // `null`.
  return {
    ...leagueOf(sports, home, 'home'),
    ...leagueOf(sports, away, 'away'),
    homeAllLeagueScore: score('home', row(sports, home)),
    homeLeagueScore: score('home', row(sports, home, 'home')),
    homeAwayLeagueScore: score('home', row(sports, home, 'away')),
    homeSixLeagueScore: score('home', lastSix(sports, home)),
    awayAllLeagueScore: score('away', row(sports, away)),
    awayHomeLeagueScore: score('away', row(sports, away, 'home')),
    awayLeagueScore: score('away', row(sports, away, 'away')),
    awaySixLeagueScore: score('away', lastSix(sports, away)),
  };
}

/** How each team does against those from the other one's third of the table. */
function bandRecords(sports: Sports, match: Match): { leagueMatchTeamRankVO: MatchRankBands } | undefined {
  const table = sports.table(match.league.id);
  // Before the first match is played the places mean nothing, and an empty table would make
  // `bandOf` divide by zero.
  if (!table.some(one => one.played)) return undefined;
  const bandOf = (team: Team): number => {
    // In a table of 20, ranks 1 to 7 give at most 0.3 and fall in band 3, ranks 8 to 14 in band 1,
    // and the rest in band 0.
    const place = (sports.rank(team) - 1) / table.length;
    return place < 1 / 3 ? 3 : place < 2 / 3 ? 1 : 0;
  };
  const trend = (team: Team, other: Team) => {
    // Keeps the team's season matches whose opponent, home or away, is in the band of `other`. The
    // band comes from the rank of today, not from that on the day of the match.
    const against = seasonMatches(sports, team).filter(one => bandOf(one.home === team ? one.away : one.home) === bandOf(other));
    const { winNumber, drawNumber, loseNumber } = fightInfo(sports, against, team);
    return {
      results: [winNumber, drawNumber, loseNumber] as const,
      rate: percent(winNumber, against.length),
      ids: against.map(({ matchId }) => matchId),
    };
  };
  const [home, away] = [trend(match.home, match.away), trend(match.away, match.home)];
  return {
    leagueMatchTeamRankVO: {
      homeTeamRank: `第${sports.rank(match.home)}`,
      awayTeamRank: `第${sports.rank(match.away)}`,
      homeFlag: bandOf(match.home),
      awayFlag: bandOf(match.away),
      homeFlagTrend: home.results,
      awayFlagTrend: away.results,
      homeFlagTrendWinRate: home.rate,
      awayFlagTrendWinRate: away.rate,
      homeFlagTrendMatchIds: home.ids,
      awayFlagTrendMatchIds: away.ids,
    },
  };
}

/**
 * Without a table there is no list and the result is `undefined`; a table without rows still gives
 * an answer.
 */
function cupRanks(sports: Sports, match: Match): object | undefined {
  const table = cupTableOf(sports, match);
  const list = table?.rows.map(({ team, rank, won, drawn, lost, scored, conceded, points }): CupRankRow => ({
    id: team.id,
    nameCn: team.name,
    teamLogo: team.logo,
    teamRank: rank,
    win: won,
    draw: drawn,
    lose: lost,
    goalsFor: scored,
    goalsAgainst: conceded,
    point: points,
  }));
  return list && { list, stageName: tableStage(match.league), groupName: table?.group ? `${table.group}组` : '' };
}

/**
 * Gives 0% of nothing in place of a division by zero: 5 of 8 is 62.5 and reads 63%.
 */
const percent = (part: number, all: number): string => `${all ? Math.round((part * 100) / all) : 0}%`;

/**
 * Finds nothing for a team that is missing from the table or has played no match in it.
 */
const row = (sports: Sports, team: Team, side?: 'home' | 'away'): Standing | undefined =>
  sports.table(team.leagueId, side).find(one => one.team === team && one.played);

function leagueOf(sports: Sports, team: Team, side: 'home' | 'away'): TeamLeaguePointRank {
  // A team whose league has no table gets `null` for the id and an empty name.
  const league = sports.table(team.leagueId).length ? sports.league(team.leagueId) : undefined;
  return { [`${side}TeamLeagueId`]: league?.id ?? null, [`${side}TeamLeagueName`]: league?.name ?? '' };
}

/** The fields of a team's record carry its side in their names. */
function score(side: 'home' | 'away', standing: Standing | undefined): TeamLeagueScore | null {
  if (!standing) return null;
  const { won, drawn, lost, scored, conceded, points, rank, played } = standing;
  const fields = {
    Win: won,
    Draw: drawn,
    Lost: lost,
    ScoreBall: scored,
    LostBall: conceded,
    Point: points,
    Rank: rank || '',
    WinRate: percent(won, played),
  };
  // Puts the side before each name, so `Win` becomes `homeTeamWin`.
  return Object.fromEntries(Object.entries(fields).map(([name, value]) => [`${side}Team${name}`, value]));
}

/** The last six league matches, which have no place in a table of their own. */
function lastSix(sports: Sports, team: Team): Standing | undefined {
  // Takes the front of the list, so `seasonMatches` has to give the latest first. A team without a
  // `row` gets no record here either.
  const matches = row(sports, team) ? seasonMatches(sports, team).slice(0, 6) : [];
  if (!matches.length) return undefined;
  const { winNumber: won, drawNumber: drawn, loseNumber: lost, goals: scored, loseGoals: conceded } = fightInfo(sports, matches, team);
  // The rank of 0 is turned into an empty text by `score`. Three wins, two draws and a loss make 3
  // * 3 + 2 = 11 points.
  return { rank: 0, team, played: matches.length, won, drawn, lost, scored, conceded, points: won * 3 + drawn };
}
