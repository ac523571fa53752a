import { isYes } from '@app/core/http/typed-fields';

/** A tip as the servers send it: an expert's pick on one match, or on two. Times are milliseconds. */
export interface PlanInfo {
  /** The public number: pages and most requests know a tip by it. */
  planNo: number | string;
  planId?: number;
  /** Of the record, for the offers of the pay sheet. */
  id?: number;

  /** The expert's. */
  memberId: number;
  exportName?: string;
  exportIcon?: string;
  exportDescription?: string;
  level?: number;
  planSubInfo?: PlanSubInfo;

  /** A `PlayTypeCode`. */
  gameId: number;
  gameDesc?: string;
  /** 1 one match, 2 two matches. */
  passType: number;
  passTypeDesc?: string;
  /** 1 football, 2 basketball. */
  raceTypeId: number;
  /** Only in the detail. Without a right to read the tip its races come without plays. */
  raceMatchList?: PlanRace[];
  /** Only in lists. */
  subRaceList?: PlanSubRace[];
  matchTime?: number;
  /** 0 not started, 1 in play, 2 finished; above that a state of its own, as `raceStatusDesc` says. */
  raceStatus: number;
  raceStatusDesc?: string;
  /** 2 hit, 1 missed; other values: not settled. */
  winStatus?: number;

  /** In coins; 0 is free. */
  amount: number;
  /** The price comes back when the tip misses. It is paid in full: no coupon, card or package. */
  refundGold?: boolean | number;
  /** Sharing the tip opens it. */
  shareFree?: boolean | number;
  /** Who may read a free tip: 2 everyone, 3 the expert's followers, 4 who bought from him before. */
  freeType?: number;
  /** 2: sold before the expert has published the pick. */
  publishType?: number;
  /** Of a tip sold in advance: 1 not yet published, 2 published, 3 closed. */
  improvStatus?: number;
  ownBuyAmount?: number;

  /** The user may read it. */
  isLooked?: boolean;
  /** The user is its expert. */
  isOneSelf?: boolean;
  lookTime?: number;
  /** How it was opened: 4 by a free coupon, 5 by an amount-off coupon, 6 by direct payment with one. */
  lookWay?: number;
  lookerCount?: number;
  publishTime?: number;

  /** Plain text with line breaks. */
  reason?: string;
  improvDesc?: string;
  bottomTip?: string;
  adResult?: PlanAd;
  noteOpenSwitch?: boolean;
  voiceSecond?: number;
  updateTips?: boolean | number;
}

/** How the expert has done lately. */
export interface PlanSubInfo {
  d30Record?: string;
  /** Hits in a row: lists and the detail spell it differently. */
  lhCount?: number;
  lhcount?: number;
  winRatio?: string;
  d7ProfitRatio?: string;
}

/** Where a picture of the servers leads. */
export interface PlanAd {
  picUrl?: string;
  redirectType?: number;
  inner?: number | string;
  responseRecommend?: string;
}

export interface PlanSubRace {
  matchName?: string;
  matchShortName?: string;
  homeTeamShortName?: string;
  guestTeamShortName?: string;
  raceStatus: number;
  /** Such as "2:1". */
  wholeScore?: string;
}

export interface PlanRace {
  matchName: string;
  homeTeam?: string;
  guestTeam?: string;
  matchTime?: number;
  status?: number;
  /** Why it has no result. */
  unplayed?: string;
  wholeScore?: string;
  playList?: PlanPlay[];
}

export interface PlanPlay {
  gameId: number;
  handicapDesc?: string;
  desc?: string;
  valueList?: PlanOption[];
}

export interface PlanOption {
  selected?: boolean | number;
  /** It came out. */
  win?: boolean | number;
  raceValueDesc?: string;
  raceSp?: string;
  sfcRaceSp?: string;
}

/** A reader's note on a tip. Texts are markup. */
export interface PlanNote {
  id: number;
  memberId: number;
  nickName: string;
  icon?: string;
  publisherLevel?: number;
  content: string;
  /** The expert's. */
  replyMessage?: string;
  createTimeString?: string;
}

/** Someone who bought a tip. */
export interface PlanLooker {
  memberId: number;
  nickName: string;
  icon?: string;
  level?: number;
  lookedTime?: number;
}

export interface LeagueName {
  index: number;
  description: string;
}

export interface PlanPage<Row = PlanInfo> {
  dataList?: Row[];
  hasNext?: boolean;
  nextPage?: number;
  totalCount?: number;
}

/** A next page that is the first one again means the end. */
export const hasMore = ({ hasNext, nextPage }: PlanPage<unknown>): boolean => isYes(hasNext) && Number(nextPage) !== 1;
