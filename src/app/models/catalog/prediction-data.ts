type First<Suffix extends string, Value = number> = Record<`first${'Win' | 'Draw' | 'Lose'}${Suffix}`, Value>;
type Current<Suffix extends string, Value = number> = Record<`${'win' | 'draw' | 'lose'}${Suffix}`, Value>;
type Sides<Suffix extends string> = Record<`${'home' | 'draw' | 'away'}${Suffix}`, number>;

/** Opening and current odds, as texts with two decimals. */
export type OddsPair = First<'Odds', string> & Current<'Odds', string>;

/** The figures that a model worked with. Each model fills its own block. */
export interface PredictionData {
  predictionSameOddsJsonDo?: OddsPair & First<'Num'> & Current<'Num'>;
  predictionKellyJsonDo?: { firstRate: number; rate: number } & First<'Kelly'> & Current<'Kelly'> & First<'Fc'> & Current<'Fc'>;
  predictionLsJsonDo?: First<'Ls'> & Current<'Ls'>;
  predictionBfJsonDo?: Sides<'Odds'> & Sides<'Amount'> & Sides<'Index'>;
  /** Texts such as "-12.5%". */
  predictionCyfxJsonDo?: Record<'herror' | 'derror' | 'aerror', string>;
  predictionLmyjJsonDo?: OddsPair & { computeDate?: number };
}
