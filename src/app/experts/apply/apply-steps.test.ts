/*
 * Checks the states that applySteps gives for six applications, from one just sent to one that
 * made an expert. Titles and lines are not compared, so their wording can change freely.
 */
import { applySteps } from './apply-steps';
import type { ExpertApplyResult } from './apply-types';

/**
 * The code under test looks at whether a time is there, not at its value or order, so any text
 * would do.
 */
const [passed, published, became, refused] = ['03-02', '03-05', '04-01', '04-02'];

it.each<[name: string, result: ExpertApplyResult, states: string[]]>([
  ['only sent', {}, ['done', 'pending', 'pending', 'pending']],
  [
    'a passed review wins over a failed one',
    { passFirstCheckTime: passed, notPassCheckTime: passed },
    ['done', 'done', 'pending', 'pending'],
  ],
  ['nothing follows a failed review', { notPassCheckTime: passed, cancelReason: '照片不清晰' }, ['done', 'failed']],
  [
    'nobody is an expert before his first tip',
    { passFirstCheckTime: passed, beFormalExpertTime: became },
    ['done', 'done', 'pending', 'pending'],
  ],
  [
    'refused in the end',
    { passFirstCheckTime: passed, firstPublishPlanTime: published, notPassFormalExpertCheckTime: refused },
    ['done', 'done', 'done', 'failed'],
  ],
  [
    'an expert',
    { passFirstCheckTime: passed, firstPublishPlanTime: published, beFormalExpertTime: became },
    ['done', 'done', 'done', 'done'],
  ],
])('%s', (_, result, states) => {
  // The whole list is compared, so its length counts: the failed review must give two steps and
  // not four.
  expect(applySteps(result).map(({ state }) => state)).toEqual(states);
});
