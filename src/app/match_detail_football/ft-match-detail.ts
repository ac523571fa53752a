import { formatScore } from '@app/core/sports/match-score';
import type { Id } from '@app/core/sports/sport';
import type { DetailMatch } from '@app/live';

type Goals = [home: number, away: number];

/** The record of the page's match, which every tab is given. */
export interface FtMatchDetail extends DetailMatch {
  leagueMatchId: Id;
  /** Minutes played, or a word. */
  elapsedTime?: number | string;
  /** Texts "home:away", empty until it comes to them: half time, 90 minutes, extra time, penalties. */
  score?: readonly (string | undefined)[];
  matchTime: number;
  matchNoCn?: string;
  /** 1 a league, 2 a cup. */
  leagueType?: number;
  leagueSeasonId?: Id;
  homeTeamName: string;
  homeTeamLogo?: string;
  homeRank?: Id;
  awayTeamName: string;
  awayTeamLogo?: string;
  awayRank?: Id;
  /** On neutral ground. */
  middle?: unknown;

  // Made from `score`, and again with each live score.
  wholeScore?: Goals;
  halfScore?: Goals;
  timeScore?: Goals;
  penaltyScore?: Goals;
  /** The score after extra time counts. */
  haveJs?: boolean;
}

type Score = FtMatchDetail['score'];

/** The numbers of the four scores. Without a note on how the match was decided its extra time counts. */
export function scoresOf(
  score: Score,
  note?: string,
): Pick<FtMatchDetail, 'wholeScore' | 'halfScore' | 'timeScore' | 'penaltyScore' | 'haveJs'> {
  return {
    haveJs: !note || note.includes('120分钟'),
    wholeScore: formatScore(score?.[1]),
    timeScore: formatScore(score?.[2]),
    halfScore: formatScore(score?.[0]),
    penaltyScore: formatScore(score?.[3]),
  };
}

/** The note is JSON around the text; one that can't be read counts as none. */
export function noteText(json: string | null | undefined): string | undefined {
  if (!json) return undefined;
  try {
    return (JSON.parse(json) as { note?: string } | null)?.note;
  } catch {
    return undefined;
  }
}
