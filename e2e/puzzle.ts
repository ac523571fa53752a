import { expect, type Page } from '@playwright/test';

import type { RunningStandIn } from '../server/stand-in.ts';

/** Drags the piece of the slider puzzle to where it belongs. */
export async function solvePuzzle(page: Page, { world }: RunningStandIn): Promise<void> {
  const captcha = page.locator('slider-captcha');
  await captcha.locator('.piece').waitFor();
  // It takes no drag while the piece still glides into its place.
  await expect(captcha.locator('.is-resetting')).toHaveCount(0);
  const handle = captcha.locator('.handle');
  // Waits until the dialog has slid in.
  await handle.hover();
  const box = await handle.boundingBox();
  if (!box) throw new Error('The puzzle has no handle');
  await page.mouse.down();
  await page.mouse.move(box.x + box.width / 2 + (world.users.puzzles.last?.x ?? 0), box.y + box.height / 2, { steps: 8 });
  await page.mouse.up();
  await expect(captcha).toHaveCount(0);
}

/** The code in the first text message to a phone: it is on its way when the puzzle closes. */
export async function firstCode({ world }: RunningStandIn): Promise<string> {
  const read = (): string => world.users.codes.sent[0]?.code ?? '';
  await expect.poll(read).not.toBe('');
  return read();
}

/** By SMS code, in the popup that is open. */
export async function logIn(page: Page, standIn: RunningStandIn, phone: string): Promise<void> {
  const login = page.locator('login-pop');
  await login.getByPlaceholder('请输入手机号').fill(phone);
  await login.getByRole('button', { name: '获取短信验证码' }).click();
  await solvePuzzle(page, standIn);
  const code = login.getByPlaceholder('请输入验证码');
  await expect(code).toBeVisible();
  await code.fill(await firstCode(standIn));
  await login.getByRole('button', { name: '同意协议' }).click();
  await login.getByRole('button', { name: '登录', exact: true }).click();
  await expect(login).toHaveCount(0);
}
