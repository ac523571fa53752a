/*
 * Fetches videos and paid texts of experts and opens the feed on them. The queries are thin calls
 * to the server, most of them passed through `whenAccepted`. For a feed that starts from a list on
 * screen, the list is left in `pageParamsTemp` during the navigation and removed afterwards; the
 * other way of opening sends an id alone.
 */
import { inject, Injectable } from '@angular/core';

import { type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { path } from '@app/core/http/paths';
import { isYes } from '@app/core/http/typed-fields';
import { NavService } from '@app/core/navigation/nav-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import type { Id } from '@app/core/sports/sport';

import { asJiedu } from '../jiedu-types';
import type { VideoExpertInfo, VideoJdItem, VideoJdVideoRow, VideoJieduInfo } from './video-info';

export interface AllVideoJdItem {
  id: number;
  videoCoverUrl?: string;
  title?: string;
  shortDesc?: string;
  vmoxMemberId: number;
  icon?: string;
  nickName?: string;
  lookerCount?: number;
}

/** A list that a screen hands to the feed, how far it was loaded, and where the feed begins. */
export interface VideoPageParams {
  /**
   * The ids are enough here; the screens pass their full rows.
   */
  jieduList?: readonly { id: number }[];
  /**
   * The last page already contained in `jieduList`.
   */
  pn?: number;
  /**
   * Counted from 0 within `jieduList`.
   */
  index?: number;
}

/**
 * The `type` that picks videos or texts in the expert's list; the count uses it as well.
 */
const FREE_VIDEOS = 1;
const PAID_TEXTS = 2;
/**
 * Tells the feed that a list waits in `pageParamsTemp`.
 */
const HELD_LIST = 2;
const ONE_VIDEO = 3;

/** Interpretations that experts speak into a camera. */
@Injectable({ providedIn: 'root' })
export class VideoJieduService {
  readonly #http = inject(AppHttp);
  readonly #nav = inject(NavService);

  /** Filled only while the feed opens, which reads it as it is made. */
  pageParamsTemp: VideoPageParams = {};

  /** Ids alone, without those named. */
  queryAllVideoList(pageNo: number, expectIds?: readonly Id[]): Promise<ApiAnswer & { data?: number[]; hasNext?: boolean }> {
    return whenAccepted(
      this.#http.get('/api/videoJd/query/all/video/list', {
        params: { pageNo, expectIds: expectIds?.join(',') || undefined, onlyId: 1 },
      }),
    );
  }

  /** The end is an empty list. */
  queryExpertVideos(pageNo: number, memberId: Id): Promise<ApiAnswer & { list?: VideoJdVideoRow[] }> {
    return this.#queryExpertHomeJdList(pageNo, memberId, FREE_VIDEOS, 20);
  }
  /**
   * The sheet over a video asks for 15, the expert's page takes the default.
   */
  queryExpertTexts(pageNo: number, memberId: Id, pageSize = 20): Promise<ApiAnswer & { list?: VideoJdItem[] }> {
    return this.#queryExpertHomeJdList(pageNo, memberId, PAID_TEXTS, pageSize);
  }

  /** How many texts of his are on sale. */
  queryExpertJdListCount(memberId: Id): Promise<ApiAnswer & { count?: number }> {
    return whenAccepted(this.#http.get('/api/videoJd/count/expert/jd/list', { params: { memberId, type: PAID_TEXTS } }));
  }

  async queryJdDetail(id: Id): Promise<ApiAnswer & { data?: VideoJieduInfo; isAttention?: boolean }> {
    return asJiedu(await whenAccepted(this.#http.get<ApiAnswer>('/api/videoJd/query/detail', { params: { id } })));
  }

  /** Opens a text that costs nothing. */
  freePay(id: Id): Promise<ApiAnswer> {
    // Handed on without `whenAccepted`, unlike the queries around it, so the caller has to judge
    // the answer.
    return this.#http.get('/api/videoJd/free/pay', { params: { id } });
  }

  /**
   * One of the two ids may be missing, depending on where the page was opened from.
   */
  async queryExpertDetail(memberId?: Id, zenqoMemberId?: Id): Promise<VideoExpertInfo> {
    const answer = this.#http.get<VideoExpertInfo>('/api/videoJd/query/expert/info', { params: { memberId, zenqoMemberId } });
    return asJiedu(await whenAccepted(answer));
  }

  queryAllVideoZmtList(pageNo: number, lovelyMemberIds?: string): Promise<ApiAnswer & { data?: AllVideoJdItem[]; hasNext?: boolean }> {
    return whenAccepted(this.#http.get('/api/videoJd/query/all/video/zmtList', { params: { pageNo, lovelyMemberIds } }));
  }

  async isAttentionExpert(expertId: Id): Promise<boolean> {
    return isYes(await this.#http.get(path`/api/interpretation/expert/isAttention/${expertId}`));
  }

  /** Opens the feed on a list that the screen holds. */
  readonly toVideoPage = oneAtATime(async (expertId: Id, jieduList: readonly { id: number }[], index: number, pn?: number) => {
    // Must be set before the push, since the feed reads it while it is being made. Without `pn`
    // the list counts as its first page.
    this.pageParamsTemp = { jieduList, pn: pn ?? 1, index };
    await this.#nav.push('VideoJieduList', { expertId, pageType: HELD_LIST });
    // Waits for the push to end, so the feed has read the list by then and a later one does not
    // find it. Two calls side by side would empty it too early, which `oneAtATime` prevents.
    this.pageParamsTemp = {};
  });

  /**
   * Leaves no list behind; the feed has to manage with the id and the type.
   */
  async toVideoPage2(id: Id, pageType = ONE_VIDEO): Promise<void> {
    await this.#nav.push('VideoJieduList', { id, pageType });
  }

  #queryExpertHomeJdList<T>(pageNo: number, memberId: Id, type: number, pageSize: number): Promise<ApiAnswer & { list?: T[] }> {
    // Videos and texts share this address and differ by `type`. `T` is the caller's word for the
    // rows and is not checked at run time.
    return whenAccepted(this.#http.get('/api/videoJd/query/expert/jd/list', { params: { memberId, pageNo, type, pageSize } }));
  }
}
