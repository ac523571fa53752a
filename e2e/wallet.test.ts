/*
 * Tops up coins with a coupon, reads the ledger and draws cash, all as one expert whose starting
 * balances are noted first. Each amount expected later is counted from those, so the test needs no
 * fixed balance.
 */
import { AMOUNT_OFF, TOP_UP_GIFT } from '../server/world/coupons.ts';
import { CodeKind } from '../server/world/sms-codes.ts';
import { drawsCash } from '../server/world/withdrawals.ts';
import { enter, expect, test } from './app.ts';

test('buys coins with a coupon, finds them in the ledger and draws cash', async ({ page, standIn }) => {
  const { users, coupons } = standIn.world;
  const expert = users.all.find(user => drawsCash(user) && user.ableBalance > 0)!;
  const { coins, ableBalance, phone } = expert;
  coupons.give(expert, { couponType: TOP_UP_GIFT, worth: 10, useCondition: 100, days: 5 });
  // This coupon takes an amount off instead of giving coins, and must leave the top-up at 100
  // yuan.
  coupons.give(expert, { couponType: AMOUNT_OFF, worth: 5, useCondition: 30, days: 5 });
  await enter(page, expert);

  await page.goto('/#/pay/userChargeGildo');
  await expect(page.getByText('充100送10')).toBeVisible();
  const pay = page.getByRole('button', { name: '立即支付100元' });
  await pay.click();
  await expect(page.getByText('请勾选同意')).toBeVisible();
  await page.getByRole('button', { name: '同意协议' }).click();
  await pay.dblclick();
  await page.getByRole('button', { name: '确认支付' }).click();
  await expect(pay).toBeVisible();
  expect(expert.coins).toBe(coins + 110);
  // One order despite the double tap.
  expect(standIn.world.wallet.orders).toHaveLength(1);

  await page.goto('/#/userGildoDetail');
  // The gift is booked after the purchase: someone with 40 coins sees 140 left here and 150 in the
  // entry for the gift.
  await expect(page.getByRole('button', { name: '购买金币' }).first()).toContainText(`剩余：${coins + 100}个`);
  await expect(page.getByText(`剩余：${coins + 110}个`)).toBeVisible();

  await page.goto('/#/userDrawMoney');
  await page.getByPlaceholder('可提款金额').fill('200');
  await expect(page.getByText('手续费2元，实际到账198元')).toBeVisible();
  users.codes.send(phone, CodeKind.phone);
  await page.getByRole('textbox', { name: '请输入短信验证码' }).fill(users.codes.sent[0]!.code);
  // The answer gets lost, but the money is on its way.
  await page.route('**/api/user/memberDrawMoney/**', async route => {
    await route.fetch();
    await route.abort();
  });
  await page.getByRole('button', { name: '申请提款' }).dblclick();
  await expect(page.getByText('恭喜您提款申请成功')).toBeVisible();
  // The balance falls by the full 200, once; the fee of 2 comes out of that sum.
  expect(expert.ableBalance).toBe(ableBalance - 200);
  await page.getByRole('button', { name: '查看详情' }).click();
  await expect(page.getByText('招商银行 (尾号8842)')).toBeVisible();
});
