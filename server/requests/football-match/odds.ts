import type { StandIn } from '../../stand-in.ts';
import { companies, oddsHistory, oddsList, sameOdds } from '../match-odds.ts';

export function odds(server: StandIn): void {
  server.sports('getOneMatchEuropeOdds', oddsList(server, 1));
  server.sports('getOneMatchAsiaPrimaryOdds', oddsList(server, 2));
  server.sports('getOneMatchBigSmallOdds', oddsList(server, 3));
  server.sports('getOddsProviderByMatch', companies(server));
  server.sports('getOneEuropeOddsDetail', oddsHistory(server, 1));
  server.sports('getOneAsiaDetailOdds', oddsHistory(server, 2));
  server.sports('getOneBigSmallDetailOdds', oddsHistory(server, 3));
  server.sports('getEuropeSameOddsDetail', sameOdds(server, 1));
  server.sports('getAsiaSameOddsDetail', sameOdds(server, 2));
  server.sports('getBigsmallSameOddsDetail', sameOdds(server, 3));
}
