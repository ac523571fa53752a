import { afterAll, beforeAll, expect, it } from 'vitest';

import { TEST_TIME } from '../../../scripts/test-clock.ts';
import { HOUR } from '../../../src/app/core/dates/spans.ts';
import type { TjInterNote } from '../../../src/app/experts/notes/note-types.ts';
import type { InterNoteItem, JieduInfo, ZxJieduItem } from '../../../src/app/interpretations/jiedu-info.ts';
import { type RunningStandIn, startStandIn } from '../../stand-in.ts';
import type { Article } from '../../world/articles.ts';
import { tokenOf, type User } from '../../world/users.ts';

let standIn: RunningStandIn;
beforeAll(async () => void (standIn = await startStandIn({ seed: 3, begin: TEST_TIME })));
afterAll(() => standIn.close());

/**
 * Sends a POST when there is a body, else a GET, and an empty token for a guest. The status isn't
 * checked, so a refusal reaches the test as its JSON.
 */
async function ask<T>(path: string, user?: User, body?: object): Promise<T> {
  const headers = { vmoxToken: user ? tokenOf(user) : '', 'content-type': 'application/json' };
  const answer = await fetch(standIn.url + path, { headers, ...(body && { method: 'POST', body: JSON.stringify(body) }) });
  return (await answer.json()) as T;
}

/**
 * Gives the first article with a price that is still in state 0 and meets the condition. The
 * search runs at the clock's present time, so it must be called after any move of the clock that
 * matters.
 */
const onSale = (fits: (article: Article) => boolean): Article => {
  const { articles } = standIn.world;
  const all = [...articles.recent(1), ...articles.recent(2)];
  return all.find(article => articles.stateOf(article) === 0 && article.price > 0 && fits(article))!;
};
const look = ({ id }: Article, user?: User): Promise<JieduInfo> => ask(`/api/interpretation/look/${id}`, user);
/**
 * Closed means neither text nor picks were sent. Matches can also arrive as plain strings, which
 * hold no picks and are passed over.
 */
const isClosed = ({ content, raceMatchList }: JieduInfo): boolean =>
  !content && !raceMatchList?.some(race => typeof race !== 'string' && race.playList);

it('sends the text and the picks only to those who paid, and takes the coins once', async () => {
  const article = onSale(() => true);
  // The 5 spare coins show what was charged: at a price of 30 the user starts with 35 and has 5
  // after the first payment. A second charge would change that balance.
  const user = standIn.world.users.register({ coins: article.price + 5 });
  expect([isClosed(await look(article, user)), isClosed(await look(article))]).toEqual([true, true]);
  await ask(`/api/uc/interpretation/pay/${article.id}`, user);
  expect(await ask(`/api/uc/interpretation/pay/${article.id}`, user)).toMatchObject({ ableBalance: 5 });
  expect([isClosed(await look(article, user)), isClosed(await look(article))]).toEqual([false, true]);
  // The other article costs more than the 5 coins left, so the payment must fail and leave the
  // balance alone.
  expect(await ask(`/api/uc/interpretation/pay/${onSale(one => one !== article && one.price > 5).id}`, user)).toMatchObject({
    errorCode: 'need_charge',
    ableBalance: 5,
  });
});

it('opens what comes with a purchase, and leads to nothing else', async () => {
  const { articles, clock, users } = standIn.world;
  const article = onSale(one => !!articles.giftOf(one));
  const gift = articles.giftOf(article)!;
  // The coins cover the article exactly, so the gift can't have been opened by paying for it.
  const reader = users.register({ coins: article.price });
  await ask(`/api/uc/interpretation/pay/${article.id}`, reader);
  expect(await look(article, reader)).toMatchObject({ twoForOneInterId: gift.id });
  expect(await look(gift, reader)).toMatchObject({ looked: true });
  // Moves just past the kick-off of the gift: the buyer must still be led to it once its match has
  // begun.
  clock.forward(gift.kickOff - clock.now() + 1);
  expect(await look(article, reader)).toMatchObject({ twoForOneInterId: gift.id });

  // This user's articles were opened without the purchase above, so none of them may point to a
  // gift.
  const before = users.all[0]!;
  for (const { planNo } of articles.looksOf(before)) {
    const { twoForOneInterId } = await ask<JieduInfo>(`/api/interpretation/look/${planNo}`, before);
    expect(twoForOneInterId).toBeUndefined();
  }
});

it('keeps a private text closed until it is unlocked, or until two hours after its sale', async () => {
  const { articles, clock, users } = standIn.world;
  const [first] = articles.privateOnes(onSale(one => articles.privateOnes(one).length > 0));
  const user = users.register({});
  // The reader is a parameter so that the same text can be asked for by someone who never unlocked
  // it.
  const read = (reader = user): Promise<object> => ask(`/api/videoJd/query/content?id=${first!.id}`, reader);
  expect(await read()).toMatchObject({ isSuccess: false });
  await ask(`/api/free/pay?id=${first!.id}`, user);
  expect(await read()).toMatchObject({ isSuccess: true, data: { content: first!.content } });
  const { list } = await ask<{ list: ZxJieduItem[] }>(`/api/query/zx/jiedu?id=${first!.article.id}`, user);
  // The text was taken as the first of its article, so it is also the first row of the list.
  expect(list[0]?.looked).toBe(true);

  const late = users.register({});
  // One hour after the sale ends the text is still closed to a reader who hasn't unlocked it. The
  // next step goes to two hours and a moment, just over the limit.
  clock.forward(first!.sellEndTime - clock.now() + HOUR);
  expect(await read(late)).toMatchObject({ isSuccess: false });
  clock.forward(HOUR + 1);
  expect(await read(late)).toMatchObject({ isSuccess: true });
});

it("hands a reader's note to the expert, who answers it or hides it", async () => {
  const { articles, experts, users } = standIn.world;
  const expert = users.all.find(({ level }) => level === 4)!;
  const article = articles.by(experts.byId(expert.memberId)!, 14).find(({ price }) => price > 0)!;
  const [writer, other] = [users.register({}), users.register({})];
  // Opened directly in the world, as a note needs the right to read but this test isn't about
  // paying.
  for (const reader of [writer, other]) articles.open(reader, article.id);
  await ask('/api/expert/interNote/create', writer, { interpretationId: article.id, content: '<b>谢谢老师' });

  const inbox = await ask<{ dataList: TjInterNote[] }>('/api/expert/noteList/1', expert);
  const note = inbox.dataList[0]!;
  // The expert gets the text as it was written. Other readers get it escaped, as checked further
  // down.
  expect(note).toMatchObject({ memberId: writer.memberId, content: '<b>谢谢老师', interpretationId: article.id });
  // Finds the note by its writer, who is newly registered and has written only this one.
  const seen = async (reader: User): Promise<object | undefined> =>
    (await ask<{ noteList: InterNoteItem[] }>(`/api/expert/interNote/${article.id}/1`, reader)).noteList.find(
      ({ memberId }) => memberId === writer.memberId,
    );
  // The request sends reply 0, yet readers see reply 1: that flag is worked out from whether an
  // answer exists.
  await ask('/api/expert/replyTjInterNote', expert, { noteId: note.id, content: '加油', display: 3, reply: 0 });
  expect(await seen(other)).toMatchObject({ content: '&#60;b&#62;谢谢老师', reply: 1, replyMessage: '加油' });
  await ask('/api/expert/changeTjInterNoteDisplay', expert, { noteId: note.id, display: 0 });
  expect(await seen(other)).toBeUndefined();
});
