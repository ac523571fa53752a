/*
 * Ranks the players and the teams of a league season by one figure that the request picks by
 * number. Both handlers resolve the season, take the finished statistics for it and answer `NONE`
 * when nothing is left to list. `playerRows` does the ranking of players without a limit on its
 * length, so a caller has to cut the list itself, as the handler here does.
 */
import type { PlayerRankRow } from '../../../src/app/data_football/records.ts';
import type { StandIn } from '../../answering.ts';
import { seasonStatistics, type PlayerSeason, type TeamSeason } from '../../world/season-statistics.ts';
import { NONE, seasonOf } from './season-of.ts';

/** What lists of players are ranked by, by its number. */
export const PLAYER_FIGURES: Readonly<Record<number, keyof Omit<PlayerSeason, 'player' | 'team'> | undefined>> = {
  1: 'goals',
  2: 'assists',
  3: 'keyPasses',
  4: 'tackles',
  5: 'blockedShots',
  6: 'dribbles',
  7: 'shots',
  8: 'shotsOnTarget',
  9: 'passes',
  10: 'passesAccuracy',
  11: 'interceptions',
  12: 'blockedShots',
  13: 'clearances',
  14: 'yellowCards',
  15: 'redCards',
  16: 'minutes',
};
/**
 * The request's `orderby` is the position in this list, counted from 1, so 5 sorts by possession.
 * Moving an entry changes what the numbers mean.
 */
const TEAM_FIGURES = [
  'goals',
  'goalsAgainst',
  'shots',
  'shotsOnTarget',
  'ballPossession',
  'passes',
  'passesAccuracy',
  'keyPasses',
  'interceptions',
  'blockedShots',
  'clearances',
  'yellowCards',
  'redCards',
] as const satisfies (keyof TeamSeason)[];
const LISTED = 50;

export function rankings({ world: { sports }, ...server }: StandIn): void {
  server.sports('getPlayerMonthlyFocusList', ({ body }) => {
    const found = seasonOf(sports, body);
    if (!found) return NONE;
    const list = playerRows(seasonStatistics(sports, found.league, found.season).players, Number(body.type));
    return list.length ? { code: '1', msg: '', list: list.slice(0, LISTED) } : NONE;
  });

  server.sports('getLeagueSeasonAllTeamStanding', ({ body }) => {
    const found = seasonOf(sports, body);
    const figure = TEAM_FIGURES[Number(body.orderby) - 1];
    if (!found || !figure) return NONE;
    // Filtering makes a new array, so the sorting below doesn't disturb the order in the shared
    // statistics. Teams without a match are left out.
    const teams = seasonStatistics(sports, found.league, found.season).teams.filter(({ played }) => played);
    const list = teams
      .sort((one, other) => other[figure] - one[figure])
      .map(({ team, ...figures }) => ({
        teamId: team.id,
        teamName: team.name,
        teamLogo: team.logo,
        ...figures,
        ballPossession: Math.round(figures.ballPossession * 10) / 10,
      }));
    return list.length ? { code: '1', msg: '', list } : NONE;
  });
}

/** Best first; those without any are left out. */
export function playerRows(players: PlayerSeason[], type: number): PlayerRankRow[] {
  // A number without a figure falls back to goals rather than to an empty list. Equal figures are
  // ordered by minutes, fewest first. `persents` is the figure per match, so 7 goals in 5 matches
  // give 1.4.
  const figure = PLAYER_FIGURES[type] ?? 'goals';
  return players
    .filter(row => row[figure] > 0)
    .sort((one, other) => other[figure] - one[figure] || one.minutes - other.minutes)

    .map((row): PlayerRankRow => ({
      playerId: row.player.id,
      playerName: row.player.name,
      playerLogo: row.player.photo,
      shirtNum: row.player.number,
      position: row.player.position,
      teamName: row.team.name,
      teamLogo: row.team.logo,
      number: row[figure],
      penaltyKick: row.penalties,
      persents: row.played ? (row[figure] / row.played).toFixed(1) : '0',
    }));
}
