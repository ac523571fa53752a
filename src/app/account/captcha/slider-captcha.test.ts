import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { EncryptService } from '@app/core/encrypt/encrypt-service';
import { AppHttp } from '@app/core/http/app-http';
import { AlertService } from '@app/core/overlays/alert-service';

import { SliderCaptchaComponent } from './slider-captcha';

describe('SliderCaptchaComponent', () => {
  const http = { get: vi.fn(), post: vi.fn() };
  const alert = { closeDialog: vi.fn() };
  let fixture: ComponentFixture<SliderCaptchaComponent>;

  beforeEach(async () => {
    vi.useFakeTimers();
    http.get.mockReset().mockResolvedValue({ Y: 40, token: 'abc', tplImg: '', mapImg: '' });
    http.post.mockReset();
    alert.closeDialog.mockReset().mockResolvedValue(undefined);
    TestBed.configureTestingModule({
      providers: [
        { provide: AppHttp, useValue: http },
        { provide: AlertService, useValue: alert },
        { provide: EncryptService, useValue: { encrypt: (text: string) => Promise.resolve(text) } },
      ],
    });
    fixture = TestBed.createComponent(SliderCaptchaComponent);
    await wait(500);
  });

  async function wait(ms: number): Promise<void> {
    await vi.advanceTimersByTimeAsync(ms);
    fixture.detectChanges();
  }

  async function drag(...positions: number[]): Promise<void> {
    const handle = (fixture.nativeElement as Element).querySelector('.handle')!;
    Object.assign(handle, { setPointerCapture: () => undefined });
    const fire = (type: string, pageX = 0): boolean => handle.dispatchEvent(Object.assign(new Event(type), { pageX }));
    fire('pointerdown', 20.6);
    positions.forEach(x => fire('pointermove', x));
    fire('pointerup');
    await wait(0);
  }

  it('sends the distance, which stays within the bar, and closes once it is right', async () => {
    http.post.mockResolvedValue({ msg: '验证成功' });
    await drag(10, 137.9, 300);
    expect(http.post).toHaveBeenCalledWith('/api/validate/check', { result: '117|abc|40' });
    await wait(1100);
    expect(alert.closeDialog.mock.calls).toEqual([['', { success: 1 }]]);
  });

  it('keeps the puzzle after a miss, and asks for another when it is used up', async () => {
    http.post.mockRejectedValue({ errorCode: 'check_error', errorMsg: '没有对齐' });
    await drag(60);
    expect((fixture.nativeElement as Element).textContent).toContain('没有对齐');
    await drag(90);
    expect(http.post).toHaveBeenCalledTimes(1);
    await wait(1700);
    expect(http.get).toHaveBeenCalledTimes(1);

    http.post.mockResolvedValue({}).mockRejectedValueOnce({ errorCode: 'need_refresh', errorMsg: '失败次数过多' });
    await drag(60);
    await wait(5000);
    const retry = (fixture.nativeElement as Element).querySelector<HTMLElement>('.cover button')!;
    retry.click();
    expect(http.get).toHaveBeenCalledTimes(2);
    expect(alert.closeDialog).not.toHaveBeenCalled();
  });
});
