/*
 * Turns a football match into what a view draws: two sides with goals, a state, and texts for
 * status and stage. The state is derived first, because it decides whether goals or dashes are
 * shown.
 */
import type { SportsMatch } from '@app/core/sports/match-row';
import { MatchStatus } from '@app/core/sports/match-status';
import { FOOTBALL } from '@app/core/sports/sport';

export interface CupMatch extends SportsMatch {
  groupName?: string;
}

export interface CupMatchView {
  match: CupMatch;
  sides: { name: string; logo?: string; goals: string }[];
  state: 'live' | 'final' | 'open';
  status: string;
  stage: string;
}

/**
 * A status that is not listed, such as 5, gets an empty text from cupMatchView.
 */
const STATUS: Record<number, string> = {
  0: '未开赛',
  1: '比赛中',
  2: '已完场',
  3: '比赛中断',
  7: '腰斩',
  8: '推迟',
  9: '点球',
  11: '比赛中',
  12: '比赛中',
  13: '比赛中',
  14: '中场',
};
const GROUP_STAGE = ['小组赛', '分组赛'];

/**
 * Also tells the cup block which matches need no more live scores.
 */
export const isOver = ({ status }: CupMatch): boolean => MatchStatus.matchComplete(status, FOOTBALL);

/**
 * Status 9 with the scores 0:0 and 1:1 gives live and the goals 1 and 1. If the second score is
 * missing, both sides of a live or final match get 0.
 */
export function cupMatchView(match: CupMatch): CupMatchView {
  const { status, score, stageName = '', groupName = '' } = match;
  // Live is tested first, then final; whatever is neither counts as open, even with a status that
  // has no text.
  const state = MatchStatus.matching(status, FOOTBALL) ? 'live' : isOver(match) ? 'final' : 'open';
  // The second score is that after ninety minutes.
  const [home, away] = state === 'open' ? ['-', '-'] : (score?.[1] ?? '').split(':');
  return {
    match,
    sides: [
      { name: match.homeName, logo: match.homeLogo, goals: home || '0' },
      { name: match.awayName, logo: match.awayLogo, goals: away || '0' },
    ],
    state,
    status: STATUS[status] ?? '',
    stage: GROUP_STAGE.includes(stageName) ? `${groupName}组` : stageName,
  };
}
