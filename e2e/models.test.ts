/*
 * A guest opens a list while a match has status 12, the status then becomes 2, and the card from
 * the earlier list must still lead to the model's detail with its samples, without a login.
 */
import { enter, expect, onTop, test } from './app.ts';

test('what a model said of a match is free once it is over, also in a list that was opened before', async ({ page, standIn }) => {
  const { sports, models } = standIn.world;
  const match = models.matchesOf(sports.today, 1)[0]!;
  sports.setStatus(match.matchId, 12);
  await enter(page);
  await page.goto('/#/special/list;type=1');
  const row = onTop(page, 'page-special-list').locator('special-match-card', { hasText: match.home.name.slice(0, 3) });
  await expect(row).toBeVisible();
  // Changed only after the card is visible, so the tap starts from a list that was drawn with the
  // former status.
  sports.setStatus(match.matchId, 2);
  await row.click();
  await page.locator('special-match-list-confirm').getByText('更多').click();
  await expect(onTop(page, 'page-special-detail').locator('same-odds-samples')).toBeVisible();
});
