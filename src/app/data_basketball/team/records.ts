import type { Id } from '@app/core/sports/sport';

export interface BkTeamInfo {
  nameCn?: string;
  nameCnShort?: string;
  nameEn?: string;
  teamLogo?: string;
  countryName?: string;
  city?: string;
  /** Its conference or division. */
  areaName?: string;
  venue?: string;
  venueCapacity?: Id;
  /** The league it belongs to. */
  leagueId?: Id;
}

/** A player of a team: with country in the roster, with every statistic in the ranking. */
export interface BkTeamPlayerItem {
  playerId: Id;
  playerName?: string;
  playerLogo?: string;
  shirtNum?: Id;
  position?: string;
  countryName?: string;
  countryLogo?: string;
  score?: Id;
  rebound?: Id;
  helpAttack?: Id;
  rob?: Id;
  cover?: Id;
}

export interface BkTeamPlayers {
  /** Their average. */
  age?: Id;
  playerNum?: Id;
  coach?: string;
  coachLogo?: string;
  playerList?: BkTeamPlayerItem[];
}

/** A game that is over, its points with the away side first. */
export interface BkTeamTrendMatch {
  matchId: Id;
  matchTime?: number | string;
  leagueName?: string;
  awayTeamId?: Id;
  awayTeamName?: string;
  homeTeamId?: Id;
  homeTeamName?: string;
  finalScore?: string;
  halfScore?: string;
  middle?: boolean | number;
  /** 3 won, 1 drawn, 0 lost. */
  winLoseResult?: Id;
  letHandicap?: Id;
  /** 3 won or over, 1 a push, 0 lost or under. */
  letResult?: Id | null;
  bsHandicap?: Id;
  bsResult?: Id | null;
}

/** Games of a team and what all that fit the choice add up to. */
export interface BkTeamTrend {
  list?: BkTeamTrendMatch[];
  totalPage?: number;
  teamWin?: Id;
  teamWinNum?: Id;
  teamLoseNum?: Id;
  letWin?: Id;
  letWinNum?: Id;
  letLoseNum?: Id;
  bsBig?: Id;
  bsBigNum?: Id;
  bsSmallNum?: Id;
  avgScore?: Id;
  avgLoseScore?: Id;
  avgAllScore?: Id;
}
