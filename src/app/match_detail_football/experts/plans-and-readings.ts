import type { ApiAnswer } from '@app/core/http/answers';
import type { PlanInfo } from '@app/tips';

import type { MatchArticleItem } from '../intelligence/intelligence';

/** An interpretation as lists carry it. */
export interface JieduListItem {
  tjInterpretationSimple: { id: number | string; title: string; lookerCount?: number; createTime?: number };
  vmoxMember?: { icon?: string; nickName?: string };
}

/** One page of a match's tips; the first page also brings its interpretations. */
export interface PlanAndJdAnswer extends ApiAnswer {
  planList?: PlanInfo[];
  interList?: JieduListItem[];
  /** How many interpretations a folded list shows. */
  showInterSize?: number;
}

export const articleOf = ({ tjInterpretationSimple, vmoxMember }: JieduListItem): MatchArticleItem => ({
  ...tjInterpretationSimple,
  icon: vmoxMember?.icon,
  nickname: vmoxMember?.nickName,
});
