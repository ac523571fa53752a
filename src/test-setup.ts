import '../public/app-config.js';

import { ApplicationRef } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { afterEach, beforeEach, vi } from 'vitest';

import type { DeploymentRecord } from '@app/core/config/deployment';
import { CONSENT_KEY } from '@app/core/start/consent-key';

/** As what the tests are shipped, and where their servers would be. */
const deployment: DeploymentRecord = {
  apiHost: 'https://api.test',
  h5Host: 'https://h5.test',
  sportDataHost: 'https://sports.test',
  domainList: ['https://api.test', 'https://api2.test'],
  ip: 'http://10.0.0.1:80',
  env: 'test',
  agentId: '2335040',
  packageId: 'com.zenqo.velqopro',
  appVersion: '8.1.3',
  publicKey: '',
  extraHost: 'https://extra.test',
  webDomain: 'web.test',
  testHost: '',
  recordNo: 'ICP',
  shareImage: '',
  contact: { tel: '', telStr: '', email: '', wxNumber: '', name: '', qrCode: '' },
  companies: {},
};

// A busy machine is no failure.
const { waitFor } = vi;
vi.waitFor = (callback, options) => waitFor(callback, typeof options === 'number' ? options : { timeout: 20_000, ...options });

declare global {
  /** Until the answers that are on their way are on screen. */
  function settled(): Promise<void>;
}
globalThis.settled = async () => {
  const app = TestBed.inject(ApplicationRef);
  await app.whenStable();
  // Lists take their rows a few steps after the answer.
  await new Promise(resolve => setTimeout(resolve));
  await app.whenStable();
};

/** The tests' page has no height: nothing comes into sight or grows. */
class NothingInSight {
  observe(): void {}
  disconnect(): void {}
}

// Every test starts as a fresh installation does, whose user has agreed.
beforeEach(() => {
  localStorage.clear();
  localStorage.setItem(CONSENT_KEY, '1');
  sessionStorage.clear();
  vi.stubGlobal('AppConfig', deployment);
  vi.stubGlobal('IntersectionObserver', NothingInSight);
  vi.stubGlobal('ResizeObserver', NothingInSight);
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
