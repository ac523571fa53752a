/*
 * Turns a basketball record and the list's options into the flat set of values that the row
 * template shows. The numeric status decides most of it: whether there is a score, which state
 * text and class apply, and how far the clock has run. Shared parts come from the row helpers, and
 * the small functions below fill in what is particular to basketball. Nothing is stored between
 * calls.
 */
import { isYes } from '@app/core/http/typed-fields';
import { formatScore } from '@app/core/sports/match-score';
import { bkStatusText } from '@app/core/sports/match-status';
import { handicapText } from '@app/ui/pipes/handicap-pipe';

import type { MatchRow } from '../data/match-records';
import { isGame } from '../list/day-list';
import { commonView, type MatchView, type MatchViewOptions, oddsKind, sideOf, timeOf } from '../row/match-view';

const HALF_TIME = 50;
const FINISHED = -1;
const BROKEN_OFF = -3;
const CANCELLED = -4;
/** Deleted and unknown. */
const WITHOUT_STATE = [-10, -11];
const QUARTERS = 4;
const QUARTER_MINUTES = 12;

/** Everything a row shows, made once for each record that arrives. The away side stands first, also in scores. */
export function bkMatchView(match: MatchRow, options: MatchViewOptions): MatchView {
  // The status may arrive as text, and the strict comparisons below need a number.
  const status = Number(match.status);
  // Half time, 50, counts as running too, so it keeps the live score and the clock.
  const isRunning = status >= 1;
  const hasScore = isRunning || status === FINISHED || status === BROKEN_OFF;
  const showRank = options.setting?.showRank;
  // The sixth entry holds the total, away first. Without it a match with a score shows 0 and 0,
  // and no points line.
  const total = match.score?.[5];
  const [away = '', home = ''] = (total ?? '').split(':');
  return {
    ...commonView(match, options),
    ...timeOf(match, isGame(options.game, 406) ? match.matchNoCn : '', status === 0),
    ...stateOf(status, match.remainTime),
    corner: '',
    ...cupOf(match),
    left: sideOf(match, 'away', showRank, options.withNotes),
    right: sideOf(match, 'home', showRank, options.withNotes),
    score: hasScore ? [away || '0', home || '0'] : undefined,
    scoreClass: isRunning ? 'k-score is-live' : 'k-score is-final',
    versus: WITHOUT_STATE.includes(status) ? '' : 'VS',
    points: hasScore && total ? pointsOf(total) : '',
    odds: oddsOf(match, oddsKind(options)),
    oddsClass: [],
    extra: '',
    extraClass: '',
    isRunning,
    clock: isRunning ? clockOf(status, match.remainTime) : undefined,
  };
}

/**
 * Finished and cancelled have their own texts here; only running states pass the remaining time
 * on.
 */
function stateOf(status: number, remainTime?: string): Pick<MatchView, 'state' | 'stateClass'> {
  if (status === FINISHED) return { state: '完场', stateClass: 'k-final' };
  if (status === CANCELLED) return { state: '比赛取消', stateClass: 'k-final' };
  if (status > 0) return { state: bkStatusText(status, remainTime), stateClass: 'k-live' };
  return { state: WITHOUT_STATE.includes(status) ? '' : bkStatusText(status), stateClass: '' };
}

function cupOf({ middle, leagueName = '', stageName, bigScore }: MatchRow): Pick<MatchView, 'cup' | 'cupScore'> {
  const parts = [isYes(middle) ? '中立场' : '', leagueName, leagueName.includes('友谊') ? '' : stageName];
  return { cup: parts.filter(Boolean).join(' '), cupScore: bigScore ? `大比分 ${bigScore}` : '' };
}

/**
 * The difference is home minus away: "56:60" gives 4 and 116, and an away lead comes out negative.
 */
function pointsOf(total: string): string {
  const [away, home] = formatScore(total);
  return `分差:${home - away} 总分:${home + away}`;
}

function oddsOf({ oddsLet, bigsmall, oddsEurope }: MatchRow, kind: number): readonly string[] {
  if (kind === 1 && oddsLet) {
    const [away = '', line, home = ''] = oddsLet.split(';');
    return [away, handicapText(line, 2) ?? '', home];
  }
  if (kind === 2 && bigsmall) return bigsmall.split(';');
  // Two prices only; the empty middle keeps them in the outer columns, as with the other kinds.
  if (kind === 3 && oddsEurope) {
    const [away = '', home = ''] = oddsEurope.split(';');
    return [away, '', home];
  }
  return [];
}

/** Leagues with shorter quarters begin a little further on. */
function clockOf(status: number, remainTime = ''): number {
  if (status === HALF_TIME) return 0.5;
  if (status > QUARTERS) return 1;
  // Share of the match played, counting whole minutes left: in quarter 2 at "07:32" it is (2 -
  // 7/12) / 4, about 0.35. Without a clock the quarter counts as over, and the cap at 1 keeps
  // longer times from reaching back into the quarter before.
  return (status - Math.min((parseInt(remainTime) || 0) / QUARTER_MINUTES, 1)) / QUARTERS;
}
