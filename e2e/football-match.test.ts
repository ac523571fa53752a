/*
 * Drives the football match page in three journeys: scores and video while a match is played, a
 * live room from before the start to the end, and the model entries for members and others. The
 * tests change goals and match status in the server's world and then wait for the page to show it.
 * Matches are picked by condition, not by a fixed id.
 */
import { mediaOf } from '../server/world/media.ts';
import { MINUTE } from '../src/app/core/dates/spans.ts';
import { enter, expect, layAside, onTop, test } from './app.ts';

test('a user opens a match in play, sees a goal, watches it and goes on to another match', async ({ page, standIn }) => {
  const { sports } = standIn.world;
  const match = sports.inPlay(1, one => mediaOf(one).is_video && !mediaOf(one).is_external);

  await enter(page);
  await page.goto(`/#/match-detail/ft;matchId=${match.matchId}`);
  const detail = page.locator('match-detail-football').first();
  const score = detail.locator('.k-hero');
  // A function, because the expected score has to be worked out afresh after the goal; a string
  // kept from the start would still be the old score.
  const shown = (): string => sports.board(match).total.join('-');
  await expect(score).toHaveText(shown());
  await expect(detail.getByRole('tab', { name: '聊球' })).toHaveAttribute('aria-selected', 'true');

  // The animation begins by itself; the arrow goes back to the score.
  await expect(detail.frameLocator('#fb-cartoon').getByText(match.home.name)).toBeVisible({ timeout: 20_000 });
  await detail.getByRole('button', { name: '关闭直播' }).click();
  sports.goal(match.matchId, 'home');
  await expect(score).toHaveText(shown());

  await detail.getByRole('button', { name: '选择直播间' }).click();
  await page.locator('room-list').getByRole('button', { name: '直播间' }).nth(1).click();
  const video = detail.locator('video');
  // A video element alone proves little. Only a position beyond one second shows that the stream
  // really plays.
  await expect.poll(() => video.evaluate((element: HTMLVideoElement) => element.currentTime)).toBeGreaterThan(1);

  // What others play was asked for when the animation began.
  const other = sports.inPlay(1, one => one !== match);
  sports.goal(other.matchId, 'home');
  // The list of other matches was loaded before this goal. Coming back after two minutes has to
  // bring it up to date, or the row would show the old score.
  await layAside(page, standIn, 2 * MINUTE);
  await detail.getByRole('button', { name: '切换比赛' }).click();
  const row = detail
    .locator('live-sidebar')
    .getByRole('button')
    .filter({ hasText: other.home.name.slice(0, 5) });
  // A list of texts demands just as many elements in the same order: a total of 2 and 1 needs two
  // b elements, reading 2 and then 1.
  await expect(row.locator('b')).toHaveText(sports.board(other).total.map(String));
  await row.click();
  await expect(page.locator('match-detail-football')).toHaveCount(2);
  await expect(onTop(page, 'match-detail-football').locator('score-board')).toBeVisible();
  // The first match page is still in the document beneath the new one, so its video has to be
  // removed expressly, or it would play on unseen.
  await expect(video).toHaveCount(0);
});

test('a live room is waited for, comes back after a break, and tells that the match is over', async ({ page, standIn }) => {
  const { sports } = standIn.world;
  const match = sports.inPlay(1, one => mediaOf(one).is_video && !mediaOf(one).is_external);
  sports.setStatus(match.matchId, 0);
  // Each stream ends after six seconds.
  await page.route(/\.flv$/, route => route.fulfill({ path: 'server/media/match.flv', contentType: 'video/x-flv' }));

  await enter(page);
  await page.goto(`/#/match-detail/ft;matchId=${match.matchId}`);
  const detail = onTop(page, 'match-detail-football');
  await detail.getByRole('button', { name: '选择直播间' }).click();
  await page.locator('room-list').getByRole('button', { name: '直播间' }).nth(1).click();
  const player = detail.locator('match-live-video2');
  await expect(player).toContainText('直播还未开始');

  sports.setStatus(match.matchId, 12);
  // Each call waits only for a request made after it. The first therefore catches the start of the
  // stream, and the second a new attempt after the stream has run out.
  const begun = (): Promise<unknown> => page.waitForRequest(/\.flv$/);
  await begun();
  await expect(player).toContainText('主播已下线！');
  await begun();
  sports.setStatus(match.matchId, 2);
  await expect(player).toContainText('比赛已结束!');
});

test('a member goes from a match to what a model knows of it, everybody else is offered the membership', async ({ page, standIn }) => {
  const { sports, users } = standIn.world;
  const match = sports.inPlay(1, ({ league }) => !league.tier);
  await enter(page);
  await page.goto(`/#/match-detail/ft;matchId=${match.matchId};tab=1`);
  const entries = page.locator('vip-model-entry-bar');
  // The same click on 凯利 is made twice in this test: here it must offer the membership, and for
  // the member below it must open the data. 热度 opens for this visitor too.
  await entries.getByRole('button', { name: '凯利' }).click();
  await expect(page.getByRole('dialog', { name: '开通Velqo会员' })).toBeVisible();
  await page.getByRole('button', { name: '关闭' }).last().click();
  await entries.getByRole('button', { name: '热度' }).click();
  await expect(page.getByRole('dialog', { name: '热度分布' })).toContainText(/比例\s*\d+%/);

  const member = users.all.find(({ vipInfo }) => vipInfo)!;
  await enter(page, member);
  // The wait is set up before the reload, so that a quick answer isn't missed. The click on 凯利
  // comes only after the answer has arrived in full, since a page that doesn't know the member yet
  // could still show the offer.
  const record = page.waitForResponse(/\/api\/uc\/index/);
  await page.reload();
  await (await record).finished();
  await entries.getByRole('button', { name: '凯利' }).click();
  await page.getByRole('dialog', { name: '数据详情' }).getByRole('button', { name: '更多' }).click();
  await expect(page.locator('vip-kelly')).toContainText('方差');
});
