/*
 * Registers basketball odds of three kinds, each with a list request and a change history request.
 * The number passed picks the kind, so both requests of a kind must carry the same one.
 */
import type { StandIn } from '../../stand-in.ts';
import { oddsHistory, oddsList } from '../match-odds.ts';

/** What the companies offer, and how they changed it. */
export function odds(server: StandIn): void {
  server.sports('getBkMatchEuropeOdds', oddsList(server, 1));
  server.sports('getBkLetMatchOddds', oddsList(server, 2));
  server.sports('getBkMatchBigSmallOdds', oddsList(server, 3));
  server.sports('getBkMatchEuropeOddsChangeDetail', oddsHistory(server, 1));
  server.sports('getBkLetMatchOddsChangeDetail', oddsHistory(server, 2));
  server.sports('getBkMatchBigsmallOddsChangeDetail', oddsHistory(server, 3));
}
