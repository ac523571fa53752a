import { DAY, HOUR } from '../../../src/app/core/dates/spans.ts';
import type { BrokeNewsItem } from '../../../src/app/match_detail_football/intelligence/broke-news.ts';
import type {
  InjuryEntry,
  IntelligenceAnswer,
  IntelNewsItem,
  MatchArticleItem,
  TeamClueEntry,
} from '../../../src/app/match_detail_football/intelligence/intelligence.ts';
import { sceneUrl } from '../../pictures/pictures.ts';
import type { Ask, StandIn } from '../../answering.ts';
import type { Sport, Team } from '../../world/leagues.ts';
import { rumourOf } from '../../world/match-stories.ts';
import type { Side } from '../../world/play.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import type { World } from '../../world/world.ts';
import { visitor } from '../shared/logged-in.ts';

const CAUSES = ['1:受伤', '2:停赛', '3:出战成疑', '4:国家队征召', '5:其他原因', '0:轮休'];
const FOR_TEAM = [
  '最近三个主场全部取胜，对手在这里平均要多跑两公里才能得到一次像样的机会。',
  '一名主力伤愈复出，本周已随队完成三次合练。',
  '一周只有这一场比赛，体能储备充足。',
];
const AGAINST = ['三天前刚打完一场加时赛，多名主力几乎没有休息。', '近五个客场全部失利。'];
const NEITHER = ['两队近六次交手三胜三负，比分都很接近。', '比赛门票已经售罄。'];

/** What is written about a match of either sport. Small leagues have nothing. */
export function intelligence(server: StandIn): void {
  const { world } = server;
  const written = (match: Match | undefined): Match | undefined => (match && match.league.tier < 2 ? match : undefined);

  server.get('/api/matchcenter/queryIntelligence', ask => {
    const match = written(world.sports.matchById(ask.query.matchId));
    return match
      ? answerFor(server, ask, match)
      : ({ isSuccess: true, info: {}, showInfo: { showRead: false } } satisfies IntelligenceAnswer);
  });
  server.get('/api/store/match/tj/list', ({ query }) => {
    const match = written(world.sports.matchOfProvider(query.fxId));
    return { isSuccess: true, list: match && Number(query.pageNo) === 1 ? articles(world, match) : [] };
  });
  server.get('/api/brokeNews/byMatch', ask => {
    const match = written(world.sports.matchOfProvider(ask.query.qtMatchId));
    const isMember = visitor(server, ask)?.vipInfo?.vipStatus === 0;
    return match ? { isSuccess: true, data: newsOf(world, match, isMember) } : { isSuccess: false, errorMsg: '暂无爆料' };
  });
}

function answerFor(server: StandIn, ask: Ask, match: Match): IntelligenceAnswer {
  const { world } = server;
  const random = new Random(`intelligence ${match.matchId}`);
  const { home, away } = match;
  const isMember = visitor(server, ask)?.vipInfo?.vipStatus === 0;
  const mayRead = isMember || world.sports.stateOf(match) === 2;
  const clues = (['home', 'away'] as const).flatMap(side => cluesOf(random, side));
  return {
    isSuccess: true,
    showInfo: { showRead: random.chance(0.85) },
    info: {
      ...(match.sport === 1 ? { leagueMatchInfomations: clues } : { bkLeagueMatchInfomations: clues }),
      homeInjuryList: injuries(world, match.sport, home, random),
      awayInjuryList: injuries(world, match.sport, away, random),
      injuryAnalysisList: [{ content: `${home.name}受伤病影响较大，替补名单上没有同位置的球员；${away.name}阵容基本齐整。` }],
      homeTeamAnalysis: [{ content: `攻守平衡，得分点分散。` }],
      awayTeamAnalysis: random.chance(0.7) ? [{ content: `反击速度快，但领先后容易回收过深。` }] : [],
      matchForecast: mayRead
        ? [
            { content: `${home.name}近期状态稳定，主场优势明显；${away.name}客场得分不多，上半场大概率以防守为主。` },
            { content: '从历史交锋看，两队比赛节奏偏慢，胜负往往到最后阶段才见分晓。' },
          ]
        : [],
      ...(match.sport === 1 && {
        allDataNews: {
          homeList: [news(1, `${home.name}赛前确认首发门将`, '主教练在发布会上表示，一号门将已经恢复训练，本场将首发出场。', '阵容')],
          awayList: [news(2, `${away.name}连续作战`, '九天内的第三场比赛，球队预计轮换三到四个位置。', '状态')],
          neutralityList: [
            news(0, '两队都需要分数', '积分接近，本轮之后排名可能互换。', '数据'),
            news(undefined, '裁判已公布', '主裁判本赛季场均出示四张黄牌。', '新闻'),
          ],
        },
      }),
    },
  };
}

const news = (belongIeam: number | undefined, title: string, content: string, tagInfoName: string): IntelNewsItem => ({
  belongIeam,
  title,
  content,
  tagInfoName,
});

function cluesOf(random: Random, side: Side): TeamClueEntry[] {
  const home = Number(side === 'home');
  return [FOR_TEAM, AGAINST, NEITHER].flatMap((texts, i) =>
    texts.filter(() => random.chance(0.6)).map(content => ({ home, contentType: [1, 2, 0][i], content })),
  );
}

function injuries({ sports }: World, sport: Sport, team: Team, random: Random): InjuryEntry[] {
  return sports
    .squad(team)
    .filter(() => random.chance(0.15))
    .map(({ name, position }) => ({
      name,
      // The squads know football's positions only.
      ...(sport === 1 && { position }),
      cause: random.pick(CAUSES),
      data: `本季出场${random.int(2, 24)}次`,
    }));
}

function articles(world: World, match: Match): MatchArticleItem[] {
  const random = new Random(`articles ${match.matchId}`);
  const experts = world.experts.all.filter(({ qiuFlag }) => qiuFlag === match.sport);
  return Array.from({ length: random.int(0, 3) }, (_, place) => {
    const { icon, nickName } = random.pick(experts);
    return {
      id: match.matchId * 10 + place,
      title: `${match.home.name}对阵${match.away.name}：${random.pick(['谁能控制中场', '别只看排名，先看赛程', '伤停之后，主队还剩下几张能改变比赛的牌'])}`,
      icon,
      nickname: nickName,
      lookerCount: random.int(12, 4200),
      createTime: Math.min(world.clock.now(), match.kickOff) - random.int(1, 30) * HOUR,
    };
  });
}

/** Members read it before the others; after the match everyone may. */
export function newsOf(world: World, match: Match, isMember = false): BrokeNewsItem | null {
  const random = new Random(`insider ${match.matchId}`);
  if (random.chance(0.3)) return null;
  const showInfo = world.sports.stateOf(match) === 2 || random.chance(0.5) ? 0 : 1;
  const isClosed = showInfo > 0 && !isMember;
  const { title, content, picture } = rumourOf(world.sports, match);
  const before = match.kickOff - random.int(1, 12) * HOUR;
  return {
    title,
    // Of what comes later one has heard some days ago.
    createTime: before - Math.max(0, Math.ceil((before - world.clock.now()) / DAY)) * DAY,
    content: isClosed ? '' : content,
    image: picture && !isClosed ? sceneUrl(match.sport, `rumour ${match.matchId}`) : '',
    showInfo,
  };
}
