import { inject, Injectable } from '@angular/core';

import { type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { path } from '@app/core/http/paths';

/** What the community lets a member do. */
export interface SnsUserStatus {
  scoreLevel?: number;
  /** 1: muted. */
  forbidAtClub?: number;
  /** 1: banned for a time. */
  memberStatus?: number;
}

/** A post with what goes with it. */
export interface ThemeInfo {
  msgInfo?: { vote?: { choiceOptionId?: number; [field: string]: unknown }; [field: string]: unknown };
  rewardInfo?: unknown;
  /** Of who asks: 2 a moderator. */
  userStatus?: number;
  hotTopFlag?: unknown;
  isHot?: unknown;
}

const MUTED_DAYS = 7;

/** Requests of the community. A refusal comes as an answer: `isSuccess` false, with its reason in `msg`. */
@Injectable({ providedIn: 'root' })
export class SnsService {
  readonly #http = inject(AppHttp);

  likeMsg(msgId: number, likeFlag: boolean): Promise<ApiAnswer & { likeCount?: number }> {
    return whenAccepted(this.#http.get('/api/user/sns/likeMsg', { params: { msgId, likeFlag } }));
  }

  reportSubmit(msgId: number, foulType: number): Promise<ApiAnswer> {
    return this.#http.get('/api/user/sns/report', { params: { msgId, foulType } });
  }

  deleteSubmit(msgId: number, foulType?: number): Promise<ApiAnswer> {
    return this.#http.get('/api/user/sns/cutPosts', { params: { msgId, foulType } });
  }

  forbidUserSubmit(pullBlackId: number, blackReason: number): Promise<ApiAnswer> {
    return this.#http.get('/api/user/sns/pullBlack', { params: { pullBlackId, blackReason } });
  }

  gagUserSubmit(forbidId: number, forbidType: number, forbidDays?: number): Promise<ApiAnswer> {
    return this.#http.get('/api/user/sns/gagUser', { params: { forbidId, forbidType, forbidDays: forbidDays || MUTED_DAYS } });
  }

  checkSnsMemberStatus(): Promise<{ userStatus?: SnsUserStatus }> {
    return this.#http.get('/api/user/sns/checkSnsMemberStatus');
  }

  queryThemeInfo(params: { msgId: number }): Promise<ThemeInfo> {
    return whenAccepted(this.#http.get('/api/sns/queryThemeInfo', { params }));
  }

  /** News around an expert's replay, and the post under which it is talked about. */
  queryInformationRecommendList<T>(
    replayId: number | string,
  ): Promise<ApiAnswer & { dataObject?: { snsMsgId?: number; replyCount?: number; recommendList?: T[] } }> {
    return whenAccepted(this.#http.get(path`/api/expert/replay/information/${replayId}`));
  }

  /** A comment with its answers. */
  queryReplyDetail<T>(
    commentId: number | string,
  ): Promise<ApiAnswer & { snsMsgReplyVoResponse?: { reply?: T; subReply?: T[]; subReplyCount?: number } }> {
    return whenAccepted(this.#http.get(path`/api/querySnsNoteDetail/${commentId}`));
  }
}
