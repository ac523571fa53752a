/*
 * Drives NavService over the real router, with an Ionic controller whose three methods all end in
 * navigateByUrl. Each finished navigation reports back to the service, which rebuilds its list of
 * open pages from the address, and the tests read the outcome from router.url. Pushes and pops are
 * awaited, because the next step depends on the list the last one left. The list also goes into
 * session storage, so that is cleared before each test: a leftover could be taken up as the pages
 * below.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { NavPopDirective } from './nav-links';
import { NavService } from './nav-service';
import type { PageKey } from './pages';

@Component({ imports: [NavPopDirective], template: '<button navPop></button>' })
class AnyPage {}

function setUp() {
  // The options must reach the router: the service reads replaceUrl back from the running
  // navigation to decide whether the top entry of its list gives way.
  const go = (url: string, options: { replaceUrl?: boolean }) => TestBed.inject(Router).navigateByUrl(url, options);
  const pages = { navigateForward: vi.fn(go), navigateRoot: vi.fn(go), navigateBack: vi.fn(go) };
  TestBed.configureTestingModule({
    providers: [provideRouter([{ path: '**', component: AnyPage }]), { provide: NavController, useValue: pages }],
  });
  const router = TestBed.inject(Router);
  return { nav: TestBed.inject(NavService), pages, router };
}

const EXPERT = { expertId: 5 };

describe('NavService', () => {
  beforeEach(() => sessionStorage.clear());

  it('knows the page below after a payment page took the place of the app', async () => {
    const before = setUp().nav;
    await before.push('PlanListPage');
    await before.push('PlanDetailPage', { id: 42 });
    // Drops the first NavService with its list in memory, as a reload of the app would. The new
    // one starts empty, sees '/plan/42' arrive, finds the same address last in the stored list and
    // takes that list over, so pop knows '/plan-list/1/all' below.
    TestBed.resetTestingModule();
    const { nav, router } = setUp();
    await router.navigateByUrl('/plan/42');
    await nav.pop();
    expect(router.url).toBe('/plan-list/1/all');
  });

  it.each<[PageKey, Record<string, unknown> | undefined, string]>([
    ['PlanDetailPage', { id: 42 }, '/plan/42'],
    ['PlanListPage', undefined, '/plan-list/1/all'],
    ['PlanListPage', { qiuFlag: 2, type: undefined }, '/plan-list/2/all'],
    ['MyFollowPage', { tab: 'me' }, '/myAttention/me'],
    ['SpecialPage', undefined, '/special-home'],
    ['ExpertArticleFeedbackPage', { id: 9 }, '/expert-article/feedback/9;vmoxMemberId=xxx;expertId=xxx'],
    ['LeagueListPage', { countryId: 0 }, '/data/league-list;countryId=0;countryName='],
    ['ExpertSearchPage', { type: 'a;b=c/d(e)?f#g h' }, '/expert-search;type=a%3Bb%3Dc%2Fd%28e%29%3Ff%23g%20h'],
    ['UserCenterPage', undefined, '/tabs/user'],
    ['ZqMatchListPage', { game: '北单&x=1' }, '/tabs/match?game=%E5%8C%97%E5%8D%95%26x%3D1'],
    ['ExpertHomePage', { expertId: '../../user/account/delete?x=' }, '/public/expertHome/..%2F..%2Fuser%2Faccount%2Fdelete%3Fx%3D'],
  ])('opens %s with %j', async (key, params, url) => {
    const { nav, router } = setUp();
    await nav.push(key, params);
    expect(router.url).toBe(url);
  });

  it.each([
    ['addPlan', {}, 'route有误'],
    ['constructor', {}, 'route有误'],
    ['PlanDetailPage', undefined, '解析routeLink出错'],
    ['PlanDetailPage', { id: '' }, '解析routeLink出错'],
    ['PlanDetailPage', { id: '..' }, '解析routeLink出错'],
    ['PlanDetailPage', { id: ['1'] }, '解析routeLink出错'],
  ])('refuses %s with %j', async (key, params, msg) => {
    vi.spyOn(console, 'error').mockReturnValue();
    const { nav, router } = setUp();
    await expect(nav.openPage(key, params)).rejects.toEqual({ msg });
    expect(router.url).toBe('/');
  });

  it('tells a tab page of each push, the same one included', async () => {
    const { nav } = setUp();
    await nav.push('ZqMatchListPage', { tab: 3 });
    const first = nav.tabPush();
    await nav.push('ZqMatchListPage', { tab: 3 });
    expect(nav.tabPush()).toEqual({ route: 'match', params: { tab: '3' } });
    // Being a new object matters: a signal that is set to the same one tells nobody, and a second
    // tap on the same link would do nothing.
    expect(nav.tabPush()).not.toBe(first);
  });

  it('keeps every page of a circle, and goes back through them', async () => {
    const { nav, router } = setUp();
    const team = { teamId: 7, nameCnShort: '曼联 & Co' };
    await nav.push('ZqMatchListPage');
    await nav.push('TeamDataPage', team);
    await nav.push('ExpertHomePage', EXPERT);
    await nav.push('TeamDataPage', team);
    const second = router.url;
    // The plain team address is already open with the expert page above it, so this visit gets a
    // suffix. The next push finds the same team on top, suffix aside, and reuses its address
    // instead of counting on to again=2.
    expect(second).toMatch(/^\/data\/team-data;.*;again=1$/);
    await nav.push('TeamDataPage', team);
    expect(router.url).toBe(second);

    await nav.pop();
    expect(router.url).toBe('/public/expertHome/5');
    await nav.pop();
    expect(router.url).toMatch(/^\/data\/team-data;(?!.*again)/);
    await nav.pop();
    // Only '/tabs/match' is left by now. It has nothing below it and belongs to the tabs, so this
    // pop stays where it is.
    await nav.pop();
    expect(router.url).toBe('/tabs/match');
  });

  it('goes home from a page that was opened by its address, or put in its place', async () => {
    const { nav, router } = setUp();
    await router.navigateByUrl('/plan/7');
    await nav.push('ExpertHomePage', EXPERT, true);
    await nav.pop();
    expect(router.url).toBe('/tabs/home');
  });

  it('leaves a page, or asks on it, for a late answer only while the user is still there', async () => {
    const { nav, router } = setUp();
    await nav.push('HomePage');
    await nav.push('PlanDetailPage', { id: 1 });
    await nav.push('PlanDetailPage', { id: 2 });
    const answered = nav.wayBack();
    const isHere = nav.onThisPage();
    expect(isHere()).toBe(true);
    await nav.pop();
    expect(isHere()).toBe(false);
    await answered();
    expect(router.url).toBe('/plan/1');
    await nav.push('PlanDetailPage', { id: 2 });
    // The address is the same as when isHere was made, but the page was left in between. Its visit
    // count went from 1 to 2, and the two no longer match. Coming back from a page above, as
    // further down, leaves the count alone.
    expect(isHere()).toBe(false);
    const again = nav.onThisPage();
    await nav.push('PlanDetailPage', { id: 3 });
    expect(again()).toBe(false);
    await nav.pop();
    expect(again()).toBe(true);
    await nav.pop();
    await nav.wayBack()();
    expect(router.url).toBe('/tabs/home');
  });

  it('leaves one page for a double tap', async () => {
    const { nav, pages, router } = setUp();
    await nav.push('HomePage');
    await nav.push('PlanDetailPage', { id: 1 });
    await nav.push('PlanDetailPage', { id: 2 });
    // Both calls come before the first navigation has ended, so the second gets the promise of the
    // first.
    await Promise.all([nav.pop(), nav.pop()]);
    expect(router.url).toBe('/plan/1');

    const page = TestBed.createComponent(AnyPage);
    const arrow = (page.nativeElement as HTMLElement).querySelector('button')!;
    pages.navigateBack.mockClear();
    arrow.click();
    await vi.waitFor(() => expect(router.url).toBe('/tabs/home'));
    await nav.push('PlanDetailPage', { id: 1 });
    // The first pop is long finished here, so the service would go back again. What stops this
    // click is the directive, which ignores taps within 600 ms of the last one it took.
    arrow.click();
    expect(pages.navigateBack).toHaveBeenCalledOnce();
  });
});
