import type { ApiAnswer, SportsAnswer } from '@app/core/http/answers';
import type { MatchFollowStatus, MediaFlags } from '@app/core/sports/bt-data-service';
import type { SportsMatch } from '@app/core/sports/match-row';
import type { Id } from '@app/core/sports/sport';

/** What a score list is chosen by. Codes may arrive as text and are compared by value. */
export interface MatchListFilter {
  /** 0 all, 407 football hot, 405 single matches, 401 fourteen-match issue, 406 basketball hot, -1 followed. */
  game: Id;
  /** A day as the server names it, on 401 an issue; empty for the latest. */
  date: string;
  leagueIdList: readonly Id[];
  asiaList: readonly string[];
  bigsmallList: readonly string[];
  /** 0 not started, 1 in play, 2 finished; absent for all. */
  statusType?: Id;
  /** 1 the condensed list. */
  simple: 0 | 1;
}

/** The user's note on a followed match. */
export interface FollowFeatures {
  /** The supported side: 0 none, 1 home, 2 away. */
  homeAway: number;
  features: string;
}

/** A row of a score list, with what the app adds to it. */
export interface MatchRow extends SportsMatch, MatchFollowStatus, MediaFlags {
  followId?: Id;
  followFeatures?: FollowFeatures | '';
  /** Of followed matches: the midnight at which their day begins. */
  day?: number;
  /** A goal fell since the last live score. */
  isGoal?: boolean;
}

export interface MatchListAnswer<Row = MatchRow> extends SportsAnswer {
  matchList?: Row[];
  totalPage?: number;
  date?: string;
  dateArr?: string[];
}

export interface LeagueOption {
  id: Id;
  name: string;
  matchCount: number;
  isHot?: boolean;
  groupName?: string;
}
export interface LineOption {
  handicap: string;
  matchCount: number;
}
export interface MatchFilterAnswer extends SportsAnswer {
  leagueList?: LeagueOption[];
  asiaList?: LineOption[];
  bigsmallList?: LineOption[];
}

export interface MatchesByDayAnswer<Row = MatchRow> extends SportsAnswer {
  matchListMap?: Record<string, Row[]>;
}

/** By `qtMatchId`; `followFeatures` is JSON, "{}" without a note. */
export type FollowNotes = Readonly<Record<string, { followId: Id; followFeatures?: string } | undefined>>;

export interface FollowedIdsAnswer extends ApiAnswer {
  data?: { followInfo?: { id: Id }[]; followNote?: FollowNotes };
}
