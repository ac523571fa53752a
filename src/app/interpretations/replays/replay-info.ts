import type { ApiAnswer } from '@app/core/http/answers';

import type { JieduListItem } from '../interpretation-list/jiedu-list-item';

/** What an expert says after a match: a text, a video or both. */
export interface ReplayInfo {
  id: number;
  title?: string;
  summary?: string;
  /** Markup. */
  content?: string;
  /** The kind of news; 6009 looks back on one of the expert's interpretations. */
  typeId?: number;
  videoUrl?: string;
  videoSecond?: number;
  videoCoverUrl?: string;
  clickCount?: number;
  likeCount?: number;
  /** As it is shown. */
  createTime?: string;
  createTimestamp?: number;
}

/** One id for his pages, the other to follow him. */
export interface ReplayAuthor {
  vmoxMemberId: number;
  zenqoMemberId: number;
  nickName: string;
  icon?: string;
}

/** The interpretation that a replay looks back on. */
export interface ReplayedInterpretation {
  id?: number;
  createTime?: number;
  raceType?: number;
  issueNo?: string;
  raceStatus?: number;
  raceStatusDesc?: string;
}

export interface ReplayDetail extends ApiAnswer {
  expertReplayDetail?: ReplayInfo;
  memberInfo?: ReplayAuthor;
  /** Others of the expert's interpretations. */
  jieduList?: JieduListItem[];
  interpretation?: ReplayedInterpretation;
}
