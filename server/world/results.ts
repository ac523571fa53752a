import { basketballFate, basketballResult } from './basketball-play.ts';
import { footballFate, footballResult } from './football-play.ts';
import type { Match } from './match.ts';
import type { Course, Total } from './play.ts';

/** How a match ends once it is played to its end, football after ninety minutes. */
export function resultOf(match: Match): Total {
  let result = results.get(match.matchId);
  if (!result) results.set(match.matchId, (result = match.sport === 1 ? footballResult(match) : basketballResult(match)));
  return result;
}
const results = new Map<number, Total>();

/** What keeps a match from it at first. */
export const fateOf = (match: Match): Course['broken'] => (match.sport === 1 ? footballFate(match) : basketballFate(match));
