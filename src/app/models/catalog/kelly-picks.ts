import type { KellyFigures } from './detail-records';

type Moment = 'initial' | 'immediate';

/** The index that lies closest to the company's return. Of equal ones win comes first; draw and lose change places between the moments. */
export function closestKelly(row: KellyFigures, moment: Moment): number | undefined {
  const given = moment === 'initial' ? row.ss : row.ii;
  if (given !== undefined) return given;
  const [win, draw, lose, rate] = [
    row[`${moment}WinKelly`],
    row[`${moment}DrawKelly`],
    row[`${moment}LoseKelly`],
    row[`${moment}LostRate`],
  ];
  if (win === undefined || draw === undefined || lose === undefined || rate === undefined) return undefined;
  const [toWin, toDraw, toLose] = [win, draw, lose].map(index => Math.abs(index - rate)) as [number, number, number];
  if (toWin <= toDraw && toWin <= toLose) return win;
  const drawFirst = moment === 'initial' ? toDraw < toLose : toDraw <= toLose;
  return toDraw <= toWin && drawFirst ? draw : lose;
}

/** Which of three variances is the smallest; a missing one counts as 0. */
export function smallest(values: readonly (number | undefined)[]): boolean[] {
  const least = Math.min(...values.map(value => value ?? 0));
  return values.map(value => (value ?? 0) === least);
}
