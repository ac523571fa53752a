/*
 * Sets up the requests about experts: it hands the server to the neighbouring modules and adds the
 * routes for profiles, shared articles, following and published tips. Ids arrive in two forms and
 * are turned into member ids before anything is looked up. Lookups that need an expert go through
 * one helper that refuses unknown ids, while the profile route also answers for ordinary members.
 */
import { DAY } from '../../../src/app/core/dates/spans.ts';
import { type Ask, Refusal, type StandIn } from '../../answering.ts';
import type { ExpertInfo } from '../../../src/app/core/experts/expert-info.ts';
import type { Expert } from '../../world/experts.ts';
import { applications } from './applications.ts';
import { follows } from './follows.ts';
import { leagues } from './leagues.ts';
import { inbox } from './notes.ts';
import { pushes } from './pushes.ts';
import { rankings } from './rankings.ts';
import { search } from './search.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { gameOf, tipRow } from '../tips/records.ts';
import { inState, pageOf } from '../tips/index.ts';
import { memberIdIn, memberIdOf, zenqoIdOf } from '../../world/second-ids.ts';

export function experts(server: StandIn): void {
  const { world } = server;
  // Throws instead of returning undefined, so callers can use the result at once. leagues and
  // pushes receive it too and so refuse with the same code.
  const expertOf = (id: unknown): Expert => {
    const expert = world.experts.byId(id);
    if (!expert) throw new Refusal('no_expert', '该专家不存在');
    return expert;
  };

  /** Readers and users who are no experts. */
  const memberOf = (id: number): ExpertInfo | undefined => {
    const found = world.fans.person(id);
    if (!found) return undefined;
    const { memberId, nickName, icon } = found;
    const [attentionMe, attentionOther] = [world.fans.count(memberId), world.experts.followedBy(memberId).length];
    return {
      isSuccess: true,
      ...{ memberId, zenqoId: zenqoIdOf(memberId), nickName, icon, level: 0, qiuFlag: 1 },
      ...{ attentionMe, attentionOther },
    };
  };

  follows(server);
  search(server);
  leagues(server, expertOf);
  rankings(server);
  pushes(server, expertOf);
  inbox(server);
  applications(server);

  server.get('/api/expertHome/info', (ask): ExpertInfo => {
    const { memberId, zenqoMemberId } = ask.query;
    // memberId takes precedence; zenqoMemberId is read only when the first is missing.
    const asked = memberId ? memberIdIn(memberId) : memberIdOf(zenqoMemberId);
    // Experts are ruled out first, so that they get the fuller answer below. An id that belongs to
    // neither a member nor an expert falls through to expertOf and is refused there.
    const member = world.experts.byId(asked) ? undefined : memberOf(asked);
    if (member) return member;
    const expert = expertOf(asked);
    const { id, nickName, icon, level, introduction, followers } = expert;
    return {
      isSuccess: true,
      memberId: id,
      zenqoId: zenqoIdOf(id),
      nickName,
      icon,
      level,
      describe: introduction,
      baoyue: world.expertPushes.sells(expert),
      attentionMe: followers,
      attentionOther: world.experts.followedBy(id).length,
    };
  });
  server.get('/api/expert/article/detail/forShare/:id', ({ path }) => {
    const article = world.articles.byId(path.id);
    // An unknown article gets an empty object and not a refusal.
    if (!article) return {};
    const { expert, title, content } = article;
    return {
      article: { title, content, author: expert.nickName, zenqoMemberId: zenqoIdOf(expert.id) },
      icon: expert.icon,
      qiuFlag: expert.qiuFlag,
      expertDesc: expert.introduction,
    };
  });
  server.get('/api/expert/info/:id', ({ path }) => {
    const { id, qiuFlag } = expertOf(memberIdIn(path.id));
    return { expertInfo: { qiuFlag }, vmoxMemberId: String(id) };
  });
  server.post('/api/uc/attention', ask => {
    // Members who are no experts may be followed too.
    const id = memberIdIn(ask.body.expertMemberId);
    if (!id) throw new Refusal('no_expert', '该专家不存在');
    // Only a literal true follows; any other attentionStatus, even a missing one, ends the
    // following.
    world.experts.follow(loggedIn(server, ask).memberId, id, ask.body.attentionStatus === true);
    return { isSuccess: true };
  });
  // publishedPage is a constant declared further down, so it may only be read inside the handler,
  // which runs later. Passing it directly here would throw while the routes are being set up.
  server.post('/api/expertHome/plan/:page', ask => ({ page: publishedPage(ask) }));

  const publishedPage = (ask: Ask): object => {
    const { exportId, searchIndex, improvStatus, dateIndex = 7, gameType } = ask.body;
    const expert = expertOf(exportId);
    const since = world.clock.now() - Number(dateIndex) * DAY;
    // No gameType, 406 or 407 lets every game through. 4171 stands for itself and also takes in
    // 4071 and 4076; other values must match exactly.
    const isPlay = (game: number): boolean =>
      !gameType || gameType === 407 || gameType === 406 || game === gameType || (gameType === 4171 && (game === 4071 || game === 4076));
    // At most 90 days are fetched, so a dateIndex of 120 finds no more than 90 does. The filter on
    // publishTime then applies the exact limit, counted back from the present moment. An
    // improvStatus of 4 keeps only tips whose advice is 1.
    const found = world.tips
      .recent(expert.qiuFlag === 2 ? 2 : 1, Math.min(90, Number(dateIndex)))
      .filter(tip => tip.expert === expert && tip.publishTime >= since && isPlay(gameOf(tip)) && inState(world, tip, searchIndex))
      .filter(tip => improvStatus !== 4 || world.tips.adviceOf(tip) === 1)
      .sort((a, b) => b.publishTime - a.publishTime);
    return pageOf(found, ask, tip => tipRow(world, visitor(server, ask), tip));
  };
}
