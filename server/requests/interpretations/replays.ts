import type { ReplayDetail } from '../../../src/app/interpretations/replays/replay-info.ts';
import { Refusal, type Ask, type StandIn } from '../../answering.ts';
import { Random } from '../../world/random.ts';
import type { Match } from '../../world/match.ts';
import type { Article, PrivateArticle } from '../../world/articles.ts';
import { messageOn, messagesOn } from '../home/news.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { interpretationRow, privateRow } from './records.ts';

const PAGE = 10;
const VIDEO = 2;
const OF_AN_INTERPRETATION = 6009;
const PARAGRAPHS = [
  '开场前十五分钟双方都在试探，主队把防线收得很深，边后卫几乎没有过半场。',
  '转折出现在第六十分钟：两名边锋换上以后，<span style="color: #d01f38">右路的传中多了一倍</span>，对手的中卫被迫一次次往外补位。',
  '赔率在开赛前两小时有过一次明显的变化，当时不少人以为是伤停消息，现在看更像是资金推动。',
  '下一轮客场作战，主力中场累积黄牌停赛，阵容会有变化，建议等首发公布以后再做判断。',
];

/** What experts say after matches. A replay has the number of its match. */
export function replays(server: StandIn): void {
  const { world } = server;
  const { articles, clock, experts, sports } = world;
  const likes = new Set<string>();

  const matchOf = (id: unknown): Match => {
    const match = sports.match(String(id));
    if (!match) throw new Refusal('no_replay', '该复盘不存在或已删除');
    return match;
  };
  const likesOf = ({ matchId }: Match): number =>
    new Random(`likes ${matchId}`).int(0, 900) + [...likes].filter(like => like.endsWith(` ${matchId}`)).length;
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
    const isOfInterpretation = random.chance(0.4);
    const own = articles.by(author, 2);
    const article = own.find(one => articles.privateOnes(one).length > 0) ?? (isOfInterpretation ? own[0] : undefined);
    const row = (one: Article): ReturnType<typeof interpretationRow> => interpretationRow(world, one, visitor(server, ask));
    const picture = thumbnailPaths[0] ? `<p><img src="${thumbnailPaths[0]}"></p>` : '';
    const link = `<p>相关阅读：<a href="http://localhost/#/public/expertHome/${author.id}">${author.nickName}的主页</a></p>`;
    return {
      isSuccess: true,
      expertReplayDetail: {
        id: match.matchId,
        title: title || summary,
        summary,
        content: picture + PARAGRAPHS.map(text => `<p>${text}</p>`).join('') + link,
        typeId: isOfInterpretation ? OF_AN_INTERPRETATION : 6001,
        clickCount,
        likeCount: likesOf(match),
        createTime: dayAndTime(createTime),
        createTimestamp: createTime,
        ...(videoCoverUrl && { videoCoverUrl, videoSecond, videoUrl: clip(ask, match.matchId) }),
      },
      memberInfo: { vmoxMemberId: author.id, zenqoMemberId: author.id, nickName: author.nickName, icon: author.icon },
      ...(isOfInterpretation && { jieduList: own.slice(0, 3).map(row) }),
      ...(article && { interpretation: { ...row(article).tjInterpretationSimple, raceType: article.raceType } }),
    };
  });
  server.get('/api/expert/replay/info', ask => {
    const user = visitor(server, ask);
    if (!user) return { isSuccess: true, isAttention: false };
    const isLike = likes.has(`${user.memberId} ${ask.query.replayId}`) ? 1 : 0;
    return { isSuccess: true, isAttention: experts.isFollowed(user.memberId, Number(ask.query.expertId)), isLike };
  });
  server.post('/api/expert/replay/addLike/:id', ask => {
    const match = matchOf(ask.path.id);
    const like = `${loggedIn(server, ask).memberId} ${match.matchId}`;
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
    const next = videos.indexOf(Number(body.lastId)) + 1;
    return { isSuccess: true, data: videos.slice(next, next + PAGE).filter(id => !left.has(String(id))) };
  });

  server.get('/api/query/expert/zx/count', ({ query }) => ({ isSuccess: true, count: onSale(query.expertId).length }));
  server.get('/api/query/expert/zx/jieduList', ask => {
    const end = Number(ask.query.pageNo) * Number(ask.query.pageSize);
    const shown = onSale(ask.query.expertId).slice(end - Number(ask.query.pageSize), end);
    return { isSuccess: true, list: shown.map(one => privateRow(world, visitor(server, ask), one)) };
  });
}

/** Each video has an address of its own: players remember by it where they were left. */
export const clip = (ask: Ask, id: number): string => new URL(`/media/videos/${id}.mp4`, ask.raw.req.url).href;

const dayAndTime = (time: number): string => new Date(time + 8 * 3_600_000).toISOString().slice(5, 16).replace('T', ' ');
