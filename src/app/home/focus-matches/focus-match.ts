import type { SportsMatch } from '@app/core/sports/match-row';
import { DateUtil } from '@app/core/dates/date-texts';
import { GameType } from '@app/core/sports/game-type';
import { formatScore } from '@app/core/sports/match-score';
import { MatchStatus, unplayedText } from '@app/core/sports/match-status';
import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import type { RaceConfig } from '../records';

export interface MatchExtras {
  video?: { is_cartoon?: boolean };
  homeRank?: number | string;
  awayRank?: number | string;
}

export interface FocusMatch {
  config: RaceConfig;
  sport: 1 | 2;
  match: SportsMatch;
  extras?: MatchExtras;
}

export interface FocusSide {
  name: string;
  logo?: string;
  rank: string;
  score: string;
}

/** The texts of a card. */
export interface FocusView {
  id: number | string;
  when: string;
  state: string;
  stateClass: string;
  /** Football's home side or basketball's away side first. */
  sides: [FocusSide, FocusSide];
  cartoon: boolean;
  isOn: boolean;
  focus: FocusMatch;
}

const SHOWN = 5;
const HABITS = 3;
/** A day of football begins at 11:00:01, one of basketball at 11:45:01. */
const DAY_BEGINS = { 1: 39_601_000, 2: 42_301_000 };

/** 1 football, 2 basketball, nothing for other kinds of races. */
export function sportOf({ raceType }: RaceConfig): 1 | 2 | undefined {
  if (GameType.isBasketball(raceType)) return 2;
  return [1, 3, 4, 5].includes(Number(raceType)) ? 1 : undefined;
}

export const isOver = ({ match, sport }: FocusMatch): boolean => MatchStatus.matchComplete(match.status, sport);

const isHabit = ({ config }: FocusMatch): boolean => config.habit === 1;

/**
 * Which of the editors' matches are shown, in their order. Of a user's own leagues only those of this match day; when there
 * are three or more of them, other matches stay away unless the editors keep them.
 */
export function shownMatches(matches: readonly FocusMatch[], configured: number, now: number): readonly FocusMatch[] {
  const fresh = configured > 1 ? matches.filter(one => !isHabit(one) || isStillOf(one, now)) : matches;
  const habits = fresh.filter(isHabit).length;
  if (fresh.length < 2 || habits < HABITS) return fresh.slice(0, SHOWN);
  const kept = fresh.filter(one => isHabit(one) || one.config.top === 1);
  return kept.slice(0, HABITS + kept.length - habits);
}

function isStillOf({ match, sport }: FocusMatch, now: number): boolean {
  if (MatchStatus.matching(match.status, sport) || MatchStatus.beforeMatch(match.status, sport)) return true;
  const day = (time: number): string => new Date(time - DAY_BEGINS[sport]).toDateString();
  const kickOff = DateUtil.parseDateStr(`${match.matchDate} ${match.matchTime}`);
  return !Number.isNaN(kickOff) && day(kickOff) === day(now);
}

export function focusView(focus: FocusMatch): FocusView {
  const { match, sport, extras, config } = focus;
  const isOn = MatchStatus.matching(match.status, sport);
  const [first, second] = isOn || isOver(focus) ? scoreOf(focus) : ['', ''];
  const home = { name: shortTeamName(match.homeName), logo: match.homeLogo, rank: rankText(extras?.homeRank) };
  const away = { name: shortTeamName(match.awayName), logo: match.awayLogo, rank: rankText(extras?.awayRank) };
  const [above, below] = sport === FOOTBALL ? [home, away] : [away, home];
  return {
    id: config.fxid,
    when: [match.matchNoCn, match.leagueName, match.matchTime].filter(Boolean).join(' '),
    state: isOn ? clockOf(focus) : isOver(focus) ? '完场' : unplayedText(match.status, sport),
    stateClass: isOn ? 'k-live' : isOver(focus) ? 'k-final' : '',
    sides: [
      { ...above, score: first },
      { ...below, score: second },
    ],
    cartoon: !!extras?.video?.is_cartoon,
    isOn,
    focus,
  };
}

/** In the order in which the sport names its sides. */
function scoreOf({ match: { score }, sport }: FocusMatch): [string, string] {
  const text = score?.[sport === FOOTBALL ? 1 : 5];
  if (!text) return ['', ''];
  const [first, second] = formatScore(text);
  return [String(first || 0), String(second || 0)];
}

function clockOf({ match: { status, elapsedTime, remainTime }, sport }: FocusMatch): string {
  if (sport === BASKETBALL) return remainTime ?? '';
  return elapsedTime && !MatchStatus.matchMidfield(status) ? `${elapsedTime}′` : '';
}

/** Such as "[3]"; 0 is none. */
function rankText(rank: number | string | undefined): string {
  const digits = String(rank ?? '').replace(/\D/g, '');
  return Number(digits) ? `[${digits}]` : '';
}
