/*
 * Checks how the pure functions of room-messages turn one list of chat messages into the next:
 * frames, sent messages, history after a gap, and the choice of what to send again. Cases build a
 * room with fromHistory or afterSending, pass it on and mostly compare only the ids left, in
 * order. History messages carry their id in uuid and live frames in msgUuid; fromHistory copies
 * the former into the latter, which is why uuids can read msgUuid throughout.
 */
import { ChatKind, type ChatMessage } from './chat-message';
import { addsLine, afterFrame, afterGap, afterSending, fromHistory, type RoomMessages, unheard } from './room-messages';

const message = (fields: Partial<ChatMessage>): ChatMessage => ({ ct: '', ctType: ChatKind.text, from: 7, nickName: '老张', ...fields });
const uuids = (messages: RoomMessages): (string | undefined)[] => messages.map(({ msgUuid }) => msgUuid);

describe('messages of a room', () => {
  it('keeps the last hundred', () => {
    let room: RoomMessages = [];
    // One frame more than the limit: id 1 falls off the front, so the oldest left is 2.
    for (let i = 1; i <= 101; i++) room = afterFrame(room, message({ msgUuid: String(i) }));
    expect(uuids(room)).toHaveLength(100);
    expect(uuids(room)[0]).toBe('2');
  });

  it('marks an own message as delivered instead of showing it twice', () => {
    const own = message({ msgUuid: 'own' });
    // The sent message has no isSuccess yet. A frame with the same msgUuid adds no line and only
    // sets that flag.
    const room = afterSending([], own);
    expect(addsLine(room, own)).toBe(false);
    expect(afterFrame(room, own)).toEqual([{ ...own, isSuccess: true }]);
  });

  it('purges the texts of a sender, not his gifts, whether his id is text or number', () => {
    const room = fromHistory([message({ uuid: 'a' }), message({ uuid: 'gift', ctType: ChatKind.gift }), message({ uuid: 'b', from: 8 })]);
    // The ids are compared as numbers, so '7' matches the 7 of message a; b comes from 8 and
    // stays.
    expect(uuids(afterFrame(room, message({ ctType: ChatKind.purge, from: '7' })))).toEqual(['gift', 'b']);
  });

  it('lets only its sender withdraw a message, of the history too', () => {
    const room = fromHistory([message({ uuid: 'a' }), message({ uuid: 'b' })]);
    const withdrawal = message({ ctType: ChatKind.withdraw, msgUuid: 'a' });
    expect(uuids(afterFrame(room, { ...withdrawal, from: 8 }))).toEqual(['a', 'b']);
    expect(uuids(afterFrame(room, { ...withdrawal, from: '7' }))).toEqual(['b']);
  });

  it('has what was said during a gap in its place, and no line twice', () => {
    const enters = message({ ctType: ChatKind.enter, vipLevel: 3, nickName: '贵宾' });
    let room = fromHistory([message({ uuid: 'a' }), message({ uuid: 'b' })]);
    for (const frame of [enters, message({ msgUuid: 'e' }), enters]) room = afterFrame(room, frame);
    const history = ['b', 'c', 'd', 'e'].map(uuid => message({ uuid }));
    // The lines from the first to the last one that the history knows, b to e, give way to the
    // history, including the entry between them. The unknown a stays in front and the last entry,
    // which has no id, behind.
    expect(uuids(afterGap(room, history))).toEqual(['a', 'b', 'c', 'd', 'e', undefined]);
    expect(uuids(afterGap([], history))).toEqual(['b', 'c', 'd', 'e']);

    // An own message stands here before the server has it.
    const swapped = fromHistory([message({ uuid: 'own' }), message({ uuid: 'a' })]);
    // Ids match wherever they stand, so the order of the history wins.
    expect(uuids(afterGap(swapped, [message({ uuid: 'a' }), message({ uuid: 'own' })]))).toEqual(['a', 'own']);

    // The server's own lines may come without an id.
    const goal = message({ ctType: ChatKind.line, ct: '进球', from: -1 });
    room = afterFrame(fromHistory([message({ uuid: 'a' })]), goal);
    expect(uuids(afterGap(room, [message({ uuid: 'a' }), { ...goal, uuid: 'goal' }, message({ uuid: 'b' })]))).toEqual(['a', 'goal', 'b']);
    const again = fromHistory([goal, message({ uuid: 'a' }), message({ uuid: 'b' }), goal]);
    // Without ids the goal is matched from the end: the last one takes place 1 and b place 0,
    // which leaves no earlier place for the first goal. It counts as a different line and stays.
    expect(uuids(afterGap(again, [message({ uuid: 'b' }), goal]))).toEqual([undefined, 'a', 'b', undefined]);
  });

  it.each([
    ['the server does not have it', ['b', 'c'], 7, ['own']],
    ['it has arrived', ['b', 'own', 'c'], 7, []],
    ['so much was said since that nobody can tell', ['c'], 7, []],
    ['another user is here now', ['b', 'c'], 8, []],
  ])('sends what went into a dead line again, or not: %s', (_, history, userId, said) => {
    const room = afterSending(fromHistory([message({ uuid: 'a' }), message({ uuid: 'b' })]), message({ msgUuid: 'own' }));
    const told = history.map(uuid => message({ uuid }));
    // Only lines from the first one the history knows are considered. With b and c told that is b,
    // and own behind it is undelivered and untold; with c alone nothing is known, so nothing is
    // sent.
    expect(uuids(unheard(room, told, userId))).toEqual(said);
  });

  it('reads the event of a match-event message, and survives one that is broken', () => {
    const ctType = ChatKind.event;
    const room = afterFrame(afterFrame([], message({ ctType, ct: '{"eventId":3}' })), message({ ctType, ct: '{' }));
    expect(room.map(({ event }) => event)).toEqual([{ eventId: 3 }, undefined]);
  });

  it.each([
    [0, false],
    [1, false],
    [2, true],
    [3, true],
  ])('announces who enters with VIP level %i: %s', (vipLevel, isLine) => {
    expect(addsLine([], message({ ctType: ChatKind.enter, vipLevel }))).toBe(isLine);
  });
});
