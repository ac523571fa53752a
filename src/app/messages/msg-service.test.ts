import { TestBed } from '@angular/core/testing';
import { Subject } from 'rxjs';

import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';

import { MsgService } from './msg-service';

it('goes on counting for the tab that is shown, whichever of the two tabs reports first', async () => {
  vi.useFakeTimers();
  const post = vi.fn().mockResolvedValue({ count: 3 });
  const [loginSuccessWatcher, logoutSuccessWatcher] = [new Subject<void>(), new Subject<void>()];
  TestBed.configureTestingModule({
    providers: [
      { provide: AppHttp, useValue: { post } },
      { provide: LoginCache, useValue: { isLogin: () => true, loginSuccessWatcher, logoutSuccessWatcher } },
    ],
  });
  const messages = TestBed.inject(MsgService);
  const counted = (): number => post.mock.calls.filter(([path]) => path === '/api/msg/existNewMsg').length;

  const leaveHome = messages.setMsgAjaxTick();
  const leaveUser = messages.setMsgAjaxTick();
  leaveHome();
  await vi.advanceTimersByTimeAsync(60_000);
  expect(counted()).toBe(2);

  leaveUser();
  await vi.advanceTimersByTimeAsync(120_000);
  expect(counted()).toBe(2);
  vi.useRealTimers();
});
