import { HOUR } from '../src/app/core/dates/spans.ts';
import { enter, expect, layAside, onTop, test } from './app.ts';

test('the morning after, the app tells of today', async ({ page, standIn }) => {
  await enter(page);
  await page.goto('/#/tabs/match');
  const scores = onTop(page, 'page-zq-match-list');
  const evening = scores.locator('ft-match-list-item-component', { hasText: '20:30' }).first();
  await expect(evening).toContainText('VS');

  // One match is opened before it begins; the list below renews itself when it is seen again.
  await evening.click();
  const match = onTop(page, 'match-detail-football');
  await match.getByRole('tab', { name: '赛况' }).click();
  await layAside(page, standIn, 12 * HOUR);
  await expect(match.locator('ion-header')).toContainText('已完场');
  await expect(match.locator('event-timeline')).toBeVisible();
  // A phone that wakes up often loses its first request.
  standIn.faults.next('getMatchListByDateNew', { answer: { status: 502 } });
  await page.goBack();
  await expect(scores).toContainText('03-07');

  // A schedule begins with the games of today, not with last night's as if they were still to come.
  await page.goto('/#/data/bk/league/398/2');
  const day = page.locator('page-league-schedule h2').first();
  await expect(day).toContainText('3月6日');
  await layAside(page, standIn, 24 * HOUR);
  await expect(day).toContainText('3月7日');
});
