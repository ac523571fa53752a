import '../public/app-config.js';

import { afterEach, beforeEach, vi } from 'vitest';

// Every test starts as a fresh installation does.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});

afterEach(() => {
  vi.useRealTimers();
  vi.unstubAllGlobals();
  vi.restoreAllMocks();
});
