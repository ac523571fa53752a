/** What a tip is played as: `gameId` of tips and plays, `playType` of requests, the tab of an expert's page. */
export const PlayTypeCode = {
  football: 407,
  footballSingle: 405,
  winDrawLose: 4071,
  goals: 4072,
  score: 4073,
  halfFull: 4074,
  footballTwo: 4075,
  handicapWinDrawLose: 4076,
  asia: 4078,
  goalLine: 4079,
  /** 4071 and 4076 together. */
  single: 4171,
  basketball: 406,
  winLose: 4061,
  handicapWinLose: 4062,
  margin: 4063,
  pointLine: 4064,
  basketballTwo: 4065,
} as const;

/** Of tips on one match. */
export const PLAY_NAMES = {
  4061: '胜负',
  4062: '让分胜负',
  4063: '胜分差',
  4064: '大小分',
  4071: '胜平负',
  4076: '让球胜平负',
  4078: '让球',
  4079: '大小球',
};

const FOOTBALL_GAMES = [405, 407, 4051, 4071, 4075, 4076, 4078, 4079, 4171];
const BASKETBALL_GAMES = [406, 4061, 4062, 4063, 4064, 4065];
const FOOTBALL_PLAYS = [407, 4071, 4072, 4073, 4074, 4075, 4076, 4077, 4078, 4079, 4171];

export function sportWord(gameId: number | string | undefined): string {
  const code = Number(gameId);
  return FOOTBALL_GAMES.includes(code) ? '足球' : BASKETBALL_GAMES.includes(code) ? '篮球' : '';
}

/** The tab of the expert's page that shows tips of this kind. */
export function expertTab(gameId: number, passType?: number): number {
  if (passType === 2) return FOOTBALL_PLAYS.includes(gameId) ? PlayTypeCode.footballTwo : PlayTypeCode.basketballTwo;
  return gameId === PlayTypeCode.winDrawLose || gameId === PlayTypeCode.handicapWinDrawLose ? PlayTypeCode.single : gameId;
}
