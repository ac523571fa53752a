import type { Id } from '@app/core/sports/sport';

/** A room in which an anchor shows the match. An empty record stands for "there is none". */
export interface LiveRoom {
  roomId?: Id;
  anchorId?: Id;
  anchorName?: string;
  /** 0 not started, 1 live, 2 the anchor is offline, 3 the match is over, 4 the room is closed. */
  liveStatus?: number;
  flvPullUrl?: string;
  hlsPullUrl?: string;
  /** How many people are in its chat. */
  online?: number;
}

const LIVE = 1;
const OFFLINE = 2;

/** The room that plays the animation of the match, and whose chat is that of the match itself. */
export const ANIMATION_ROOM = 1111;

/** What can be watched of a match. */
export interface MatchMediaInfo {
  is_video?: boolean;
  /** The video is a page of its own, outside the app. */
  is_external?: boolean;
  webUrl?: string;
  is_cartoon?: boolean;
  /** Football's animation page and the size it is laid out for. */
  cartoonNewUrl?: string;
  ftWidth?: number;
  ftHeight?: number;
  /** Basketball's. */
  cartoonUrl?: string;
  bkWidth?: number;
  bkHeight?: number;
}

export const isAnimation = (room: LiveRoom | undefined): boolean => Number(room?.roomId) === ANIMATION_ROOM;

export const animationRoom = (online?: number): LiveRoom => ({ roomId: ANIMATION_ROOM, anchorName: '动画', anchorId: -1, online });

/**
 * The chosen room as the fresh list has it; without a choice that of the wanted anchor, or the first. A live one that isn't
 * listed any more has lost its anchor. Who is in the chat of the match itself, since there was no room, isn't moved to an anchor's.
 */
export function chooseRoom(rooms: readonly LiveRoom[], chosen: LiveRoom | undefined, anchorId: string | undefined): LiveRoom {
  if (chosen?.roomId) {
    const fresh = rooms.find(({ roomId }) => String(roomId) === String(chosen.roomId));
    return { ...chosen, ...(fresh ?? (chosen.liveStatus === LIVE && { liveStatus: OFFLINE })) };
  }
  const wanted = anchorId ? rooms.filter(room => String(room.anchorId) === anchorId).at(-1) : undefined;
  const room = wanted ?? rooms[0] ?? {};
  return chosen && !isAnimation(room) ? chosen : room;
}
