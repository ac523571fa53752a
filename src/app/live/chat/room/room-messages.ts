import { ChatKind, type ChatMessage, eventOf, sameId } from './chat-message';

/** What was said in the room, the oldest first. */
export type RoomMessages = readonly ChatMessage[];

const LONGEST = 100;

/** The messages after a frame of the server. */
export function afterFrame(room: RoomMessages, frame: ChatMessage): RoomMessages {
  return limited(step(room, frame));
}

/** The messages after the user has sent one, or has sent it again. */
export function afterSending(room: RoomMessages, message: ChatMessage): RoomMessages {
  return limited([...without(room, message.msgUuid), message]);
}

export function without(room: RoomMessages, msgUuid: string | undefined): RoomMessages {
  return room.filter(message => message.msgUuid !== msgUuid);
}

/** The room as a newcomer finds it. */
export function fromHistory(history: readonly ChatMessage[]): RoomMessages {
  return history.map(asTold);
}

/** A line that comes from the server. */
function asTold(message: ChatMessage): ChatMessage {
  const event = message.ctType === ChatKind.event ? eventOf(message) : undefined;
  return { ...message, event, msgUuid: message.uuid || message.msgUuid, isSuccess: true };
}

/** The room after a gap in its connection. Who enters stands in no history: what came before and after it stays around it. */
export function afterGap(room: RoomMessages, history: readonly ChatMessage[]): RoomMessages {
  const told = fromHistory(history);
  // From the end, and in step where there is no id: the same words may have been said long before.
  let reached = told.length;
  const isTold = [...room]
    .reverse()
    .map(line => {
      const place = told.map((message, at) => isSameLine(line, message, at < reached)).lastIndexOf(true);
      if (place >= 0) reached = Math.min(reached, place);
      return place >= 0;
    })
    .reverse();
  const [first, last] = [isTold.indexOf(true), isTold.lastIndexOf(true)];
  const [before, after] = first < 0 ? [room, []] : [room.slice(0, first), room.slice(last + 1)];
  return limited([...before, ...told, ...after]);
}

/**
 * What the user has said into a connection that was dead already. Only a history that goes back to the time before can tell;
 * what is older than it is also too old to be said now.
 */
export function unheard(room: RoomMessages, history: readonly ChatMessage[], userId: number): readonly ChatMessage[] {
  const told = new Set<unknown>(history.flatMap(({ uuid }) => uuid ?? []));
  const known = room.findIndex(({ msgUuid }) => told.has(msgUuid));
  if (known < 0) return [];
  return room.slice(known).filter(({ from, isSuccess, msgUuid }) => !isSuccess && sameId(from, userId) && !told.has(msgUuid));
}

/** What the server says itself may have an id in the history only, or none at all. */
function isSameLine(one: ChatMessage, other: ChatMessage, isInStep: boolean): boolean {
  if (one.msgUuid && other.msgUuid) return one.msgUuid === other.msgUuid;
  return isInStep && one.ctType === other.ctType && one.ct === other.ct && sameId(one.from, other.from);
}

function step(room: RoomMessages, frame: ChatMessage): RoomMessages {
  if (addsLine(room, frame)) return [...room, asTold(frame)];
  if (isLine(frame)) return room.map(message => (message.msgUuid === frame.msgUuid ? { ...message, isSuccess: true } : message));
  if (frame.ctType === ChatKind.purge) {
    const isPurged = ({ ctType, from }: ChatMessage): boolean => ctType === ChatKind.text && Number(from) === Number(frame.from);
    return room.filter(message => !isPurged(message));
  }
  if (frame.ctType === ChatKind.withdraw) {
    // Whoever withdraws has to be the sender.
    const withdrawn = room.filter(({ msgUuid, from }) => !!msgUuid && msgUuid === frame.msgUuid && sameId(from, frame.from)).at(-1);
    return room.filter(message => message !== withdrawn);
  }
  return room;
}

const LINES: readonly number[] = [ChatKind.text, ChatKind.line, ChatKind.gift, ChatKind.event];

/** Of those who enter only members of the higher levels are announced. */
const isLine = ({ ctType, vipLevel }: ChatMessage): boolean =>
  LINES.includes(ctType) || (ctType === ChatKind.enter && (vipLevel === 2 || vipLevel === 3));

/** Not so the echo of an own message: it only tells that the message has arrived. */
export const addsLine = (room: RoomMessages, frame: ChatMessage): boolean =>
  isLine(frame) && !(frame.msgUuid && room.some(({ msgUuid }) => msgUuid === frame.msgUuid));

const limited = (room: RoomMessages): RoomMessages => (room.length > LONGEST ? room.slice(-LONGEST) : room);
