/*
 * Answers the route for the home page and the pages built like it. The templateId is tried as a
 * topic first and as a tab second; a league's tab gets the modules of that league, and the
 * remaining tabs get the main ones. Modules are put together from the builders of the neighbouring
 * files, and their order in the array is their order in the answer.
 */
import type { HomeAdItem, HomeModule, HomeTabEntry, HomeTemplate } from '../../../src/app/home/records.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import { Refusal, type StandIn } from '../../answering.ts';
import type { League } from '../../world/leagues.ts';
import type { User } from '../../world/users.ts';
import type { World } from '../../world/world.ts';
import { visitor } from '../shared/logged-in.ts';
import { entries, keyed, named, numbered, pictures } from './adverts.ts';
import { moduleId } from './module-ids.ts';
import { inLeague, interpretations, raceConfigs, raceTabs, READING_RACES, readings, TIP_RACES, tips, tipsOf, videos } from './modules.ts';
import { messagesOn } from './news.ts';
import { BASKETBALL, REFUNDS, TOPICS } from './topics.ts';
import { zenqoIdOf } from '../../world/second-ids.ts';

const MAIN = 100;
/**
 * Lifts a league's templateId above the fixed ones: league 36 gets 1036.
 */
const OF_LEAGUES = 1000;

export function templates(server: StandIn): void {
  const { world } = server;
  server.get('/api/new/home', (ask): HomeTemplate => {
    // A missing id turns into NaN and, like 0, leads to the main template.
    const id = Number(ask.query.templateId) || MAIN;
    const tabs = tabsOf(world);
    // Topics need no entry among the tabs, and one that has the same id as a tab would win.
    const topic = TOPICS[id];
    if (topic) {
      const homeModel = topic.blocks(world, visitor(server, ask));
      return { templateId: id, homeData: { title: topic.title, homeModel }, m: '', m2: '0' };
    }
    const tab = tabs.find(({ templateId }) => templateId === id);
    // An id that is neither a topic nor a tab ends here, rather than falling back to the main
    // page.
    if (!tab) throw new Refusal('no_template', '页面不存在');
    // outIndex holds the sport for leagues and 0 for the fixed tabs, so it tells whether index is
    // a league's id.
    const league = tab.outIndex ? world.sports.league(tab.index) : undefined;
    return {
      templateId: id,
      homeTab: { leagueTypeList: tabs },
      homeData: {
        title: tab.description,
        homeModel: league ? ofLeague(world, visitor(server, ask), league) : main(world, visitor(server, ask)),
      },
      focusPictures: league ? [] : PICTURES,
      ...(league && { league: { qtLeagueId: league.id, name: league.name, logoUrl: pictureUrl('league', league.id) } }),
      ...(world.ads.float['16'] && !league && { hbad: world.ads.float['16'] }),
      m: league ? '' : world.activities.worldCup,
      m2: league ? '0' : world.activities.euroCup,
    };
  });
}

/** The home tab, what leads elsewhere, and the leagues that most people follow. */
function tabsOf({ sports }: World): HomeTabEntry[] {
  // Football gives up to three hot leagues of the kind 'league'. Basketball gives up to two of
  // whatever kind, since there the kind is compared with itself.
  const leagues = ([1, 2] as const).flatMap(sport =>
    sports.leagues
      .filter(league => league.sport === sport && league.hot && league.kind === (sport === 1 ? 'league' : league.kind))
      .slice(0, sport === 1 ? 3 : 2),
  );
  return [
    { templateId: MAIN, index: 0, outIndex: 0, description: '推荐' },
    { templateId: -11, index: -1, outIndex: 0, description: '直播' },
    { templateId: -12, index: -2, outIndex: 0, description: '会员' },
    { templateId: -13, index: -3, outIndex: 0, description: '数据模型' },
    ...leagues.map(({ id, sport, name }) => ({ templateId: OF_LEAGUES + id, index: id, outIndex: sport, description: name })),
    { templateId: -15, index: -5, outIndex: 0, description: '视频' },
  ];
}

const PICTURES: HomeAdItem[] = [
  { id: 1, firstTitle: '专家风向标', picUrl: pictureUrl('banner', '专家风向标 每日免费看'), ...keyed('WindMarkListPage') },
  { id: 2, firstTitle: '不中退款', picUrl: pictureUrl('banner', '不中退款专区'), ...named(9, REFUNDS) },
  { id: 3, firstTitle: '开通会员', picUrl: pictureUrl('banner', '会员看透比赛数据'), ...keyed('VipChannel') },
];

function main(world: World, user: User | undefined): HomeModule[] {
  // The ids made here carry 1 as their sport, so style 8 gives 810. rest is spread last, so a
  // clientModuleResult in it would replace the one made here.
  const module = (moduleStyle: number, rest: Partial<HomeModule> = {}, place = 0): HomeModule => ({
    clientModuleResult: { id: moduleId(moduleStyle, 1, place), moduleStyle },
    ...rest,
  });
  // raceTabs returns the tabs together with their children, so it is spread to put them side by
  // side with the other modules.
  return [
    module(8, {
      clientModuleAdResultList: entries([
        ['红人推荐', 'ribbon-outline', keyed('PlanListPage')],
        ['专家解读', 'document-text-outline', keyed('JieduListPage')],
        ['资料库', 'albums-outline', keyed('DataIndexPage')],
        ['风向标', 'compass-outline', keyed('WindMarkListPage')],
        ['数据模型', 'analytics-outline', keyed('SpecialDataIndexPage')],
        ['专家申请', 'create-outline', keyed('ExpertApplyPage')],
      ]),
    }),
    module(7, { clientModuleAdResultList: messages(world) }),
    module(11, { raceConfigs: raceConfigs(world, user) }),
    ...raceTabs(READING_RACES, 2, 1, readings(world, 1, user)),
    module(76, { tjVideoList: videos(world) }),
    module(74),
    ...raceTabs(TIP_RACES, 1, 1, tips(world, user, 1)),
    pictures(67, 1, [
      ['篮球专区 每晚都有比赛', named(9, BASKETBALL)],
      ['专家套餐', numbered(95)],
      ['包月推送', numbered(115)],
    ]),
    module(75),
    module(19, {
      snsMsgResultList: messagesOn(world, 1)
        .slice(0, 3)
        .map(message => ({ ...message, memberId: zenqoIdOf(Number(message.memberId)) })),
    }),
    module(70),
    pictures(25, 1, [['新人七天会员体验', numbered(109)]]),
  ];
}

function ofLeague(world: World, user: User | undefined, league: League): HomeModule[] {
  const { sport } = league;
  // The id of the interpretations holds the league too: league 36 in football gives 3601311, from
  // which placeOfModule reads back league 36 and sport 1. Both lists are narrowed by inLeague
  // before their cut, so other leagues take up no places.
  return [
    {
      clientModuleResult: { id: moduleId(71, sport), moduleStyle: 71 },
      clientModuleAdResultList: [{ id: 1, picUrl: pictureUrl('heading', `${league.name}资料库`) }],
    },
    { clientModuleResult: { id: moduleId(11, sport), moduleStyle: 11 } },
    {
      clientModuleResult: { id: moduleId(13, sport, 1, league.id), moduleStyle: 13, raceType: sport, sortType: 4 },
      tjInterpretationList: interpretations(world, sport, user, 4, inLeague(league.id)),
    },
    { clientModuleResult: { id: moduleId(24, sport, 1), moduleStyle: 24 }, planList: tipsOf(world, user, sport, 0, inLeague(league.id)) },
  ];
}

/** What experts have just done well. */
export function messages({ experts }: World): HomeAdItem[] {
  // Requiring two hits at the start also makes sure that the pattern below finds a run: 11101
  // gives 3连红. The five are the first in the experts' own order, not those with the longest runs.
  return experts.all
    .filter(({ record }) => record.startsWith('11'))
    .slice(0, 5)
    .map(({ id, nickName, record }) => ({
      id,
      secondTitle: `${/^1+/.exec(record)?.[0].length}连红`,
      firstTitle: `${nickName}推荐再次命中，查看最新推荐`,
      ...keyed('ExpertHomePage', { expertId: id }),
    }));
}
