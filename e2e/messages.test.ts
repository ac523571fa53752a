/*
 * Reads, deletes and clears messages, lets go of an expert from a notice, and flips a message
 * switch twice. What the page shows is checked together with what standIn holds, since a row can
 * vanish from the screen while the message still exists. Moments that matter are fixed beforehand:
 * the time from which messages count as new, the request expected at login, and the answer that is
 * held back.
 */
import { enter, expect, holdBack, numbersAsText, onTop, test } from './app.ts';
import { logIn, solvePuzzle } from './puzzle.ts';

test('reads a new message, deletes one and clears the rest; so does who logs in next', async ({ page, standIn }) => {
  const { users, messages } = standIn.world;
  const user = users.all[0]!;
  // Twelve hours before standIn's own clock, not the machine's, so that the messages it dates fall
  // on the right side of this mark.
  const yesterday = standIn.world.clock.now() - 12 * 60 * 60 * 1000;
  await enter(page, user);
  await page.addInitScript(time => {
    // The script runs on every page load. Without this check a reload would put the old marks back
    // over those that the app has stored since.
    if (!localStorage.getItem('newMsgTimeModule'))
      localStorage.setItem('newMsgTimeModule', JSON.stringify({ 14: time, 15: time, 16: time, 17: time }));
  }, yesterday);
  await numbersAsText(page, /queryMsgCount/);

  await page.goto('/#/message/center');
  const center = page.locator('page-msg-center');
  const coupons = center.getByRole('tab', { name: '卡券消息' });
  await expect(coupons).toContainText(/\d/);
  await coupons.click();
  const rows = center.locator('ion-item:not(.is-read)');
  await expect(rows.first()).toContainText('查看详情');
  await rows.first().click();
  await expect(page.getByText('我的优惠券')).toBeVisible();

  await onTop(page, 'coupon-list-page').getByRole('button', { name: '返回' }).click();
  await expect(center.getByText('以下为已读消息')).toBeVisible();

  // Counted in standIn, so the poll below shows that the deletion reached the server side.
  const before = messages.of(user, 16).length;
  // Opens the row by Ionic's own method instead of a swipe, which brings the delete button into
  // reach.
  await center
    .locator('ion-item-sliding')
    .last()
    .evaluate((row: HTMLIonItemSlidingElement) => row.open('end'));
  await center.getByText('删除', { exact: true }).last().click();
  await page.getByText('确定', { exact: true }).click();
  await expect.poll(() => messages.of(user, 16).length).toBeLessThan(before);

  await center.getByRole('button', { name: '清空消息' }).click();
  await page.getByText('确定', { exact: true }).click();
  await expect(center.getByText('暂无消息')).toBeVisible();

  // The popup comes up over the message centre, and another user logs in there; the next steps use
  // the same page for him.
  users.lapse(user);
  await center.getByRole('tab', { name: '官方私信' }).click();
  await logIn(page, standIn, '13800000002');
  await center.getByRole('button', { name: '清空消息' }).click();
  await expect(page.getByText('您确定要清空所有消息')).toBeVisible();
});

test('counts new messages from the login on, and a notice lets go of an expert', async ({ page, standIn }) => {
  const user = standIn.world.users.all[1]!;
  await enter(page);
  await page.goto('/#/public/serviceCenter');
  await page.getByText('意见反馈').click();
  await page.getByText('账号密码登录').click();
  await page.getByPlaceholder('请输入手机号或用户名').fill(user.phone);
  await page.getByPlaceholder('请输入密码').fill(user.password);
  await page.getByRole('button', { name: '同意协议' }).click();
  // Begun before the login is sent, since the count may be asked for as soon as it succeeds.
  const counted = page.waitForRequest(/existNewMsg/);
  await page.getByRole('button', { name: '登录', exact: true }).click();
  await solvePuzzle(page, standIn);
  await counted;

  await page.goto('/#/message/system');
  const notice = page.locator('page-msg-system ion-item-sliding').first();
  await notice.evaluate((row: HTMLIonItemSlidingElement) => row.open('end'));
  await notice.getByText('删除').click();
  await page.getByRole('button', { name: '确认取消' }).click();
  await expect(page.getByText('已取消关注')).toBeVisible();
});

test('a switch that is tapped twice on a slow line ends as it began', async ({ page, standIn }) => {
  const user = standIn.world.users.all[1]!;
  // Reads the status afresh on each call, so the poll at the end sees the present value and not
  // the first one.
  const stored = (): number => standIn.world.messages.switches(user)[0]!.status;
  const before = stored();
  await enter(page, user);
  await page.goto('/#/message/setting');
  // Holds the answer back until answer() is called, so both taps fall into the time when the first
  // change is still unconfirmed. Off, on and off again is the expected course, or the reverse.
  const answer = await holdBack(page, /modifyMsgConfig/);
  await page.getByRole('switch').first().dblclick();
  await answer();
  await expect.poll(stored).toBe(before);
});
