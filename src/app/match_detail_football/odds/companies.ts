import type { OddsType } from '@app/core/sports/match-data-service';
import { BASKETBALL, type Id, type RaceType } from '@app/core/sports/sport';

/** One bookmaker of a match. The same `providerId` stands for it in every match, `oddsId` for its odds of one kind in this one. */
export interface OddsProvider {
  oddsId: Id;
  providerId: Id;
  providerName?: string;
}

/** A company's line in the answers. The names of its prices differ by sport and kind. */
export type OddsRow = OddsProvider & Partial<Record<string, Id | null>>;

export interface Price {
  text: Id;
  /** 1 rose, -1 fell, as a number or a text. */
  flag?: unknown;
}

/** A company's line as the lists draw it. */
export interface CompanyOdds extends OddsProvider {
  name: string;
  isPrimary: boolean;
  opening: Price[];
  live: Price[];
  /** What is paid back of the stakes: opening and live. */
  payout: [opening: Id, live: Id];
}

const HANDICAP = 'handicap';
/** Their names in the answers, from left to right. */
const PRICES: Record<RaceType, Record<OddsType, string[]>> = {
  1: { 1: ['win', 'draw', 'lose'], 2: ['homeWin', HANDICAP, 'awayWin'], 3: ['big', HANDICAP, 'small'] },
  2: { 1: ['lose', 'win'], 2: ['awayWin', HANDICAP, 'homeWin'], 3: ['big', HANDICAP, 'small'] },
};
/** The history of basketball's first kind has names of its own. */
const BK_HISTORY = ['awayWin', 'homeWin'];

export function companyOdds(row: OddsRow, sport: RaceType, type: OddsType): CompanyOdds {
  const names = PRICES[sport][type];
  return {
    oddsId: row.oddsId,
    providerId: row.providerId,
    // Basketball's lines stand under the whole name.
    name: sport === BASKETBALL && type !== 1 ? (row.providerName ?? '') : companyName(row.providerName),
    isPrimary: !!Number(row['isPrimary'] ?? 0),
    opening: names.map(name => ({ text: row[fieldOf(`first${capital(name)}`)] ?? '' })),
    live: livePrices(row, names),
    // The lists of basketball spell it in another way.
    payout: [row['firstLoseRation'] ?? row['firstLossRation'] ?? '', row['loseRation'] ?? row['lossRation'] ?? ''],
  };
}

/** The prices of one row of a company's history. */
export function changedPrices(row: Partial<Record<string, Id | null>>, sport: RaceType, type: OddsType): Price[] {
  return livePrices(row, sport === BASKETBALL && type === 1 ? BK_HISTORY : PRICES[sport][type]);
}

/** Without what stands from the first bracket to the last: 远帆国际(Farsail). */
export function companyName(name: string | null | undefined): string {
  return (name ?? '').replace(/\(.*\)/s, '');
}

/** The average of all companies stands among them, but has no history. */
export const isAverage = (name: string | null | undefined): boolean => !!name?.includes('百家平均');

/** The companies without the average at their head. */
export function withoutAverage<T extends OddsProvider>(companies: readonly T[] = []): readonly T[] {
  return isAverage(companies[0]?.providerName) ? companies.slice(1) : companies;
}

const capital = (name: string): string => name.charAt(0).toUpperCase() + name.slice(1);
const fieldOf = (name: string): string => (/handicap/i.test(name) ? name : `${name}Odds`);
const livePrices = (row: Partial<Record<string, Id | null>>, names: string[]): Price[] =>
  names.map(name => ({ text: row[fieldOf(name)] ?? '', flag: name === HANDICAP ? undefined : row[`${name}Updown`] }));
