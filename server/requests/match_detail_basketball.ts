import type { StandIn } from '../stand-in.ts';
import { analysis } from './basketball-match/analysis.ts';
import { liveEvents } from './basketball-match/live-events.ts';
import { page } from './basketball-match/page.ts';

/** The page itself, and a file for each of its tabs. What football's tabs answer for both sports stands there. */
export function matchDetailBasketball(server: StandIn): void {
  for (const register of [analysis, liveEvents, page]) register(server);
import { oddsHistory, oddsList } from './match-odds.ts';

/** The page itself, and a file for each of its tabs. */
export function matchDetailBasketball(server: StandIn): void {
  for (const register of [analysis, liveEvents, page, odds]) register(server);
}

function odds(server: StandIn): void {
  server.sports('getBkMatchEuropeOdds', oddsList(server, 1));
  server.sports('getBkLetMatchOddds', oddsList(server, 2));
  server.sports('getBkMatchBigSmallOdds', oddsList(server, 3));
  server.sports('getBkMatchEuropeOddsChangeDetail', oddsHistory(server, 1));
  server.sports('getBkLetMatchOddsChangeDetail', oddsHistory(server, 2));
  server.sports('getBkMatchBigsmallOddsChangeDetail', oddsHistory(server, 3));
}
