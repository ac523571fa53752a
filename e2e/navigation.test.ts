import type { HomeTemplate } from '../src/app/home/records.ts';
import { enter, expect, onTop, test } from './app.ts';

test('going back keeps the pages of the other tabs', async ({ page }) => {
  await enter(page);
  await page.goto('/#/tabs/home');
  await page.getByRole('tab', { name: '比分' }).click();
  await expect(page).toHaveURL(/tabs\/match/);
  // The mark sits on the element itself, not in the app's state. If the tab's page were built anew
  // on return, the mark would be gone and the last check would fail.
  await page.locator('page-zq-match-list').evaluate(screen => screen.setAttribute('data-mark', 'seen'));
  await page.getByRole('tab', { name: '发现' }).click();
  await expect(page).toHaveURL(/tabs\/home/);
  await page.evaluate(() => (location.hash = '#/plan/1'));
  await onTop(page, 'page-plan-detail').waitFor();
  await page.goBack();
  await expect(page).toHaveURL(/tabs\/home/);
  await page.getByRole('tab', { name: '比分' }).click();
  await expect(page.locator('[data-mark=seen]')).toBeVisible();
});

test('copied links, links in articles and old addresses open what they name', async ({ page, standIn }) => {
  const { experts, articles } = standIn.world;
  const video = experts.all.find(({ kind }) => kind === 'video');
  const answer = await page.request.get('/api/queryInformationHome?templateId=3450');
  const { homeData } = (await answer.json()) as HomeTemplate;
  const article = homeData?.homeModel?.[0]?.snsMsgResultList?.find(({ replayType }) => replayType === 1);
  await enter(page);

  for (const [address, screen] of [
    [`video-jiedu-list/expert/${video?.id}`, 'page-video-expert-home'],
    [`tjInterpretation/${articles.recent(1)[0]?.id}`, 'page-jiedu-detail'],
    ['hd/worldCup/index', 'pending-page'],
    [`expertReplayDetail/${article?.id}`, 'page-expert-replay'],
  ] as const) {
    // The query is what a shared link carries along, and the route has to match in spite of it.
    await page.goto(`/#/${address}?share=app&shareInfoId=1`);
    await expect(page.locator(screen)).toBeVisible();
  }
  await page.locator('page-expert-replay article-text a').click();
  await expect(page.locator('page-expert-home')).toContainText(article?.author ?? '');
});
