/*
 * Answers the requests of a player's page: profile, honours, abilities, transfers, market values,
 * statistics, career and matches. `forPlayer` turns the player id into a team and a player and
 * hands both to the function for that request, so those functions can rely on a player who exists.
 * Seasons come from `seasonsOf`, which leaves out those begun before he joined. What he did in a
 * match is worked out in one place, `partIn`, and the mean ratings and the match list both build
 * on it.
 */
import type { FtPlayerMatchRow } from '../../../src/app/data_football/player/matches/match-view.ts';
import type { FtPlayerAbilityInfo } from '../../../src/app/data_football/player/profile/abilities.ts';
import type { FtPlayerInfo, PlayerMarketValue } from '../../../src/app/data_football/player/records.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import { detailsOf, joinedOn, marketOf, movesOf } from '../../world/careers.ts';
import { isNational, type League, type Team } from '../../world/leagues.ts';
import { ratingOf } from '../../world/line-ups.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import type { Player } from '../../world/squads.ts';
import { GOAL, PENALTY_GOAL, RED_CARD, SECOND_YELLOW, YELLOW_CARD } from '../../world/play.ts';
import { matchesOfTeam, seasonsOfTeam, titlesOf, type TeamSeasonEntry } from '../../world/team-seasons.ts';
import { matchRow } from '../shared/match-rows.ts';
import { NONE } from './season-of.ts';
import { chosen, isOnSide, playersOf, seasonFields } from './team-page.ts';

type Fields = Record<string, unknown>;

const OK = { code: '1', msg: '' };
/**
 * The keys are the positions that players carry in the squads. The codes listed are those from
 * which `abilities` draws a main position and others beside it.
 */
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
      // A player id is the team's id times 100 plus his place in the squad: 1207 is place 7 of
      // team 12. The scheme holds as long as a squad has at most 100 players. An unknown team or
      // an empty place ends in `NONE`.
      const team = sports.team(Math.floor(Number(body.playerId) / 100));
      const player = team && sports.squad(team)[Number(body.playerId) % 100];
      return player ? answer(player, team, body) : NONE;
    });

  forPlayer('getPlayerDeatilMessage', (player, team): { player: FtPlayerInfo } => {
    // `worth` is taken out so that an empty one can be shown as a dash. The details are spread
    // last and win over fields of the same name from the player or his club.
    const { worth, ...details } = detailsOf(sports, player);
    const club = { teamId: team.id, teamName: team.name, teamLogo: team.logo };
    const own = { playerId: player.id, nameCn: player.name, playerLogo: player.photo, shirtNum: player.number };
    return { ...OK, player: { ...own, ...club, ...details, worth: worth || '-' } };
  });
  forPlayer('getPlayerHonorList', (player, team) => honours(sports, player, team));
  forPlayer('getFtPlayerWithStatList', player => abilities(player));
  forPlayer('getPlayerTransferRecord', player => transfers(sports, player));
  forPlayer('getTeamPlayerMarketList', player => marketValues(sports, player));
  // The empty object keeps the request's own season fields out, so the choice of seasons offered
  // does not depend on them.
  forPlayer('getPlayerSeasonMap', (player, team) => ({ ...OK, ...seasonFields(seasonsOf(sports, player, team), {}) }));
  forPlayer('getPlayerLeagueSeasonDeatilStanding', (player, team, fields) => seasonStatistics(sports, player, team, fields));
  forPlayer('getPlayerStandingData', (player, team, fields) => career(sports, player, team, fields));
  forPlayer('getPlayerSeasonScheduleList', (player, team, fields) => schedule(sports, player, team, fields));
}

/** Those that he has played for his team. */
const seasonsOf = (sports: Sports, player: Player, team: Team): TeamSeasonEntry[] => {
  const joined = joinedOn(sports, player);
  // A season that was already running when he joined is left out, because its start lies before
  // that day.
  return seasonsOfTeam(sports, team).filter(({ season }) => season.from >= joined);
};

function honours(sports: Sports, player: Player, team: Team) {
  // These are the team's titles, limited to the seasons he was there for; whether he played in
  // them is not checked.
  const data = titlesOf(sports, team, seasonsOf(sports, player, team)).map(({ honor, league, seasons }) => ({
    honor,
    honorLogo: pictureUrl('league', league.id),
    seasons: seasons.map(seasonName => ({ seasonName, teamName: team.name })),
  }));
  return { ...OK, data };
}

function abilities(player: Player): FtPlayerAbilityInfo {
  // Seeded with the player's id, so that he has a sequence of his own. The draws below are taken
  // from it one after another, and a draw added in between shifts the results of those that
  // follow.
  const random = new Random(`abilities ${player.id}`);
  const codes = POSITIONS[player.position];
  const position1 = random.pick(codes);
  // The main position is skipped before any draw is made. A goalkeeper has a single code, so
  // nothing is left for him and `position2` stays empty.
  const others = codes.filter(code => code !== position1 && random.chance(0.5));
  // Each tag is a number from the list of traits and a fixed second piece, as in `17;1`. Nothing
  // prevents the same number from being drawn twice.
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
  // `teamName` is the club he left and `teamNowName` the one he went to. A player without moves
  // still gets a successful answer with an empty list.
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
  const seasons = seasonsOf(sports, player, team);
  // The row comes from the statistics of the whole team for the chosen season; he is missing from
  // it, or has no matches, when he did not take part.
  const row = playersOf(sports, team, chosen(seasons, fields)).find(one => one.player.id === player.id);
  const map = seasonFields(seasons, fields);
  // The season fields go out even without statistics, so that another season can still be chosen.
  if (!row?.played) return { ...NONE, ...map };
  // The season's name, as the request gives it, is part of the seed, so figures that no match
  // records differ from season to season. The order of the fields below is the order of the draws.
  const random = new Random(`season of ${player.id} ${String(fields.seasonName)}`);
  const share = (low: number, high: number): string => `${random.int(low, high)}%`;
  // Counts that the world keeps come from the row; the others are drawn within limits that follow
  // from his matches, such as at most two fouls a match. Places 0 to 10 are the starting eleven,
  // so such a player started every match he played and the others none. Three goals from 12 shots
  // make a scoring rate of 25%.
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
    rating: meanRating(sports, player, team, chosen(seasons, fields)),
  };
  return { ...OK, ...map, st };
}

function career(sports: Sports, player: Player, team: Team, { type }: Fields) {
  // 1 what he played for his country, 2 leagues, 3 cups.
  const kindOf = ({ kind }: League): number => (isNational(team) ? 1 : kind === 'league' ? 2 : 3);
  const seasons = seasonsOf(sports, player, team).filter(({ league }) => kindOf(league) === Number(type));
  const data = seasons.flatMap(entry => {
    const row = playersOf(sports, team, [entry]).find(one => one.player.id === player.id);
    // An empty array makes `flatMap` drop seasons in which he never played.
    if (!row?.played) return [];
    return {
      leagueName: entry.league.name,
      seasonName: entry.season.name,
      teamName: team.name,
      played: row.played,
      firstLineUp: player.id % 100 < 11 ? row.played : 0,
      points: row.goals,
      assist: row.assists,
      rating: meanRating(sports, player, team, [entry]),
    };
  });
  return data.length ? { ...OK, data } : NONE;
}

function schedule(sports: Sports, player: Player, team: Team, fields: Fields) {
  const seasons = seasonsOf(sports, player, team);
  // State 0 is falsy, so matches in that state are left out. The list is turned round after
  // filtering, which works on a copy and puts the latest match on the first page.
  const matches = matchesOfTeam(sports, team, chosen(seasons, fields))
    .filter(match => sports.stateOf(match) && isOnSide(match, team, fields.homeAway))
    .reverse();
  // A missing or unreadable page becomes 1 and a missing size 20. Page 2 of 20 then covers the
  // entries 20 to 39.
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

/** Of the matches that he played. */
function meanRating(sports: Sports, player: Player, team: Team, seasons: TeamSeasonEntry[]): string {
  // Matches without a rating don't count towards the mean. It is taken from ratings already
  // rounded to one decimal: 7.0 and 6.5 give 6.75. Without any rating the divisor becomes 1 and
  // the text is 0.00.
  const ratings = matchesOfTeam(sports, team, seasons)
    .filter(match => sports.resultOf(match))
    .flatMap(match => partIn(sports, match, team, player).rating ?? [])
    .map(Number);
  return (ratings.reduce((sum, rating) => sum + rating, 0) / (ratings.length || 1)).toFixed(2);
}

/** What a player did in a match. */
function partIn(sports: Sports, match: Match, team: Team, player: Player): Partial<FtPlayerMatchRow> {
  // Events name players by their place in the squad, which both teams share, so they have to be
  // narrowed down to his side first.
  const place = player.id % 100;
  const side = match.home === team ? 'home' : 'away';
  const events = sports.eventsOf(match).filter(event => event.side === side);
  const own = (...types: number[]): number => events.filter(event => event.player === place && types.includes(event.type)).length;
  // Players outside the starting eleven count as having played once an event names them, in either
  // role.
  const isPlayed = place < 11 || events.some(({ player: one, other }) => one === place || other === place);
  const goals = own(GOAL, PENALTY_GOAL);
  // A rating of 0 counts as none and is left undefined.
  const rating = ratingOf(sports, match, side, place);
  return {
    isPlayed: Number(isPlayed),
    rating: rating ? rating.toFixed(1) : undefined,
    playerGolas: goals,
    playerYcard: own(YELLOW_CARD),
    playerRcard: own(RED_CARD, SECOND_YELLOW),
  };
}
