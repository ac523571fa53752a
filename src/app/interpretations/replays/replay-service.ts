import { inject, Injectable } from '@angular/core';

import { type ApiAnswer, whenAccepted } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';
import { path } from '@app/core/http/paths';
import { NavService } from '@app/core/navigation/nav-service';
import { oneAtATime } from '@app/core/screens/one-at-a-time';
import type { Id } from '@app/core/sports/sport';

import type { JieduListItem } from '../interpretation-list/jiedu-list-item';
import { asJiedu } from '../jiedu-types';
import type { ReplayDetail } from './replay-info';

/** A list that a screen hands to the feed, how far it was loaded, and where the feed begins. */
export interface ReplayPageParams {
  replayList?: readonly JieduListItem[];
  pn?: number;
  index?: number;
}

const ONE_REPLAY = 3;
const HELD_LIST = 2;

/** What experts say after matches. */
@Injectable({ providedIn: 'root' })
export class ReplayService {
  readonly #http = inject(AppHttp);
  readonly #nav = inject(NavService);

  /** Filled only while the feed opens, which reads it as it is made. */
  pageParamsTemp: ReplayPageParams = {};

  /** Ids of the replays after the last one held, without those named. */
  queryReadings(lastId?: Id, expectIds?: readonly Id[]): Promise<ApiAnswer & { data?: number[] }> {
    return whenAccepted(this.#http.post('/api/video/replay/list', { lastId, expectIds: expectIds?.join(',') }));
  }

  async queryExpertReplayDetail(id: Id): Promise<ReplayDetail> {
    return asJiedu(await whenAccepted(this.#http.get<ReplayDetail>(path`/api/expert/replay/detail/${id}`)));
  }

  /** Whether the user follows the author, and likes the replay: then `isLike` is 1. */
  async queryExpertReplayInfo(expertId: Id, replayId: Id): Promise<ApiAnswer & { isAttention?: boolean; isLike?: number }> {
    return asJiedu(await whenAccepted(this.#http.get<ApiAnswer>('/api/expert/replay/info', { params: { expertId, replayId } })));
  }

  queryExpertHomeInter(pageNo: number, expertId: Id): Promise<ApiAnswer & { list?: JieduListItem[] }> {
    return whenAccepted(this.#http.get(path`/api/expertHome/630/interpretation/${pageNo}`, { params: { expertId } }));
  }

  /** Opens the feed on a list that the screen holds. */
  readonly toVideoPage = oneAtATime(async (expertId: Id, replayList: readonly JieduListItem[], index: number, pn?: number) => {
    this.pageParamsTemp = { replayList, pn: pn ?? 1, index };
    await this.#nav.push('VideoReplayList', { expertId, pageType: HELD_LIST });
    this.pageParamsTemp = {};
  });

  async toVideoPage2(id: Id, pageType = ONE_REPLAY): Promise<void> {
    await this.#nav.push('VideoReplayList', { id, pageType });
  }
}
