/*
 * Turns a match record and the view options into texts, class names and a few numbers, which a row
 * can show as they are. One function spreads together the parts made by small helpers, and the
 * status code decides much of what appears. Nothing is kept between calls, so a changed record
 * needs a new view. A separate check compares two scores to notice a goal.
 */
import { isYes } from '@app/core/http/typed-fields';
import { cardCounts, formatScore, scoreFields } from '@app/core/sports/match-score';
import { FT_MATCH_STATUS } from '@app/core/sports/match-status';
import { handicapText } from '@app/ui/pipes/handicap-pipe';

import type { MatchRow } from '../data/match-records';
import { getOddsColor } from '../data/odds-color';
import { isGame } from '../list/day-list';
import { commonView, type MatchView, type MatchViewOptions, oddsKind, sideOf, type SideView, timeOf } from '../row/match-view';
import type { FtListSetting } from '../settings/setting-service';

type FtViewOptions = MatchViewOptions<FtListSetting>;

/**
 * Status 9, the penalty shoot-out, is left out: it shows a score, but no corners, and isRunning is
 * false for it.
 */
const RUNNING = [11, 12, 13, 14];
/**
 * Half time, 14, is running too but has no minute to show.
 */
const WITH_CLOCK = [11, 12, 13];
const WITH_HALF_TIME_SCORE = [12, 13, 14, 2];
/**
 * Indexed by OddsRank, so the order must match it; rank 3, odds not found, has no class.
 */
const RANK_CLASSES = ['is-first', 'is-second', 'is-last', ''];

/** Everything a row shows, made once for each record that arrives. */
export function ftMatchView(match: MatchRow, options: FtViewOptions): MatchView {
  const { status } = match;
  const isRunning = RUNNING.includes(status);
  const hasScore = isRunning || status === 9 || status === 2;
  // Entry 0 of the score is half time, entry 1 the score after it. A missing side becomes '' here
  // and "0" below, so a running match without a score reads 0-0.
  const [home = '', away = ''] = (match.score?.[1] ?? '').split(':');
  return {
    ...commonView(match, options),
    ...timeOf(match, match.matchNoCn, status === 0),
    ...stateOf(match),
    corner: isRunning || status === 2 ? (match.corner ?? '') : '',
    ...cupOf(match),
    ...sidesOf(match, options),
    score: hasScore ? [home || '0', away || '0'] : undefined,
    scoreClass: status === 2 ? 'k-score is-final' : 'k-score is-live',
    versus: (isGame(options.game, 405) && match.oddsBeidan?.split(';')[3]) || 'VS',
    points: WITH_HALF_TIME_SCORE.includes(status) && match.score?.[0] ? `(${dashed(match.score[0])})` : '',
    ...oddsOf(match, options),
    ...extraOf(match),
    isRunning,
    clock: clockOf(match),
  };
}

/** Scores read home, dash, away. */
const dashed = (score: string | undefined): string => (score ?? '').replace(':', '-');

/**
 * Handles the statuses that need a minute or a class of their own and leaves the rest to the
 * shared table. A status unknown there gives an empty text.
 */
function stateOf({ status, elapsedTime }: MatchRow): Pick<MatchView, 'state' | 'stateClass'> {
  if (WITH_CLOCK.includes(status)) return { state: `${elapsedTime ?? ''}'`, stateClass: 'k-live' };
  if (status === 9) return { state: '点球决胜', stateClass: 'k-live' };
  if (status === 14) return { state: '中场', stateClass: 'k-live' };
  if (status === 2) return { state: '完场', stateClass: 'k-final' };
  if (status === 4) return { state: '比赛取消', stateClass: 'k-final' };
  return { state: FT_MATCH_STATUS[status] ?? '', stateClass: '' };
}

/**
 * Joins what is known with spaces, as in "英超 第12轮". The round needs league type 1 and a number
 * other than 0. The score of the related match stays apart as cupScore, so it can be shown on its
 * own.
 */
function cupOf({ middle, leagueName = '', stageName, leagueType, round, relatedJson }: MatchRow): Pick<MatchView, 'cup' | 'cupScore'> {
  const isFriendly = leagueName.includes('友谊');
  const isRound = !isFriendly && leagueType === 1 && typeof round === 'number' && round !== 0;
  const related = relatedMatch(relatedJson);
  const parts = [isYes(middle) ? '中立场' : '', leagueName, isFriendly ? '' : stageName, isRound ? `第${round}轮` : '', related.round];
  return { cup: parts.filter(Boolean).join(' '), cupScore: dashed(related.finalScore) };
}

function relatedMatch(json: string | undefined): { round?: string; finalScore?: string } {
  try {
    // No text, and the JSON text "null", both end as an empty object, so the caller can read
    // fields without a check.
    return (json && (JSON.parse(json) as { round?: string; finalScore?: string } | null)) || {};
  } catch {
    return {};
  }
}

function sidesOf(match: MatchRow, { setting, withNotes }: FtViewOptions): Pick<MatchView, 'left' | 'right'> {
  const { homeCard, awayCard } = cardCounts(match.card);
  // Ranks are shown for league type 1 alone, whatever the setting says.
  const showRank = match.leagueType === 1 && setting?.showRank;
  const side = (name: 'home' | 'away', [red, yellow]: string[] = []): SideView => ({
    ...sideOf(match, name, showRank, withNotes),
    red: countText(red),
    yellow: setting?.showYcard ? countText(yellow) : '',
  });
  return { left: side('home', homeCard), right: side('away', awayCard) };
}

/**
 * Zero, missing and unreadable counts all become '', since NaN > 0 is false.
 */
const countText = (count: string | undefined): string => (Number(count) > 0 ? String(count) : '');

/**
 * Each kind of odds needs its own field. When that is missing, the code falls through to the last
 * lines and gives an empty list, not the odds of another kind.
 */
function oddsOf(match: MatchRow, options: FtViewOptions): Pick<MatchView, 'odds' | 'oddsClass'> {
  const kind = oddsKind(options);
  if (kind === 1 && match.oddsEurope) {
    const rankClass = (outcome: 0 | 1 | 2): string => {
      const rank = getOddsColor(match, outcome);
      return rank === '' ? '' : (RANK_CLASSES[rank] ?? '');
    };
    // Classes stand in the order home, draw, away, like the odds; at most one of the three is
    // filled, as a match has one outcome.
    return { odds: match.oddsEurope.split(';'), oddsClass: isGame(options.game, 401) ? [rankClass(0), rankClass(1), rankClass(2)] : [] };
  }
  if (kind === 2 && match.oddsAsia) {
    // The middle part is the handicap and is put into words: "0.90;-0.5/1;0.95" becomes 0.90,
    // 受半/一, 0.95.
    const [home = '', line, away = ''] = match.oddsAsia.split(';');
    return { odds: [home, handicapText(line) ?? '', away], oddsClass: [] };
  }
  const lines = kind === 3 ? (match.bigsmall?.split(';') ?? []) : [];
  return { odds: lines[0] ? lines : [], oddsClass: [] };
}

function extraOf(match: MatchRow): Pick<MatchView, 'extra' | 'extraClass'> {
  const { hasExtraInfo, scoreResult, matchStatus } = scoreFields(match);
  if (!hasExtraInfo || !scoreResult) return { extra: '', extraClass: '' };
  const { score90, score120, scorePoint, winTeam } = scoreResult;
  const isOver = matchStatus.value === 2;
  // Empty parts drop out before joining, so a match that went straight to penalties reads
  // "90分钟[1-1]，点球[4-5]，布莱顿胜".
  const parts = [
    `90分钟[${dashed(score90)}]`,
    score120 && `加时[${dashed(score120)}]`,
    scorePoint && `点球[${dashed(scorePoint)}]`,
    isOver && winTeam,
  ];
  return { extra: parts.filter(Boolean).join('，'), extraClass: isOver ? 'k-match-extra is-final' : 'k-match-extra' };
}

/**
 * The share of the match played, from 0 to 1, or undefined when no clock applies. Minute 67 of
 * status 12 gives 67 / 90, about 0.74; status 13 counts to 120, so minute 105 gives 0.875. A
 * missing minute counts as 0, and added time stops at 1.
 */
function clockOf({ status, elapsedTime }: MatchRow): number | undefined {
  if (status === 14) return 0.5;
  if (status === 9) return 1;
  if (!WITH_CLOCK.includes(status)) return undefined;
  const minute = parseInt(String(elapsedTime)) || 0;
  return Math.min(minute / (status === 13 ? 120 : 90), 1);
}

/** A goal more than before. */
export function hasScored(before: MatchRow['score'], now: MatchRow['score']): boolean {
  // Compares the goals of both sides together: 1:0 to 1:1 is a goal, while a score taken back from
  // 2:1 to 2:0 is not. A swap from 2:1 to 1:2 goes unnoticed, as the sum stays 3.
  const goals = (score: MatchRow['score']): number => formatScore(score?.[1]).reduce((sum, side) => sum + side, 0);
  return goals(now) > goals(before);
}
