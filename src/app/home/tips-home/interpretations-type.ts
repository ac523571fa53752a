import { BASKETBALL, FOOTBALL } from '@app/core/sports/sport';
/** The list of interpretations that fits the sport and the race type of a block: 0 all, 1 football, 2 basketball, 3 fourteen matches, 4 any nine, 5 single match. */
export function interpretationsType(qiuFlag: number, raceType?: number): string {
  if (qiuFlag === BASKETBALL) return '2';
  if (qiuFlag === 4) return raceType === 5 ? '4' : '3';
  if (qiuFlag !== FOOTBALL) return '0';
  return raceType === 3 ? '1' : raceType === 7 ? '5' : '0';
}
