/*
 * Answers the analysis tab of a basketball match: ranks, records against conferences, past and
 * coming games, odds and season averages. Each handler is registered through aboutMatch, which
 * hands it the match and the request body. Past games are chosen by gamesOf and counted by
 * gamesInfo, while the season averages add up box scores instead. Ranks come from the league's
 * tables, or from the cup table when the match isn't in a league.
 */
import type { BkMatchOdds } from '../../../src/app/match_detail_basketball/analysis/bk-odds-summary.ts';
import type { BkSeasonStatistics } from '../../../src/app/match_detail_basketball/analysis/comparison/comparison-groups.ts';
import type { BkRankVo, BkStandings, BkVsRecord } from '../../../src/app/match_detail_basketball/analysis/standings/records.ts';
import type { BkAnalysisMatch } from '../../../src/app/match_detail_basketball/data/past-games.ts';
import type { Ask, StandIn } from '../../answering.ts';
import { boxScore, conferenceOf } from '../../world/box-score.ts';
import { dayNumber, dayText } from '../../world/days.ts';
import type { Team } from '../../world/leagues.ts';
import type { OddsLine } from '../../world/odds.ts';
import { cupTableOf } from '../../world/league-seasons.ts';
import { comingMatches, pastMatches, seasonMatches } from '../../world/past-matches.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import type { Standing } from '../../world/standings.ts';
import { average } from '../match_detail_football/past-match-rows.ts';
import { aboutMatch } from '../shared/about-match.ts';
import { matchRow } from '../shared/match-rows.ts';
import { gamesInfo } from './past-game-rows.ts';

/** A season's worth. */
const ALL = 40;

/**
 * Registers the tab's calls. Handlers that deal with both teams work out the same thing twice,
 * once from each team's side, so a change to a helper shows in both halves of an answer.
 */
export function analysis(server: StandIn): void {
  const { sports } = server.world;
  const about = aboutMatch(server);
  about('getBkMatchTeamRank', match => (match.league.kind === 'league' ? leagueRanks(sports, match) : cupRanks(sports, match)));
  about('getBkMatchTeamRankAndCount', match => conferenceRecords(sports, match));
  // Meetings of the two teams are counted from the home team's point of view.
  about('getBkTeamBoutMatch', (match, body) => gamesInfo(sports, gamesOf(sports, match, [match.home, match.away], body), match.home));
  about('getBkTeamRecentMatch', (match, body) => ({
    homeRecent: gamesInfo(sports, gamesOf(sports, match, [match.home], body), match.home),
    awayRecent: gamesInfo(sports, gamesOf(sports, match, [match.away], body), match.away),
  }));
  // Three games are listed unless pageSize says otherwise. afterDay subtracts day numbers rather
  // than times, so a match on the 3rd and a game on the 5th are 2 days apart at whatever hour they
  // start.
  about('getBkTeamFutureMatch', (match, { pageSize }) => {
    const futures = (team: Team): BkAnalysisMatch[] =>
      comingMatches(match, team, Number(pageSize) || 3).map(game => ({
        ...matchRow(sports, game),
        afterDay: `${dayNumber(dayText(game.kickOff)) - dayNumber(dayText(match.kickOff))}天`,
      }));
    return { homeFutures: futures(match.home), awayFutures: futures(match.away) };
  });
  about('getBkMatchOdds', match => {
    const odds = sports.odds(match);
    return odds && oddsSummary(odds);
  });
  // This call has its own names for the filters, so they are translated into those that gamesOf
  // reads. Only a missing number falls back to ALL; a 0 passes through and gamesOf turns it into
  // 10. The list holds the home team first, then the away team.
  about('getBkMatchAnalyzeStandingData', (match, { stageName, homeAway, isPart, number }) => {
    const filter = { sameLeague: stageName, sameHomeAway: homeAway, partFlag: isPart, pageSize: number ?? ALL };
    return { list: [match.home, match.away].map(team => seasonAverages(sports, gamesOf(sports, match, [team], filter), team)) };
  });
}

function leagueRanks(sports: Sports, { league, home, away }: Match): BkStandings {
  return {
    homeRankVo: rankVo(sports, home),
    homeHomeRankVo: rankVo(sports, home, 'home'),
    homeAwayRankVo: rankVo(sports, home, 'away'),
    homeSixRankVo: lastSix(sports, home),
    awayRankVo: rankVo(sports, away),
    awayHomeRankVo: rankVo(sports, away, 'home'),
    awayAwayRankVo: rankVo(sports, away, 'away'),
    awaySixRankVo: lastSix(sports, away),
    awayTeamLeagueName: league.name,
  };
}

/**
 * Gives undefined when the match has no cup table, rather than an empty list.
 */
function cupRanks(sports: Sports, match: Match): BkStandings | undefined {
  const cupRankList = cupTableOf(sports, match)?.rows.map(row => ({
    id: row.team.id,
    teamRank: row.rank,
    nameCn: row.team.name,
    win: row.won,
    lose: row.lost,
    avgWin: average(row.scored, row.played),
    avgLose: average(row.conceded, row.played),
  }));
  return cupRankList && { cupRankList };
}

/** How each team does against the other one's conference. */
function conferenceRecords(sports: Sports, { league, home, away }: Match): object {
  // The team's season games are narrowed to opponents from the other team's conference. If that
  // team has no conference, the list is empty and both counts are 0. The ids come from the very
  // games that were counted, so a client that loads them finds the same wins and losses.
  const against = (team: Team, other: Team): BkVsRecord & { rank: string } => {
    const vsTeamPart = conferenceOf(other, league) || '';
    const games = vsTeamPart
      ? seasonMatches(sports, team).filter(game => conferenceOf(game.home === team ? game.away : game.home, league) === vsTeamPart)
      : [];
    const [vsWin, vsLose] = gamesInfo(sports, games, team).resultStat;
    return { rank: `第${sports.rank(team)}`, vsTeamPart, vsWin, vsLose, vsMatchIdList: games.map(({ matchId }) => matchId) };
  };
  return { homeRankVo: against(home, away), awayRankVo: against(away, home) };
}

/**
 * Picks past games by the request's filters. Number comes before the truth test because the text
 * "0" would otherwise count as yes. partFlag 1 keeps games within one conference, another non-zero
 * number keeps games between conferences, and 0 or nothing keeps both.
 */
function gamesOf(sports: Sports, match: Match, teams: Team[], { sameHomeAway, sameLeague, partFlag, pageSize }: Ask['body']): Match[] {
  const count = Number(pageSize) || 10;
  const part = Number(partFlag);
  // The conference filter runs after the fetch and drops games, so three times as many are
  // fetched: 30 for a count of 10. The result can still be shorter than count.
  const filter = { count: part ? 3 * count : count, sameSides: !!Number(sameHomeAway), league: Number(sameLeague) };
  const isSame = ({ home, away, league }: Match): boolean => conferenceOf(home, league) === conferenceOf(away, league);
  return pastMatches(sports, match, teams, filter)
    .filter(game => !part || isSame(game) === (part === 1))
    .slice(0, count);
}

/**
 * winGap is how many games the team is behind the first row of the table. With a leader at 30-10
 * and a team at 25-14 it is (20 - 11) / 2 = 4.5, and for the leader it is 0. A team that hasn't
 * played gives undefined, which also keeps lineOf from dividing by zero.
 */
function rankVo(sports: Sports, team: Team, side?: 'home' | 'away'): BkRankVo | undefined {
  const table = sports.tableOf(team, side);
  const row = table.find(one => one.team === team && one.played);
  const [first] = table;
  return row && first && { ...lineOf(row), winGap: (first.won - first.lost - row.won + row.lost) / 2, rank: row.rank };
}

/**
 * Needs played above zero, which both callers check first. winRate is a whole percentage: 25 won
 * of 39 gives 64.
 */
function lineOf({ played, won, lost, scored, conceded }: Omit<Standing, 'rank' | 'team' | 'drawn' | 'points'>): BkRankVo {
  return {
    allMatch: played,
    win: won,
    lose: lost,
    avgScore: average(scored, played),
    avgLoseScore: average(conceded, played),
    winRate: Math.round((won * 100) / played),
  };
}

/**
 * Sums up the first six games of seasonMatches, or fewer if the season has fewer.
 */
function lastSix(sports: Sports, team: Team): BkRankVo | undefined {
  const games = seasonMatches(sports, team).slice(0, 6);
  if (!games.length) return undefined;
  const { resultStat, scoreStat } = gamesInfo(sports, games, team);
  const [won = 0, lost = 0] = resultStat;
  // scoreStat holds averages per game, and lineOf divides by the games again, so they are first
  // turned back into totals.
  const [scored = 0, conceded = 0] = scoreStat.map(points => points * games.length);
  return { ...lineOf({ played: games.length, won, lost, scored, conceded }), winGap: '', rank: '' };
}

/** Prices in ten-thousandths; the line is what the home side gets. */
function oddsSummary({ opening, live }: { opening: OddsLine; live: OddsLine }): BkMatchOdds {
  // 0.91 becomes 9100. Rounding removes what floating point leaves over, and a missing price
  // becomes 0. The stored handicap is what the home side gives, hence the minus below: 5.5 goes
  // out as "-5.5". The total has no side and keeps its sign.
  const whole = (price = 0): number => Math.round(price * 10_000);
  return {
    bkOddsEurope: {
      firstHomeWin: whole(opening.europe[0]),
      firstAwayWin: whole(opening.europe[1]),
      homeWin: whole(live.europe[0]),
      awayWin: whole(live.europe[1]),
    },
    bkOddsLet: {
      firstHomeWin: whole(opening.handicap[0]),
      firstHandicap: String(-opening.handicap[1]),
      firstAwayWin: whole(opening.handicap[2]),
      homeWin: whole(live.handicap[0]),
      handicap: String(-live.handicap[1]),
      awayWin: whole(live.handicap[2]),
    },
    bkOddsBigsmall: {
      firstBigOdds: whole(opening.total[0]),
      firstHandicap: String(opening.total[1]),
      firstSmallOdds: whole(opening.total[2]),
      bigOdds: whole(live.total[0]),
      handicap: String(live.total[1]),
      smallOdds: whole(live.total[2]),
    },
  };
}

/** What a team does in a game on average, and what the others do against it. */
function seasonAverages(sports: Sports, games: Match[], team: Team): BkSeasonStatistics {
  // Without games there is nothing to divide by, so all fields are left out.
  if (!games.length) return {};
  // Turns each box score round so that "own" is the team asked about, whether it played at home or
  // away. The comparison is by object, so team must be the same object that the games hold.
  const both = games.map(game => {
    const { home, away } = boxScore(sports, game);
    return game.home === team ? { own: home.team, other: away.team } : { own: away.team, other: home.team };
  });
  type Field = keyof (typeof both)[0]['own'];
  // Adds one or more fields over all games for one side. The rates below divide such sums, so a
  // game with many shots weighs more than one with few.
  const sum = (side: 'own' | 'other', ...fields: Field[]): number =>
    both.reduce((total, one) => total + fields.reduce((part, field) => part + one[side][field], 0), 0);
  const mean = (...fields: Field[]): number => average(sum('own', ...fields), games.length);
  const suffered = (field: Field): number => average(sum('other', field), games.length);
  // A percentage with one decimal: 37 of 82 gives 45.1. Nothing out of nothing is 0 instead of
  // NaN.
  const percent = (part: number, all: number): number => (all ? Math.round((part * 1000) / all) / 10 : 0);
  // A three counts one and a half times, as it brings half as many points again. With 40 hits, 10
  // of them threes, from 85 shots this is 45 / 85, so 52.9.
  const hitRate = (side: 'own' | 'other'): number => percent(sum(side, 'shootHit') + sum(side, 'threeHit') / 2, sum(side, 'shoot'));
  // The share of possessions lost, where 0.44 of the free throws stand for possessions that ended
  // at the line. With 14 misplays, 85 shots and 20 free throws it is 14 / 107.8, so 13.
  const lossRate = (side: 'own' | 'other'): number =>
    percent(sum(side, 'misplay'), sum(side, 'shoot', 'misplay') + 0.44 * sum(side, 'punishBall'));
  const won = both.filter(({ own, other }) => own.score > other.score).length;
  // Rebound rates set one side's attack against the other side's defend, since those two compete
  // for the same ball: 10 own against 30 of theirs gives 25. Fields with "bei" or "fang" read the
  // other side's numbers.
  return {
    winRate: percent(won, games.length),
    score: mean('score'),
    loseScore: suffered('score'),
    shootHit: mean('shootHit'),
    shoot: mean('shoot'),
    shootRate: percent(sum('own', 'shootHit'), sum('own', 'shoot')),
    rebound: mean('attack', 'defend'),
    attack: mean('attack'),
    defend: mean('defend'),
    helpAttack: mean('helpAttack'),
    threeHit: mean('threeHit'),
    three: mean('three'),
    punishBallHit: mean('punishBallHit'),
    punishBall: mean('punishBall'),
    rob: mean('rob'),
    misplay: mean('misplay'),
    cover: mean('cover'),
    beiCover: suffered('cover'),
    foul: mean('foul'),
    beiFoul: suffered('foul'),
    validHitRate: hitRate('own'),
    misplayRate: lossRate('own'),
    attackReboundRate: percent(sum('own', 'attack'), sum('own', 'attack') + sum('other', 'defend')),
    makePunishBallRate: percent(sum('own', 'punishBallHit'), sum('own', 'shoot')),
    fangShootRate: hitRate('other'),
    makeMisplayRate: lossRate('other'),
    defendReboundRate: percent(sum('own', 'defend'), sum('own', 'defend') + sum('other', 'attack')),
    fangPunishBallRate: percent(sum('other', 'punishBallHit'), sum('other', 'shoot')),
  };
}
