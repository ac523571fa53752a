/*
 * Buys memberships with coins and through a payment page, and checks that the app knows of them at
 * once. The users differ in their coins, which decide whether a button asks for coins or for yuan.
 * The last test changes the coins while the purchase page waits behind another one, so the app has
 * to notice them on the way back.
 */
import { arrive, enter, expect, onTop, test } from './app.ts';

test('buys a membership, is a member at once and finds the order', async ({ page, standIn }) => {
  const user = standIn.world.users.all.find(({ vipInfo, coins }) => !vipInfo && coins > 200)!;
  // Kept as a number before the purchase, since user is the world's live record and its coins will
  // change.
  const { coins } = user;
  await enter(page, user);

  await page.goto('/#/vip/index');
  await page.getByRole('button', { name: '开通Velqo会员' }).click();
  await page.getByRole('radio', { name: '3个月' }).click();
  await page.getByRole('button', { name: '立即支付 78金币' }).click();
  // The answer takes its time: a second tap must not buy again.
  standIn.faults.next('/api/member/vip/walletCanPay', { delay: 500 });
  await page.getByRole('button', { name: '立即支付 ￥78金币' }).dblclick();
  await expect(page.getByText('欢迎您加入')).toBeVisible();
  await page.getByText('我知道了').click();

  await expect(page.getByText(/^有效期至/)).toBeVisible();
  await expect(page.getByRole('button', { name: '立即开通' })).toHaveCount(0);
  // Only 78 coins are gone: the second tap of the double click bought nothing.
  expect([user.vipInfo?.vipMemberLevel, user.coins]).toEqual([7, coins - 78]);
  await page.getByRole('button', { name: '订购记录' }).click();
  await expect(page.getByText('使用中')).toHaveCount(1);
  await expect(page.getByText('3个月')).toBeVisible();
});

for (const address of ['/vip/buy', '/vip/index']) {
  test(`tells of a membership that was paid for on a page in place of the app: ${address}`, async ({ page, standIn }) => {
    const user = standIn.world.users.register({ nickName: '没有金币', coins: 1 });
    await enter(page, user);
    await page.goto(`/#${address}`);
    // The index page needs one more tap to reach the purchase, which the other address opens
    // directly.
    if (address === '/vip/index') await page.getByRole('button', { name: '开通Velqo会员' }).click();
    await page.getByRole('button', { name: /^立即支付 ?￥198/ }).click();
    await page.locator('coin-pay-confirm').getByRole('button', { name: '立即支付 ￥198' }).click();
    await page.getByRole('button', { name: '确认支付' }).click();
    await expect(page.getByText('欢迎您加入')).toBeVisible();
  });
}

test('who comes back with new coins pays his membership with them, though the first answer gets lost', async ({ page, standIn }) => {
  const user = standIn.world.users.register({ nickName: '在路上', coins: 0 });
  await arrive(page, user);
  await page.goto('/#/vip/buy');
  const pay = page.getByRole('button', { name: '立即支付￥198开通会员' });
  await pay.waitFor();
  await page.goto('/#/user/settings');
  await onTop(page, 'settings-page').waitFor();
  user.coins = 500;
  standIn.faults.next('/api/member/vip/priceConfig', { answer: { status: 503 } });
  // The waiting starts before the return and ends before the tap, so the tap surely comes after
  // the failed answer.
  const lost = page.waitForResponse(/vip\/priceConfig/);
  await page.goBack();
  await lost;
  await pay.click();
  // 500 coins cover the 198, so coins take the place of the yuan that the button first named.
  await expect(page.getByText('您将支付198金币')).toBeVisible();
  await expect(page.getByRole('button', { name: '立即支付 ￥198金币' })).toBeVisible();
});
