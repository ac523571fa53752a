import { handicapText } from '@app/ui/pipes/handicap-pipe';

/** The word for so many balls: 半球, 球半. A quarter line lies between two others: 0.75 is 半/一. */
export function ballsWord(balls: number): string {
  if (!Number.isInteger(balls * 4)) return '';
  if (balls % 0.5 === 0) return balls === 0 ? '平手' : handicapText(String(balls));
  return handicapText(`${balls - 0.25}/${balls + 0.25}`);
}
