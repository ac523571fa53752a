import { expect, test } from './app.ts';

test('going back keeps the pages of the other tabs', async ({ page }) => {
  await page.addInitScript(() => localStorage.setItem('vmox_policy_agree8.0.1', '1'));
  await page.goto('/#/tabs/home');
  await page.getByRole('tab', { name: '比分' }).click();
  await expect(page).toHaveURL(/tabs\/match/);
  await page.locator('page-zq-match-list').evaluate(screen => screen.setAttribute('data-mark', 'seen'));
  await page.getByRole('tab', { name: '发现' }).click();
  await expect(page).toHaveURL(/tabs\/home/);
  await page.evaluate(() => (location.hash = '#/plan/1'));
  await expect(page).toHaveURL(/plan\/1/);
  await page.waitForTimeout(800);
  await page.goBack();
  await expect(page).toHaveURL(/tabs\/home/);
  await page.getByRole('tab', { name: '比分' }).click();
  await expect(page.locator('[data-mark=seen]')).toBeVisible();
});
