/*
 * Plays whole starts of the app and reads what `StartPopups` renders. Each call of `start` builds
 * a fresh component, while localStorage lives on between calls, so calling it twice in a test
 * stands for two launches. Whether the chain reached its end is seen by the calls of `login`.
 */
import { TestBed } from '@angular/core/testing';

import { AppHttp } from '@app/core/http/app-http';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';

import { StartPopups } from './start-popups';
import type { StartNotices } from './tabs-service';

const login = vi.fn(() => Promise.resolve());

/** One start of the app; answers the text of what it shows above the tab bar. */
async function start(notices: StartNotices): Promise<string> {
  // The mock is shared by all starts; cleared here, it tells of the latest one only.
  login.mockClear();
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({
    providers: [
      { provide: AppHttp, useValue: { get: (url: string) => Promise.resolve(url === '/api/start/popups' ? notices : {}) } },
      { provide: AppStartConfirm, useValue: { showLoginConfirm: login } },
      { provide: PagerRouter, useValue: {} },
    ],
  });
  // Creating the component is enough, as its constructor starts the chain.
  const fixture = TestBed.createComponent(StartPopups);
  await fixture.whenStable();
  return (fixture.nativeElement as HTMLElement).textContent.replace(/\s+/g, ' ').trim();
}

describe('the popups of a start', () => {
  const ad: StartNotices = { adId: 7, popRule: { triggerType: 1 }, content: '活动' };
  const optional: StartNotices = { pop: { id: 1, popType: 1, content: '更快' }, url: 'https://x.test/a.apk' };
  const forced: StartNotices = { ...optional, pop: { id: 1, popType: 2, content: '更快' } };

  beforeEach(() => localStorage.setItem('vmox_token', 'token'));

  it('offers an optional update from the second day on, and once', async () => {
    // This first start notes the install time, so no day has passed yet.
    expect(await start(optional)).toBe('');
    localStorage.setItem('install_time_8.1.3', String(Date.now() - 25 * 3_600_000));
    expect(await start(optional)).toContain('以后再说');
    expect(login).not.toHaveBeenCalled();
    // The id of the update was stored when it was offered, so the chain now runs on to the login
    // popups.
    expect(await start(optional)).toBe('');
    expect(login).toHaveBeenCalled();
  });

  it('demands a forced update at every start, with no way around it', async () => {
    for (let launch = 0; launch < 2; launch++) {
      const text = await start({ ...forced, ...ad });
      expect(text).toContain('立即更新');
      expect(text).not.toContain('以后再说');
    }
  });

  it('goes on to the ad when the update has no address, and on to the login popups when the ad was shown', async () => {
    // Without an address there is nothing to download, so even a forced update steps aside.
    expect(await start({ ...forced, ...ad, url: '' })).toContain('活动');
    expect(login).not.toHaveBeenCalled();
    expect(await start(ad)).toBe('');
    expect(login).toHaveBeenCalled();
  });

  it('lets the login popups run while an ad waits for its time, and only for a known user', async () => {
    // So far ahead that the delay exceeds what a timer can hold; no timer is left behind by the
    // test.
    const later: StartNotices = { ...ad, popRule: { triggerType: 3, triggerDate: '2099-01-01 10:00' } };
    await start(later);
    expect(login).toHaveBeenCalled();
    localStorage.removeItem('vmox_token');
    await start(later);
    expect(login).not.toHaveBeenCalled();
  });
});
