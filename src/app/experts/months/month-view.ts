import { formatDate } from '@app/core/dates/date-format';
import type { BaoYueOrder } from '@app/core/experts/push-types';

import { SetMealUseState } from './set-meal-use-state';

const STATES = ['未付费', '未使用', '使用中', '已完成'];
const MONTH = 30;

/** A monthly order with the texts of its card. */
export interface MonthView {
  order: BaoYueOrder;
  isDone: boolean;
  ordered: string;
  state: string;
  term: string;
  termName: string;
  /** Of today's matches: their number, 0 while none has come; nothing where that no longer matters. */
  today?: number;
  /** The expert's latest words, while there is something to come. */
  says?: string;
}

export function monthView(order: BaoYueOrder): MonthView {
  const { status, days = 0, createTime, toDayMatchCount = 0, replyContent } = order;
  return {
    order,
    isDone: status === SetMealUseState.sendAll.index,
    ordered: formatDate(createTime, 'MM-dd HH:mm'),
    state: STATES[status] ?? '',
    term: !days ? '-' : days < MONTH ? `${days}天` : `${Math.round(days / MONTH)}个月`,
    termName: `订购${days && days < MONTH ? '天' : '月'}数`,
    today:
      status === SetMealUseState.sendPart.index || (status === SetMealUseState.sendAll.index && toDayMatchCount > 0)
        ? toDayMatchCount
        : undefined,
    says: status === SetMealUseState.sendAll.index ? undefined : replyContent,
  };
}
