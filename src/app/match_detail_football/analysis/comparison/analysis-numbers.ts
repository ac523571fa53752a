/*
 * Turns the averages of two teams into the blocks of rows that compare them. One table sets the
 * title, the order of rows, the field behind each and the way its value is written, and
 * comparisonBlocks walks it with both teams' numbers. The list of numeric fields for reading the
 * data is drawn from the same table, so a new row is covered there without further work.
 */
import { fieldTypes } from '@app/core/http/typed-fields';

type Fields =
  | 'score'
  | 'lost'
  | 'averageScore'
  | 'averageLost'
  | 'control'
  | 'shoot'
  | 'shootOn'
  | 'attackToScoreRate'
  | 'lostScoreRate'
  | 'keyPass'
  | 'dangerousAttack'
  | 'beShooted'
  | 'beShootOn'
  | 'cornerKick'
  | 'beCornerKick'
  | 'freeKick'
  | 'beFreeKick'
  | 'avgFouls'
  | 'avgOffsides'
  | 'avgYcard'
  | 'avgRcard';

/** What a team did in its last matches. Possession is in percent, the two rates are fractions. */
export type TeamNumbers = Partial<Record<Fields, number>>;

export interface AnalysisNumbers {
  homeStanding?: TeamNumbers;
  awayStanding?: TeamNumbers;
}

interface Block {
  title: string;
  /** Of the filter: same sides, same competition, number of matches. */
  clicks: readonly [string, string, string];
  rows: { name: string; left: Value; right: Value }[];
}

/**
 * Undefined stands for a figure that isn't known, left to whoever shows the rows.
 */
type Value = number | string | undefined;

const plain = (value: number | undefined): Value => value;
/**
 * For values already in percent: 55 gives 55%. A 0 counts as unknown and gives undefined, unlike
 * in fraction.
 */
const percent = (value: number | undefined): Value => (value ? `${value}%` : undefined);
/**
 * Rounds to one decimal of a percent: 0.1234 becomes 123.4, then 123, then 12.3%. A 0 is a real
 * value here and gives 0%; null is checked as well, though the type doesn't name it.
 */
const fraction = (value: number | undefined): Value =>
  value === undefined || value === null ? undefined : `${Math.round(value * 1000) / 10}%`;

/**
 * Each row holds its name, its field and the function that writes the value. Typing the field as
 * Fields lets the compiler refuse a misspelt one.
 */
const BLOCKS: readonly { title: string; clicks: Block['clicks']; rows: [string, Fields, typeof plain][] }[] = [
  {
    title: '攻防',
    clicks: ['zqbf-fenxi-jsm-gf-qb', 'zzqbf-fenxi-jsm-gf-zk', 'zqbf-fenxi-jsm-gf-sx'],
    rows: [
      ['场均进球', 'averageScore', plain],
      ['场均失球', 'averageLost', plain],
      ['控球率', 'control', percent],
    ],
  },
  {
    title: '射门',
    clicks: ['zqbf-fenxi-jsm-sm-qb', 'zzqbf-fenxi-jsm-sm-zk', 'zqbf-fenxi-jsm-sm-sx'],
    rows: [
      ['射门', 'shoot', plain],
      ['射正', 'shootOn', plain],
      ['进球转化率', 'attackToScoreRate', fraction],
      ['失球转化率', 'lostScoreRate', fraction],
      ['关键传球', 'keyPass', plain],
      ['危险进攻', 'dangerousAttack', plain],
      ['被射门', 'beShooted', plain],
      ['被射正', 'beShootOn', plain],
    ],
  },
  {
    title: '角球任意球',
    clicks: ['zqbf-fenxi-jsm-jqhryq-qb', 'zzqbf-fenxi-jsm-jqhryq-zk', 'zqbf-fenxi-jsm-jqhryq-sx'],
    rows: [
      ['角球', 'cornerKick', plain],
      ['对手角球', 'beCornerKick', plain],
      ['任意球', 'freeKick', plain],
      ['对手任意球', 'beFreeKick', plain],
      ['场均犯规', 'avgFouls', plain],
      ['场均越位', 'avgOffsides', plain],
      ['场均黄牌', 'avgYcard', plain],
      ['场均红牌', 'avgRcard', plain],
    ],
  },
];

/**
 * score and lost are named by hand because no row shows them.
 */
export const NUMBER_TYPES = fieldTypes({ numbers: ['score', 'lost', ...BLOCKS.flatMap(({ rows }) => rows.map(([, field]) => field))] });

/** The three blocks of rows. Shots off target count only where the away team's are known. */
export function comparisonBlocks({ homeStanding: home = {}, awayStanding: away = {} }: AnalysisNumbers): Block[] {
  // Averages may have decimals, so the difference is rounded to two places to drop floating-point
  // tails: 12.35 - 4.1 gives 8.25. A missing number counts as 0.
  const missed = ({ shoot = 0, shootOn = 0 }: TeamNumbers): number => Math.round((shoot - shootOn) * 100) / 100;
  return BLOCKS.map(({ title, clicks, rows }) => ({
    title,
    clicks,
    rows: rows.flatMap(([name, field, text]) => {
      const row = { name, left: text(home[field]), right: text(away[field]) };
      // Asks for the away team's shots and shots on target, both present and not 0. The home team
      // isn't asked, so without its numbers its side of the added row shows 0.
      const hasMissed = field === 'shootOn' && away.shoot && away.shootOn;
      // The added row follows directly on the shots on target; flatMap lets one entry of the table
      // give two rows.
      return hasMissed ? [row, { name: '射偏', left: missed(home), right: missed(away) }] : [row];
    }),
  }));
}
