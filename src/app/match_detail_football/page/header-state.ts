import { formatDate } from '@app/core/dates/date-format';
import { FT_MATCH_STATUS, MatchStatus } from '@app/core/sports/match-status';

import type { FtMatchDetail } from '../ft-match-detail';

/** How the header shows a match. */
export interface HeaderState {
  /** The kick-off stands in the middle, not a score: before the match, and when it was put off or broken off. */
  isBefore: boolean;
  isPlaying: boolean;
  isFinal: boolean;
  /** What the match is at, such as "未开赛", "已完场" or "点球". */
  mark: string;
  /** The minute of play. */
  minute: string;
  /** Absent for a match that was called off. */
  score?: { goals: readonly [number, number]; behind?: 'home' | 'away' };
  /** The scores of its parts, in brackets. */
  parts: { name: string; goals: string; isLive: boolean }[];
  /** From this many characters on a team's name is drawn small. */
  longName: number;
}

const CALLED_OFF = 4;
const PENALTIES = 9;

export function headerState(match: FtMatchDetail): HeaderState | undefined {
  const { matchStatus: status, wholeScore, halfScore, timeScore, penaltyScore, haveJs, score } = match;
  if (status === undefined) return undefined;
  const isPlaying = MatchStatus.matching(status);
  const isFinal = MatchStatus.matchComplete(status);
  const isOff = status === CALLED_OFF;
  const isBefore = MatchStatus.beforeMatch(status) || (MatchStatus.matchCancel(status) && !isOff);
  const state = { isBefore, isPlaying, isFinal, minute: '', parts: [], longName: isBefore ? 5 : 7 };
  if (isBefore || isOff || !wholeScore) return { ...state, mark: FT_MATCH_STATUS[status] ?? '' };

  const [home, away] = wholeScore;
  const goals = (part: readonly number[] | undefined): string => `[${part?.join('-') ?? ''}]`;
  const parts = [{ name: '半', goals: goals(halfScore), isLive: false }];
  if (haveJs && score?.[2]) parts.push({ name: '加时', goals: goals(timeScore), isLive: false });
  if (score?.[3]) parts.push({ name: '点', goals: goals(penaltyScore), isLive: isPlaying });
  return {
    ...state,
    mark: isFinal || status === PENALTIES ? (FT_MATCH_STATUS[status] ?? '') : '',
    minute: isPlaying ? minuteText(match.elapsedTime) : '',
    score: { goals: wholeScore, behind: home === away ? undefined : home < away ? 'home' : 'away' },
    parts,
  };
}

function minuteText(elapsed: number | string | undefined): string {
  const text = String(elapsed ?? '');
  return !text || text.includes('比赛中') ? text : `${text}'`;
}

export const kickOff = (match: FtMatchDetail): string => formatDate(match.matchTime, 'MM-dd HH:mm');
