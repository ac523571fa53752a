import { computed, DestroyRef, inject, Injectable, signal } from '@angular/core';
import ReconnectingSocket from 'partysocket/ws';
import { Subject } from 'rxjs';

import { AppConfig } from '@app/core/config/app-config';
import { uuid } from '@app/core/texts/uuid';
import { sportsData, type SportsAnswer, sportsOutcome } from '@app/core/http/answers';
import { fieldTypes, withTypes } from '@app/core/http/typed-fields';
import { forEachUser } from '@app/core/login/for-each-user';
import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { RootService } from '@app/core/root/root-service';
import { afterAbsence } from '@app/core/screens/after-absence';
import type { Id } from '@app/core/sports/sport';
import { UserCenterService } from '@app/core/user-center/user-center-service';
import { MatchDetailService } from '@app/matches';
import type { EventGif } from '@app/ui/match/event-gif-viewer/event-gif';

import { ChatKind, type ChatMessage, eventOf, type OnlineUser, sameId } from './chat-message';
import { addsLine, afterFrame, afterGap, afterSending, fromHistory, type RoomMessages, unheard, without } from './room-messages';

export const RoomStatus = { closed: 0, open: 1, notOpen: 3, entering: 5 } as const;

export interface RoomInfo {
  status: number;
  roomId: Id;
  /** Host and port of its chat server. */
  domain: string;
  openTime?: Id;
  online?: number;
  userInfoList?: OnlineUser[];
  /** What was said last, the oldest first. */
  msgList?: ChatMessage[];
}

/** Whatever else the server says means that the room is not open yet. */
const KNOWN: readonly number[] = [RoomStatus.entering, RoomStatus.open, RoomStatus.closed];

/** Of rooms and frames. What people write stays text, also when it is only digits. */
const FIELDS = fieldTypes({ numbers: ['status', 'online', 'ctType', 'vipLevel', 'memberLevel'], texts: ['ct', 'nickName'] });

const USERS_REFRESH = 10_000;
const MODERATOR = 2;

/** One chat room at a time: its messages, who is in it, and the connection. */
@Injectable()
export class RoomConnection {
  /** The app has one chat connection. The room that was entered last has it, also before another match's page underneath. */
  private static entered?: RoomConnection;
  readonly #matchDetail = inject(MatchDetailService);
  readonly #root = inject(RootService);
  readonly #config = inject(AppConfig);
  readonly #login = inject(LoginCache);
  readonly #userCenter = inject(UserCenterService);
  readonly #alertService = inject(AlertService);

  readonly status = signal<number>(RoomStatus.entering);
  /** The room could not be loaded; the status stays "entering". */
  readonly loadFailed = signal(false);
  /** It has not opened yet, or could not be loaded. */
  readonly isAwaited = computed(() => this.loadFailed() || !KNOWN.includes(this.status()));
  readonly roomId = signal<Id | undefined>(undefined);
  readonly openTime = signal<Id | undefined>(undefined);
  readonly userNumber = signal(0);
  readonly #users = signal<readonly OnlineUser[]>([]);
  readonly messages = signal<RoomMessages>([]);
  /** The user's own: only these can be withdrawn. */
  get myMsgList(): RoomMessages {
    return this.messages().filter(({ from }) => sameId(from, this.userId()));
  }
  readonly eventGifList = signal<readonly EventGif[]>([]);
  /** The user's chat level. */
  readonly memberLevel = signal(1);
  readonly #userStatus = signal(1);
  readonly isModerator = computed(() => this.#userStatus() === MODERATOR);
  /** 0 for a guest. */
  readonly userId = computed(() => this.#root.userInfo?.id ?? 0);
  /** The user stands first. */
  readonly userInfoList = computed<readonly OnlineUser[]>(() => {
    const user = this.#root.userInfo;
    if (!user?.id) return this.#users();
    const own = { uid: user.id, photo: user.userIcon, nickName: user.nickName };
    return [own, ...this.#users().filter(({ uid }) => !sameId(uid, user.id))];
  });

  /** Each frame after it has been applied; `added` when it brought a new line. */
  readonly frames = new Subject<{ frame: ChatMessage; added: boolean }>();

  #visit = 0;
  #usersKnownUntil = 0;

  get #socket(): MatchDetailService['socket'] {
    return RoomConnection.entered === this ? this.#matchDetail.socket : null;
  }

  /** Another room has taken the connection. */
  get isCutOff(): boolean {
    return this.status() === RoomStatus.open && RoomConnection.entered !== this;
  }

  constructor() {
    // The server hears nobody who says hello under another name.
    forEachUser(
      () => {
        this.sayHello();
        void this.queryUserStatus();
        void this.queryMemberLevel();
      },
      {
        forget: () => {
          this.#userStatus.set(1);
          this.memberLevel.set(1);
        },
      },
    );
    // Networks forget a connection that rests, and tell nobody: what is said then reaches no one.
    afterAbsence(() => this.#socket?.reconnect());
    inject(DestroyRef).onDestroy(() => this.close());
  }

  /** Leaves the room there is and enters another. Answers whether it still is the wanted one. Only football has highlights. */
  async enter(roomType: number, roomTypeId: Id, footballMatchId?: Id): Promise<boolean> {
    RoomConnection.entered = this;
    this.close();
    const visit = this.#visit;
    this.status.set(RoomStatus.entering);
    this.loadFailed.set(false);
    this.messages.set([]);
    try {
      const room = await this.#ask(roomType, roomTypeId);
      if (visit !== this.#visit) return false;
      if (sportsOutcome(room) !== 'ok') throw room;
      this.#take(room);
      const loadGifs = (): void => {
        if (footballMatchId !== undefined) void this.#loadEventGifs(footballMatchId, visit);
      };
      loadGifs();
      if (room.status !== RoomStatus.open || RoomConnection.entered !== this) return true;
      this.#connect(room, () => {
        loadGifs();
        void this.#catchUp(roomType, roomTypeId, visit);
      });
    } catch (error) {
      if (visit !== this.#visit) return false;
      console.warn('chat room', error);
      this.loadFailed.set(true);
    }
    return true;
  }

  async #ask(roomType: number, roomTypeId: Id): Promise<SportsAnswer & RoomInfo> {
    return withTypes(await this.#matchDetail.getChatroomInfo<RoomInfo>(roomType, roomTypeId, true), FIELDS);
  }

  /** Ends the connection and whatever is still being loaded. */
  close(): void {
    this.#visit++;
    if (RoomConnection.entered === this) this.#matchDetail.closeSocket();
  }

  #end(status: number): void {
    this.close();
    this.status.set(status);
  }

  #take(room: RoomInfo): void {
    if (room.online) this.userNumber.set(room.online);
    if (room.userInfoList?.length) this.#users.set(room.userInfoList);
    this.roomId.set(room.roomId);
    this.openTime.set(room.openTime);
    this.status.set(room.status);
    this.messages.set(fromHistory(room.msgList ?? []));
  }

  /** What was said while the connection was away, by others and into the dead line. */
  async #catchUp(roomType: number, roomTypeId: Id, visit: number): Promise<void> {
    const before = this.messages();
    try {
      const room = sportsData(await this.#ask(roomType, roomTypeId));
      if (!room || visit !== this.#visit) return;
      const { msgList = [] } = room;
      this.messages.update(messages => afterGap(messages, msgList));
      if (room.status !== RoomStatus.open) this.#end(room.status);
      else if (this.#socket?.readyState === WebSocket.OPEN) unheard(before, msgList, this.userId()).forEach(line => this.#send(line));
    } catch (error) {
      console.warn('missed messages', error);
    }
  }

  async #loadEventGifs(matchId: Id, visit: number): Promise<void> {
    try {
      const answer = sportsData(await this.#matchDetail.queryMatchEventGif<EventGif>(matchId));
      if (answer && visit === this.#visit) this.eventGifList.set(answer.list ?? []);
    } catch (error) {
      console.warn('event highlights', error);
    }
  }

  // The connection

  #connect({ domain, roomId }: RoomInfo, reconnected: () => void): void {
    const socket = new ReconnectingSocket(`ws://${domain}/chatroomServer/${encodeURIComponent(roomId)}`);
    this.#matchDetail.socket = socket;
    // The server knows us after a reconnect.
    const hello = (): void => {
      this.sayHello();
      socket.addEventListener('open', reconnected);
    };
    socket.addEventListener('open', hello, { once: true });
    socket.addEventListener('message', ({ data }) => {
      if (this.#matchDetail.socket === socket) this.#receive(data);
    });
    socket.addEventListener('error', () => console.warn('聊天socket建立失败'));
    socket.addEventListener('close', () => console.log('聊天socket关闭'));
  }

  sayHello(): void {
    const socket = this.#socket;
    // The connection and the user's record both take a moment: the later one brings the hello.
    const isUnknown = this.#login.isLogin() && !this.#root.userInfo;
    if (socket?.readyState === WebSocket.OPEN && !isUnknown) socket.send(JSON.stringify(this.compose(ChatKind.enter, '进入聊天室')));
  }

  #receive(data: unknown): void {
    let frame: ChatMessage | null;
    try {
      frame = withTypes(JSON.parse(String(data)) as ChatMessage | null, FIELDS);
    } catch {
      return;
    }
    if (!frame || typeof frame !== 'object') return;
    if (frame.online) this.userNumber.set(frame.online);
    if (this.userId() && sameId(frame.from, this.userId()) && frame.memberLevel) this.memberLevel.set(Number(frame.memberLevel));
    if (frame.ctType === ChatKind.enter) this.#refreshUsers(frame.userInfoList);
    if (frame.ctType === ChatKind.event) {
      const event = eventOf(frame);
      if (event) this.eventGifList.update(list => [event, ...list]);
    }
    if (frame.ctType === ChatKind.closed) this.#end(RoomStatus.closed);
    const added = addsLine(this.messages(), frame);
    this.messages.update(messages => afterFrame(messages, frame));
    this.frames.next({ frame, added });
  }

  /** People come by the dozen before kick-off. */
  #refreshUsers(users: OnlineUser[] | undefined): void {
    const now = Date.now();
    if (now < this.#usersKnownUntil) return;
    this.#usersKnownUntil = now + USERS_REFRESH;
    if (users?.length) this.#users.set(users);
  }

  // Sending

  /** A frame in the user's name, or in that of a guest. */
  compose(ctType: number, ct: string): ChatMessage {
    const msgUuid = uuid();
    const roomId = this.roomId();
    const user = this.#root.userInfo;
    if (!user) {
      const from = `youke${this.#config.uuid ?? ''}`;
      return { ct, ctType, from, nickName: '游客', userIcon: 'assets/img/user_img.png', roomId, vipLevel: 0, msgUuid };
    }
    return {
      ct,
      ctType,
      from: this.userId(),
      nickName: user.nickName ?? '',
      userIcon: user.userIcon,
      roomId,
      // An expired membership counts no more.
      vipLevel: this.#root.getVipInfo()?.vipStatus === 2 ? 0 : this.#root.getVipLevel(),
      userLevel: user.userLevel ?? 0,
      memberLevel: this.memberLevel(),
      msgUuid,
    };
  }

  /** Sends a text or a gift and shows it at once. */
  say(message: ChatMessage): boolean {
    if (!this.#canSend()) return false;
    this.#send(message);
    return true;
  }

  #send(message: ChatMessage): void {
    this.messages.update(messages => afterSending(messages, message));
    this.#socket?.send(JSON.stringify(message));
  }

  withdraw(msgUuid: string): void {
    if (!this.#canSend()) return;
    this.messages.update(messages => without(messages, msgUuid));
    this.#socket?.send(JSON.stringify({ ...this.compose(ChatKind.withdraw, ''), vipLevel: 0, msgUuid }));
  }

  /** Likes are lost without a word while there is no connection. */
  like(): boolean {
    const socket = this.#socket;
    if (socket?.readyState !== WebSocket.OPEN) return false;
    socket.send(JSON.stringify({ ...this.compose(ChatKind.like, ''), userIcon: '', vipLevel: null }));
    return true;
  }

  #canSend(): boolean {
    const state = this.#socket?.readyState;
    if (state === WebSocket.OPEN) return true;
    void this.#alertService.msg(state === WebSocket.CONNECTING ? '连接中，请稍后' : '连接已断开，请检查网络');
    return false;
  }

  // The user's standing

  async queryMemberLevel(): Promise<void> {
    if (!this.#login.isLogin()) return;
    const userId = this.userId();
    try {
      const answer = await this.#userCenter.queryMemberLevel();
      if (answer.isSuccess && userId === this.userId()) this.memberLevel.set(Number(answer.memberLevel) || 1);
    } catch (error) {
      console.warn('chat level', error);
    }
  }

  async queryUserStatus(): Promise<void> {
    const userId = this.userId();
    try {
      const { charUser } = await this.#userCenter.queryUserStatus(userId);
      if (charUser && userId === this.userId()) this.#userStatus.set(Number(charUser.status ?? 1));
    } catch (error) {
      console.warn('chat user', error);
    }
  }
}
