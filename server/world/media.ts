import type { Expert } from './experts.ts';
import type { Match } from './match.ts';

/** What can be watched of a match: two of three first teams' on video, some of them on a page outside the app. */
export function mediaOf({ league, matchId }: Match): { is_video: boolean; is_cartoon: boolean; is_external: boolean } {
  const is_video = !league.tier && matchId % 3 > 0;
  return { is_video, is_cartoon: league.tier < 2, is_external: is_video && matchId % 5 === 1 };
}

/** How long an expert's video takes. */
export const videoSeconds = (id: number): number => 6 * (6 + (id % 14));

/** The experts who show and comment a match: two where there is a video, one of them gone again. */
export function anchorsOf(match: Match, experts: readonly Expert[]): Expert[] {
  const { is_video, is_external } = mediaOf(match);
  if (!is_video || is_external) return [];
  return [0, 7].flatMap(step => experts[(match.matchId + step) % experts.length] ?? []);
}
