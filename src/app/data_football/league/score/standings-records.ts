import type { SportsAnswer } from '@app/core/http/answers';
import type { Id } from '@app/core/sports/sport';

export interface LeagueStage {
  nameCn: string;
  soleId: Id;
  stageId: Id;
  /** 1 the stage has tables. */
  isHaveScore?: number;
  isCurrGroup?: number;
  isGroup?: number;
}

export interface StageAnswer extends SportsAnswer {
  leagueType?: number;
  list?: LeagueStage[];
  map?: Record<string, Id[]>;
}

export interface StandingsRow {
  id: Id;
  rank: number;
  nameCn: string;
  teamLogo?: string;
  played: number;
  win: number;
  draw: number;
  lose: number;
  goalsFor: number;
  goalsAgainst: number;
  goalDifference: number;
  point: number;
  /** Why points were taken from the team. */
  deductionExplain?: string | null;
  /** "-1", or fields of which the second names where the place leads. */
  teamUpgradeStatus?: string | null;
  /** 1 up or through, 2 to a play-off. */
  riseType?: number;
}

export interface StandingsGroup {
  groupName: string;
  teams?: StandingsRow[];
}
