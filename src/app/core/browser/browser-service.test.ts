/*
 * Checks which address BrowserService opens, in which browser, and which login goes along. The web
 * browser and the native client are replaced by spies, while configuration, events and storage are
 * the real ones. Tests switch `client.present` on the shared double to move the same service from
 * one branch to the other.
 */
import { TestBed } from '@angular/core/testing';
import { Capacitor } from '@capacitor/core';

import { WebBrowser } from '@app/platform/web-browser';
import { ZenqoClient } from '@app/platform/zenqo-client';

import { Events } from '../events/events';
import { BrowserService } from './browser-service';

/**
 * What `generateUrl` adds before the channel. The client type is 4 because no platform is set
 * here, so `isIOS` is false.
 */
const CLIENT = 'f_clientType=4&f_cv=8.1.3&appName=Velqo专业版';

function setUp(token = '') {
  localStorage.setItem('vmox_token', token);
  // Asks for the platform at each call, so a test can turn the phone on halfway by mocking
  // `isNativePlatform`.
  const web = { open: vi.fn().mockResolvedValue(true), openTab: vi.fn(() => !Capacitor.isNativePlatform()) };
  const client = { present: false, loginListener: vi.fn(), openBrowser: vi.fn(), openSystemBrowser: vi.fn() };
  TestBed.configureTestingModule({
    providers: [
      { provide: WebBrowser, useValue: web },
      { provide: ZenqoClient, useValue: client },
    ],
  });
  return { web, client, browser: TestBed.inject(BrowserService) };
}

describe('BrowserService', () => {
  // An address that has an agentId already keeps it and gets this app's as f_agentId. In the last
  // row f_agentId= also contains the text agentId=, so f_agentId is chosen, found present, and
  // nothing is added.
  it.each([
    ['https://a.test/x', `https://a.test/x?${CLIENT}&agentId=2335040`],
    ['https://a.test/x?y=1', `https://a.test/x?y=1&${CLIENT}&agentId=2335040`],
    ['https://a.test/x?agentId=7', `https://a.test/x?agentId=7&${CLIENT}&f_agentId=2335040`],
    ['https://a.test/x?f_agentId=7', `https://a.test/x?f_agentId=7&${CLIENT}`],
  ])('tells %s of this app', (url, address) => {
    expect(setUp().browser.generateUrl(url)).toBe(address);
  });

  it('asks for a login before a page that needs one', () => {
    const { browser, web } = setUp();
    const asked = vi.fn();
    TestBed.inject(Events).subscribe('user:ajaxLogin', asked);
    browser.openUrl('https://h5.test/vip?login=true');
    expect(asked).toHaveBeenCalledOnce();
    expect(web.open).not.toHaveBeenCalled();
  });

  it('chooses the browser', () => {
    const { browser, web, client } = setUp();
    // The `system` flag of the latest web call, and how often the client has opened something.
    const opened = (): unknown[] => [web.open.mock.lastCall?.[1], client.openBrowser.mock.calls.length];
    browser.openUrl('https://a.test/');
    expect(opened()).toEqual([false, 0]);
    client.present = true;
    // The mark in the address wins over the client, although that is present now.
    browser.openUrl('https://a.test/?system=true');
    expect(opened()).toEqual([true, 0]);
    browser.openUrl('https://a.test/', false, true);
    expect(opened()).toEqual([false, 0]);
    browser.openUrl('https://a.test/');
    // The false is left from the call before; the count shows that the client took this address.
    expect(opened()).toEqual([false, 1]);
  });

  it("asks for the phone's own browser where there is one", () => {
    const { browser, web, client } = setUp();
    browser.openUrlWithSystem('https://a.test/');
    expect(web.openTab).toHaveBeenCalledWith('https://a.test/');
    expect(web.open).not.toHaveBeenCalled();
    // On a phone `openTab` gives false, so the address goes on to `open` with the system flag.
    vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true);
    browser.openUrlWithSystem('https://a.test/');
    expect(web.open).toHaveBeenCalledWith('https://a.test/', true);
    client.present = true;
    browser.openUrlWithSystem('https://a.test/');
    // Still the one call from before: with the client present, its system browser is used instead.
    expect(web.open).toHaveBeenCalledOnce();
  });

  // The login goes by the parsed host, not by the text: in the fourth row h5.test is a user name,
  // and the fifth ends in web.test without a dot before it. The last has the right domain but
  // isn't http or https.
  it.each([
    ['https://h5.test/help', 'secret'],
    ['https://m.web.test/help', 'secret'],
    ['https://h5.test.evil.test/', ''],
    ['https://h5.test@evil.test/', ''],
    ['https://evilweb.test/', ''],
    ['pay://web.test/', ''],
  ])('hands the login to %s as "%s"', (url, token) => {
    const { browser, client } = setUp('secret');
    client.present = true;
    browser.openUrl(url);
    expect(client.loginListener).toHaveBeenCalledWith(token);
    // The page opens in each case; only the token is withheld.
    expect(client.openBrowser).toHaveBeenCalledOnce();
  });

  it.each(['javascript:alert(1)', ' JavaScript:alert(1)', 'java\nscript:alert(1)', 'data:text/html,x', 'file:///etc/hosts', 'blob:x'])(
    'opens nothing for %j',
    url => {
      const { browser, web, client } = setUp();
      vi.spyOn(console, 'error').mockReturnValue();
      browser.openUrl(url);
      browser.openWithBrowser(url, true);
      // Repeats the calls with the client present, since that takes other branches to the browser.
      client.present = true;
      browser.openUrl(url);
      browser.openUrlWithSystem(url);
      for (const open of [web.open, web.openTab, client.openBrowser, client.openSystemBrowser]) expect(open).not.toHaveBeenCalled();
    },
  );

  it('encodes an address once', () => {
    const { browser, web } = setUp();
    browser.openWithBrowser('https://a.test/赛事?back=https%3A%2F%2Fb.test&x=1 2');
    // `encodeURI` makes %3A into %253A, which is then turned back to %3A; the blank and the
    // Chinese characters are encoded once.
    expect(web.open).toHaveBeenCalledWith('https://a.test/%E8%B5%9B%E4%BA%8B?back=https%3A%2F%2Fb.test&x=1%202', false);
  });

  it('adds the channel to links that lead to the product itself', () => {
    const { browser, web } = setUp();
    const address = (url: string): string => {
      browser.openBrowser(url);
      return decodeURI(String(web.open.mock.lastCall?.[0]));
    };
    // The host counts under http as well as https. `openBrowser` adds agentId first, so
    // `generateUrl` adds its own as f_agentId at the end.
    expect(address('http://api.test/hd?x=1')).toBe(`http://api.test/hd?x=1&agentId=2335040&${CLIENT}&f_agentId=2335040`);
    expect(address('https://other.test/')).toBe(`https://other.test/?${CLIENT}&agentId=2335040`);
  });
});
