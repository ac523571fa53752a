/*
 * Turns a season record into labelled texts: one table pairs labels with fields, the other also
 * says how each field is formatted. Both results keep the order of their table, and gaps in the
 * record become texts here.
 */
import { upToTwo } from '../records';

/** A player's season as the service sums it up; rates are texts with their sign. */
export type FtPlayerSeasonStat = Readonly<Record<string, number | string | undefined>>;

type Format = (stat: FtPlayerSeasonStat, field: string) => string;

const plain: Format = (stat, field) => String(stat[field] ?? '-');
/**
 * Divides a season total by the matches played. Without a match count it gives a dash instead of
 * dividing by zero, while a missing total counts as 0. Three goals in two matches give 1.5 with
 * short and 1.50 with full.
 */
const perMatch =
  (text: (value: number) => string): Format =>
  (stat, field) =>
    Number(stat['played']) ? text(Number(stat[field] ?? 0) / Number(stat['played'])) : '-';
const short = perMatch(upToTwo);
const full = perMatch(value => value.toFixed(2));

const SUMS: readonly [string, string][] = [
  ['出场', 'played'],
  ['首发', 'playedLineup'],
  ['出场时间', 'playedMinute'],
  ['进球', 'goalsfor'],
  ['助攻', 'assist'],
  ['射门', 'shoot'],
];
/**
 * Labels must differ within a table, since the template tracks rows by name; fields may repeat, as
 * goalsfor does.
 */
const FIGURES: readonly [string, string, Format][] = [
  ['进球', 'goalsfor', plain],
  ['场均进球', 'goalsfor', short],
  ['点球', 'penaltyKick', plain],
  ['场均射门', 'shoot', short],
  ['场均射正', 'shootOn', short],
  ['进球转化率', 'attackToScoreRate', plain],
  ['过人成功率', 'dribbleRate', plain],
  ['关键传球', 'keyPass', plain],
  ['场均关键传球', 'keyPass', full],
  ['传球成功率', 'passRate', plain],
  ['传中球成功率', 'crossesRate', plain],
  ['长传成功率', 'longBallRate', plain],
  ['1对1拼抢成功率', 'duelsRate', plain],
  ['场均任意球', 'freeKick', full],
  ['场均犯规', 'foul', full],
  ['场均越位', 'offside', full],
  ['场均黄牌', 'ycard', full],
  ['红牌', 'rcard', plain],
];

export function seasonRows(stat: FtPlayerSeasonStat): Record<'sums' | 'figures', { name: string; value: string }[]> {
  return {
    sums: SUMS.map(([name, field]) => ({ name, value: plain(stat, field) })),
    figures: FIGURES.map(([name, field, format]) => ({ name, value: format(stat, field) })),
  };
}
