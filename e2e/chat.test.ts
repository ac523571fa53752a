/*
 * Lets two members, each in a browser context of their own, talk in the chat room of one football
 * match. What one page sends is looked for on the other, while the test reaches into the server's
 * room to speak, cut connections and count seats. The steps build on each other in one long test:
 * both pages stay open, so lines and scroll position carry over from step to step.
 */
import type { Browser, Page } from '@playwright/test';

import type { RunningStandIn } from '../server/stand-in.ts';
import { MINUTE } from '../src/app/core/dates/spans.ts';
import { enter, expect, keepTime, layAside, test } from './app.ts';

test('two people talk about a match', async ({ browser, standIn }) => {
  const { chat, sports } = standIn.world;
  chat.pace = 0;
  const { matchId } = sports.inPlay(1);

  const fan = await join(browser, standIn, matchId, 100_001);
  const other = await join(browser, standIn, matchId, 100_002);
  // The text matches anywhere in a line, so a search for 加微 would find 加微信 as well.
  const line = (page: Page, text: string) => page.locator('chat-line', { hasText: text });

  await fan.locator('#chatRoomInput').click();
  await fan.keyboard.type('<i>好球</i>');
  await fan.getByRole('button', { name: '表情' }).click();
  await fan.getByRole('button', { name: '[赞]' }).click();
  await fan.getByRole('button', { name: '[大哭]' }).click();
  // This takes back the face entered last, [大哭], so only [赞] may arrive. The typed tags must
  // arrive as plain characters: if they became markup, no line would contain the text <i>.
  await fan.getByRole('button', { name: '删除' }).first().click();
  await fan.getByRole('button', { name: '发送' }).click();
  await expect(line(other, '<i>好球</i>').getByAltText('[赞]')).toBeVisible();
  await expect(line(other, '<i>好球</i>').getByAltText('[大哭]')).toHaveCount(0);
  await expect(line(fan, '<i>好球</i>')).toHaveCount(1);

  // Who reads older lines stays there, also when these fall out at the top.
  const scroller = other.locator('chat ion-content').locator('.inner-scroll');
  // The distance from the end of the list in pixels. With a height of 2000, a window of 600 and a
  // scrollTop of 1400 it is 0; after the wheel has gone up by 300 it is 300. The limits leave room
  // for fractions of a pixel.
  const away = (): Promise<number> => scroller.evaluate(one => one.scrollHeight - one.scrollTop - one.clientHeight);
  await expect.poll(away).toBeLessThan(1);
  await scroller.hover();
  await other.mouse.wheel(0, -300);
  await expect.poll(away).toBeGreaterThan(299);
  // The line is remembered by its words, because its index changes as soon as older lines fall out
  // at the top.
  const read = other.locator('chat-line').nth(14);
  const words = await read.innerText();
  const place = (): Promise<number> =>
    line(other, words)
      .first()
      .evaluate(one => one.getBoundingClientRect().top);
  const before = await place();
  for (let i = 1; i <= 80; i++) chat.say(matchId, `第${i}句`);
  await expect(other.getByRole('button', { name: '有80条新消息' })).toBeVisible();
  expect(Math.abs((await place()) - before)).toBeLessThan(2);
  await other.getByRole('button', { name: '有80条新消息' }).click();
  await expect(line(other, '第80句')).toBeInViewport();
  await expect.poll(away).toBeLessThan(5);

  // A tunnel: the connection comes back by itself, and what was said into the dead line is said again.
  const dead = [...chat.room(1, matchId).seats.values()].find(({ from }) => from === 100_001)?.guest;
  // Only the server gives up the seat here; the browser isn't told until the drop below. What the
  // fan sends in between goes into a connection that nobody listens to.
  if (dead) chat.leave(dead);
  await fan.locator('#chatRoomInput').click();
  await fan.keyboard.type('有人吗');
  await fan.keyboard.press('Enter');
  await expect(line(fan, '有人吗')).toBeVisible();
  dead?.drop();
  chat.drop(matchId);
  chat.say(matchId, '隧道里说的');
  await expect.poll(() => chat.room(1, matchId).seats.size).toBe(2);
  await expect(line(other, '有人吗')).toBeVisible();
  // Exactly one of each on both pages: a line must neither be lost in the break nor appear twice
  // because it was sent or loaded again.
  for (const page of [fan, other]) for (const said of ['隧道里说的', '有人吗']) await expect(line(page, said)).toHaveCount(1);

  // The page of another match has the app's one connection, until the user comes back.
  const elsewhere = sports.listOf(sports.today, 1).find(match => match.matchId !== matchId);
  // Changing the hash keeps the app running, whereas a reload would end the connection in any case
  // and prove nothing about the way back.
  await other.evaluate(id => (location.hash = `/match-detail/ft;matchId=${id};tab=5`), elsewhere?.matchId);
  await expect.poll(() => chat.room(1, matchId).seats.size).toBe(1);
  await other.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect.poll(() => chat.room(1, matchId).seats.size).toBe(2);

  await fan.locator('#chatRoomInput').click();
  await fan.keyboard.type('加微信');
  await fan.keyboard.press('Enter');
  await expect(fan.getByText('发言含有敏感词[加微信]')).toBeVisible();
  await expect(fan.locator('#chatRoomInput')).toHaveText('加微信');
  // An iPhone has put the keyboard away; the caret is still at the end.
  await fan.locator('#chatRoomInput').click();
  // The refused text is still in the field, so one Backspace turns 加微信 into 加微, which is then
  // sent.
  await fan.keyboard.press('Backspace');
  await fan.keyboard.press('Enter');
  await expect(line(other, '加微')).toBeVisible();

  await line(fan, '加微').locator('message-text').click();
  await fan.getByRole('button', { name: '撤回此消息' }).click();
  await fan.getByRole('button', { name: '确定' }).click();
  await expect(line(other, '加微')).toHaveCount(0);

  // While a phone lies aside the network forgets its connection, and tells nobody.
  const [forgotten] = [...chat.room(1, matchId).seats.values()].filter(({ from }) => from === 100_001);
  // Unlike in the tunnel above, no drop follows, so the page has to find out by itself after its
  // long pause that its seat is gone.
  if (forgotten) chat.leave(forgotten.guest);
  await layAside(fan, standIn, 20 * MINUTE);
  await expect.poll(() => chat.room(1, matchId).seats.size).toBe(2);

  chat.close(matchId);
  await expect(other.getByText('聊天室已关闭')).toBeVisible();
  await expect.poll(() => chat.room(1, matchId).seats.size).toBe(0);
});

/**
 * Opens the chat tab of a match as the given member. A context of its own keeps the two logins
 * apart, and it needs the baseURL because it isn't made by the test's page fixture. The clock is
 * set up before the page exists. It returns only when a line is visible, so callers can rely on a
 * filled room.
 */
async function join(browser: Browser, standIn: RunningStandIn, matchId: number, memberId: number): Promise<Page> {
  const context = await browser.newContext({ baseURL: standIn.url, viewport: { width: 360, height: 740 } });
  await keepTime(context, standIn);
  const page = await context.newPage();
  await enter(page, standIn.world.users.byId(memberId));
  await page.goto(`/#/match-detail/ft;matchId=${matchId};tab=5`);
  await expect(page.locator('chat-line').last()).toBeVisible({ timeout: 30_000 });
  // The animation begins by itself, and takes more room than the score.
  await expect(page.locator('playing-header')).toBeVisible();
  return page;
}
