import type { Id } from '@app/core/sports/sport';

/** One team in the header of a match page. */
export interface HeaderTeam {
  id?: Id;
  name: string;
  logo?: string;
  /** Its place in the table, as the sport writes it. */
  rank: string;
  /** What a tap reports. */
  report: object;
}

/** How the header shows a match. Pairs stand from left to right. */
export interface HeaderState {
  /** Click keys of the sport begin with it. */
  sport: 'zqbs' | 'lqbs';
  teams: readonly [HeaderTeam, HeaderTeam];
  /** The kick-off stands in the middle, not a score: before the match, and when it was put off or broken off. */
  isBefore: boolean;
  isPlaying: boolean;
  isFinal: boolean;
  /** What the match is at, such as "未开赛", "已完场" or "点球". */
  mark: string;
  /** The minute of play, or what is left of the period. */
  minute: string;
  /** Absent for a match that was called off. */
  score?: HeaderScore;
  /** The scores of its parts. */
  parts: readonly { name: string; goals: string; isLive?: boolean }[];
  /** There is nothing to watch: the match was called off. */
  hasNoMedia?: boolean;
  /** What the folded header has between the teams; the kick-off when absent, nothing when empty. */
  small?: string;
  /** From this many characters on a team's name is drawn small. */
  longName: number;
}

export interface HeaderScore {
  goals: readonly [number, number];
  /** The place of the side with fewer. */
  behind?: 0 | 1;
}

export const headerScore = (goals: readonly [number, number]): HeaderScore => ({
  goals,
  behind: goals[0] === goals[1] ? undefined : goals[0] < goals[1] ? 0 : 1,
});
