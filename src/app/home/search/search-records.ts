/*
 * Describes the answers of the search and the rows of each kind of result. `resultType` tells the
 * sections apart, so checking it gives `resultList` its exact row type. Matches lie one level
 * deeper than the other kinds, in groups that each carry the sport for their whole list.
 */
import type { ApiAnswer } from '@app/core/http/answers';
import { fieldTypes } from '@app/core/http/typed-fields';
import type { Id } from '@app/core/sports/sport';

/** 0 asks for everything, the others for one kind. */
export const SearchType = { all: 0, matches: 1, leagues: 2, players: 3, experts: 4, interpretations: 5, news: 6 } as const;

/**
 * Goes to `withTypes` with each search answer, before its sections are read. A new numeric field
 * belongs in this list as well as in its interface.
 */
export const SEARCH_FIELDS = fieldTypes({
  numbers: [
    ...['resultType', 'tagCode', 'sport', 'matchStatus', 'matchTime', 'duanType', 'attentionMe', 'winRatio', 'lhcount'],
    ...['winStatus', 'lookCount', 'price'],
  ],
});

/** What was found of one kind. */
export type SearchSection = { tab: string; tagCode?: number } & (
  | { resultType: 1; resultList: SearchMatchGroup[] }
  | { resultType: 2; resultList: SearchLeague[] }
  | { resultType: 3; resultList: SearchPlayer[] }
  | { resultType: 4; resultList: SearchExpert[] }
  | { resultType: 5; resultList: SearchInterpretation[] }
  | { resultType: 6; resultList: SearchArticle[] }
);

/**
 * Without a `result` the page takes an empty list, which leaves 全部 as the only tab.
 */
export interface SearchAnswer extends ApiAnswer {
  result?: SearchSection[];
}
export interface SuggestionsAnswer extends ApiAnswer {
  list?: { keyWord: string }[];
}

/** `sport` 1 football, anything else basketball. */
export interface SearchMatchGroup {
  sport: number;
  list: SearchMatch[];
}
export interface SearchMatch {
  leagueMatchId: Id;
  matchTime: number;
  matchStatus: number;
  leagueName: string;
  homeTeamName: string;
  homeTeamLogo?: string;
  awayTeamName: string;
  awayTeamLogo?: string;
  /** The home side first, in both sports. */
  score?: string;
}
export interface SearchLeague {
  leagueId: Id;
  sport: number;
  leagueLogo?: string;
  leagueName: string;
  seasonName?: string;
  round?: Id;
  sumRound?: Id;
}
export interface SearchPlayer {
  playerId: Id;
  sport: number;
  /**
   * Handed on when a player is opened; for basketball it is left out of the route if missing.
   */
  leagueId?: Id;
  playerLogo?: string;
  playerName: string;
  country?: string;
  position?: string;
  shirtNumber?: Id;
  teamName?: string;
}
export interface SearchExpert {
  memberId: Id;
  icon?: string;
  nickName: string;
  duanType?: number;
  attentionMe?: number;
  record?: string;
  /** From 0 to 1. */
  winRatio?: number;
}
export interface SearchInterpretation {
  jieduId: Id;
  icon?: string;
  author: string;
  record?: string;
  /**
   * The length of a streak, shown from 3 upwards.
   */
  lhcount?: number;
  duanType?: number;
  winRatio?: number;
  title: string;
  /** Such as "皇马VS巴萨", the home side first, and the league of each. */
  matchs?: string[];
  /**
   * Paired with `matchs` by place: the first league belongs to the first match, and a missing one
   * is shown as empty text.
   */
  leagues?: string[];
  sport: number;
  /** 2 hit, 1 missed. */
  winStatus?: number;
  matchTime?: number;
  lookCount?: number;
  price?: number;
}
export interface SearchArticle {
  replayId: Id;
  title: string;
  author?: string;
  timeStr?: string;
  thumbPath?: string;
}
