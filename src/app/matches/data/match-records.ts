import type { ApiAnswer, SportsAnswer } from '@app/core/http/answers';
import type { LiveScore, MatchFollowStatus, MediaFlags } from '@app/core/sports/bt-data-service';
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

/** What rows of both sports carry, as the server sends it and with what the app adds. */
export interface MatchRow extends MatchFollowStatus, MediaFlags {
  matchId: Id;
  /** The provider's id, by which matches are followed. */
  qtMatchId?: Id;
  status: number;
  /** "yyyy-MM-dd" and "HH:mm". */
  matchDate?: string;
  matchTime?: string;
  matchNoCn?: string;
  jcDanguan?: unknown;
  leagueName?: string;
  stageName?: string;
  /** On neutral ground. */
  middle?: unknown;
  homeName: string;
  awayName: string;
  homeRank?: number;
  awayRank?: number;
  score?: readonly (string | null)[] | null;
  /** The data pages name home and away the other way round. */
  showTurnTips?: unknown;
  followId?: Id;
  followFeatures?: FollowFeatures | '';
  /** Of followed matches: the midnight at which their day begins. */
  day?: number;
  /** A goal fell since the last live score. */
  isGoal?: boolean;
}

/** Odds are texts whose parts are separated by ";". */
export interface FtMatchRow extends MatchRow {
  elapsedTime?: Id;
  corner?: string;
  /** "red-yellow" of the home and of the away team. */
  card?: readonly string[];
  /** 1 a league, others cups. */
  leagueType?: number;
  round?: Id;
  relatedJson?: string;
  note?: string | null;
  oddsEurope?: string;
  oddsAsia?: string;
  bigsmall?: string;
  oddsBeidan?: string;
}

/** The away side comes first, also in scores. */
export interface BkMatchRow extends MatchRow {
  remainTime?: string;
  extraScore?: readonly string[];
  bigScore?: string;
  oddsLet?: string;
  bigsmall?: string;
  oddsEurope?: string;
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

export interface MatchLiveAnswer extends SportsAnswer {
  matchIdLiveMap?: Record<string, (LiveScore & { note?: string | null }) | undefined>;
}

export interface MatchesByDayAnswer<Row = MatchRow> extends SportsAnswer {
  matchListMap?: Record<string, Row[]>;
}

/** By `qtMatchId`; `followFeatures` is JSON, "{}" without a note. */
export type FollowNotes = Readonly<Record<string, { followId: Id; followFeatures?: string } | undefined>>;

export interface FollowedIdsAnswer extends ApiAnswer {
  data?: { followInfo?: { id: Id }[]; followNote?: FollowNotes };
}
