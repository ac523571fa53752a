import type { Id } from '@app/core/sports/sport';
import { shortTeamName } from '@app/ui/pipes/team-name-pipe';

import type { MatchRow } from '../data/match-records';
import { isGame } from '../list/day-list';
import type { BkListSetting } from '../settings/setting-service';

export interface SideView {
  name: string;
  rank: string;
  red: string;
  yellow: string;
  /** The user supports this team. */
  mine: boolean;
}

/** The texts of a match row. Empty ones leave nothing behind. */
export interface MatchView {
  match: MatchRow;
  single: string;
  when: string;
  /** The hour, as long as the match is still to come. */
  kickOff: string;
  state: string;
  stateClass: string;
  corner: string;
  cup: string;
  /** The score of the first leg or of the series. */
  cupScore: string;
  /** Football's home side, basketball's away side. */
  left: SideView;
  right: SideView;
  score?: [left: string, right: string];
  scoreClass: string;
  /** What stands between the teams without a score. */
  versus: string;
  /** More about the score: at half time in football, difference and total in basketball. */
  points: string;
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

export interface MatchViewOptions<Setting extends BkListSetting = BkListSetting> {
  game: Id;
  setting?: Setting;
  showOdds: boolean;
  /** In the followed list with its notes on. */
  withNotes: boolean;
}

/** What the rows of both sports show alike. */
export function commonView(match: MatchRow, { withNotes }: MatchViewOptions): Pick<MatchView, 'match' | 'single' | 'withNotes' | 'note'> {
  return {
    match,
    single: match.jcDanguan ? '单' : '',
    withNotes,
    note: (match.followFeatures && match.followFeatures.features) || '备注',
  };
}

/** The day, and the hour apart from it until the match begins. */
export function timeOf(
  { matchDate = '', matchTime = '' }: MatchRow,
  number: string | undefined,
  isAhead: boolean,
): Pick<MatchView, 'when' | 'kickOff'> {
  const when = `${number ? number + ' · ' : ''}${matchDate.slice(5)}`;
  return isAhead ? { when, kickOff: matchTime } : { when: `${when} ${matchTime}`, kickOff: '' };
}

export function sideOf(match: MatchRow, side: 'home' | 'away', showRank: boolean | undefined, withNotes: boolean): SideView {
  const [name, rank, code] = side === 'home' ? [match.homeName, match.homeRank, 1] : [match.awayName, match.awayRank, 2];
  return {
    name: shortTeamName(name),
    rank: rank && showRank ? `[${rank}]` : '',
    red: '',
    yellow: '',
    mine: withNotes && !!match.isFollow && !!match.followFeatures && Number(match.followFeatures.homeAway) === code,
  };
}

/** The kind of odds that the game's tab shows, 0 for none. */
export function oddsKind({ game, setting, showOdds }: MatchViewOptions): number {
  return (showOdds && setting?.settingByTab[isGame(game, -1) ? 0 : game]?.oddsType) || 0;
}
