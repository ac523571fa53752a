/*
 * Derives the steps of an application from the times at which things happened. A later step counts
 * only if those before it are done, even when its own time is there.
 */
import type { ExpertApplyResult } from './apply-types';

export interface ApplyStep {
  state: 'done' | 'failed' | 'pending';
  title: string;
  lines: string[];
}

const CONDITIONS = '当月在实验室发推荐≥30个、返奖率≥100%且发单天数≥15天即可成为战绩红人，发布付费推荐获得高达30%分成收益';

/** How far an application has come. After a failed first review there are no further steps. */
export function applySteps(result: ExpertApplyResult): ApplyStep[] {
  const { applyTime = '', passFirstCheckTime, notPassCheckTime, cancelReason = '', firstPublishPlanTime, beFormalExpertTime } = result;
  const sent: ApplyStep = { state: 'done', title: '申请提交成功，审核中', lines: [applyTime] };
  // A passed review outweighs a failed one, so with both times the application goes on.
  if (!passFirstCheckTime && notPassCheckTime) {
    return [sent, { state: 'failed', title: '初审未通过', lines: [cancelReason, notPassCheckTime] }];
  }

  const hasPublished = !!passFirstCheckTime && !!firstPublishPlanTime;
  // Holds the time of the refusal, not true, because it is shown as the line of the failed step.
  // Having become an expert outweighs it.
  const refused = hasPublished && !beFormalExpertTime && result.notPassFormalExpertCheckTime;
  return [
    sent,
    step('初审通过，获得发布免费推荐资格', passFirstCheckTime, '1-3个工作日内审核，请耐心等待'),
    step('在实验室发布推荐', hasPublished && firstPublishPlanTime, '审核成功后即可发推荐单到实验室'),
    refused
      ? { state: 'failed', title: '未达到红人条件，申请红人失败', lines: [refused] }
      : step('成为战绩红人', hasPublished && beFormalExpertTime, CONDITIONS),
  ];
}

/**
 * A time makes the step done and is its line; false, undefined or an empty text leaves it pending
 * with the waiting text.
 */
const step = (title: string, time: string | false | undefined, waiting: string): ApplyStep => ({
  state: time ? 'done' : 'pending',
  title,
  lines: [time || waiting],
});
