/*
 * Describes the basketball statistics pages as data: which request each one makes, how its shares
 * are drawn, and how an answer turns into shares and table cells. A page is looked up in
 * BK_STATISTICS by key, and its views stand in the order of its categories, or hold a single view
 * when it has none. In each view the cells have to follow the order of heads, since nothing but
 * position ties a figure to its column.
 */
import type { SportsAnswer } from '@app/core/http/answers';
import type { BtDataService } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';
import type { Share } from '@app/ui/data/league-statistics/share';
import { codeText } from '@app/ui/pipes/code-text-pipe';

import { percentages, type ShareKind, sharesOf, wholePercent } from './shares';

interface TeamStatRow {
  teamName?: string;
  teamLogo?: string;
  played?: Id;
  /** Games by result: won, level and lost, or more, level and fewer points. */
  countArr?: Id[];
  avgWinScore?: Id;
  avgLoseScore?: Id;
  odd?: Id;
  even?: Id;
  /** Games won, then lost, by how many points. */
  scoreDifferArr?: Id[];
}

export interface BkStatistics extends SportsAnswer {
  statList?: TeamStatRow[];
  played?: Id;
  rateArr?: Id[];
  odd?: Id;
  even?: Id;
  winRate?: Id[];
}

/** What one page, or one of its categories, shows. */
interface StatisticsView {
  shares: string;
  played(played: Id | undefined): string;
  teams: string;
  heads: readonly string[];
  sharesOf(answer: BkStatistics): Share[] | undefined;
  cells(row: TeamStatRow): readonly Id[];
}

export interface StatisticsPage {
  title: string;
  drawnAs: 'rings' | 'bars';
  /**
   * Intersecting with keyof keeps this name only while BtDataService has a public member called
   * so; otherwise it becomes never and the sfc page no longer compiles.
   */
  request: 'getBkBkbStatData' | 'getBkOddEvenStatData' | ('getBkScoreDifferStatData' & keyof BtDataService);
  /**
   * When present, needs one entry for each view, in the same order.
   */
  categories?: readonly string[];
  views: readonly StatisticsView[];
}

const RESULT = codeText('S7F2');
const LEVEL = codeText('Z2P2');
const GAMES = (played: Id | undefined): string => `已赛 ${played ?? 0}场`;
const BANDS = ['1-5', '6-10', '11-15', '16-20', '21-25', '26+'];

/** Counts as "5/1/4" and as shares. */
function countCells({ played = '', countArr }: TeamStatRow): Id[] {
  return [played, countArr?.join('/') ?? '-', ...percentages(countArr ?? []).map(wholePercent)];
}

/**
 * Builds a view for games counted by result. The order of kinds has to match rateArr, and heads
 * needs one title for the joined counts plus one for each share.
 */
function backToBack(name: string, teams: string, heads: readonly string[], kinds: readonly ShareKind[]): StatisticsView {
  return {
    shares: `${name}分布`,
    played: GAMES,
    teams,
    heads: ['赛', ...heads],
    // Stays undefined when the answer has no rateArr, so that missing shares differ from shares
    // that are all 0.
    sharesOf: ({ rateArr }) => rateArr && sharesOf(rateArr, kinds),
    cells: countCells,
  };
}

/** By the last part but one of the page's address. */
export const BK_STATISTICS: Readonly<Record<string, StatisticsPage | undefined>> = {
  bkb: {
    title: '背靠背统计',
    drawnAs: 'rings',
    request: 'getBkBkbStatData',
    categories: ['让分', '大小', RESULT],
    views: [
      backToBack(
        '让分',
        '让分盘路',
        ['赢/走/输', '赢', '走', '输'],
        [
          { label: codeText('S4P2'), kind: 'win' },
          { label: LEVEL, kind: 'draw' },
          { label: codeText('X1P2'), kind: 'lose' },
        ],
      ),
      backToBack(
        '大小分',
        '大小分盘路',
        ['大/走/小', '大', '走', '小'],
        [
          { label: '大分', kind: 'win' },
          { label: LEVEL, kind: 'draw' },
          { label: '小分', kind: 'lose' },
        ],
      ),
      {
        ...backToBack(
          RESULT,
          '球队排名',
          ['胜/负', '胜率', '得分', '失分'],
          [
            { label: '客胜', kind: 'win' },
            { label: '主胜', kind: 'lose' },
          ],
        ),
        // Keeps the first three cells of countCells and drops the share of lost games, putting the
        // average points there instead: counts 7 and 3 of 10 games give 10, 7/3 and 70%, then the
        // two averages. Without countArr there is no third cell, hence the dash by default.
        cells: row => {
          const [played = '', counts = '-', won = '-'] = countCells(row);
          return [played, counts, won, row.avgWinScore ?? '', row.avgLoseScore ?? ''];
        },
      },
    ],
  },
  ds: {
    title: '总分单双统计',
    drawnAs: 'rings',
    request: 'getBkOddEvenStatData',
    views: [
      {
        shares: '单双分布',
        played: played => `已赛 ${played ?? 0}`,
        teams: '球队单双排名',
        heads: ['赛', '单数', '双数'],
        sharesOf: ({ odd, even }) =>
          sharesOf(
            [odd, even],
            [
              { label: '单数', kind: 'win' },
              { label: '双数', kind: 'lose' },
            ],
          ),
        cells: ({ played = '', odd = '', even = '' }) => [played, odd, even],
      },
    ],
  },
  sfc: {
    title: '胜分差统计',
    drawnAs: 'bars',
    request: 'getBkScoreDifferStatData',
    views: [
      {
        shares: '赛果分布',
        played: played => `已赛${played ?? 0}场`,
        teams: '球队胜分差排名',
        heads: ['赛', ...['胜', '负'].flatMap(result => BANDS.map(band => `${result}\n${band}`))],
        // These values are already percentages, so they are not divided by their sum as sharesOf
        // does: 12.5 stays 12.5%. The text keeps the value as sent, while percent falls back to 0
        // if it is no number.
        sharesOf: ({ winRate }) =>
          winRate?.map((value, place) => ({ label: `胜${BANDS[place] ?? ''}`, text: `${value}%`, percent: Number(value) || 0 })),
        // The array is spread as it comes, so it has to hold the six bands of games won before the
        // six of games lost, as heads does.
        cells: ({ played = '', scoreDifferArr = [] }) => [played, ...scoreDifferArr],
      },
    ],
  },
};
