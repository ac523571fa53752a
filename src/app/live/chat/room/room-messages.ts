import { ChatKind, type ChatMessage, eventOf, sameId } from './chat-message';

/** What was said in the room, the oldest first. */
export interface RoomMessages {
  readonly msgList: readonly ChatMessage[];
  /** The user's own of this visit: only these can be withdrawn. */
  readonly myMsgList: readonly ChatMessage[];
}

export const NO_MESSAGES: RoomMessages = { msgList: [], myMsgList: [] };

const LONGEST = 100;

/** The messages after a frame of the server. */
export function afterFrame(room: RoomMessages, frame: ChatMessage): RoomMessages {
  return limited(step(room, frame));
}

/** The messages after the user has sent one. */
export function afterSending({ msgList, myMsgList }: RoomMessages, message: ChatMessage): RoomMessages {
  return limited({ msgList: [...msgList, message], myMsgList: [...myMsgList, message] });
}

export function without({ msgList, myMsgList }: RoomMessages, msgUuid: string): RoomMessages {
  return { msgList: msgList.filter(message => message.msgUuid !== msgUuid), myMsgList };
}

/** The room as a newcomer finds it. */
export function fromHistory(history: readonly ChatMessage[], userId: number): RoomMessages {
  const msgList = history.map(message => {
    const known = message.uuid ? { ...message, msgUuid: message.uuid } : message;
    return message.ctType === ChatKind.event ? { ...known, event: eventOf(message) } : known;
  });
  return { msgList, myMsgList: userId ? msgList.filter(({ uuid, from }) => uuid && sameId(from, userId)) : [] };
}

/** The room after a gap in its connection. Who enters stands in no history: what came before and after it stays around it. */
export function afterGap({ msgList, myMsgList }: RoomMessages, history: readonly ChatMessage[]): RoomMessages {
  const told = fromHistory(history, 0).msgList;
  // From the end, and in step where there is no id: the same words may have been said long before.
  let reached = told.length;
  const isTold = [...msgList]
    .reverse()
    .map(line => {
      const place = told.map((message, at) => isSameLine(line, message, at < reached)).lastIndexOf(true);
      if (place >= 0) reached = Math.min(reached, place);
      return place >= 0;
    })
    .reverse();
  const [first, last] = [isTold.indexOf(true), isTold.lastIndexOf(true)];
  const [before, after] = first < 0 ? [msgList, []] : [msgList.slice(0, first), msgList.slice(last + 1)];
  return limited({ msgList: [...before, ...told, ...after], myMsgList });
}

/** What the server says itself may have an id in the history only, or none at all. */
function isSameLine(one: ChatMessage, other: ChatMessage, isInStep: boolean): boolean {
  if (one.msgUuid && other.msgUuid) return one.msgUuid === other.msgUuid;
  return isInStep && one.ctType === other.ctType && one.ct === other.ct && sameId(one.from, other.from);
}

function step(room: RoomMessages, frame: ChatMessage): RoomMessages {
  const { msgList, myMsgList } = room;
  if (addsLine(room, frame)) {
    const line = frame.ctType === ChatKind.event ? { ...frame, event: eventOf(frame) } : frame;
    return { msgList: [...msgList, line], myMsgList };
  }
  if (isLine(frame)) {
    const arrived = (message: ChatMessage): ChatMessage => (message.msgUuid === frame.msgUuid ? { ...message, isSuccess: true } : message);
    return { msgList: msgList.map(arrived), myMsgList: myMsgList.map(arrived) };
  }
  if (frame.ctType === ChatKind.purge) {
    const isPurged = ({ ctType, from }: ChatMessage): boolean => ctType === ChatKind.text && Number(from) === Number(frame.from);
    return { msgList: msgList.filter(message => !isPurged(message)), myMsgList };
  }
  if (frame.ctType === ChatKind.withdraw) {
    // Whoever withdraws has to be the sender.
    const withdrawn = msgList.filter(({ msgUuid, from }) => !!msgUuid && msgUuid === frame.msgUuid && sameId(from, frame.from)).at(-1);
    return withdrawn ? { msgList: msgList.filter(message => message !== withdrawn), myMsgList } : room;
  }
  return room;
}

const LINES: readonly number[] = [ChatKind.text, ChatKind.line, ChatKind.gift, ChatKind.event];

/** Of those who enter only members of the higher levels are announced. */
const isLine = ({ ctType, vipLevel }: ChatMessage): boolean =>
  LINES.includes(ctType) || (ctType === ChatKind.enter && (vipLevel === 2 || vipLevel === 3));

/** Not so the echo of an own message: it only tells that the message has arrived. */
export const addsLine = ({ myMsgList }: RoomMessages, frame: ChatMessage): boolean =>
  isLine(frame) && !(frame.msgUuid && myMsgList.some(({ msgUuid }) => msgUuid === frame.msgUuid));

const limited = (room: RoomMessages): RoomMessages =>
  room.msgList.length > LONGEST ? { ...room, msgList: room.msgList.slice(-LONGEST) } : room;
