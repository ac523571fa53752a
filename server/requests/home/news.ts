import type { HomeSortTab, HomeTemplate } from '../../../src/app/home/records.ts';
import type { SnsMsgInfo } from '../../../src/app/interpretations/replays/sns-msg-info.ts';
import type { AllVideoJdItem } from '../../../src/app/interpretations/videos/video-jiedu-service.ts';
import { pictureUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import { dayNumber, dayOfNumber } from '../../world/days.ts';
import type { Sport } from '../../world/leagues.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import type { World } from '../../world/world.ts';

const MAIN = 0;
const QUICK_NEWS = 3443;
const TABS: HomeSortTab[] = [
  { index: MAIN, name: '推荐' },
  { index: QUICK_NEWS, name: '快报', tipsTag: '新' },
  { index: -1, name: '爆料' },
  { index: -2, name: '视频解读' },
  { index: 3450, name: '足球' },
  { index: 3451, name: '篮球' },
];
const PAGE = 10;
const DAYS = 5;
const MINUTE = 60_000;

const ABOUT = [
  '赢在最后二十分钟的体能',
  '三次换人改变了比赛，也改变了下一轮的首发',
  '控球率输了，机会却多出一倍',
  '防线前移十米之后发生了什么，赛后主教练在发布会上花了整整五分钟解释这个决定',
  '数据背后的真实走势',
];

/** The tab 资讯: what experts write and film about the matches of the last days. */
export function news(server: StandIn): void {
  const { world } = server;
  server.get('/api/queryInformationHome', ({ query }): HomeTemplate => {
    const id = Number(query.templateId) || MAIN;
    const known = TABS.some(({ index }) => index === id) ? id : MAIN;
    return {
      templateId: known,
      homeTab: { sortTabList: TABS },
      homeData: {
        homeModel: [{ clientModuleResult: { id: moduleOf(known), moduleStyle: 22 }, snsMsgResultList: feed(world, known).slice(0, PAGE) }],
      },
    };
  });
  server.get('/api/queryMoreInformation', ({ query }) => {
    const messages = feed(world, templateOf(Number(query.clientModuleId)));
    const next = messages.findIndex(({ id }) => id === Number(query.lastMsgId)) + 1;
    return { isSuccess: true, snsMsgList: next ? messages.slice(next, next + PAGE) : [] };
  });
  server.get('/api/videoJd/query/all/video/zmtList', ({ query }) => {
    const videos = messagesOn(world, 1).flatMap(videoOf);
    const end = Number(query.pageNo) * PAGE;
    return { isSuccess: true, data: videos.slice(end - PAGE, end), hasNext: videos.length > end };
  });
}

const moduleOf = (template: number): number => 90_000 + template;
const templateOf = (module: number): number => module - 90_000;

function feed(world: World, template: number): SnsMsgInfo[] {
  if (template === 3451) return messagesOn(world, 2);
  const football = messagesOn(world, 1);
  if (template === 3450) return football;
  return [...football, ...messagesOn(world, 2)].sort((one, other) => (other.createTime ?? 0) - (one.createTime ?? 0));
}

export function messagesOn(world: World, sport: Sport): SnsMsgInfo[] {
  const { sports, clock } = world;
  const today = dayNumber(sports.today);
  return Array.from({ length: DAYS }, (_, ago) => sports.listOf(dayOfNumber(today - ago), sport))
    .flat()
    .filter(match => match.league.hot && sports.stateOf(match) === 2)
    .sort((one, other) => other.kickOff - one.kickOff)
    .map(match => messageOn(world, match, clock.now()));
}

export function messageOn({ experts, sports }: World, match: Match, now: number): SnsMsgInfo {
  const random = new Random(`news ${match.matchId}`);
  const expert = random.pick(experts.all.filter(({ qiuFlag }) => qiuFlag === match.sport));
  const createTime = Math.min(now, match.kickOff + random.int(125, 190) * MINUTE);
  const score = sports.board(match).total.join('-');
  const title = `${match.home.name}${score}${match.away.name}：${random.pick(ABOUT)}`;
  const message: SnsMsgInfo = {
    id: match.matchId,
    oid: match.matchId,
    msgType: 10,
    memberId: expert.id,
    title,
    author: expert.nickName,
    icon: expert.icon,
    createTime,
    timeForShow: timeForShow(createTime, now),
    clickCount: random.int(40, 28_000),
  };
  const kind = random.int(0, 9);
  if (kind < 2) {
    const isInterpretation = kind === 0;
    const video = { videoCoverUrl: pictureUrl('still', match.matchId), videoSecond: random.int(25, 260) };
    return { ...message, ...video, ...(isInterpretation ? { modelType: 4, msgType: 7 } : { replayType: 2 }) };
  }
  const pictures = [1, 2, 3].map(place => pictureUrl('still', `${match.matchId}${place}`));
  const coverType = kind < 4 ? 1 : kind < 5 ? 3 : 2;
  // Some have no picture, and some no title.
  return {
    ...message,
    replayType: 1,
    coverType,
    thumbnailPaths: kind === 9 ? [] : pictures,
    ...(kind === 8 && { title: '', summary: `${title}。全场比赛的转折点出现在第六十分钟，主队换上两名边锋以后一直压着对手打。` }),
  };
}

function videoOf({ id, title, memberId, icon, author, clickCount, videoCoverUrl }: SnsMsgInfo): AllVideoJdItem[] {
  const cover = videoCoverUrl ?? pictureUrl('still', id);
  return [{ id, title, videoCoverUrl: cover, vmoxMemberId: Number(memberId), icon, nickName: author, lookerCount: clickCount }];
}

function timeForShow(time: number, now: number): string {
  const minutes = Math.floor((now - time) / MINUTE);
  if (minutes < 60) return `${Math.max(1, minutes)}分钟前`;
  return minutes < 24 * 60 ? `${Math.floor(minutes / 60)}小时前` : `${Math.floor(minutes / 1440)}天前`;
}
