import { defineConfig } from 'vitest/config';

import { TEST_ZONE } from './scripts/test-clock.ts';

process.env.TZ = TEST_ZONE;

// Shared by the tests of the app and of the stand-in servers. A busy machine is no failure.
export default defineConfig({ test: { testTimeout: 30_000, hookTimeout: 30_000, setupFiles: ['scripts/test-setup.ts'] } });
