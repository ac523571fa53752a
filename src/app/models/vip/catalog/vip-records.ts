import type { ApiAnswer } from '@app/core/http/answers';
import type { Id } from '@app/core/sports/sport';

import type { BigTrade, CompanyOdds, ExchangeMatch, ExchangeTrades, KellyRow, SameOddsSample } from '../../catalog/detail-records';
import type { ListedMatch } from '../../catalog/model-records';
import type { PredictionData } from '../../catalog/prediction-data';

/** A match in the list of a day. The model's figures are JSON texts, one for each model. */
export interface VipSpecialMatch extends ListedMatch {
  matchId: number;
  status: number;
  /** "home:away" */
  score?: string;
  /** 1: open without a membership. */
  free?: number;
  /** The kind of a streak: 7, 8 or 9. */
  dataType?: number;
  modelData?: string;
  tongpeiData?: string;
  kailiData?: string;
  lisanData?: string;
  bifaData?: string;
}

export interface VipListAnswer extends ApiAnswer {
  dataList?: VipSpecialMatch[];
  isHasNext?: boolean;
  /** The rows are the sample that everybody may see. */
  freeMatchsFlag?: unknown;
}

export interface ListDay {
  /** "yyyy-MM-dd" */
  date: string;
  week: string;
  dateText: string;
}

type Side = 'home' | 'away';
type Market = '' | 'Asia' | 'Bs';

/** How long a team has had the same result, and the longest time that it ever had, for each kind of result. */
export type StreakRecord = Partial<Record<`${Side}${Market}${'NowNum' | 'ExtremeNum' | 'Type'}`, number>>;

/** A match of a streak. The odds texts hold the line second and the result (3, 1, 0) fourth, separated by ";". */
export interface StreakSample {
  matchId: number;
  /** "yyyy-MM-dd" */
  matchDate: string;
  leagueName: string;
  homeName: string;
  awayName: string;
  homeId: number;
  awayId: number;
  score?: string[];
  oddsEurope?: string;
  oddsAsia?: string;
  bigsmall?: string;
}

export type StreakDetail = StreakRecord & { homeMatchs?: StreakSample[]; awayMatchs?: StreakSample[] };

/** Values in units of ten thousand euros; the ratio in percent. */
export type SquadValues = Partial<Record<`${Side}${'AllWorth' | 'InjuryWorth' | 'InjuryRatio' | 'InjuryNum'}`, number>>;

export interface InjuredPlayer {
  playerName: string;
  position?: string;
  worth?: number;
  matchDesc?: string;
  injuryDesc?: string;
}

/** Both player lists are JSON texts. */
export type InjuryData = SquadValues & { homePlayerInjury?: string; awayPlayerInjury?: string };

export interface InjuryAnswer extends ApiAnswer {
  data?: { injuryData?: string; homeTeamName: string; awayTeamName: string; updateTime?: number };
}

export interface KellyRowsAnswer extends ApiAnswer {
  kellyDetailResult?: { matchKellyVOs?: KellyRow[] };
  hasNext?: boolean;
}

export interface KellySummaryAnswer extends ApiAnswer {
  data?: { data?: PredictionData };
}

export type DispersionSummary = Partial<
  Record<`${'startedWin' | 'startedDraw' | 'startedLost' | 'win' | 'draw' | 'lost'}${'Odds' | 'DiscreteVal'}`, number>
>;

export interface DispersionAnswer extends ApiAnswer {
  discreteListResult?: { discreteNumberVOs?: { discreteSimpleVO?: DispersionSummary }[] };
}

export interface CompanyOddsAnswer extends ApiAnswer {
  europeOddsList?: (CompanyOdds & { isPrimary?: number })[];
  isHasNext?: boolean;
}

/** How many past matches ended how, and the odds that they have in common with this one. */
export type SameOddsResult = Partial<
  Record<'homeWinNum' | 'drawNum' | 'awayWinNum', number> & Record<'homeWinOdds' | 'drawOdds' | 'awayWinOdds', number | string>
> & { matchList?: { dataList?: SameOddsSample[] } };

type SameOddsPart = SameOddsResult & { result?: SameOddsResult };

export interface SameOddsAnswer extends ApiAnswer {
  firstSameOddsDetailResult?: SameOddsPart;
  sameOddsDetailResult?: SameOddsPart;
}

export type VipExchangeMatch = ExchangeMatch & {
  /** The exchange's own id of the match. */
  matchBetId?: Id;
  matchStatus?: number;
} & Partial<Record<'homeOdds' | 'drawOdds' | 'awayOdds', number>>;
export type TradePage = ExchangeTrades & { bigtrade?: BigTrade[]; hasNext?: boolean };

export interface VipExchangeAnswer extends ApiAnswer {
  bfMatch?: VipExchangeMatch;
  bfTradeMap?: TradePage;
}
