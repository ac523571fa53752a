/*
 * Takes a user from finding an expert to using what he offers: one test searches by name, follows
 * and pays for a week, the other goes through a ranking to the tips of a league. The first checks
 * the server's records as well as the screen, because a button that changes its label doesn't
 * prove that anything was stored.
 */
import { enter, expect, onTop, test } from './app.ts';

test('finds an expert, follows him and orders his matches for a week', async ({ page, standIn }) => {
  const { users, experts, expertPushes } = standIn.world;
  const user = users.all.find(({ coins, level }) => coins > 1000 && level === 0)!;
  const expert = experts.all.find(one => expertPushes.sells(one) && !expertPushes.inForce(user, one))!;
  // The user may already follow this expert, and then the 关注 button clicked below wouldn't be
  // there.
  experts.follow(user.memberId, expert.id, false);
  // The number is taken before the purchase; user.coins is read again at the end and must be
  // lower.
  const { coins } = user;
  await enter(page, user);

  await page.goto('/#/myAttention/other-all');
  await page.getByRole('button', { name: '请输入昵称进行搜索' }).click();
  await page.getByRole('searchbox').fill(expert.nickName);
  await page.getByRole('button', { name: '搜索', exact: true }).click();
  await page.getByRole('button', { name: expert.nickName }).click();
  const home = page.locator('page-expert-home');
  await home.getByRole('button', { name: '关注', exact: true }).click();
  await expect(home.getByRole('button', { name: '已关注' })).toBeVisible();
  expect(experts.isFollowed(user.memberId, expert.id)).toBe(true);

  await home.getByRole('tab', { name: '私推' }).click();
  await home.getByRole('button', { name: '订购专家私推' }).click();
  await page.getByRole('button', { name: /^7天/ }).click();
  await page.getByRole('button', { name: '同意协议' }).click();
  await page.getByRole('button', { name: /^立即支付/ }).click();
  await page.getByText('确认支付').click();
  await expect(onTop(page, 'page-expert-push-order')).toContainText('您已订购该专家的包月服务');
  expect(expertPushes.inForce(user, expert)?.buyCount).toBe(1);
  expect(user.coins).toBeLessThan(coins);
});

test('finds an expert in a ranking, and his tips of the league that he knows best', async ({ page }) => {
  await enter(page);
  await page.goto('/#/expert/mr/4/1');
  await page.getByRole('tab', { name: '战绩红人' }).click();
  await page.getByRole('button', { name: '命中榜' }).click();
  await page.locator('following-list').getByText('近10中').first().click();
  await page.getByRole('button', { name: '联赛战绩' }).click();
  // Of the leagues listed, the first button that shows a percentage is opened, whichever league
  // that is.
  await page.getByRole('button', { name: /%/ }).first().click();
  await expect(page.locator('page-league-record-detail .k-tip').first()).toBeVisible();
});
