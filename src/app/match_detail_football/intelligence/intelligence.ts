import type { ApiAnswer } from '@app/core/http/answers';
import type { Id } from '@app/core/sports/sport';

/** The match as the tab about it needs it, in either sport. */
export interface MatchInFocus {
  /** 1 football, 2 basketball. */
  sport: 1 | 2;
  matchId: Id;
  /** The provider's id: what is written about a match hangs on it. */
  qtMatchId: Id;
  status?: number;
  isOver: boolean;
  home: TeamInFocus;
  away: TeamInFocus;
}
export interface TeamInFocus {
  name: string;
  logo?: string;
}

/** A paragraph of a reading. */
export interface Reading {
  content: string;
}

export interface TeamClueEntry {
  /** 1 the home team. */
  home?: Id;
  /** 1 speaks for the team, 2 against it. */
  contentType?: Id;
  content: string;
}

export interface InjuryEntry {
  name: string;
  position?: string;
  /** Arrives as "2:停赛"; the code alone stays here. */
  cause?: string;
  causeStr?: string;
  data?: Id;
}

export interface IntelNewsItem {
  title: string;
  content: string;
  /** 1 home team, 2 away team, 0 neither. */
  belongIeam?: Id;
  tagInfoName?: string;
}

export interface IntelligenceInfo {
  leagueMatchInfomations?: TeamClueEntry[];
  /** The same of basketball. */
  bkLeagueMatchInfomations?: TeamClueEntry[];
  homeInjuryList?: InjuryEntry[];
  awayInjuryList?: InjuryEntry[];
  homeTeamAnalysis?: (Reading | string)[];
  awayTeamAnalysis?: (Reading | string)[];
  matchForecast?: (Reading | string)[];
  injuryAnalysisList?: (Reading | string)[];
  allDataNews?: { homeList?: IntelNewsItem[]; awayList?: IntelNewsItem[]; neutralityList?: IntelNewsItem[] };
}

export interface IntelligenceAnswer extends ApiAnswer {
  info?: IntelligenceInfo;
  showInfo?: { showRead?: boolean };
}

/** An expert's article about the match. */
export interface MatchArticleItem {
  id: Id;
  title: string;
  icon?: string;
  nickname?: string;
  lookerCount?: number;
  createTime?: number;
}

/** Clue texts: 1 for the team, 2 against it, 0 neither. */
export type Clues = Record<0 | 1 | 2, readonly string[]>;

interface TeamIntelligence {
  clues: Clues;
  injuries: readonly InjuryEntry[];
  analysis: readonly Reading[];
}

export interface Intelligence {
  home: TeamIntelligence;
  away: TeamIntelligence;
  hasClues: boolean;
  matchForecast: readonly Reading[];
  injuryAnalysis: readonly Reading[];
  news: readonly IntelNewsItem[];
}

const NO_CLUES: Clues = { 0: [], 1: [], 2: [] };
const NOTHING: TeamIntelligence = { clues: NO_CLUES, injuries: [], analysis: [] };
export const NO_INTELLIGENCE: Intelligence = {
  home: NOTHING,
  away: NOTHING,
  hasClues: false,
  matchForecast: [],
  injuryAnalysis: [],
  news: [],
};

/** A list that the answer lacks stays as it was, except the clues: those are always the latest. */
export function withAnswer(known: Intelligence, info: IntelligenceInfo): Intelligence {
  const clues = info.leagueMatchInfomations ?? info.bkLeagueMatchInfomations ?? [];
  const team = (side: 'home' | 'away'): TeamIntelligence => {
    const injuries = info[`${side}InjuryList`];
    return {
      clues: cluesOf(clues.filter(({ home }) => (Number(home) === 1) === (side === 'home'))),
      injuries: injuries ? injuries.map(withCause) : known[side].injuries,
      analysis: readings(info[`${side}TeamAnalysis`]) ?? known[side].analysis,
    };
  };
  const { allDataNews: news } = info;
  return {
    home: team('home'),
    away: team('away'),
    hasClues: clues.length > 0,
    matchForecast: readings(info.matchForecast) ?? known.matchForecast,
    injuryAnalysis: readings(info.injuryAnalysisList) ?? known.injuryAnalysis,
    news: news ? [...(news.homeList ?? []), ...(news.awayList ?? []), ...(news.neutralityList ?? [])] : known.news,
  };
}

/** The server may send a text alone. */
const readings = (list: readonly (Reading | string)[] | undefined): Reading[] | undefined =>
  list?.map(entry => (typeof entry === 'string' ? { content: entry } : entry));

function cluesOf(clues: readonly TeamClueEntry[]): Clues {
  const kind = (wanted: number): string[] =>
    clues
      .filter(({ contentType }) => ([1, 2].includes(Number(contentType)) ? Number(contentType) : 0) === wanted)
      .map(clue => clue.content);
  return { 0: kind(0), 1: kind(1), 2: kind(2) };
}

function withCause(player: InjuryEntry): InjuryEntry {
  if (!player.cause) return player;
  const [cause, causeStr] = player.cause.split(':');
  return { ...player, cause, causeStr: causeStr === '出战成疑' ? '成疑' : causeStr };
}
