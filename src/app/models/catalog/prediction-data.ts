import type { SameOddsSample } from './detail-records';

type First<Suffix extends string, Value = number> = Record<`first${'Win' | 'Draw' | 'Lose'}${Suffix}`, Value>;
type Current<Suffix extends string, Value = number> = Record<`${'win' | 'draw' | 'lose'}${Suffix}`, Value>;
type Sides<Suffix extends string> = Record<`${'home' | 'draw' | 'away'}${Suffix}`, number>;

/** Opening and current odds, as texts with two decimals. */
export type OddsPair = First<'Odds', string> & Current<'Odds', string>;

/** The figures that a model worked with. Each model fills its own block. */
export interface PredictionData {
  predictionSameOddsJsonDo?: OddsPair & First<'Num'> & Current<'Num'>;
  predictionKellyJsonDo?: { firstRate: number; rate: number; ss?: number; ii?: number } & First<'Kelly'> &
    Current<'Kelly'> &
    First<'Fc'> &
    Current<'Fc'>;
  predictionLsJsonDo?: First<'Ls'> & Current<'Ls'>;
  predictionBfJsonDo?: Sides<'Odds'> & Sides<'Amount'> & Sides<'Index'>;
  /** Texts such as "-12.5%". */
  predictionCyfxJsonDo?: Record<'herror' | 'derror' | 'aerror', string>;
  predictionLmyjJsonDo?: OddsPair & { computeDate?: number };
  /** From -1.2 to 1.2, above 0 for the home side. */
  predictionWwldJsonDo?: Record<
    'rankAdvantage' | 'handicapAdvantage' | 'rank10HomeAwayAdvantage' | 'clashAdvantage' | 'rank10Advantage',
    number
  >;
  /** The chance of each score up to four goals a side, and the handicap that follows from them. */
  predictionBsfbJsonDo?: { handicapLilun: string } & Record<`score${Goals}${Goals}`, number | string>;
  predictionLrpcJsonDo?: Record<
    `${'h' | 'd' | 'a'}${'support' | 'supportRate' | 'probability' | 'error'}` | 'winOdds' | 'drawOdds' | 'awayOdds',
    string
  >;
  /** `lp…`: what the compass makes of the match. */
  predictionLpdwJsonDo?: Record<
    'lpHomeWinOdds' | 'lpHandicap' | 'lpAwayWinOdds' | 'homeWinOdds' | 'handicap' | 'awayWinOdds' | 'deviationValue',
    string
  >;
  /** `homeAway` is the favoured outcome: 3 home win, 1 draw, 0 away win. Chances are fractions. */
  predictionScydJsonDo?: OddsPair & { homeAway: number; firstProbability: number; probability: number; changes: number };
  predictionZsxzJsonDo?: {
    oddsId: number;
    winOdds: string;
    loseOdds: string;
    probability: number;
    winNum: number;
    ratio: number;
    matchList: SameOddsSample[];
  };
}

type Goals = 0 | 1 | 2 | 3 | 4;
