import { randomUUID } from 'node:crypto';

import { ChatKind, type ChatMessage, type OnlineUser } from '../../src/app/live/chat/room/chat-message.ts';
import type { SupportAnswer } from '../../src/app/live/chat/support/support-data.ts';
import { pictureUrl } from '../pictures/pictures.ts';
import { BANNED_WORDS, FANS, type Fan, cheerFor, lineFor } from './chat-talk.ts';
import type { Clock } from './clock.ts';
import { goals } from './football-play.ts';
import { highlightsOf } from './highlights.ts';
import { Random } from './random.ts';
import type { Match } from './match.ts';
import type { Sports } from './sports.ts';
import type { User, Users } from './users.ts';

/** A phone in a room. */
export interface Guest {
  send(frame: ChatMessage): void;
  /** Ends the connection without a word, as a tunnel does. */
  drop(): void;
}

interface Seat {
  guest: Guest;
  /** Whom its first frame has named. */
  from?: number | string;
  nickName?: string;
}

interface Room {
  id: string;
  match?: Match;
  seats: Map<Guest, Seat>;
  history: ChatMessage[];
  /** The moment until which the room has told the match's goals. */
  told: number;
  talk?: ReturnType<typeof setInterval>;
}

/** What a phone may send. */
const FROM_PHONES: readonly number[] = [ChatKind.text, ChatKind.enter, ChatKind.withdraw, ChatKind.like, ChatKind.gift];
const LINES: readonly number[] = [ChatKind.text, ChatKind.gift, ChatKind.event];
const KEPT = 60;
export const ANCHOR_ROOM = 3;
const GIFTS = ['flower', 'clap', 'horn', 'cup'];

/** The chat rooms of all matches. Invented people talk in a room while anybody is in it. */
export class Chat {
  /** Milliseconds between two things that happen in a room by themselves; 0 for a silent one. */
  pace = 6000;
  /** The member who may ban others. */
  readonly moderatorId = 100_003;
  /** Members who may not write, and those who may not log in. */
  readonly banned = new Set<number>();
  readonly reports: string[] = [];
  readonly #votes = new Map<string, Map<number, number>>();
  readonly #rooms = new Map<string, Room>();
  readonly #clock: Clock;
  readonly #sports: Sports;
  readonly #users: Users;
  readonly #random: Random;

  constructor(clock: Clock, sports: Sports, users: Users, seed: number) {
    this.#clock = clock;
    this.#sports = sports;
    this.#users = users;
    this.#random = new Random(`chat ${seed}`);
  }

  /** Rooms of a match are called by its sport and id, those of anchors by 3 and their number. */
  room(type: number | string, id: number | string): Room {
    const key = `${type}-${id}`;
    let room = this.#rooms.get(key);
    if (!room) {
      const match = Number(type) === ANCHOR_ROOM ? undefined : this.#sports.matchById(id);
      room = { id: key, match, seats: new Map(), history: [], told: this.#clock.now() };
      for (let i = 0; i < 25; i++) this.#say(room, this.#random.pick(FANS));
      this.#rooms.set(key, room);
    }
    return room;
  }

  online(room: Room): number {
    return room.seats.size + 180 + ((room.match?.matchId ?? 0) % 900);
  }

  usersOf(room: Room): OnlineUser[] {
    const members = [...room.seats.values()].flatMap(({ from }) => this.#users.byId(Number(from)) ?? []);
    const here = members.map(({ memberId, nickName, icon }) => ({ uid: memberId, nickName, photo: icon }));
    return [...here, ...FANS.map(({ uid, nickName }) => ({ uid, nickName, photo: photoOf(uid) }))];
  }

  enter(roomId: string, guest: Guest): void {
    const [type = '', id = ''] = roomId.split('-');
    const room = this.room(type, id);
    room.seats.set(guest, { guest });
    if (!room.talk && this.pace) room.talk = setInterval(() => this.#happen(room), this.pace);
  }

  leave(guest: Guest): void {
    for (const room of this.#rooms.values()) {
      if (room.seats.delete(guest) && room.seats.size === 0) {
        clearInterval(room.talk);
        room.talk = undefined;
      }
    }
  }

  /** What a phone has sent. Nobody speaks for somebody else, and only the server closes rooms or tells of events. */
  receive(guest: Guest, frame: ChatMessage): void {
    const room = [...this.#rooms.values()].find(({ seats }) => seats.has(guest));
    const seat = room?.seats.get(guest);
    if (!room || !seat || !FROM_PHONES.includes(frame.ctType)) return;
    if (frame.ctType === ChatKind.enter || seat.from === undefined) Object.assign(seat, { from: frame.from, nickName: frame.nickName });
    if (String(seat.from) !== String(frame.from) || this.banned.has(Number(frame.from))) return;
    if (frame.ctType === ChatKind.withdraw) {
      room.history = room.history.filter(({ uuid, from }) => uuid !== frame.msgUuid || String(from) !== String(frame.from));
    }
    this.tell(room, frame.ctType === ChatKind.enter ? { ...frame, userInfoList: this.usersOf(room) } : frame);
  }

  /** Sends a frame to everyone in the room. */
  tell(room: Room, frame: ChatMessage): void {
    if (LINES.includes(frame.ctType)) room.history = [...room.history, { ...frame, uuid: frame.msgUuid }].slice(-KEPT);
    for (const { guest } of room.seats.values()) guest.send({ ...frame, online: this.online(room) });
  }

  /** A message of an invented person, in the room of a match. For tests too. */
  say(matchId: number | string, ct: string, fan: Fan = FANS[0]): void {
    const match = this.#sports.matchById(matchId);
    if (match) this.#say(this.room(match.sport, match.matchId), fan, ct);
  }

  /** Cuts every connection of a match's room; phones come back by themselves. */
  drop(matchId: number | string): void {
    const match = this.#sports.matchById(matchId);
    for (const guest of match ? [...this.room(match.sport, match.matchId).seats.keys()] : []) {
      this.leave(guest);
      guest.drop();
    }
  }

  close(matchId: number | string): void {
    const match = this.#sports.matchById(matchId);
    if (match) this.tell(this.room(match.sport, match.matchId), { ct: '', ctType: ChatKind.closed, from: 0, nickName: '系统广播' });
  }

  /** What is wrong with a text, as the speech check tells it. */
  wrongWords(text: string): string[] {
    return BANNED_WORDS.filter(word => text.includes(word));
  }

  /** Silences a member everywhere and takes back what he has said. */
  ban(userId: number): void {
    this.banned.add(userId);
    for (const room of this.#rooms.values()) {
      room.history = room.history.filter(({ from, ctType }) => ctType !== ChatKind.text || Number(from) !== userId);
      this.tell(room, { ct: '', ctType: ChatKind.purge, from: userId, nickName: '系统广播' });
    }
  }

  vote(match: Match, user: User, teamId: number): void {
    this.#votesOf(match).set(user.memberId, teamId);
  }

  support(match: Match, user?: User): SupportAnswer {
    const votes = this.#votesOf(match);
    const own = user && votes.get(user.memberId);
    const list = [match.home, match.away].map(({ id }, side) => {
      const crowd = (match.matchId * (7 + side * 6)) % 900;
      return { teamId: id, count: crowd + [...votes.values()].filter(teamId => teamId === id).length };
    });
    return { memberTeamSupportList: list, memberTeamSupportLog: own ? { teamId: own } : null };
  }

  #votesOf(match: Match): Map<number, number> {
    const key = `${match.sport} ${match.matchId}`;
    const votes = this.#votes.get(key) ?? new Map<number, number>();
    this.#votes.set(key, votes);
    return votes;
  }

  /** Goals are told and cheered; otherwise somebody talks, likes, gives or comes in. */
  #happen(room: Room): void {
    const { match } = room;
    const now = this.#clock.now();
    const goal = match?.sport === 1 && this.#sports.eventsOf(match).findLast(event => goals(event) && event.time > room.told);
    room.told = now;
    if (match && goal) {
      const highlight = highlightsOf(this.#sports, match).find(({ eventId }) => eventId === goal.id);
      if (highlight) {
        const ct = JSON.stringify(highlight);
        this.tell(room, { ct, ctType: ChatKind.event, from: -1, nickName: '系统广播', msgUuid: randomUUID() });
      }
      for (let i = 0; i < 3; i++) this.#say(room, this.#random.pick(FANS), cheerFor(this.#random));
      return;
    }
    const fan = this.#random.pick(FANS);
    const lot = this.#random.next();
    if (lot < 0.7) this.#say(room, fan);
    else if (lot < 0.8) this.tell(room, frameOf(fan, ChatKind.like, ''));
    else if (lot < 0.88) this.tell(room, frameOf(fan, ChatKind.gift, this.#random.pick(GIFTS)));
    else if (lot < 0.94) this.tell(room, { ...frameOf(fan, ChatKind.enter, '进入聊天室'), userInfoList: this.usersOf(room) });
    else if (match) this.#report(room, match);
  }

  /** The written report has senders below zero. */
  #report(room: Room, match: Match): void {
    const { total, clock } = this.#sports.board(match);
    const ct = `${clock ? `${clock} ` : ''}${match.home.name} ${total.join(':')} ${match.away.name}`;
    this.tell(room, { ct, ctType: ChatKind.text, from: -2, nickName: '文字直播', memberLevel: 1, msgUuid: randomUUID() });
  }

  #say(room: Room, fan: Fan, ct?: string): void {
    const line = (): string => lineFor(this.#random, room.match, room.match && this.#sports.stateOf(room.match));
    // Few people say the same thing twice.
    const isNew = (text: string): boolean => !room.history.some(({ from, ct }) => from === fan.uid && ct === text);
    const said = ct ?? Array.from({ length: 5 }, line).find(isNew) ?? line();
    this.tell(room, frameOf(fan, ChatKind.text, said));
  }
}

const photoOf = (uid: number): string => pictureUrl('avatar', uid);

function frameOf({ uid, nickName, memberLevel, vipLevel }: Fan, ctType: number, ct: string): ChatMessage {
  return { ct, ctType, from: uid, nickName, memberLevel, vipLevel, userIcon: photoOf(uid), msgUuid: randomUUID() };
}
