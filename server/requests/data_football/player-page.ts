import type { FtPlayerMatchRow } from '../../../src/app/data_football/player/matches/match-view.ts';
import type { FtPlayerAbilityInfo } from '../../../src/app/data_football/player/profile/abilities.ts';
import type { FtPlayerInfo, PlayerMarketValue } from '../../../src/app/data_football/player/records.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import { detailsOf, marketOf, movesOf } from '../../world/careers.ts';
import { isNational, type League, type Team } from '../../world/leagues.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import type { PlayerSeason } from '../../world/season-statistics.ts';
import type { Sports } from '../../world/sports.ts';
import type { Player } from '../../world/squads.ts';
import { GOAL, PENALTY_GOAL, RED_CARD, SECOND_YELLOW, YELLOW_CARD } from '../../world/play.ts';
import { matchesOfTeam, ranksOfTeam, seasonsOfTeam } from '../../world/team-seasons.ts';
import { matchRow } from '../shared/match-rows.ts';
import { NONE } from './season-of.ts';
import { chosen, isOnSide, playersOf, seasonFields } from './team-page.ts';

type Fields = Record<string, unknown>;

const OK = { code: '1', msg: '' };
const POSITIONS: Record<Player['position'], string[]> = {
  门将: ['GK'],
  后卫: ['DL', 'DC', 'DR'],
  中场: ['ML', 'MC', 'MR', 'DM', 'AM'],
  前锋: ['LW', 'ST', 'RW'],
};
const ABILITIES: Record<Player['position'], number[]> = {
  门将: [1, 2, 3, 4, 5],
  后卫: [6, 9, 8, 5, 7],
  中场: [6, 9, 8, 5, 7],
  前锋: [6, 9, 8, 5, 7],
};

export function playerPage({ world: { sports }, ...server }: StandIn): void {
  const forPlayer = (apiName: string, answer: (player: Player, team: Team, fields: Fields) => object): void =>
    server.sports(apiName, ({ body }) => {
      const team = sports.team(Math.floor(Number(body.playerId) / 100));
      const player = team && sports.squad(team)[Number(body.playerId) % 100];
      return player ? answer(player, team, body) : NONE;
    });

  forPlayer('getPlayerDeatilMessage', (player, team): { player: FtPlayerInfo } => {
    const { worth, ...details } = detailsOf(sports, player);
    const club = { teamId: team.id, teamName: team.name, teamLogo: team.logo };
    const own = { playerId: player.id, nameCn: player.name, playerLogo: player.photo, shirtNum: player.number };
    return { ...OK, player: { ...own, ...club, ...details, worth: worth || '-' } };
  });
  forPlayer('getPlayerHonorList', (_player, team) => honours(sports, team));
  forPlayer('getFtPlayerWithStatList', player => abilities(player));
  forPlayer('getPlayerTransferRecord', player => transfers(sports, player));
  forPlayer('getTeamPlayerMarketList', player => marketValues(sports, player));
  forPlayer('getPlayerSeasonMap', (_player, team) => ({ ...OK, ...seasonFields(seasonsOfTeam(sports, team), {}) }));
  forPlayer('getPlayerLeagueSeasonDeatilStanding', (player, team, fields) => seasonStatistics(sports, player, team, fields));
  forPlayer('getPlayerStandingData', (player, team, fields) => career(sports, player, team, fields));
  forPlayer('getPlayerSeasonScheduleList', (player, team, fields) => schedule(sports, player, team, fields));
}

function honours(sports: Sports, team: Team) {
  const won = ranksOfTeam(sports, team).filter(({ entry, rank }) => !entry.isCurrent && rank === 1);
  const titles = Map.groupBy(won, ({ entry }) => entry.league);
  const data = [...titles].map(([league, of]) => ({
    honor: `${league.name}冠军`,
    honorLogo: pictureUrl('league', league.id),
    seasons: of.map(({ entry }) => ({ seasonName: entry.season.name, teamName: team.name })),
  }));
  return { ...OK, data };
}

function abilities(player: Player): FtPlayerAbilityInfo {
  const random = new Random(`abilities ${player.id}`);
  const codes = POSITIONS[player.position];
  const position1 = random.pick(codes);
  const others = codes.filter(code => code !== position1 && random.chance(0.5));
  const tags = (count: number): string[] => Array.from({ length: count }, () => `${random.int(1, 43)};1`);
  // Some players were never judged.
  const abilitys = random.chance(0.1) ? undefined : ABILITIES[player.position].map(key => `${key};${random.int(40, 92)}`);
  return {
    ...OK,
    position1,
    position2: others.length ? JSON.stringify(others) : '',
    abilitys,
    advantages: tags(3),
    defects: tags(random.int(1, 2)),
  };
}

function transfers(sports: Sports, player: Player) {
  const list = movesOf(sports, player).map(({ from, to, time, type, money }) => ({
    type,
    money,
    transferTime: time,
    teamName: from.name,
    teamNowName: to.name,
  }));
  return { ...OK, list };
}

function marketValues(sports: Sports, player: Player) {
  const list = marketOf(sports, player).map(({ worth, time, team, age }): PlayerMarketValue => ({
    worth,
    updateTime: time,
    teamName: team.name,
    teamLogo: team.logo,
    age,
  }));
  return list.length ? { ...OK, list } : NONE;
}

function seasonStatistics(sports: Sports, player: Player, team: Team, fields: Fields) {
  const seasons = seasonsOfTeam(sports, team);
  const row = playersOf(sports, team, chosen(seasons, fields)).find(one => one.player.id === player.id);
  const map = seasonFields(seasons, fields);
  if (!row?.played) return { ...NONE, ...map };
  const random = new Random(`season of ${player.id} ${String(fields.seasonName)}`);
  const share = (low: number, high: number): string => `${random.int(low, high)}%`;
  const st = {
    played: row.played,
    playedLineup: player.id % 100 < 11 ? row.played : 0,
    playedMinute: row.minutes,
    goalsfor: row.goals,
    assist: row.assists,
    shoot: row.shots,
    shootOn: row.shotsOnTarget,
    penaltyKick: row.penalties,
    keyPass: row.keyPasses,
    freeKick: random.int(0, row.played),
    foul: random.int(0, row.played * 2),
    offside: random.int(0, row.played),
    ycard: row.yellowCards,
    rcard: row.redCards,
    attackToScoreRate: `${row.shots ? Math.round((row.goals / row.shots) * 100) : 0}%`,
    dribbleRate: share(35, 75),
    passRate: share(70, 92),
    crossesRate: share(10, 40),
    longBallRate: share(30, 65),
    duelsRate: share(38, 62),
    rating: ratingOf(row),
  };
  return { ...OK, ...map, st };
}

function career(sports: Sports, player: Player, team: Team, { type }: Fields) {
  // 1 what he played for his country, 2 leagues, 3 cups.
  const kindOf = ({ kind }: League): number => (isNational(team) ? 1 : kind === 'league' ? 2 : 3);
  const seasons = seasonsOfTeam(sports, team).filter(({ league }) => kindOf(league) === Number(type));
  const data = seasons.flatMap(entry => {
    const row = playersOf(sports, team, [entry]).find(one => one.player.id === player.id);
    if (!row?.played) return [];
    return {
      leagueName: entry.league.name,
      seasonName: entry.season.name,
      teamName: team.name,
      played: row.played,
      firstLineUp: player.id % 100 < 11 ? row.played : 0,
      points: row.goals,
      assist: row.assists,
      rating: ratingOf(row),
    };
  });
  return data.length ? { ...OK, data } : NONE;
}

function schedule(sports: Sports, player: Player, team: Team, fields: Fields) {
  const seasons = seasonsOfTeam(sports, team);
  const matches = matchesOfTeam(sports, team, chosen(seasons, fields))
    .filter(match => sports.stateOf(match) && isOnSide(match, team, fields.homeAway))
    .reverse();
  const [page, size] = [Math.max(1, Number(fields.pageNo) || 1), Number(fields.pageSize) || 20];
  return {
    ...OK,
    ...seasonFields(seasons, fields),
    matchList: matches
      .slice((page - 1) * size, page * size)
      .map((match): FtPlayerMatchRow => ({ ...matchRow(sports, match), ...partIn(sports, match, team, player) })),
    totalPage: Math.ceil(matches.length / size),
  };
}

/** A player's mean of a season. */
const ratingOf = ({ goals, assists, played }: PlayerSeason): string => (6.4 + Math.min(2.5, (goals + assists / 2) / played)).toFixed(2);

/** What a player did in a match. */
function partIn(sports: Sports, match: Match, team: Team, player: Player): Partial<FtPlayerMatchRow> {
  const place = player.id % 100;
  const side = match.home === team ? 'home' : 'away';
  const events = sports.eventsOf(match).filter(event => event.side === side);
  const own = (...types: number[]): number => events.filter(event => event.player === place && types.includes(event.type)).length;
  const isPlayed = place < 11 || events.some(({ player: one, other }) => one === place || other === place);
  const goals = own(GOAL, PENALTY_GOAL);
  const rating = new Random(`rating ${match.matchId} ${player.id}`).next() * 3 + 5.6 + goals;
  return {
    isPlayed: Number(isPlayed),
    rating: isPlayed ? Math.min(10, rating).toFixed(1) : undefined,
    playerGolas: goals,
    playerYcard: own(YELLOW_CARD),
    playerRcard: own(RED_CARD, SECOND_YELLOW),
  };
}
