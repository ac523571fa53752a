import { TestBed } from '@angular/core/testing';

import { Events } from '@app/core/events/events';
import { AppHttp } from '@app/core/http/app-http';
import { AlertService } from '@app/core/overlays/alert-service';
import { ShareService } from '@app/core/sharing/share-service';
import { CarrierLogin } from '@app/platform/carrier-login';

import { JgService } from './jg-service';
import { LoginEnd } from './login-end';

describe('JgService', () => {
  const carrier = { present: true, login: vi.fn(), close: vi.fn(), message: vi.fn() };
  const alert = { msg: vi.fn(), loading: vi.fn(), hideLoading: vi.fn() };
  const http = { post: vi.fn() };
  const finish = vi.fn();
  const askApps = vi.fn<ShareService['checkAppInstalled']>(() => Promise.resolve());
  const heard: unknown[] = [];
  let service: JgService;

  beforeEach(() => {
    vi.useFakeTimers();
    [carrier.login, alert.msg, http.post, finish].forEach(mock => mock.mockReset());
    heard.length = 0;
    TestBed.configureTestingModule({
      providers: [
        { provide: CarrierLogin, useValue: carrier },
        { provide: AlertService, useValue: alert },
        { provide: AppHttp, useValue: http },
        { provide: ShareService, useValue: { checkAppInstalled: askApps } },
        { provide: LoginEnd, useValue: { finish } },
      ],
    });
    service = TestBed.inject(JgService);
    const events = TestBed.inject(Events);
    events.subscribe('LoginPopChangeStatus', ({ code }) => heard.push(code === -1 ? 'close' : 'sms'));
    events.subscribe('thirdLogin', ({ type }) => heard.push(type));
  });

  it.each([
    ['wx', ['wx'], undefined, true],
    ['0|余额不足', ['sms'], '余额不足', true],
    ['1', ['sms'], undefined, true],
    ['700000', ['close'], undefined, true],
    ['', ['sms'], undefined, false],
    ['{"code":9}', ['sms'], undefined, false],
  ])('answers the carrier page\'s "%s"', async (result, told, toast, stillOffered) => {
    carrier.login.mockResolvedValue(result);
    await service.aliLogin();
    expect(heard).toEqual(told);
    expect(alert.msg.mock.calls).toEqual(toast ? [[toast]] : []);
    expect(service.hasAli).toBe(stillOffered);
  });

  it('exchanges the token, and shows the SMS form when the server refuses it', async () => {
    carrier.login.mockResolvedValue('{"token":"sim"}');
    http.post.mockResolvedValueOnce({ token: 'abc' }).mockResolvedValueOnce({ isSuccess: false });
    await service.aliLogin();
    expect(finish).toHaveBeenCalledWith({ token: 'abc', headUrl: undefined }, expect.anything());
    await service.aliLogin();
    expect(finish).toHaveBeenCalledOnce();
    expect(alert.msg).toHaveBeenCalledWith('登录失败');
    expect(heard).toEqual(['sms']);
  });

  it('shows its page once in two seconds', async () => {
    carrier.login.mockResolvedValue('1');
    service.ALISDKQuietInit();
    service.ALISDKQuietInit();
    await vi.advanceTimersByTimeAsync(2000);
    expect(carrier.login).toHaveBeenCalledOnce();
    service.ALISDKQuietInit();
    await vi.advanceTimersByTimeAsync(0);
    expect(carrier.login).toHaveBeenCalledTimes(2);
  });

  it('offers the other apps that tell within a second that they are there', async () => {
    carrier.login.mockResolvedValue('1');
    askApps.mockImplementationOnce(apps => {
      setTimeout(() => apps.set({ wechat: true, qq: false, weibo: false }), 900);
      return new Promise(() => undefined);
    });
    void TestBed.runInInjectionContext(() => new JgService()).aliLogin();
    await vi.advanceTimersByTimeAsync(1000);
    expect(carrier.login).toHaveBeenCalledWith(expect.objectContaining({ wx: true, qq: false }));
  });
});
