/*
 * Checks how a login is wrapped up: an answer without a token is refused, a known user leads to
 * the callback and the close, and a lost user record keeps the user logged in on the same screen.
 * LoginEnd and its caches are real, the user record and the messages are mocks, and fake timers
 * drive the waits.
 */
import { TestBed } from '@angular/core/testing';

import { LoginCache } from '@app/core/login/login-cache';
import { AlertService } from '@app/core/overlays/alert-service';
import { VmoxCacheService } from '@app/core/storage/vmox-cache-service';
import { UserCenterService } from '@app/core/user-center/user-center-service';

import { LoginEnd } from './login-end';
import { loginResult } from './login-register-service';

describe('the end of a login', () => {
  const index = vi.fn();
  const callback = vi.fn();
  const close = vi.fn();
  let end: LoginEnd;

  beforeEach(() => {
    vi.useFakeTimers();
    [index, callback, close].forEach(mock => mock.mockReset());
    TestBed.configureTestingModule({
      providers: [
        { provide: UserCenterService, useValue: { index } },
        { provide: AlertService, useValue: { msg: vi.fn() } },
      ],
    });
    end = TestBed.inject(LoginEnd);
  });

  it('takes no answer for a login that has no token', () => {
    expect(() => loginResult({ isSuccess: true })).toThrow(expect.objectContaining({ errorMsg: '登录失败' }) as Error);
    expect(() => loginResult({ isSuccess: false, token: 'x', msg: '帐号已冻结' })).toThrow(
      expect.objectContaining({ errorMsg: '帐号已冻结' }) as Error,
    );
  });

  it('tells the caller and leaves once the user is known', async () => {
    index.mockResolvedValue({});
    const done = end.finish(
      { token: 'abc', headUrl: 'a.png' },
      { account: 'qiumi', waitMs: 1200, callback: { callback, that: 1, params: 2 }, close },
    );
    // One millisecond short of waitMs. The mocked record is there at once, so only the wait still
    // holds back the close.
    await vi.advanceTimersByTimeAsync(1199);
    expect(close).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    await done;
    expect(callback).toHaveBeenCalledExactlyOnceWith(1, 2);
    expect(close).toHaveBeenCalledOnce();
    expect(TestBed.inject(VmoxCacheService).loginCache.loadRecentData()).toEqual([{ phone: 'qiumi', imageUrl: 'a.png' }]);
  });

  it('stays where it is when the user record does not come, but logged in, and asks for it again', async () => {
    // One rejection is for finish itself, the next for the first silent retry. After that the bare
    // mock returns undefined, which counts as success, so the third call is the last.
    index.mockRejectedValueOnce({ errorCode: 'network_error' }).mockRejectedValueOnce({ errorCode: 'network_error' });
    await end.finish({ token: 'abc' }, { callback: { callback }, close });
    // The token is stored before the record is asked for, so its loss cannot undo the login.
    expect(TestBed.inject(LoginCache).getLoginToken()).toBe('abc');
    expect(callback).not.toHaveBeenCalled();
    expect(close).not.toHaveBeenCalled();
    await vi.runAllTimersAsync();
    expect(index).toHaveBeenCalledTimes(3);
  });
});
