import type { Id } from '@app/core/sports/sport';
import type { EventGif } from '@app/ui/match/event-gif-viewer/event-gif';

/** What a frame of the chat server is about. */
export const ChatKind = {
  text: 1,
  line: 2,
  enter: 4,
  closed: 6,
  purge: 8,
  withdraw: 9,
  like: 10,
  gift: 11,
  event: 12,
} as const;

export interface OnlineUser {
  uid?: Id;
  photo?: string;
  nickName?: string;
}

/** One frame of the chat server, in both directions. */
export interface ChatMessage {
  /** Text with emoji pictures, the code of a gift, or an event as JSON. */
  ct: string;
  ctType: number;
  /** A member, "youke" and the device of a guest, or a negative number for the written match report. */
  from: Id;
  nickName: string;
  userIcon?: string;
  roomId?: Id;
  vipLevel?: number | null;
  userLevel?: Id;
  memberLevel?: Id;
  /** Made by the sender; the server echoes it, and a withdrawal names it. */
  msgUuid?: string;

  /** How many people are in the room now. */
  online?: number;
  userInfoList?: OnlineUser[];
  /** The id of a message in the room's history. */
  uuid?: string;

  // Known to this app only.
  event?: EventGif;
  /** The server has passed it on: what we send stands here before. */
  isSuccess?: boolean;
}

const OFFICIAL = ['系统广播', 'Velqo主播'];

export const isItOfficial = ({ nickName }: ChatMessage): boolean => OFFICIAL.includes(nickName);

export const sameId = (one: Id | undefined, other: Id | undefined): boolean => String(one) === String(other);

/** The event of a match-event message; nothing when it can't be read. */
export function eventOf(message: ChatMessage): EventGif | undefined {
  try {
    const event = JSON.parse(message.ct) as EventGif | null;
    return event && typeof event === 'object' ? event : undefined;
  } catch {
    return undefined;
  }
}
