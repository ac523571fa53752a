import { fieldTypes } from '@app/core/http/typed-fields';

export const REPLY_FIELDS = fieldTypes({ numbers: [], flags: ['famousFlag', 'hasLike'] });

/** A comment of the community, or an answer to one. */
export interface SnsReplyInfo {
  id: number;
  /** Of the author, in the other product of the house. */
  memberId: number;
  author: string;
  headUrl?: string;
  vmoxLevel?: number;
  famousFlag?: boolean;
  scoreLevel?: number;
  /** As it is shown. */
  publishTime?: string;
  /** Markup. */
  content: string;
  mediaOptionList?: { path: string }[];
  likeCount?: number;
  hasLike?: boolean;
  /** Whom it answers, unless that is the first comment. */
  replyTargetId?: number;
  replyTargetName?: string;
}
