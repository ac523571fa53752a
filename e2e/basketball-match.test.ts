import { expect, test } from './app.ts';

test.beforeEach(({ page }) => page.addInitScript(() => localStorage.setItem('vmox_policy_agree8.0.1', '1')));

test('a user follows a basketball match and reads its box score', async ({ page, standIn }) => {
  const { sports } = standIn.world;
  const match = sports.inPlay(2);

  await page.goto(`/#/bk-match-detail/bk/${match.matchId};tab=6`);
  const detail = page.locator('bk-match-detail');
  await expect(detail.locator('bk-score-map canvas')).toBeVisible({ timeout: 20_000 });
  // An animation may open by itself and take the score's place.
  const close = detail.getByRole('button', { name: '关闭直播' });
  const score = async (): Promise<string> => {
    if (await close.isVisible()) await close.click();
    return detail.locator('.k-hero').innerText({ timeout: 2000 });
  };
  await expect(score).toPass({ timeout: 20_000 });
  await page.waitForTimeout(2000);
  // The match is played on meanwhile: what counts is that the page follows.
  const before = await score();
  sports.goal(match.matchId, 'home');
  await expect(async () => expect(await score()).not.toBe(before)).toPass({ timeout: 30_000 });
  await detail
    .locator('player-table .name')
    .filter({ hasText: sports.squad(match.away)[0]?.name })
    .scrollIntoViewIfNeeded();
});

test('a user opens a game behind the records of a team', async ({ page, standIn }) => {
  const { sports } = standIn.world;
  const match = sports.inPlay(2, one => one.league.name === 'NBA');

  await page.goto(`/#/bk-match-detail/bk/${match.matchId}`);
  await page.locator('bk-match-detail').getByRole('tab', { name: '分析' }).click();
  await page.locator('bk-match-detail').getByRole('button', { name: '对阵详情' }).click();
  const popup = page.locator('bk-vs-detail');
  await popup.getByRole('tab', { name: '客队对' }).click();
  await popup.locator('button.k-tr').first().click();
  await expect(page.locator('bk-match-detail')).toHaveCount(2);
  await expect(page.locator('bk-match-detail').last().locator('.k-hero.is-final')).toBeVisible();
});
