/*
 * Fetches what one model says of a match and turns it into a summary table. The type of the model
 * picks the query and the builder of the table; each branch returns undefined when the figure it
 * depends on is missing, so callers have one test for no data. Failed requests are not caught here
 * but reject to the caller.
 */
import type { Id } from '@app/core/sports/sport';

import { dispersionSummary, exchangeSummary, kellyFiguresOf, kellySummary, sameOddsSummary } from '../../catalog/summaries';
import type { Summary } from '../../catalog/summary-table';
import type { VipSpecialDataService } from '../catalog/vip-special-data-service';
import { DISPERSION, EXCHANGE, KELLY, SAME_ODDS } from '../catalog/vip-model-types';

/** What the entries read of the page's match. */
export interface ModelledMatch {
  leagueMatchId: Id;
  qtMatchId?: Id;
}

export interface MatchSummary {
  table: Summary;
  /** Of the match, where the model tells it. */
  matchStatus?: number;
}

const BOOKMAKER = 111;
const EUROPE_ODDS = 1;
const ALL_LEAGUES = 3;

/** What a model says of one match in a few figures; nothing when it has none. */
export async function matchSummary(
  service: VipSpecialDataService,
  dataType: number,
  { leagueMatchId, qtMatchId }: ModelledMatch,
): Promise<MatchSummary | undefined> {
  switch (dataType) {
    case SAME_ODDS: {
      const answer = await service.querySameOddsDetail(leagueMatchId, BOOKMAKER, EUROPE_ODDS, ALL_LEAGUES);
      // An answer may hold counts without an opening price; it is then no data, even if the
      // current result is there.
      const first = answer.firstSameOddsDetailResult;
      return first?.homeWinOdds ? { table: sameOddsSummary(first, answer.sameOddsDetailResult) } : undefined;
    }
    case KELLY: {
      const { data } = await service.queryKellyDetail(leagueMatchId);
      return data && { table: kellySummary(kellyFiguresOf(data.data?.predictionKellyJsonDo)) };
    }
    case DISPERSION: {
      const { discreteListResult } = await service.queryDiscreteDetail(leagueMatchId);
      const spread = discreteListResult?.discreteNumberVOs?.[0]?.discreteSimpleVO;
      return spread && { table: dispersionSummary(spread) };
    }
    case EXCHANGE: {
      // The exchange is asked by qtMatchId, the other models by leagueMatchId.
      const { bfMatch } = await service.queryBFMatch(qtMatchId ?? '');
      if (!bfMatch?.matchBetId) return undefined;
      const { homeIndex = 0, drawIndex = 0, awayIndex = 0 } = bfMatch;
      // The rounded indexes are spread after bfMatch below, so that they replace the raw ones:
      // 54.5 is shown as 55.
      const indexes = { homeIndex: Math.round(homeIndex), drawIndex: Math.round(drawIndex), awayIndex: Math.round(awayIndex) };
      return { table: exchangeSummary({ ...bfMatch, ...indexes }), matchStatus: bfMatch.matchStatus };
    }
    default:
      return undefined;
  }
}
