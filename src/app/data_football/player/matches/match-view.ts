/*
 * Turns a raw match row into the strings and flags that a player's match list prints. The status
 * is first sorted into live, final or neither, and that state decides whether goals are read and
 * what the state text says. The result depends on the two arguments alone.
 */
import type { SportsMatch } from '@app/core/sports/match-row';
import { FINISHED, type Id } from '@app/core/sports/sport';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

export interface FtPlayerMatchRow extends Partial<SportsMatch> {
  matchId: Id;
  /** 0 when he did not play. */
  isPlayed?: number;
  rating?: Id;
  playerGolas?: number;
  playerYcard?: number;
  playerRcard?: number;
}

export interface PlayerMatchView {
  matchId: Id;
  when: string;
  league: string;
  state: 'live' | 'final' | '';
  stateText: string;
  marks: { name: string; count: number }[];
  sides: { name: string; logo?: string; goals: string; isOwn: boolean }[];
  /**
   * Needs an explicit 0: a row without isPlayed does not count as an absence.
   */
  isAbsent: boolean;
  rating?: string;
  /** From 1 the best to 5. */
  band: number;
}

/**
 * A code that is neither here nor FINISHED gives an empty state, and with it no goals and no text.
 */
const IN_PLAY = [1, 11, 12, 13, 14];

export function playerMatch(row: FtPlayerMatchRow, teamId: Id | undefined): PlayerMatchView {
  const { leagueName = '', elapsedTime = '', playerRcard = 0, playerYcard = 0, playerGolas = 0 } = row;
  const status = Number(row.status);
  const state = IN_PLAY.includes(status) ? 'live' : status === FINISHED ? 'final' : '';
  // Only the second entry of score is used: ['0:0', '1:1'] in a live match gives ['1', '1'].
  const goals = state ? (row.score?.[1] ?? '').split(':') : [];
  const hasRound = !leagueName.includes('友谊') && Number(row.leagueType) === 1 && row.round;
  // Ids are compared as strings, so 7 and '7' are the same club; without a teamId neither side is
  // his own.
  const side = (id: Id | undefined, name: string | undefined, logo: string | undefined, place: number): PlayerMatchView['sides'][0] => ({
    name: shortTeamName(name),
    logo,
    goals: goals[place] ?? '',
    isOwn: teamId !== undefined && String(id) === String(teamId),
  });
  // A missing or unreadable rating becomes 0, which hides the text and falls in band 5. A rating
  // of 8.2 is below 9 alone, so its band is 1 + 1 = 2.
  const rating = Number(row.rating) || 0;
  return {
    matchId: row.matchId,
    when: `${(row.matchDate ?? '').slice(5, 10)} ${row.matchTime ?? ''}`,
    league: leagueName + (hasRound ? `第${row.round}轮` : ''),
    state,
    stateText:
      state === 'live'
        ? (['加时', '中场'].find(word => String(elapsedTime).includes(word)) ?? `${elapsedTime}'`)
        : state === 'final'
          ? '已完场'
          : '',
    marks: [
      { name: '红牌', count: playerRcard },
      { name: '黄牌', count: playerYcard },
      { name: '进球', count: playerGolas },
    ].filter(({ count }) => Number(count)),
    sides: [side(row.homeId, row.homeName, row.homeLogo, 0), side(row.awayId, row.awayName, row.awayLogo, 1)],
    isAbsent: row.isPlayed !== undefined && Number(row.isPlayed) === 0,
    rating: rating ? rating.toFixed(2) : undefined,
    band: [9, 8, 7, 6].filter(least => rating < least).length + 1,
  };
}
