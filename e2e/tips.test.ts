import { AMOUNT_OFF } from '../server/world/coupons.ts';
import { enter, expect, onTop, test } from './app.ts';

test('finds a tip in the hall, buys it with coins, reads it and finds it among the bought ones', async ({ page, standIn }) => {
  const { users, tips, wallet } = standIn.world;
  const reader = users.register({ nickName: '新来的', coins: 100 });
  await enter(page, reader);
  // The price has to stay below the reader's 100 coins, and the tip must cost something to
  // everyone. If no recent tip fits, find gives undefined and the test breaks at the first use of
  // tip.
  const tip = tips
    .recent(1)
    .find(
      one =>
        tips.stateOf(one) === 0 &&
        one.amount > 20 &&
        one.amount < 100 &&
        !one.inAdvance &&
        !one.shareFree &&
        one.expert.kind !== 'lab' &&
        one.picks[0]?.play === 4071,
    )!;

  await page.goto('/#/plan-list/1/all');
  await page.getByRole('button', { name: '筛选' }).click();
  await page.getByRole('button', { name: '收费', exact: true }).click();
  await page.getByRole('button', { name: tip.picks[0]!.match.league.name, exact: true }).click();
  await page.getByRole('button', { name: '确定' }).click();
  // An expert may have several tips in the list, so the home team has to match as well as his
  // name.
  const row = page.getByRole('link').filter({ hasText: tip.expert.nickName }).filter({ hasText: tip.picks[0]!.match.home.name }).first();
  await row.locator('.k-tip-foot').click();

  await expect(page.getByText('支付后查看推荐结果')).toBeVisible();
  // Hiding the picks on the page is not enough: before the payment the server's answer must not
  // carry them either.
  expect(await page.request.get(`/api/plan/look/${tip.planNo}`).then(answer => answer.text())).not.toContain('playList');
  await page.getByRole('button', { name: '阅读全文' }).dblclick();
  const pay = page.getByRole('button', { name: `立即支付 ${tip.amount}金币` });
  await pay.dblclick();
  await expect(page.getByText('恭喜您支付成功')).toBeVisible();
  // The balance is shown with two decimals: a tip of 38 leaves 62.00.
  await expect(page.getByText((100 - tip.amount).toFixed(2))).toBeVisible();
  expect(reader.coins).toBe(100 - tip.amount);
  // One entry, although both buttons were tapped twice.
  expect(wallet.ledger(reader, 'coins')).toHaveLength(1);
  await page.getByRole('button', { name: '查看推荐' }).click();
  await expect(page.getByRole('img', { name: '专家选择' }).first()).toBeVisible();
  if (tip.reason) await expect(page.locator('.reason')).toHaveText(tip.reason);

  // The list below has not been loaded since.
  await onTop(page, 'page-plan-detail').getByRole('button', { name: '返回' }).click();
  // The locator looks the row up anew, so this sees the list as it is after the return: the price
  // tag is gone and the amount paid stands in the foot.
  await expect(row.locator('.k-tip-foot')).toContainText(`${tip.amount}金币`);
  await expect(row.locator('.k-price')).toHaveCount(0);

  await page.goto('/#/my-look-plan/all');
  const bought = page.locator('page-my-look-plan').locator('.k-tip');
  await expect(bought).toHaveCount(1);
  await expect(bought).toContainText(tip.expert.nickName);
});

test('pays through a channel when the coins do not suffice', async ({ page, standIn }) => {
  const { users, tips } = standIn.world;
  const reader = users.register({ nickName: '没有金币', coins: 1 });
  await enter(page, reader);
  // One coin against a price above 20 leaves only the channel, which is why the button below names
  // yuan and not coins.
  const tip = tips.recent(1).find(one => tips.stateOf(one) === 0 && one.amount > 20 && !one.inAdvance && !one.shareFree)!;

  await page.goto('/#/plan-list/1/all');
  await expect(page.locator('.k-tip').first()).toBeVisible();
  await page.goto(`/#/plan/${tip.planNo}`);
  await page.getByRole('button', { name: '阅读全文' }).click();
  await page.getByRole('button', { name: `立即支付 ${tip.amount}元` }).click();
  await page.getByRole('button', { name: '确认支付' }).click();
  await expect(page.getByText('查看时间')).toBeVisible();
  // The channel paid the whole price; the single coin is not used up as a part of it.
  expect(reader.coins).toBe(1);
  // The payment page had taken the place of the app.
  await page.getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL(/plan-list/);
});

test('chooses a coupon in the list, and pays from there', async ({ page, standIn }) => {
  const { users, tips, coupons } = standIn.world;
  const reader = users.register({ nickName: '省着花', coins: 100 });
  // Both coupons ask for 20 coins and the tip costs more, so both apply and there is a real choice
  // between them.
  for (const worth of [5, 8]) coupons.give(reader, { couponType: AMOUNT_OFF, worth, useCondition: 20, days: 5 });
  const tip = tips
    .recent(1)
    .find(one => tips.stateOf(one) === 0 && one.amount > 20 && one.amount < 100 && !one.inAdvance && !one.shareFree && !one.refundGold)!;
  await enter(page, reader);
  await page.goto(`/#/plan/${tip.planNo}`);
  await page.getByRole('button', { name: '阅读全文' }).click();
  const list = page.locator('coupon-sheet');
  await page.getByRole('button', { name: /^满20金币减/ }).click();
  await list.getByText('8', { exact: true }).first().click();
  await expect(list).toHaveCount(0);

  // A tip of 38 now costs 30, and the same text must stand on the page's button and on the one in
  // the list.
  const pay = `立即支付 ${tip.amount - 8}金币`;
  await expect(page.getByRole('button', { name: pay })).toBeVisible();
  await page.getByRole('button', { name: /^满20金币减8/ }).click();
  await list.getByRole('button', { name: pay }).click();
  await expect(page.getByRole('img', { name: '专家选择' }).first()).toBeVisible();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  // 100 coins less 38 for the tip plus 8 from the coupon leave 70.
  expect(reader.coins).toBe(100 - tip.amount + 8);
});
