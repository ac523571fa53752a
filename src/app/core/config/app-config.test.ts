/*
 * Checks how AppConfig settles its hosts at launch and what it derives from channel, platform and
 * server switches. Each call of `config` stands for one launch: it builds a new instance, while
 * localStorage carries over from the one before.
 */
import { TestBed } from '@angular/core/testing';

import { AppConfig } from './app-config';
import { DEPLOYMENT } from './deployment';

function config(record: { agentId?: string; appVersion?: string } = {}): AppConfig {
  // Read before the reset, since the record is the base for the changed one; a module that has
  // been injected from can't be configured again without a reset.
  const shipped = TestBed.inject(DEPLOYMENT);
  TestBed.resetTestingModule();
  TestBed.configureTestingModule({ providers: [{ provide: DEPLOYMENT, useValue: { ...shipped, ...record } }] });
  return TestBed.inject(AppConfig);
}

const SHIPPED = ['https://api.test', 'https://api2.test'];

describe('AppConfig', () => {
  it.each([
    ['nothing', null, SHIPPED],
    ['other hosts', '["https://b.test"]', ['https://b.test']],
    ['a broken text', '["https://b', SHIPPED],
    ['an empty list', '[]', SHIPPED],
    ['no list', '{"a":1}', SHIPPED],
  ])('finds its hosts with %s stored, and stores them', (_, stored, hosts) => {
    if (stored) localStorage.setItem('domain_list', stored);
    const { domainList, apiHost, ip } = config();
    expect([domainList, apiHost, ip]).toEqual([hosts, hosts[0], 'http://10.0.0.1:80']);
    // The store is repaired too: after a broken text it holds the shipped hosts.
    expect(JSON.parse(localStorage.getItem('domain_list')!)).toEqual(hosts);
  });

  it('takes new hosts at the next launch', () => {
    const running = config();
    running.setDomainList(['https://new.test'], 'http://10.0.0.2');
    expect(running.apiHost).toBe('https://api.test');
    // This channel has an extra host of its own, yet the stored list wins over it.
    const next = config({ agentId: '2335048' });
    expect([next.apiHost, next.ip]).toEqual(['https://new.test', 'http://10.0.0.2']);
  });

  it('starts without storage', () => {
    // Reading the stored hosts fails quietly; it is the next access, for the ip, that sends the
    // constructor to its fallback.
    vi.stubGlobal('localStorage', undefined);
    vi.spyOn(console, 'error').mockReturnValue();
    expect(config()).toMatchObject({ apiHost: 'https://api.test', domainList: SHIPPED });
  });

  // The empty id falls back to the default channel, 2335047. The last row shows the extra host
  // placed before the shipped ones.
  it.each([
    ['2335040', 'Velqo专业版', 'ICP-4A', { isHuawei: false, showVip: true, showWaiwei: true }],
    ['2335713', 'Velqo比分', 'ICP-3A', { isYyb: true, isBrenvik: true, showWaiwei: false, iosSwitchOff: false }],
    ['2335607', 'Korvana客户端', 'ICP-5A', { isHuawei: true }],
    ['', 'Korvana', 'ICP-3A', { isOppo: true, isHuawei: true, showVip: false, showVipModel: false, showModelData: false }],
    ['2335048', 'Korvana', 'ICP-3A', { apiHost: 'https://extra.test', env: 'beta' }],
  ])('knows channel "%s"', (agentId, appName, appRecordNo, flags) => {
    expect(config({ agentId })).toMatchObject({ appName, appRecordNo, ...flags });
  });

  it('hides what the server switches off on this platform', () => {
    const app = config();
    app.setPlatform('android');
    // None of these switches anything: "8133" has no digit after the prefix, "81330" ends in 0,
    // and "81321" has another prefix.
    app.setTargetSwitch(['8133', '81330', '81321'], '8133', 2);
    expect([app.showWaiwei, app.iosSwitchOff]).toEqual([true, true]);
    // Sets place 2, which counts on iPhones only, so Android still shows both.
    app.setTargetSwitch(['81331'], '8133', 2);
    expect([app.showWaiwei, app.iosSwitchOff]).toEqual([true, true]);
    app.setPlatform('ios');
    expect([app.showWaiwei, app.iosSwitchOff]).toEqual([false, false]);
  });
});
