// Finds the Chromium that browser tests and the benchmark drive; brings one when there is none.
import { execSync } from 'node:child_process';
import { accessSync, constants } from 'node:fs';
import { delimiter, join } from 'node:path';

// The shell has no window to draw: it starts in half the time.
const NAMES = ['chromium-headless-shell', 'chromium', 'chromium-browser', 'google-chrome', 'google-chrome-stable'];

/** Its path, or nothing when the test runner's own download is to be used. */
export function findBrowser(): string | undefined {
  const folders = (process.env.PATH ?? '').split(delimiter);
  return process.env.CHROMIUM ?? NAMES.flatMap(name => folders.map(folder => join(folder, name))).find(isProgram);
}

export function bringBrowser(): void {
  if (findBrowser()) return;
  const isRootOnDebian = process.getuid?.() === 0 && isProgram('/usr/bin/apt-get');
  const command = isRootOnDebian
    ? 'apt-get update -qq && apt-get install -y -qq chromium-headless-shell fonts-noto-cjk'
    : 'npx playwright install chromium';
  console.log('Installing a browser for the tests …');
  execSync(command, { stdio: ['ignore', 'ignore', 'inherit'], env: { ...process.env, DEBIAN_FRONTEND: 'noninteractive' } });
}

function isProgram(path: string): boolean {
  try {
    accessSync(path, constants.X_OK);
    return true;
  } catch {
    return false;
  }
}
