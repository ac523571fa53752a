import type { ApiAnswer } from '@app/core/http/answers';

import type { PredictionData } from './prediction-data';

/** A model's run of hits. */
export interface ModelRecordSummary {
  lhCount?: number;
  maxLhCount?: number;
  /** One character for each recent prediction, "1" for a hit. */
  record: string;
}

/** What all lists of the models tell about a match. */
export interface ListedMatch {
  matchNo?: string;
  leagueName: string;
  matchTime: number;
  homeTeamName: string;
  homeTeamLogo?: string;
  awayTeamName: string;
  awayTeamLogo?: string;
  elapsedTime?: number | string;
}

/** What one model says of one match. */
export interface ModelPrediction extends ListedMatch {
  /** Pending payments for this match are remembered under it. */
  id: number;
  matchId: number;
  /** The provider's id of the match. */
  qiutanMatchId: number;
  modelType: number;
  leagueId: number;
  createTime: number;
  matchStatus: number;
  /** "home:away" */
  matchScore?: string;
  /** Of the verdict: 2 hit, 3 missed. */
  status?: number;
  /** Only for who may see it. */
  data?: PredictionData;
}

/** A row of the models' front page. */
export interface HotPrediction extends ModelPrediction {
  score?: ModelRecordSummary;
  /** How many matches of this model are on sale. */
  allMatchNum?: number;
}

/** The predictions of one day. */
export interface DayAnswer extends ApiAnswer {
  matchs?: ModelPrediction[];
  list?: ModelPrediction[];
  updateTime?: string;
  empty?: boolean;
  /** With the error code "needVip": how many predictions are hidden. */
  count?: number;
}

/** Whether the user may see a match's verdict, and what it is. */
export interface Verdict {
  unlock?: boolean;
  result?: string;
  status?: number;
  /** The side that an upset warning is about: 8 away, 9 home. */
  predictionResult?: number;
}
export type Verdicts = Partial<Record<string, Verdict>>;

export interface ModelSubscription {
  /** 2: none that runs. */
  modelStatus: number;
  endTime?: number;
  days?: number;
}

export interface SubscriptionOffer {
  id: number;
  /** In coins. */
  price: number;
  /** 0 for an offer by days. */
  month: number;
  featuresDo?: { days?: number };
}

/** The user's subscription to one model, and what it costs. */
export interface ModelVipInfo extends ApiAnswer {
  modelVipInfo?: ModelSubscription;
  config?: SubscriptionOffer;
}

/** The price of one match. */
export interface ModelPrice extends ApiAnswer {
  price?: number;
  noVipPrice?: number;
  /** Matches are sold one by one. */
  open?: boolean;
}

/** What one match costs the user. Some servers know a single price. */
export const matchPrice = ({ price, noVipPrice }: ModelPrice, isMember: boolean): number | undefined =>
  isMember ? price : noVipPrice || price;

/** A thing that the user bought: a subscription or a single match. */
export interface MemberModelData {
  createTime: number;
  modelType: number;
  /** 0 a subscription, 1 a single match. */
  danType: number;
  month?: number;
  days?: number;
  /** 1 unused, 2 in use, 3 over, 4 paused, 5 refunded. */
  status?: number;
  endTime?: number;
  matchId?: number;
  /** Of a wind mark: 1 football. */
  sportType?: number;
  leagueName?: string;
  matchTime?: number;
  homeTeamName?: string;
  awayTeamName?: string;
  wholeScore?: string;
}

export interface BestModel {
  modelType: number;
  /** A fraction. */
  bestWinRatio?: number;
  record?: string;
  lhCount?: number;
  unlock?: boolean;
  unlockAddress?: number | string;
}

export const isSubscribed = (subscription: ModelSubscription | undefined): boolean =>
  !!subscription && Number(subscription.modelStatus) !== 2;

/** How long an offer runs. */
export function offerLength({ month, featuresDo }: SubscriptionOffer): string {
  if (month) return `${month}个月`;
  return featuresDo?.days ? `${featuresDo.days}天` : '';
}
