/*
 * Asks the community endpoints for new comments, likes and followers, and keeps on the device the
 * times from which the counting starts. These times are stored per user id, created at the first
 * count and sent along with each later one. Marking the followers as seen moves just the follower
 * time, so the next count starts there.
 */
import { inject, Injectable } from '@angular/core';

import { AppHttp } from '@app/core/http/app-http';
import { RootService } from '@app/core/root/root-service';
import { StorageService } from '@app/core/storage/storage-service';
import type { PageRecord } from '@app/core/user-center/records';
import { whenAccepted } from '@app/core/http/answers';

/** From when on the server counts what is new to the member. */
interface MessageTimes {
  commentTime?: number;
  likeTime?: number;
  followTime?: number;
}

export interface MessageNum {
  commentNum?: number;
  likeNum?: number;
  followNum?: number;
}

export interface Follower {
  id: number;
  nickName: string;
  icon?: string;
  /** 0: no expert. */
  expertLevel: number;
  /** The user follows him too. */
  attention: boolean;
  createTimeString: string;
}

export type FollowerPage = PageRecord<Follower> & { totalCount?: number };

/** What the community has new for the user, and who follows him. */
@Injectable({ providedIn: 'root' })
export class MessageService {
  readonly #http = inject(AppHttp);
  readonly #root = inject(RootService);
  readonly #storage = inject(StorageService);

  getMessageNum(): Promise<MessageNum> {
    return this.#http.post('/api/sns-new/message/getMessageNum', this.#times(), { silent: true });
  }

  queryAttentionMeWithMember(expertId: number, pageNo: number): Promise<{ attentionMeData?: FollowerPage }> {
    return whenAccepted(this.#http.post('/api/sns-new/message/attentionMe', { expertId, pageNo, startTime: 0 }));
  }

  isFollow(memberId: number): Promise<{ isFollow?: boolean }> {
    return this.#http.get('/api/sns/isFollow', { params: { memberId }, silent: true });
  }

  /** The followers of today are known from now on. */
  followersSeen(): void {
    const key = this.#key();
    // The spread keeps the comment and like times; on a first call #times() has just stored all
    // three as now. Without a user nothing is written.
    if (key) this.#storage.setObject(key, { ...this.#times(), followTime: Date.now() });
  }

  #times(): MessageTimes {
    const key = this.#key();
    // Without a user the server is sent zeros, and nothing is stored that a later user could
    // inherit.
    if (!key) return { commentTime: 0, likeTime: 0, followTime: 0 };
    const stored = this.#storage.getObject<MessageTimes>(key);
    if (stored) return stored;
    // First use for this user: counting starts now, so older events aren't reported as new.
    const now = Date.now();
    const times = { commentTime: now, likeTime: now, followTime: now };
    this.#storage.setObject(key, times);
    return times;
  }

  #key(): string | undefined {
    const id = this.#root.userInfo?.id;
    // Only a missing id gives no key; an id of 0 would still give one.
    return id === undefined ? undefined : `${id}messageCache`;
  }
}
