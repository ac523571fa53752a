/*
 * Drives the rendered page through its inputs and button, with the alert, the requests, the end of
 * login and the statistics replaced by mocks, while the validation rules run for real. The tests
 * fill the form, tap, and then compare the messages and requests that came out. Both helpers wait
 * for the fixture to settle, since a tap starts async work.
 */
import { type ComponentFixture, TestBed } from '@angular/core/testing';

import { AlertService } from '@app/core/overlays/alert-service';
import { StatisticsService } from '@app/core/statistics/statistics-service';

import { LoginEnd } from '../login-end';
import { LoginRegisterService } from '../login-register-service';
import { RegisterPage } from './register-page';

const PHONE = '13912345678';

describe('RegisterPage', () => {
  const alert = { msg: vi.fn(), loading: vi.fn(), hideLoading: vi.fn() };
  const requests = { getValidateCode: vi.fn(), newRegister: vi.fn() };
  const end = { finish: vi.fn() };
  let fixture: ComponentFixture<RegisterPage>;
  let page: HTMLElement;

  beforeEach(() => {
    // The mocks are shared by the whole suite, so without this the exact list of messages expected
    // in the first table would also hold those of earlier rows.
    vi.clearAllMocks();
    TestBed.configureTestingModule({
      providers: [
        { provide: AlertService, useValue: alert },
        { provide: LoginRegisterService, useValue: requests },
        { provide: LoginEnd, useValue: end },
        { provide: StatisticsService, useValue: { reportTap: vi.fn() } },
      ],
    });
    fixture = TestBed.createComponent(RegisterPage);
    fixture.detectChanges();
    page = fixture.nativeElement as HTMLElement;
  });

  async function fill(...texts: string[]): Promise<void> {
    page.querySelectorAll('input').forEach((input, i) => {
      input.value = texts[i] ?? '';
      input.dispatchEvent(new Event('input'));
    });
    await fixture.whenStable();
  }
  const button = (): HTMLElement => page.querySelector<HTMLElement>('.k-btn')!;
  async function submit(): Promise<void> {
    button().click();
    await fixture.whenStable();
  }

  // Each row is long enough to light the button, so the refusal comes after the tap. One field at
  // a time is wrong: the phone, the code, then the password twice.
  it.each([
    ['23912345678', '123456', 'kickoff26', '手机号码格式错误'],
    [PHONE, '12345六', 'kickoff26', '验证码错误'],
    [PHONE, '123456', PHONE, '密码不能和手机号码相同'],
    [PHONE, '123456', '1qaz2wsx', '密码为6-15位数字、字母组合,且不为连续或重复的数字、字母'],
  ])('refuses %s, %s, %s: %s', async (phone, code, pwd, message) => {
    await fill(phone, code, pwd);
    await submit();
    // The duration passed along with a text is left out. Comparing the entire list also proves
    // that a single refusal is shown.
    expect(alert.msg.mock.calls.map(([text]) => text as string)).toEqual([message]);
    expect(button().classList).toContain('is-off');
    expect(requests.newRegister).not.toHaveBeenCalled();
  });

  it('does nothing while the button is greyed', async () => {
    await fill(PHONE, '123', 'kickoff26');
    await submit();
    expect([alert.msg.mock.calls, requests.newRegister.mock.calls]).toEqual([[], []]);
  });

  it('keeps the form after a refusal by the server, and logs the new user in once', async () => {
    await fill(PHONE, '123456', 'kickoff26');
    requests.newRegister.mockRejectedValueOnce({ errorCode: 'refused', errorMsg: '验证码已过期，请重新获取' });
    await submit();
    expect(alert.msg).toHaveBeenCalledWith('验证码已过期，请重新获取');
    expect(button().classList).not.toContain('is-off');

    const result = { token: 'abc', headUrl: '' };
    requests.newRegister.mockResolvedValue(result);
    // Two taps in a row: the second falls into the running request and is dropped, so the count
    // below is one refused call and one accepted.
    button().click();
    await submit();
    expect(requests.newRegister).toHaveBeenCalledTimes(2);
    expect(end.finish.mock.calls).toEqual([[result, { account: PHONE }]]);
    expect(page.textContent).toContain('注册成功！');
  });
});
