import type { Page } from '@playwright/test';

import { moveClock } from '../scripts/test-clock.ts';
import type { RunningStandIn } from '../server/stand-in.ts';
import type { User } from '../server/world/users.ts';
import { HOUR } from '../src/app/core/dates/spans.ts';
import { enter, expect, holdBack, keepRouting, loseAnswer, numbersAsText, onTop, test } from './app.ts';
import { solvePuzzle } from './puzzle.ts';

const NEW_PHONE = '13987654321';

/**
 * The address follows the hash and so needs its leading slash: /tabs/user becomes /#/tabs/user.
 */
async function open(page: Page, user: User, address: string): Promise<void> {
  await enter(page, user);
  await page.goto(`/#${address}`);
}

/** The 60 s wait is one for all pages: after the first code the others come from the world itself. */
async function lastCode(page: Page, standIn: RunningStandIn): Promise<string> {
  await page.getByRole('button', { name: '获取验证码' }).click();
  // The puzzle stands between the button and the code. The countdown that follows shows that the
  // request went through, so the code can be read after it.
  await solvePuzzle(page, standIn);
  await expect(page.getByText(/^\d+s后重发$/)).toBeVisible();
  // Back by an hour: the wait outlasts the test.
  await page.evaluate(moveClock, standIn.world.clock.now() - HOUR - Date.now());
  return standIn.world.users.codes.sent[0]!.code;
}

test('a user proves who he is, sets a first password and deletes the account', async ({ page, standIn }) => {
  const { users } = standIn.world;
  const user = users.byPhone('13800000005')!;
  await open(page, user, '/tabs/user');
  await page.getByRole('button', { name: '我的资料' }).click();

  // A verified phone is changed only by those who are known.
  const profile = page.locator('user-info-page');
  await profile.getByRole('button', { name: '手机号码' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  const form = page.locator('user-info-complete-page');
  const submit = form.getByRole('button', { name: '提交' });
  await form.getByLabel('真实姓名').fill('王小明');
  // Seventeen digits, one short of a full identity number. The X added further down makes it
  // eighteen characters.
  await form.getByLabel('身份证号').fill('44030019900101123');
  const code = await lastCode(page, standIn);
  await form.getByLabel('验证码', { exact: true }).fill(code);
  await submit.click();
  await expect(page.getByText('身份证号错误')).toBeVisible();
  await form.getByLabel('身份证号').fill('44030019900101123X');
  // Refused with an ordinary answer; then accepted, but the new record doesn't arrive.
  standIn.faults.next('/api/uc/modify/userInfoComplete', { answer: { body: { isSuccess: false, errorMsg: '该身份证已被使用' } } });
  await submit.click();
  await expect(page.getByText('该身份证已被使用')).toBeVisible();
  await expect(form.getByText('恭喜您实名认证成功！')).toBeHidden();
  standIn.faults.next('/api/uc/index', { answer: { status: 500 } });
  await submit.click();
  await expect(form.getByText('恭喜您实名认证成功！')).toBeVisible();
  await form.getByRole('button', { name: '我知道了' }).click();

  await profile.getByRole('button', { name: '登录密码' }).click();
  const verify = page.locator('password-verify-step');
  // The countdown begun on the identity form still runs here, so no new code can be asked for and
  // the first one is used again.
  await expect(verify.getByText(/^\d+s后重发$/)).toBeVisible();
  await verify.getByLabel('验证码', { exact: true }).fill(code);
  await verify.getByRole('button', { name: '下一步' }).click();
  const password = page.locator('password-set-step');
  // Digits alone are refused even though both fields agree; kickoff26 has letters and digits.
  await password.getByLabel('新密码').fill('123456');
  await password.getByLabel('确认密码').fill('123456');
  await password.getByRole('button', { name: '提交' }).click();
  await expect(page.getByText('密码只能为字母和数字')).toBeVisible();
  await password.getByLabel('新密码').fill('kickoff26');
  await password.getByLabel('确认密码').fill('kickoff26');
  await password.getByRole('button', { name: '提交' }).click();
  await expect(password.getByText('恭喜您设置密码成功！')).toBeVisible();
  expect(user.password).toBe('kickoff26');
  await password.getByRole('button', { name: '我知道了' }).click();
  // The label has changed from setting to changing, so the profile knows of the password without a
  // reload by the test.
  await expect(profile.getByRole('button', { name: '修改登录密码' })).toBeVisible();
  await profile.getByRole('button', { name: '返回' }).click();

  // The app goes on without what the cache held.
  await page.getByRole('button', { name: '设置', exact: true }).click();
  await page.getByRole('button', { name: '清除缓存' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  await expect(page.getByText('缓存清除完成')).toBeVisible();

  // The account is gone, whatever becomes of the logout.
  await page.getByRole('button', { name: '注销账号' }).click();
  await expect(page.getByText('注销后账号将无法使用，您确认要注销吗？')).toBeVisible();
  // Set before the confirmation, because the logout follows from it with no further tap.
  standIn.faults.next('/api/user/loginOut', { answer: { status: 500 } });
  // The page and the dialog each have a button of this name; only the one in the dialog confirms.
  await page.locator('.k-confirm').getByRole('button', { name: '注销账号' }).click();
  await expect(page.getByRole('button', { name: '立即登录' })).toBeVisible();
  // The token has to leave the storage even though the logout itself failed.
  expect(await page.evaluate(() => localStorage.getItem('vmox_token'))).toBeNull();
});

test('what the server has taken counts, though the answers get lost', async ({ page, standIn }) => {
  // Changes the world's own record and returns it, so the server sees an unchecked phone from the
  // first request on.
  const user = Object.assign(standIn.world.users.byPhone('13800000005')!, { phoneUnchecked: true });
  await keepRouting(page);
  await open(page, user, '/tabs/user');
  await page.getByRole('button', { name: '我的资料' }).click();
  const profile = onTop(page, 'user-info-page');
  const submit = page.getByRole('button', { name: '提交' });

  // The server takes the number only after the app has asked for it.
  await profile.getByRole('button', { name: '手机号码' }).click();
  const form = page.locator('phone-operation-page');
  await form.getByLabel('验证码', { exact: true }).fill(await lastCode(page, standIn));
  // The waiting starts before the tap, or the request could pass unseen. The page's attempt is cut
  // off once; then the test sends the same request itself, past the page's routes. The server has
  // now taken the number while the app knows only of a failure, and the second submit must still
  // end well.
  const sent = page.waitForRequest(/verifyPhone/);
  await page.route(/verifyPhone/, route => route.abort(), { times: 1 });
  await submit.click();
  await expect(page.getByText('网络异常')).toBeVisible();
  await page.request.fetch(await sent);
  await submit.click();
  await expect(form.getByText('您的手机号已验证')).toBeVisible();
  await form.getByRole('button', { name: '我知道了' }).click();

  // Stops short of submitting, so that the caller can first arrange for the answer to get lost or
  // fill in the old password. It serves for setting and for changing, since the name given here is
  // also a part of the button's later label. The code comes straight from the world because the
  // page's countdown is still running.
  const toPassword = async (password: string): Promise<void> => {
    await profile.getByRole('button', { name: '登录密码' }).click();
    standIn.world.users.codes.send(user.phone, 49);
    await page.getByLabel('验证码', { exact: true }).fill(standIn.world.users.codes.sent[0]!.code);
    await page.getByRole('button', { name: '下一步' }).click();
    await page.getByLabel('新密码').fill(password);
    await page.getByLabel('确认密码').fill(password);
  };
  await toPassword('kickoff26');
  await loseAnswer(page, /pwdSet/);
  await submit.click();
  await expect(page.getByText('恭喜您设置密码成功！')).toBeVisible();
  await page.getByRole('button', { name: '我知道了' }).click();

  await toPassword('corner2026');
  // The password whose answer got lost above is now the old one.
  await page.getByLabel('旧密码').fill('kickoff26');
  await loseAnswer(page, /changePassword/);
  await submit.click();
  // For a first password the lost answer still ended in a plain success; for a change the app says
  // only that it may have been made.
  await expect(page.getByText('密码可能已修改')).toBeVisible();
  await profile.getByRole('button', { name: '返回' }).click();

  await page.getByRole('button', { name: '设置', exact: true }).click();
  await page.getByRole('button', { name: '注销账号' }).click();
  await loseAnswer(page, /account\/delete/);
  await page.locator('.k-confirm').getByRole('button', { name: '注销账号' }).click();
  await expect(page.getByRole('button', { name: '立即登录' })).toBeVisible();
});

test('an expert moves to a new phone and signs anew', async ({ page, standIn }) => {
  const user = standIn.world.users.byPhone('13800000003')!;
  await open(page, user, '/user/info');
  const profile = page.locator('user-info-page');
  await profile.getByRole('button', { name: '个性签名' }).click();
  await page.getByLabel('个性签名').fill('只说看得懂的比赛');
  await page.getByRole('button', { name: '提交' }).click();
  await expect(profile.getByText('只说看得懂的比赛')).toBeVisible();

  await profile.getByRole('button', { name: '手机号码' }).click();
  await page.getByRole('button', { name: '确定' }).click();
  const form = page.locator('phone-operation-page');
  await expect(form.getByLabel('账户名')).toHaveValue('hebinqiang');
  await form.getByLabel('真实姓名').fill('何斌强');
  await form.getByLabel('身份证号').fill('44030019700101001X');
  await form.getByRole('button', { name: '下一步' }).click();
  await form.getByLabel('手机号').fill(NEW_PHONE);
  await form.getByLabel('验证码', { exact: true }).fill(await lastCode(page, standIn));
  // Differs from NEW_PHONE in the last digit only. The code was sent to the other number, so the
  // form must refuse it until that number is back.
  await form.getByLabel('手机号').fill('13987654320');
  await form.getByRole('button', { name: '提交' }).click();
  await expect(page.getByText('手机号发生更改,请重新绑定')).toBeVisible();
  await form.getByLabel('手机号').fill(NEW_PHONE);
  // The answer waits until answer() is called, which leaves time to see the button switched off
  // while the request is under way.
  const answer = await holdBack(page, /commitNewPhone/);
  await form.getByRole('button', { name: '提交' }).click();
  await expect(form.getByRole('button', { name: '提交' })).toHaveClass(/is-off/);
  await answer();
  await form.getByRole('button', { name: '我知道了' }).click();
  // The profile shows the first three and the last four digits of NEW_PHONE.
  await expect(profile.getByText('139****4321')).toBeVisible();
  expect(user.phone).toBe(NEW_PHONE);
});

test('a reader writes to the service and spends a coupon', async ({ page, standIn }) => {
  await numbersAsText(page, /couponList/);
  await open(page, standIn.world.users.all[0]!, '/tabs/user');
  await page.getByRole('button', { name: '意见反馈' }).click();
  await page.getByRole('button', { name: '发表意见' }).click();
  const form = page.locator('feedback-form');
  // Four characters, one short of the five that the form asks for.
  await form.getByLabel('意见内容').fill('声音太小');
  await form.getByRole('button', { name: '提交' }).click();
  await expect(page.getByText('最少输入5个汉字')).toBeVisible();
  // A click goes to the centre by default; the position moves it to a corner of the shade.
  await form.locator('.k-shade').click({ position: { x: 10, y: 10 } });
  // With the caret at the end, insertText adds to the four characters, where fill would replace
  // them.
  await form.getByLabel('意见内容').press('End');
  await page.keyboard.insertText('，希望进球声音再大一点');
  await form.getByRole('button', { name: '提交' }).dblclick();
  // Exactly one entry, although the form was submitted with a double tap.
  await expect(page.getByText('反馈内容：声音太小，希望进球声音再大一点')).toHaveCount(1);
  await page.locator('feedback-list-page').getByRole('button', { name: '返回' }).click();

  await page.getByRole('button', { name: /^优惠券/ }).click();
  await expect(page.getByRole('button', { name: '立即使用' }).first()).toBeVisible();
  await page.getByRole('tab', { name: '已使用' }).click();
  await expect(page.getByRole('button', { name: '立即使用' })).toHaveCount(0);
  await page.getByRole('tab', { name: '未使用' }).click();
  await page.getByRole('button', { name: /充值满100多送10/ }).click();
  await expect(page).toHaveURL(/userChargeGildo/);
});
