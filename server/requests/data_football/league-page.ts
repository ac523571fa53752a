/*
 * Answers what a league's page asks about the league itself: its seasons, rules, current round and
 * the matches of a round. Most handlers first resolve the request to a league, or to a league and
 * season through `seasonOf`, and fall back to `NONE` when that fails. `settledRow` adds the
 * outcome of the odds to a match row and is also used by the play statistics, which read that
 * outcome back out of the text.
 */
import type { SportsMatch } from '../../../src/app/core/sports/match-row.ts';
import type { LeagueInfoSimple } from '../../../src/app/data_football/records.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import { continentOf } from '../../world/countries.ts';
import type { League } from '../../world/leagues.ts';
import { currentRound, drawOf, roundsOf, seasonsOf, tableStage } from '../../world/league-seasons.ts';
import type { Match } from '../../world/match.ts';
import { numberOfRounds } from '../../world/schedule.ts';
import type { Sports } from '../../world/sports.ts';
import { matchRow } from '../shared/match-rows.ts';
import { NONE, seasonOf } from './season-of.ts';

/** The ids by which the maker's other services know leagues. */
const OTHER_IDS = 70_000;
/**
 * Indexed by `continentOf`, so the order has to match its numbers.
 */
const REGIONS = ['国际赛事', '欧洲赛事', '美洲赛事', '亚洲赛事', '大洋洲赛事', '非洲赛事'];

/**
 * The rest pattern copies own properties only, so `sports` has to be an own function of the object
 * passed in, not a method inherited from a class.
 */
export function leaguePage({ world: { sports }, ...server }: StandIn): void {
  server.sports('getZenqoLeagueId', ({ body }) => {
    // The other services' ids are ours plus a fixed offset: 70012 stands for league 12. An id
    // without a league behind it ends in `NONE`.
    const league = sports.league(Number(body.zenqoLeagueId) - OTHER_IDS);
    return league ? { code: '1', msg: '', leagueId: league.id, leagueInfoSimpleVo: leagueInfo(sports, league) } : NONE;
  });
  server.sports('queryLeagueSeasons', ({ body }) => {
    const league = sports.league(Number(body.leagueId));
    return league?.sport === 1 ? { code: '1', msg: '', leagueInfoSimpleVo: leagueInfo(sports, league) } : NONE;
  });
  server.sports('getLeagueInfo', ({ body }) => {
    const league = sports.league(Number(body.leagueId));
    return league ? { code: '1', msg: '', rule: rulesOf(league), currSeason: sports.season(league).name } : NONE;
  });
  server.sports('queryLeagueStatistics', ({ body }) => {
    const found = seasonOf(sports, body);
    if (!found) return NONE;
    return { code: '1', msg: '', oddsStatisticsVo: { round: currentRound(sports, found.league, found.season)?.name ?? '' } };
  });
  server.sports('getLeagueScoreFlag', ({ body }) => {
    const found = seasonOf(sports, body);
    if (!found) return NONE;
    const { league, season } = found;
    return { code: 1, msg: '', flag: tableStage(league) !== undefined, bracketFlag: drawOf(sports, league, season).length > 0 };
  });

  server.sports('getLeagueMatchList', ({ body }) => {
    const found = seasonOf(sports, body);
    const rounds = found ? roundsOf(sports, found.league, found.season) : [];
    const round = rounds.find(({ name }) => name === String(body.round ?? '').trim());
    if (!round) return NONE;
    // Matches outside any group add nothing here, so the list stays empty for a plain league
    // round. In that case `group` is undefined too, unless the request names one, and the filter
    // below lets the whole round through.
    const groupList = [...new Set(round.matches.flatMap(({ group }) => group ?? []))].sort();
    const group = body.group || groupList[0];
    // `filter` has already made a new array, so sorting by kick-off leaves the round's own list as
    // it was.
    const matches = round.matches.filter(match => !group || match.group === group).sort((one, other) => one.kickOff - other.kickOff);
    return {
      code: '1',
      msg: '',
      matchList: matches.map(match => settledRow(sports, match)),
      roundList: rounds.map(({ name }) => name),
      groupList,
    };
  });
}

function leagueInfo(sports: Sports, league: League): LeagueInfoSimple {
  // Two halves of one year are separate entries here, told apart by `seasonFlag` and the name of
  // the part. `maxRound` is the name of the last round, not a count.
  const leagueSeasons = seasonsOf(sports, league).map(season => ({
    id: season.id,
    name: season.name,
    seasonFlag: season.flag,
    maxRound: roundsOf(sports, league, season).at(-1)?.name ?? '',
    leagueName: season.part,
  }));
  return {
    nameCn: league.name,
    nameCnShort: league.name,
    icon: pictureUrl('league', league.id),
    continent: REGIONS[continentOf(league)],
    leagueType: league.kind === 'league' ? 1 : 2,
    sumRound: league.kind === 'league' ? numberOfRounds(league) : 0,
    leagueSeasons,
  };
}

/** Markup; some leagues have none. */
function rulesOf(league: League): string {
  // A finals tournament is taken to have groups of four with two going through: 32 teams give 8
  // groups and a last 16. Kinds without a text get an empty string.
  const { kind, name, teams, calendar } = league;
  const points = '<p>胜一场得3分，平一场得1分，负一场得0分。积分相同时依次比较净胜球、进球数。</p>';
  if (kind === 'league') {
    return `<p><b>赛制说明</b></p><p>${name}共${teams.length}支球队，采用${calendar.times === 2 ? '主客场双' : '三'}循环赛制，每队共进行${numberOfRounds(league)}轮比赛。</p>${points}`;
  }
  if (kind === 'finals') {
    return `<p><b>小组赛</b></p><p>${teams.length}支球队分为${teams.length / 4}个小组，每组前两名晋级${teams.length / 2}强。</p>${points}<p><b>淘汰赛</b></p><p>单场决胜，90分钟战平则进行加时赛，仍战平则互射点球。</p>`;
  }
  return kind === 'legs' ? '<p>淘汰赛采用主客场两回合赛制，总比分相同时进行加时赛和点球大战。</p>' : '';
}

/** A match row whose odds texts carry how they came out: 3 the home side or more, 1 neither, 0 the away side or fewer. */
export function settledRow(sports: Sports, match: Match): SportsMatch {
  const row = matchRow(sports, match);
  const odds = sports.odds(match)?.live;
  // Without live odds, or in any state but 2, the row goes out as it is, with no outcome at the
  // end of its texts.
  if (!odds || sports.stateOf(match) !== 2) return row;
  const [home, away] = sports.board(match).total;
  // With a score of 2:1, a handicap line of 1 and a total line of 2.5, the leads are 1, 0 and 0.5,
  // so the three codes are 3, 1 and 3. A lead of exactly 0 means that the line was met.
  const code = (lead: number): number => (lead > 0 ? 3 : lead < 0 ? 0 : 1);
  return {
    ...row,
    oddsEurope: `${row.oddsEurope};${code(home - away)}`,
    oddsAsia: `${row.oddsAsia};${code(home - away - odds.handicap[1])}`,
    bigsmall: `${row.bigsmall};${code(home + away - odds.total[1])}`,
  };
}
