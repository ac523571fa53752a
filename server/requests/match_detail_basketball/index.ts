import type { StandIn } from '../../answering.ts';
import { analysis } from './analysis.ts';
import { liveEvents } from './live-events.ts';
import { page } from './page.ts';

/** The page itself, and a file for each of its tabs. What football's tabs answer for both sports stands there. */
export function matchDetailBasketball(server: StandIn): void {
  for (const register of [analysis, liveEvents, page]) register(server);
}
