/*
 * Turns one standing record into texts ready to show: a flat run of cells, each with the mean in
 * its note, and titled lists of rows. Both exports are pure functions of the same record and share
 * `rebounds`, since the total is summed here from `attack` and `defend`. Plain fields that are
 * missing become empty text, while sums and rates fall back to zero.
 */
import type { Id } from '@app/core/sports/sport';

import type { FigureCell, FigureList } from '../../figures/season-figures';

/** A player's season per game, and what others in his position do. */
export type BkPlayerStanding = Readonly<Record<string, Id | undefined>>;

/**
 * `toFixed` rounds but pads with zeros; the way through `Number` drops them, so 45.50 reads "45.5"
 * and 50.00 reads "50".
 */
const upTo = (value: number, decimals: number): string => String(Number(value.toFixed(decimals)));

export function playerCells(standing: BkPlayerStanding): FigureCell[] {
  // A mean that is missing, zero or no number gives 0 or NaN, so the note stays empty instead of
  // showing a bare pair of brackets.
  const cell = (label: string, value: Id | undefined, mean: string): FigureCell => ({
    label,
    value: String(value ?? ''),
    note: Number(standing[mean]) ? `（${standing[mean]}）` : '',
  });
  return [
    cell('场均时间', `${standing.playTime ?? ''}’`, 'avgPlayTime'),
    cell('场均得分', standing.score, 'avgScore'),
    cell('场均助攻', standing.helpAttack, 'avgAssist'),
    cell('场均篮板', rebounds(standing), 'avgRebound'),
    cell('场均抢断', standing.rob, 'avgRob'),
    cell('场均盖帽', standing.cover, 'avgCover'),
    cell('场均失误', standing.misplay, 'avgMisplay'),
    cell('场均犯规', standing.foul, 'avgFoul'),
  ];
}

/**
 * A missing half counts as 0. The rounding also hides float remains: 1.1 + 2.2 reads "3.3".
 */
const rebounds = ({ attack, defend }: BkPlayerStanding): string => upTo(Number(attack ?? 0) + Number(defend ?? 0), 1);

export function playerLists(standing: BkPlayerStanding): FigureList[] {
  const row = (label: string, field: string): FigureList['rows'][0] => ({ label, value: String(standing[field] ?? '') });
  // Gives two rows, so callers spread it. The hits must be named like the tries with `Hit` added:
  // `three` goes with `threeHit`.
  const shots = (label: string, field: string): FigureList['rows'] => {
    // A missing field becomes NaN, which is falsy like 0, so neither is divided. 3 hits of 8 tries
    // give "37.5%".
    const [hits, tries] = [Number(standing[`${field}Hit`]), Number(standing[field])];
    return [
      { ...row(label, `${field}Hit`), of: String(standing[field] ?? '') },
      { label: `${label}命中率`, value: tries && hits ? `${upTo((hits / tries) * 100, 2)}%` : '0%' },
    ];
  };
  const minutes = { value: `${standing.playTime ?? ''}分钟` };
  return [
    {
      name: '出场',
      rows: [
        row('出场次数', 'played'),
        row('首发出场', 'first'),
        row('替补出场', 'bench'),
        // The service tells the minutes per game.
        { label: '上场时间', ...minutes },
        { label: '场均上场', ...minutes },
      ],
    },
    {
      name: '场均得分',
      rows: [
        row('得分', 'score'),
        ...shots('罚球', 'punishBall'),
        ...shots('三分', 'three'),
        ...shots('两分', 'two'),
        ...shots('投篮', 'shoot'),
      ],
    },
    { name: '场均篮板', rows: [{ label: '篮板', value: rebounds(standing) }, row('前板', 'attack'), row('后板', 'defend')] },
    {
      name: '其他数据',
      rows: [
        row('助攻', 'helpAttack'),
        row('失误', 'misplay'),
        row('两双', 'double2'),
        row('三双', 'double3'),
        row('封盖', 'cover'),
        row('犯规', 'foul'),
      ],
    },
  ];
}
