import type { Id } from '@app/core/sports/sport';

/** One line of a team's standings. */
export interface BkRankVo {
  allMatch?: number;
  win?: number;
  lose?: number;
  avgScore?: number;
  avgLoseScore?: number;
  /** Games behind the first team. */
  winGap?: Id;
  rank?: Id;
  winRate?: Id;
}

type Lines = Partial<Record<`${'home' | 'away'}${'' | 'Home' | 'Away' | 'Six'}RankVo`, BkRankVo | null>>;

export interface BkStandings extends Lines {
  awayTeamLeagueName?: string;
  cupRankList?: BkCupRankRow[] | null;
}

export interface BkCupRankRow {
  id: Id;
  teamRank?: Id;
  nameCn: string;
  win: number;
  lose: number;
  avgWin?: number;
  avgLose?: number;
}

/** A team's games against the teams of a conference. */
export interface BkVsRecord {
  /** 1 the eastern, others the western; empty without conferences. */
  vsTeamPart?: Id | null;
  vsWin?: number;
  vsLose?: number;
  vsMatchIdList?: Id[];
}

export const conference = (part: Id | null | undefined): string => (Number(part) === 1 ? '东部' : '西部');

/** At most one decimal. */
const points = (value: number | undefined): string => (value === undefined ? '-' : String(Math.round(value * 10) / 10));

/** A team's lines as the table shows them; the last six games have no rank. Nothing for a team without a place. */
export function standingsRows(standings: BkStandings, side: 'home' | 'away') {
  const lines = [
    ['全部', standings[`${side}RankVo`]],
    ['主场', standings[`${side}HomeRankVo`]],
    ['客场', standings[`${side}AwayRankVo`]],
    ['近6场', standings[`${side}SixRankVo`]],
  ] as const;
  if (!lines[0][1]) return [];
  return lines.flatMap(([name, line], place) => {
    const isSix = place === 3;
    if (!line || (!line.rank && !isSix)) return [];
    const { allMatch, win, lose, winGap, rank, winRate } = line;
    return {
      name,
      cells: [allMatch, `${win ?? 0}/${lose ?? 0}`, `${points(line.avgScore)}/${points(line.avgLoseScore)}`, winGap],
      rank: isSix ? '' : rank,
      winRate: `${winRate ?? 0}%`,
    };
  });
}
