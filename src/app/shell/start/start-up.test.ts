/*
 * Drives StartUp from begin() onwards with the device, the servers and the overlays replaced by
 * fakes. Several of them write their names into one list, so a test can compare what happened and
 * in which order. Where the first page matters, a test navigates after begin(), because the start
 * page, the ad and the configuration wait for that navigation to settle. The cases cover consent
 * given and refused, a start with and without an ad, and an address that keeps its page.
 */
import { Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

import { AppConfig } from '@app/core/config/app-config';
import { AppHttp } from '@app/core/http/app-http';
import { AlertService } from '@app/core/overlays/alert-service';
import { AppStartConfirm } from '@app/core/start/app-start-confirm';
import { StatisticsService } from '@app/core/statistics/statistics-service';
import { AppLifecycle } from '@app/platform/app-lifecycle';
import { DeviceInfo } from '@app/platform/device-info';
import { ZenqoClient } from '@app/platform/zenqo-client';

import { OutsideEntries } from '../outside/outside-entries';
import { ConstConfigService } from './const-config-service';
import { StartAdService } from './start-ad-service';
import { StartConfiguration } from './start-configuration';
import { StartUp } from './start-up';

@Component({ template: '' })
class AnyPage {}

const msg = vi.fn();

/** A phone that has just started the app, and what the app did, in order. */
function phone() {
  const steps: string[] = [];
  // Makes a fake that notes its name when it is called, not when it is set up, and resolves to an
  // empty object.
  const step = (name: string) => () => {
    steps.push(name);
    return Promise.resolve({});
  };
  const lifecycle = { onPause: vi.fn(), onResume: vi.fn(), exit: vi.fn(() => Promise.resolve()) };
  const client = { present: true, init: step('client'), loginListener: vi.fn(), onViewChange: vi.fn(), getIdfa: () => Promise.reject() };
  const device = {
    read: () => {
      steps.push('device id');
      return Promise.resolve({ id: 'device-1', model: '', manufacturer: '', osVersion: '' });
    },
  };
  TestBed.configureTestingModule({
    providers: [
      provideRouter([
        { path: 'start', component: AnyPage },
        { path: 'shared', component: AnyPage },
      ]),
      { provide: AppHttp, useValue: { get: () => Promise.resolve({}) } },
      { provide: AppLifecycle, useValue: lifecycle },
      { provide: AlertService, useValue: { load: () => Promise.resolve(), msg } },
      { provide: DeviceInfo, useValue: device },
      { provide: ZenqoClient, useValue: client },
      { provide: NavController, useValue: { navigateRoot: step('start page') } },
      { provide: StartConfiguration, useValue: { load: step('configuration') } },
      {
        provide: OutsideEntries,
        useValue: { listen: vi.fn(), takeUrl: vi.fn(), startPush: step('push'), checkClipboard: step('clipboard') },
      },
      { provide: ConstConfigService, useValue: { initConstConfig: step('constants') } },
      { provide: StatisticsService, useValue: { reportStatisticForStart: step('report') } },
    ],
  });
  // StartUp listens for the first settled navigation from its construction on, so it has to be
  // created here, before a test navigates.
  return { steps, lifecycle, startUp: TestBed.inject(StartUp), start: TestBed.inject(AppStartConfirm) };
}

describe('the start of the app', () => {
  it('touches neither device nor servers before the consent, then goes on in its order', async () => {
    // With no consent stored, begin() shows the policy instead of running startInit.
    localStorage.clear();
    const { steps, startUp, start } = phone();
    startUp.begin();
    await TestBed.inject(Router).navigateByUrl('/');
    await settled();
    expect(steps).toEqual([]);
    expect(start.showPolicy).toBe(true);

    startUp.agreePolicy();
    await settled();
    expect(start.showPolicy).toBe(false);
    // The device id comes first because startInit awaits it. The start page and the configuration
    // come last, although #openFirstPage is called before the client is connected: it first awaits
    // the settled navigation and so gives way to the calls that run straight through.
    expect(steps).toEqual(['device id', 'client', 'push', 'constants', 'report', 'clipboard', 'start page', 'configuration']);
    expect(TestBed.inject(AppConfig).uuid).toBe('device-1');
    expect(localStorage.getItem('vmox_policy_agree8.0.1')).toBe('1');
  });

  it('leaves the app when the consent is refused, and asks again next time', async () => {
    localStorage.clear();
    const { startUp, lifecycle } = phone();
    startUp.begin();
    startUp.disagreePolicy();
    await settled();
    expect(lifecycle.exit).toHaveBeenCalled();
    // Where the app can't end itself.
    expect(msg).toHaveBeenCalled();
    // Refusing stores nothing, which is what makes the next begin() ask again.
    expect(localStorage.getItem('vmox_policy_agree8.0.1')).toBeNull();
  });

  // The last value says whether the configuration has been asked for once the test has settled. A
  // ready SDK leaves #showAd waiting for its one-second timer; a rejected initSdk resolves it at
  // once.
  it.each([
    ['a second for an ad that may come', () => Promise.resolve(), false],
    ['not at all where none can come', () => Promise.reject(new Error('no ad')), true],
  ])('waits %s', async (_, startSplash, isOpen) => {
    const { steps, startUp } = phone();
    vi.spyOn(console, 'warn').mockReturnValue();
    vi.spyOn(TestBed.inject(StartAdService), 'initSdk').mockImplementation(startSplash);
    // Keeps the first row from reaching a real ad SDK; in the second row it is not called.
    vi.spyOn(TestBed.inject(StartAdService), 'startSplash').mockResolvedValue();
    startUp.begin();
    await TestBed.inject(Router).navigateByUrl('/start');
    await settled();
    expect(steps.includes('configuration')).toBe(isOpen);
  });

  // A url other than '/' and '/start' counts as an address of its own: pageInit is set at once,
  // and load() runs without the start page.
  it('keeps the page of an address of its own, and asks for the configuration all the same', async () => {
    const { steps, startUp, start } = phone();
    startUp.begin();
    await TestBed.inject(Router).navigateByUrl('/shared');
    await settled();
    expect(steps).toContain('configuration');
    expect(steps).not.toContain('start page');
    expect(start.pageInit).toBe(true);
  });
});
