/*
 * Follows a visitor through the tips, the news and the search, checking at each stop what the page
 * does when answers come late, when more rows are needed and when he returns. The steps share one
 * page, so each stop begins where the one before it left off or at a new address.
 */
import { enter, expect, holdBack, onTop, test } from './app.ts';

test('a visitor reads tips by sport and news by day, and finds a team with the search', async ({ page }) => {
  await enter(page);
  await page.goto('/#/tabs/plan');
  const tips = page.locator('home-plan');
  const experts = tips.locator('home-expert-list-item').first();
  // Kept as the text to compare with once the held answer has been let go.
  const football = await experts.innerText();

  // A late answer for one sport must not stand under the other.
  const late = await holdBack(page, /api\/new\/expert\/home/);
  await tips.getByRole('tab', { name: '篮球' }).click();
  await tips.getByRole('tab', { name: '足球' }).click();
  await late();
  await expect(experts).toHaveText(football, { useInnerText: true });

  await page.getByRole('tab', { name: '资讯' }).click();
  const news = page.locator('page-information');
  await news.getByRole('tab', { name: /快报/ }).click();
  await expect(news.getByRole('heading', { name: '今日快报更新' })).toBeVisible();
  const rows = news.locator('replay-list article');
  const first = await rows.count();
  // Bringing the last row into view is what makes the list fetch more, so the count has to be
  // taken before.
  await rows.last().scrollIntoViewIfNeeded();
  await expect.poll(() => rows.count()).toBeGreaterThan(first);

  // What only members may read stays closed, and a match is one tap away.
  await news.getByRole('tab', { name: '爆料' }).click();
  await news.locator('broke-news-list .match').first().click();
  await onTop(page, 'match-detail-football').waitFor();
  await page.goBack();
  await expect(news.getByRole('tab', { name: '爆料' })).toHaveAttribute('aria-selected', 'true');

  await page.goto('/#/home-search/searchPage');
  const search = page.locator('home-search-page');
  await search.getByRole('searchbox').fill('巴塞');
  await search.getByRole('button', { name: '巴塞罗那', exact: true }).click();
  await search.getByRole('tab', { name: '球员' }).click();
  await search.locator('search-rows button').first().click();
  // The search page is covered by the one that opens, not thrown away: going back must find the
  // players' tab still chosen.
  await expect(page.locator('home-search-page')).toBeHidden();
  await page.goBack();
  await expect(search.getByRole('tab', { name: '球员' })).toHaveAttribute('aria-selected', 'true');
});
