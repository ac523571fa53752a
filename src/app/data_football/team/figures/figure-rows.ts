/** A team's season as the service sums it up. */
export type TeamSeasonFigures = Readonly<Record<string, unknown>>;

export interface FigureGroup {
  name: string;
  rows: { name: string; value: string }[];
}

type Format = (figures: TeamSeasonFigures, field: string) => string;

/**
 * Number() would turn null and an empty text into 0, so these are sorted out first and a missing
 * figure stays apart from a real 0. Numeric texts are accepted.
 */
const numberOf = (value: unknown): number | undefined =>
  value === undefined || value === null || value === '' || Number.isNaN(Number(value)) ? undefined : Number(value);

const plain: Format = (figures, field) => String(figures[field] ?? '');
/**
 * A missing figure reads "0", a real zero "0.00".
 */
const decimals: Format = (figures, field) => numberOf(figures[field])?.toFixed(2) ?? '0';
/**
 * Here a real zero reads "0" as well, since 0 fails the condition just like undefined.
 */
const decimalsOrZero: Format = (figures, field) => (numberOf(figures[field]) ? decimals(figures, field) : '0');
/**
 * The figure is already in percent: 55.5 becomes "55.50%".
 */
const possession: Format = (figures, field) => `${decimals(figures, field)}%`;
/**
 * The figure is a fraction: 0.1234 becomes "12.34%", and both zero and a missing figure become
 * "0.00%".
 */
const share: Format = (figures, field) => `${((numberOf(figures[field]) ?? 0) * 100).toFixed(2)}%`;
/**
 * Differs from share only for a missing figure, which reads "0%"; a real zero still reads "0.00%".
 */
const shareOrZero: Format = (figures, field) => (numberOf(figures[field]) === undefined ? '0%' : share(figures, field));
/**
 * Zero and a missing figure both read "0%".
 */
const shareNotZero: Format = (figures, field) => (numberOf(figures[field]) ? share(figures, field) : '0%');
/**
 * 45 corners in 10 matches give "4.50". No matches played, or an unknown count, gives "0" and so
 * avoids dividing by zero.
 */
const perMatch: Format = (figures, field) => {
  const [count, played] = [numberOf(figures[field]), numberOf(figures['played'])];
  return count !== undefined && played ? (count / played).toFixed(2) : '0';
};

/**
 * The order here is the order on the page. Names have to differ among the groups and within each
 * group, because the template tracks its blocks and rows by them.
 */
const GROUPS: readonly [string, readonly [name: string, field: string, format: Format][]][] = [
  [
    '攻防能力',
    [
      ['进球', 'goals', plain],
      ['失球', 'goalsAgent', plain],
      ['场均进球', 'averageScore', decimalsOrZero],
      ['场均失球', 'averageLost', decimalsOrZero],
      ['点球', 'penalty', plain],
      ['场均射门', 'shoot', decimals],
      ['场均射正', 'shootOn', decimals],
      ['进球转化率', 'attackToScoreRate', shareOrZero],
      ['失球转化率', 'lostScoreRate', shareNotZero],
      ['过人成功率', 'dribbleRate', share],
    ],
  ],
  [
    '传控能力',
    [
      ['平均控球率', 'controlTime', possession],
      ['场均关键传球', 'avgKeyPass', decimals],
      ['传球成功率', 'passRate', share],
      ['传中球成功率', 'crossesRate', share],
      ['长传成功率', 'longBallsRate', share],
      ['1对1拼抢成功率', 'duelsRate', share],
    ],
  ],
  [
    '其他',
    [
      ['场均角球', 'cornerKick', perMatch],
      ['场均被罚角球', 'beCornerKick', perMatch],
      ['场均任意球', 'freeKick', perMatch],
      ['场均犯规', 'avgFouls', decimals],
      ['场均越位', 'avgOffsides', decimals],
      ['场均黄牌', 'avgYellowCards', decimals],
      ['场均红牌', 'avgRedCards', decimals],
    ],
  ],
];

/**
 * All groups and rows come back even for empty figures; the formats fill the gaps.
 */
export function figureGroups(figures: TeamSeasonFigures): FigureGroup[] {
  return GROUPS.map(([name, rows]) => ({
    name,
    rows: rows.map(([label, field, format]) => ({ name: label, value: format(figures, field) })),
  }));
}
