import { TestBed } from '@angular/core/testing';

import { AppHttp } from '@app/core/http/app-http';

import { CaptchaService } from './captcha/captcha-service';
import { AuthCodeType, CodeCenterService } from './code-center-service';

describe('CodeCenterService', () => {
  const http = { post: vi.fn() };
  const captcha = { checkWithCaptcha: vi.fn() };
  let service: CodeCenterService;

  beforeEach(() => {
    vi.useFakeTimers();
    http.post.mockReset().mockResolvedValue({ isSuccess: true });
    captcha.checkWithCaptcha.mockReset().mockResolvedValue(undefined);
    TestBed.configureTestingModule({
      providers: [
        { provide: AppHttp, useValue: http },
        { provide: CaptchaService, useValue: captcha },
      ],
    });
    service = TestBed.inject(CodeCenterService);
  });

  const phone = '13800000001';

  it('waits a minute for each kind by itself', async () => {
    const { codeCenter } = await service.sendLoginAutoCode(phone);
    expect([codeCenter.leftTime, codeCenter.canSend]).toEqual([60, false]);
    await expect(service.sendLoginAutoCode(phone)).rejects.toEqual({ msg: '请等待60秒才可再次发送' });
    await service.sendRegisterAutoCode(phone);
    expect(http.post).toHaveBeenCalledTimes(2);

    vi.advanceTimersByTime(59_000);
    expect([codeCenter.leftTime, codeCenter.canSend]).toEqual([1, false]);
    vi.advanceTimersByTime(1000);
    expect(codeCenter.canSend).toBe(true);
  });

  it('shares one wait among all that concerns the bound phone', async () => {
    await service.sendPhoneAutoCode(phone);
    await expect(service.sendUcCheckAutoCode()).rejects.toHaveProperty('msg');
    expect(service.getAuthCodeCenter(AuthCodeType.PHONE_VERIFY).canSend).toBe(false);
  });

  it('asks for a puzzle only when the number can be right', async () => {
    await expect(service.sendLoginAutoCode('1380000')).rejects.toMatchObject({ errorCode: 'phone_error' });
    expect(captcha.checkWithCaptcha).not.toHaveBeenCalled();
    await service.sendRetrieveAutoCode('qiumi');
    captcha.checkWithCaptcha.mockRejectedValue(undefined);
    await expect(service.sendLoginAutoCode(phone)).rejects.toMatchObject({ errorCode: 'check_error' });
    expect(http.post).toHaveBeenCalledTimes(1);
  });

  it('starts no wait when the server refuses', async () => {
    http.post.mockResolvedValue({ isSuccess: false, msg: '帐号不存在' });
    await expect(service.sendRetrieveAutoCode('qiumi')).rejects.toMatchObject({ msg: '帐号不存在' });
    expect(service.getAuthCodeCenter(AuthCodeType.RETRIEVE_PWD).canSend).toBe(true);
  });
});
