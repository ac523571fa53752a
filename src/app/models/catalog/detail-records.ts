import type { ApiAnswer } from '@app/core/http/answers';

/** One bookmaker's Kelly indexes, opening and current, with what they are measured against. */
export type KellyRow = KellyFigures & { oddsProvider: string };
/** `ss` and `ii`: the index to mark at either moment, where the server tells it. */
export type KellyFigures = Partial<
  Record<
    `${'initial' | 'immediate'}${'Win' | 'Draw' | 'Lose'}${'Kelly' | 'Variance'}` | 'initialLostRate' | 'immediateLostRate' | 'ss' | 'ii',
    number
  >
>;

/** One bookmaker's odds, opening and current. `Updown`: -1 fell, 1 rose. */
export type CompanyOdds = {
  /** 1 for the main bookmakers, where the server tells them apart. */
  isPrimary?: number;
  providerName: string;
} & Partial<
  Record<'firstWinOdds' | 'firstDrawOdds' | 'firstLoseOdds' | 'winOdds' | 'drawOdds' | 'loseOdds', number | string> &
    Record<'winUpdown' | 'drawUpdown' | 'loseUpdown', number>
>;

/** A past match with the same odds. */
export interface SameOddsSample {
  matchId: number;
  /** A moment or a text; some models call it `matchDate`. */
  matchTime?: number | string;
  matchDate?: number | string;
  leagueId: number;
  leagueName: string;
  homeTeamName: string;
  awayTeamName: string;
  finalResult: string;
  halfResult?: string;
  /** 3 home win, 1 draw, 0 away win. */
  result: number;
  firstHomeWinOdds?: string;
  firstDrawOdds?: string;
  firstAwayWinOdds?: string;
  homeWinOdds?: string;
  drawOdds?: string;
  awayWinOdds?: string;
}

/** How a prediction's data stood at one moment; each model fills its own fields. */
export interface PredictionMoment {
  /** JSON of the samples. */
  dataJson?: string;
  /** Texts such as "-3.2%". */
  winRate?: string;
  drawRate?: string;
  loseRate?: string;
}

export interface BigTrade {
  /** 1 bought, 2 sold. */
  tradeType?: number;
  /** 3 home win, 1 draw, 0 away win. */
  indexType: number;
  amount: number;
  odds: number;
  totalAmount: number;
  tradeDate: number;
}

export type ExchangeMatch = Partial<Record<`${'home' | 'draw' | 'away'}${'Amount' | 'BigTrade' | 'Index'}`, number>>;
export type ExchangeTrades = Partial<Record<`${'win' | 'draw' | 'lose'}${'BigBuy' | 'BigSell'}`, number>> & { bigtrade?: BigTrade[] };

export interface ExchangeAnswer extends ApiAnswer {
  bfMatch?: ExchangeMatch;
  bfTradeMap?: ExchangeTrades;
}

/** What a company made of the handicap, and when. */
export interface HandicapChange {
  /** Such as "-0.5/1". */
  handicap: string;
  matchTime: string;
  homeWinOdds: number | string;
  awayWinOdds: number | string;
}
