/*
 * Chooses and orders odds companies in a settings sheet, then checks that the order shows in the
 * odds table and that a row opens the history of its company. The table, the sheet and the popup
 * are used in turn on one match page. The order is changed with raw touch events, sent by a helper
 * that measures both rows and moves a finger between them.
 */
import type { Locator, Page } from '@playwright/test';

import { enter, expect, test } from './app.ts';

test('a user puts a company first, sees how it moved its odds, and compares kinds', async ({ page, standIn }) => {
  const { sports } = standIn.world;
  // The match must have odds, or the comparison with the score list would have no number to go by.
  const match = sports.inPlay(1, one => !!sports.odds(one));

  await enter(page);
  await page.goto(`/#/match-detail/ft;matchId=${match.matchId};tab=1`);
  const rows = page.locator('europe-odds .k-tr:not(.is-head)');
  await expect(rows.first()).toContainText('百家平均');
  // The score list shows the same numbers.
  await expect(rows.first()).toContainText((sports.odds(match)?.live.europe[0] ?? 0).toFixed(2));

  await page.getByRole('button', { name: '定制' }).click();
  const setting = page.locator('provider-setting');
  await setting.getByRole('button', { name: '北岸' }).click();
  await setting.getByRole('button', { name: '蓝湾' }).click();
  // 北岸 was tapped first and 蓝湾 second; pulling the first row below the second puts 蓝湾 in front.
  await dragBelow(page, setting.locator('ion-reorder').nth(0), setting.locator('ion-reorder').nth(1));
  await setting.getByRole('button', { name: '完成' }).click();
  await setting.getByRole('button', { name: '关闭' }).click();
  await expect(setting).toHaveCount(0);
  // Row 0 is the average over all companies, so the company put first stands in row 1.
  await expect(rows.nth(1)).toContainText('蓝湾');

  await rows.nth(1).click();
  const popup = page.locator('odds-change');
  await expect(popup.locator('.company.is-on')).toHaveText('蓝湾');
  const history = popup.locator('odds-history .k-tr:not(.is-head)');
  await expect(history.nth(10)).toBeVisible();
  // Further pages come with scrolling, down to the opening odds.
  await expect(async () => {
    // Each try scrolls to what is the bottom by then and gives the last row 300 ms. The short wait
    // matters: if the opening odds are not there yet, the next try scrolls on and brings a further
    // page.
    await popup.locator('.figures').evaluate(pane => pane.scrollTo(0, pane.scrollHeight));
    await expect(history.last()).toContainText('初盘', { timeout: 300 });
  }).toPass();
  await popup.getByRole('tab', { name: '进球数' }).click();
  // Another kind of odds comes with another selected company: 蓝湾 was on before, 北岸 is now.
  await expect(popup.locator('.company.is-on')).toHaveText('北岸');
  await expect(popup).toContainText('距开赛');
});

/** As a finger does it. */
async function dragBelow(page: Page, row: Locator, other: Locator): Promise<void> {
  const middle = async (one: Locator): Promise<{ x: number; y: number }> => {
    // Once it rests: beside it, the drag would pull the sheet down.
    await one.hover({ trial: true });
    const { x, y, width, height } = (await one.boundingBox())!;
    return { x: x + width / 2, y: y + height / 2 };
  };
  // Both points are taken before the finger goes down, as the rows may shift during the drag.
  const [from, to] = [await middle(row), await middle(other)];
  const finger = await page.context().newCDPSession(page);
  await finger.send('Input.dispatchTouchEvent', { type: 'touchStart', touchPoints: [from] });
  // Small steps let the list follow the finger. From 300 to a middle at 350 it moves by 5 up to
  // 365, past the middle of the other row. This works downwards only: the other row has to lie
  // below.
  for (let y = from.y; y <= to.y + 15; y += 5) {
    await finger.send('Input.dispatchTouchEvent', { type: 'touchMove', touchPoints: [{ x: from.x, y }] });
  }
  // No touch points are left because the finger is lifted; this drops the row.
  await finger.send('Input.dispatchTouchEvent', { type: 'touchEnd', touchPoints: [] });
}
