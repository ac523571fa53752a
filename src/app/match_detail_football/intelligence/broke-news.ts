import type { ApiAnswer } from '@app/core/http/answers';

/** An insider's report on one match. */
export interface BrokeNewsItem {
  title: string;
  createTime: number;
  content: string;
  image?: string;
  /** 0 everyone may read it, 1 only members. */
  showInfo?: number;
}

/** The same in the list of all reports, with its match. */
export interface BrokeNewsReport extends BrokeNewsItem {
  /** 1 football, 2 basketball. */
  qiuFlag: number;
  fixId: number | string;
  matchNo?: string;
  leagueName: string;
  matchTime: number;
  /** 1 in play, 2 finished. */
  matchStatus: number;
  homeTeam: string;
  homeLogo?: string;
  guestTeam: string;
  guestLogo?: string;
  /** 0 everyone may read it; otherwise only members until the match is over. */
  userType: number;
}

export interface BrokeNewsAnswer extends ApiAnswer {
  list?: BrokeNewsReport[];
  /** How many matches each day has, by names such as "3月5日". */
  dateMap?: Record<string, number | undefined>;
  /** The user may read everything. */
  isVip?: boolean;
  hasNext?: boolean;
  img?: string;
}
