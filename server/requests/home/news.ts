/*
 * Answers three routes: the first page of a feed, the messages that follow a given one, and a
 * paged list of films. Messages are not stored; a request makes them from the matches of the last
 * five days and gives them the match's id, which the paging relies on. The template is sent out as
 * a module id and turned back when the client asks for more, so the second route knows which feed
 * to go on with.
 */
import { MINUTE } from '../../../src/app/core/dates/spans.ts';
import type { HomeSortTab, HomeTemplate } from '../../../src/app/home/records.ts';
import type { SnsMsgInfo } from '../../../src/app/interpretations/replays/sns-msg-info.ts';
import type { AllVideoJdItem } from '../../../src/app/interpretations/videos/video-jiedu-service.ts';
import { sceneUrl } from '../../pictures/pictures.ts';
import type { StandIn } from '../../answering.ts';
import { dayNumber, dayOfNumber } from '../../world/days.ts';
import { videoSeconds } from '../../world/media.ts';
import { isWriter, type Expert } from '../../world/experts.ts';
import { isNational, type Sport } from '../../world/leagues.ts';
import { storyOf } from '../../world/match-stories.ts';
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
/** Pages about the cups, to which their blocks on the home tab lead. */
const WORLD_CUP = 3319;
const EURO_CUP = 1444;
const PAGE = 10;
const DAYS = 5;

/** The tab 资讯: what experts write and film about the matches of the last days. */
export function news(server: StandIn): void {
  const { world } = server;
  server.get('/api/queryInformationHome', ({ query }): HomeTemplate => {
    const id = Number(query.templateId) || MAIN;
    const tabs = tabsOf(world);
    // An unknown template falls back to the main feed, and the answer names the one really used.
    const known = tabs.some(({ index }) => index === id) ? id : MAIN;
    return {
      templateId: known,
      homeTab: { sortTabList: tabs },
      homeData: {
        homeModel: [{ clientModuleResult: { id: moduleOf(known), moduleStyle: 22 }, snsMsgResultList: feed(world, known).slice(0, PAGE) }],
      },
    };
  });
  server.get('/api/queryMoreInformation', ({ query }) => {
    const messages = feed(world, templateOf(Number(query.clientModuleId)));
    // An id that is not found gives -1, plus 1 is 0, and so an empty list. A message at index 9
    // gives 10, where the next page starts. Going on from an id keeps the place when newer
    // messages come in on top.
    const next = messages.findIndex(({ id }) => id === Number(query.lastMsgId)) + 1;
    return { isSuccess: true, snsMsgList: next ? messages.slice(next, next + PAGE) : [] };
  });
  server.get('/api/videoJd/query/all/video/zmtList', ({ query }) => {
    const videos = videosOf(world);
    const end = Number(query.pageNo) * PAGE;
    return { isSuccess: true, data: videos.slice(end - PAGE, end), hasNext: videos.length > end };
  });
}

/**
 * The first route accepts only templates listed here, so a cup that is switched off also loses its
 * page and leads to the main feed.
 */
const tabsOf = ({ activities }: World): HomeSortTab[] => [
  ...TABS,
  ...(activities.worldCup ? [{ index: WORLD_CUP, name: '世界杯' }] : []),
  ...(Number(activities.euroCup) ? [{ index: EURO_CUP, name: '欧洲杯' }] : []),
];

/**
 * The two functions must stay each other's inverse: 3450 becomes 93450 and comes back as 3450.
 */
const moduleOf = (template: number): number => 90_000 + template;
const templateOf = (module: number): number => module - 90_000;

/**
 * Templates without a case of their own, such as 3443 and the negative ones, get both sports
 * merged.
 */
function feed(world: World, template: number): SnsMsgInfo[] {
  if (template === 3451) return messagesOn(world, 2);
  const football = messagesOn(world, 1);
  if (template === 3450) return football;
  // The message id is the match's, so the match can be looked up again; the array around it lets
  // some deal with a match that is undefined.
  if (template === WORLD_CUP || template === EURO_CUP)
    return football.filter(({ id }) => [world.sports.matchById(id)].some(match => match && isNational(match.home)));
  // Each sport is sorted by itself, so the joined list needs sorting again.
  return [...football, ...messagesOn(world, 2)].sort((one, other) => (other.createTime ?? 0) - (one.createTime ?? 0));
}

export function messagesOn(world: World, sport: Sport): SnsMsgInfo[] {
  const { sports, clock } = world;
  const today = dayNumber(sports.today);
  // State 2 alone is not enough: the writing time must have passed as well, so new messages appear
  // as the clock moves on.
  return Array.from({ length: DAYS }, (_, ago) => sports.matchesOf(dayOfNumber(today - ago), sport))
    .flat()
    .filter(match => isTold(match) && sports.stateOf(match) === 2 && writtenAt(match) <= clock.now())
    .map(match => messageOn(world, match, clock.now()))
    .sort((one, other) => (other.createTime ?? 0) - (one.createTime ?? 0));
}

/** Friendlies are told of now and then only. */
const isTold = ({ league, matchId }: Match): boolean => !league.tier && (league.kind !== 'friendly' || matchId % 5 === 0);

/**
 * Between 125 and 189 minutes after kick-off, fixed by the match id: id 200 leaves 5 when divided
 * by 65, which gives 130 minutes.
 */
const writtenAt = ({ kickOff, matchId }: Match): number => kickOff + (125 + (matchId % 65)) * MINUTE;

/** Who wrote about the match before, or another one who writes. */
function authorOf({ tips, experts }: World, match: Match): Expert {
  // If nobody wrote on the match, its id picks the writer: with 7 writers id 100 gives index 2.
  // This needs at least one writer in the sport.
  const [article] = tips.writingsOn(match);
  const writers = experts.all.filter(expert => expert.qiuFlag === match.sport && isWriter(expert));
  return article?.expert ?? (writers[match.matchId % writers.length] as Expert);
}

export function messageOn(world: World, match: Match, now: number): SnsMsgInfo {
  const { sports } = world;
  const { matchId, sport } = match;
  const random = new Random(`news ${matchId}`);
  const expert = authorOf(world, match);
  const createTime = writtenAt(match);
  const { title, summary } = storyOf(sports, match);
  const message: SnsMsgInfo = {
    id: matchId,
    oid: matchId,
    msgType: 10,
    memberId: expert.id,
    title,
    author: expert.nickName,
    icon: expert.icon,
    createTime,
    timeForShow: timeForShow(createTime, now),
    clickCount: random.int(40, 28_000),
  };
  // 0 to 2 are films, and 0 is the one marked as an interpretation. The rest are articles: 3 and 4
  // get cover type 1, 5 gets 3, and 6 to 9 get 2.
  const kind = random.int(0, 9);
  if (kind < 3) {
    const isInterpretation = kind === 0;
    const video = { videoCoverUrl: sceneUrl(sport, matchId), videoSecond: videoSeconds(matchId) };
    return { ...message, ...video, ...(isInterpretation ? { modelType: 4, msgType: 7 } : { replayType: 2 }) };
  }
  const pictures = [1, 2, 3].map(place => sceneUrl(sport, `${matchId}-${place}`));
  const coverType = kind < 5 ? 1 : kind < 6 ? 3 : 2;
  // Some have no picture, and some no title.
  return {
    ...message,
    replayType: 1,
    coverType,
    thumbnailPaths: kind === 9 ? [] : pictures,
    ...(kind === 8 && { title: '', summary: `${title}。${summary}` }),
  };
}

/** Every expert who told of a match also speaks of it. */
export const videosOf = (world: World, sport: Sport = 1): AllVideoJdItem[] =>
  messagesOn(world, sport)
    .filter(({ videoCoverUrl }) => videoCoverUrl)
    .map(({ id, title, summary, memberId, icon, author, clickCount, videoCoverUrl = '' }) => ({
      ...{ id, title, shortDesc: summary, videoCoverUrl, icon },
      vmoxMemberId: Number(memberId),
      nickName: author,
      lookerCount: clickCount,
    }));

function timeForShow(time: number, now: number): string {
  // Rounds down: 59 minutes stay minutes, 125 become 2小时前 and 3000 become 2天前. Less than a minute
  // shows as 1.
  const minutes = Math.floor((now - time) / MINUTE);
  if (minutes < 60) return `${Math.max(1, minutes)}分钟前`;
  return minutes < 24 * 60 ? `${Math.floor(minutes / 60)}小时前` : `${Math.floor(minutes / 1440)}天前`;
}
