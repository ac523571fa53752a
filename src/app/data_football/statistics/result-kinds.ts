/*
 * Describes four result statistics pages as data: what each is called, which API it asks, how it
 * is drawn and which answer fields it counts. The keys are the words that the routes pass as
 * results.
 */
import { codeText } from '@app/ui/pipes/code-text-pipe';

export interface ResultKind {
  field: string;
  label: string;
  /** Over the teams' figures, where it isn't the label. */
  head?: string;
  /** In the teams' table alone. */
  tableOnly?: boolean;
  /**
   * Set only for odd and even, the two kinds drawn as rings.
   */
  kind?: 'win' | 'lose';
}

/** A page that tells how results are distributed. */
export interface ResultStatistics {
  title: string;
  apiName: string;
  /** Over the teams' table. */
  teams: string;
  kinds: readonly ResultKind[];
  drawnAs: 'bars' | 'rings';
  withoutCrests?: boolean;
}

const RESULTS = { win: '胜', draw: '平', lose: '负' } as const;
/**
 * Entries keep the order in which the keys are written, so whatever is built from them runs win,
 * draw, lose.
 */
const SIDES = Object.entries(RESULTS);

/** The last part of the page's address. */
export type ResultPage = 'bqc-detail' | 'jqs-detail' | 'ds-detail' | 'jsq-detail';

/**
 * The Record type demands an entry for each ResultPage. Crossing SIDES with itself gives nine
 * kinds, the half-time side changing slowest: the second is win_draw, labelled 胜平. Goal kinds run
 * from point0 to point7, where the last stands for seven or more. The losing kinds of 'jsq-detail'
 * have empty labels because they appear in the table alone, under their head.
 */
export const RESULT_STATISTICS: Readonly<Record<ResultPage, ResultStatistics>> = {
  'bqc-detail': {
    title: '半全场统计',
    apiName: 'getLeagueHalfAllStatApi',
    teams: '球队半全场',
    // Half time first.
    kinds: SIDES.flatMap(([half, first]) =>
      SIDES.map(([full, second]) => ({
        field: `${half}_${full}`,
        label: first + second,
        head: half === 'win' && full === 'lose' ? codeText('S7F2') : undefined,
      })),
    ),
    drawnAs: 'bars',
    withoutCrests: true,
  },
  'jqs-detail': {
    title: '进球数统计',
    apiName: 'getLeaguePointsStatApi',
    teams: '总进球数',
    kinds: Array.from({ length: 8 }, (_, goals) => ({ field: `point${goals}`, label: goals < 7 ? `${goals}球` : '7+球' })),
    drawnAs: 'bars',
  },
  'ds-detail': {
    title: '单双统计',
    apiName: 'getLeagueOddEvenStatApi',
    teams: '总进球单双数',
    kinds: [
      { field: 'odd', label: '单数', kind: 'win' },
      { field: 'even', label: '双数', kind: 'lose' },
    ],
    drawnAs: 'rings',
  },
  'jsq-detail': {
    title: '净胜球数统计',
    apiName: 'getLeagueWinScoreStatApi',
    teams: '球队净胜球数',
    kinds: [
      { field: 'draw', label: '净胜0球', head: '净胜\n0球' },
      { field: 'win1', label: '净胜1球', head: '净胜\n1球' },
      { field: 'win2', label: '净胜2球', head: '净胜\n2球' },
      { field: 'win3', label: '净胜≥3球', head: '净胜\n≥3球' },
      { field: 'lose1', label: '', head: '净负\n1球', tableOnly: true },
      { field: 'lose2', label: '', head: '净负\n2球', tableOnly: true },
      { field: 'lose3', label: '', head: '净负\n≥3球', tableOnly: true },
    ],
    drawnAs: 'bars',
  },
};
