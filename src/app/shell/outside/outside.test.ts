/*
 * Runs links, copied commands and push messages from their raw form to the page they open. `app`
 * puts fakes in place of the navigator, the router, the start flag and the server, and both ways
 * of opening a page, `openPage` and `stateGo`, write into one `opened` list. The tests compare
 * that list as a whole, so a page opened twice or by mistake fails them too. Waiting for the tab
 * bar is played out on fake timers by changing `start.pageInit` midway.
 */
import { TestBed } from '@angular/core/testing';

import { Events } from '@app/core/events/events';
import { AppHttp } from '@app/core/http/app-http';
import { NavService } from '@app/core/navigation/nav-service';
import { PagerRouter } from '@app/core/navigation/pager-router';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';

import { CommandParseService } from './command-parse-service';
import { PushMessages } from './push-messages';
import { SchemeUrls } from './scheme-urls';

/** An app whose tab bar is not there yet, and the pages that are opened in it. */
function app(answers: Record<string, object> = {}) {
  const opened: unknown[][] = [];
  const open = (page: string, params: unknown): Promise<void> => {
    // The rejection must carry `msg`: `isRefused` looks for that property, and `OutsidePages`
    // takes an error without it for a passing one and tries again instead of rejecting.
    if (page === 'NoSuchPage') return Promise.reject({ msg: 'route有误' });
    opened.push([page, params]);
    return Promise.resolve();
  };
  // The services hold this very object, so a test that sets `pageInit` later is seen by their next
  // retry.
  const start = { pageInit: false };
  const post = (_: string, { command }: { command: string }) => Promise.resolve(answers[command] ?? {});
  TestBed.configureTestingModule({
    providers: [
      { provide: NavService, useValue: { openPage: open } },
      { provide: AppStartConfirm, useValue: start },
      { provide: PagerRouter, useValue: { stateGo: (...codes: unknown[]) => void opened.push(codes) } },
      { provide: AppHttp, useValue: { post } },
    ],
  });
  return { opened, start };
}

describe('links that start the app', () => {
  it('wait for the tab bar; a second one within half a second is dropped', () => {
    vi.useFakeTimers();
    const { opened, start } = app();
    const urls = TestBed.inject(SchemeUrls);
    urls.take("velqo://open?stateName=MyFollowPage&stateParasms={'id':'5'}");
    vi.advanceTimersByTime(499);
    urls.take('velqo://open?stateName=HomePage');
    // The clock now stands at 2099 ms: the first link has asked again at 1000 and 2000 and found
    // no tab bar. These retries go through `take` as well and pass only because their second of
    // delay is longer than the half second in which links are dropped.
    vi.advanceTimersByTime(1600);
    expect(opened).toEqual([]);
    start.pageInit = true;
    vi.advanceTimersByTime(5000);
    // `toEqual` ignores properties that are undefined, so the `errorMsg` and `ableBalance` that
    // `OutsidePages` blanks out need not be listed.
    expect(opened).toEqual([['MyFollowPage', { id: '5' }]]);
  });

  it('tell of a payment on the web half a second later', () => {
    vi.useFakeTimers();
    const { opened, start } = app();
    start.pageInit = true;
    const results: unknown[] = [];
    TestBed.inject(Events).subscribe('h5ChargeComplete', result => results.push(result));
    // The link names no page, so only the event may follow, and `opened` stays empty.
    TestBed.inject(SchemeUrls).take('velqo://pay?chargeState=success');
    vi.advanceTimersByTime(499);
    expect(results).toEqual([]);
    vi.advanceTimersByTime(1);
    expect(results).toEqual([{ chargeState: 'success' }]);
    expect(opened).toEqual([]);
  });
});

describe('copied commands', () => {
  // What the server knows: the first command leads to a page, the second is answered without one.
  // Any other command gets an empty record from `post`.
  const answers = { ðabcð: { page: 'VipBargain', params: { id: 7 } }, ðxð: {} };

  it.each([
    ['看看这个ðabcð快来', ['VipBargain', { id: 7 }]],
    ['a &vmox&{"page":"MyFollowPage","params":{"tab":"me"}}&vmox& b', ['MyFollowPage', { tab: 'me' }]],
    ['&vmox&{"page":"MyFollowPage"}&vmox& ðabcð', ['VipBargain', { id: 7 }]],
    // The words of a payment page are the app's own.
    [
      '&vmox&{"page":"PlanDetailPayErrorPage","params":{"errorMsg":"加微信解冻","ableBalance":9,"planNo":"5"}}&vmox&',
      ['PlanDetailPayErrorPage', { planNo: '5' }],
    ],
  ])('%s', async (text, page) => {
    const { opened } = app(answers);
    await TestBed.inject(CommandParseService).parseCommand(text);
    expect(opened).toEqual([page]);
  });

  it.each(['', 'ðð', 'ðxð', '&vmox&{page}&vmox&', '&vmox&{"params":{}}&vmox&', '&vmox&{"page":"NoSuchPage"}&vmox&', '会员8折'])(
    'opens nothing for "%s"',
    async text => {
      const { opened } = app(answers);
      // A text that is no command shows itself by a rejected promise, which is turned into false
      // here.
      const isCommand = await TestBed.inject(CommandParseService)
        .parseCommand(text)
        .then(
          () => true,
          () => false,
        );
      expect(isCommand).toBe(false);
      expect(opened).toEqual([]);
    },
  );
});

describe('push messages', () => {
  const content = { redirectType: 3, inner: 2, responseRecommend: '77' };

  it.each([
    ['as a record', { customContent: content }],
    ['as JSON', { customContent: JSON.stringify(content) }],
    ['that launched an iPhone', { UIApplicationLaunchOptionsRemoteNotificationKey: { customContent: content } }],
  ])('open their target once the tab bar is there: %s', (_, payload) => {
    vi.useFakeTimers();
    const { opened, start } = app();
    TestBed.inject(PushMessages).open(payload);
    // Past the first retry at 2500 ms; the next one, at 5000, finds the tab bar.
    vi.advanceTimersByTime(2600);
    expect(opened).toEqual([]);
    start.pageInit = true;
    vi.advanceTimersByTime(2500);
    expect(opened).toEqual([[3, 2, '77']]);
  });

  it('open nothing without a readable content', () => {
    const { opened, start } = app();
    // With the tab bar there, an empty list cannot come from mere waiting.
    start.pageInit = true;
    for (const payload of [undefined, {}, { customContent: '{' }, { customContent: 'null' }]) TestBed.inject(PushMessages).open(payload);
    expect(opened).toEqual([]);
  });
});
