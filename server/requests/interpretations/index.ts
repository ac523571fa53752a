/*
 * Registers all requests about interpretations: first those of the neighbouring files, then the
 * article page, the expert's score and following, the private texts and the gifts. The handlers
 * keep nothing themselves but read and change the shared world, so a follow made by one request is
 * seen by the next. Where a guest is welcome the user may be undefined; where an account is needed
 * loggedIn is called.
 */
import type { ExpertScore } from '../../../src/app/interpretations/jiedu-info.ts';
import { Refusal, type StandIn } from '../../answering.ts';
import { currentStreak, hitRate, rating, recentRecord } from '../../world/experts.ts';
import { comments } from './comments.ts';
import { lists } from './lists.ts';
import { articleNotes } from './notes.ts';
import { purchase } from './purchase.ts';
import { interpretationDetail, privateRow } from './records.ts';
import { replays } from './replays.ts';
import { videos } from './videos.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { memberIdOfEither } from '../../world/second-ids.ts';

export function interpretations(server: StandIn): void {
  const { world } = server;
  const { articles, experts } = world;
  lists(server);
  purchase(server);
  articleNotes(server);
  replays(server);
  comments(server);
  videos(server);

  server.get('/api/interpretation/look/:id', ask => {
    const article = articles.byId(ask.path.id);
    if (!article) throw new Refusal('updateError', '该解读不存在或已下架');
    const user = visitor(server, ask);
    // Runs before the detail is built, and only for a known user, as a guest has no pushes.
    if (user) world.expertPushes.read(user, article);
    return interpretationDetail(world, user, article);
  });
  server.get('/api/inter/score/:id', ({ path }): ExpertScore => {
    const expert = experts.byId(path.id);
    // An unknown expert and one without a record both get an empty object, not an error.
    if (!expert?.record) return {};
    const { record } = expert;
    return {
      record: recentRecord(record),
      winRatio: hitRate(record),
      lhCount: currentStreak(record),
      expertDuanType: expert.duanType,
      expertCommentScore: { commentScore: rating(expert) },
    };
  });

  server.get('/api/interpretation/isAttentExpert/:id', ask => {
    const user = visitor(server, ask);
    // The answer is the text true or false, not an object. A guest follows nobody.
    return String(!!user && experts.isFollowed(user.memberId, memberIdOfEither(ask.path.id)));
  });
  server.get('/api/uc/interpretation/attentExpert/:id', ask => {
    const { memberId } = loggedIn(server, ask);
    const id = memberIdOfEither(ask.path.id);
    // One route serves both directions: it sets the opposite of the present state, so a second
    // call undoes the first.
    experts.follow(memberId, id, !experts.isFollowed(memberId, id));
    return { isSuccess: true };
  });

  server.get('/api/query/zx/jiedu', ask => {
    const article = articles.byId(ask.query.id);
    const user = visitor(server, ask);
    // An unknown article gives an empty list and still counts as a success.
    return { isSuccess: true, list: article ? articles.privateOnes(article).map(one => privateRow(world, user, one)) : [] };
  });
  server.get('/api/videoJd/query/content', ask => {
    const one = articles.privateById(ask.query.id);
    // The right to read is the looked flag of the same row that the list sends, so the two can't
    // disagree. An unknown id stops before the login is asked for and gets the same answer as a
    // locked text.
    const mayRead = one && privateRow(world, loggedIn(server, ask), one).looked;
    return mayRead ? { isSuccess: true, data: { title: one.title, content: one.content } } : { isSuccess: false, msg: '请先解锁该解读' };
  });

  server.post('/api/queryTwoForOneByIdList', ask => {
    const user = visitor(server, ask);
    // Ids come back as they were sent and in their order. Those of unknown articles, of articles
    // past state 0 and of those without a gift for this user drop out; a body without an array
    // gives an empty list.
    const list = (Array.isArray(ask.body.ids) ? ask.body.ids : []).filter(id => {
      const article = articles.byId(id);
      return article && articles.stateOf(article) === 0 && articles.giftOf(article, user);
    });
    return { isSuccess: true, list };
  });
  server.get('/api/getTwoForOneRule', () => ({
    rule: '活动期间购买带“买1送1”标记的解读，即可免费获赠该专家的另一篇解读。赠送的解读在购买成功后自动解锁，可在解读记录中查看。',
  }));
}
