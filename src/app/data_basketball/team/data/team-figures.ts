/*
 * Turns the standing of a team, a flat record of figures by field name, into what the season
 * figures show: teamCells gives the main figures with their rank, teamLists the longer lists by
 * topic. Both read their labels and fields from the tables here, so a new figure needs only a new
 * row.
 */
import type { Id } from '@app/core/sports/sport';

import type { FigureCell, FigureList } from '../../figures/season-figures';

export type TeamStanding = Readonly<Record<string, Id | undefined>>;

/**
 * The optional third entry names the field that the value is a part of, such as free throws taken
 * beside those made.
 */
type Row = readonly [label: string, field: string, of?: string];

const CELLS: readonly Row[] = [
  ['胜率', 'winRate'],
  ['场均得分', 'avgScore'],
  ['场均失分', 'avgLoseScore'],
  ['场均助攻', 'avgHelpAttack'],
  ['场均篮板', 'avgRebound'],
  ['场均抢断', 'avgRob'],
  ['场均盖帽', 'avgCover'],
  ['场均失误', 'avgMisplay'],
];
const LISTS: readonly [string, readonly Row[]][] = [
  [
    '场均得分',
    [
      ['得分', 'avgScore'],
      ['罚球', 'avgPunishBallHit', 'avgPunishBall'],
      ['罚球命中率', 'avgPunishBallHitRate'],
      ['三分', 'avgThreeHit', 'avgThree'],
      ['三分命中率', 'avgThreeHitRate'],
      ['两分', 'avgTwoHit', 'avgTwo'],
      ['两分命中率', 'avgTwoHitRate'],
      ['投篮', 'avgShootHit', 'avgShoot'],
      ['投篮命中率', 'avgShootHitRate'],
    ],
  ],
  [
    '场均篮板',
    [
      ['篮板', 'avgRebound'],
      ['前板', 'avgAttack'],
      ['后板', 'avgDefend'],
    ],
  ],
  [
    '其他数据',
    [
      ['助攻', 'avgHelpAttack'],
      ['失误', 'avgMisplay'],
      ['封盖', 'avgCover'],
      ['被封盖', 'avgBeiCover'],
      ['犯规', 'avgFoul'],
      ['被犯规', 'avgBeiFoul'],
    ],
  ],
];

/**
 * The ending of the field name decides the percent sign: a winRate of 60 gives 60%, an avgScore of
 * 101 stays 101.
 */
const valueOf = (standing: TeamStanding, field: string): string => `${standing[field] ?? ''}${field.endsWith('Rate') ? '%' : ''}`;

/**
 * The rank is looked up under the field name plus "Rank": avgScore takes its note from
 * avgScoreRank, and 3 there reads #3.
 */
export const teamCells = (standing: TeamStanding): FigureCell[] =>
  CELLS.map(([label, field]) => ({ label, value: valueOf(standing, field), note: `#${standing[`${field}Rank`] ?? ''}` }));

export const teamLists = (standing: TeamStanding): FigureList[] =>
  LISTS.map(([name, rows]) => ({
    name,
    rows: rows.map(([label, field, of]) => ({ label, value: valueOf(standing, field), of: of && valueOf(standing, of) })),
  }));
