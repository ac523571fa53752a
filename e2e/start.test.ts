import { expect, test } from './app.ts';

test('opens the tab bar @production', async ({ page }) => {
  await page.goto('/#/tabs/home');
  await expect(page.getByRole('tab', { name: '比分' })).toBeVisible();
});
