import { expect, test } from './app.ts';

test('a user follows a basketball match, reads its box score and opens a game behind the records', async ({ page, standIn }) => {
  test.setTimeout(120_000);
  const { sports } = standIn.world;
  const match = sports.matchesOf(sports.today, 2).find(one => one.league.name === 'NBA');
  if (!match) throw new Error('There is no NBA match today');
  sports.setStatus(match.matchId, 3);

  await page.addInitScript(() => localStorage.setItem('vmox_policy_agree8.0.1', '1'));
  await page.goto(`/#/bk-match-detail/bk/${match.matchId};tab=6`);
  const detail = page.locator('bk-match-detail').last();
  const shown = (): string => sports.board(match).total.toReversed().join('-');
  await expect(detail.locator('bk-score-map canvas')).toBeVisible({ timeout: 20_000 });
  if (await detail.getByRole('button', { name: '关闭直播' }).isVisible()) await detail.getByRole('button', { name: '关闭直播' }).click();
  sports.goal(match.matchId, 'home');
  await expect(async () => expect(await detail.locator('.k-hero').textContent()).toBe(shown())).toPass({ timeout: 20_000 });
  await detail
    .locator('player-table .name')
    .filter({ hasText: sports.squad(match.away)[0]?.name })
    .scrollIntoViewIfNeeded();

  await detail.getByRole('tab', { name: '分析' }).click();
  await detail.getByRole('button', { name: '对阵详情' }).click();
  const popup = page.locator('bk-vs-detail');
  await popup.getByRole('tab', { name: '客队对' }).click();
  await popup.locator('button.k-tr').first().click();
  await expect(page.locator('bk-match-detail')).toHaveCount(2);
  await expect(page.locator('bk-match-detail').last().locator('.k-hero.is-final')).toBeVisible();
});
