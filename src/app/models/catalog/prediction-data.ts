type Three<Prefix extends string, Suffix extends string> = Record<`${Prefix}${'Win' | 'Draw' | 'Lose'}${Suffix}`, number>;
type Current<Suffix extends string> = Record<`${'win' | 'draw' | 'lose'}${Suffix}`, number>;
type Sides<Suffix extends string> = Record<`${'home' | 'draw' | 'away'}${Suffix}`, number>;

/** Opening and current odds. */
export type OddsPair = Three<'first', 'Odds'> & Current<'Odds'>;

/** The figures that a model worked with. Each model fills its own block. */
export interface PredictionData {
  predictionSameOddsJsonDo?: OddsPair & Three<'first', 'Num'> & Current<'Num'>;
  predictionKellyJsonDo?: { firstRate: number; rate: number } & Three<'first', 'Kelly'> &
    Current<'Kelly'> &
    Three<'first', 'Fc'> &
    Current<'Fc'>;
  predictionLsJsonDo?: Three<'first', 'Ls'> & Current<'Ls'>;
  predictionBfJsonDo?: Sides<'Odds'> & Sides<'Amount'> & Sides<'Index'>;
  /** Texts such as "-12.5%". */
  predictionCyfxJsonDo?: Record<'herror' | 'derror' | 'aerror', string>;
  predictionLmyjJsonDo?: OddsPair & { computeDate?: number };
}
