import { tokenOf } from '../server/world/users.ts';
import { type PageKey, PageRegistry } from '../src/app/core/navigation/pages.ts';
import { addressOf } from './addresses.ts';
import { expect, test } from './app.ts';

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

test('pages that are left ask for nothing more, and nothing plays on', async ({ page, standIn }) => {
  const { users } = standIn.world;
  await page.addInitScript(
    token => {
      localStorage.setItem('vmox_token', token);
      localStorage.setItem('vmox_policy_agree8.0.1', '1');
      // What comes once a minute comes soon.
      const { setInterval } = window;
      window.setInterval = ((run: TimerHandler, ms = 0, ...values: unknown[]) =>
        setInterval(run, Math.min(ms, 700), ...values)) as typeof setInterval;
    },
    tokenOf(users.all.find(({ vipInfo }) => vipInfo)!),
  );

  const asked: { name: string; at: number }[] = [];
  page.on('request', request => {
    const { pathname } = new URL(request.url());
    const operation = (request.postDataJSON() as { apiName?: string } | null)?.apiName;
    if (/^\/(api|sportdata)\//.test(pathname) && !pathname.includes('/statistic/'))
      asked.push({ name: operation ?? pathname, at: Date.now() });
  });
  const lately = (): string[] => [...new Set(asked.filter(({ at }) => at > Date.now() - 2500).map(({ name }) => name))];
  const playing = (): Promise<string[]> =>
    page.evaluate(() =>
      [...document.querySelectorAll('iframe, video')]
        .filter(media => !(media instanceof HTMLVideoElement && media.paused))
        .map(media => `${media.tagName} of ${media.closest('.ion-page')?.tagName}`),
    );

  const played = new Set<string>();
  for (const key of PAGES) {
    await page.goto('/#' + addressOf(key, PageRegistry[key], standIn));
    await page.waitForTimeout(2500);
    for (const media of await playing()) played.add(media);
  }
  expect(lately()).not.toEqual([]);
  expect([...played].join()).toMatch(/IFRAME.*VIDEO/);

  await page.goto('/#/user/about-us');
  await expect.poll(lately).toEqual([]);
  expect(await playing()).toEqual([]);
});
