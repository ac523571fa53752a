import { defineConfig, devices } from '@playwright/test';

import type { AppOptions } from './e2e/app.ts';
import { findBrowser } from './scripts/browser.ts';
import { TEST_ZONE } from './scripts/test-clock.ts';

process.env.TZ = TEST_ZONE;

export default defineConfig<object, AppOptions>({
  testDir: 'e2e',
  testMatch: '**/*.test.ts',
  fullyParallel: true,
  // A browser and its servers keep two processors busy.
  workers: '50%',
  reporter: [['list']],
  // A busy machine is no failure.
  timeout: 180_000,
  expect: { timeout: 20_000 },
  use: {
    ...devices['iPhone 14'],
    browserName: 'chromium',
    viewport: { width: 390, height: 844 },
    actionTimeout: 20_000,
    locale: 'zh-CN',
    // Dots that pulse for ever cost each open page a part of a processor.
    contextOptions: { reducedMotion: 'reduce' },
    timezoneId: TEST_ZONE,
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: findBrowser() },
  },
  projects: [
    // Reports screens that show stale values, which only development builds can.
    { name: 'development', use: { appFolder: 'dist-development' } },
    { name: 'production', use: { appFolder: 'dist' }, grep: /@production/ },
  ],
});
