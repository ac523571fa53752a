import type { ApiAnswer } from '@app/core/http/answers';
import type { JieduListItem } from '@app/interpretations';
import type { PlanInfo } from '@app/tips';

/** One page of a match's tips; the first page also brings its interpretations. */
export interface PlanAndJdAnswer extends ApiAnswer {
  planList?: PlanInfo[];
  interList?: JieduListItem[];
  /** How many interpretations a folded list shows. */
  showInterSize?: number;
}
