import type { ApiAnswer } from '../http/answers';

/** One page of a list as the API server sends it. */
export interface PageRecord<Row = Record<string, unknown>> {
  dataList?: Row[];
  hasNext?: boolean;
  nextPage?: number;
}

export interface FollowRequest {
  /** The expert's member id, or his `zenqoId` followed by "v". */
  expertMemberId: string;
  attentionStatus: boolean;
}

export interface PushSetting {
  /** Null until the server has stored the setting once. */
  id: number | null;
  settingType: number;
  settingJson?: { vipMsg: boolean; couponMsg: boolean; otherMsg: boolean };
}

export interface SetMealQuery {
  status: number;
  time: number;
  pageNo: number;
  pageSize: number;
  scope: number;
}

export interface ChatroomConfig {
  quick?: unknown;
  giftConfig?: unknown;
}

/** A real-name check: 3 complete, 2 partly given with the fields to prefill, anything else nothing given. */
export interface CompleteInfoAnswer extends ApiAnswer {
  code?: number;
  certNo?: string;
  realName?: string;
  phone?: string;
}

/** The login popup's picture and where a tap on it leads. */
export interface LoginPicture {
  picUrl?: string;
  redirectType?: number | string;
  inner?: number | string;
  toId?: string;
}

/** An answer whose fields belong to the screen that reads them. */
export type OpenAnswer = ApiAnswer & Record<string, unknown>;

/** What the user wrote to the service, and its replies. */
export interface FeedbackRecord {
  createTime: number;
  content: string;
  /** Joined by commas. */
  picturePath?: string;
  memberFeedbackList?: { createTime: number; content: string }[];
}

export interface LiveMatch {
  matchStatus: number;
  statusDesc?: string;
  matchTime: number;
  leagueInfo?: { nameCnShort?: string };
  homeTeamInfo?: { nameCnShort?: string };
  awayTeamInfo?: { nameCnShort?: string };
}

/** A match that the user may show as an anchor. */
export interface AnchorLiveEntry {
  id: number;
  /** 1 football, 2 basketball. */
  category: number;
  categoryObjectId: number;
  anchorId: number;
  /** Whoever knows it can stream in the user's name: it is copied, never shown. */
  rtmpPushUrl: string;
  halfhourFlag?: boolean;
  leagueMatch?: LiveMatch;
  bkLeagueMatch?: LiveMatch;
}
