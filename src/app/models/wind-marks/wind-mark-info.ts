import type { ApiAnswer } from '@app/core/http/answers';
import type { VipInfo } from '@app/core/root/user-info';
import type { SportsMatch } from '@app/core/sports/match-row';
import type { Id } from '@app/core/sports/sport';

/** How the experts with tips on one match are divided. */
export interface WindMarkData {
  /** What the trend is about: 2 the outcomes with the handicap, any other number the plain ones; 0: there is no trend. */
  useRq?: number;
  winPeople?: number;
  drawPeople?: number;
  losePeople?: number;
  /** With the handicap, as the next ones. */
  rqWinPeople?: number;
  rqDrawPeople?: number;
  rqLosePeople?: number;
  /** Given for the home side. */
  handicap?: number;
  /** Basketball only. */
  rqWinPercent?: number;
  rqLosePercent?: number;
}

/** What the experts with tips on one match think together. */
export interface WindMarkInfo {
  /** Pending payments are remembered under it. */
  id: number;
  tjRaceId?: number;
  tjExpertCount?: number;
  /** 1 in play, 2 finished. */
  matchStatus?: number;
  /** 1: the user may see the data. */
  unlock?: number;
  /** 1: the user unlocked it himself. */
  isOwner?: number;
  /** The trend, in percent. */
  winRate?: number;
  drawRate?: number;
  loseRate?: number;
  homeName?: string;
  awayName?: string;
  data?: WindMarkData;
}

export const isUnlocked = (mark: WindMarkInfo | undefined): boolean => Number(mark?.unlock) === 1;

/** By the provider's id of the match. */
export type WindMarkMap = Partial<Record<string, WindMarkInfo>>;

export interface WindMarkAnswer {
  success?: boolean;
  windMark?: WindMarkMap;
  /** The user is a member. */
  isVip?: boolean;
  hasData?: boolean;
  vipInfo?: VipInfo;
}

/** A match as the wind marks show it. Beside a match's own page only `qtMatchId` is known. */
export interface WindMarkMatch extends Partial<SportsMatch> {
  qtMatchId: Id;
  /** Football's number in the lottery. */
  matchNo?: string;
}

export interface WindMarkDay extends ApiAnswer {
  match?: WindMarkMatch[];
  windMark?: WindMarkMap;
}

export interface ProbabilityChangeRecord {
  createTime: number;
  winRate: number;
  drawRate: number;
  loseRate: number;
}

export const WITH_HANDICAP = 2;

/** Home win, draw, away win. */
export const outcomeNames = (withHandicap: boolean): readonly [string, string, string] =>
  withHandicap ? ['让主胜', '让平', '让客胜'] : ['主胜', '平局', '客胜'];

/** Fewer experts say nothing about a match; by sport. */
const FEWEST_EXPERTS: Partial<Record<number, number>> = { 1: 5, 2: 1 };

/** The mark of one match, unless too few experts speak of it and nobody has paid for it. */
export function acceptedMark({ success, windMark }: WindMarkAnswer, qtMatchId: number | string, sport: number): WindMarkInfo | undefined {
  const mark = windMark?.[String(qtMatchId)];
  const isEnough = (mark?.tjExpertCount ?? 0) >= (FEWEST_EXPERTS[sport] ?? 1);
  return success && (isEnough || mark?.isOwner === 1) ? mark : undefined;
}
