/*
 * Holds the fixed choices of the score tabs as data: for each race type the games, the links to
 * other pages, and the keys for counting taps, plus one list of status filters for both. A new
 * game or label is a change to these tables, and their order is the order of the entries.
 */
import type { PageKey } from '@app/core/navigation/pages';
import type { RaceType } from '@app/core/sports/sport';
import { codeText } from '@app/ui/pipes/code-text-pipe';

import { ALL, FOLLOWED, FOURTEEN } from './day-list';

/**
 * The game number is a real game code or one of the markers ALL (0) and FOLLOWED (-1).
 */
export interface GameTab {
  game: number;
  label: string;
  click: string;
}

/** What the head of a score tab offers, with the keys under which taps are counted. */
export interface ListControls {
  games: readonly GameTab[];
  /**
   * The two tabs point at each other: race type 1 leads to the page of 2, and back.
   */
  other: { page: PageKey; raceType: RaceType; click: string };
  data: { page: PageKey; click: string };
  filterClick: string;
  /** Games whose list can't be narrowed. */
  unfiltered: readonly number[];
  settingsClick: string;
  statusClick: string;
}

/**
 * The Record type makes the compiler ask for an entry for each RaceType.
 */
export const LIST_CONTROLS: Readonly<Record<RaceType, ListControls>> = {
  1: {
    games: [
      { game: ALL, label: '全部', click: 'zqbfqb' },
      { game: 407, label: '热门', click: 'zqbfrm' },
      { game: 405, label: '单场', click: 'zqbfdc' },
      { game: FOURTEEN, label: '14' + codeText('C4'), click: 'zqbfssc' },
      { game: FOLLOWED, label: '关注', click: 'zqbfgz' },
    ],
    other: { page: 'BkMatchListPage', raceType: 2, click: 'zqbflqtab' },
    data: { page: 'DataTabFtPage', click: 'zqbfzlk' },
    filterClick: 'zqbfsssx',
    unfiltered: [FOLLOWED, FOURTEEN],
    settingsClick: 'zqbfsz',
    statusClick: 'zqbfbsztsx',
  },
  2: {
    games: [
      { game: ALL, label: '全部', click: 'lqbfqb' },
      { game: 406, label: '热门', click: 'lqbfrm' },
      { game: FOLLOWED, label: '关注', click: 'lqbfgz' },
    ],
    other: { page: 'ZqMatchListPage', raceType: 1, click: 'zqbfzqtab' },
    data: { page: 'DataTabBkPage', click: 'lqbfzlk' },
    filterClick: 'lqbfsssx',
    unfiltered: [FOLLOWED],
    settingsClick: 'lqbfsz',
    statusClick: 'lqbfbsztsx',
  },
};

/**
 * Statuses are texts here, while rows carry numbers, so a direct === between them would fail.
 * Undefined stands for no narrowing.
 */
export const STATUSES = [
  { status: undefined, label: '全部' },
  { status: '1', label: '比赛中' },
  { status: '2', label: '已完场' },
  { status: '0', label: '未开赛' },
] as const;
