/*
 * Answers the tips page of one sport and the list of experts whose monthly pushes are in force for
 * a user. The page is an array of modules, each with a style number and the data that goes with
 * it; modulesOf sets their order and takes much of their content from the neighbouring files.
 * raceType picks the variant of the page while the narrower sport picks its content, so both
 * travel side by side. The monthly list goes from sellers to those in force for the user, then to
 * one row per expert.
 */
import type { HomeModule, HomeTemplate } from '../../../src/app/home/records.ts';
import type { MonthExpertMsg, MonthExpertRow } from '../../../src/app/home/tips-home/month-experts.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import type { Expert } from '../../world/experts.ts';
import type { Sport } from '../../world/leagues.ts';
import type { User } from '../../world/users.ts';
import type { World } from '../../world/world.ts';
import { visitor } from '../shared/logged-in.ts';
import { entries, keyed, named, numbered, pictures } from './adverts.ts';
import { FOURTEEN, fourteen } from './fourteen.ts';
import { moduleId } from './module-ids.ts';
import { readings, tips, videos } from './modules.ts';
import { messages } from './templates.ts';
import { REFUNDS } from './topics.ts';

/** The tab 专家 of a sport, and the experts a user has ordered by the month. */
export function tipsHome(server: StandIn): void {
  const { world } = server;
  server.get('/api/new/expert/home', (ask): HomeTemplate => {
    const raceType = Number(ask.query.raceType);
    // The fourteen matches are football too.
    const sport = raceType === 2 ? 2 : 1;
    // A raceType of 2 gives template 202 with basketball links. Another raceType keeps its own
    // template number but shares the links of sport 1.
    return {
      templateId: 200 + raceType,
      homeData: { title: '专家', homeModel: modulesOf(world, visitor(server, ask), sport, raceType) },
      focusPictures: [
        { id: 3, firstTitle: '不中退款', picUrl: pictureUrl('banner', '不中退款专区'), ...named(9, REFUNDS) },
        {
          id: 1,
          firstTitle: '包月专家',
          picUrl: pictureUrl('banner', '专家包月 每天推送比赛'),
          ...numbered(sport === 1 ? 115 : 117),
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
    // A visitor without a login gets a plain failure here, not a refusal.
    if (!user) return { isSuccess: false };
    const experts = world.expertPushes
      .sellers(1)
      .concat(world.expertPushes.sellers(2))
      .filter(expert => world.expertPushes.inForce(user, expert));
    // The count covers every expert in force, the rows at most four: with six experts the answer
    // is count 6 and four rows.
    return { isSuccess: true, count: experts.length, rssResult: experts.slice(0, 4).map(expert => monthRow(world, user, expert)) };
  });
}

function modulesOf(world: World, user: User | undefined, sport: Sport, raceType: number): HomeModule[] {
  // The module's id is made from style and sport, and the rest adds the payload that the style
  // shows. A style without a payload, such as 69, is sent as its header alone.
  const module = (moduleStyle: number, rest: Partial<HomeModule> = {}): HomeModule => ({
    clientModuleResult: { id: moduleId(moduleStyle, sport, 5), moduleStyle },
    ...rest,
  });
  const head = [
    module(8, { clientModuleAdResultList: entries(entriesOf(sport, raceType)) }),
    module(7, { clientModuleAdResultList: messages(world) }),
    module(69),
  ];
  // The page of the fourteen matches shares only the three head modules and ends with its own, so
  // nothing below this line applies to it.
  if (raceType === FOURTEEN) return [...head, ...fourteen(world, user)];
  return [
    ...head,
    ...readings(world, sport, user),
    pictures(67, sport, [
      ['专家套餐', numbered(95)],
      ['包月推送', numbered(sport === 1 ? 115 : 117)],
    ]),
    ...tips(world, user, sport),
    pictures(73, sport, [
      ['模型推荐', keyed('SpecialDataIndexPage')],
      ['专家风向标', keyed('WindMarkListPage', { qiuFlag: sport })],
      ['会员特色数据', keyed('VipChannel')],
    ]),
    ...(sport === 1 ? [module(76, { tjVideoList: videos(world) })] : [pictures(25, 2, [['篮球会员 看透每一节', keyed('VipChannel')]])]),
  ];
}

function entriesOf(sport: Sport, raceType: number): Parameters<typeof entries>[0] {
  // The free area closes both lists. The annotation keeps this a tuple; without it the literal
  // would widen to an array that entries doesn't accept.
  const free: Parameters<typeof entries>[0][number] = ['免费专区', 'gift-outline', keyed('PlanSpecial', { type: sport })];
  if (raceType === FOURTEEN)
    return [
      ['十四场解读', 'document-text-outline', keyed('JieduListPage', { type: 3 })],
      ['任选九解读', 'albums-outline', keyed('JieduListPage', { type: 4 })],
      ['十四场赛程', 'calendar-outline', keyed('ZqMatchListPage', { game: 401 })],
      free,
    ];
  return [
    ['单关推荐', 'ribbon-outline', keyed('PlanListPage', { qiuFlag: sport, type: 'dg' })],
    ['2串1专区', 'albums-outline', keyed('PlanListPage', { qiuFlag: sport, type: '2c1' })],
    ['不中返专区', 'analytics-outline', keyed('PlanListPage', { qiuFlag: sport, notWinRefund: true })],
    free,
  ];
}

function monthRow({ expertPushes }: World, user: User, expert: Expert): MonthExpertRow {
  const today = expertPushes.sentFor(user, expert);
  // The cut to two comes before the articles without a pick are dropped, so fewer than two
  // messages can remain even when more articles were sent today.
  const messages = today.slice(0, 2).flatMap(
    ({
      article: {
        kickOff,
        picks: [pick],
      },
    }): MonthExpertMsg[] =>
      pick ? [{ msgType: 1, matchTime: kickOff, homeTeam: pick.match.home.name, guestTeam: pick.match.away.name }] : [],
  );
  // The match count is that of all articles sent today: five sent gives 5 beside two messages at
  // most. With no message left, one of type 2 carries a text instead, so the list is never empty.
  return {
    expertMemberId: expert.id,
    icon: expert.icon,
    nickName: expert.nickName,
    duanType: expert.duanType,
    toDayMatchCount: today.length,
    expertMsgList: messages.length ? messages : [{ msgType: 2, memberReply: '今天的比赛晚上八点前推送。' }],
  };
}
