/*
 * Takes one reader on a phone-sized page from the data index to a cup, into its knockout draw and
 * a match, and then through two of its seasons. The steps build on each other: goBack returns from
 * the match to the same league page, and the later season changes are made there. Season names
 * come from standIn's own data, so the buttons are found by what the server side would call them.
 */
import { enter, expect, onTop, test } from './app.ts';

test('a reader finds a cup by its continent, follows its draw, and opens a match and a table of another season', async ({
  page,
  standIn,
}) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await enter(page);
  await page.goto('/#/data');
  const home = page.locator('data-index');
  await home.getByRole('tab', { name: '国际' }).click();
  await home.locator('country-list-new').getByRole('button', { name: '世界杯' }).click();

  const league = page.locator('league-data');
  await expect(league.getByRole('heading', { name: '世界杯' })).toBeVisible();
  await league.getByRole('button', { name: /赛季/ }).click();
  await league.getByRole('button', { name: standIn.world.sports.season(standIn.world.sports.league(21)!, 1).name }).click();
  await league.getByRole('tab', { name: '淘汰赛' }).click();
  const draw = league.locator('knockout-bracket');
  await expect(draw).toContainText('冠军');

  // The draw scrolls in its own box; the page stays.
  await draw.evaluate(element => element.scrollTo(element.scrollWidth, 0));
  expect(await draw.evaluate(element => element.scrollLeft)).toBeGreaterThan(300);
  // The page must stay as wide as the viewport set at the start, 390; a draw that widened the page
  // itself would give more.
  expect(await page.evaluate(() => document.scrollingElement?.scrollWidth)).toBe(390);

  await draw.getByRole('button', { name: '决赛' }).click();
  await onTop(page, 'match-detail-football').waitFor();
  await page.goBack();

  // A season whose tables can't be had must not show those of another one.
  await league.getByRole('tab', { name: '小组赛' }).click();
  await expect(league.locator('standings-table')).toHaveCount(8);
  // Set before the season changes, so that the request which the change sets off meets the error.
  standIn.faults.next('queryTeamScoreListStage', { answer: { status: 500 } });
  await league.getByRole('button', { name: /赛季/ }).click();
  await league.getByRole('button', { name: standIn.world.sports.season(standIn.world.sports.league(21)!, 2).name }).click();
  await expect(league.getByText('加载失败')).toBeVisible();
  // Eight tables of the former season stood here; the error text alone would not show that they
  // are gone.
  await expect(league.locator('standings-table')).toHaveCount(0);
  // The failed tables must not take the rest of the season with them: its schedule still loads.
  await league.getByRole('tab', { name: '赛程' }).click();
  await expect(league.locator('past-match-table')).toContainText('对阵');

  await league.getByRole('button', { name: '返回' }).click();
  await home.getByRole('tab', { name: '最近浏览' }).click();
  await expect(home.getByRole('button', { name: '世界杯' }).first()).toBeVisible();
});
