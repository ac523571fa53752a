/*
 * Makes an expert's pick on one match and tells which choice came out. A pick first fixes the
 * line, then prices the choices by it, and asks for the real result only when the pick has to be
 * right or wrong. The codes of the choices and of the outcome must agree, since they are compared
 * as text.
 */
import type { Total } from './play.ts';
import type { OddsLine } from './odds.ts';
import type { Match } from './match.ts';
import type { Random } from './random.ts';
import { resultOf } from './results.ts';

/** What can be tipped on one match, by its number in the lottery. */
export type Play = 4061 | 4062 | 4063 | 4064 | 4071 | 4076 | 4078 | 4079;

export interface Choice {
  code: string;
  name: string;
  odds: string;
}

/** An expert's word on one match. */
export interface Pick {
  match: Match;
  play: Play;
  /** Added to the home side's lead, or what the sum is measured by. */
  line: number;
  choices: Choice[];
  picked: string[];
}

/** As servers write it. An Asian line is the start that the home side gives. */
export const handicapOf = ({ play, line }: Pick): string =>
  play === 4061 || play === 4063 || play === 4071 ? '' : String(play === 4078 ? 0 - line : line);

const MARGINS = ['1-5', '6-10', '11-15', '16-20', '21-25', '26+'];

/** Experts like favourites. With `isRight` he picks what will come. */
export function pickOn(match: Match, play: Play, odds: OddsLine, random: Random, isRight?: boolean): Pick {
  const line = lineOf(play, odds);
  const choices = choicesOf(play, odds, line);
  const total = isRight === undefined ? undefined : resultOf(match);
  const coming = total && outcome({ play, line }, total);
  // True keeps only the choice that came out, false only the others. Without a result, or with the
  // line met exactly in a two-way play, all stay. The lowest odds come first.
  const byOdds = choices.filter(({ code }) => !coming || (code === coming) === isRight).sort((a, b) => Number(a.odds) - Number(b.odds));
  // The favourite in seven of ten cases, otherwise the next one; if only one choice is left, it is
  // taken either way.
  const first = byOdds[random.chance(0.7) ? 0 : 1] ?? byOdds[0];
  // Two-way plays get no second pick, as that would cover everything. A pick that must be right
  // has no other choice left here.
  const second = choices.length > 2 && random.chance(0.25) ? byOdds.find(choice => choice !== first) : undefined;
  return { match, play, line, choices, picked: [first, second].flatMap(choice => (choice ? [choice.code] : [])) };
}

/** The code of the choice that came out; nothing when the line was met exactly. */
export function outcome({ play, line }: Omit<Pick, 'match' | 'choices' | 'picked'>, [home, away]: Total): string | undefined {
  const lead = home - away;
  const sign = (value: number, codes: [more: string, even: string | undefined, fewer: string]): string | undefined =>
    codes[value > 0 ? 0 : value === 0 ? 1 : 2];
  if (play === 4071 || play === 4076) return sign(lead + line, ['3', '1', '0']);
  if (play === 4078) return sign(lead + line, ['3', undefined, '0']);
  if (play === 4079) return sign(home + away - line, ['3', undefined, '0']);
  if (play === 4064) return sign(home + away - line, ['1', undefined, '2']);
  // First digit 0 for home and 1 for away, then the margin in steps of five: an away win by 7
  // gives "12", and leads above 25 all end in 6.
  if (play === 4063) return `${lead > 0 ? 0 : 1}${Math.min(6, Math.ceil(Math.abs(lead) / 5))}`;
  return sign(lead + line, ['1', undefined, '2']);
}

function lineOf(play: Play, { europe, handicap, total }: OddsLine): number {
  // The side with the lower odds gives one goal. At 1.5 against 6 the home line is -1, so a 2:1
  // win comes to 0 and code "1".
  if (play === 4076) return (europe[0] ?? 0) < (europe[2] ?? 0) ? -1 : 1;
  // The handicap is what the home side gives, so it is negated to be added to the lead.
  if (play === 4078 || play === 4062) return -handicap[1];
  return play === 4079 || play === 4064 ? total[1] : 0;
}

function choicesOf(play: Play, { europe, handicap, total }: OddsLine, line: number): Choice[] {
  const choice = (code: string, name: string, odds = 1): Choice => ({ code, name, odds: Math.max(1.01, odds).toFixed(2) });
  // In 4061 and 4063 the second price is the away win; in 4071 it is the draw.
  const [home = 1, second = 1, away = 1] = europe;
  switch (play) {
    case 4071:
      return [choice('3', '胜', home), choice('1', '平', second), choice('0', '负', away)];
    case 4076:
      return line < 0
        ? [choice('3', '让球胜', home * 1.9), choice('1', '让球平', 3.6), choice('0', '让球负', 1 + away * 0.2)]
        : [choice('3', '让球胜', 1 + home * 0.2), choice('1', '让球平', 3.6), choice('0', '让球负', away * 1.9)];
    case 4078:
      // These prices leave out the stake, so 0.92 becomes 1.92.
      return [choice('3', '主胜', 1 + handicap[0]), choice('0', '客胜', 1 + handicap[2])];
    case 4079:
      return [choice('3', '大球', 1 + total[0]), choice('0', '小球', 1 + total[2])];
    case 4061:
      return [choice('2', '客胜', second), choice('1', '主胜', home)];
    case 4062:
      return [choice('2', '让分客胜', 1 + handicap[2]), choice('1', '让分主胜', 1 + handicap[0])];
    case 4064:
      return [choice('1', '大分', 1 + total[0]), choice('2', '小分', 1 + total[2])];
    case 4063:
      // The codes count from 1 to match the outcome. A home price of 1.5 makes the 6-10 margin 1.5
      // × 4.7 = 7.05.
      return MARGINS.flatMap((margin, i) => [
        choice(`1${i + 1}`, `客胜${margin}`, second * (3 + i * 1.7)),
        choice(`0${i + 1}`, `主胜${margin}`, home * (3 + i * 1.7)),
      ]);
  }
}
