import { BASKETBALL } from '@app/core/sports/sport';
import { expertTab, PlayTypeCode } from '@app/tips';

export interface TipPlay {
  code: number;
  name: string;
}

/** What the tips of an expert's sport can be narrowed to; the first is all of them. */
export function tipPlays(qiuFlag: number | undefined, asiaDesc: string): TipPlay[] {
  if (qiuFlag === BASKETBALL)
    return [
      { code: PlayTypeCode.basketball, name: '全部' },
      { code: PlayTypeCode.basketballTwo, name: '2串1' },
      { code: PlayTypeCode.winLose, name: '胜负' },
      { code: PlayTypeCode.handicapWinLose, name: '让分胜负' },
      { code: PlayTypeCode.pointLine, name: '大小分' },
      { code: PlayTypeCode.margin, name: '胜分差' },
    ];
  return [
    { code: PlayTypeCode.football, name: '全部' },
    { code: PlayTypeCode.footballTwo, name: '2串1' },
    { code: PlayTypeCode.single, name: '单关' },
    { code: PlayTypeCode.asia, name: asiaDesc },
    { code: PlayTypeCode.goalLine, name: '大小球' },
  ];
}

/** The place of the play that a link names; of unknown ones the first. */
export const playOf = (plays: TipPlay[], gameId: string | number | undefined): number =>
  Math.max(
    0,
    plays.findIndex(({ code }) => code === expertTab(Number(gameId))),
  );
