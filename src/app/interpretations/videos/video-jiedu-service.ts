import { inject, Injectable } from '@angular/core';

import type { ApiAnswer } from '@app/core/http/answers';
import { AppHttp } from '@app/core/http/app-http';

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

/** Interpretations that experts speak into a camera. */
@Injectable({ providedIn: 'root' })
export class VideoJieduService {
  readonly #http = inject(AppHttp);

  queryAllVideoZmtList(pageNo: number, lovelyMemberIds?: string): Promise<ApiAnswer & { data?: AllVideoJdItem[]; hasNext?: boolean }> {
    return this.#http.get('/api/videoJd/query/all/video/zmtList', { params: { pageNo, lovelyMemberIds } });
  }
}
