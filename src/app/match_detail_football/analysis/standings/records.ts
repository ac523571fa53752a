import { fieldTypes } from '@app/core/http/typed-fields';
import type { Id } from '@app/core/sports/sport';

/** Table bands by their code. */
export const BANDS: Readonly<Record<number, string | undefined>> = { 3: '上游', 1: '中游', 0: '下游' };

/** The fields of a team's record begin with its side in the match. */
export type TeamLeagueScore = Partial<
  Record<`${'home' | 'away'}Team${'Win' | 'Draw' | 'Lost' | 'ScoreBall' | 'LostBall' | 'Point'}`, number> &
    Record<`${'home' | 'away'}Team${'Rank' | 'WinRate'}`, Id>
>;

export const STANDINGS_FIELDS = fieldTypes({
  numbers: [
    ...['home', 'away'].flatMap(side =>
      ['LeagueId', 'Rank', 'Win', 'Draw', 'Lost', 'ScoreBall', 'LostBall', 'Point'].map(name => `${side}Team${name}`),
    ),
    ...['win', 'draw', 'lose', 'goalsFor', 'goalsAgainst', 'point'],
  ],
});

/** Both teams in the tables of their own leagues. */
export interface TeamLeaguePointRank {
  homeTeamLeagueId?: Id | null;
  homeTeamLeagueName?: string;
  awayTeamLeagueId?: Id | null;
  awayTeamLeagueName?: string;
  homeAllLeagueScore?: TeamLeagueScore | null;
  homeLeagueScore?: TeamLeagueScore | null;
  homeAwayLeagueScore?: TeamLeagueScore | null;
  homeSixLeagueScore?: TeamLeagueScore | null;
  awayAllLeagueScore?: TeamLeagueScore | null;
  awayHomeLeagueScore?: TeamLeagueScore | null;
  awayLeagueScore?: TeamLeagueScore | null;
  awaySixLeagueScore?: TeamLeagueScore | null;
}

type Results = readonly [win: number, draw: number, lose: number];

/** How both teams of a league match did against teams of the other's band. */
export interface MatchRankBands {
  /** Texts with the table position in them. */
  homeTeamRank?: string;
  awayTeamRank?: string;
  homeFlag?: number;
  awayFlag?: number;
  homeFlagTrend?: Results;
  awayFlagTrend?: Results;
  /** Widths of bars. */
  homeFlagTrendWinRate?: string;
  awayFlagTrendWinRate?: string;
  homeFlagTrendMatchIds?: Id[];
  awayFlagTrendMatchIds?: Id[];
}

export interface CupRankRow {
  id: Id;
  nameCn: string;
  teamLogo?: string;
  teamRank?: Id;
  win: number;
  draw: number;
  lose: number;
  goalsFor: number;
  goalsAgainst: number;
  point: number;
}

/** Counts are missing where there is nothing to count yet. */
export type CupAnswerRow = Pick<CupRankRow, 'id' | 'nameCn'> & Partial<CupRankRow>;

/** The answer without the standings of a team that has no place in its league; null when neither has one. */
export function withPlaces(answer: TeamLeaguePointRank): TeamLeaguePointRank | null {
  const home = answer.homeAllLeagueScore?.homeTeamRank;
  const away = answer.awayAllLeagueScore?.awayTeamRank;
  if (!home && !away) return null;
  return { ...answer, ...(!home && { homeTeamLeagueId: null }), ...(!away && { awayTeamLeagueId: null }) };
}

export interface StandingsRow {
  name: string;
  played: number;
  results: string;
  goals: string;
  difference: number;
  points: number;
  rank: Id;
  winRate: Id;
}

/** A team's lines: all matches, those at home and away that have a place in a table, and the last six. */
export function standingsRows(rank: TeamLeaguePointRank, side: 'home' | 'away'): StandingsRow[] {
  const scores =
    side === 'home'
      ? [rank.homeAllLeagueScore, rank.homeLeagueScore, rank.homeAwayLeagueScore, rank.homeSixLeagueScore]
      : [rank.awayAllLeagueScore, rank.awayHomeLeagueScore, rank.awayLeagueScore, rank.awaySixLeagueScore];
  return ['总', '主', '客', '近6'].flatMap((name, kind) => {
    const score = scores[kind];
    const isLast = kind === 3;
    if (!score || (!isLast && !score[`${side}TeamRank`])) return [];
    const [win, draw, lost] = [score[`${side}TeamWin`] ?? 0, score[`${side}TeamDraw`] ?? 0, score[`${side}TeamLost`] ?? 0];
    const [scored, conceded] = [score[`${side}TeamScoreBall`] ?? 0, score[`${side}TeamLostBall`] ?? 0];
    return {
      name,
      played: win + draw + lost,
      results: `${win}/${draw}/${lost}`,
      goals: `${scored}/${conceded}`,
      difference: scored - conceded,
      points: score[`${side}TeamPoint`] ?? 0,
      rank: isLast ? '' : (score[`${side}TeamRank`] ?? ''),
      winRate: score[`${side}TeamWinRate`] ?? '',
    };
  });
}
