/** Past matches of one team or of two, and how they ended: for the team, against the handicap, over or under the goal line. */
export interface FightInfo<Row = unknown> {
  list?: Row[];
  winNumber?: number;
  drawNumber?: number;
  loseNumber?: number;
  winPlateNum?: number;
  goPlateNum?: number;
  losePlateNum?: number;
  bigBallNum?: number;
  goBigSmallNum?: number;
  smallBallNum?: number;
}

/** Whole percent, as texts; `per1` to `per3` are the shares of wins, handicap wins and matches over the line. */
export interface FightShares {
  fightNum: number;
  winNumberPer: string;
  drawNumberPer: string;
  loseNumberPer: string;
  winPlateNumPer: string;
  bigBallNumPer: string;
  per1: string;
  per2: string;
  per3: string;
}

/** The record with its shares; unchanged without matches. */
export function buildFightInfo<Info extends FightInfo>(info: Info): Info & Partial<FightShares> {
  if (!info.list?.length) return info;
  const sum = (...counts: (number | undefined)[]): number => counts.reduce<number>((total, count) => total + Number(count ?? 0), 0) || 1;
  const share = (count: number | undefined, total: number): string => (((count ?? 0) / total) * 100).toFixed();
  const fightNum = sum(info.winNumber, info.drawNumber, info.loseNumber);
  const winNumberPer = share(info.winNumber, fightNum);
  const winPlateNumPer = share(info.winPlateNum, sum(info.winPlateNum, info.goPlateNum, info.losePlateNum));
  const bigBallNumPer = share(info.bigBallNum, sum(info.bigBallNum, info.goBigSmallNum, info.smallBallNum));
  return {
    ...info,
    fightNum,
    winNumberPer,
    drawNumberPer: share(info.drawNumber, fightNum),
    loseNumberPer: share(info.loseNumber, fightNum),
    winPlateNumPer,
    bigBallNumPer,
    per1: winNumberPer,
    per2: winPlateNumPer,
    per3: bigBallNumPer,
  };
}
