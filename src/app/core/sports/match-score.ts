import { convertMatchStatus, type MatchStatusInfo } from './match-status';

/** What is read of a football match to tell how it stands. */
export interface ScoredMatch {
  matchStatus?: MatchStatusInfo;
  /** Texts "home:away": half time, 90 minutes, extra time, penalties. */
  score?: readonly (string | null | undefined)[] | null;
  homeName?: string;
  awayName?: string;
  /** JSON; tells of the first leg and of who went through. */
  note?: string | null;
}

export interface ScoreResult {
  score90?: string;
  score120?: string;
  scorePoint?: string;
  /** Who went through, such as a team name with "胜"; empty while that is open. */
  winTeam: string;
  /** The tie was played in two matches. */
  aggScore: boolean;
}

/** The goals of a text "home:away". */
export function formatScore(text: string | null | undefined): [home: number, away: number] {
  const sides = (text ?? '').split(':');
  if (sides.length < 2) return [0, 0];
  const [home, away] = sides.map(side => parseInt(side.replace('"', '') || '0'));
  return [home ?? 0, away ?? 0];
}

/** The `wholeScore` of a tipped match, "3:1", for between its teams. Servers put the side first that is named first: basketball's guests. */
export const tippedScore = (wholeScore: string | null | undefined): string => (wholeScore ?? '').split(':').join(' - ');

/** The cards of both teams, each as [red, yellow], from two texts "red-yellow"; nothing when they are not known. */
export function cardCounts(card: readonly string[] | null | undefined): { homeCard?: string[]; awayCard?: string[] } {
  const [home, away] = card ?? [];
  return home === undefined || away === undefined ? {} : { homeCard: home.split('-'), awayCard: away.split('-') };
}

/** The match went to extra time or penalties. */
export function hasExtraInfoBoo(match: ScoredMatch): boolean {
  return (match.matchStatus?.value ?? 0) > 0 && !!(match.score?.[2] || match.score?.[3]);
}

export function convertScoreResult(match: ScoredMatch): ScoreResult | undefined {
  if (!match.matchStatus?.value) return undefined;
  try {
    const [, score90, score120, scorePoint] = (match.score ?? []).map(text => text || undefined);
    const result: ScoreResult = { score90, score120, scorePoint, winTeam: '', aggScore: false };
    if (scorePoint) result.winTeam = winner(match, formatScore(scorePoint));
    else if (score120) {
      if (!score90) throw new Error('extra time without a score after 90 minutes');
      const [before, extra] = [formatScore(score90), formatScore(score120)];
      result.winTeam = winner(match, [before[0] + extra[0], before[1] + extra[1]]);
    }
    return match.note ? withNote(result, match.note) : result;
  } catch (error) {
    console.error('convertScoreResult', match, error);
    return undefined;
  }
}

/** The fields that match rows read, from the status and the scores as they stand. Made anew with every live score. */
export function scoreFields(match: ScoredMatch & { status?: unknown }): {
  matchStatus: MatchStatusInfo;
  hasExtraInfo: boolean;
  scoreResult?: ScoreResult;
} {
  const matchStatus = convertMatchStatus(match.status);
  const now = { ...match, matchStatus };
  return { matchStatus, hasExtraInfo: hasExtraInfoBoo(now), scoreResult: convertScoreResult(now) };
}

/** Nobody has won while the goals are level. */
function winner({ homeName, awayName }: ScoredMatch, [home, away]: [number, number]): string {
  if (home > away) return `${homeName ?? ''}胜`;
  return away > home ? `${awayName ?? ''}胜` : '';
}

function withNote(result: ScoreResult, text: string): ScoreResult {
  const { note, matchId, aggScore } = JSON.parse(text) as { note?: string; matchId?: unknown; aggScore?: unknown };
  return {
    ...result,
    score120: note?.includes('120分钟') ? result.score120 : undefined,
    aggScore: !!matchId,
    winTeam: (matchId && aggScore ? note?.split(/[,，]/).at(-1) : '') || result.winTeam,
  };
}
