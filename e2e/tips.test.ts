import { enter, expect, onTop, test } from './app.ts';

test('finds a tip in the hall, buys it with coins, reads it and finds it among the bought ones', async ({ page, standIn }) => {
  const { users, tips, wallet } = standIn.world;
  const reader = users.register({ nickName: '新来的', coins: 100 });
  await enter(page, reader);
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
  const row = page.getByRole('link').filter({ hasText: tip.expert.nickName }).filter({ hasText: tip.picks[0]!.match.home.name }).first();
  await row.locator('.k-tip-foot').click();

  await expect(page.getByText('支付后查看推荐结果')).toBeVisible();
  expect(await page.request.get(`/api/plan/look/${tip.planNo}`).then(answer => answer.text())).not.toContain('playList');
  await page.getByRole('button', { name: '阅读全文' }).dblclick();
  const pay = page.getByRole('button', { name: `立即支付 ${tip.amount}金币` });
  await pay.dblclick();
  await expect(page.getByText('恭喜您支付成功')).toBeVisible();
  await expect(page.getByText((100 - tip.amount).toFixed(2))).toBeVisible();
  expect(reader.coins).toBe(100 - tip.amount);
  expect(wallet.ledger(reader, 'coins')).toHaveLength(1);
  await page.getByRole('button', { name: '查看推荐' }).click();
  await expect(page.getByRole('img', { name: '专家选择' }).first()).toBeVisible();
  if (tip.reason) await expect(page.locator('.reason')).toHaveText(tip.reason);

  // The list below has not been loaded since.
  await onTop(page, 'page-plan-detail').getByRole('button', { name: '返回' }).click();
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
  const tip = tips.recent(1).find(one => tips.stateOf(one) === 0 && one.amount > 20 && !one.inAdvance && !one.shareFree)!;

  await page.goto('/#/plan-list/1/all');
  await expect(page.locator('.k-tip').first()).toBeVisible();
  await page.goto(`/#/plan/${tip.planNo}`);
  await page.getByRole('button', { name: '阅读全文' }).click();
  await page.getByRole('button', { name: `立即支付 ${tip.amount}元` }).click();
  await page.getByRole('button', { name: '确认支付' }).click();
  await expect(page.getByText('查看时间')).toBeVisible();
  expect(reader.coins).toBe(1);
  // The payment page had taken the place of the app.
  await page.getByRole('button', { name: '返回' }).click();
  await expect(page).toHaveURL(/plan-list/);
});
