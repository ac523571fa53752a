import type { Id } from '@app/core/sports/sport';

export interface BkPlayerInfo {
  nameCn?: string;
  nameEn?: string;
  logo?: string;
  teamId?: Id;
  teamName?: string;
  teamLogo?: string;
  contractUntil?: string;
  height?: Id;
  weight?: Id;
  age?: Id;
  birthDate?: string;
  countryName?: string;
  comeFrom?: string;
  shirtNum?: Id;
  position?: string;
  /** In dollars. */
  salary?: Id;
}

/** What a player did in one game. */
export interface BkPlayerMatchRow {
  matchId: Id;
  matchTime?: number | string;
  leagueName?: string;
  awayTeamId?: Id;
  awayTeamName?: string;
  homeTeamId?: Id;
  homeTeamName?: string;
  /** His own side. */
  currTeamId?: Id;
  /** Away side first; the service spells it so. */
  finalSocre?: string;
  score?: Id;
  rebound?: Id;
  helpAttack?: Id;
  rob?: Id;
  cover?: Id;
  misplay?: Id;
  foul?: Id;
}

export interface BkPlayerMatchGroup {
  date?: string;
  matchList?: BkPlayerMatchRow[];
}

export const FIGURE_HEADS = ['得分', '篮板', '助攻', '抢断', '盖帽', '失误', '犯规'];
