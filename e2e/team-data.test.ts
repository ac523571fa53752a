import { enter, expect, test } from './app.ts';

test('a reader searches for a team, goes through its seasons, and opens one of its players', async ({ page, standIn }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  const league = standIn.world.sports.league(1)!;
  const season = standIn.world.sports.season(league, 1).name;
  await enter(page);
  await page.goto('/#/data/search-page;qiuFlag=1');
  const search = page.locator('search-page');
  await search.getByRole('searchbox').fill('曼联');
  await search.getByRole('searchbox').press('Enter');
  await search.getByRole('button', { name: /^曼联 英超/ }).click();

  const team = page.locator('team-data');
  await expect(team.getByRole('heading', { name: '曼联' })).toBeVisible();
  await expect(team.locator('league-match-list-item').first()).toBeVisible();

  // A season that is over has results alone; its later pages count too.
  await team.getByRole('button', { name: '全部比赛' }).click();
  await team.getByRole('button', { name: '英超', exact: true }).click();
  await team.locator('season-picks').getByRole('button').nth(1).click();
  await team.locator('option-sheet').getByRole('button', { name: season }).click();
  await expect(team.getByRole('tab', { name: '未完场' })).toHaveCount(0);
  await expect(team.locator('past-match-table button')).toHaveCount(20);
  await team.locator('past-match-table button').last().scrollIntoViewIfNeeded();
  // nth counts from zero, so this waits for a 31st row: the first 20 and at least eleven more
  // after the scroll.
  await expect(team.locator('past-match-table button').nth(30)).toBeVisible();

  await team.getByRole('tab', { name: '球员' }).click();
  // Has to be set before the player opens, so that his season data fails and the button to try
  // again appears.
  standIn.faults.next('getPlayerSeasonMap', { answer: { status: 500 } });
  await team.locator('member button').first().click();
  const player = page.locator('player-info');
  await player.getByRole('tab', { name: '数据' }).click();
  await player.getByRole('button', { name: '点击重试' }).click();
  await expect(player.getByText('赛季数据')).toBeVisible();
  await player.getByRole('button', { name: '返回' }).click();
  await expect(team.getByRole('tab', { name: '球员阵容' })).toBeVisible();
});
