import type { RecordsTab } from '@app/ui/records/records-page';

/** 10 all, 0 to 2 by the state of the match, 200 hits. */
export const TABS: RecordsTab[] = [
  { word: 'all', label: '全部', searchIndex: 10 },
  { word: 'nonStart', label: '未开赛', searchIndex: 0 },
  { word: 'ing', label: '比赛中', searchIndex: 1 },
  { word: 'over', label: '已完场', searchIndex: 2 },
  { word: 'hit', label: '已命中', searchIndex: 200 },
];
