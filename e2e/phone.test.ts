/*
 * Plays one session as on a phone: start, consent, a link from outside, a live video in full
 * screen, and the way out by the back button. Phone records what the app asks of the plugins and
 * sends events the other way, so most checks poll its list of calls instead of looking at the
 * screen.
 */
import { mediaOf } from '../server/world/media.ts';
import { expect, test } from './app.ts';
import { Phone } from './phone.ts';

test('runs behind the bridge of a phone, in the oldest web view it lets in', async ({ page, standIn }) => {
  // The steps below need a running match whose video plays in the app's own player.
  const match = standIn.world.sports.inPlay(1, one => mediaOf(one).is_video && !mediaOf(one).is_external);
  const phone = await Phone.around(page, standIn.url);
  await page.addInitScript(() => Object.assign(URL, { canParse: undefined }));
  await page.goto('/');
  await expect.poll(() => phone.calls).toContain('SplashScreen.hide');
  await page.getByRole('button', { name: '同意', exact: true }).click();
  await expect(page).toHaveURL(/#\/tabs\/home/);

  // A link from a payment page in the app's own browser, which an iPhone leaves open.
  await phone.event('App.appUrlOpen', { url: `velqo://open?stateName=MatchDetailFootball&stateParasms={'matchId':'${match.matchId}'}` });
  await expect.poll(() => phone.calls).toContain('Browser.close');
  const detail = page.locator('match-detail-football');
  await expect(detail).toBeVisible();
  // A recorded call is its name followed by its string options, here the bar and the style.
  await expect.poll(() => phone.last('SystemBars')).toBe('SystemBars.setStyle StatusBar DARK');

  // The animation begins by itself.
  await detail.getByRole('button', { name: '关闭直播' }).click();
  await detail.getByRole('button', { name: '选择直播间' }).click();
  await page.locator('room-list').getByRole('button', { name: '直播间' }).nth(1).click();
  await detail.locator('video').click();
  await detail.getByRole('button', { name: '全屏', exact: true }).click();
  await expect.poll(() => phone.last('ScreenOrientation')).toBe('ScreenOrientation.lock landscape');
  // Needs no polling: the bars have to be hidden by the time the lock is recorded.
  expect(phone.last('SystemBars')).toBe('SystemBars.hide StatusBar');
  await detail.getByRole('button', { name: '退出全屏' }).click();
  await expect.poll(() => phone.last('ScreenOrientation')).toBe('ScreenOrientation.lock portrait');

  // The first closes the video.
  await phone.event('App.backButton');
  await phone.event('App.backButton');
  await expect(page).toHaveURL(/tabs/);
  await phone.event('App.backButton');
  await expect(page.getByText('再按一次退出应用')).toBeVisible();
  // The next press counts for two seconds, which may be over by now.
  await Promise.all([phone.event('App.backButton'), phone.event('App.backButton')]);
  // If the first of the two presses came too late, it brings the warning back and the second one
  // counts.
  await expect.poll(() => phone.calls).toContain('App.minimizeApp');
});
