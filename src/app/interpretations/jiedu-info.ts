import type { ApiAnswer } from '@app/core/http/answers';
import type { CouponInfo, CouponPrice } from '@app/wallet';

import type { JieduListItem } from './interpretation-list/jiedu-list-item';

export type Flag = boolean | number;

/** What an expert has written on one or more matches. Times are milliseconds, prices are coins. */
export interface JieduInfo {
  id: number;
  title?: string;
  /** Markup. The whole article comes only to those who may read it. */
  shortDesc?: string;
  content?: string;

  /** The expert: one id to follow him and for coupons, one for his pages, his notes and his score. */
  expertId?: number;
  vmoxMemberId?: number;
  expertName?: string;
  icon?: string;
  expert_level?: number;
  /** 1 football, 2 basketball. */
  qiuFlag?: number;

  /** A `RaceType`. */
  raceType?: number;
  /** 1 matches one by one, 2 two matches that both have to come true. */
  passType?: number;
  /** 401 the fourteen matches, 402 any nine of them; otherwise the play. */
  gameId?: number;
  issueNo?: string;
  /** 0 not started, and the only state in which it is sold; 1 in play, 2 finished; 3, 7 and 8 without a result. */
  raceStatus?: number;
  /** Of the fourteen matches one may be a bare "-". */
  raceMatchList?: (JieduRace | string)[];
  raceMatchGroup?: JieduRace[][];

  price?: number;
  looked?: Flag;
  /** Who may read it for free: 2 who is logged in, 3 the expert's followers, 4 who bought from him before. */
  freeType?: number;
  canFreeRead?: Flag;
  /** The price comes back when it misses. It is paid in coins alone. */
  notWinRefund?: Flag;
  ownBuyAmount?: number;
  publishType?: number;
  /** 3 a video, no longer offered; 7 of the video feed; 8 a private one; others are articles. */
  contentType?: number;
  /** The expert packages that cover it: 1 for both sports, 2 for the fourteen matches. */
  sellType?: number;
  couponPrice?: CouponPrice;
  discountId?: number;
  discountPrice?: number;
  /** In tenths of the price. */
  discount?: number;
  discountDesc?: string;
  baoyue?: Flag;
  /** Given with this one. */
  twoForOneInterId?: number;
  relateExpert?: number;
  recommendList?: JieduListItem[];

  planCommentResult?: JieduEvaluation;
  showEvaluate?: Flag;
  canComment?: Flag;
  /** 2 hit, 1 missed. */
  winStatus?: number;
  bottomTip?: string;
  adResult?: JieduAd;
  createTime?: number;
  /** Yuan for the whole plan, the shrunk and the hand-picked one, at 2 yuan a bet. */
  cost?: number;
  shrinkCost?: number;
  handpickCost?: number;
  videoCoverUrl?: string;
  videoAcrossCoverUrl?: string;
  videoSecond?: number;
}

/** Where a picture of the servers leads. */
export interface JieduAd {
  picUrl?: string;
  redirectType?: number;
  inner?: number | string;
  responseRecommend?: string;
}

/** What the user thought of it: 1 to 5 for the expert's attitude, the content and the result, each with reasons. */
export interface JieduEvaluation {
  attitudeScore?: number;
  qualityScore?: number;
  resultScore?: number;
  attitudeContentList?: string[];
  qualityContentList?: string[];
  resultContentList?: string[];
}

export interface JieduRace {
  /** The match for match pages. */
  fxId?: number;
  matchName?: string;
  matchShortName?: string;
  homeTeam: string;
  guestTeam: string;
  matchTime?: number;
  status?: number;
  wholeScore?: string;
  /** What was picked, with its play here beside it; or plays with their picks. */
  playList?: JieduPick[] | JieduPlay[];
  gameId?: number;
  /** A signed number. */
  handicapDesc?: string;
  /** The expert's view. */
  desc?: string;
  /** Two matches in one: the plays and their odds. */
  subRaceItemList?: { gameId?: number; tapDesc?: string; recentSpContent?: string }[];

  /** The fourteen matches: what was picked in the whole, the shrunk and the hand-picked plan, as result signs. */
  values?: string;
  shrinkValues?: string;
  handpickValues?: string;
  /** How the match ended. With "*" every pick counts as a hit. */
  scoreStatus?: string;
}

export interface JieduPlay {
  gameId: number;
  /** A signed number. */
  handicapDesc?: string;
  /** The expert's view. */
  desc?: string;
  /** What he picked. */
  valueList?: JieduPick[];
}

export interface JieduPick {
  raceValueDesc?: string;
  raceSp?: string;
  sfcRaceSp?: string;
  win?: Flag;
}

/** An interpretation for the readers of another one. */
export interface ZxJieduItem {
  id: number;
  title: string;
  price: number;
  looked?: Flag;
  /** No longer sold. */
  sellEnd?: Flag;
  sellEndTime?: number;
  expert_level?: number;
}

export interface JieduPayAnswer extends ApiAnswer {
  model?: JieduInfo;
  ableBalance?: number;
}

export interface ExpertScore {
  record?: string;
  /** From 0 to 1. */
  winRatio?: number;
  /** Hits in a row. */
  lhCount?: number;
  /** His strength grade. */
  expertDuanType?: number;
  expertCommentScore?: { commentScore?: number };
}

/** A match that the expert sent today to those who ordered him. */
export interface PushedMatchItem {
  interpretationId: number;
  matchTime?: number;
  homeTeamName: string;
  guestTeamName: string;
}

/** A reader's note to the expert. Texts are markup. */
export interface InterNoteItem {
  memberId: number;
  publisherLevel?: number;
  icon?: string;
  nickName: string;
  createTime?: number;
  content: string;
  /** Above 0: answered. */
  reply?: number;
  replyTime?: number;
  replyMessage?: string;
}

export interface EvaluateItem {
  /** 1 the expert's attitude, 2 the content, 3 the result. */
  evaluateIndex: number;
  /** 1 to 5. */
  evaluateValue: number;
  /** Numbers of reasons, joined by commas. */
  evaluateReason: string;
}

export interface EvaluateAnswer extends ApiAnswer {
  /** Given for it. */
  coupon?: CouponInfo;
}

export interface LotteryIssue {
  issueNo: string;
  current?: Flag;
  status?: number;
}

export interface LotteryDrawResult {
  /** Signs with blanks between. */
  result?: string;
  /** With thousands commas. */
  firstPrizeMoney?: string;
  secondPrizeMoney?: string;
  rjPrizeMoney?: string;
}
