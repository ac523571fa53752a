/*
 * Runs AppHttp against a stubbed `fetch`, or a stubbed phone plugin, and checks what goes out and
 * what the caller gets back. Each test first calls `setUp`, which fills the storage, replaces
 * `fetch` and the alerts and then lets Angular build the client, so special answers and spies have
 * to be in place around that call. `sent()` turns the last `fetch` call back into address, query,
 * headers and body. Failures are judged twice: by the record the promise rejects with, and by side
 * effects on the stored login, the login event and the alerts. The last group tests the helpers
 * that judge answers without any request.
 */
import { TestBed } from '@angular/core/testing';
import { Capacitor, CapacitorException, ExceptionCode, type HttpOptions } from '@capacitor/core';

import { NativeHttp } from '@app/platform/native-http';

import { AppConfig } from '../config/app-config';
import { Events } from '../events/events';
import { AlertService } from '../overlays/alert-service';
import { accepted, type ApiAnswer, isRefused, sportsData } from './answers';
import { errorText } from './api-error';
import { AppHttp } from './app-http';
import { path } from './paths';

/**
 * Written out instead of imported, so a changed NETWORK_ERROR_MSG makes these tests fail.
 */
const NETWORK = '网络异常,请稍后再试';
/**
 * A string goes out as it is, which lets a test send broken JSON or a literal `null`; anything
 * else is serialised first.
 */
const json = (body: unknown, status = 200, headers = {}): Response =>
  new Response(typeof body === 'string' ? body : JSON.stringify(body), { status, headers });

function setUp(answer: () => Response | Promise<Response> = () => json({}), token = 'secret') {
  localStorage.setItem('vmox_token', token);
  localStorage.setItem('vmox_userInfo', '{"id":1}');
  vi.spyOn(console, 'error').mockReturnValue();
  vi.spyOn(console, 'warn').mockReturnValue();
  // `answer` runs anew for each request because the body of a Response can be read only once. A
  // rejected promise from it passes through `Promise.resolve` and makes `fetch` itself fail.
  const fetched = vi.fn((_url: string, _request: RequestInit) => Promise.resolve(answer()));
  vi.stubGlobal('fetch', fetched);
  // By default the question is turned down at once: AppUpdate takes a rejected `alert` as a no.
  const alert = { msg: vi.fn(() => Promise.resolve()), alert: vi.fn(() => Promise.reject(new Error('closed'))) };
  // Providers have to be set before the first `inject`, which fixes the injector for the rest of
  // the test.
  TestBed.configureTestingModule({ providers: [{ provide: AlertService, useValue: alert }] });
  const asked = vi.fn();
  TestBed.inject(Events).subscribe('user:ajaxLogin', asked);
  const config = TestBed.inject(AppConfig);
  config.setPlatform('android');
  config.vmoxSessionId = 'launch';
  // Evaluated at the time of the call, so it describes the latest request, and it throws if
  // nothing was fetched. A repeated query name would show only its last value.
  const sent = () => {
    const [url, request] = fetched.mock.lastCall!;
    const { origin, pathname, searchParams } = new URL(url);
    const headers = request.headers as Record<string, string>;
    return {
      to: origin + pathname,
      query: Object.fromEntries(searchParams),
      headers,
      body: request.body && (JSON.parse(request.body as string) as unknown),
    };
  };
  return { http: TestBed.inject(AppHttp), alert, asked, fetched, sent };
}

const COMMON = { agentId: '2335040', platform: 'android', appVersion: '8.1.3', packageId: 'com.zenqo.velqopro' };

describe('a request', () => {
  // The columns are the name, the call, the address, the whole query and the body. An empty
  // `platform` is dropped before the caller's parameters are laid over the common ones, so
  // "android" stays, while `agentId: 7` replaces the default and arrives as the text "7".
  it.each<[string, (http: AppHttp) => Promise<unknown>, string, object, unknown]>([
    [
      'drops empty parameters',
      http => http.get('/api/x', { params: { pageNo: 1, status: null, ids: [], flag: false, none: '' } }),
      'https://api.test/api/x',
      { ...COMMON, pageNo: '1', flag: 'false' },
      undefined,
    ],
    [
      "lets a caller's parameter win unless it is empty",
      http => http.get('/api/x', { params: { agentId: 7, platform: '' } }),
      'https://api.test/api/x',
      { ...COMMON, agentId: '7' },
      undefined,
    ],
    [
      'cleans the top of a body only',
      http => http.post('/api/x', { a: 0, b: false, c: '', d: null, e: [], f: { g: '' } }),
      'https://api.test/api/x',
      COMMON,
      { a: 0, b: false, f: { g: '' } },
    ],
    [
      'asks for sports data by GET',
      http => http.sportDataPost('/sportdata/f', { apiName: 'getLeague', leagueId: 5, group: '' }),
      'https://sports.test/sportdata/f/getLeague',
      { ...COMMON, json: '{"leagueId":5}' },
      undefined,
    ],
    [
      'asks for sports data by POST',
      http => http.sportDataPostOld('/sportdata/f', { apiName: 'getLeague', leagueId: 5, group: '' }),
      'https://sports.test/sportdata/f',
      { ...COMMON, vmoxSessionId: 'launch' },
      { apiName: 'getLeague', leagueId: 5 },
    ],
  ])('%s', async (_, ask, to, query, body) => {
    const { http, sent } = setUp();
    await ask(http);
    expect(sent()).toMatchObject({ to, query });
    // `toMatchObject` above tolerates additional parameters inside the query; this comparison
    // doesn't.
    expect(sent().query).toEqual(query);
    expect(sent().body).toEqual(body);
  });

  it.each([
    ['https://api.test/x', 'secret'],
    ['https://api2.test/x', 'secret'],
    ['https://sports.test/x', 'secret'],
    ['https://api.test.evil.test/x', ''],
    ['https://api.test@evil.test/x', ''],
  ])('to %s carries the token "%s", whatever the caller says', async (url, vmoxToken) => {
    const { http, sent } = setUp();
    // The client's own headers are spread over the caller's: `vmoxToken: 'own'` is overwritten,
    // whereas `validateCode`, which the client doesn't set, survives.
    await http.get2(url, { headers: { vmoxToken: 'own', validateCode: '1' } });
    expect(sent().headers).toMatchObject({ vmoxToken, validateCode: '1', vmoxSessionId: 'launch', sessionLoginCookie: '' });
  });

  // Slashes and question marks in an id are encoded, so the first one remains a single path
  // segment before "/1". Ids that are missing, empty or ".." are turned down before anything is
  // fetched.
  it.each([
    ['../../user/account/delete?x=', 'https://api.test/api/expert/..%2F..%2Fuser%2Faccount%2Fdelete%3Fx%3D/1'],
    ['..', undefined],
    ['', undefined],
    [undefined, undefined],
  ])('with the id %j cannot reach another path', async (id, to) => {
    const { http, fetched, sent } = setUp();
    const asked = http.get(path`/api/expert/${id}/${1}`);
    if (to) {
      await asked;
      expect(sent().to).toBe(to);
    } else {
      await expect(asked).rejects.toEqual({ errorCode: 'system_error', errorMsg: NETWORK });
      expect(fetched).not.toHaveBeenCalled();
    }
  });
});

describe('a failed request', () => {
  const LAPSED = { errorCode: 'no_token', errorMsg: 'token为空' };

  // A `Status-Transform-From` header outranks the real status, so 200 with "500" counts as 500 and
  // gives `network_error`. A `fetch` that rejects gives `system_error`, since in the browser the
  // client doesn't tell a lost network from other faults. A 404 without an `errorCode` ends there
  // as well.
  it.each<[string, () => Response | Promise<Response>, object]>([
    ['status 503', () => json({ errorCode: 'x', errorMsg: 'y' }, 503), { errorCode: 'network_error', errorMsg: NETWORK }],
    ['a moved status', () => json({}, 200, { 'Status-Transform-From': '500' }), { errorCode: 'network_error', errorMsg: NETWORK }],
    ['no answer', () => Promise.reject(new TypeError('offline')), { errorCode: 'system_error', errorMsg: NETWORK }],
    ['no JSON', () => json('<html>'), { errorCode: 'system_error', errorMsg: NETWORK }],
    ['no error record', () => json({ any: 1 }, 404), { errorCode: 'system_error', errorMsg: NETWORK }],
    [
      'an error of its own',
      () => json({ errorCode: 'sold_out', errorMsg: '已售完', left: 0 }, 400),
      { errorCode: 'sold_out', errorMsg: '已售完', left: 0 },
    ],
    ['a lapsed login', () => json(LAPSED, 401), { errorCode: 'no_token', errorMsg: '用户未登录' }],
  ])('rejects %s with its record, and shows nothing', async (_, answer, error) => {
    const { http, alert } = setUp(answer);
    await expect(http.get('/api/x')).rejects.toEqual(error);
    // Even the `system_error` records made by the client stay silent; telling the user about those
    // is left to the caller.
    expect(alert.msg).not.toHaveBeenCalled();
  });

  // The second row is a refusal inside an ordinary 200: it counts as a failure because its code
  // means "logged out" and `isSuccess` is false.
  it.each([
    [401, LAPSED],
    [200, { ...LAPSED, isSuccess: false }],
  ])('ends a login that has lapsed and asks for a new one, told with status %i', async (status, answer) => {
    const { http, asked } = setUp(() => json(answer, status));
    // The silent request has to come first, as the second one removes the very login that must
    // still be there after this one.
    await expect(http.get('/api/x', { silent: true })).rejects.toBeDefined();
    expect([localStorage.getItem('vmox_token'), asked.mock.calls.length]).toEqual(['secret', 0]);
    await expect(http.get('/api/x')).rejects.toBeDefined();
    expect([localStorage.getItem('vmox_token'), localStorage.getItem('vmox_userInfo')]).toEqual([null, null]);
    expect(asked).toHaveBeenCalledExactlyOnceWith();
  });

  it('leaves a login alone that is newer than the request', async () => {
    const { http, asked } = setUp(() => json(LAPSED, 401), '');
    // The client reads the token before `get` returns, so this request carries the empty one. If
    // it were read later, the request would carry "new" and its failure would end that login.
    const late = http.get('/api/x');
    localStorage.setItem('vmox_token', 'new');
    await expect(late).rejects.toBeDefined();
    expect([localStorage.getItem('vmox_token'), asked.mock.calls.length]).toEqual(['new', 0]);
  });

  it("shows the server's own system error", async () => {
    // Same code as the client's own record, but sent by the server with a text of its own, and
    // that is shown.
    const { http, alert } = setUp(() => json({ errorCode: 'system_error', errorMsg: '系统维护' }, 400));
    await expect(http.get('/api/x')).rejects.toBeDefined();
    expect(alert.msg).toHaveBeenCalledExactlyOnceWith('系统维护');
  });

  it('asks for an update once, also while the question is open', async () => {
    const { http, alert, fetched } = setUp();
    // The version check has to succeed while every other request demands the update; otherwise no
    // question would open.
    fetched.mockImplementation(url =>
      Promise.resolve(
        url.includes('checkNew') ? json({ isSuccess: true, url: 'x' }) : json({ errorCode: 'update_app', msg: '请升级' }, 400),
      ),
    );
    let close = (): void => undefined;
    // The question stays open until the test calls `close`, which rejects it like a user who
    // declines.
    alert.alert.mockImplementation(() => new Promise((_, refuse) => (close = () => refuse(new Error('closed')))));
    const fail = () => expect(http.get('/api/x')).rejects.toMatchObject({ errorCode: 'update_app' });
    await Promise.all([fail(), fail()]);
    // The question opens apart from the failed request, whose rejection doesn't wait for it, hence
    // the polling.
    await vi.waitFor(() => expect(alert.alert).toHaveBeenCalledOnce());
    await fail();
    expect(fetched.mock.calls.filter(([url]) => url.includes('checkNew'))).toHaveLength(1);
    close();
    // The mark for an open question is cleared a few steps after `close`, so requests are repeated
    // until one asks again. The second question is left open and blocks a third, which keeps the
    // count at 2.
    await vi.waitFor(async () => {
      await fail();
      expect(alert.alert).toHaveBeenCalledTimes(2);
    });
  });
});

it.each([
  [
    'fields without a value as missing ones',
    '{"matchList":[{"leagueName":null,"score":[null,"1:0"],"minute":null}],"total":0}',
    { matchList: [{ score: [undefined, '1:0'] }], total: 0 },
  ],
  ['nothing as an empty answer', 'null', ''],
])('reads %s', async (_, body, read) => {
  const { http } = setUp(() => json(body));
  const answer = await http.get<{ matchList: object[] }>('/api/x');
  // `toEqual` treats an undefined field like a missing one, so it can't tell whether `minute` was
  // emptied or removed. The spread below can: only a key that is still there overwrites the 90.
  expect(answer).toEqual(read);
  // Spread over a row, a live answer still takes away what is over.
  if (read !== '') expect({ minute: 90, ...answer.matchList[0] }.minute).toBeUndefined();
});

it.each(['sportDataPost', 'sportDataPostOld'] as const)('reads what is compared of matches by its value: %s', async ask => {
  // The numbers and flags come as texts: "7" becomes 7 and "0" becomes false. `round` is not among
  // the converted fields, so "1/8" stays a text.
  const match = { status: '12', leagueType: '1', round: '1/8', jcDanguan: '0', matchId: '7', homeRank: '3' };
  const { http } = setUp(() => json({ code: 1, matchList: [match] }));
  const read = { ...match, matchId: 7, homeRank: 3, status: 12, leagueType: 1, jcDanguan: false };
  expect(await http[ask]('/sportdata/f', { apiName: 'getLeague' })).toEqual({ code: 1, matchList: [read] });
});

describe('in a phone shell', () => {
  const LABEL = { 'content-type': 'application/json' };

  // The columns are the plugin's reply, the value expected and the error expected. The client
  // makes `network_error` only of a failure with status -1, so a lost connection must reach it in
  // that form and a missing plugin must not.
  it.each<[string, () => Promise<unknown>, unknown, unknown]>([
    ['an empty body', () => Promise.resolve({ status: 200, headers: {}, data: '' }), '', undefined],
    [
      'an empty body that the iPhone takes for broken JSON',
      () => Promise.resolve({ status: 200, headers: { ...LABEL, 'content-length': '0' }, data: 'The data couldn’t be read.' }),
      '',
      undefined,
    ],
    ['a bare number', () => Promise.resolve({ status: 200, headers: LABEL, data: 2 }), 2, undefined],
    ['an error status', () => Promise.resolve({ status: 400, headers: {}, data: { errorCode: 'x' } }), undefined, { errorCode: 'x' }],
    [
      'no network',
      () => Promise.reject(Object.assign(new Error('The Internet connection appears to be offline.'), { code: 'NSURLErrorDomain' })),
      undefined,
      { errorCode: 'network_error' },
    ],
    [
      'a missing plugin',
      () => Promise.reject(new CapacitorException('not implemented on ios', ExceptionCode.Unimplemented)),
      undefined,
      { errorCode: 'system_error' },
    ],
  ])('answers %s', async (_, reply, value, error) => {
    // Must precede `setUp`: AppHttp asks once, when it is built, whether it runs in a phone shell.
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    const { http } = setUp();
    const get = vi.fn((_request: HttpOptions) => reply());
    // NativeHttp is a single shared instance, so swapping its plugin here also reaches the client
    // that `setUp` has already built.
    Object.assign(TestBed.inject(NativeHttp), { plugin: { get } });
    const asked = http.get('/api/x', { params: { word: 'a+b' }, timeout: 1500 });
    if (error) await expect(asked).rejects.toMatchObject(error);
    else expect(await asked).toBe(value);
    const request = get.mock.lastCall![0];
    // The timeout travels through NativeHttp as 1.5 seconds and reaches the plugin as 1500
    // milliseconds. `params` is empty because the query already stands in the address.
    expect(request).toMatchObject({ readTimeout: 1500, params: {} });
    expect(request.url).toContain('word=a%2Bb');
  });
});

describe('answers', () => {
  // Without a verdict in `isSuccess` or `success` the error code decides, and "0" is no error. A
  // `msg` alone doesn't make a refusal.
  it.each([
    [{ isSuccess: false }, true],
    [{ success: 0 }, true],
    [{ success: 'false' }, true],
    [{ isSuccess: true }, false],
    [{ msg: '没有数据' }, false],
    [{ isSuccess: null, errorCode: 'wallet.not.enough' }, true],
    [{ errorCode: '0' }, false],
    [null, false],
  ])('%j refused: %s', (answer, refused) => expect(isRefused(answer)).toBe(refused));

  it('never pass a refusal on as a success', () => {
    expect(() => accepted({ isSuccess: false, msg: '余额不足' })).toThrow(expect.objectContaining({ errorMsg: '余额不足' }));
    expect(() => sportsData({ code: '3', msg: '参数错误' })).toThrow(expect.objectContaining({ errorMsg: '参数错误' }));
    // Code 1 passes as text or number; code 2 and an empty answer both mean "no data" and give
    // undefined instead of throwing.
    expect([sportsData({ code: '1' }), sportsData({ code: 2 }), sportsData('')]).toEqual([{ code: '1' }, undefined, undefined]);
  });

  // An empty body is read as '', and `''.match` is the string method, which a caller looking for a
  // `match` field would take for data.
  it('are records also when they are empty: a text has a `match` of its own', () => expect(accepted('' as ApiAnswer)).toEqual({}));

  // `msg` wins over `errorMsg`, which may hold a mere code such as "code_refused"; an empty text
  // falls back like a missing one.
  it.each([
    [{ msg: '验证码错误', errorMsg: 'code_refused' }, '验证码错误'],
    [{ errorMsg: '验证码错误' }, '验证码错误'],
    [{ errorMsg: '' }, NETWORK],
    [undefined, NETWORK],
  ])('tell the user about %j', (error, text) => expect(errorText(error)).toBe(text));
});
