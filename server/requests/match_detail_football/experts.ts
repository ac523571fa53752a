/*
 * Answers with one page of the experts' tips on a match, best expert first, and on the first page
 * with the articles on it too.
 */
import type { StandIn } from '../../answering.ts';
import { hitRate } from '../../world/experts.ts';
import { interpretationRow } from '../interpretations/records.ts';
import { visitor } from '../shared/logged-in.ts';
import { returnOf, tipRow } from '../tips/records.ts';

const PAGE_SIZE = 10;
const FOLDED = 3;
const BY_RETURN = 8;

/** What experts publish on a match of either sport. */
export function experts(server: StandIn): void {
  const { world } = server;

  server.get('/api/matchcenter/queryPlanAndJdByMatchId', ask => {
    const match = world.sports.matchOfProvider(ask.query.matchId);
    const pageNo = Number(ask.query.pageNo) || 1;
    // Both choices take an expert and give a number, so one comparison serves either. A sortType
    // other than 8, or none, ranks by hit rate.
    const rate = Number(ask.query.sortType) === BY_RETURN ? returnOf : ({ record }: { record: string }) => hitRate(record);
    // toSorted copies, so the world's own list keeps its order.
    const tips = match ? world.tips.on(match).toSorted((a, b) => rate(b.expert) - rate(a.expert)) : [];
    return {
      isSuccess: true,
      planList: tips.slice((pageNo - 1) * PAGE_SIZE, pageNo * PAGE_SIZE).map(tip => tipRow(world, visitor(server, ask), tip)),
      interList: match && pageNo === 1 ? world.articles.on(match).map(article => interpretationRow(world, article)) : [],
      showInterSize: FOLDED,
    };
  });
}
