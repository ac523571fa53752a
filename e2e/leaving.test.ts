/*
 * Opens one page after another in a browser whose slow timers run fast, lets each settle or begin
 * to play, then moves to a plain page and checks that requests cease and no media plays on.
 * Requests are logged with their time in one list, which is read back over a short window; media
 * is looked up in the document itself. The timer script must be added before the first goto, as it
 * takes effect on page load.
 */
import { type PageKey, PageRegistry } from '../src/app/core/navigation/pages.ts';
import { addressOf, open } from './addresses.ts';
import { enter, expect, test } from './app.ts';
import { SOON, watchRest } from './fault-of.ts';

/** Pages that follow something for as long as they are shown, or play it. */
const PAGES: PageKey[] = [
  'HomePage',
  'ZqMatchListPage',
  'BkMatchListPage',
  'HomePlan',
  'UserCenterPage',
  'MatchDetailFootball',
  'BkMatchDetailPage',
  'VideoJieduList',
  'VideoReplayList',
  'JieduDetailPage',
  'LeagueTabsPage',
  'BkPlayerPage',
  'SpecialV3ListPage',
  'KellyDetailPage',
  'VipSpecialV3ListPage',
  'WindMarkListPage',
  'BrokeNewsList',
];

/** What the page begins to play by itself. */
const PLAYED: Partial<Record<PageKey, string>> = {
  BkMatchDetailPage: 'IFRAME of MATCH-FRAME',
  VideoJieduList: 'VIDEO of VIDEO-JIEDU-LIST',
  VideoReplayList: 'VIDEO of VIDEO-REPLAY-LIST',
};

test('pages that are left ask for nothing more, and nothing plays on', async ({ page, standIn }) => {
  const member = standIn.world.users.all.find(({ vipInfo }) => vipInfo);
  await enter(page, member);
  await page.addInitScript(() => {
    // What comes once a minute comes soon.
    const { setInterval } = window;
    // An interval of 60000 ms becomes 700 ms, while one of 300 ms stays as it is. A poll that
    // outlives its page thus fires about three times within the 2500 ms that are looked at below.
    window.setInterval = ((run: TimerHandler, ms = 0, ...values: unknown[]) =>
      setInterval(run, Math.min(ms, 700), ...values)) as typeof setInterval;
  });
  const unrest = watchRest(page);

  const asked: { name: string; at: number }[] = [];
  page.on('request', request => {
    const { pathname } = new URL(request.url());
    // Calls that share a path are told apart by the apiName in their body; a request without a
    // body yields null here and is logged by its path.
    const operation = (request.postDataJSON() as { apiName?: string } | null)?.apiName;
    if (/^\/(api|sportdata)\//.test(pathname) && !pathname.includes('/statistic/'))
      asked.push({ name: operation ?? pathname, at: Date.now() });
  });
  const lately = (): string[] => [...new Set(asked.filter(({ at }) => at > Date.now() - 2500).map(({ name }) => name))];
  // A paused video does not count, but an iframe counts as long as it is in the document, since
  // its playback can't be read from here.
  const playing = (): Promise<string[]> =>
    page.evaluate(() =>
      [...document.querySelectorAll('iframe, video')]
        .filter(media => !(media instanceof HTMLVideoElement && media.paused))
        .map(media => `${media.tagName} of ${media.closest('.ion-page')?.tagName}`),
    );

  await page.goto('/#/dev/kit');
  for (const key of PAGES) {
    expect(await open(page, addressOf(key, PageRegistry[key], standIn))).toBe(true);
    // A page that plays is left only after its media has begun; leaving sooner would not show
    // whether the playback ends.
    if (key in PLAYED) await expect.poll(playing).toContain(PLAYED[key]);
    else await expect.poll(unrest, SOON).toBeUndefined();
  }
  // Had nothing been logged at all, the empty list expected below would prove nothing.
  expect(asked).not.toEqual([]);

  await page.goto('/#/user/about-us');
  // Polled, because requests sent just before leaving stay in the window for 2.5 seconds; the list
  // empties only once they have aged out and no new ones follow.
  await expect.poll(lately).toEqual([]);
  expect(await playing()).toEqual([]);
});
