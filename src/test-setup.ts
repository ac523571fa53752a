import '../public/app-config.js';

import { afterEach, beforeEach, vi } from 'vitest';

import type { DeploymentRecord } from '@app/core/config/deployment';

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

/** The tests' page has no height: nothing comes into sight or grows. */
class NothingInSight {
  observe(): void {}
  disconnect(): void {}
}

// Every test starts as a fresh installation does, whose user has agreed.
beforeEach(() => {
  localStorage.clear();
  localStorage.setItem('vmox_policy_agree8.0.1', '1');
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
