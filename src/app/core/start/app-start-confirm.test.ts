/*
 * Runs the popups that follow a login against fake requests, alerts and navigation. One test calls
 * the subscription reminder directly and relies on storage to remember what was told. The other
 * fires the login event and moves fake timers through the delay, the wait for a screen to be left
 * and the chain of popups.
 */
import { TestBed } from '@angular/core/testing';

import { AppHttp } from '../http/app-http';
import { LoginCache } from '../login/login-cache';
import { NavService } from '../navigation/nav-service';
import { AlertService } from '../overlays/alert-service';
import type { Markup } from '../overlays/markup';
import { AppStartConfirm } from './app-start-confirm';
import { LOGIN_POPUPS } from './login-popups';

describe('popups after a login', () => {
  const ending = (rssId: number) => ({ rssId, expertNickName: '<b>老王', endTimeDesc: '8月16日', expertMemberId: 9 });

  function app(answer: object, popups = {}) {
    const shown: string[] = [];
    const push = vi.fn(() => Promise.resolve());
    // Keeps the HTML of each popup and answers 'submit', so that every reminder shown also leads
    // to the order page.
    const show = (content: Markup) => (shown.push(content.html), Promise.resolve({ type: 'submit' }));
    TestBed.configureTestingModule({
      providers: [
        { provide: AppHttp, useValue: { get: () => Promise.resolve(answer) } },
        { provide: AlertService, useValue: { show } },
        { provide: NavService, useValue: { push } },
        { provide: LOGIN_POPUPS, useValue: popups },
      ],
    });
    return { shown, push, start: TestBed.inject(AppStartConfirm) };
  }

  it('tell once of each subscription that ends within three days, and once within seven', async () => {
    const { shown, push, start } = app({ three: [ending(1)], seven: [ending(1), ending(2)] });
    const answers = [];
    // Subscription 1 is told from `three`, then again from `seven`, then 2 from `seven`; the
    // fourth call finds nothing new and returns false.
    for (let launch = 0; launch < 4; launch++) answers.push(await start.showExpertMonthPushExpireLog());
    expect(answers).toEqual([true, true, true, false]);
    // The tag in the nickname must arrive escaped, as text.
    expect(shown[0]).toContain('您订购&lt;b&gt;老王的包月VIP私推服务于8月16日到期');
    expect(push).toHaveBeenCalledWith('ExpertPushOrderPage', { expertId: 9 });
  });

  it('run two seconds after each login, once a screen that goes by seconds is left, and stop at the first that shows something', async () => {
    vi.useFakeTimers();
    // The first call rejects, which counts as "showed nothing", so the chain goes on to `vip`; the
    // second answers true and ends it there.
    const coupons = vi.fn().mockRejectedValueOnce({}).mockResolvedValueOnce(true);
    const vip = vi.fn(() => Promise.resolve(true));
    const { start } = app({}, { coupons, vip });
    const { loginSuccessWatcher } = TestBed.inject(LoginCache);

    loginSuccessWatcher.next();
    await vi.advanceTimersByTimeAsync(1999);
    expect(coupons).not.toHaveBeenCalled();
    await vi.advanceTimersByTimeAsync(1);
    expect(vip).toHaveBeenCalledTimes(1);

    let leave: () => void = () => undefined;
    // Must be set before the delay is over, since the chain picks up this promise only after the
    // timer has fired.
    start.waitFor(new Promise(left => (leave = left)));
    loginSuccessWatcher.next();
    await vi.advanceTimersByTimeAsync(2000);
    expect(coupons).toHaveBeenCalledTimes(1);
    leave();
    // No time passes here; the call only lets the promises behind `leave` settle.
    await vi.advanceTimersByTimeAsync(0);
    expect(coupons).toHaveBeenCalledTimes(2);
    expect(vip).toHaveBeenCalledTimes(1);
  });
});
