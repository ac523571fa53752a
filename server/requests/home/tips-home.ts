import type { HomeAdItem, HomeModule, HomeTemplate } from '../../../src/app/home/records.ts';
import type { MonthExpertMsg, MonthExpertRow } from '../../../src/app/home/tips-home/month-experts.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import type { Expert } from '../../world/experts.ts';
import type { Sport } from '../../world/leagues.ts';
import type { User } from '../../world/users.ts';
import type { World } from '../../world/world.ts';
import { visitor } from '../shared/logged-in.ts';
import { moduleId } from './module-ids.ts';
import { readings, tips, videos } from './modules.ts';
import { keyed, messages } from './templates.ts';

/** The tab 专家 of a sport, and the experts a user has ordered by the month. */
export function tipsHome(server: StandIn): void {
  const { world } = server;
  server.get('/api/new/expert/home', (ask): HomeTemplate => {
    const raceType = Number(ask.query.raceType);
    // The fourteen matches are football too.
    const sport = raceType === 2 ? 2 : 1;
    return {
      templateId: 200 + raceType,
      homeData: { title: '专家', homeModel: modulesOf(world, visitor(server, ask), sport, raceType) },
      focusPictures: [
        { id: 3, firstTitle: '不中退款', picUrl: pictureUrl('banner', '不中退款专区'), redirectType: 9, responseRecommend: 500 },
        {
          id: 1,
          firstTitle: '包月专家',
          picUrl: pictureUrl('banner', '专家包月 每天推送比赛'),
          redirectType: 1,
          inner: sport === 1 ? 115 : 117,
        },
        {
          id: 2,
          firstTitle: '免费专区',
          picUrl: pictureUrl('banner', '免费专区 每天都有好推荐'),
          ...keyed('PlanSpecial', { type: sport }),
        },
      ],
    };
  });
  server.get('/api/private/expert/list', ask => {
    const user = visitor(server, ask);
    if (!user) return { isSuccess: false };
    const experts = world.expertPushes
      .sellers(1)
      .concat(world.expertPushes.sellers(2))
      .filter(expert => world.expertPushes.inForce(user, expert));
    return { isSuccess: true, count: experts.length, rssResult: experts.slice(0, 4).map(expert => monthRow(world, expert)) };
  });
}

function modulesOf(world: World, user: User | undefined, sport: Sport, raceType: number): HomeModule[] {
  const module = (moduleStyle: number, rest: Partial<HomeModule> = {}): HomeModule => ({
    clientModuleResult: { id: moduleId(moduleStyle, sport, 5), moduleStyle },
    ...rest,
  });
  const [experts, expertLinks, interpretations] = readings(world, sport);
  const [redHot, redHotLinks, list] = tips(world, user, sport);
  return [
    module(8, { clientModuleAdResultList: entries(sport) }),
    module(7, { clientModuleAdResultList: messages(world) }),
    module(69),
    ...[experts, expertLinks, interpretations].flatMap(one => one ?? []),
    module(67, { clientModuleAdResultList: cards() }),
    ...(raceType === 4 ? [] : [redHot, redHotLinks, list].flatMap(one => one ?? [])),
    ...(sport === 1 ? [module(76, { tjVideoList: videos(world) })] : []),
  ];
}

const entries = (sport: Sport): HomeAdItem[] =>
  (
    [
      ['单关推荐', 'ribbon-outline', 'PlanListPage', { qiuFlag: sport, type: 'dg' }],
      ['2串1专区', 'albums-outline', 'PlanListPage', { qiuFlag: sport, type: '2c1' }],
      ['不中返专区', 'analytics-outline', 'PlanListPage', { qiuFlag: sport, notWinRefund: true }],
      ['免费专区', 'gift-outline', 'PlanSpecial', { type: sport }],
    ] as const
  ).map(([firstTitle, icon, key, params], place) => ({
    id: place + 1,
    firstTitle,
    picUrl: pictureUrl('entry', icon),
    ...keyed(key, params),
  }));

const cards = (): HomeAdItem[] => [
  { id: 1, firstTitle: '专家套餐', picUrl: pictureUrl('banner', '专家套餐'), inner: 95, redirectType: 1 },
  { id: 2, firstTitle: '包月推送', picUrl: pictureUrl('banner', '包月推送'), inner: 115, redirectType: 1 },
];

function monthRow({ expertPushes }: World, expert: Expert): MonthExpertRow {
  const today = expertPushes.today(expert);
  const messages = today
    .slice(0, 2)
    .flatMap(({ kickOff, picks: [pick] }): MonthExpertMsg[] =>
      pick ? [{ msgType: 1, matchTime: kickOff, homeTeam: pick.match.home.name, guestTeam: pick.match.away.name }] : [],
    );
  return {
    expertMemberId: expert.id,
    icon: expert.icon,
    nickName: expert.nickName,
    duanType: expert.duanType,
    toDayMatchCount: today.length,
    expertMsgList: messages.length ? messages : [{ msgType: 2, memberReply: '今天的比赛晚上八点前推送。' }],
  };
}
