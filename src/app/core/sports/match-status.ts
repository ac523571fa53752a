import { GameType } from './game-type';

export const FT_MATCH_STATUS: Readonly<Record<string | number, string | undefined>> = {
  0: '未开赛',
  1: '比赛中',
  11: '比赛中-上',
  12: '比赛中-下',
  13: '比赛中-加时',
  14: '比赛中-中场',
  2: '已完场',
  3: '比赛中断',
  4: '比赛取消',
  5: '比赛删除',
  6: '未知状态',
  7: '腰斩',
  8: '推迟',
  9: '点球',
};

export const BK_MATCH_STATUS: Readonly<Record<string | number, string | undefined>> = {
  0: '未开赛',
  1: '第一节',
  2: '第二节',
  3: '第三节',
  4: '第四节',
  5: '加时1',
  6: '加时2',
  7: '加时3',
  8: '加时4',
  9: '加时5',
  10: '加时6',
  11: '加时7',
  12: '加时8',
  50: '中场',
  '-1': '已完场',
  '-2': '待定',
  '-3': '中断',
  '-4': '取消',
  '-5': '推迟',
  '-10': '删除',
  '-11': '未知',
};

/** Why a match isn't played, such as "比赛取消"; nothing for others. */
export const unplayedText = (status: Status, gameType?: unknown): string =>
  (MatchStatus.matchCancel(status, gameType) && (GameType.isBasketball(gameType) ? BK_MATCH_STATUS : FT_MATCH_STATUS)[status ?? '']) || '';

type Status = number | string | null | undefined;

const BK_HALF_TIME = 50;

/** The minute of a football match; a break is named by a word. */
export const minuteText = (minute: number | string = ''): string => (/^\d/.test(String(minute)) ? `${minute}'` : String(minute));

/** A basketball match as it stands, such as "第二节 04:10". */
export const bkStatusText = (status: Status, remainTime = ''): string =>
  `${BK_MATCH_STATUS[status ?? ''] ?? ''} ${Number(status) === BK_HALF_TIME ? '' : remainTime}`.trim();

const FT_IN_PLAY: readonly unknown[] = [1, 9, 11, 12, 13, 14];
const FT_CANCELLED: readonly unknown[] = [3, 4, 5, 6, 7, 8];

const oneOf = (status: Status, gameType: unknown, football: number, basketball: number): boolean =>
  String(status) === String(GameType.isBasketball(gameType) ? basketball : football);

/** Tests of a status code by the rules of its sport; without a game type by those of football. */
export const MatchStatus = {
  /** In play, breaks included. In football a status sent as text never counts. */
  matching: (status: Status, gameType?: unknown): boolean =>
    GameType.isBasketball(gameType) ? parseInt(String(status)) >= 1 : FT_IN_PLAY.includes(status),

  beforeMatch: (status: Status, gameType?: unknown): boolean => oneOf(status, gameType, 0, 0),

  /** Cancelled, put off or broken off. In football a status sent as text never counts. */
  matchCancel: (status: Status, gameType?: unknown): boolean =>
    GameType.isBasketball(gameType) ? parseInt(String(status)) < -1 : FT_CANCELLED.includes(status),

  matchComplete: (status: Status, gameType?: unknown): boolean => oneOf(status, gameType, 2, -1),

  matchMidfield: (status: Status, gameType?: unknown): boolean => oneOf(status, gameType, 14, 50),
};

/** A football status as match rows show it. */
export interface MatchStatusInfo {
  desc: string;
  shortDesc: string;
  /** 0 not started or off, 1 running, 2 finished. */
  value: 0 | 1 | 2;
}

const NOT_STARTED: MatchStatusInfo = { desc: '未开赛', shortDesc: '未开', value: 0 };

const SHORT: Readonly<Record<number, [shortDesc: string, value: 0 | 1 | 2] | undefined>> = {
  1: ['赛中', 1],
  2: ['完场', 2],
  3: ['中断', 1],
  4: ['取消', 0],
  5: ['删除', 0],
  7: ['腰斩', 0],
  8: ['推迟', 0],
  9: ['点球', 1],
  11: ['赛中', 1],
  12: ['赛中', 1],
  13: ['加时', 1],
  14: ['中场', 1],
};

export function convertMatchStatus(status: unknown): MatchStatusInfo {
  const short = typeof status === 'number' ? SHORT[status] : undefined;
  return short ? { desc: FT_MATCH_STATUS[status as number] ?? '', shortDesc: short[0], value: short[1] } : NOT_STARTED;
}
