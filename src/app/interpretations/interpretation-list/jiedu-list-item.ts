import type { CouponPrice } from '@app/wallet';

/** A row of a list of interpretations. Times are milliseconds. */
export interface JieduListItem {
  tjInterpretationSimple: JieduSimple;
  vmoxMember?: { icon?: string; nickName?: string };
  tjExpertInfo?: { memberId: number; duanType?: number; commentScore?: number };
  leagueScore?: { record?: string; lhcount?: number; d30WinRatio?: number; d30ProfitRatio?: number };
  raceList?: JieduRaceItem[];
  /** As the server worked it out; the list fills it in for the others. */
  couponPrice?: CouponPrice;
  /** Of an activity, in coins. */
  discountPrice?: number;
  /** A tip given in a video. */
  videoTj?: unknown;
  /** 2 with a video, 3 nothing but one. */
  jdType?: number;
  /** Sent by the expert to those who ordered him: 0 not opened, 1 opened, -1 expired. */
  receiveStatus?: number;
}

export interface JieduSimple {
  id: number;
  title: string;
  shortDesc?: string;
  /** Coins; 0 is free. */
  price: number;
  /** 0 on sale; later states have a text of their own. */
  raceStatus: number;
  raceStatusDesc?: string;
  minRaceMatchTime?: number;
  createTime?: number;
  gameId?: number;
  gameDesc?: string;
  issueNo?: string;
  /** 2 hit, 1 missed. */
  winStatus?: number;
  lookerCount?: number;
  notWinRefund?: boolean | number;
  /** 3 the expert's followers, 4 who bought from him before. */
  freeType?: number;
  /** 3 was sent to those who ordered the expert. */
  contentType?: number;
  /** When and how the user opened it. */
  lookedTime?: number;
  lookWay?: number;
  /** The expert packages that cover it. */
  sellType?: number;
  vmoxMemberId: number;
}

export interface JieduRaceItem {
  /** 2 and 7: the guests come first. */
  raceType: number;
  status: number;
  /** Such as "2:1". */
  wholeScore?: string;
  matchShortName?: string;
  matchName?: string;
  homeTeam?: string;
  guestTeam?: string;
}
