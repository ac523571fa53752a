/*
 * Answers two questions about a match: which tips and articles experts published on it, and how
 * many experts have a view of it. Both look the match up in the shared world and give empty
 * results when there is none. The visitor behind the request affects the tip rows and the VIP
 * fields.
 */
import type { WindMarkAnswer } from '../../src/app/models/wind-marks/wind-mark.ts';
import type { StandIn } from '../stand-in.ts';
import { hitRate } from '../world/experts.ts';
import { Random } from '../world/random.ts';
import type { Match } from '../world/schedule.ts';
import type { World } from '../world/world.ts';
import { interpretationRow } from './interpretations/records.ts';
import { visitor } from './logged-in.ts';
import { returnOf, tipRow } from './tip-records.ts';

const PAGE_SIZE = 10;
const FOLDED = 3;
const BY_RETURN = 8;

/** What experts publish on a match of either sport. */
export function experts(server: StandIn): void {
  const { world } = server;

  server.get('/api/matchcenter/queryPlanAndJdByMatchId', ask => {
    const match = world.sports.match(String(ask.query.matchId));
    const pageNo = Number(ask.query.pageNo) || 1;
    // Any sortType but 8, a missing one included, sorts by hit rate. toSorted makes a copy, so the
    // world's own list keeps its order.
    const rate = Number(ask.query.sortType) === BY_RETURN ? returnOf : ({ record }: { record: string }) => hitRate(record);
    const tips = match ? world.tips.on(match).toSorted((a, b) => rate(b.expert) - rate(a.expert)) : [];
    // Page 2 takes tips 10 to 19, counted from 0. Articles come with page 1 only, so that further
    // pages don't repeat them.
    return {
      isSuccess: true,
      planList: tips.slice((pageNo - 1) * PAGE_SIZE, pageNo * PAGE_SIZE).map(tip => tipRow(world, visitor(server, ask), tip)),
      interList: match && pageNo === 1 ? world.articles.on(match).map(article => interpretationRow(world, article)) : [],
      showInterSize: FOLDED,
    };
  });

  server.get('/api/queryWinMarkByFixId', ask => {
    const match = world.sports.match(String(ask.query.fixId));
    const vipInfo = visitor(server, ask)?.vipInfo;
    const tjExpertCount = match ? expertsOn(world, match) : 0;
    // The key is qtMatchId while the id inside is matchId. Without a visitor isVip is false and
    // vipInfo is left out.
    return {
      success: true,
      windMark: match ? { [match.qtMatchId]: { id: match.matchId, tjExpertCount } } : {},
      isVip: vipInfo?.vipStatus === 0,
      hasData: tjExpertCount > 0,
      ...(vipInfo && { vipInfo }),
    } satisfies WindMarkAnswer;
  });
}

/** Those who sell a tip, and others who only told which way they lean. */
function expertsOn(world: World, match: Match): number {
  // The set counts an expert with several tips once. Without sellers the answer stays 0, which
  // also keeps hasData false; otherwise a number drawn from a key with the match id is added, with
  // a higher bound for hot leagues.
  const sellers = new Set(world.tips.on(match).map(({ expert }) => expert.id)).size;
  return sellers && sellers + new Random(`lean ${match.matchId}`).int(0, match.league.hot ? 9 : 2);
}
