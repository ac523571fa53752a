/*
 * Opens a match in play on its events tab and scores goals in standIn while the page is shown, so
 * that what appears has to arrive by live updates. The expected scorer and score are read from the
 * same sports data after the goal. Later steps rely on these goals: they fill the highlight strip,
 * and the first scorer must also turn up in the line-up.
 */
import { enter, expect, test } from './app.ts';

test('a user follows a match by its events, watches a goal and looks up who scored', async ({ page, standIn }) => {
  const { sports } = standIn.world;
  const match = sports.inPlay(1);

  await enter(page);
  await page.goto(`/#/match-detail/ft;matchId=${match.matchId};tab=6`);
  const events = page.locator('match-detail-football-live-event');
  await expect(events.locator('match-standing-football')).toContainText('射门次数');

  sports.goal(match.matchId, 'home');
  // The newest event holds the scorer's index in the home squad, so this must be read before the
  // next goal is added.
  const scorer = sports.squad(match.home)[sports.eventsOf(match).at(-1)?.player ?? 0]?.name ?? '';
  const goal = events.locator('event-timeline li').filter({ hasText: scorer }).first();
  // A total of 2 and 1 is looked for as 2:1.
  await expect(goal).toContainText(sports.board(match).total.join(':'));

  await goal.getByRole('button').click();
  const viewer = page.locator('event-gif-viewer');
  await expect(viewer.locator('article').first()).toContainText(scorer);
  await viewer.getByRole('button', { name: '关闭' }).click();
  await expect(viewer).toHaveCount(0);

  // Each highlight opens at its own place.
  for (const side of ['away', 'home'] as const) sports.goal(match.matchId, side);
  // With the two goals just added to the first there are at least three highlights, and nth(2) is
  // the third.
  await events.locator('event-gif-strip button').nth(2).click();
  // At least 90 percent of the third article must be in view, which fails if the viewer opens at
  // its beginning.
  await expect(viewer.locator('article').nth(2)).toBeInViewport({ ratio: 0.9 });
  await viewer.getByRole('button', { name: '关闭' }).click();
  await expect(viewer).toHaveCount(0);

  await events.getByRole('tab', { name: '统计' }).click();
  await expect(events.locator('team-standing')).toContainText('进攻和防守');
  await events.getByRole('tab', { name: '阵容' }).click();
  await expect(events.locator('match-detail-arrange')).toContainText(scorer);
});
