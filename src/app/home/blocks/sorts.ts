import type { HomeSortTab } from '../records';

/** By what interpretations are sorted. */
export const READING_SORTS: readonly HomeSortTab[] = [
  { index: 4, name: '命中率' },
  { index: 2, name: '人气' },
  { index: 9, name: '好评' },
];
