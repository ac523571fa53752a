import { enter, expect, holdBack, onTop, test } from './app.ts';

const FAILED = { answer: { status: 500 } };

test('a reader looks up a basketball league on a bad connection: what fails can be asked for again', async ({ page, standIn }) => {
  await page.setViewportSize({ width: 390, height: 844 });
  await enter(page);
  await page.goto('/#/data/bk');
  await page.locator('today-slides').getByRole('button', { name: 'NBA' }).click();
  const league = page.locator('league-tabs');
  await expect(league.getByRole('heading', { name: 'NBA' })).toBeVisible();

  const filter = (name: string) => league.locator('filter-bar').getByRole('tab', { name, exact: true });
  await expect(league.locator('place-table')).toHaveCount(2);
  standIn.faults.next('getBkTeamSeasonScoreRanking', FAILED);
  await filter('客场').click();
  await expect(league.getByText('加载失败')).toBeVisible();
  await expect(league.locator('place-table')).toHaveCount(0);
  await league.getByRole('button', { name: '点击重试' }).click();
  await expect(league.locator('place-table')).toHaveCount(2);
  await expect(filter('客场')).toHaveAttribute('aria-selected', 'true');
  await filter('赛区').click();
  await expect(league.locator('place-table')).toHaveCount(6);

  // A day that fails is asked for again; the days before it stay.
  await league.getByRole('tab', { name: '赛程' }).click();
  const days = league.locator('page-league-schedule h2');
  await expect(days.first()).toBeVisible();
  const first = (await days.first().textContent()) ?? '';
  standIn.faults.next('getBkLeagueMatchList', { ...FAILED, times: 50 });
  await league.locator('k-list-end').scrollIntoViewIfNeeded();
  const again = league.getByRole('button', { name: /点击重试/ });
  await expect(again).toBeVisible();
  await expect(days.first()).toHaveText(first);
  const before = await days.count();
  standIn.faults.clear();
  // By a tap, or by the list itself once its end has moved out of sight and back. That may just have failed once more: the
  // button comes again then.
  const tap = async (): Promise<number> => {
    await again.evaluateAll(buttons => buttons.forEach(button => (button as HTMLElement).click()));
    return days.count();
  };
  await expect.poll(tap).not.toBe(before);

  // The slow answer of one season must not stand under the name of another.
  const season = async (ago: number): Promise<string> => {
    const { name } = standIn.world.sports.season(standIn.world.sports.league(398)!, ago);
    await league.getByRole('button', { name: /赛季/ }).click();
    await league.getByRole('button', { name, exact: true }).click();
    return name;
  };
  const late = await holdBack(page, /getBkLeagueMatchList/);
  await season(1);
  const name = await season(2);
  const rows = league.locator('past-match-table button');
  // Those of another season may still stand. The newest come first.
  await expect(rows.first()).toHaveText(new RegExp(`^\\s*${name.slice(-2)}/`));
  const shown = (await rows.first().textContent()) ?? '';
  await late();
  await expect(rows.first()).toHaveText(shown);

  await rows.first().click();
  await expect(onTop(page, 'bk-match-detail')).toBeVisible();
});
