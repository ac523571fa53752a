import type { ApiAnswer } from '../http/answers';
import { fieldTypes } from '../http/typed-fields';

/** Of experts' heads, and of the rows of their lists. */
export const EXPERT_FIELDS = fieldTypes({
  numbers: [
    ...['memberId', 'expertMemberId', 'level', 'expertLevel', 'qiuFlag', 'duanType', 'commentScore', 'd30WinRatio', 'lhcount'],
    ...['attentionMe', 'attentionOther', 'attentionSum', 'periodInterCount', 'interCount', 'totalCount', 'nextPage'],
  ],
  flags: ['attention', 'baoyue', 'hasNext'],
});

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
