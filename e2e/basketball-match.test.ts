/*
 * Follows a reader through the basketball match page in two browser journeys: from a changing
 * score to the box score, and from a team's records to a finished game. Both pick a match in play
 * from the server's world, and the first also scores there, so that the page has something to
 * follow.
 */
import { enter, expect, onTop, test } from './app.ts';

test.beforeEach(({ page }) => enter(page));

test('a user follows a basketball match and reads its box score', async ({ page, standIn }) => {
  const { sports } = standIn.world;
  const match = sports.inPlay(2);

  await page.goto(`/#/bk-match-detail/bk/${match.matchId};tab=6`);
  const detail = page.locator('bk-match-detail');
  await expect(detail.locator('bk-score-map canvas')).toBeVisible();
  // The animation begins by itself, in the score's place.
  await detail.getByRole('button', { name: '关闭直播' }).click();
  // The match is played on meanwhile: what counts is that the page follows.
  const score = detail.locator('.k-hero');
  const before = await score.innerText();
  sports.goal(match.matchId, 'home');
  // The old text was read with innerText, so the comparison must use it too: with textContent a
  // hidden word alone could make the two differ, and the check would pass without a goal.
  await expect(score).not.toHaveText(before, { useInnerText: true, timeout: 30_000 });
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
  await expect(onTop(page, 'bk-match-detail').locator('.k-hero.is-final')).toBeVisible();
});
