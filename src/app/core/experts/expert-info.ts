import type { ApiAnswer } from '../http/answers';

/** The head of an expert's page. */
export interface ExpertInfo extends ApiAnswer {
  memberId: number;
  zenqoId?: number;
  nickName: string;
  icon?: string;
  level?: number;
  qiuFlag?: number;
  duanType?: number;
  describe?: string;
  /** He can be ordered by the month. */
  baoyue?: boolean;
  /** The user follows him. */
  attention?: boolean;
  attentionMe?: number;
  attentionOther?: number;
  commentScore?: number;
  /** Such as "近10中8". */
  record?: string;
  lhcount?: number;
  d30WinRatio?: number;
}
