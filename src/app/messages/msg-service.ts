import { inject, Injectable } from '@angular/core';

import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { RootService } from '@app/core/root/root-service';
import { StorageService } from '@app/core/storage/storage-service';

const READ_KEY = 'newMsgTimeModule';
const TIP_KEY = 'HOME_PUSH_TIP_CLOSE';
/** Replies of experts, private pushes, coupons and official letters. */
const COUNTED = [14, 15, 16, 17];
/** Kinds with pages of their own, which the dot leaves out. */
const UNCOUNTED = [0, 3, 4, 5, 6, 7, 8];

/** Keeps the app's count of unread messages. */
@Injectable({ providedIn: 'root' })
export class MsgService {
  readonly #http = inject(AppHttp);
  readonly #login = inject(LoginCache);
  readonly #root = inject(RootService);
  readonly #storage = inject(StorageService);
  #tick?: number;
  #asked = 0;

  constructor() {
    this.#login.loginSuccessWatcher.subscribe(() => this.#start());
    this.#login.logoutSuccessWatcher.subscribe(() => this.removeMsgTick());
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

  #start(): void {
    if (this.#tick !== undefined || !this.#login.isLogin()) return;
    this.#tick = setInterval(() => void this.#count(), this.#root.tickMessageTimer);
    setTimeout(() => void this.#count(), 1);
  }

  async #count(): Promise<void> {
    try {
      const { count } = await this.#http.post<{ count?: number }>('/api/msg/existNewMsg', this.#lastRead(), { silent: true });
      this.#root.msgCount = count ?? 0;
    } catch (error) {
      console.error('messages not counted', error);
    }
  }

  /** When each kind was read last. A phone that doesn't know starts with now. */
  #lastRead(): { id: string; timestamp: number }[] {
    const stored = Object.entries(this.#storage.getObject<Record<string, number>>(READ_KEY) ?? {});
    const times = Object.fromEntries(stored.filter(([kind]) => !UNCOUNTED.includes(Number(kind))));
    if (Object.keys(times).length < COUNTED.length) {
      for (const kind of COUNTED) times[kind] = Date.now();
      this.#storage.setObject(READ_KEY, times);
    }
    return Object.entries(times).map(([id, timestamp]) => ({ id, timestamp }));
  }
}
