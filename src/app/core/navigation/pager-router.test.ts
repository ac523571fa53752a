/*
 * Feeds number codes to PagerRouter and checks which page key and parameters reach NavService, or
 * which address reaches the browser.
 */
import { TestBed } from '@angular/core/testing';

import { BrowserService } from '../browser/browser-service';
import { NavService } from './nav-service';
import { PagerRouter } from './pager-router';

function setUp() {
  // Has to return a promise, since the router hangs a catch on the result.
  const nav = { openPage: vi.fn(() => Promise.resolve()) };
  const browser = { openUrl: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: NavService, useValue: nav },
      { provide: BrowserService, useValue: browser },
    ],
  });
  return { nav, browser, pager: TestBed.inject(PagerRouter) };
}

describe('PagerRouter', () => {
  // For type 10 the value 36 arrives as the text '36' beside the fixed tab '1'. Type 44 has no
  // parameters of its own, so its value is read as JSON and numbers in it stay numbers.
  it.each([
    [[1, 14], 'ZqMatchListPage', {}],
    [['1', '119', 'unused'], 'SetMealList', { scope: 2 }],
    [[5, '', '88'], 'MatchDetailFootball', { fxId: '88' }],
    [['10', '', 36], 'LeagueDataPage', { leagueId: '36', tab: '1' }],
    [[66, '', 'other'], 'MyFollowPage', { tab: 'me' }],
    [[40, '', ''], 'CouponListPage', {}],
    [[44, '', '{"expertId":5,"tab":"jd"}'], 'ExpertHomePage', { expertId: 5, tab: 'jd' }],
    [[46, '', '{"page":"VipPurchase","params":{"type":3}}'], 'VipPurchase', { type: 3 }],
  ])('leads %j to %s', ([type, inner, value], page, params) => {
    const { nav, pager } = setUp();
    pager.stateGo(type, inner, value);
    expect(nav.openPage).toHaveBeenCalledExactlyOnceWith(page, params);
  });

  it('opens addresses in the browser', () => {
    const { browser, pager } = setUp();
    pager.stateGo('2', '0', 'https://a.test/');
    expect(browser.openUrl).toHaveBeenCalledWith('https://a.test/');
  });

  // Each stops at a different place: 6 has no entry, a missing type becomes NaN, 2 lacks an
  // address, and '[]' is valid JSON but no record.
  it.each([[['0']], [['']], [[undefined]], [[1, 999]], [[1, 85]], [[1]], [[6, '', '1']], [[44, '', 'no json']], [[46, '', '[]']], [[2]]])(
    'opens nothing for %j',
    ([type, inner, value]: (string | number | undefined)[]) => {
      vi.spyOn(console, 'error').mockReturnValue();
      const { nav, browser, pager } = setUp();
      pager.stateGo(type, inner, value);
      expect(nav.openPage).not.toHaveBeenCalled();
      expect(browser.openUrl).not.toHaveBeenCalled();
    },
  );
});
