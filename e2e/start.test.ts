/*
 * Covers the first seconds of the app: what it shows while loading, what it asks before the user
 * consents, and where a link leads. Requests are collected from before the first address is
 * opened, so an early one can't be missed. Time and the network are held or slowed where a state
 * would otherwise pass too quickly to be seen.
 */
import { enter, expect, keepTime, onTop, test } from './app.ts';

test('a link opens its page at the first visit, but no server is asked before the consent @production', async ({ page, standIn }) => {
  const asked: string[] = [];
  page.on('request', request => {
    if (/\/(api|sportdata)\//.test(request.url())) asked.push(request.url());
  });
  // The page's timers now run on a clock that the test moves.
  await page.clock.install();
  // It brings time limits of its own.
  await keepTime(page.context(), standIn);
  await page.goto('/#/tabs/match');
  await page.getByRole('button', { name: '不同意' }).click();
  await expect(page.getByText('同意后才能使用本应用')).toBeVisible();
  await expect(page.getByRole('tab', { name: '比分' })).toBeVisible();
  // One minute passes at once, so a request that waits on a timer within it would show up in the
  // list.
  await page.clock.runFor('01:00');
  expect(asked).toEqual([]);
  await page.getByRole('button', { name: '同意', exact: true }).click();
  await expect(page.locator('.k-match').first()).toBeVisible();
});

test('shows the pitch from the first moment until the home tab lies above it @production', async ({ page, standIn }) => {
  await enter(page);
  // A placeholder until the promise below puts its resolve function here. Calling it lets the main
  // script through.
  let loadApp = (): void => undefined;
  const held = new Promise<void>(resolve => (loadApp = resolve));
  await page.route('**/main*.js', route => held.then(() => route.continue()));
  standIn.faults.next('/api/start', { delay: 1000 });

  // Waiting for the page to load would never end, as the main script is held until further down.
  await page.goto('/', { waitUntil: 'commit' });
  const pitch = page.locator('#pitch');
  await expect(pitch).toBeVisible();
  // Looked for at each frame: it stands there for a second only.
  const startPageBelowPitch = page.waitForFunction(
    () => !!document.querySelector('start-page') && document.querySelector('#pitch')?.checkVisibility(),
  );
  // Let go after the watch has begun, because the start page could come and go before it.
  loadApp();
  await startPageBelowPitch;
  await expect(page.getByRole('tab', { name: '比分' })).toBeVisible();
  await expect(pitch).toBeHidden();
});

test('asks for consent first, lets the agreement be read, and then opens the tab bar @production', async ({ page }) => {
  const asked: string[] = [];
  page.on('request', request => {
    if (request.url().includes('/api/')) asked.push(request.url());
  });
  const question = page.getByRole('dialog', { name: '用户协议及隐私政策' });

  await page.goto('/');
  await question.getByText('服务协议》').first().click();
  await expect(page.getByRole('heading', { name: '一、服务内容' })).toBeVisible();
  // The question makes room while the agreement is read and must return afterwards, still without
  // an answer.
  await expect(question).toBeHidden();
  await page.getByRole('button', { name: '返回' }).click();
  await expect(question).toBeVisible();
  expect(asked).toEqual([]);

  await question.getByRole('button', { name: '同意', exact: true }).click();
  await expect(page).toHaveURL(/#\/tabs\/home/);
  // The consent has to outlast the page, so a second start goes straight to the tabs.
  await page.reload();
  await expect(page.getByRole('tab', { name: '比分' })).toBeVisible();
  await expect(question).toBeHidden();
});

test('opens what a link asks for above the tab bar', async ({ page }) => {
  await enter(page);
  await page.goto('/');
  // The app is there and listens.
  await page.locator('app-root > ion-app').waitFor();
  const link = "velqo://open?stateName=PlanListPage&stateParasms={'qiuFlag':'2'}";
  // Hands the link over by an event in the page, with no phone around it. The value 2 of qiuFlag
  // ends up in the address as plan-list/2/all.
  await page.evaluate(detail => dispatchEvent(new CustomEvent('dev-url', { detail })), link);
  await expect(page).toHaveURL(/#\/plan-list\/2\/all/);
  await onTop(page, 'page-plan-list').waitFor();
  // Going back must lead to the home tab, though the app was opened without naming one.
  await page.evaluate(() => document.dispatchEvent(new Event('backbutton')));
  await expect(page).toHaveURL(/#\/tabs\/home/);
});
