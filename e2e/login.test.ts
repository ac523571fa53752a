/*
 * Takes users with a lapsed login, and guests, through the login popup, and checks where they end
 * up and what they still have. A test picks its user in standIn.world, calls enter before the
 * first goto, and ends the login with users.lapse. Where lapse stands decides what is tested:
 * before enter, the app starts with a login that no longer holds; after a loaded page, it learns
 * of this while in use. The waits for networkidle let the page's requests finish under the valid
 * login before it lapses.
 */
import { HOUR, MINUTE } from '../src/app/core/dates/spans.ts';
import { enter, expect, layAside, loseAnswer, onTop, test } from './app.ts';
import { firstCode, logIn, solvePuzzle } from './puzzle.ts';

test('a lapsed login is renewed by SMS code, and the user is back where he was', async ({ page, standIn }) => {
  const { users } = standIn.world;
  const user = users.byPhone('13800000001')!;
  users.lapse(user);
  await enter(page, user);
  await page.goto('/#/tabs/match');
  await logIn(page, standIn, '13800000001');
  await expect(page).toHaveURL(/tabs\/match/);
  // A closed popup would not tell whose login was stored: the token in the browser must lead to
  // the very same user object.
  expect(users.byToken((await page.evaluate(() => localStorage.getItem('vmox_token'))) ?? '')).toBe(user);
});

test('what a user has paid for is not locked when his login lapses: he is asked for it, and reads on', async ({ page, standIn }) => {
  const { users, models, sports } = standIn.world;
  const user = users.byPhone('13800000003')!;
  const match = models.matchesOf(sports.today, 4).find(one => sports.stateOf(one) === 0)!;
  // Unlocked before the lapse and for the same match that the address below names, so the figures
  // rest on a right he already has and not on a purchase made along the way.
  models.unlock(user, 4, match, '1');
  await enter(page, user);
  await page.goto('/#/tabs/match');
  await page.waitForLoadState('networkidle');
  users.lapse(user);
  await page.goto(`/#/special/betfair-detail;matchId=${match.matchId}`);
  await logIn(page, standIn, user.phone);
  const figures = onTop(page, 'page-special-detail').getByText('成交量分布');
  await expect(figures).toBeVisible();

  users.lapse(user);
  // The detail page stays open while the login is lapsed, so it is the return to the app that has
  // to bring up the popup, not a change of page.
  await layAside(page, standIn, HOUR);
  await expect(page.locator('login-pop')).toBeVisible();
  // Checked with the popup open: the lapse must not clear away what he was reading.
  await expect(figures).toBeVisible();
});

test('a login that lapses while the app is in use is renewed on the next page, and a bought tip opens', async ({ page, standIn }) => {
  const { users, tips } = standIn.world;
  const user = users.byPhone('13800000003')!;
  const tip = tips.recent(1).find(one => tips.stateOf(one) === 0 && one.amount > 20 && !one.inAdvance)!;
  // Opened for him in advance; the last step shows the tip's content without any step that buys
  // it.
  tips.open(user, tip);
  await enter(page, user);
  await page.goto('/#/tabs/match');
  await page.waitForLoadState('networkidle');
  users.lapse(user);
  await layAside(page, standIn, 2 * MINUTE);
  // The popup is expected on this page, and the tip is opened only after the new login, so the
  // renewal has to carry over to a page opened later.
  await page.goto('/#/vip/index');
  await logIn(page, standIn, user.phone);
  await page.goto(`/#/plan/${tip.planNo}`);
  await expect(onTop(page).getByRole('img', { name: '专家选择' })).toBeVisible();
});

test('who logs in on a form that another user has left leaves it, and his own record as it is', async ({ page, standIn }) => {
  const { users } = standIn.world;
  const [before, next] = [users.byPhone('13800000003')!, users.byPhone('13800000006')!];
  // Read out now to compare with next.describe at the end. Had the form been sent on under the new
  // login, the text of the former user would stand there.
  const { describe } = next;
  await enter(page, before);
  await page.goto('/#/user/signature-change');
  const form = onTop(page, 'signature-change-page');
  // The form must hold the former user's text before it is sent; otherwise there would be nothing
  // of his to end up with the next user.
  await expect(form.getByLabel('个性签名')).toHaveValue(before.describe);
  await page.waitForLoadState('networkidle');
  users.lapse(before);
  await form.getByRole('button', { name: '提交' }).click();
  await logIn(page, standIn, next.phone);
  await expect(onTop(page, 'user-center-page')).toContainText(next.nickName);
  // Counted over the whole document, so the form may not linger under the page that is now on top
  // either.
  await expect(form).toHaveCount(0);
  expect(next.describe).toBe(describe);
});

test('a link that is opened while the popup asks for a lapsed login leads on to its page', async ({ page, standIn }) => {
  const user = standIn.world.users.byPhone('13800000001')!;
  standIn.world.users.lapse(user);
  await enter(page, user);
  await page.goto('/#/tabs/match');
  await expect(page.locator('login-pop')).toBeVisible();
  // Only the part after the # changes, so the browser does not reload: the running app gets the
  // new address while its popup is still open.
  await page.goto('/#/userGildoDetail');
  await logIn(page, standIn, user.phone);
  // The login must lead to the later address, not back to the tab where the popup first came up.
  await expect(page).toHaveURL(/userGildoDetail/);
});

test('a guest stars a match, logs in on a slow line, and finds it followed and what the app has to tell him', async ({ page, standIn }) => {
  standIn.world.start.expiring.three = [{ rssId: 1, expertNickName: '中场小唐', endTimeDesc: '3月9日', expertMemberId: 800101 }];
  // The answer comes 2.5 seconds late; the closed popup, the notice and the followed match are
  // expected all the same.
  standIn.faults.next('/api/uc/index', { delay: 2500 });
  await enter(page);
  await page.goto('/#/tabs/match');
  const match = page.locator('.k-match').nth(2);
  // Kept to find the match again after the login by its home side, so it need not still be the
  // third in the list.
  const home = await match.locator('.k-side-name').first().innerText();
  await match.getByRole('button', { name: '关注' }).click();

  const login = page.locator('login-pop');
  const phone = login.getByPlaceholder('请输入手机号');
  await phone.fill('13800000002');
  // Begun before the click and awaited after it: awaiting it here would wait for a page that only
  // the click opens.
  const document = page.context().waitForEvent('page');
  await login.getByText('《隐私政策》').click();
  await (await document).close();
  await login.getByRole('button', { name: '获取短信验证码' }).click();
  await solvePuzzle(page, standIn);
  const code = login.getByPlaceholder('请输入验证码');
  await expect(code).toBeVisible();
  // It belongs to the number that the code went to.
  await phone.fill('13800000003');
  await expect(code).toHaveCount(0);
  await phone.fill('');
  // Typed with spaces, this is still the number that the code went to. The code field has to come
  // back for it, as the next step focuses that field without asking for another code.
  await phone.pressSequentially('138 0000 0002');
  await code.focus();
  // Puts a space after the third character, so 123456 would arrive as 123 456, and inserts it in
  // one go, as a paste or a keyboard suggestion does. The login has to cope with the space.
  await page.keyboard.insertText((await firstCode(standIn)).replace(/^.../, '$& '));
  await login.getByRole('button', { name: '同意协议' }).click();
  await login.getByRole('button', { name: '登录', exact: true }).click();

  await expect(login).toHaveCount(0);
  await expect(page.getByText('专家包月私推')).toBeVisible();
  await page.getByText('我知道了').click();
  // Its button now offers to unfollow: the star tapped as a guest was carried out after the login,
  // without a second tap.
  await expect(page.locator('.k-match', { hasText: home }).getByRole('button', { name: '取消关注' })).toBeVisible();
});

test('a guest logs in though first the answer to his SMS code gets lost, and then his own record', async ({ page, standIn }) => {
  await loseAnswer(page, /authCode\/login\/send/);
  standIn.faults.next('/api/uc/index', { answer: { status: 503 } });
  await enter(page);
  await page.goto('/#/tabs/match');
  await page.locator('.k-match').first().getByRole('button', { name: '关注' }).click();
  const login = page.locator('login-pop');
  await login.getByPlaceholder('请输入手机号').fill('13800000002');
  await login.getByRole('button', { name: '获取短信验证码' }).click();
  await solvePuzzle(page, standIn);
  await login.getByPlaceholder('请输入验证码').fill(await firstCode(standIn));
  await login.getByRole('button', { name: '同意协议' }).click();
  const submit = login.getByRole('button', { name: '登录', exact: true });
  // The wait starts before the tap, or a quick answer could pass unnoticed.
  const lost = page.waitForResponse(/\/api\/uc\/index/);
  await submit.click();
  expect((await lost).status()).toBe(503);
  // After the failed answer the button has to become usable again, or the user would be stuck in
  // the popup.
  await expect(submit).not.toHaveClass(/is-off/);
  // The code is used up by now.
  await submit.click();
  // The form still holds the first code, so a second tap that sent it in again as if it were new
  // would leave the popup open.
  await expect(login).toHaveCount(0);
});

test('a guest who logs in with one tap gets the page that he had tapped', async ({ page }) => {
  await enter(page);
  // Set by an init script so that it is in place before the app's own code runs and reads it.
  await page.addInitScript(() => localStorage.setItem('dev_plugins', 'CarrierLogin'));
  await page.goto('/#/tabs/user');
  await page.getByText('我的解读').click();
  await expect(page).toHaveURL(/my-look-jiedu/);
  // No number or code is entered in this test, so the popup must be gone without them.
  await expect(page.locator('login-pop')).toHaveCount(0);
});

test('a guest who taps twice gets the login popup all the same', async ({ page }) => {
  await enter(page);
  await page.goto('/#/tabs/user');
  const entry = onTop(page, 'user-center-page').getByText('金币明细');
  // The second tap comes while the popup is being made.
  await entry.evaluate((row: HTMLElement) => {
    const watch = new MutationObserver(() => {
      if (!document.querySelector('ion-modal')) return;
      // Stops watching before the second tap; otherwise each further change in the document would
      // tap again while the modal is there.
      watch.disconnect();
      row.click();
    });
    // The observer has to be in place before the first tap below, and it covers the whole body
    // because the modal may be added at any depth.
    watch.observe(document.body, { childList: true, subtree: true });
    row.click();
  });
  await expect(page.locator('login-pop').getByPlaceholder('请输入手机号')).toBeVisible();
});

test('who declines to renew a lapsed login is a guest, and is asked no more', async ({ page, standIn }) => {
  const { users } = standIn.world;
  const user = users.byPhone('13800000002')!;
  await enter(page, user);
  await page.goto('/#/tabs/user');
  const tab = onTop(page, 'user-center-page');
  // Shows that the tab was loaded as a user's before the login lapses.
  await expect(tab.getByText('粉丝')).toBeVisible();
  users.lapse(user);
  // Below the popup, if the tab itself has heard of it.
  await tab.getByText('我的推荐').dispatchEvent('click');
  const login = page.locator('login-pop');
  await login.getByRole('button', { name: '返回' }).click();
  await expect(login).toHaveCount(0);
  await page.goto('/#/vip/index');
  const membership = onTop(page, 'vip-channel');
  await expect(membership).toContainText('会员权益');
  // Without his nickname, the page treats him as a guest and does not go on with the record loaded
  // earlier.
  await expect(membership).not.toContainText(user.nickName);
  // The tab may have heard of it before the page was opened.
  await page.goto('/#/tabs/user');
  await expect(tab.getByText('立即登录')).toBeVisible();
  // Looked at once the guest's entry is visible, so the tab has already been drawn anew without
  // asking again.
  await expect(login).toHaveCount(0);
});
