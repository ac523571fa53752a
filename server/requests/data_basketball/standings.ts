/*
 * Answers two ranking requests, one for the table of a league season and one for the group tables
 * of a finals tournament. Both look the season up with seasonOf and give NONE for a competition of
 * another kind. For a league the results are filtered first, then ranked, then split by
 * conference, so place, gap and streak rest on the same filtered results. For a finals the ready
 * tables are flattened into one list.
 */
import type { BkCupStandingsRow, BkStandingsRow } from '../../../src/app/data_basketball/league/ranking/standings-tables.ts';
import type { StandIn } from '../../answering.ts';
import { divisionOf } from '../../world/basketball-stages.ts';
import { conferenceOf } from '../../world/box-score.ts';
import type { League, Team } from '../../world/leagues.ts';
import { resultsOf, tablesOf } from '../../world/league-seasons.ts';
import { standings, type Result, type Standing } from '../../world/standings.ts';
import { average } from '../match_detail_football/past-match-rows.ts';
import { NONE, seasonOf } from './season-of.ts';

const SIDES = { 1: 'home', 2: 'away' } as const;
/** Against teams of the same conference, and of the other one. */
const [SAME, OTHER] = [3, 4];
const LOCATIONS = ['', '东部联盟', '西部联盟'];

export function leagueStandings({ world: { sports }, ...server }: StandIn): void {
  server.sports('getBkTeamSeasonScoreRanking', ({ body }) => {
    const found = seasonOf(sports, body);
    if (!found || found.league.kind !== 'league') return NONE;
    const { league, season } = found;
    const filter = Number(body.homeAway ?? 0);
    const results = resultsOf(sports, league, season).filter(result => fits(filter, result, league));
    // Only filters 1 and 2 have an entry in SIDES. For 3 and 4 the side stays undefined, as fits
    // has already narrowed the results.
    const rows = standings(league.teams, results, { side: SIDES[filter as 1 | 2] });
    const { playOffs } = league.calendar;
    // Grouping keeps the order of rows, so index 0 of each list is the conference leader. The
    // play-off places are split evenly: 16 places over two conferences flag indexes 0 to 7.
    const places = Map.groupBy(rows, ({ team }) => conferenceOf(team, league));
    const list = rows.map((row): BkStandingsRow => {
      const conference = conferenceOf(row.team, league);
      const table = places.get(conference) ?? [];
      const played = results.filter(({ match }) => match.home === row.team || match.away === row.team);
      return {
        ...figuresOf(row),
        locationName: LOCATIONS[conference],
        areaName: divisionOf(row.team.id, league),
        playoffFlag: Number(table.indexOf(row) < playOffs / places.size),
        winRate: row.played ? Math.round((row.won * 1000) / row.played) / 10 : 0,
        winLose: behind(table[0], row),
        getScore: average(row.scored, row.played),
        loseScore: average(row.conceded, row.played),
        state: streak(played, row.team),
      };
    });
    return { code: '1', msg: '', list };
  });

  server.sports('getBkTeamSeasonScoreCup', ({ body }) => {
    const found = seasonOf(sports, body);
    if (found?.league.kind !== 'finals') return NONE;
    const data = tablesOf(sports, found.league, found.season, {}).flatMap(({ group, rows }) =>
      rows.map((row): BkCupStandingsRow => ({
        ...figuresOf(row),
        type: '小组赛',
        groupName: group ?? '',
        rank: row.rank,
        promotionDesc: row.rank <= 2 ? '晋级16强' : row.rank === 3 ? '进入排位赛' : '',
        avgGet: average(row.scored, row.played),
        avgLoss: average(row.conceded, row.played),
      })),
    );
    return { code: 1, msg: '', data };
  });
}

function fits(filter: number, { match: { home, away } }: Result, league: League): boolean {
  const isSame = conferenceOf(home, league) === conferenceOf(away, league);
  return filter === SAME ? isSame : filter !== OTHER || !isSame;
}

const figuresOf = ({ team, won, lost }: Standing) => ({
  teamId: team.id,
  teamName: team.name,
  teamLogo: team.logo,
  winNum: won,
  loseNum: lost,
});

/**
 * A leader with 10 won and 2 lost is (10 - 2 - 7 + 4) / 2 = 2.5 games ahead of a team with 7 won
 * and 4 lost.
 */
const behind = (first: Standing | undefined, row: Standing): number =>
  first && first !== row ? (first.won - first.lost - row.won + row.lost) / 2 : 0;

/** Games won in a row, or below zero lost in a row. */
function streak(results: Result[], team: Team): number {
  // A home win counts as won for the home team and as lost for the visitor. The reversal puts the
  // latest game first, provided the results come in oldest first.
  const won = results.map(({ match, total: [home, away] }) => home > away === (match.home === team)).reverse();
  // Won, won, lost gives 2, and lost, lost, won gives -2. Without a change the index is -1 and the
  // whole list is the streak.
  const end = won.findIndex(one => one !== won[0]);
  const length = end < 0 ? won.length : end;
  return won[0] ? length : -length;
}
