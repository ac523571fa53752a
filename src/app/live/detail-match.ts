import type { MatchFollowStatus } from '@app/core/sports/bt-data-service';
import type { Id } from '@app/core/sports/sport';

/** What the pages of both sports read of their match record. */
export interface DetailMatch extends MatchFollowStatus {
  leagueMatchId?: Id;
  matchId?: Id;
  /** The provider's id, by which matches are followed. */
  qtMatchId?: Id;
  matchStatus?: number;
  status?: number;
  /** Kick-off in milliseconds. */
  matchTime?: number | string;
  matchNoCn?: string;
  leagueId?: Id;
  leagueName?: string;
  /** On neutral ground. */
  middle?: unknown;
  // Football has the longer names.
  homeTeamId?: Id;
  homeId?: Id;
  homeTeamName?: string;
  homeName?: string;
  awayTeamId?: Id;
  awayId?: Id;
  awayTeamName?: string;
  awayName?: string;
}
