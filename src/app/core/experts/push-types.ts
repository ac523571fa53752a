import type { ApiAnswer } from '../http/answers';
import { fieldTypes } from '../http/typed-fields';

export const PUSH_FIELDS = fieldTypes({
  numbers: [
    ...['duanType', 'commentScore', 'qiuFlag', 'saleAmount', 'discount', 'rssDays', 'dayMatchType', 'buyCount'],
    ...['status', 'days', 'jdSendCount', 'jdUsedCount', 'jdSurplusCount', 'toDayMatchCount', 'publisherLevel'],
  ],
  flags: ['cancelBaoYue', 'canReBuy', 'hasNext'],
});

/** An expert who can be ordered by the month: he then sends matches every day. Prices are coins. */
export interface PushExpertRow {
  memberId: number;
  nickName: string;
  icon?: string;
  /** Strength grade, 1 the best to 10. */
  duanType?: number;
  /** 0 to 5. */
  commentScore?: number;
  description?: string;
  rssCount?: number;
  noteVoList?: PushExpertNote[];
}

export interface PushExpertNote {
  icon?: string;
  publisherLevel?: number;
  nickName: string;
  content: string;
}

export interface PushMenu {
  expertPushInfo?: ExpertPushInfo;
  orderInfo?: PushOrderInfo;
  /** The terms on offer by the number of matches a day. */
  monthPrice?: Partial<Record<string, PushPriceOption[]>>;
  /** The key of `monthPrice` to begin with. */
  default?: number | string;
  matchPrice?: number;
}

export interface ExpertPushInfo {
  memberId: number;
  nickName: string;
  icon?: string;
  duanType?: number;
  commentScore?: number;
  qiuFlag?: number;
  /** He takes no orders now. */
  cancelBaoYue?: boolean | number;
}

/** The user's orders of one expert that are in force. */
export interface PushOrderInfo {
  buyCount?: number;
  predictEndTime?: number;
  /** One more may follow them. */
  canReBuy?: boolean | number;
}

export interface PushPriceOption {
  id: number;
  saleAmount: number;
  dayMatchType: number;
  rssDays: number;
  /** A fraction of the full price. */
  discount?: number;
  corner?: string;
  saleDesc?: string;
  default?: boolean | number;
}

export interface MatchPriceRow {
  description: string;
  price: number;
}

export interface PushBuyNotice {
  info: string;
  /** Stressed. */
  aKey?: boolean | number | string;
}

export interface PushOrder {
  expertId: string | number;
  /** 1 only lottery matches of the expert's sport, 2 all matches. */
  buyMatchType: number;
  duanWei?: number;
  dayMatchType: number;
  rssDays: number;
}

/** A match that the expert has sent today. */
export interface PushedMatch {
  interpretationId: number;
  matchTime: number;
  homeTeamName: string;
  guestTeamName: string;
}

/** A monthly order of the user's. Its longer texts are markup. */
export interface BaoYueOrder {
  rssId: number;
  expertMemberId: number;
  nickName: string;
  icon?: string;
  duanType?: number;
  /** 0 not paid, 1 not begun, 2 in use, 3 used up. */
  status: number;
  createTime?: number;
  days?: number;
  dayMatchType?: number;
  jdSendCount?: number;
  jdUsedCount?: number;
  jdSurplusCount?: number;
  toDayMatchCount?: number;
  tips?: string;
  replyContent?: string;
  replyCreateTimeStr?: string;
}

export interface BaoYueFilter {
  day: number;
  /** 1 football, 2 basketball; without one both. */
  qiuFlag?: number;
  status?: number;
}

export interface BaoYueOrders extends ApiAnswer {
  expertList?: BaoYueOrder[];
  hasNext?: boolean;
}
