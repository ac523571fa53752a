/*
 * Uses the list of football matches as a follower does: filtering, following, noting and changing
 * settings, then living through a failed answer and a goal. Each test begins with open, which
 * enters as a user without followed matches and waits for the first row. That blank start matters,
 * because following a match moves it to the top and the tests count on which row stands there.
 */
import type { Locator, Page } from '@playwright/test';

import type { RunningStandIn } from '../server/stand-in.ts';
import { enter, expect, test } from './app.ts';

/**
 * Looks the rows up anew at each use, so an index means the order of that moment.
 */
const rows = (list: Locator): Locator => list.locator('.k-match-row');

async function open(page: Page, { world }: RunningStandIn): Promise<Locator> {
  // The second sample user follows nothing yet.
  await enter(page, world.users.all[1]);
  await page.goto('/#/tabs/match');
  const list = page.locator('page-zq-match-list');
  await expect(rows(list).first()).toBeVisible();
  return list;
}

test('picks a day and a league, follows with a note, and finds the settings kept', async ({ page, standIn }) => {
  const list = await open(page, standIn);
  const today = await list.locator('.k-date-now').textContent();

  await list.getByRole('button', { name: '后一天' }).click();
  await expect(list.locator('.k-date-now')).not.toHaveText(today ?? '');
  await expect(rows(list).first()).toContainText('未开赛');

  await list.getByRole('button', { name: '筛选' }).click();
  const filter = page.locator('match-list-filter');
  const chip = filter.locator('.k-chip').first();
  const league = (await chip.locator('.k-cut').textContent()) ?? '';
  await filter.getByRole('button', { name: '全选' }).click();
  // Choosing all and then inverting leaves nothing chosen, whatever was set before. The one tap
  // that follows then selects a single league.
  await filter.getByRole('button', { name: '反选' }).click();
  await chip.click();
  await filter.getByRole('button', { name: '确定' }).click();
  await expect(filter).toHaveCount(0);
  await expect(rows(list).filter({ hasNotText: league })).toHaveCount(0);

  const home = (await rows(list).first().locator('.k-side-name').first().textContent()) ?? '';
  await rows(list).filter({ hasText: home }).first().getByRole('button', { name: '关注', exact: true }).click();
  // The followed match has moved up, so it is looked for in the first row.
  await expect(rows(list).first().getByRole('button', { name: '取消关注' })).toBeVisible();

  await list.getByRole('tab', { name: '关注' }).click();
  await expect(rows(list)).toHaveCount(1);
  await expect(rows(list)).toContainText(home);
  await rows(list).getByRole('button', { name: '备注' }).click();
  await page.getByPlaceholder('填写比赛备注(50字以内）').fill('主场连胜');
  await page.getByRole('button', { name: '保存' }).click();
  await expect(rows(list)).toContainText('主场连胜');

  await list.getByRole('button', { name: '设置' }).click();
  const ranks = page.getByRole('switch', { name: /排名/ });
  await ranks.click();
  await page.getByRole('button', { name: '确认' }).click();
  await list.getByRole('button', { name: '篮球', exact: true }).click();
  await expect(page).toHaveURL(/match-bk/);
  // Wipes what the app holds in memory, so the switch can only be found off if the setting was
  // stored.
  await page.reload();
  await page.locator('page-bk-match-list').getByRole('button', { name: '足球', exact: true }).click();
  await list.getByRole('button', { name: '设置' }).click();
  await expect(page.getByRole('switch', { name: /排名/ })).not.toBeChecked();
});

test('keeps the list without a network, recovers by itself, and tells of a goal', async ({ page, standIn }) => {
  const { sports } = standIn.world;
  const match = sports.inPlay(1);
  const { name } = match.home;
  const list = await open(page, standIn);
  const row = rows(list).filter({ hasText: name }).first();
  await row.getByRole('button', { name: '关注', exact: true }).click();
  const followed = rows(list).filter({ hasText: name }).first();
  await expect(followed.getByRole('button', { name: '取消关注' })).toBeVisible();
  const count = await rows(list).count();

  // Set before the goal, so that a poll for live scores fails on the way. The score can then
  // change only by a later one, hence the long time limit below.
  standIn.faults.next('getMatchListLiveScore', { answer: { status: 502, body: 'no json' } });
  const before = await followed.locator('.k-score').textContent();
  sports.goal(match.matchId, 'home');
  // The banner goes by itself after a few seconds.
  await expect(page.locator('match-event-tips')).toContainText(name);
  await expect(followed.locator('.k-score')).not.toHaveText(before ?? '', { timeout: 30_000 });
  expect(await rows(list).count()).toBeGreaterThanOrEqual(count);
});

test('leaves the other matches where they stand when a followed one moves up', async ({ page, standIn }) => {
  const list = await open(page, standIn);
  // Until it is drawn a row has another height.
  await rows(list).nth(1).hover({ trial: true });
  // Holds on to the element itself. The locator would find a different row as soon as the order
  // changes.
  const neighbour = await rows(list).nth(1).elementHandle();
  const top = async (): Promise<number> => Math.round((await neighbour?.boundingBox())?.y ?? NaN);
  const before = await top();
  // Rows A, B, C become C, A, B. B slides from the second place to the third, yet must not move on
  // the screen, so the list has to scroll along. C may then lie out of view, which is why it need
  // only be attached.
  await rows(list).nth(2).getByRole('button', { name: '关注', exact: true }).click();
  await expect(rows(list).first().getByRole('button', { name: '取消关注' })).toBeAttached();
  await expect.poll(top).toBe(before);
});
