import { inject, Injectable } from '@angular/core';

import { accepted, type ApiAnswer } from '../http/answers';
import { AppHttp } from '../http/app-http';
import { withTypes } from '../http/typed-fields';

import { EXPERT_FIELDS, type ExpertInfo } from './expert-info';

/** What experts show of themselves. Callers name the type of their rows. */
@Injectable({ providedIn: 'root' })
export class ExpertService {
  readonly #http = inject(AppHttp);

  /** By the member id, or by his id in the other product of the house. */
  async queryExpertHomeInfoFor650(memberId: string | number | undefined, zenqoMemberId?: string | number): Promise<ExpertInfo> {
    const answer = await this.#http.get<ExpertInfo>('/api/expertHome/info', { params: { memberId, zenqoMemberId } });
    return withTypes(accepted(answer), EXPERT_FIELDS);
  }

  /** His private interpretations on sale. */
  async queryExpertReplayJieduList<PaidText>(expertId: string | number, pageNo: number, pageSize: number): Promise<PaidText[]> {
    const answer = await this.#http.get<ApiAnswer & { list?: PaidText[] }>('/api/query/expert/zx/jieduList', {
      params: { expertId, pageNo, pageSize },
    });
    return accepted(answer).list ?? [];
  }
}
