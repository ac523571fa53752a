/*
 * Tests the account routes over real HTTP, from passwords and SMS codes to the puzzle and the
 * recovery of a password. A server is started before each test and closed after it. The tests
 * reach into `server.world` to read the code that was sent and to let time pass without waiting.
 */
import { constants, publicEncrypt } from 'node:crypto';
import { readFileSync } from 'node:fs';
import { createContext, runInContext } from 'node:vm';

import { afterEach, beforeEach, expect, test } from 'vitest';

import { type RunningStandIn, startStandIn } from '../../stand-in.ts';
import { CodeKind } from '../../world/sms-codes.ts';

let server: RunningStandIn;
beforeEach(async () => void (server = await startStandIn()));
afterEach(() => server.close());

interface Reply {
  status: number;
  body: Record<string, unknown>;
}

/**
 * With a body it posts, without one it gets. The answer is parsed as JSON whatever its status, so
 * a route that sends anything else makes the call throw.
 */
async function ask(path: string, body?: object, token = ''): Promise<Reply> {
  const headers = { 'content-type': 'application/json', vmoxToken: token };
  const answer = await fetch(server.url + path, { method: body ? 'POST' : 'GET', headers, body: body && JSON.stringify(body) });
  return { status: answer.status, body: (await answer.json()) as Record<string, unknown> };
}

/** As the app does it, with the key of its deployment record. */
function encrypt(text: string): string {
  // The config is a browser script, so it runs in a context with a bare `location`. The key is
  // read by a second script there, since a top-level `const` would not show up as a property of
  // `page`. The path is relative: the tests have to start in the folder that holds `public`.
  const page = createContext({ location: { origin: '', hostname: '' } });
  runInContext(readFileSync('public/app-config.js', 'utf8'), page);
  const key = runInContext('AppConfig.publicKey', page) as string;
  const pem = `-----BEGIN PUBLIC KEY-----\n${key}\n-----END PUBLIC KEY-----`;
  return publicEncrypt({ key: pem, padding: constants.RSA_PKCS1_PADDING }, Buffer.from(text)).toString('base64');
}

const password = (text: string): object => ({ account: '13800000001', password: encrypt(text) });
/**
 * A test that sends twice counts on the newest code standing first in `sent`.
 */
const lastCode = (): string => server.world.users.codes.sent[0]?.code ?? '';

test('a password login gives a token that counts until the logout', async () => {
  const { body } = await ask('/api/h5/login/', password('qiumi2026'));
  const token = String(body.token);
  expect((await ask('/api/uc/index', undefined, token)).body.userInfo).toMatchObject({ phone: '13800000001' });
  await ask('/api/user/loginOut', undefined, token);
  expect(await ask('/api/uc/index', undefined, token)).toMatchObject({ status: 400, body: { errorCode: 'no_login' } });
});

test('wrong passwords lock the account for a while, the right one included', async () => {
  for (let i = 0; i < 5; i++) expect(await ask('/api/h5/login/', password('wrong1'))).toMatchObject({ status: 400 });
  expect((await ask('/api/h5/login/', password('qiumi2026'))).body).toMatchObject({ isSuccess: false });
  // One minute more than the ten that the refusal asks the user to wait.
  server.world.clock.forward(11 * 60 * 1000);
  expect((await ask('/api/h5/login/', password('qiumi2026'))).body).toMatchObject({ isSuccess: true });
});

test('an SMS code counts once, in time, and registers an unknown number', async () => {
  const phone = '13912345678';
  const login = (code: string): Promise<Reply> => ask('/api/phone/login/', { phone, code });
  await ask('/api/authCode/login/send', { phone, authType: CodeKind.login });
  const code = lastCode();
  // Never equal to the code that was sent: if that is 000000, 000001 is tried instead.
  const wrong = code === '000000' ? '000001' : '000000';
  expect((await login(wrong)).body).toMatchObject({ msg: '验证码错误', needCheck: false });
  // The second miss turns `needCheck` on, yet the right code still counts afterwards.
  expect((await login(wrong)).body).toMatchObject({ needCheck: true });
  expect((await login(code)).body).toMatchObject({ isSuccess: true });
  expect((await login(code)).status).toBe(400);

  await ask('/api/authCode/login/send', { phone, authType: CodeKind.login });
  server.world.clock.forward(6 * 60 * 1000);
  expect((await login(lastCode())).body).toMatchObject({ msg: '验证码已过期，请重新获取' });
});

test('a puzzle is solved within a few pixels and used up by three misses', async () => {
  const drop = async (distance: number, { token, Y }: Record<string, unknown>): Promise<Reply> =>
    ask('/api/validate/check', { result: encrypt(`${distance}|${String(token)}|${String(Y)}`) });
  const first = (await ask('/api/validate/init')).body;
  // One step past what is still accepted; the miss leaves the puzzle open, so 133 can solve it
  // next.
  expect((await drop(134, first)).body).toMatchObject({ errorCode: 'check_error' });
  expect((await drop(133, first)).status).toBe(200);

  const second = (await ask('/api/validate/init')).body;
  // The array awaits one answer after another, so the third miss is surely the one that gets
  // `need_refresh`.
  const codes = [await drop(0, second), await drop(0, second), await drop(0, second)].map(({ body }) => body.errorCode);
  expect(codes).toEqual(['check_error', 'check_error', 'need_refresh']);
});

test('recovery sets a new password with one code for both steps', async () => {
  const account = 'linxiaohai';
  const { body } = await ask('/api/authCode/retrieve/send', { phone: account, authType: CodeKind.retrieve });
  // `body.phone` comes back masked, which does no harm here, as recovery finds the user by
  // `account`.
  const fields = { account, phone: body.phone, code: lastCode() };
  expect((await ask('/api/retrieve/validCode/', fields)).status).toBe(200);
  await ask('/api/retrieve/resetPassword/', { ...fields, password: encrypt('newball77') });
  expect((await ask('/api/h5/login/', password('newball77'))).body).toMatchObject({ isSuccess: true });
});
