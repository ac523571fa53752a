/*
 * Answers requests about one football team: its seasons, schedule, standings, past ranks, honours,
 * squad and transfers. A shared wrapper finds the team by the teamId in the body before an answer
 * is built. Most answers start from seasonsOfTeam, let chosen narrow that list by season name and
 * league ids, and then gather matches or player rows from what is left. seasonFields adds the full
 * season map and the choice that was made to many of them. Nothing is kept between requests, and
 * when there is nothing to show the answer is usually NONE.
 */
import type { SportsAnswer } from '../../../src/app/core/http/answers.ts';
import type { SportsMatch } from '../../../src/app/core/sports/match-row.ts';
import type { LeagueMatchItem } from '../../../src/app/data_football/records.ts';
import type { SeasonMap, SeasonMapFields } from '../../../src/app/data_football/season-choice/season-choice.ts';
import type { SquadPlayer, TeamSquad, TransferRecord } from '../../../src/app/data_football/team/member/squad.ts';
import type { TeamMatchRate } from '../../../src/app/data_football/team/schedule/team-match-rate.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import { detailsOf, movesOf } from '../../world/careers.ts';
import type { Team } from '../../world/leagues.ts';
import { tableStage } from '../../world/league-seasons.ts';
import { clubCounters, matchStatistics } from '../../world/match-statistics.ts';
import { PENALTY_GOAL } from '../../world/play.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import { seasonStatistics, type PlayerSeason } from '../../world/season-statistics.ts';
import type { Sports } from '../../world/sports.ts';
import { coachOf } from '../../world/squads.ts';
import { matchesOfTeam, ranksOfTeam, seasonsOfTeam, titlesOf, type TeamSeasonEntry } from '../../world/team-seasons.ts';
import { settledRow } from './league-page.ts';
import { playerRows } from './rankings.ts';
import { NONE } from './season-of.ts';

type Fields = Record<string, unknown>;

const OK = { code: '1', msg: '' };
/**
 * These codes stand in the fourth semicolon-separated part of oddsAsia and bigsmall. ratesOf
 * counts by them, and teamRow swaps 3 and 0 in oddsAsia, so a changed code has to change in both
 * places.
 */
const OUTCOME = { won: '3', level: '1', lost: '0' };

export function teamPage({ world: { sports }, ...server }: StandIn): void {
  // An unknown teamId, or a team whose league is not of sport 1, gets NONE, so the answer
  // functions can rely on having a football team.
  const forTeam = (apiName: string, answer: (team: Team, fields: Fields) => object): void =>
    server.sports(apiName, ({ body }) => {
      const team = sports.team(Number(body.teamId));
      return team && sports.league(team.leagueId)?.sport === 1 ? answer(team, body) : NONE;
    });

  forTeam('getTeamInfo', team => ({ ...OK, teamId: team.id, nameCnShort: team.name, teamLogo: team.logo }));
  // Empty fields make chosen fall back to the first season in the list with all its leagues.
  forTeam('getTeamSeasonMap', team => ({ ...OK, ...seasonFields(seasonsOfTeam(sports, team), {}) }));
  // Only competitions with a table stage go into this map. A team without one gets NONE instead of
  // an empty map.
  forTeam('getTeamLeagueSeasonScore', team => {
    const map = seasonMapOf(seasonsOfTeam(sports, team).filter(({ league }) => tableStage(league)));
    return Object.keys(map).length ? { ...OK, map } : NONE;
  });
  forTeam('getTeamSeasonScheduleList', (team, fields) => schedule(sports, team, fields));
  forTeam('getTeamLeagueSeasonStanding', (team, fields) => seasonStanding(sports, team, fields));
  forTeam('getTeamLeagueHistoryRank', team => pastRanks(sports, team));
  forTeam('getTeamHonorList', team => honours(sports, team));
  forTeam('getTeamPlayerFocusList', (team, fields) => {
    const seasons = seasonsOfTeam(sports, team);
    // The rows are summed over the chosen competitions first and then handed to playerRows
    // together with the asked type.
    const list = playerRows(playersOf(sports, team, chosen(seasons, fields)), Number(fields.type));
    return { ...OK, ...seasonFields(seasons, fields), list };
  });
  forTeam('getTeamAllPlayerList', (team, fields) => squad(sports, team, fields));
  forTeam('getTeamTransferRecord', team => transfers(sports, team));
}

function schedule(sports: Sports, team: Team, fields: Fields) {
  const seasons = seasonsOfTeam(sports, team);
  // A matchStatus of 1 asks for finished matches (state 2); anything else asks for those still to
  // come.
  const isOver = Number(fields.matchStatus) === 1;
  const matches = matchesOfTeam(sports, team, chosen(seasons, fields)).filter(
    match => (isOver ? sports.stateOf(match) === 2 : sports.isToCome(match)) && isOnSide(match, team, fields.homeAway),
  );
  // Finished matches run the other way round from those to come. The filter above made a new
  // array, so reversing in place leaves the list from matchesOfTeam as it was.
  if (isOver) matches.reverse();
  // A missing, zero or unreadable page becomes 1 and such a size becomes 20. Page 2 of size 20
  // takes the places 20 to 39.
  const [page, size] = [Math.max(1, Number(fields.pageNo) || 1), Number(fields.pageSize) || 20];
  const rows = matches.slice((page - 1) * size, page * size);
  // With 41 matches and a size of 20 there are 3 pages, and with no matches 0. The rates are
  // counted over the rows of this page, not over all matches, and are left out for matches to
  // come.
  return {
    ...OK,
    ...seasonFields(seasons, fields),
    matchList: rows.map(match => teamRow(sports, match, team)),
    totalPage: Math.ceil(matches.length / size),
    teamMatchRateVO: isOver ? ratesOf(sports, rows, team) : undefined,
  };
}

function seasonStanding(sports: Sports, team: Team, fields: Fields) {
  const seasons = seasonsOfTeam(sports, team);
  // This request names its leagues leagueIdList, while chosen reads leagueIds, hence the renaming
  // here and below. The reversal has to come before the cut, so that matchCount keeps the end of
  // the original order. A matchCount of 0 or none keeps all.
  const matches = matchesOfTeam(sports, team, chosen(seasons, { ...fields, leagueIds: fields.leagueIdList }))
    .filter(match => sports.stateOf(match) === 2 && isOnSide(match, team, fields.homeAway))
    .reverse()
    .slice(0, Number(fields.matchCount) || undefined);
  const map = seasonFields(seasons, { ...fields, leagueIds: fields.leagueIdList });
  // figuresOf divides by the number of matches, so an empty list must not reach it. The season map
  // is sent even then, over the fields of NONE.
  return matches.length ? { ...OK, ...map, ...figuresOf(sports, matches, team) } : { ...NONE, ...map };
}

function pastRanks(sports: Sports, team: Team) {
  // Entries of any other kind than league are dropped, and a team left with none gets NONE.
  const ranks = ranksOfTeam(sports, team).filter(({ entry }) => entry.league.kind === 'league');
  const list = ranks.map(({ entry: { league, season }, rank, teams }) => ({
    leagueId: league.id,
    leagueName: league.name,
    leagueLogo: pictureUrl('league', league.id),
    seasonName: season.name,
    teamNums: teams,
    rank,
  }));
  return list.length ? { ...OK, list } : NONE;
}

function honours(sports: Sports, team: Team) {
  const data = titlesOf(sports, team).map(({ honor, league, seasons }) => ({
    honor,
    honorLogo: pictureUrl('league', league.id),
    seasonNames: seasons,
  }));
  return data.length ? { ...OK, data } : NONE;
}

function squad(sports: Sports, team: Team, fields: Fields): SportsAnswer & TeamSquad {
  const players = playersOf(sports, team, chosen(seasonsOfTeam(sports, team), fields));
  // The average age below divides by the number of players, so an empty squad has to leave here.
  if (!players.length) return NONE;
  const details = players.map(({ player }) => detailsOf(sports, player));
  // The generator starts from the same text for a given team at each request, and only
  // nationalPlayers draws from it.
  const random = new Random(`squad figures ${team.id}`);
  // details and players run in parallel: details[place] belongs to the row at the same place, so
  // neither may be sorted or filtered alone. allWorth and averageAge become texts through toFixed,
  // with two decimals and one.
  return {
    ...OK,
    coach: coachOf(team),
    coachLogo: pictureUrl('avatar', `coach-${team.id}`),
    coachCountry: team.country,
    coachCountryLogo: pictureUrl('crest', team.country),
    allWorth: details.reduce((sum, { worth }) => sum + worth, 0).toFixed(2),
    averageAge: (details.reduce((sum, { age }) => sum + age, 0) / details.length).toFixed(1),
    totalPlayers: players.length,
    foreignPlayers: details.filter(({ isForeign }) => isForeign).length,
    nationalPlayers: random.chance(0.2) ? -1 : random.int(0, 7),
    players: players.map((row, place) => squadRow(row, place, details[place] as (typeof details)[0])),
  };
}

function transfers(sports: Sports, team: Team) {
  const league = sports.league(team.leagueId);
  // A player who left now stands in another club's squad, so the squads of the whole league are
  // searched and not just the team's own. A missing league gives an empty list and so NONE.
  const moves = (league?.teams ?? []).flatMap(other =>
    sports.squad(other).flatMap((player): TransferRecord | [] => {
      // Only the first move of a player is looked at; if that one does not touch this team, the
      // player is skipped, whatever his other moves were.
      const move = movesOf(sports, player)[0];
      if (!move || (move.to !== team && move.from !== team)) return [];
      const { age, country } = detailsOf(sports, player);
      // teamName is the club at the other end. For a move from B to A, the page of A shows B with
      // 转入 and the page of B shows A with 转出.
      const isIn = move.to === team;
      return {
        playerId: player.id,
        playerName: player.name,
        playerLogo: player.photo,
        playerCountry: country,
        playerCountryLogo: pictureUrl('crest', country),
        age,
        playerPosition: player.position,
        transferTime: move.time,
        teamName: (isIn ? move.from : move.to).name,
        type: move.type,
        money: move.money,
        status: isIn ? '转入' : '转出',
      };
    }),
  );
  // Latest transfers come first, and a move without a time is sorted as if its time were 0.
  return moves.length ? { ...OK, list: moves.sort((one, other) => (other.transferTime ?? 0) - (one.transferTime ?? 0)) } : NONE;
}

/** Where a team or player took part, as every answer about one tells it. */
export function seasonFields(seasons: TeamSeasonEntry[], fields: Fields): SeasonMapFields {
  const of = chosen(seasons, fields);
  // The map covers all seasons whatever was chosen, so that another can be picked. If the asked
  // season matches nothing, the name falls back to the first season's while leagueIds stays empty.
  return {
    seasonMap: seasonMapOf(seasons),
    seasonName: of[0]?.season.name ?? seasons[0]?.season.name,
    leagueIds: of.map(({ league }) => league.id),
  };
}

function seasonMapOf(seasons: TeamSeasonEntry[]): SeasonMap {
  const entries = seasons.map(({ league, season, isCurrent }) => ({
    leagueId: league.id,
    seasonId: season.id,
    seasonName: season.name,
    leagueName: league.name,
    curr: Number(isCurrent),
  }));
  // Competitions whose seasons share a name end up in one list under that name. A plain object
  // moves whole-number keys such as 2024 to the front in ascending order, so the order of keys
  // need not be the order of seasons.
  return Object.fromEntries(Map.groupBy(entries, ({ seasonName }) => seasonName));
}

/** Without a season the newest, without leagues all of them. */
export function chosen(seasons: TeamSeasonEntry[], { seasonName, leagueIds }: Fields): TeamSeasonEntry[] {
  // Ids may come as texts, so they are made numbers before the comparison. An empty list counts
  // the same as no list.
  const ids = Array.isArray(leagueIds) ? leagueIds.map(Number) : [];
  const name = seasonName ?? seasons[0]?.season.name;
  return seasons.filter(({ season, league }) => season.name === name && (!ids.length || ids.includes(league.id)));
}

/**
 * A homeAway of 0, or a missing or unreadable one, accepts both sides; 1 wants the team at home
 * and any other number wants it away. The match must be one of the team's, since not being home is
 * taken as being away.
 */
export const isOnSide = ({ home }: Match, team: Team, homeAway: unknown): boolean =>
  !Number(homeAway) || (home === team) === (Number(homeAway) === 1);

/** The outcomes of its lines as the team sees them. */
function teamRow(sports: Sports, match: Match, team: Team): SportsMatch & LeagueMatchItem {
  const row = {
    ...settledRow(sports, match),
    leagueMatchId: match.league.id,
    homeTeamName: match.home.name,
    awayTeamName: match.away.name,
  };
  if (match.home === team) return row;
  // Swaps a closing ;3 with ;0 in a single pass, so that one swap cannot undo the other. A text
  // ending in ;3 then ends in ;0, while a level ;1 stays. A missing text becomes an empty one.
  const turned = (odds = ''): string => odds.replace(/;([03])$/, (_text, code) => (code === '3' ? ';0' : ';3'));
  const { oddsAsia, oddsEurope } = row;
  // Only in a finished match is the last part read as an outcome; in other states the row goes out
  // unturned.
  return sports.stateOf(match) === 2 ? { ...row, oddsAsia: turned(oddsAsia), oddsEurope: turned(oddsEurope) } : row;
}

function ratesOf(sports: Sports, matches: Match[], team: Team): TeamMatchRate {
  // Going through teamRow matters here: its outcomes are already turned for away matches, so won
  // means won by this team.
  const rows = matches.map(match => teamRow(sports, match, team));
  // A row without the field, or with fewer than four parts, counts under no outcome. The three
  // counts can therefore add up to less than played.
  const count = (field: 'oddsAsia' | 'bigsmall', outcome: keyof typeof OUTCOME): number =>
    rows.filter(row => row[field]?.split(';')[3] === OUTCOME[outcome]).length;
  // Each pair holds the team's own goals first. An away match that ended 1:2 becomes [2, 1] and
  // counts as a win.
  const goals = matches.map(match => {
    const [home, away] = sports.board(match).total;
    return match.home === team ? ([home, away] as const) : ([away, home] as const);
  });
  return {
    played: matches.length,
    win: goals.filter(([own, other]) => own > other).length,
    draw: goals.filter(([own, other]) => own === other).length,
    lose: goals.filter(([own, other]) => own < other).length,
    winTapeNum: count('oddsAsia', 'won'),
    drawTapeNum: count('oddsAsia', 'level'),
    loseTapeNum: count('oddsAsia', 'lost'),
    bigNum: count('bigsmall', 'won'),
    bsEvenNum: count('bigsmall', 'level'),
    smallNum: count('bigsmall', 'lost'),
    goals: goals.reduce((sum, [own]) => sum + own, 0),
    goalsAgainst: goals.reduce((sum, [, other]) => sum + other, 0),
  };
}

/**
 * Adds up the statistics of all matches field by field, then derives totals, averages per match
 * and shares from the sums. It needs at least one match, because the averages divide by their
 * number.
 */
function figuresOf(sports: Sports, matches: Match[], team: Team): object {
  const sum: Record<string, number> = {};
  for (const match of matches) {
    const [own, other] = match.home === team ? (['home', 'away'] as const) : (['away', 'home'] as const);
    const [statistics, counters] = [matchStatistics(sports, match), clubCounters(sports, match)];
    // The opponent's values get names of their own, so that they are summed apart from the team's
    // corners, goals and shots.
    const against = {
      cornersAgainst: statistics[other].corners,
      goalsAgent: statistics[other].goals,
      shotsAgainst: statistics[other].shots,
    };
    // Where counters and statistics share a field name, the value from statistics wins, because it
    // is spread later.
    for (const [field, value] of Object.entries({ ...counters[own], ...statistics[own], ...against }))
      sum[field] = (sum[field] ?? 0) + value;
  }
  const played = matches.length;
  const of = (field: string): number => sum[field] ?? 0;
  const each = (field: string): number => of(field) / played;
  // Shares come from the totals and not from the mean of each match: 1 goal from 4 shots and 2
  // from 16 give 3 / 20 = 0.15. A total of 0 gives 0 instead of a division by zero.
  const share = (part: string, whole: string): number => (of(whole) ? of(part) / of(whole) : 0);
  return {
    played,
    goals: of('goals'),
    goalsAgent: of('goalsAgent'),
    averageScore: each('goals'),
    averageLost: each('goalsAgent'),
    penalty: matches.reduce((count, match) => count + penaltiesOf(sports, match, team), 0),
    shoot: each('shots'),
    shootOn: each('shotsOnTarget'),
    attackToScoreRate: share('goals', 'shots'),
    lostScoreRate: share('goalsAgent', 'shotsAgainst'),
    dribbleRate: share('dribbleSucc', 'dribble'),
    passRate: share('passesAccuracy', 'passes'),
    crossesRate: share('crossesAccuracy', 'crosses'),
    longBallsRate: share('longBallsAccuracy', 'longBalls'),
    duelsRate: share('duelsWon', 'duels'),
    controlTime: each('possession'),
    avgKeyPass: each('keyPasses'),
    avgFouls: each('fouls'),
    avgOffsides: each('offsides'),
    avgYellowCards: each('yellows'),
    avgRedCards: each('reds'),
    cornerKick: of('corners'),
    beCornerKick: of('cornersAgainst'),
    freeKick: of('freeKicks'),
  };
}

/**
 * The side of an event serves as the key into the match, which leads to the team that scored. Only
 * penalties that became goals are counted.
 */
const penaltiesOf = (sports: Sports, match: Match, team: Team): number =>
  sports.eventsOf(match).filter(({ type, side }) => type === PENALTY_GOAL && match[side] === team).length;

/** The squad with what each did in the chosen competitions together. */
export function playersOf(sports: Sports, team: Team, seasons: TeamSeasonEntry[]): PlayerSeason[] {
  const rows = seasons.flatMap(({ league, season }) =>
    seasonStatistics(sports, league, season).players.filter(({ player }) => player.teamId === team.id),
  );
  // A player has one row for each competition he appears in, and these are folded into one. With a
  // single competition the row from seasonStatistics is returned itself, not a copy, so callers
  // should not change it.
  return [...Map.groupBy(rows, ({ player }) => player.id).values()].flatMap(([first, ...others]) =>
    first ? others.reduce(sumOf, first) : [],
  );
}

function sumOf(one: PlayerSeason, other: PlayerSeason): PlayerSeason {
  const entries = Object.entries(one) as [keyof PlayerSeason, unknown][];
  // Every numeric field is added and anything else, such as the player, is taken from the first
  // row. A field like an average or a rate would come out wrong here, so PlayerSeason numbers have
  // to be ones that can be summed.
  const sums = entries.map(([field, value]) => [field, typeof value === 'number' ? value + Number(other[field]) : value]);
  return Object.fromEntries(sums) as PlayerSeason;
}

function squadRow(row: PlayerSeason, place: number, { country, worth }: ReturnType<typeof detailsOf>): SquadPlayer {
  const { player, played, goals, assists, clearances } = row;
  // playedBench depends on the place in the list: from the twelfth row on it repeats played,
  // before that it is 0. saves is worked out from played alone, so 10 matches give 26.
  return {
    playerId: player.id,
    playerName: player.name,
    icon: player.photo,
    countryName: country,
    countryLogo: pictureUrl('crest', country),
    shirtNum: player.number,
    position: player.position,
    played,
    playedBench: place > 10 ? played : 0,
    goalsfor: goals,
    assist: assists,
    saves: Math.round(played * 2.6),
    clearances,
    worth: worth.toFixed(2),
  };
}
