import type { SportsAnswer } from '@app/core/http/answers';
import type { PageKey } from '@app/core/navigation/pages';

import type { LeagueItem } from '../browse/league-item';

/** A league with matches today. */
export interface TodayLeague {
  leagueVo?: LeagueItem & { matchCount?: number };
}

/** What the data homes of the two sports differ in. */
export interface SportHome {
  ballType: 1 | 2;
  /** Where the click keys begin. */
  click: 'zqzlksy' | 'lqzlksy';
  leaguePage: PageKey;
  otherHome: PageKey;
  todayLeagues(): Promise<SportsAnswer & { todayList?: TodayLeague[] }>;
  hotLeagues(): Promise<SportsAnswer & { leagueList?: LeagueItem[] }>;
  /** The lower tab is chosen on each entry, not only on the first. */
  choosesTabAgain?: boolean;
  /** The pull to refresh ends with today's answer, not at once. */
  waitsForToday?: boolean;
}
