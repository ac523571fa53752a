/*
 * Serves what experts say after matches: the page of a replay, its likes, further reading and a
 * list of videos, and also the private texts an expert has on sale. A replay has no record of its
 * own here; its text is put together from the news and the story of the match on each request. The
 * likes are the one thing kept, in a set that lives as long as the server.
 */
import { HOUR } from '../../../src/app/core/dates/spans.ts';
import type { ReplayDetail } from '../../../src/app/interpretations/replays/replay-info.ts';
import { Refusal, type Ask, type StandIn } from '../../answering.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import { storyOf } from '../../world/match-stories.ts';
import type { Article, PrivateArticle } from '../../world/articles.ts';
import { messageOn, messagesOn } from '../home/news.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { interpretationRow, privateRow } from './records.ts';
import { memberIdOf, zenqoIdOf } from '../../world/second-ids.ts';

const PAGE = 10;
const VIDEO = 2;
/**
 * A replay of this type also brings a list of its author's articles.
 */
const OF_AN_INTERPRETATION = 6009;
/** What experts say after matches. A replay has the number of its match. */
export function replays(server: StandIn): void {
  const { world } = server;
  const { articles, clock, experts, sports } = world;
  // Each entry is the member's number, a space and the match's number. As a set it counts a
  // repeated like once.
  const likes = new Set<string>();

  const matchOf = (id: unknown): Match => {
    const match = sports.matchById(id);
    if (!match) throw new Refusal('no_replay', '该复盘不存在或已删除');
    return match;
  };
  // Real likes are added to a base drawn from the match's number. The space in the ending matters:
  // without it, a like of match 112 would also count for match 12.
  const likesOf = ({ matchId }: Match): number =>
    new Random(`likes ${matchId}`).int(0, 900) + [...likes].filter(like => like.endsWith(` ${matchId}`)).length;
  // An unknown expert gives an empty list here, not a refusal.
  const onSale = (expertId: unknown): PrivateArticle[] => {
    const expert = experts.byId(expertId);
    const own = expert ? articles.by(expert, 2) : [];
    return own.flatMap(article => articles.privateOnes(article)).filter(({ sellEndTime }) => sellEndTime > clock.now());
  };

  server.get('/api/expert/replay/detail/:id', (ask): ReplayDetail => {
    const match = matchOf(ask.path.id);
    const news = messageOn(world, match, clock.now());
    const { title, summary, clickCount, createTime = 0, thumbnailPaths = [], videoCoverUrl, videoSecond } = news;
    const author = experts.byId(news.memberId);
    if (!author) throw new Refusal('no_replay', '该复盘不存在或已删除');
    const random = new Random(`replay ${match.matchId}`);
    // One draw decides both the typeId and the jieduList, so the two agree.
    const isOfInterpretation = random.chance(0.4);
    const own = articles.by(author, 2);
    // Experts are compared as objects, so this finds something only while articles and
    // experts.byId share the same instances.
    const article = articles.on(match).find(({ expert }) => expert === author);
    const row = (one: Article): ReturnType<typeof interpretationRow> => interpretationRow(world, one, visitor(server, ask));
    const picture = thumbnailPaths[0] ? `<p><img src="${thumbnailPaths[0]}"></p>` : '';
    // The address of the request serves as the base, so the link stays on the host that was asked.
    const link = `<p>相关阅读：<a href="${new URL(`/#/public/expertHome/${author.id}`, ask.raw.req.url).href}">${author.nickName}的主页</a></p>`;
    return {
      isSuccess: true,
      expertReplayDetail: {
        id: match.matchId,
        title: title || summary,
        summary,
        content:
          picture +
          storyOf(sports, match)
            .paragraphs.map(text => `<p>${text}</p>`)
            .join('') +
          link,
        typeId: isOfInterpretation ? OF_AN_INTERPRETATION : 6001,
        clickCount,
        likeCount: likesOf(match),
        createTime: dayAndTime(createTime),
        createTimestamp: createTime,
        ...(videoCoverUrl && { videoCoverUrl, videoSecond, videoUrl: clip(ask, match.matchId) }),
      },
      memberInfo: { vmoxMemberId: author.id, zenqoMemberId: zenqoIdOf(author.id), nickName: author.nickName, icon: author.icon },
      ...(isOfInterpretation && { jieduList: own.slice(0, 3).map(row) }),
      ...(article && { interpretation: { ...row(article).tjInterpretationSimple, raceType: article.raceType } }),
    };
  });
  server.get('/api/expert/replay/info', ask => {
    const user = visitor(server, ask);
    if (!user) return { isSuccess: true, isAttention: false };
    // The replayId goes into the key as it came, so it must read exactly like the matchId that
    // addLike stored.
    const isLike = likes.has(`${user.memberId} ${ask.query.replayId}`) ? 1 : 0;
    return { isSuccess: true, isAttention: experts.isFollowed(user.memberId, memberIdOf(ask.query.expertId)), isLike };
  });
  server.post('/api/expert/replay/addLike/:id', ask => {
    const match = matchOf(ask.path.id);
    const like = `${loggedIn(server, ask).memberId} ${match.matchId}`;
    // Only the number 1 adds a like; anything else, the text "1" included, takes it away.
    if (ask.body.type === 1) likes.add(like);
    else likes.delete(like);
    return { isSuccess: true, likeCount: likesOf(match) };
  });
  server.get('/api/expert/replay/information/:id', ({ path }) => {
    const { matchId, sport } = matchOf(path.id);
    const others = messagesOn(world, sport).filter(({ id }) => id !== matchId);
    return { isSuccess: true, dataObject: { recommendList: others.slice(0, 4) } };
  });

  server.post('/api/video/replay/list', ({ body }) => {
    const left = new Set(typeof body.expectIds === 'string' ? body.expectIds.split(',') : []);
    const videos = messagesOn(world, 1)
      .filter(({ replayType }) => replayType === VIDEO)
      .map(({ oid }) => oid);
    // An unknown or missing lastId gives -1 + 1 = 0, the start of the list. With 31, 27, 22 and a
    // lastId of 27 the next page begins at 22. Ids the app already has are removed after the page
    // is cut, so it may hold fewer than ten.
    const next = videos.indexOf(Number(body.lastId)) + 1;
    return { isSuccess: true, data: videos.slice(next, next + PAGE).filter(id => !left.has(String(id))) };
  });

  server.get('/api/query/expert/zx/count', ({ query }) => ({ isSuccess: true, count: onSale(query.expertId).length }));
  server.get('/api/query/expert/zx/jieduList', ask => {
    // Pages count from 1: page 2 of size 10 ends at 20 and shows places 10 to 19.
    const end = Number(ask.query.pageNo) * Number(ask.query.pageSize);
    const shown = onSale(ask.query.expertId).slice(end - Number(ask.query.pageSize), end);
    return { isSuccess: true, list: shown.map(one => privateRow(world, visitor(server, ask), one)) };
  });
}

/** Each video has an address of its own: players remember by it where they were left. */
export const clip = (ask: Ask, id: number): string => new URL(`/media/videos/${id}.mp4`, ask.raw.req.url).href;

/**
 * Shifting by eight hours and reading the result as UTC gives the time of UTC+8 whatever zone the
 * server runs in. Time 0 becomes "01-01 08:00".
 */
const dayAndTime = (time: number): string => new Date(time + 8 * HOUR).toISOString().slice(5, 16).replace('T', ' ');
