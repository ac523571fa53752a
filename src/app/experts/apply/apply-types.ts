import type { ApiAnswer } from '@app/core/http/answers';

/** When each step of an application happened; a step without its time hasn't. */
export interface ExpertApplyResult {
  applyTime?: string;
  passFirstCheckTime?: string;
  notPassCheckTime?: string;
  cancelReason?: string;
  firstPublishPlanTime?: string;
  beFormalExpertTime?: string;
  notPassFormalExpertCheckTime?: string;
}

export interface ExpertApplyStatus extends ApiAnswer {
  realName?: string;
  certNo?: string;
  /** 2, 4 and 6: refused, and the member may apply again. */
  applyProgress?: number;
  expertApplyResult: ExpertApplyResult;
}
