import type { StandIn } from '../../answering.ts';
import { analysis } from './analysis.ts';
import { experts } from './experts.ts';
import { intelligence } from './intelligence.ts';
import { lineUp } from './line-up.ts';
import { liveEvents } from './live-events.ts';
import { odds } from './odds.ts';
import { page } from './page.ts';

/** The page itself, and a file for each of its tabs. */
export function matchDetailFootball(server: StandIn): void {
  for (const register of [analysis, experts, intelligence, lineUp, liveEvents, odds, page]) register(server);
}
