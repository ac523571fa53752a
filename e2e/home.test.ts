import { HOUR } from '../src/app/core/dates/spans.ts';
import { enter, expect, holdBack, layAside, onTop, test } from './app.ts';

test('a visitor looks around the home tab: scores, another sport, a league, and a bad connection', async ({ page, standIn }) => {
  await enter(page);
  await page.goto('/');
  const home = page.locator('home-discovery');
  const tab = (name: string) => home.getByRole('tab', { name, exact: true });
  await expect(tab('推荐')).toHaveAttribute('aria-selected', 'true');

  // A match in play stands among today's, and its card opens it.
  const card = home.locator('home-focus-matches .card').first();
  const team = await card.locator('.side b').first().innerText();
  await card.click();
  await expect(onTop(page, 'match-detail-football')).toContainText(team);
  await page.goBack();

  // The experts of the other sport bring their own tips.
  const readings = home.locator('section', { has: page.getByRole('heading', { name: /专家解读/ }) });
  const before = (await readings.locator('home-expert-list-item').textContent()) ?? '';
  await readings.getByRole('tab', { name: '篮球' }).click();
  await expect(readings.getByRole('tab', { name: '篮球' })).toHaveAttribute('aria-selected', 'true');
  await expect(readings.locator('home-expert-list-item')).not.toHaveText(before);
  await readings.getByRole('tab', { name: '足球' }).click();
  await expect(readings.locator('home-expert-list-item')).toHaveText(before);

  // A slow answer must not take the visitor back to a tab that was left.
  const late = await holdBack(page, /api\/new\/home/);
  await tab('西甲').click();
  await tab('英超').click();
  await expect(home.locator('league-top')).toContainText('英超');
  await late();
  await expect(tab('英超')).toHaveAttribute('aria-selected', 'true');
  await expect(home.locator('league-top')).toContainText('英超');

  // Taken up again on a bad line, the league keeps its matches.
  const matches = home.locator('embedded-match-list');
  await expect(matches).toBeVisible();
  standIn.faults.next('getLeagueHotMatchList', { answer: { status: 503 } });
  const failed = page.waitForResponse(/getLeagueHotMatchList/);
  await layAside(page, standIn, HOUR);
  await (await failed).finished();
  await expect(matches).toBeVisible();

  // Nothing of another tab stays under one that can't be loaded.
  standIn.faults.next('/api/new/home', { answer: { status: 503 } });
  await tab('德甲').click();
  await expect(home.getByText('加载失败')).toBeVisible();
  await expect(matches).toHaveCount(0);
  standIn.faults.next('queryLeagueSeasons', { answer: { status: 503 } });
  await home.getByRole('button', { name: '点击重试' }).click();
  await expect(home.locator('league-top')).toContainText('德甲');

  // Without its season a league's matches can't be asked for: that is told, and mended by a tap.
  await home.locator('home-league-matches').getByRole('button', { name: '点击重试' }).click();
  await expect(matches).toBeVisible();
});
