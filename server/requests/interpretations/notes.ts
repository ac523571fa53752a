import { MINUTE } from '../../../src/app/core/dates/spans.ts';
import type { EvaluateItem, InterNoteItem } from '../../../src/app/interpretations/jiedu-info.ts';
import { Refusal, type StandIn } from '../../answering.ts';
import type { Article } from '../../world/articles.ts';
import { AMOUNT_OFF } from '../../world/coupons.ts';
import { Random } from '../../world/random.ts';
import { noteText } from '../../world/tip-texts.ts';
import { loggedIn, visitor } from '../shared/logged-in.ts';
import { pageOf } from '../tips/index.ts';

/** What readers tell an article's expert: notes, and an evaluation that earns a coupon. */
export function notes(server: StandIn): void {
  const { articles, clock, coupons, expertNotes, experts, users } = server.world;
  const all = new Map<number, InterNoteItem[]>();
  const articleOf = (id: unknown): Article => {
    const article = articles.byId(id);
    if (!article) throw new Refusal('updateError', '该解读不存在或已下架');
    return article;
  };
  const notesOf = ({ id, publishTime }: Article): InterNoteItem[] => {
    let known = all.get(id);
    if (!known) {
      const random = new Random(`notes on ${id}`);
      const apart = Math.min(7 * MINUTE, (clock.now() - publishTime) / 18);
      known = Array.from({ length: random.int(0, 14) }, (_, place): InterNoteItem => {
        const createTime = publishTime + (15 - place) * apart;
        const { level: publisherLevel, ...writer } = experts.noteWriter(random);
        return {
          ...writer,
          publisherLevel,
          createTime,
          content: noteText(random),
          reply: 0,
          ...(random.chance(0.4) && { reply: 1, replyTime: createTime + 3 * apart, replyMessage: '谢谢支持，一起加油。' }),
        };
      });
      all.set(id, known);
    }
    return known;
  };

  server.get('/api/expert/interNote/:id/:page', ask => {
    const article = articleOf(ask.path.id);
    const reader = visitor(server, ask);
    const mayRead = articles.mayRead(reader, article);
    const shown = notesOf(article).filter(note => (note.createTime ?? 0) <= clock.now() && expertNotes.isShown(note, reader, mayRead));
    const { dataList, ...page } = pageOf(shown, ask, note => expertNotes.withReply(note));
    return { noteList: dataList, page };
  });
  server.post('/api/expert/interNote/create', ask => {
    const user = loggedIn(server, ask);
    const article = articleOf(ask.body.interpretationId);
    if (!articles.mayRead(user, article)) throw new Refusal('no_right', '购买解读才能给专家留言哦');
    const { memberId, nickName, account, icon, level } = user;
    const content = String(ask.body.content).replace(/[&<>"]/g, sign => `&#${sign.charCodeAt(0)};`);
    const note = { memberId, nickName: nickName || account, icon, publisherLevel: level, createTime: clock.now(), content };
    notesOf(article).unshift(note);
    const expert = users.byId(article.expert.id);
    if (expert) expertNotes.receive(expert, article, note, String(ask.body.content));
    return { isSuccess: true };
  });

  server.get('/api/check/evaluate/send/coupon', ask => ({ isSuccess: !!visitor(server, ask) && Number(ask.query.interId) % 2 === 0 }));
  server.post('/api/interpretation/evaluate/:id', ask => {
    const user = loggedIn(server, ask);
    const article = articleOf(ask.path.id);
    const key = `${user.memberId} ${article.id}`;
    const entries = ask.body.evaluateData as EvaluateItem[];
    if (!articles.lookOf(user, article.id) || article.price === 0) return { isSuccess: false, errorMsg: '付费解读才能评价哦' };
    if (articles.evaluations.has(key)) return { isSuccess: false, errorMsg: '您已经评价过该解读' };
    const [attitude, quality, result] = entries;
    const codes = (entry: EvaluateItem | undefined, tens: string): string[] =>
      (entry?.evaluateReason.split(',') ?? []).flatMap(reason => (reason ? [tens + reason] : []));
    articles.evaluations.set(key, {
      attitudeScore: attitude?.evaluateValue,
      qualityScore: quality?.evaluateValue,
      resultScore: result?.evaluateValue,
      attitudeContentList: codes(attitude, ''),
      qualityContentList: codes(quality, '2'),
      resultContentList: codes(result, '3'),
    });
    const earns = article.id % 2 === 0;
    return {
      isSuccess: true,
      msg: '评价成功',
      ...(earns && {
        coupon: coupons.give(user, { couponType: AMOUNT_OFF, worth: 5, useCondition: 30, days: 7, validStartTime: clock.now() }),
      }),
    };
  });
}
