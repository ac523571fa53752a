/** An insider's report on one match. */
export interface BrokeNewsItem {
  title: string;
  createTime: number;
  content: string;
  image?: string;
  /** 0 everyone may read it, 1 only members. */
  showInfo?: number;
}
