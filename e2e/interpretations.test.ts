/*
 * Covers buying an article and following its expert: with coins, through a payment channel, and
 * when the server's state changes behind an open page. Each test registers a fresh reader, so that
 * earlier purchases and follows can't interfere, and compares the reader's coins, orders or
 * follows on the server with what the page says. Where a double payment is possible, the buttons
 * are clicked twice on purpose.
 */
import type { Article } from '../server/world/articles.ts';
import type { World } from '../server/world/world.ts';
import { arrive, enter, expect, onTop, test } from './app.ts';

/**
 * Picks a recent article with a plain price: no refund, discount or gift that would change the sum
 * or the texts on the buttons. The price above 20 also makes sure that the reader with a single
 * coin can't afford it.
 */
const onSale = ({ articles }: World): Article =>
  articles
    .recent(1)
    .find(one => articles.stateOf(one) === 0 && one.price > 20 && !one.refundGold && !one.discount && !articles.giftOf(one))!;

test('finds an interpretation, buys it with coins, reads, judges and finds it again', async ({ page, standIn }) => {
  const article = onSale(standIn.world);
  const reader = standIn.world.users.register({ nickName: '新来的', coins: 100 });
  await enter(page, reader);

  await page.goto('/#/jiedu-list/1');
  const row = page
    .getByRole('link')
    .filter({ hasText: article.title.slice(0, 20) })
    .filter({ hasText: article.expert.nickName });
  // Further pages come with scrolling.
  await expect(async () => {
    // The short limits let a failed round end after about a second, so that toPass can scroll
    // again and load the next page. With the usual limits one round could use up the time of the
    // whole test.
    await page.locator('k-list-end').scrollIntoViewIfNeeded({ timeout: 1000 });
    await expect(row.first()).toBeVisible({ timeout: 1000 });
  }).toPass();
  await row.first().locator('.k-tip-foot').click();
  await expect(page.getByText('付费后可阅读全文')).toBeVisible();
  // The second click of each pair must do nothing. The balance below shows it: 100 coins less the
  // price once.
  await page.getByRole('button', { name: '阅读全文', exact: true }).dblclick();
  await page.getByRole('button', { name: `立即支付 ${article.price}金币` }).dblclick();
  await expect(page.getByText('理性购彩')).toBeVisible();
  expect(reader.coins).toBe(100 - article.price);

  const judgement = page.locator('page-jiedu-detail-evaluate');
  // Three marks are asked for, each with its own row of stars, and nth picks the row.
  for (const place of [0, 1, 2]) await judgement.getByRole('button', { name: '4星' }).nth(place).click();
  await judgement.getByRole('button', { name: '提交评价' }).click();
  await expect(judgement.getByRole('button', { name: '提交评价' })).toHaveCount(0);

  await page.goto('/#/my-look-jiedu/1');
  await expect(page.locator('page-my-look-jiedu').locator('.k-tip').first()).toContainText(article.expert.nickName);
});

test('pays through a channel when the coins do not suffice, and once only', async ({ page, standIn }) => {
  const article = onSale(standIn.world);
  const reader = standIn.world.users.register({ nickName: '没有金币', coins: 1 });
  await enter(page, reader);

  await page.goto(`/#/tjInterpretation/${article.id}`);
  await page.getByRole('button', { name: '阅读全文', exact: true }).click();
  await page.getByRole('button', { name: `立即支付 ${article.price}元` }).dblclick();
  await page.getByRole('button', { name: '确认支付' }).click();
  await expect(page.getByText('理性购彩')).toBeVisible();
  expect(reader.coins).toBe(1);
  // The double click on the pay button may leave only one order behind. The single coin stays
  // untouched, as the whole sum goes through the channel.
  expect(standIn.world.wallet.orders).toHaveLength(1);

  // A short text below it has no page of its own that would tell.
  await page.locator('replay-jiedu-component').filter({ hasText: '金币' }).first().click();
  await page.getByRole('button', { name: /^立即支付 \d+元/ }).click();
  await page.getByRole('button', { name: '确认支付' }).click();
  await expect(page.getByText('购买解读成功')).toBeVisible();
  await expect(page.getByText('查看详情')).toBeVisible();
});

test('keeps on following an expert who was followed on another page meanwhile', async ({ page, standIn }) => {
  const { experts, users } = standIn.world;
  const { id, expert } = onSale(standIn.world);
  const reader = users.register({ nickName: '新来的' });
  const follows = () => experts.isFollowed(reader.memberId, expert.id);
  await arrive(page, reader);

  // The page has to learn first that the expert isn't followed. Only then is he followed on the
  // server, so the page's knowledge is out of date when 关注 is tapped. That tap must keep him
  // followed; a mere switch would turn it off.
  const asked = page.waitForResponse(/isAttentExpert/);
  await page.goto(`/#/tjInterpretation/${id}`);
  await asked;
  experts.follow(reader.memberId, expert.id);
  await page.getByRole('button', { name: '关注', exact: true }).click();
  const followed = page.getByRole('button', { name: '已关注' });
  // Waiting for an enabled button lets the request finish before the server is asked and the
  // button is tapped again.
  await expect(followed).toBeEnabled();
  expect(follows()).toBe(true);
  await followed.click();
  await expect(followed).toHaveCount(0);
  expect(follows()).toBe(false);
});

test('charges nobody for an article whose promised second one is gone', async ({ page, standIn }) => {
  const { articles, users } = standIn.world;
  const user = users.register({ nickName: '球迷', phone: '13900000007', coins: 500 });
  // The opposite choice to onSale in one point: this article must come with a gift for this user,
  // who may not read it yet.
  const article = articles
    .recent(1)
    .find(
      one =>
        articles.stateOf(one) === 0 &&
        one.price > 20 &&
        !articles.mayRead(user, one) &&
        articles.giftOf(one, user) &&
        !one.discount &&
        !one.refundGold,
    )!;
  await arrive(page, user);
  await page.goto(`/#/tjInterpretation/${article.id}`);
  const open = onTop(page, 'page-jiedu-detail');
  await expect(open.getByText('再送一篇')).toBeVisible();
  // From here on the server knows of no gift, while the open page still promises one. The first
  // attempt to pay must therefore be turned down with a message, and the 500 coins must stay.
  articles.giftOf = () => undefined;
  await open.getByRole('button', { name: '阅读全文', exact: true }).click();
  await page.getByRole('button', { name: /^立即支付 \d+金币/ }).click();
  await expect(page.getByText('买1送1已结束，请重新确认')).toBeVisible();
  await expect(page.locator('coin-pay-confirm')).toHaveCount(0);
  await expect(open.getByText('再送一篇')).toHaveCount(0);
  expect(user.coins).toBe(500);
  // Now that the promise is gone from the page, the same steps buy the article alone, and its
  // price is taken once.
  await open.getByRole('button', { name: '阅读全文', exact: true }).click();
  await page.getByRole('button', { name: /^立即支付 \d+金币/ }).click();
  await expect(page.getByText('购买解读成功')).toBeVisible();
  expect(user.coins).toBe(500 - article.price);
});
