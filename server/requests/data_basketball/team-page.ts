/*
 * Answers the requests behind a basketball team's page, and also the team and player rankings of a
 * league season and the lists of seasons and stages. A request is first resolved to a team, a
 * season or both, and the games follow from these through gamesBy and playedBy. Figures are worked
 * out from those games on each request, and no state is kept here between requests. When nothing
 * is found the answer is mostly NONE, but the standing request answers OK with empty data.
 */
import type { SportsAnswer } from '../../../src/app/core/http/answers.ts';
import type { BkPlayerRankRow } from '../../../src/app/data_basketball/league/players/league-players-page.ts';
import type { BkLeagueSeasons } from '../../../src/app/data_basketball/records.ts';
import type { TeamHonour, TeamRankRow } from '../../../src/app/data_basketball/team/league-teams-service.ts';
import type {
  BkTeamInfo,
  BkTeamPlayerItem,
  BkTeamPlayers,
  BkTeamTrend,
  BkTeamTrendMatch,
} from '../../../src/app/data_basketball/team/records.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { Ask, StandIn } from '../../answering.ts';
import {
  boxOf,
  figuresOf,
  isOver,
  playersOf,
  rosterPosition,
  round,
  seasonGames,
  sideOf,
  stagesOf,
  type Figures,
} from '../../world/basketball-figures.ts';
import { divisionOf } from '../../world/basketball-stages.ts';
import { basketballSquad } from '../../world/box-score.ts';
import { detailsOf, joinedOn } from '../../world/careers.ts';
import type { League, Team } from '../../world/leagues.ts';
import { seasonsOf } from '../../world/league-seasons.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import { ranksOfTeam, titlesOf } from '../../world/team-seasons.ts';
import { gamesInfo, pastGameRow } from '../match_detail_basketball/past-game-rows.ts';
import { matchRow } from '../shared/match-rows.ts';
import { NONE, seasonOf } from './season-of.ts';

type Fields = Ask['body'];

const OK = { code: '1', msg: '' };
const CITIES = ['海城', '北港', '云川', '石桥镇', '圣安德列斯', ''];
/** What the codes of the teams' and of the players' rankings stand for. */
const TEAM_KINDS: readonly (keyof Figures | 'loseScore')[] = [
  'score',
  'loseScore',
  'rebound',
  'attack',
  'defend',
  'helpAttack',
  'rob',
  'cover',
  'misplay',
  'foul',
  'shoot',
  'shootHitRate',
  'punishBall',
  'punishBallHitRate',
  'three',
  'threeHitRate',
  'two',
  'twoHitRate',
];
/**
 * The codes have gaps: 8 to 10 are not listed, so playerRanking finds no field for them and
 * answers NONE.
 */
const PLAYER_KINDS: Readonly<Record<number, keyof Figures | undefined>> = {
  1: 'score',
  2: 'rebound',
  3: 'helpAttack',
  4: 'cover',
  5: 'rob',
  6: 'misplay',
  7: 'foul',
  11: 'attack',
  12: 'defend',
  13: 'shoot',
  14: 'shootHitRate',
  15: 'punishBall',
  16: 'punishBallHitRate',
  17: 'three',
  18: 'threeHitRate',
  19: 'two',
  20: 'twoHitRate',
};

export function teamPage({ world: { sports }, ...server }: StandIn): void {
  // Looks the team up once for the requests that are about one team, so the answer functions can
  // rely on a basketball team. The last three requests below go straight to the server, because
  // they may name a league or a player instead of a team.
  const forTeam = (apiName: string, answer: (team: Team, fields: Fields) => object): void =>
    server.sports(apiName, ({ body }) => {
      const team = basketballTeam(sports, body.teamId);
      return team ? answer(team, body) : NONE;
    });

  forTeam('getBkTeamDetailMessage', team => teamInfo(sports, team));
  forTeam('getBkTeamLeagueHistoryRank', team => pastRanks(sports, team));
  forTeam('getBkTeamHonorList', team => ({
    ...OK,
    data: titlesOf(sports, team).map(({ honor, league, seasons }): TeamHonour => ({
      honor,
      leagueLogo: pictureUrl('league', league.id),
      seasonNames: seasons,
    })),
  }));
  // Tab 2 lists the full figures of the players found in the games. Any other tab gives the whole
  // squad with five figures each.
  forTeam('getBkTeamPlayerList', (team, fields) =>
    Number(fields.tab) === 2 ? playerFigures(sports, team, fields) : roster(sports, team, fields),
  );
  // Filters before paging, so totalPage counts only games still to come. A page past the end has
  // no rows and gets NONE.
  forTeam('getBkTeamScheduleNew', (team, fields) => {
    const matches = gamesBy(sports, team, fields).filter(match => sports.isToCome(match));
    const { rows, totalPage } = pageOf(matches, fields);
    return rows.length ? { ...OK, matchList: rows.map(match => matchRow(sports, match)), totalPage } : NONE;
  });
  forTeam('getBkTeamMatchTrend', (team, fields) => trend(sports, team, fields));
  forTeam('getBkTeamStanding', (team, fields) => standing(sports, team, fields));
  server.sports('getBkTeamOrderListByLeagueSeason', ({ body }) => teamRanking(sports, body));
  server.sports('getBkTeamPlayerRankList', ({ body }) => playerRanking(sports, body));
  server.sports('getBkLeagueSeasonOrStageList', ({ body }) => seasonsAndStages(sports, body));
}

/**
 * The made-up details come from a generator seeded with the team's id, so they depend on the order
 * of the draws. A new draw placed between the others would change the values drawn after it.
 */
function teamInfo(sports: Sports, team: Team): SportsAnswer & { bkTeamInfo: BkTeamInfo } {
  const random = new Random(`arena ${team.id}`);
  const league = sports.league(team.leagueId);
  // Drawn once and kept, because the city field and the name of the venue must agree.
  const city = random.pick(CITIES);
  return {
    ...OK,
    bkTeamInfo: {
      nameCn: team.name,
      nameCnShort: team.name,
      nameEn: `${random.pick(['North', 'Harbour', 'River', 'Royal'])} ${random.pick(['Herons', 'Comets', 'Foxes', 'Tides'])}`,
      teamLogo: team.logo,
      countryName: league?.country ?? '',
      city,
      areaName: league ? divisionOf(team.id, league) : '',
      venue: `${city || team.name}体育馆`,
      venueCapacity: random.chance(0.2) ? 0 : random.int(40, 210) * 100,
      leagueId: team.leagueId,
    },
  };
}

function pastRanks(sports: Sports, team: Team) {
  const list = ranksOfTeam(sports, team).map(({ entry: { league, season }, rank, teams }) => ({
    leagueId: league.id,
    leagueName: league.name,
    leagueLogo: pictureUrl('league', league.id),
    seasonName: season.name,
    rank,
    teamNums: teams,
  }));
  return list.length ? { ...OK, list } : NONE;
}

function trend(sports: Sports, team: Team, fields: Fields): SportsAnswer & BkTeamTrend {
  // The request calls its limit number, while playedBy reads num. Without this renaming the limit
  // would be ignored.
  const matches = playedBy(sports, team, { ...fields, num: fields.number });
  const { rows, totalPage } = pageOf(matches, fields);
  if (!rows.length) return NONE;
  // The totals are taken from all the matches within the limit and not from the page, so they stay
  // the same while the reader turns pages.
  const { resultStat, letResultStat, bigsmallResultStat, scoreStat } = gamesInfo(sports, matches, team);
  const [won = 0, lost = 0] = resultStat;
  const [letWinNum = 0, letZouNum = 0, letLoseNum = 0] = letResultStat;
  const [bsBigNum = 0, bsZouNum = 0, bsSmallNum = 0] = bigsmallResultStat;
  // Percentage of one outcome among all of them. Draws count in the whole: 6 won, 2 drawn and 4
  // lost give 600 / 12 = 50. With no outcomes at all it returns 0 instead of dividing by zero.
  const share = (part: number, ...others: number[]): number => {
    const all = others.reduce((sum, other) => sum + other, part);
    return all ? round((part * 100) / all) : 0;
  };
  return {
    ...OK,
    list: rows.map(match => trendRow(sports, match, team)),
    totalPage,
    teamWin: share(won, lost),
    teamWinNum: won,
    teamLoseNum: lost,
    letWin: share(letWinNum, letZouNum, letLoseNum),
    letWinNum,
    letLoseNum,
    bsBig: share(bsBigNum, bsZouNum, bsSmallNum),
    bsBigNum,
    bsSmallNum,
    avgScore: scoreStat[0],
    avgLoseScore: scoreStat[1],
    avgAllScore: scoreStat[2],
  };
}

/**
 * Ranks one team within its league, so the figures of every team in the league are worked out with
 * the same request fields. A filter such as homeAway therefore applies to the rivals as well,
 * which keeps the places comparable.
 */
function standing(sports: Sports, team: Team, fields: Fields) {
  const found = seasonOf(sports, fields);
  const all = found?.league.teams.map(one => ({ one, ...teamFigures(sports, one, playedBy(sports, one, fields)) })) ?? [];
  const own = all.find(({ one }) => one === team);
  // Covers three cases at once: no season found, a team that is not in the named league, and a
  // team with no finished games under the filter.
  if (!own?.played) return { ...OK, standingData: {} };
  // A place is one more than the number of teams that are strictly better, so equal teams share
  // it: 110, 108, 108 and 105 give places 1, 2, 2 and 4. With least set, lower is better, and
  // teams without games are left out so that they cannot count as ahead.
  const placeBy = (field: 'winRate' | 'loseScore' | keyof Figures, least = false): number =>
    1 + all.filter(other => (least ? other[field] < own[field] && other.played : other[field] > own[field])).length;
  return {
    ...OK,
    standingData: {
      winRate: own.winRate,
      winRateRank: placeBy('winRate'),
      avgScore: own.score,
      avgScoreRank: placeBy('score'),
      avgLoseScore: own.loseScore,
      avgLoseScoreRank: placeBy('loseScore', true),
      avgHelpAttack: own.helpAttack,
      avgHelpAttackRank: placeBy('helpAttack'),
      avgRebound: own.rebound,
      avgReboundRank: placeBy('rebound'),
      avgRob: own.rob,
      avgRobRank: placeBy('rob'),
      avgCover: own.cover,
      avgCoverRank: placeBy('cover'),
      avgMisplay: own.misplay,
      avgMisplayRank: placeBy('misplay', true),
      avgShoot: own.shoot,
      avgShootHit: own.shootHit,
      avgShootHitRate: own.shootHitRate,
      avgThree: own.three,
      avgThreeHit: own.threeHit,
      avgThreeHitRate: own.threeHitRate,
      avgTwo: own.two,
      avgTwoHit: own.twoHit,
      avgTwoHitRate: own.twoHitRate,
      avgPunishBall: own.punishBall,
      avgPunishBallHit: own.punishBallHit,
      avgPunishBallHitRate: own.punishBallHitRate,
      avgAttack: own.attack,
      avgDefend: own.defend,
      avgFoul: own.foul,
      avgBeiFoul: own.against.foul,
      avgBeiCover: own.against.cover,
    },
  };
}

function teamRanking(sports: Sports, body: Fields) {
  const found = seasonOf(sports, body);
  // The codes start at 1 and the list at 0, so code 2 reads loseScore. A missing or unlisted code
  // yields undefined and ends in NONE.
  const field = TEAM_KINDS[Number(body.dataType) - 1];
  if (!found || !field) return NONE;
  // Teams without finished games are dropped before the sort. Points conceded sort upwards, so the
  // lowest value leads, and the other fields sort downwards. The list is cut to 100 only after
  // sorting.
  const rankList = found.league.teams
    .map(team => ({ team, ...teamFigures(sports, team, playedBy(sports, team, body)) }))
    .filter(({ played }) => played)
    .sort((one, other) => (field === 'loseScore' ? one[field] - other[field] : other[field] - one[field]))
    .map(({ team, ...figures }): TeamRankRow => ({ teamId: team.id, teamName: team.name, teamLogo: team.logo, avgData: figures[field] }));
  return rankList.length ? { ...OK, rankList: rankList.slice(0, 100) } : NONE;
}

function playerRanking(sports: Sports, body: Fields) {
  const found = seasonOf(sports, body);
  const field = PLAYER_KINDS[Number(body.type)];
  if (!found || !field) return NONE;
  // Takes the games of the whole league and not of one team. Unfinished games are removed first,
  // so neither the figures nor the count of games played includes them.
  const games = seasonGames(sports, found.league, found.season, body.stageName).filter(isOver(sports));
  const list = playersOf(sports, found.league.teams, games)
    .sort((one, other) => other.figures[field] - one.figures[field])
    .slice(0, 50)
    .map(({ player, team, games: played, figures }): BkPlayerRankRow => ({
      playerId: player.id,
      playerName: player.name,
      playerLogo: player.photo,
      teamName: team.name,
      position: rosterPosition(player),
      played: played.length,
      rate: figures[field],
    }));
  return list.length ? { ...OK, list } : NONE;
}

/**
 * The code dataType selects the answer: 1 gives the stages of one season, 2 gives the seasons of
 * the named league only, and other values give the seasons of every league the team plays in. The
 * team may come from teamId or be derived from playerId. Without a team, stages can still be
 * listed, but seasons end in NONE.
 */
function seasonsAndStages(sports: Sports, body: Fields) {
  const team = basketballTeam(sports, body.teamId ?? teamOfPlayer(body.playerId));
  if (Number(body.dataType) === 1) {
    const found = seasonOf(sports, body);
    return found ? { ...OK, stageName: stagesOf(sports, found.league, found.season, team) } : NONE;
  }
  const leagues = team ? leaguesOf(sports, team) : [];
  // A player's seasons are those that he has played for his team.
  const player = team && basketballSquad(sports, team).find(({ id }) => id === body.playerId);
  const joined = player ? joinedOn(sports, player) : '';
  const wanted = Number(body.dataType) === 2 ? leagues.filter(({ id }) => id === Number(body.leagueId)) : leagues;
  // A season is kept only if it starts on or after the day the player joined, so one already under
  // way at that time is left out. A league with no season left stays in the answer with an empty
  // list.
  const seasonList = wanted.map((league): BkLeagueSeasons => ({
    leagueId: league.id,
    leagueName: league.name,
    seasonList: seasonsOf(sports, league).flatMap(({ id, name, from }) => (from >= joined ? { id, name } : [])),
  }));
  return seasonList.length ? { ...OK, seasonList } : NONE;
}

/** Ids that come as text find nothing. */
export function basketballTeam(sports: Sports, id: unknown): Team | undefined {
  // The sport of the team's league is checked too, so the id of a team from another sport is
  // treated as unknown.
  const team = typeof id === 'number' ? sports.team(id) : undefined;
  return team && sports.league(team.leagueId)?.sport === 2 ? team : undefined;
}

/**
 * A player's id holds the id of his team in front of its last two digits: 30512 gives team 305.
 * The numbering of players must keep to this, or seasonsAndStages would look in the wrong team.
 */
export const teamOfPlayer = (playerId: unknown): number | undefined =>
  typeof playerId === 'number' ? Math.floor(playerId / 100) : undefined;

/** The team's own league before the cups. */
const leaguesOf = (sports: Sports, team: Team): League[] =>
  sports.leagues
    .filter(({ sport, teams }) => sport === 2 && teams.includes(team))
    .sort((one, other) => Number(other.id === team.leagueId) - Number(one.id === team.leagueId));

/**
 * An unknown season gives an empty list, so callers need only deal with having no games.
 */
function gamesBy(sports: Sports, team: Team, fields: Fields): Match[] {
  const found = seasonOf(sports, fields);
  return found ? seasonGames(sports, found.league, found.season, fields.stageName, team) : [];
}

/** Finished games, the last one first; `homeAway` 0 all, 1 at home, 2 away; `num` only so many. */
function playedBy(sports: Sports, team: Team, fields: Fields): Match[] {
  // Values other than 1 and 2 find no entry and leave the side undefined, which turns the side
  // check off.
  const side = { 1: 'home', 2: 'away' }[Number(fields.homeAway ?? 0)];
  // The filter returns a new array, so reversing it in place leaves the source list alone. The cut
  // comes after the reversal, so num 10 keeps the ten latest games. A num that is missing or 0
  // becomes undefined and keeps them all.
  return gamesBy(sports, team, fields)
    .filter(match => isOver(sports)(match) && (!side || sideOf(match, team) === side))
    .reverse()
    .slice(0, Number(fields.num) || undefined);
}

/**
 * Pages count from 1 and hold 20 matches unless pageSize says otherwise. With 45 matches, page 2
 * covers indexes 20 to 39 and totalPage is 3. A missing, zero or negative page number is read as
 * page 1.
 */
function pageOf(matches: readonly Match[], fields: Fields): { rows: readonly Match[]; totalPage: number } {
  const [page, size] = [Math.max(1, Number(fields.pageNo) || 1), Number(fields.pageSize) || 20];
  return { rows: matches.slice((page - 1) * size, page * size), totalPage: Math.ceil(matches.length / size) };
}

/**
 * Reads each game twice, once from the team's side and once from the opponent's. What the
 * opponents scored becomes loseScore, and their other figures are passed on as against, from which
 * standing takes the fouls and blocks suffered.
 */
function teamFigures(sports: Sports, team: Team, games: readonly Match[]) {
  const other = { home: 'away', away: 'home' } as const;
  const own = games.map(match => boxOf(sports, match)[sideOf(match, team)].team);
  const against = figuresOf(games.map(match => boxOf(sports, match)[other[sideOf(match, team)]].team));
  // The entries of own run parallel to games, so place finds the team's box of the same match.
  // Filtering or sorting one of the two lists alone would compare scores of different games.
  const won = games.filter((match, place) => (own[place]?.score ?? 0) > boxOf(sports, match)[other[sideOf(match, team)]].team.score);
  return {
    ...figuresOf(own),
    played: games.length,
    winRate: games.length ? round((won.length * 100) / games.length) : 0,
    loseScore: against.score,
    against,
  };
}

/**
 * Starts from the squad, so a player without figures in the chosen games is still listed, with
 * zeros. The figures are keyed by player id for that lookup.
 */
function roster(sports: Sports, team: Team, fields: Fields): SportsAnswer & BkTeamPlayers {
  const squad = basketballSquad(sports, team);
  const figures = new Map(playersOf(sports, [team], playedBy(sports, team, fields)).map(row => [row.player.id, row.figures]));
  const ages = squad.map(player => detailsOf(sports, player).age);
  return {
    ...OK,
    age: round(ages.reduce((sum, age) => sum + age, 0) / squad.length),
    playerNum: squad.length,
    coach: new Random(`coach ${team.id}`).pick(['沃尔特·贝克斯', '梁启川', '']),
    coachLogo: pictureUrl('avatar', team.id * 100 + 99),
    playerList: squad.map(player => {
      const { score = 0, rebound = 0, helpAttack = 0, rob = 0, cover = 0 } = figures.get(player.id) ?? {};
      return {
        ...personOf(player),
        countryName: detailsOf(sports, player).country,
        countryLogo: pictureUrl('crest', detailsOf(sports, player).country),
        score,
        rebound,
        helpAttack,
        rob,
        cover,
      };
    }),
  };
}

/**
 * Starts from the players found in the games, so unlike roster it gives NONE when there are none.
 */
function playerFigures(sports: Sports, team: Team, fields: Fields): object {
  const playerList = playersOf(sports, [team], playedBy(sports, team, fields)).map(({ player, figures }) => ({
    ...personOf(player),
    ...figures,
  }));
  return playerList.length ? { ...OK, playerList } : NONE;
}

const personOf = (player: ReturnType<typeof basketballSquad>[number]): BkTeamPlayerItem => ({
  playerId: player.id,
  playerName: player.name,
  playerLogo: player.photo,
  shirtNum: player.number,
  position: rosterPosition(player),
});

function trendRow(sports: Sports, match: Match, team: Team): BkTeamTrendMatch {
  const row = pastGameRow(sports, match, team.id);
  // The odds arrive as text joined by semicolons, with the handicap at index 1 and the result at
  // index 3. Odds that are not text become an empty list, and the result is then null instead of a
  // number.
  const fieldsOf = (odds: unknown): string[] => (typeof odds === 'string' ? odds.split(';') : []);
  const [spread, total] = [fieldsOf(row.oddsLet), fieldsOf(row.bigsmall)];
  // The points are renamed because total already holds the odds fields. They are copied by
  // toReversed, so the board's own array keeps its order.
  const { parts, total: points } = sports.board(match);
  // Adds up the first two parts, with side 1 before side 0 to match the reversed final score.
  // Parts of 28:24 and 25:30 give 54:53. A side missing from a part counts as 0.
  const half = [1, 0].map(side => parts.slice(0, 2).reduce((sum, part) => sum + (part?.[side] ?? 0), 0));
  return {
    matchId: match.matchId,
    matchTime: match.kickOff,
    leagueName: match.league.name,
    homeTeamId: match.home.id,
    homeTeamName: match.home.name,
    awayTeamId: match.away.id,
    awayTeamName: match.away.name,
    finalScore: points.toReversed().join(':'),
    halfScore: half.join(':'),
    letHandicap: spread[1] ?? '',
    letResult: spread.length ? Number(spread[3]) : null,
    bsHandicap: total[1] ?? '',
    bsResult: total.length ? Number(total[3]) : null,
    winLoseResult: Number(fieldsOf(row.oddsEurope).at(-1)),
    middle: match.neutral,
  };
}
