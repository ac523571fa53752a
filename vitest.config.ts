import { defineConfig } from 'vitest/config';

import { TEST_ZONE } from './scripts/test-clock.ts';

process.env.TZ = TEST_ZONE;

// Shared by all tests that need no browser. A busy machine is no failure.
export default defineConfig({
  resolve: { tsconfigPaths: true },
  test: { testTimeout: 30_000, hookTimeout: 30_000, setupFiles: ['scripts/test-setup.ts'] },
});
