import type { WindMarkAnswer } from '../../src/app/models/wind-marks/wind-mark.ts';
import type { StandIn } from '../stand-in.ts';
import { hitRate } from '../world/experts.ts';
import { Random } from '../world/random.ts';
import type { Match } from '../world/schedule.ts';
import type { World } from '../world/world.ts';
import { visitor } from './logged-in.ts';
import { returnOf, tipRow } from './tip-records.ts';

const PAGE_SIZE = 10;
const FOLDED = 3;
const BY_RETURN = 8;
const HOUR = 3_600_000;

/** What experts publish on a match of either sport. */
export function experts(server: StandIn): void {
  const { world } = server;

  server.get('/api/matchcenter/queryPlanAndJdByMatchId', ask => {
    const match = world.sports.match(String(ask.query.matchId));
    const pageNo = Number(ask.query.pageNo) || 1;
    const rate = Number(ask.query.sortType) === BY_RETURN ? returnOf : ({ record }: { record: string }) => hitRate(record);
    const tips = match ? world.tips.on(match).toSorted((a, b) => rate(b.expert) - rate(a.expert)) : [];
    return {
      isSuccess: true,
      planList: tips.slice((pageNo - 1) * PAGE_SIZE, pageNo * PAGE_SIZE).map(tip => tipRow(world, visitor(server, ask), tip)),
      interList: match && pageNo === 1 ? interpretations(world, match) : [],
      showInterSize: FOLDED,
    };
  });

  server.get('/api/queryWinMarkByFixId', ask => {
    const match = world.sports.match(String(ask.query.fixId));
    const vipInfo = visitor(server, ask)?.vipInfo;
    const tjExpertCount = match ? expertsOn(world, match) : 0;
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
  const sellers = new Set(world.tips.on(match).map(({ expert }) => expert.id)).size;
  return sellers && sellers + new Random(`lean ${match.matchId}`).int(0, match.league.hot ? 9 : 2);
}

function interpretations(world: World, match: Match): object[] {
  const random = new Random(`interpretations ${match.matchId}`);
  const writers = world.experts.all.filter(({ qiuFlag }) => qiuFlag === match.sport && random.chance(match.league.hot ? 0.3 : 0.1));
  return writers.map(({ id, icon, nickName }) => ({
    tjInterpretationSimple: {
      id: match.matchId * 1000 + (id % 1000),
      title: `${match.home.name}VS${match.away.name}：${random.pick(['三个数据看懂这场比赛', '强弱分明的比赛，为什么要多看一眼盘口', '中场人数决定节奏'])}`,
      lookerCount: random.int(3, 900),
      createTime: Math.min(world.clock.now(), match.kickOff) - random.int(1, 20) * HOUR,
    },
    vmoxMember: { icon, nickName },
  }));
}
