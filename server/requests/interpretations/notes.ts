/*
 * Lets readers write notes to an article's expert, lists those notes with the answers, and takes
 * one evaluation per reader and article. The notes, evaluations and coupons live in the shared
 * world. The routes for notes and evaluations resolve the article first and check the reader's
 * right before they store anything.
 */
import type { EvaluateItem, InterNoteItem } from '../../../src/app/interpretations/jiedu-info.ts';
import { Refusal, type StandIn } from '../../answering.ts';
import type { Article } from '../../world/articles.ts';
import { AMOUNT_OFF } from '../../world/coupons.ts';
import { escaped } from '../../escaped.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { pageOf } from '../tips/index.ts';

/** What readers tell an article's expert: notes, and an evaluation that earns a coupon. */
export function articleNotes(server: StandIn): void {
  const { articles, coupons, notes } = server.world;
  // Refuses an unknown id by throwing, so the routes can use the result without a check of their
  // own.
  const articleOf = (id: unknown): Article => {
    const article = articles.byId(id);
    if (!article) throw new Refusal('updateError', '该解读不存在或已下架');
    return article;
  };

  server.get('/api/expert/interNote/:id/:page', ask => {
    // What is shown depends on who asks, so the visitor is passed along even when there is none.
    const shown = notes.seenBy(visitor(server, ask), articleOf(ask.path.id));
    // Notes are escaped here on the way out, not when stored. The fields of the answer are added
    // only if there is one.
    const { dataList, ...page } = pageOf(shown, ask, (note): InterNoteItem => {
      const { memberId, nickName, icon, publisherLevel, time: createTime, content } = note;
      const reply = notes.replyTo(note);
      return {
        ...{ memberId, nickName, icon, publisherLevel, createTime, content: escaped(content), reply: Number(!!reply) },
        ...(reply && { replyTime: reply.time, replyMessage: reply.text }),
      };
    });
    return { noteList: dataList, page };
  });
  server.post('/api/expert/interNote/create', ask => {
    const user = loggedIn(server, ask);
    const article = articleOf(ask.body.interpretationId);
    if (!articles.mayRead(user, article)) throw new Refusal('no_right', '购买解读才能给专家留言哦');
    notes.add(user, article, String(ask.body.content));
    return { isSuccess: true };
  });

  // Uses the same rule of even ids as the evaluation below; the two must change together, or a
  // coupon is announced that isn't given.
  server.get('/api/check/evaluate/send/coupon', ask => ({ isSuccess: !!visitor(server, ask) && Number(ask.query.interId) % 2 === 0 }));
  server.post('/api/interpretation/evaluate/:id', ask => {
    const user = loggedIn(server, ask);
    const article = articleOf(ask.path.id);
    const key = `${user.memberId} ${article.id}`;
    const entries = ask.body.evaluateData as EvaluateItem[];
    // Having opened the article isn't enough: a free one can't be evaluated.
    if (!articles.lookOf(user, article.id) || article.price === 0) return { isSuccess: false, errorMsg: '付费解读才能评价哦' };
    if (articles.evaluations.has(key)) return { isSuccess: false, errorMsg: '您已经评价过该解读' };
    // The entries are told apart by position alone: attitude, quality, result.
    const [attitude, quality, result] = entries;
    // Puts a digit before each reason so that the three groups stay distinct: quality reasons
    // "1,3" become 21 and 23. An empty text splits into one empty reason, which is dropped.
    const codes = (entry: EvaluateItem | undefined, tens: string): string[] =>
      (entry?.evaluateReason.split(',') ?? []).flatMap(reason => (reason ? [tens + reason] : []));
    // Stored before the coupon is given; the check above then turns a second evaluation away, so
    // an article earns a reader one coupon at most.
    articles.evaluations.set(key, {
      attitudeScore: attitude?.evaluateValue,
      qualityScore: quality?.evaluateValue,
      resultScore: result?.evaluateValue,
      attitudeContentList: codes(attitude, ''),
      qualityContentList: codes(quality, '2'),
      resultContentList: codes(result, '3'),
    });
    // Article 42 earns a coupon, article 43 only the message.
    const earns = article.id % 2 === 0;
    return {
      isSuccess: true,
      msg: '评价成功',
      ...(earns && {
        coupon: coupons.give(user, { couponType: AMOUNT_OFF, worth: 5, useCondition: 30, days: 7 }),
      }),
    };
  });
}
