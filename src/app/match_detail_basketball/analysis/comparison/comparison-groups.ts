/*
 * Turns the averages of two teams into titled groups of rows that are ready to be drawn side by
 * side. The GROUPS table is the single source: it gives the order and labels of the rows, and
 * STATISTICS_TYPES takes its field names from it as well. comparisonGroups walks the table and
 * formats the away team on the left and the home team on the right.
 */
import { fieldTypes } from '@app/core/http/typed-fields';

/** A team's averages of the season by the names that the server gives them. */
export type BkSeasonStatistics = Partial<Record<string, number | string | null>>;

/**
 * A 'rate' is rounded to a whole percentage and may carry a short name as its mark. A 'made' row
 * shows the hits and adds a note with hits and attempts. A row without a kind shows its value as
 * it came.
 */
type Kind = 'rate' | 'made';

const GROUPS: {
  title: string;
  /** `more`: the field of all attempts, or the short name of a rate. */
  rows: [name: string, field: string, kind?: Kind, more?: string][];
}[] = [
  {
    title: '战绩得失',
    rows: [
      ['胜率', 'winRate', 'rate'],
      ['场均得分', 'score'],
      ['场均失分', 'loseScore'],
    ],
  },
  {
    title: '技术统计',
    rows: [
      ['投篮', 'shootHit', 'made', 'shoot'],
      ['投篮命中率', 'shootRate'],
      ['篮板', 'rebound'],
      ['前板', 'attack'],
      ['后板', 'defend'],
      ['助攻', 'helpAttack'],
      ['三分', 'threeHit', 'made', 'three'],
      ['罚球', 'punishBallHit', 'made', 'punishBall'],
      ['抢断', 'rob'],
      ['失误', 'misplay'],
      ['封盖', 'cover'],
      ['被封盖', 'beiCover'],
      ['犯规', 'foul'],
      ['被犯规', 'beiFoul'],
    ],
  },
  {
    title: '进攻四要素',
    rows: [
      ['有效命中率', 'validHitRate', 'rate', 'EFG%'],
      ['失误率', 'misplayRate', 'rate', 'TOV%'],
      ['前场篮板率', 'attackReboundRate', 'rate', 'ORB%'],
      ['造罚球率', 'makePunishBallRate', 'rate', 'FT/FGA'],
    ],
  },
  {
    title: '防守四要素',
    rows: [
      ['防守投篮', 'fangShootRate', 'rate', 'EFG%'],
      ['造误率', 'makeMisplayRate', 'rate', 'TOV%'],
      ['后场篮板率', 'defendReboundRate', 'rate', 'DRB%'],
      ['防罚球率', 'fangPunishBallRate', 'rate', 'FT/FGA'],
    ],
  },
];

/**
 * Derived from GROUPS, so the field of a new row is included here without a second list to keep
 * up.
 */
export const STATISTICS_TYPES = fieldTypes({
  numbers: GROUPS.flatMap(({ rows }) => rows.flatMap(([, field, , more]) => (more ? [field, more] : field))),
});

/**
 * Zero is present, and so is text that starts with a number, such as '48.5%'. Null, an empty text
 * or '-' is missing.
 */
const isMissing = (value: unknown): boolean => value === undefined || value === null || isNaN(parseFloat(String(value)));

export function comparisonGroups(away: BkSeasonStatistics, home: BkSeasonStatistics) {
  return GROUPS.map(({ title, rows }) => ({
    title,
    rows: rows.map(([name, field, kind, more]) => {
      const all = kind === 'made' ? more : undefined;
      // A rate of 45.6 becomes '46%' and an absent one '0%'. The field shootRate has no kind, so
      // it is not rounded: 45.6 gives '45.6%', an absent value '-%'. Other absent values become 0.
      const text = (team: BkSeasonStatistics): number | string => {
        const value = team[field] || 0;
        if (kind === 'rate') return `${Math.round(parseFloat(String(value)) || 0)}%`;
        return field === 'shootRate' ? `${value || '-'}%` : value;
      };
      // With 40 hits and 85 attempts this gives '40/85'; an absent figure becomes '-'. Rows of
      // other kinds get an empty text.
      const tried = (team: BkSeasonStatistics): string => (all ? `${team[field] || '-'}/${team[all] || '-'}` : '');
      return {
        name,
        mark: kind === 'rate' ? more : undefined,
        left: text(away),
        right: text(home),
        notes: all ? ([tried(away), tried(home)] as const) : undefined,
        noBars: isMissing(away[field]) || isMissing(home[field]),
      };
    }),
  }));
}
