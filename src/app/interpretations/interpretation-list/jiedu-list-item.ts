/** A row of a list of interpretations. Times are milliseconds. */
export interface JieduListItem {
  tjInterpretationSimple: JieduSimple;
  vmoxMember?: { icon?: string; nickName?: string };
  tjExpertInfo?: { memberId: number; duanType?: number; commentScore?: number };
  leagueScore?: { record?: string; lhcount?: number; d30WinRatio?: number; d30ProfitRatio?: number };
  raceList?: JieduRaceItem[];
}

export interface JieduSimple {
  id: number;
  title: string;
  shortDesc?: string;
  /** Coins; 0 is free. */
  price: number;
  /** 0 on sale; later states have a text of their own. */
  raceStatus: number;
  raceStatusDesc?: string;
  minRaceMatchTime?: number;
  createTime?: number;
  gameId?: number;
  gameDesc?: string;
  issueNo?: string;
  /** 2 hit, 1 missed. */
  winStatus?: number;
  lookerCount?: number;
  notWinRefund?: boolean | number;
  vmoxMemberId: number;
}

export interface JieduRaceItem {
  /** 2 and 7: the guests come first. */
  raceType: number;
  status: number;
  /** Such as "2:1". */
  wholeScore?: string;
  matchShortName?: string;
  matchName?: string;
  homeTeam: string;
  guestTeam: string;
}
