/** Someone in a list of follows or fans. */
export interface FollowEntry {
  /** His id in the other product of the house. */
  id?: number;
  expertMemberId?: number;
  nickName: string;
  icon?: string;
  expertDesc?: string;
  /** 0 no expert, 4 sells interpretations, 14 does it in videos. */
  expertLevel: number;
  qiuFlag?: number;
  /** The user follows him. */
  attention: boolean;
  /** His fans; the second count stands in where the first is missing. */
  attentionMe?: number;
  attentionSum?: number;
  /** What a ranking counts, in its place. */
  figure?: string;
  /** Interpretations of three months, and those on sale. */
  periodInterCount?: number;
  interCount?: number;
}
