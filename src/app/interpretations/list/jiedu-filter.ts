/** What the list of interpretations is chosen by. All of it travels. */
export interface JieduListFilter {
  /** 0 not started, 1 in play, 2 finished. */
  raceStatus: number;
  /** 1 all, 2 paid, 3 free. */
  amountMode: number;
  /** 0 all, 1 ordinary ones, 2 those completed shortly before the match. */
  publishType: number;
  /** Published, not published, withdrawn; "0" stands for all of them. */
  improvStatus: Record<'0' | '1' | '2' | '3', boolean>;
  notWinRefund: boolean;
  ownBuyAmount: boolean;
  /** 10 by hits, 2 by readers. */
  sortType: number;
  /** The issue of the lottery tab that was shown last. */
  lotteryNow: number | string;
  /** The chosen issues are still being played. */
  lotteryTodaySFC: boolean;
  lotteryTodayR9: boolean;
  /** 0 all, 1 football, 2 basketball, 3 the fourteen matches, 4 any nine of them, 5 single matches. */
  raceType: number;
  issueNoSFC: number | string;
  issueNoR9: number | string;
}

export const FOURTEEN = 3;
export const NINE = 4;
export const isLotteryTab = (raceType: number): boolean => raceType === FOURTEEN || raceType === NINE;

export const RACE_TABS = [
  { raceType: 0, label: '全部', key: 'zjjdjhy-qbtab' },
  { raceType: 1, label: '足球', key: 'zjjdjhy-zqtab' },
  { raceType: 2, label: '篮球', key: 'zjjdjhy-lqtab' },
  { raceType: FOURTEEN, label: '十四场', key: 'zjjdjhy-ssctab' },
  { raceType: NINE, label: '任选9', key: 'zjjdjhy-rx9tab' },
  { raceType: 5, label: '单场', key: 'zjjdjhy-qbtab' },
];

export const SORTS = [
  { sortType: 10, label: '命中率', key: 'zjjdjhy-qbzql' },
  { sortType: 2, label: '人气', key: 'zjjdjhy-qbrq' },
];

export const firstFilter = (raceType: number, notWinRefund: boolean): JieduListFilter => ({
  raceStatus: 0,
  amountMode: 1,
  publishType: 0,
  improvStatus: { 0: false, 1: true, 2: true, 3: false },
  notWinRefund,
  ownBuyAmount: false,
  sortType: 10,
  lotteryNow: 0,
  lotteryTodaySFC: false,
  lotteryTodayR9: false,
  raceType,
  issueNoSFC: 0,
  issueNoR9: 0,
});

/** The states as the server reads them: numbers for all, else the marked ones as texts. */
export function toRequest({ improvStatus, ...filter }: JieduListFilter): object {
  const marked = Object.entries(improvStatus).flatMap(([state, isOn]) => (isOn ? [state] : []));
  return { ...filter, improvStatus: improvStatus[0] ? [1, 2, 3] : marked };
}

/** "0" clears the others, and any other clears it. */
export function toggleState(states: JieduListFilter['improvStatus'], state: '0' | '1' | '2' | '3'): JieduListFilter['improvStatus'] {
  if (state === '0') return { 0: true, 1: false, 2: false, 3: false };
  return { ...states, 0: false, [state]: !states[state] };
}

export const issueOf = ({ raceType, issueNoSFC, issueNoR9 }: JieduListFilter): number | string =>
  raceType === FOURTEEN ? issueNoSFC : issueNoR9;

export const withIssue = (filter: JieduListFilter, issueNo: string, isLive: boolean): JieduListFilter => ({
  ...filter,
  lotteryNow: issueNo,
  ...(filter.raceType === FOURTEEN ? { issueNoSFC: issueNo, lotteryTodaySFC: isLive } : { issueNoR9: issueNo, lotteryTodayR9: isLive }),
});
