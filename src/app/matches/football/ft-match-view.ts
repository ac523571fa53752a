import { cardCounts, formatScore, scoreFields } from '@app/core/sports/match-score';
import { FT_MATCH_STATUS } from '@app/core/sports/match-status';
import { handicapText } from '@app/ui/pipes/handicap-pipe';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import type { FtMatchRow, Id } from '../data/match-records';
import { getOddsColor } from '../data/odds-color';
import { isGame } from '../list/day-list';
import type { FtListSetting } from '../settings/setting-service';

export interface SideView {
  name: string;
  rank: string;
  red: string;
  yellow: string;
  /** The user supports this team. */
  mine: boolean;
}

/** The texts of a football row. Empty ones leave nothing behind. */
export interface FtMatchView {
  match: FtMatchRow;
  single: string;
  when: string;
  /** The hour, as long as the match is still to come. */
  kickOff: string;
  state: string;
  stateClass: string;
  corner: string;
  cup: string;
  /** The score of the first leg. */
  firstLeg: string;
  home: SideView;
  away: SideView;
  score?: [home: string, away: string];
  scoreClass: string;
  /** What stands between the teams without a score. */
  versus: string;
  half: string;
  odds: readonly string[];
  oddsClass: readonly string[];
  extra: string;
  extraClass: string;
  isRunning: boolean;
  withNotes: boolean;
  note: string;
  /** The played share of the match, 0 to 1. */
  clock?: number;
}

export interface FtMatchOptions {
  game: Id;
  setting?: FtListSetting;
  showOdds: boolean;
  /** In the followed list with its notes on. */
  withNotes: boolean;
}

const RUNNING = [11, 12, 13, 14];
const WITH_CLOCK = [11, 12, 13];
const WITH_HALF_TIME_SCORE = [12, 13, 14, 2];
const RANK_CLASSES = ['is-first', 'is-second', 'is-last', ''];

/** Everything a row shows, made once for each record that arrives. */
export function ftMatchView(match: FtMatchRow, options: FtMatchOptions): FtMatchView {
  const { status } = match;
  const isRunning = RUNNING.includes(status);
  const hasScore = isRunning || status === 9 || status === 2;
  const day = match.matchDate.slice(5);
  const isAhead = status === 0;
  const [home = '', away = ''] = (match.score?.[1] ?? '').split(':');
  return {
    match,
    single: match.jcDanguan ? '单' : '',
    when: `${match.matchNoCn ? match.matchNoCn + ' · ' : ''}${day}${isAhead ? '' : ' ' + match.matchTime}`,
    kickOff: isAhead ? match.matchTime : '',
    ...stateOf(match),
    corner: isRunning || status === 2 ? (match.corner ?? '') : '',
    ...cupOf(match),
    ...sidesOf(match, options),
    score: hasScore ? [home || '0', away || '0'] : undefined,
    scoreClass: status === 2 ? 'k-score is-final' : 'k-score is-live',
    versus: (isGame(options.game, 405) && match.oddsBeidan?.split(';')[3]) || 'VS',
    half: WITH_HALF_TIME_SCORE.includes(status) && match.score?.[0] ? `(${dashed(match.score[0])})` : '',
    ...oddsOf(match, options),
    ...extraOf(match),
    isRunning,
    withNotes: options.withNotes,
    note: (match.followFeatures && match.followFeatures.features) || '备注',
    clock: clockOf(match),
  };
}

/** Scores read home, dash, away. */
const dashed = (score: string | undefined): string => (score ?? '').replace(':', '-');

function stateOf({ status, elapsedTime }: FtMatchRow): Pick<FtMatchView, 'state' | 'stateClass'> {
  if (WITH_CLOCK.includes(status)) return { state: `${elapsedTime ?? ''}'`, stateClass: 'k-live' };
  if (status === 9) return { state: '点球决胜', stateClass: 'k-live' };
  if (status === 14) return { state: '中场', stateClass: 'k-live' };
  if (status === 2) return { state: '完场', stateClass: 'k-final' };
  if (status === 4) return { state: '比赛取消', stateClass: 'k-final' };
  return { state: FT_MATCH_STATUS[status] ?? '', stateClass: '' };
}

function cupOf({ middle, leagueName = '', stageName, leagueType, round, relatedJson }: FtMatchRow): Pick<FtMatchView, 'cup' | 'firstLeg'> {
  const isFriendly = leagueName.includes('友谊');
  const isRound = !isFriendly && leagueType === 1 && typeof round === 'number' && round !== 0;
  const related = relatedMatch(relatedJson);
  const parts = [middle ? '中立场' : '', leagueName, isFriendly ? '' : stageName, isRound ? `第${round}轮` : '', related.round];
  return { cup: parts.filter(Boolean).join(' '), firstLeg: dashed(related.finalScore) };
}

function relatedMatch(json: string | undefined): { round?: string; finalScore?: string } {
  try {
    return (json && (JSON.parse(json) as { round?: string; finalScore?: string } | null)) || {};
  } catch {
    return {};
  }
}

function sidesOf(match: FtMatchRow, { setting, withNotes }: FtMatchOptions): Pick<FtMatchView, 'home' | 'away'> {
  const { homeCard, awayCard } = cardCounts(match.card);
  const supported = withNotes && match.isFollow && match.followFeatures ? Number(match.followFeatures.homeAway) : 0;
  const side = (name: string, rank: number | undefined, [red, yellow]: string[] = [], mine = false): SideView => ({
    name: shortTeamName(name),
    rank: rank && match.leagueType === 1 && setting?.showRank ? `[${rank}]` : '',
    red: countText(red),
    yellow: setting?.showYcard ? countText(yellow) : '',
    mine,
  });
  return {
    home: side(match.homeName, match.homeRank, homeCard, supported === 1),
    away: side(match.awayName, match.awayRank, awayCard, supported === 2),
  };
}

const countText = (count: string | undefined): string => (Number(count) > 0 ? String(count) : '');

function oddsOf(match: FtMatchRow, { game, setting, showOdds }: FtMatchOptions): Pick<FtMatchView, 'odds' | 'oddsClass'> {
  const kind = showOdds ? setting?.settingByTab[isGame(game, -1) ? 0 : game]?.oddsType : 0;
  if (kind === 1 && match.oddsEurope) {
    const rankClass = (outcome: 0 | 1 | 2): string => {
      const rank = getOddsColor(match, outcome);
      return rank === '' ? '' : (RANK_CLASSES[rank] ?? '');
    };
    return { odds: match.oddsEurope.split(';'), oddsClass: isGame(game, 401) ? [rankClass(0), rankClass(1), rankClass(2)] : [] };
  }
  if (kind === 2 && match.oddsAsia) {
    const [home = '', line, away = ''] = match.oddsAsia.split(';');
    return { odds: [home, handicapText(line) ?? '', away], oddsClass: [] };
  }
  const lines = kind === 3 ? (match.bigsmall?.split(';') ?? []) : [];
  return { odds: lines[0] ? lines : [], oddsClass: [] };
}

function extraOf(match: FtMatchRow): Pick<FtMatchView, 'extra' | 'extraClass'> {
  const { hasExtraInfo, scoreResult, matchStatus } = scoreFields(match);
  if (!hasExtraInfo || !scoreResult) return { extra: '', extraClass: '' };
  const { score90, score120, scorePoint, winTeam } = scoreResult;
  const isOver = matchStatus.value === 2;
  const parts = [
    `90分钟[${dashed(score90)}]`,
    score120 && `加时[${dashed(score120)}]`,
    scorePoint && `点球[${dashed(scorePoint)}]`,
    isOver && winTeam,
  ];
  return { extra: parts.filter(Boolean).join('，'), extraClass: isOver ? 'k-match-extra is-final' : 'k-match-extra' };
}

function clockOf({ status, elapsedTime }: FtMatchRow): number | undefined {
  if (status === 14) return 0.5;
  if (status === 9) return 1;
  if (!WITH_CLOCK.includes(status)) return undefined;
  const minute = parseInt(String(elapsedTime)) || 0;
  return Math.min(minute / (status === 13 ? 120 : 90), 1);
}

/** A goal more than before. */
export function hasScored(before: FtMatchRow['score'], now: FtMatchRow['score']): boolean {
  const goals = (score: FtMatchRow['score']): number => formatScore(score?.[1]).reduce((sum, side) => sum + side, 0);
  return goals(now) > goals(before);
}
