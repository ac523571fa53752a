import type { StandIn } from '../stand-in.ts';
import { analysis } from './basketball-match/analysis.ts';
import { liveEvents } from './basketball-match/live-events.ts';
import { page } from './basketball-match/page.ts';

/** The page itself, and a file for each of its tabs. What football's tabs answer for both sports stands there. */
export function matchDetailBasketball(server: StandIn): void {
  for (const register of [analysis, liveEvents, page]) register(server);
}
