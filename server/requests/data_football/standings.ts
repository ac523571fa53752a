/*
 * Answers the requests for a league's standings: its stages, the tables of a stage and the bracket
 * of a knockout. The stage list hands out ids that end in a digit for the part of the season, and
 * the request for tables reads that digit back, so the two handlers have to agree on it. Rows get
 * their marks for promotion, cups and relegation from `zoneOf`, and bracket slots get their scores
 * from `legOf` by way of `pairing`.
 */
import type { BracketSlot } from '../../../src/app/data_football/league/score/bracket-slots.ts';
import type { LeagueStage, StandingsGroup, StandingsRow } from '../../../src/app/data_football/league/score/standings-records.ts';
import type { StandIn } from '../../answering.ts';
import { continentOf } from '../../world/countries.ts';
import type { League } from '../../world/leagues.ts';
import { drawOf, tablesOf, tableStage, type Tie } from '../../world/league-seasons.ts';
import type { Total } from '../../world/play.ts';
import type { Match } from '../../world/match.ts';
import type { Sports } from '../../world/sports.ts';
import { DEDUCTIONS, type Standing, type StandingsOptions } from '../../world/standings.ts';
import { basketballDraw } from '../data_basketball/draw.ts';
import { NONE, seasonOf } from './season-of.ts';

/** All matches, those at home, those away, the last six. */
const TABLES: StandingsOptions[] = [{}, { side: 'home' }, { side: 'away' }, { last: 6 }];
/** Places that lead up, from the first one on: how many of each. 0 stands for nothing. */
const CUP_PLACES: readonly (readonly (readonly [count: number, name: string])[])[] = [
  [[4, '季后赛']],
  [
    [4, '欧冠联赛'],
    [1, '欧联杯'],
    [1, '欧协联附加赛'],
  ],
  [
    [4, '解放者杯'],
    [2, ''],
    [2, '南美杯'],
  ],
  [
    [2, '亚冠精英联赛'],
    [1, '亚冠精英附加赛'],
  ],
  [[4, '季后赛']],
  [[2, '非冠联赛']],
];

export function leagueStandings({ world: { sports }, ...server }: StandIn): void {
  server.sports('getLeagueSeasonStageList', ({ body }) => {
    const found = seasonOf(sports, body);
    const stage = found && tableStage(found.league);
    if (!stage) return NONE;
    const { league, season } = found;
    const isGroup = Number(league.kind === 'finals');
    // The last digit of an id tells the stage: 0 the whole table, 1 and 2 the halves, 5 the
    // knockout. For season 12003 the second half is 120032.
    const entry = (nameCn: string, place: number, isHaveScore: 0 | 1): LeagueStage => ({
      nameCn,
      soleId: season.id * 10 + place,
      stageId: season.id * 10 + place,
      isHaveScore,
      isCurrGroup: isHaveScore,
      isGroup,
    });
    // In halves, each has its own entry among the seasons.
    const list = season.flag
      ? ['春季联赛', '秋季联赛'].map((name, place) => ({ ...entry(name, place + 1, 1), isCurrGroup: 0 }))
      : [entry(stage, 0, 1), ...(isGroup ? [entry('淘汰赛', 5, 0)] : [])];
    return { code: '1', msg: '', leagueType: league.kind === 'league' ? 1 : 2, list };
  });

  server.sports('queryTeamScoreListStage', ({ body }) => {
    // Only the last digit of the first id is used. 1 and 2 choose a half of the season; 5, like 0
    // or no id at all, means the undivided one. It replaces any `seasonFlag` in the request.
    const stage = Number([body.stageSoleIds].flat()[0] ?? 0) % 10;
    const found = seasonOf(sports, { ...body, seasonFlag: stage < 3 ? stage : 0 });
    const name = found && tableStage(found.league);
    if (!name) return NONE;
    const { league, season } = found;
    const homeAway = Number(body.homeAway ?? 0);
    const mapList = tablesOf(sports, league, season, TABLES[homeAway] ?? {}).map(({ group, rows }): StandingsGroup => ({
      groupName: group ? `${group}组` : season.flag ? (season.part ?? name) : name,
      teams: rows.map(row => standingRow(league, row, rows.length, !homeAway)),
    }));
    return { code: 1, msg: '', mapList };
  });

  server.sports('getLeagueSeasonBracketNew', ({ body }) => {
    // This has to come first, because `seasonOf` accepts football leagues only.
    if (Number(body.sportType) === 2) return basketballDraw(sports, body);
    const found = seasonOf(sports, body);
    const ties = found ? drawOf(sports, found.league, found.season) : [];
    return ties.length ? { code: '1', msg: '', list: ties.map(tie => pairing(sports, tie)) } : NONE;
  });
}

export function standingRow(league: League, row: Standing, teams: number, isTotal: boolean): StandingsRow {
  const { team, rank, played, won, drawn, lost, scored, conceded, points } = row;
  // Marks for zones and notes on deductions belong to the full table alone; a table of home, away
  // or recent matches decides nothing. Without a zone the row carries -1 and 0.
  const zone = isTotal ? zoneOf(league, rank, teams) : undefined;
  return {
    id: team.id,
    rank,
    nameCn: team.name,
    teamLogo: team.logo,
    played,
    win: won,
    draw: drawn,
    lose: lost,
    goalsFor: scored,
    goalsAgainst: conceded,
    goalDifference: scored - conceded,
    point: points,
    deductionExplain: isTotal ? DEDUCTIONS[team.id]?.text : undefined,
    teamUpgradeStatus: zone?.status ?? '-1',
    riseType: zone?.rise ?? 0,
  };
}

/**
 * `teams` is the number of rows in the table, thus the size of the group where there are groups.
 * The order of the tests matters: kinds other than leagues first, then lower divisions, where just
 * the winner goes up, and then the top division.
 */
function zoneOf(league: League, rank: number, teams: number): { status: string; rise: number } | undefined {
  if (league.kind === 'finals') return rank <= 2 ? { status: '1|晋级淘汰赛|1', rise: 1 } : undefined;
  if (league.kind !== 'league') return rank <= teams / 2 ? { status: '1|晋级淘汰赛|1', rise: 1 } : undefined;
  if (league.tier) return rank === 1 ? { status: '1|升级|1', rise: 1 } : undefined;
  let last = 0;
  // `last` is the lowest rank that the entries so far reach. With counts of 4, 1 and 1, rank 5
  // falls to the second entry and rank 6 to the third, whose name ends as a play-off and so gives
  // a rise of 2.
  for (const [count, name] of CUP_PLACES[continentOf(league)] ?? []) {
    last += count;
    if (rank <= last) return name ? { status: `1|${name}|1`, rise: name.endsWith('附加赛') ? 2 : 1 } : undefined;
  }
  // Small leagues have no relegation. With 20 teams, ranks 19 and 20 go down and 18 has to play
  // for its place.
  if (teams < 16) return undefined;
  if (rank > teams - 2) return { status: '3|降级|0', rise: 0 };
  return rank === teams - 2 ? { status: '2|降级附加赛|0', rise: 2 } : undefined;
}

/** Scores as the home side of the first match sees them; texts in texts, as the service sends them. */
function pairing(sports: Sports, { round, number, name, isThird, matches, winner }: Tie): BracketSlot {
  const [first] = matches;
  // A tie whose matches aren't set yet has no sides, and the slot then goes out with ids of 0 and
  // empty names.
  const sides = first && [first.home, first.away];
  // In a second leg the home side is the other team, so its score is turned: a 0:2 there is shown
  // as 2:0 for the team that was at home first.
  const legs = matches.map(match => legOf(sports, match, match.home !== first?.home));
  return {
    roundNum: round,
    roundName: name,
    number,
    groupNum: isThird ? 2 : 1,
    typeId: first?.league.kind === 'legs' ? 5 : 1,
    homeTeamId: sides?.[0]?.id ?? 0,
    homeTeamName: sides?.[0]?.name ?? '',
    homeTeamLogo: sides?.[0]?.logo ?? '',
    awayTeamId: sides?.[1]?.id ?? 0,
    awayTeamName: sides?.[1]?.name ?? '',
    awayTeamLogo: sides?.[1]?.logo ?? '',
    winnerTeamId: winner?.id ?? 0,
    score: JSON.stringify(legs.map(leg => leg?.[0] ?? '')),
    scoreDetail: legs.some(Boolean) ? JSON.stringify(legs.map(leg => (leg ? JSON.stringify(leg) : null))) : '[null]',
    matchIds: matches.map(({ matchId }) => matchId).join(),
    minMatchTime: first?.kickOff,
  };
}

/** The score after ninety minutes, in extra time and in penalties. */
function legOf(sports: Sports, match: Match, turned: boolean): string[] | undefined {
  if (!sports.stateOf(match)) return undefined;
  // The extra part holds the score with the ninety minutes included, so these are taken off: 1:1
  // and then 2:1 gives 1:0 for extra time. Turning makes a copy and leaves the board as it is.
  const [, full, extra, penalties] = sports.board(match).parts;
  if (!full) return undefined;
  const text = (total: Total | undefined): string => (total ? (turned ? total.toReversed() : total).join(':') : '');
  return [text(full), text(extra && [extra[0] - full[0], extra[1] - full[1]]), text(penalties)];
}
