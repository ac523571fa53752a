import { formatDate } from '@app/core/dates/date-format';

import type { DrawMoneyLog, DrawMoneyWay } from '../money-types';

export interface DrawStep {
  /** Reached, failed, or still ahead. */
  look: 'done' | 'failed' | 'ahead';
  title: string;
  lines: string[];
}

export const timeText = (time: number | string | undefined): string => formatDate(time, 'yyyy-MM-dd HH:mm');

/** How far a withdrawal has come. What is still ahead already names the outcome that it stands for. */
export function drawSteps(log: DrawMoneyLog, way: DrawMoneyWay): DrawStep[] {
  const { amount, drawInfo } = log;
  const [audit, payout] = [Number(log.auditStatus), Number(log.status)];
  const isAlipay = Number(way.drawWay) === 1;
  const wayWord = isAlipay ? '支付宝' : '银行';
  const refund = `退款${amount}元`;

  const submitted: DrawStep = { look: 'done', title: '申请提交成功，审核中', lines: [timeText(log.createTime), `扣款${amount}元`] };
  if (audit === 2) return [submitted, { look: 'failed', title: '提款审核未通过', lines: [timeText(log.auditTime), refund] }];

  const audited: DrawStep =
    audit === 1
      ? { look: 'done', title: '提款审核通过', lines: [timeText(log.auditTime)] }
      : { look: 'ahead', title: '提款审核成功', lines: ['18点前的申请，当日审核；18点后的申请，次日审核,节假日顺延'] };
  const sent: DrawStep = {
    look: payout > 0 ? 'done' : 'ahead',
    title: `款项下发${wayWord}成功`,
    lines: [payout > 0 ? timeText(log.requestTime) : '审核成功后立即下发'],
  };
  const failed = payout === 3;
  const settled: DrawStep = {
    look: payout === 2 ? 'done' : 'ahead',
    title: wayWord + (failed ? '处理失败，退款' : '处理成功，提款到账'),
    lines: [
      payout > 1 ? timeText(log.responseTime) : '48小时内到账，节假日顺延',
      ...(failed && isAlipay && drawInfo ? [drawInfo] : []),
      ...(failed ? [refund] : []),
    ],
  };
  return [submitted, audited, sent, settled];
}
