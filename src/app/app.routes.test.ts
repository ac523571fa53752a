/*
 * Checks that the app's real route table leads registry keys, shared links and redirect codes to
 * the right routes. The pages are swapped for one empty component, so address matching is tested
 * without loading a page. Navigation runs through the real NavService and PagerRouter, with
 * Ionic's controller replaced by plain router calls. Each test then compares the route that the
 * router ended on with the one expected.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { type ActivatedRouteSnapshot, provideRouter, Router, type Routes } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { routes } from './app.routes';
import { NavService } from './core/navigation/nav-service';
import { PagerRouter } from './core/navigation/pager-router';
import { type PageKey, PageRegistry, type RouteEntry } from './core/navigation/pages';
import { innerGo, responseGo } from './core/navigation/redirect-codes';

@Component({ template: '' })
class AnyPage {}

/** The same addresses, without the pages behind them. */
const addressesOnly = (pages: Routes): Routes =>
  pages.map(({ path, children }) => (children ? { path, children: addressesOnly(children) } : { path, component: AnyPage }));

function setUp() {
  // The router is looked up only when `go` is called: injecting it here would create the test
  // module before it is configured.
  const go = (url: string) => TestBed.inject(Router).navigateByUrl(url);
  TestBed.configureTestingModule({
    providers: [provideRouter(addressesOnly(routes)), { provide: NavController, useValue: { navigateForward: go, navigateRoot: go } }],
  });
  const router = TestBed.inject(Router);

  /** The path of the route that is open, and the parameters its page receives. */
  const open = (): { path: string; params: Record<string, unknown> } => {
    let route: ActivatedRouteSnapshot = router.routerState.snapshot.root;
    // A page in the tab bar is a child of the route "tabs", so the page itself is the deepest
    // route.
    while (route.firstChild) route = route.firstChild;
    // The root has no route config and adds nothing; "tabs" and a child path "x" give "tabs/x".
    const path = route.pathFromRoot.flatMap(one => one.routeConfig?.path ?? []).join('/');
    return { path, params: { ...route.params, ...route.queryParams } };
  };
  return { open, router, nav: TestBed.inject(NavService), pager: TestBed.inject(PagerRouter) };
}

/** The route that a page key must open: fixed paths must not be taken for the value of a placeholder. */
const pathOf = ({ routerLink = '', isTab }: RouteEntry): string =>
  (isTab ? 'tabs/' : '') + routerLink.replace(/^\//, '').replace(/\{(\w+)\}/g, ':$1');

// Hundreds of navigations, beside other tests.
describe('the pages of the app', { timeout: 30_000 }, () => {
  it('open by every page key', async () => {
    const { nav, open } = setUp();
    const entries = Object.entries(PageRegistry) as [PageKey, RouteEntry][];
    for (const [key, entry] of entries.filter(([, { routerLink }]) => routerLink)) {
      const values: Record<string, string> = {};
      // The blank and the slash show that values are encoded: a bare slash would split the value
      // into two path segments and miss the route.
      for (const [, name] of (entry.routerLink ?? '').matchAll(/\{(\w+)\}/g)) values[name!] = '7 / 8';
      await nav.push(key, values);
      // The key stands on both sides only so that a failure names it.
      expect([key, open().path]).toEqual([key, pathOf(entry)]);
      expect(open().params).toMatchObject(values);
    }
  });

  it.each([
    ...['tjInterpretation/', 'plan/', 'match-detail/ft/', 'bk-match-detail/bk/'],
    ...['video-jiedu-list/', 'video-jiedu-list/expert/', 'video-replay-list/', 'expertReplayDetail/'],
  ])('open by a shared link to %s', async path => {
    const { open, router } = setUp();
    await router.navigateByUrl(`/${path}7?share=app`);
    // Exactly one path parameter and the query parameter; `open` puts those of the path first. The
    // parameter's name is not checked here.
    expect(Object.values(open().params)).toEqual(['7', 'app']);
  });

  it('open by every redirect code', async () => {
    const { open, pager, router } = setUp();
    // Inner codes travel as type "1" plus a code; for the response codes below, the type itself is
    // the code.
    const inner = Object.entries(innerGo).map(([code, entry]) => ({ type: '1', code, value: '', entry }));
    const response = Object.entries(responseGo).map(([code, entry]) => {
      // An entry that names a parameter takes the bare value; the others get their parameters as a
      // JSON text.
      const value = entry!.paramName || entry!.param ? '7' : '{"expertId":"7"}';
      return { type: code, code: '', value, entry };
    });
    for (const { type, code, value, entry } of [...inner, ...response]) {
      // Leaves the page of the previous code, which could otherwise pass for the result of this
      // one.
      await router.navigateByUrl('/dev/kit');
      pager.stateGo(type, code, value);
      const expected = pathOf(PageRegistry[entry!.stateGo]);
      // `stateGo` hands back nothing to await, so the address is polled, at short intervals
      // because there are many codes.
      await vi.waitFor(() => expect([type, code, open().path]).toEqual([type, code, expected]), { interval: 1 });
    }
  });
});
