/** A message of the news and the community: an article, a replay, an interpretation, a post. */
export interface SnsMsgInfo {
  id: number;
  /** Of what the message leads to. */
  oid: number;
  msgType: number;
  /** 4 a video interpretation. */
  modelType?: number;
  /** 1 an article, 2 a video replay. */
  replayType?: number;
  memberId: number | string;
  title?: string;
  summary?: string;
  author?: string;
  icon?: string;
  createTime?: number;
  timeForShow?: string;
  clickCount?: number;
  /** 1 a large picture, 2 one at the side, 3 a strip of them. */
  coverType?: number;
  thumbnailPaths?: string[];
  videoCoverUrl?: string;
  videoSecond?: number;
}
