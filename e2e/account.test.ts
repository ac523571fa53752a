import type { Locator, Page } from '@playwright/test';

import type { RunningStandIn } from '../server/stand-in.ts';
import { enter, expect, loseAnswer, onTop, test } from './app.ts';
import { firstCode, solvePuzzle } from './puzzle.ts';

/**
 * This number mustn't have an account when the test begins. The masked form expected below keeps
 * its first three and last four digits.
 */
const PHONE = '13912345678';

test('a new user registers, logs out, recovers the password and logs in again', async ({ page, standIn }) => {
  const user = new User(page, standIn);

  await page.goto('/');
  // `enter` isn't called in this test, so the consent is given by hand.
  await page.getByRole('button', { name: '同意', exact: true }).click();
  await page.getByRole('tab', { name: '我的' }).click();
  await expect(page.getByRole('button', { name: '立即登录' })).toBeVisible();
  await page.goto('/#/register');

  const register = page.locator('page-register');
  const signUp = register.getByRole('button', { name: '立即注册' });
  // This number belongs to an account already, so no code is sent to it.
  await register.getByLabel('手机号').fill('13800000001');
  await register.getByRole('button', { name: '获取验证码' }).click();
  // The message is awaited while the puzzle is being solved, since it could have gone again by the
  // time that returns.
  await Promise.all([user.solvePuzzle(), user.reads('13800000001 已经被注册')]);
  await register.getByLabel('手机号').fill(PHONE);
  await register.getByRole('button', { name: '获取验证码' }).click();
  await Promise.all([user.solvePuzzle(), user.reads('验证码已发送')]);
  await expect(register.getByText(/^\d+s后重发$/)).toBeVisible();
  // Code and password are both wrong here. The password's fault is told first; the code's turn
  // comes once the password passes.
  await register.getByLabel('验证码').fill(user.wrongCode());
  await register.getByLabel('登录密码').fill('qiumiqiumi');
  await signUp.click();
  await user.reads('密码为6-15位数字、字母组合,且不为连续或重复的数字、字母');
  await register.getByLabel('登录密码').fill('kickoff26');
  await signUp.click();
  await user.reads('验证码错误');
  await register.getByLabel('验证码').fill(user.code());
  // A double tap must not spoil the registration: the nickname step still has to follow.
  await signUp.dblclick();

  await expect(register.getByText('赶紧起个响亮的名号，让他人记住你')).toBeVisible();
  await register.getByLabel('昵称').fill('看台上的小海');
  await register.getByRole('button', { name: '提交' }).click();
  await user.reads('昵称已被使用');
  await register.getByLabel('昵称').fill('南看台老王');
  await register.getByRole('button', { name: '提交' }).click();
  await expect(register.getByText('恭喜你完成注册！')).toBeVisible();
  await register.getByRole('button', { name: '我知道了' }).click();
  await expect(onTop(page, 'user-center-page')).toContainText('南看台老王');

  await user.logsOut();
  await page.getByRole('button', { name: '立即登录' }).click();
  const login = page.locator('login-pop');
  await login.getByRole('button', { name: '账号密码登录' }).click();
  await login.getByRole('button', { name: '忘记密码' }).click();

  const recovery = page.locator('page-find-password');
  const next = recovery.getByRole('button', { name: '下一步' });
  await recovery.getByLabel('账户名').fill('lao.wang');
  await next.click();
  await user.reads('帐号格式不正确');
  await recovery.getByLabel('账户名').fill(PHONE);
  await next.click();
  await user.solvePuzzle();
  await expect(recovery.getByText('验证码已发送至手机：139****5678')).toBeVisible();
  await recovery.getByLabel('6位数字验证码').fill(user.wrongCode());
  await next.click();
  await user.reads('验证码错误');
  // As a message app copies it.
  await recovery.getByLabel('6位数字验证码').fill(user.code().replace(/^.../, '$& '));
  await next.click();
  await recovery.getByLabel('新密码').fill('penalty90');
  await recovery.getByLabel('确认密码').fill('penalty91');
  await next.click();
  await user.reads('两次输入的密码不一致');
  await recovery.getByLabel('确认密码').fill('penalty90');
  // Just the next request gets this answer, so the second tap on the same button goes through.
  standIn.faults.next('/api/retrieve/resetPassword/', { answer: { body: { isSuccess: false, msg: '系统繁忙' } } });
  await next.click();
  await user.reads('系统繁忙');
  await expect(recovery.getByText('恭喜您修改密码成功！')).toBeHidden();
  await next.click();
  await expect(recovery.getByText('恭喜您修改密码成功！')).toBeVisible();
  await recovery.getByRole('button', { name: '登录' }).click();

  await user.agree(login);
  await expect(login.getByRole('textbox', { name: '请输入手机号或用户名' })).toHaveValue(PHONE);
  // The password from before the recovery must no longer work.
  await login.getByRole('textbox', { name: '请输入密码' }).fill('kickoff26');
  await login.getByRole('button', { name: '登录', exact: true }).click();
  await Promise.all([user.solvePuzzle(), user.reads('帐号或密码错误')]);
  await login.getByRole('textbox', { name: '请输入密码' }).fill('penalty90');
  await login.getByRole('button', { name: '登录', exact: true }).click();
  await user.solvePuzzle();
  await expect(login).toBeHidden();
  await expect(page).toHaveURL(/\/tabs\/user/);
  await expect(onTop(page, 'user-center-page')).toContainText('南看台老王');

  await user.logsOut();
  await page.getByRole('button', { name: '立即登录' }).click();
  await user.agree(login);
  await login.getByRole('textbox', { name: '请输入手机号' }).fill(PHONE);
  await login.getByRole('button', { name: '获取短信验证码' }).click();
  await user.solvePuzzle();
  await login.getByRole('textbox', { name: '请输入验证码' }).fill(user.wrongCode());
  await login.getByRole('button', { name: '登录', exact: true }).click();
  await user.reads('验证码错误');
  await login.getByRole('textbox', { name: '请输入验证码' }).fill(user.code());
  await login.getByRole('button', { name: '登录', exact: true }).click();
  await expect(login).toBeHidden();
  await expect(onTop(page, 'user-center-page')).toContainText('南看台老王');
});

test('who gets no answer to his new password reads that it may count', async ({ page, standIn }) => {
  await enter(page);
  await page.goto('/#/retrieve');
  const recovery = page.locator('page-find-password');
  const next = recovery.getByRole('button', { name: '下一步' });
  await recovery.getByLabel('账户名').fill('13800000001');
  await next.click();
  await solvePuzzle(page, standIn);
  await recovery.getByLabel('6位数字验证码').fill(await firstCode(standIn));
  await next.click();
  await recovery.getByLabel('新密码').fill('penalty90');
  await recovery.getByLabel('确认密码').fill('penalty90');
  // Set up before the tap, since it catches just the next request. The server deals with the new
  // password, but the app gets no answer and can't tell whether it counts.
  await loseAnswer(page, /resetPassword/);
  await next.click();
  await expect(page.getByText('密码可能已修改，下次登录请先试新密码')).toBeVisible();
  await expect(recovery).toHaveCount(0);
});

/** Someone with a phone for the codes and eyes for the puzzle. */
class User {
  readonly #page: Page;
  readonly #standIn: RunningStandIn;

  constructor(page: Page, standIn: RunningStandIn) {
    this.#page = page;
    this.#standIn = standIn;
  }

  /**
   * Takes the first entry, so the newest code has to stand first. Empty when none was sent.
   */
  code(): string {
    return this.#standIn.world.users.codes.sent[0]?.code ?? '';
  }

  wrongCode(): string {
    // Differs from the current code in either case: if that happens to be 314159, the other number
    // is given.
    return this.code() === '314159' ? '271828' : '314159';
  }

  async reads(message: string): Promise<void> {
    await this.#page.locator('ion-toast').getByText(message).waitFor();
    // Until it has gone, the waiting circle takes the focus from the fields.
    await expect(this.#page.locator('ion-loading')).toHaveCount(0);
  }

  async logsOut(): Promise<void> {
    await this.#page.getByRole('button', { name: '设置', exact: true }).click();
    await this.#page.getByRole('button', { name: '退出', exact: true }).click();
  }

  async agree(screen: Locator): Promise<void> {
    const tick = screen.getByRole('button', { name: '同意协议' });
    // The button is a toggle, and the consent may still be there from an earlier login; another
    // tap would take it back.
    if ((await tick.getAttribute('aria-pressed')) === 'false') await tick.click();
  }

  solvePuzzle(): Promise<void> {
    return solvePuzzle(this.#page, this.#standIn);
  }
}
