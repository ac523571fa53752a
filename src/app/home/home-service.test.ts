/*
 * Checks what `HomeService` remembers, what it sends and how it reads answers, against a fake
 * `get` that echoes the template id asked for, or gives 7 when there is none. The caching tests
 * count the calls of `get`: a count that does not rise means an answer from memory. Each test
 * starts with empty storage, a new service, no login and a clock that moves only when told to.
 */
import { TestBed } from '@angular/core/testing';

import { AppHttp } from '@app/core/http/app-http';
import { LoginCache } from '@app/core/login/login-cache';
import { PagerRouter } from '@app/core/navigation/pager-router';

import { HomeService } from './home-service';
import type { HomeTemplate } from './records';

describe('HomeService', () => {
  const get = vi.fn<(address: string, options: { params: { templateId?: number } }) => Promise<object>>();
  let home: HomeService;
  // The fake `LoginCache` reads this at each call, so a test changes the user by assigning to it.
  let token = '';

  beforeEach(() => {
    vi.useFakeTimers();
    localStorage.clear();
    token = '';
    // `get` is shared by the tests, so its calls and answers from the test before have to go
    // first.
    get.mockReset().mockImplementation((_, { params }) => Promise.resolve({ templateId: params.templateId ?? 7 }));
    TestBed.configureTestingModule({
      providers: [
        { provide: AppHttp, useValue: { get } },
        { provide: LoginCache, useValue: { getLoginToken: () => token } },
        { provide: PagerRouter, useValue: {} },
      ],
    });
    home = TestBed.inject(HomeService);
  });

  // The first answer is kept under 7, where the second call finds it. The next two go out: one
  // does not allow memory, the other has no id to look up. The last comes one millisecond after
  // the three minutes that hold without a login, which makes four.
  it('answers again from memory for three minutes, under the id that the server chose', async () => {
    await home.queryTemplate(undefined, true, undefined, undefined, true);
    await home.queryTemplate(7, true, undefined, undefined, true);
    expect(get).toHaveBeenCalledTimes(1);
    await home.queryTemplate(7, true);
    await home.queryTemplate(undefined, true, undefined, undefined, true);
    expect(get).toHaveBeenCalledTimes(3);
    vi.advanceTimersByTime(180_001);
    await home.queryTemplate(7, true, undefined, undefined, true);
    expect(get).toHaveBeenCalledTimes(4);
  });

  // The request for 7 leaves before the login changes and is answered after it, so `keep` sees
  // another user and does not store it. 7 is therefore asked for again as the third call, while 8
  // comes from memory.
  it('keeps nothing of one user for the next, late answers included', async () => {
    const late = home.queryTemplate(7, true, undefined, undefined, true);
    token = 'another';
    await home.queryTemplate(8, true, undefined, undefined, true);
    await late;
    await home.queryTemplate(7, true, undefined, undefined, true);
    await home.queryTemplate(8, true, undefined, undefined, true);
    expect(get).toHaveBeenCalledTimes(3);
  });

  // Call one is made ahead and used up by the first page, so the same question again makes call
  // two. Call three is the one that fails; `askAhead` turns that into undefined, and the page
  // makes call four.
  it('hands the first page what was asked for ahead, once; when that failed, the page asks itself', async () => {
    const first = (): Promise<HomeTemplate> => home.queryTemplate(undefined, true, undefined, undefined, true);
    home.askAhead();
    expect((await first()).templateId).toBe(7);
    expect(get).toHaveBeenCalledTimes(1);
    await first();
    get.mockRejectedValueOnce('down');
    home.askAhead();
    expect((await first()).templateId).toBe(7);
    expect(get).toHaveBeenCalledTimes(4);
  });

  // Fields are converted by name and not by look: the title '2027' and the tab name '1' stay text.
  it('reads templates and their blocks alike, whether their numbers come as text or not', async () => {
    const modules = [{ clientModuleResult: { id: '3', moduleStyle: '9' }, snsMsgResultList: [{ replayType: '1', title: '2027' }] }];
    get.mockResolvedValue({ templateId: '7', homeTab: { sortTabList: [{ index: '7', name: '1' }] }, homeData: { homeModel: modules } });
    const read = [{ clientModuleResult: { id: 3, moduleStyle: 9 }, snsMsgResultList: [{ replayType: 1, title: '2027' }] }];
    const template = { templateId: 7, homeTab: { sortTabList: [{ index: 7, name: '1' }] }, homeData: { homeModel: read } };
    expect([await home.queryTemplate(), await home.queryInformation(), await home.queryExpertTemplate(1)]).toEqual(Array(3).fill(template));
  });

  // The sport 2 is passed both times but must be sent only beside league 39.
  it('names the sport only with a league', async () => {
    await home.queryTemplate(1, true, undefined, 2);
    await home.queryTemplate(1, true, 39, 2);
    const sent = get.mock.calls.map(([, { params }]) => params);
    expect(sent).toEqual([
      { templateId: 1, needTab: true },
      { templateId: 1, needTab: true, leagueId: 39, raceType: 2 },
    ]);
  });

  // After 'g' the list is g, f, e, d, c, b, since 'a' has dropped out. The second 'c' moves to the
  // front instead of standing twice, and the empty word changes nothing.
  it('remembers six words, the newest first, each search apart', () => {
    ['a', 'b', 'c', 'd', 'e', 'f', 'g', 'c', ''].forEach(word => home.cacheWord('hotSearch', word));
    home.cacheWord('other', 'x');
    expect(home.getHistoryWord('hotSearch').join('')).toBe('cgfedb');
    home.clearHistoryWord('hotSearch');
    expect([home.getHistoryWord('hotSearch'), home.getHistoryWord('other')]).toEqual([[], ['x']]);
  });
});
