/** What a team's finished matches add up to: results, the handicap, the goal line and goals. */
export interface TeamMatchRate {
  played: number;
  win: number;
  draw: number;
  lose: number;
  winTapeNum: number;
  drawTapeNum: number;
  loseTapeNum: number;
  bigNum: number;
  bsEvenNum: number;
  smallNum: number;
  goals: number;
  goalsAgainst: number;
}

/** The counts of a further page of matches on top of those before it. */
export function addRates(sum: TeamMatchRate | undefined, page: TeamMatchRate | undefined): TeamMatchRate | undefined {
  if (!sum || !page) return sum ?? page;
  const entries = Object.entries(sum).map(([field, count]) => [field, Number(count) + Number(page[field as keyof TeamMatchRate] ?? 0)]);
  return Object.fromEntries(entries) as TeamMatchRate;
}

/** The share in whole percent, cut and not rounded. */
export const percent = (count: number, of: number): string => `${of ? Math.trunc((count / of) * 100) : 0}%`;

export const average = (count: number, of: number): string => (of ? count / of : 0).toFixed(1);
