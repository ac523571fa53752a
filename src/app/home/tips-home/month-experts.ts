/** An expert whose monthly pushes the user has ordered. */
export interface MonthExpertRow {
  expertMemberId: number | string;
  icon?: string;
  nickName: string;
  duanType?: number;
  /** Matches pushed today. */
  toDayMatchCount?: number;
  expertMsgList?: MonthExpertMsg[];
}

/** 1 a pushed match, 2 a reminder. */
export interface MonthExpertMsg {
  msgType: number;
  matchTime?: number;
  homeTeam?: string;
  guestTeam?: string;
  memberReply?: string;
}
