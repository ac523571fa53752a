const COUNTS = [
  ...(['played', 'win', 'draw', 'lose'] as const),
  ...(['winTapeNum', 'drawTapeNum', 'loseTapeNum'] as const),
  ...(['bigNum', 'bsEvenNum', 'smallNum'] as const),
  ...(['goals', 'goalsAgainst'] as const),
] as const;

/** What a team's finished matches add up to: results, the handicap, the goal line and goals. */
export type TeamMatchRate = Record<(typeof COUNTS)[number], number>;

/** The counts of a further page of matches on top of those before it; one that is missing counts as none. */
export function addRates(sum: TeamMatchRate | undefined, page: Partial<TeamMatchRate> | undefined): TeamMatchRate | undefined {
  if (!page) return sum;
  return Object.fromEntries(COUNTS.map(field => [field, (sum?.[field] ?? 0) + Number(page[field] ?? 0)])) as TeamMatchRate;
}

/** The share in whole percent, cut and not rounded. */
export const percent = (count: number, of: number): string => `${of ? Math.trunc((count * 100) / of) : 0}%`;

export const average = (count: number, of: number): string => (of ? Math.round((count * 10) / of) / 10 : 0).toFixed(1);
