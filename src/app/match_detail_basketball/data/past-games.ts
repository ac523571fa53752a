import { DAY } from '@app/core/dates/spans';
import type { SportsMatch } from '@app/core/sports/match-row';
import type { Id } from '@app/core/sports/sport';

/** A game in the analysis lists: played, or still to come. */
export interface BkAnalysisMatch extends SportsMatch {
  matchDate: string;
  leagueName: string;
  /** Days between this match and a game to come. */
  afterDay?: Id;
  backToBackTwo?: boolean;
  backToBackThree?: boolean;
}

/** Games with their counts: for the home team in meetings, for the team itself in its form. */
export interface BkFightInfo {
  matchVos?: BkAnalysisMatch[];
  /** Won, lost. */
  resultStat?: readonly Id[];
  /** Against the spread: won, push, lost. */
  letResultStat?: readonly Id[];
  /** Against the total: over, push, under. */
  bigsmallResultStat?: readonly Id[];
  /** Averages: scored, conceded, together. */
  scoreStat?: readonly (number | string)[];
}

/** Whole percent, as texts. */
export interface BkFightShares {
  fightNum: number;
  per1: string;
  per2: string;
  per3: string;
  loseNumberPer: string;
}

/** The block with its shares; unchanged without games. A push counts as a game. */
export function buildFightInfo(info: BkFightInfo): BkFightInfo & Partial<BkFightShares> {
  if (!info.matchVos?.length) return info;
  const [resultStat = [], letResultStat = [], bigsmallResultStat = []] = [info.resultStat, info.letResultStat, info.bigsmallResultStat].map(
    (counts = []) => counts.map(count => Number(count) || 0),
  );
  const sumOf = (counts: readonly number[]): number => counts.reduce((sum, count) => sum + count, 0) || 1;
  const share = (counts: readonly number[], place = 0): string => String(Math.round((100 * (counts[place] ?? 0)) / sumOf(counts)));
  return {
    ...info,
    resultStat,
    letResultStat,
    bigsmallResultStat,
    fightNum: sumOf(resultStat),
    per1: share(resultStat),
    loseNumberPer: share(resultStat, 1),
    per2: share(letResultStat),
    per3: share(bigsmallResultStat),
  };
}

const TIGHT_LEAGUES: readonly unknown[] = ['NBA', 'WNBA'];

/** Marks the latest of games on two or three days in a row, where leagues play so. The latest game comes first. */
export function dealBackToBack<Row extends BkAnalysisMatch>(rows: readonly Row[], match: { leagueName?: string }): Row[] {
  if (!TIGHT_LEAGUES.includes(match.leagueName)) return [...rows];
  const days = rows.map(({ matchDate }) => Date.parse(matchDate.slice(0, 10)));
  const isApart = (place: number, count: number): boolean => (days[place] ?? NaN) - (days[place + count] ?? NaN) === count * DAY;
  // Games of a run of three are no pairs as well.
  const inThree = rows.map((_, place) => [place, place - 1, place - 2].some(first => first >= 0 && isApart(first, 2)));
  return rows.map((row, place) => ({
    ...row,
    backToBackThree: isApart(place, 2),
    backToBackTwo: !inThree[place] && isApart(place, 1),
  }));
}
