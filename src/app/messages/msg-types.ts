/** The kinds of messages, as the server numbers them. */
export const MsgKind = {
  activity: 3,
  recommendation: 4,
  officialPlan: 5,
  notice: 6,
  community: 7,
  letter: 8,
  expertReply: 14,
  privateNotice: 15,
  coupon: 16,
  officialLetter: 17,
} as const;

/** The tabs of the message center, and what the dot of unread messages counts. */
export const TAB_KINDS = [MsgKind.expertReply, MsgKind.privateNotice, MsgKind.coupon, MsgKind.officialLetter] as const;

export interface MsgInfo {
  id: number;
  title: string;
  content: string;
  bizType: number;
  /** Where a tap leads; without a value nowhere. */
  redirectType?: number;
  redirectValue?: string;
  createTime: number;
  timeForShow?: string;
  /** 2 for one with a picture. */
  imageTextType?: number;
  picUrl?: string;
}

/** What else the server knows of a message, by its kind. */
export interface MsgExtra {
  // The answer to a note.
  replyTime?: number;
  timeForShow?: string;
  /** 1: the expert has answered. */
  reply?: number;
  replyMessage?: string;
  expertNickName?: string;
  /** The note. */
  content?: string;
  interpretationTitle?: string;
  interpretationId?: number;
  // A private notice.
  nickName?: string;
}

export interface MsgPage {
  pageData?: { dataList?: MsgInfo[]; hasNext?: boolean; nextPage?: number };
  /** Stands in front of the pictures' paths. */
  resHeader?: string;
  /** By the messages' titles. */
  extrasData?: Record<string, MsgExtra | undefined>;
  /** From now on, what is older counts as read. */
  lastTime?: number;
}

export interface MsgRow extends MsgInfo {
  unread: boolean;
  extra?: MsgExtra;
}

export interface MsgCount {
  commSubType: number;
  newMsgCount: number;
}

export interface MsgConfigItem {
  bizType: number;
  title?: string;
  status?: number | string;
}
