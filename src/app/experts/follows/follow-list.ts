/*
 * Turns a function that loads one page of members into a paged list, with rows told apart by `id`
 * or, where that is missing, by `expertMemberId`.
 */
import { EXPERT_FIELDS } from '@app/core/experts/expert-info';
import { withTypes } from '@app/core/http/typed-fields';
import { PagedList } from '@app/core/lists/paged-list';
import type { PageRecord } from '@app/core/user-center/records';

import type { FollowEntry } from './follow-entry';

interface FollowPage extends PageRecord<FollowEntry> {
  totalCount?: number;
}

/** A paged list of members, with their number in `head().total`. */
export function followList(load: (page: number) => Promise<PageRecord<FollowEntry> | undefined>) {
  return new PagedList(
    async page => {
      // No answer at all counts as a page without rows and a total of 0.
      const { dataList = [], hasNext, totalCount = 0 }: FollowPage = withTypes((await load(page)) ?? {}, EXPERT_FIELDS);
      return { rows: dataList, hasNext, total: totalCount };
    },
    { idOf: ({ id, expertMemberId }) => id ?? expertMemberId },
  );
}
