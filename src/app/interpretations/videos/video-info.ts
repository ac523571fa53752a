import type { ApiAnswer } from '@app/core/http/answers';

import type { Flag, ZxJieduItem } from '../jiedu-info';

/** An interpretation that an expert speaks into a camera. */
export interface VideoJieduInfo {
  id: number;
  title?: string;
  shortDesc?: string;
  icon?: string;
  /** One id to follow him and for his lists, one for his page. */
  expertId: number;
  vmoxMemberId: number;
  expertName?: string;
  expert_description?: string;
  videoUrl?: string;
  videoSecond?: number;
  videoCoverUrl?: string;
  price?: number;
  lookerCount?: number;
  createTime?: number;
}

export interface VideoJdVideoRow {
  id: number;
  title?: string;
  shortDesc?: string;
  videoCoverUrl?: string;
  lookerCount?: number;
}

/** A text that an expert sells beside his videos. */
export interface VideoJdItem extends ZxJieduItem {
  /** The price comes back when it misses. */
  notWinRefund?: Flag;
}

export interface VideoExpertInfo extends ApiAnswer {
  memberId: number;
  zenqoMemberId?: number;
  nickName?: string;
  bigIcon?: string;
  icon?: string;
  describe?: string;
  /** Fans. */
  attentionMeCount?: number;
  isAttention?: boolean;
  expertDuanType?: number;
  qiuFlag?: number;
}
