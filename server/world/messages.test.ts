/*
 * Checks messages against a whole World built from a fixed seed and time, moving its clock forward
 * instead of waiting. The cases cover answers to notes, switched-off sorts and reminders of an
 * end.
 */
import { expect, it } from 'vitest';

import { TEST_TIME } from '../../scripts/test-clock.ts';
import { DAY, MINUTE } from '../../src/app/core/dates/spans.ts';
import { World } from './world.ts';

it("tells a reader of the expert's answer, which also stands below the text", () => {
  const { articles, clock, experts, messages, notes, users } = new World(7, TEST_TIME);
  const writer = users.all.find(({ level }) => level === 4)!;
  // The article has a price, so the reader below is registered with coins.
  const article = articles.by(experts.byId(writer.memberId)!, 1).find(({ price }) => price > 0)!;
  const reader = users.register({ coins: 100 });
  articles.open(reader, article.id);
  // The tag shows in the answer whether the content was escaped.
  notes.add(reader, article, '<b>首发');
  expect(messages.of(reader, 14)).toEqual([]);

  const [note] = notes.to(writer);
  note!.reply = { text: '有', time: clock.now() };
  expect(messages.of(reader, 14)).toMatchObject([
    { extra: { content: '&#60;b&#62;首发', replyMessage: '有', interpretationId: article.id } },
  ]);
  expect(notes.seenBy(reader, article)[0]).toBe(note);
});

it('keeps away what the user has switched off, also when he switches it on again', () => {
  const { clock, messages, users } = new World(7, TEST_TIME);
  const user = users.all[1]!;
  const pushes = (): number => messages.of(user, 15).filter(({ bizType }) => bizType === 66).length;
  const before = pushes();
  // Without a message to begin with, the checks below would pass on an empty list.
  expect(before).toBeGreaterThan(0);
  messages.turn(user, 66, false);
  clock.forward(DAY);
  expect(messages.of(user, 15).every(({ createTime, bizType }) => bizType !== 66 || createTime < TEST_TIME + MINUTE)).toBe(true);
  messages.turn(user, 66, true);
  // The messages of the day without pushes must not turn up afterwards.
  expect(pushes()).toBeLessThanOrEqual(before);
  clock.forward(DAY);
  // Only what is dated after switching on again may be new.
  expect(messages.of(user, 15)[0]!.createTime).toBeGreaterThan(TEST_TIME + DAY);
});

it('tells that something ends unless it was renewed by then', () => {
  const { clock, expertPushes, memberships, messages, users } = new World(7, TEST_TIME);
  const user = users.register({});
  const [expert] = expertPushes.sellers(1);
  const [week] = expertPushes.prices(expert!)['1']!;
  const order = (): void => {
    memberships.try(user);
    expertPushes.order(user, expert!, week!);
  };
  // Counts the reminders alone: sort 52 for monthly orders in list 15, sort 81 for memberships in
  // list 17.
  const told = (): number[] => [15, 17].map(kind => messages.of(user, kind).filter(({ bizType }) => [52, 81].includes(bizType)).length);
  order();
  clock.forward(2 * DAY);
  order();
  clock.forward(5 * DAY);
  // The first trial ends on day 7 and would be told of on day 4, but the second was ordered on day
  // 2.
  expect(told()).toEqual([0, 0]);
  clock.forward(7 * DAY);
  // The second ends on day 14 with nothing after it, so its reminder of day 11 stands.
  expect(told()).toEqual([1, 1]);
});
