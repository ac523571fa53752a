import { inject, Injectable } from '@angular/core';

import { WEEK } from '@app/core/dates/spans';
import { accepted, type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { path } from '@app/core/http/paths';
import { fieldTypes, withTypes } from '@app/core/http/typed-fields';
import { LoginCache } from '@app/core/login/login-cache';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { RootService } from '@app/core/root/root-service';
import { StorageService } from '@app/core/storage/storage-service';

import { type MessageNum, MessageService } from './message-service';
import { type MsgConfigItem, type MsgCount, type MsgInfo, type MsgPage, TAB_KINDS } from './msg-types';

const READ_KEY = 'newMsgTimeModule';
const TIP_KEY = 'HOME_PUSH_TIP_CLOSE';
const FOLLOWS_CHANGED = 'newFollowUser';
/** Kinds with pages of their own, which the dot leaves out. */
const UNCOUNTED = [0, 3, 4, 5, 6, 7, 8];

const COUNT_FIELDS = fieldTypes({ numbers: ['commSubType', 'newMsgCount'] });

/** When each kind of message was read last. */
type ReadTimes = Record<string, number>;
type Since = { id: string; timestamp: number }[];

/** The user's messages, and the app's count of unread ones. */
@Injectable({ providedIn: 'root' })
export class MsgService {
  readonly #community = inject(MessageService);
  readonly #http = inject(AppHttp);
  readonly #login = inject(LoginCache);
  readonly #pager = inject(PagerRouter);
  readonly #root = inject(RootService);
  readonly #storage = inject(StorageService);
  #tick?: number;
  #asked = 0;

  /** New comments, likes and followers together. */
  messageNum = 0;

  constructor() {
    this.#login.loginSuccessWatcher.subscribe(() => this.#start());
    this.#login.logoutSuccessWatcher.subscribe(() => this.#forget());
    // Loaded by the login itself, which has been told of by then.
    if (this.#login.loggedInNow) this.#start();
  }

  /**
   * Looks for new messages, at once and then every minute. The answer ends that, unless another page has asked since: a
   * tab may be shown before the one before it has been left.
   */
  setMsgAjaxTick(): () => void {
    const asked = ++this.#asked;
    this.#start();
    return () => {
      if (asked === this.#asked) this.removeMsgTick();
    };
  }

  removeMsgTick(): void {
    clearInterval(this.#tick);
    this.#tick = undefined;
  }

  async getMessageNum(): Promise<void> {
    const none: MessageNum = {};
    const counts = await this.#community.getMessageNum().catch(() => none);
    this.messageNum = (counts.commentNum ?? 0) + (counts.likeNum ?? 0) + (counts.followNum ?? 0);
  }

  // ---- Lists ----

  queryMsg(kind: number, page: number): Promise<MsgPage> {
    return whenAccepted(this.#http.get(path`/api/msg/queryMsg/${kind}/${page}`));
  }

  /** New messages of each kind since the last time in the message center; those of more than a week ago are old by then. */
  queryAllCounts(): Promise<MsgCount[]> {
    const stored = Object.entries(this.#readTimes());
    const weekAgo = Date.now() - WEEK;
    const times = Object.fromEntries(stored.filter(([kind]) => kind !== '0').map(([kind, time]) => [kind, Math.max(time, weekAgo)]));
    if (stored.length < TAB_KINDS.length) startNow(times);
    this.#storage.setObject(READ_KEY, times);
    return this.#queryMsgCount(asList(times));
  }

  queryCountOf(kind: number): Promise<MsgCount[]> {
    return this.#queryMsgCount([{ id: String(kind), timestamp: this.lastRead(kind) ?? 0 }]);
  }

  lastRead(kind: number): number | undefined {
    return this.#readTimes()[kind];
  }

  /** Without a time everything of the kind is new again. */
  setLastRead(kind: number, time: number | undefined): void {
    // Stored as JSON, which leaves out what has no value.
    this.#storage.setObject(READ_KEY, { ...this.#readTimes(), [kind]: time });
  }

  readAll(): void {
    const times = this.#readTimes();
    startNow(times);
    this.#storage.setObject(READ_KEY, times);
  }

  async batchDisableMsg(ids: readonly number[]): Promise<void> {
    accepted(await this.#http.post<ApiAnswer>('/api/msg/batchDisableMsg', ids));
  }

  async batchDeleteMsg(kinds: readonly number[]): Promise<void> {
    accepted(await this.#http.post<ApiAnswer>('/api/msg/batchDeleteMsg', kinds));
  }

  /** Opens what a message is about. */
  redirectMsg({ id, redirectType, redirectValue }: Pick<MsgInfo, 'id' | 'redirectType' | 'redirectValue'>): void {
    if (!redirectValue) return;
    this.#http.get(path`/api/msg/asynchronousAddMsgInfo/${id}`, { silent: true }).catch(() => undefined);
    this.#pager.stateGo(redirectType, redirectValue, redirectValue);
  }

  /** Stops following the expert whose tip or interpretation a message recommends. */
  async cancelAttention({ redirectType, redirectValue }: Pick<MsgInfo, 'redirectType' | 'redirectValue'>): Promise<void> {
    accepted(await this.#http.get<ApiAnswer>('/api/msg/attention', { params: { id: redirectValue, type: redirectType } }));
    this.#storage.set(FOLLOWS_CHANGED, '1');
  }

  // ---- Settings ----

  async queryMsgConfig(): Promise<MsgConfigItem[]> {
    return (await whenAccepted(this.#http.get<{ list?: MsgConfigItem[] }>('/api/msg/queryMsgConfig'))).list ?? [];
  }

  async modifyMsgConfig(bizType: number, on: boolean): Promise<void> {
    accepted(await this.#http.post<ApiAnswer>('/api/msg/modifyMsgConfig', { bizType, bizStatus: on ? 1 : 0 }));
  }

  /** The home tab may tell of unread messages. */
  checkHomeTip(): boolean {
    return !this.#storage.get(TIP_KEY);
  }

  closeHomeTip(): void {
    this.#storage.set(TIP_KEY, '1');
  }

  openHomeTip(): void {
    this.#storage.remove(TIP_KEY);
  }

  // ---- The count ----

  #start(): void {
    if (this.#tick !== undefined || !this.#login.isLogin()) return;
    this.#tick = setInterval(() => void this.#count(), this.#root.tickMessageTimer);
    setTimeout(() => void this.#count(), 1);
  }

  /** The next user must not read of the last one's messages. */
  #forget(): void {
    this.removeMsgTick();
    this.#root.msgCount = 0;
    this.messageNum = 0;
  }

  async #count(): Promise<void> {
    // A login that has lapsed is told of to nobody, and each request would ask for a new one.
    if (!this.#login.isLogin()) {
      this.#forget();
      return;
    }
    void this.getMessageNum();
    try {
      const { count } = await this.#http.post<{ count?: number }>('/api/msg/existNewMsg', this.#unreadSince(), { silent: true });
      if (this.#login.isLogin()) this.#root.msgCount = count ?? 0;
    } catch (error) {
      console.error('messages not counted', error);
    }
  }

  /** A phone that doesn't know when its user read last starts with now. */
  #unreadSince(): Since {
    const times = Object.fromEntries(Object.entries(this.#readTimes()).filter(([kind]) => !UNCOUNTED.includes(Number(kind))));
    if (Object.keys(times).length < TAB_KINDS.length) {
      startNow(times);
      this.#storage.setObject(READ_KEY, times);
    }
    return asList(times);
  }

  async #queryMsgCount(since: Since): Promise<MsgCount[]> {
    const { list } = await this.#http.post<{ list?: MsgCount[] }>('/api/msg/queryMsgCount', since, { silent: true });
    return withTypes(list ?? [], COUNT_FIELDS);
  }

  #readTimes(): ReadTimes {
    return this.#storage.getObject<ReadTimes>(READ_KEY) ?? {};
  }
}

function startNow(times: ReadTimes): void {
  const now = Date.now();
  for (const kind of TAB_KINDS) times[kind] = now;
}

const asList = (times: ReadTimes): Since => Object.entries(times).map(([id, timestamp]) => ({ id, timestamp }));
