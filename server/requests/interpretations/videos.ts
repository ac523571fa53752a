/*
 * Serves videos by experts and the private texts offered beside them. The videos are the messages
 * of sport 1 that have a cover, gathered anew for each request, and the texts come from the
 * private ones of an expert's articles. The number of a video may belong to a match or to an
 * article, and the detail has to find out which. Guests are served as well; without a login they
 * simply follow nobody.
 */
import type { VideoExpertInfo, VideoJdItem, VideoJdVideoRow, VideoJieduInfo } from '../../../src/app/interpretations/videos/video-info.ts';
import type { SnsMsgInfo } from '../../../src/app/interpretations/replays/sns-msg-info.ts';
import { sceneUrl } from '../../pictures/pictures.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import type { Expert } from '../../world/experts.ts';
import { messageOn, messagesOn } from '../home/news.ts';
import { visitor } from '../shared/logged-in.ts';
import { clip } from './replays.ts';
import { privateRow } from './records.ts';
import { memberIdOf, zenqoIdOf } from '../../world/second-ids.ts';

const PAGE = 10;
const FREE_VIDEOS = '1';

/** Interpretations on video, and the texts that their experts sell beside them. */
export function videos(server: StandIn): void {
  const { world } = server;
  const { articles, clock, experts, sports } = world;

  const expertOf = (id: unknown): Expert => {
    const expert = experts.byId(id);
    if (!expert) throw new Refusal('no_expert', '该专家不存在');
    return expert;
  };
  const all = (): SnsMsgInfo[] => messagesOn(world, 1).filter(({ videoCoverUrl }) => videoCoverUrl);
  // Texts whose sale has ended are still in here, marked by sellEnd. The rows depend on who asks,
  // since they tell whether that user may read them.
  const textsOf = (ask: Ask): VideoJdItem[] =>
    articles
      .by(expertOf(ask.query.memberId), 3)
      .flatMap(article => articles.privateOnes(article).map(one => privateRow(world, visitor(server, ask), one)));

  server.get('/api/videoJd/query/all/video/list', ({ query }) => {
    // Without expectIds the set is built from undefined and stays empty.
    const left = new Set(query.expectIds?.split(','));
    const end = Number(query.pageNo) * PAGE;
    const ids = all().map(({ id }) => id);
    // Known ids are removed after the page is cut, so a page can come out short or empty while
    // hasNext is true. hasNext looks at the whole list: with 20 videos page 1 has a next one, page
    // 2 has none.
    return { isSuccess: true, data: ids.slice(end - PAGE, end).filter(id => !left.has(String(id))), hasNext: ids.length > end };
  });
  server.get('/api/videoJd/query/detail', ask => {
    // An article may have a video of its own; some old ones have the number of a match.
    const isOfMatch = all().some(message => String(message.id) === ask.query.id);
    // A number in the list of videos is taken for a match before any article is asked, so a number
    // used by both leads to the match's video.
    const article = isOfMatch ? undefined : articles.byId(ask.query.id);
    // An article takes the match of its first pick. Without an article or a pick, the id itself is
    // tried as the number of a match.
    const match = article?.picks[0]?.match ?? sports.matchById(ask.query.id);
    if (!match) throw new Refusal('no_video', '该视频不存在或已删除');
    const { summary, memberId, createTime, videoCoverUrl, videoSecond, clickCount } = messageOn(world, match, clock.now());
    const expert = article?.expert ?? expertOf(memberId);
    // With an article, the id, title and expert are the article's, while the summary, times and
    // clicks still come from the message on the match.
    const { id, title } = article ?? messageOn(world, match, clock.now());
    const data: VideoJieduInfo = {
      id,
      title,
      shortDesc: summary,
      icon: expert.icon,
      expertId: expert.id,
      vmoxMemberId: expert.id,
      expertName: expert.nickName,
      expert_description: expert.introduction,
      videoUrl: clip(ask, id),
      videoSecond,
      videoCoverUrl: videoCoverUrl ?? sceneUrl(1, id),
      price: 0,
      lookerCount: clickCount,
      createTime,
    };
    const user = visitor(server, ask);
    return { isSuccess: true, data, isAttention: !!user && experts.isFollowed(user.memberId, expert.id) };
  });
  server.get('/api/interpretation/expert/isAttention/:id', ask => {
    const user = visitor(server, ask);
    // The answer is the bare text "true" or "false", not an object.
    return String(!!user && experts.isFollowed(user.memberId, Number(ask.path.id)));
  });
  // Counts only what is still on sale, so it can be lower than the number of rows in the list of
  // texts below.
  server.get('/api/videoJd/count/expert/jd/list', ask => ({
    isSuccess: true,
    count: textsOf(ask).filter(({ sellEnd }) => !sellEnd).length,
  }));
  server.get('/api/videoJd/query/expert/jd/list', ask => {
    const { type, pageNo, pageSize, memberId } = ask.query;
    // Kept as a function so that the videos are gathered only when the type asks for them.
    const own = (): VideoJdVideoRow[] =>
      all()
        .filter(message => message.memberId === expertOf(memberId).id)
        .map(({ id, title, summary, videoCoverUrl, clickCount }) => ({
          id,
          title,
          shortDesc: summary,
          videoCoverUrl: videoCoverUrl ?? sceneUrl(1, id),
          lookerCount: clickCount,
        }));
    const rows = type === FREE_VIDEOS ? own() : textsOf(ask);
    const end = Number(pageNo) * Number(pageSize);
    return { isSuccess: true, list: rows.slice(end - Number(pageSize), end) };
  });
  server.get('/api/videoJd/query/expert/info', (ask): VideoExpertInfo => {
    // An expert may be named by either of two ids; the second one is translated only if memberId
    // is missing.
    const { id, nickName, icon, introduction, followers, duanType, qiuFlag } = expertOf(
      ask.query.memberId ?? memberIdOf(ask.query.zenqoMemberId),
    );
    const user = visitor(server, ask);
    return {
      isSuccess: true,
      memberId: id,
      zenqoMemberId: zenqoIdOf(id),
      nickName,
      icon,
      bigIcon: icon,
      describe: introduction,
      attentionMeCount: followers,
      isAttention: !!user && experts.isFollowed(user.memberId, id),
      expertDuanType: duanType,
      qiuFlag,
    };
  });
}
