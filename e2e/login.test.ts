import { expect, test } from './app.ts';
import { solvePuzzle } from './puzzle.ts';

test('a lapsed login is renewed by SMS code, and the user is back where he was', async ({ page, standIn }) => {
  await page.addInitScript(() => {
    localStorage.setItem('vmox_policy_agree8.0.1', '1');
    if (!localStorage.getItem('seen')) localStorage.setItem('vmox_token', 'lapsed');
    localStorage.setItem('seen', '1');
  });
  await page.goto('/#/tabs/match');
  const phone = page.getByPlaceholder('请输入手机号');
  await phone.fill('13800000001');
  await expect(page.locator('login-pop')).toHaveCount(1);

  await page.getByRole('button', { name: '获取短信验证码' }).click();
  await solvePuzzle(page, standIn);
  const code = page.getByPlaceholder('请输入验证码');
  await expect(code).toBeVisible();
  await code.fill(standIn.world.users.codes.sent[0]?.code ?? '');
  await page.getByRole('button', { name: '同意协议' }).click();
  await page.getByRole('button', { name: '登录', exact: true }).click();

  await expect(page.locator('login-pop')).toHaveCount(0);
  await expect(page).toHaveURL(/tabs\/match/);
  expect(await page.evaluate(() => localStorage.getItem('vmox_token'))).toBe('sample-token-100001');
});
