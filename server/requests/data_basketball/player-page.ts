/*
 * Answers the requests of a basketball player's page: profile, honours, career, season figures and
 * game list. They pass through forPlayer, which resolves the player and his team from the id and
 * answers NONE when either is missing, so the functions below can rely on both. Figures are always
 * derived from the box lines of games, never stored, which keeps the career, the season and the
 * game list in agreement. Games still running are kept out of the averages and appear only as
 * currMatch.
 */
import type { SportsAnswer } from '../../../src/app/core/http/answers.ts';
import type { BkPlayerInfo, BkPlayerMatchGroup, BkPlayerMatchRow } from '../../../src/app/data_basketball/player/records.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { Ask, StandIn } from '../../answering.ts';
import {
  boxOf,
  figuresOf,
  isOver,
  playerGames,
  playersOf,
  round,
  seasonGames,
  sideOf,
  stagesOf,
  type Figures,
  type PlayerGame,
} from '../../world/basketball-figures.ts';
import { basketballSquad, type BoxPlayer } from '../../world/box-score.ts';
import { detailsOf, joinedOn } from '../../world/careers.ts';
import { dayText } from '../../world/days.ts';
import type { Team } from '../../world/leagues.ts';
import { seasonsOf } from '../../world/league-seasons.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import { seasonsOfTeam, titlesOf } from '../../world/team-seasons.ts';
import { NONE, seasonOf } from './season-of.ts';
import { basketballTeam, teamOfPlayer } from './team-page.ts';

type Fields = Ask['body'];
/**
 * Derived from what basketballSquad returns, so the type follows the squad when that changes.
 */
type Player = ReturnType<typeof basketballSquad>[number];

const OK = { code: '1', msg: '' };
/** Basketball players are taller than the others. */
const TALLER = 15;

export function playerPage({ world: { sports }, ...server }: StandIn): void {
  const forPlayer = (apiName: string, answer: (player: Player, team: Team, fields: Fields) => object): void =>
    server.sports(apiName, ({ body }) => {
      const team = basketballTeam(sports, teamOfPlayer(body.playerId));
      // The last two digits of the id are the place in the squad: 1203 is the player at index 3. A
      // place past the end gives undefined, and so NONE.
      const player = team && basketballSquad(sports, team)[Number(body.playerId) % 100];
      return player ? answer(player, team, body) : NONE;
    });

  forPlayer('getBkTeamPlayerDeatilMessage', (player, team) => playerInfo(sports, player, team));
  forPlayer('getBkPlayerHonorList', (player, team) => honours(sports, player, team));
  forPlayer('getBkPlayerCareerStanding', (player, team) => career(sports, player, team));
  forPlayer('getBkPlayerStandingData', (player, team, fields) => standing(sports, player, team, fields));
  forPlayer('getBkPlayerMatch', (player, team, fields) => games(sports, player, team, fields));
}

function playerInfo(sports: Sports, player: Player, team: Team): SportsAnswer & BkPlayerInfo {
  const { nameEn, country, birthDate, age, height, contractUntil, worth } = detailsOf(sports, player);
  // Seeded with the player's id, so that weight and origin stay the same between requests. The
  // draws depend on their order: a new one placed before these would change both.
  const random = new Random(`basketball player ${player.id}`);
  return {
    ...OK,
    nameCn: player.name,
    nameEn,
    logo: player.photo,
    teamId: team.id,
    teamName: team.name,
    teamLogo: team.logo,
    contractUntil,
    height: height + TALLER,
    weight: height + TALLER - random.int(98, 112),
    age,
    birthDate,
    countryName: country,
    comeFrom: random.pick([country, '', '石桥镇']),
    shirtNum: player.number,
    position: player.position,
    salary: worth * 10_000,
  };
}

function honours(sports: Sports, player: Player, team: Team) {
  const joined = joinedOn(sports, player);
  // Only seasons that began on or after his joining count, so a title won in the season he joined
  // midway isn't his.
  const own = seasonsOfTeam(sports, team).filter(({ season }) => season.from >= joined);
  const data = titlesOf(sports, team, own).map(({ honor, league, seasons }) => ({
    honor,
    leagueLogo: pictureUrl('league', league.id),
    seasonNameVos: seasons.map(seasonName => ({ seasonName, teamName: team.name })),
  }));
  return data.length ? { ...OK, data } : NONE;
}

function career(sports: Sports, player: Player, team: Team) {
  const league = sports.league(team.leagueId);
  const joined = joinedOn(sports, player);
  // A team whose league isn't found leads to an empty list and so to NONE.
  const list = league
    ? seasonsOf(sports, league)
        .filter(({ from }) => from >= joined)
        .flatMap(season => {
          // The undefined stage stands for the whole season. The line is looked up only in
          // finished games, so a running one can't shift the averages.
          const games = playerGames(sports, seasonGames(sports, league, season, undefined, team).filter(isOver(sports)), team, player.id);
          // Drops seasons in which he didn't play, so figuresOf never gets an empty list.
          if (!games.length) return [];
          // This request calls the assists assist, so helpAttack is taken out and sent under that
          // name.
          const { helpAttack, ...figures } = figuresOf(games.map(({ line }) => line));
          return [{ name: league.name, seasonName: season.name, teamName: team.name, assist: helpAttack, ...figures }];
        })
    : [];
  return list.length ? { ...OK, list } : NONE;
}

function standing(sports: Sports, player: Player, team: Team, fields: Fields) {
  const found = seasonOf(sports, fields);
  if (!found) return NONE;
  // Only 0 and 1 narrow the games to one side. Any other value, 2 being the default, finds no
  // entry and leaves side undefined.
  const side = { 0: 'away', 1: 'home' }[Number(fields.homeAway ?? 2)];
  // A num of 5 slices from -5 and keeps the last five, which needs the games in order of time.
  // Without a num, or with 0, the result is NaN or -0, and the fallback to 0 keeps them all.
  const games = seasonGames(sports, found.league, found.season, fields.stageName)
    .filter(isOver(sports))
    .slice(-Number(fields.num) || 0);
  const own = playerGames(
    sports,
    games.filter(match => [match.home, match.away].includes(team) && (!side || sideOf(match, team) === side)),
    team,
    player.id,
  );
  // Leaving here also keeps minutesOf from dividing by zero below.
  if (!own.length) return NONE;
  // Compares him with the players of his position across the league. It is built from games and
  // not from own, so homeAway doesn't narrow it.
  const same = playersOf(sports, found.league.teams, games).filter(row => row.player.position === player.position);
  // A mean over players, not over games: one with two games weighs as much as one with seventy.
  const mean = (field: keyof Figures): number => round(same.reduce((sum, row) => sum + row.figures[field], 0) / same.length);
  // The fields after the spread win over figures of the same name.
  return {
    ...OK,
    data: {
      ...figuresOf(own.map(({ line }) => line)),
      played: own.length,
      first: own.filter(({ line }) => line.firstJoin).length,
      bench: own.filter(({ line }) => !line.firstJoin).length,
      playTime: minutesOf(own),
      double2: own.filter(({ line }) => tens(line) >= 2).length,
      double3: own.filter(({ line }) => tens(line) >= 3).length,
      avgPlayTime: round(same.reduce((sum, row) => sum + minutesOf(row.games), 0) / same.length),
      avgScore: mean('score'),
      avgAssist: mean('helpAttack'),
      avgRebound: mean('rebound'),
      avgRob: mean('rob'),
      avgCover: mean('cover'),
      avgMisplay: mean('misplay'),
      avgFoul: mean('foul'),
    },
  };
}

function games(sports: Sports, player: Player, team: Team, fields: Fields) {
  const found = seasonOf(sports, fields);
  if (!found) return NONE;
  const { league, season } = found;
  const stageOf = (name: unknown): Match[] => seasonGames(sports, league, season, name, team);
  // Newest first, which the grouping by month below takes over.
  const games = playerGames(sports, stageOf(fields.stageName).filter(isOver(sports)), team, player.id).reverse();
  // The first seven characters of a day are its year and month. Map.groupBy keeps the order of
  // first appearance, so the months run from newest to oldest.
  const months = [...Map.groupBy(games, ({ match }) => dayText(match.kickOff).slice(0, 7))];
  // Pages count months, three by default, not games. Zero or unreadable values fall back to the
  // defaults.
  const [page, size] = [Math.max(1, Number(fields.pageNo) || 1), Number(fields.pageSize) || 3];
  // Searches the whole season, so a running game shows up even when another stage is listed.
  const current = stageOf(undefined).find(match => sports.isOn(match));
  // Stays undefined when no game is on or he isn't in its box, and currMatch is then left out of
  // the answer.
  const line = current && boxOf(sports, current)[sideOf(current, team)].players.find(({ playerId }) => playerId === player.id);
  // With a size of 3, page 2 holds the months 3 to 5. The score is told with the away side first:
  // 100:96 becomes "96:100".
  const list = months.slice((page - 1) * size, page * size).map(([month, of]): BkPlayerMatchGroup => ({
    date: `${month.replace('-', '年')}月`,
    matchList: of.map(game => ({ ...gameRow(game, team), finalSocre: sports.board(game.match).total.toReversed().join(':') })),
  }));
  return {
    ...OK,
    list,
    totalPage: Math.ceil(months.length / size),
    stageName: stagesOf(sports, league, season, team),
    ...(line && { currMatch: gameRow({ match: current, line }, team) }),
  };
}

/** Per game. */
const minutesOf = (games: readonly PlayerGame[]): number => round(games.reduce((sum, { line }) => sum + line.playTime, 0) / games.length);

/** In how many of the five counts he has ten or more. */
const tens = ({ score, attack, defend, helpAttack, rob, cover }: BoxPlayer): number =>
  [score, attack + defend, helpAttack, rob, cover].filter(count => count >= 10).length;

/**
 * Shared by the list and the running game, so both have the same fields. Rebounds are the sum of
 * attack and defend, as 3 and 5 make 8.
 */
const gameRow = ({ match, line }: PlayerGame, team: Team): BkPlayerMatchRow => ({
  matchId: match.matchId,
  matchTime: match.kickOff,
  leagueName: match.league.name,
  awayTeamId: match.away.id,
  awayTeamName: match.away.name,
  homeTeamId: match.home.id,
  homeTeamName: match.home.name,
  currTeamId: team.id,
  score: line.score,
  rebound: line.attack + line.defend,
  helpAttack: line.helpAttack,
  rob: line.rob,
  cover: line.cover,
  misplay: line.misplay,
  foul: line.foul,
});
