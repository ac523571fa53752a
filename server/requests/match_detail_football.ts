import type { StandIn } from '../stand-in.ts';
import { analysis } from './football-match/analysis.ts';
import { experts } from './football-match/experts.ts';
import { intelligence } from './football-match/intelligence.ts';
import { lineUp } from './football-match/line-up.ts';
import { liveEvents } from './football-match/live-events.ts';
import { odds } from './football-match/odds.ts';
import { page } from './football-match/page.ts';

/** The page itself, and a file for each of its tabs. */
export function matchDetailFootball(server: StandIn): void {
  for (const register of [analysis, experts, intelligence, lineUp, liveEvents, odds, page]) register(server);
}
