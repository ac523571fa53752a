// Checks the phone projects as far as that goes without phone tools: npm test -- phone
import { execSync } from 'node:child_process';
import { cpSync, existsSync, globSync, mkdirSync, mkdtempSync, readFileSync, rmSync, symlinkSync, writeFileSync } from 'node:fs';
import { tmpdir } from 'node:os';
import { basename, join, resolve } from 'node:path';

import config from '../capacitor.config.ts';

/**
 * The checks collect what they find instead of stopping, so one run names every disagreement.
 * These three constants have to stand above the calls, since the checks use them.
 */
const faults: string[] = [];
const read = (file: string): string => readFileSync(file, 'utf8');
/**
 * Gives the first group of each match, and an empty list when nothing matches. The pattern needs
 * the g flag, or matchAll throws.
 */
const found = (file: string, pattern: RegExp): string[] => [...read(file).matchAll(pattern)].map(([, value = '']) => value);

checkSync();
checkNumbers();
checkPlugins();
for (const fault of faults) console.log(fault);
process.exit(faults.length > 0 ? 1 : 0);

/** As in a fresh clone: without what earlier syncs have left. */
function checkSync(): void {
  const clone = mkdtempSync(join(tmpdir(), 'phone-'));
  // Compared with the bare name at any depth of phone/, so a folder of one's own with such a name
  // would be missing in the copy too.
  const built = [
    'assets',
    'public',
    'build',
    'config.xml',
    'capacitor.config.json',
    ...['android', 'ios'].map(name => `capacitor-cordova-${name}-plugins`),
  ];
  cpSync('phone', join(clone, 'phone'), { recursive: true, filter: path => !built.includes(basename(path)) });
  for (const file of ['package.json', 'capacitor.config.ts']) cpSync(file, join(clone, file));
  symlinkSync(resolve('node_modules'), join(clone, 'node_modules'));
  mkdirSync(join(clone, 'dist'));
  // An almost empty page is enough, as the check looks only for index.html in both projects. No
  // real build has to come first.
  writeFileSync(join(clone, 'dist/index.html'), '<html><head></head></html>');
  try {
    // The script works with relative paths, so the folder it starts in makes it sync the copy and
    // leave the repository alone. Its output is kept for the message below.
    execSync(`node ${resolve('scripts/phone.ts')}`, { cwd: clone, stdio: 'pipe' });
    for (const app of ['android/app/src/main/assets/public', 'ios/App/App/public'])
      if (!existsSync(join(clone, 'phone', app, 'index.html'))) faults.push(`The app doesn't get into phone/${app}.`);
    for (const list of ['android/app/capacitor.build.gradle', 'ios/App/CapApp-SPM/Package.swift']) {
      // The way to the packages is another one there.
      const [ours, theirs] = ['phone', join(clone, 'phone')].map(folder =>
        read(join(folder, list)).replace(/"[./]*[^"]*node_modules/g, ''),
      );
      // Both texts have lost the start of their paths: "../../node_modules/x" is compared as /x".
      if (ours !== theirs) faults.push(`phone/${list} is older than package.json: run "npm run phone" and commit it.`);
    }
  } catch (error) {
    // Only a failed command brings its output along. Other errors, such as an unreadable list, are
    // told by their own text.
    const { stdout, stderr } = error as { stdout?: Buffer; stderr?: Buffer };
    faults.push(`The phone projects can't be synced:\n${stdout?.toString() ?? String(error)}${stderr?.toString() ?? ''}`);
  } finally {
    // This removes the link to node_modules, not the packages behind it.
    rmSync(clone, { recursive: true });
  }
}

function checkNumbers(): void {
  const agree = (what: string, ...numbers: (string | number | undefined)[]): void => {
    // Compares as numbers, so 15 and 15.0 agree. A missing setting becomes NaN and differs from
    // any number, and a single value is a fault too, because then a pattern has found nothing.
    if (new Set(numbers.map(Number)).size > 1 || numbers.length < 2) faults.push(`${what}: ${numbers.join(', ')}`);
  };
  const xcode = 'phone/ios/App/App.xcodeproj/project.pbxproj';
  const browsers = (name: string): string[] => found('.browserslistrc', new RegExp(`^${name} >= (.+)$`, 'gm'));
  agree('Oldest Android web view in .browserslistrc and capacitor.config.ts', ...browsers('Chrome'), config.android?.minWebViewVersion);
  agree('Oldest iOS in .browserslistrc and the Xcode project', ...browsers('iOS'), ...found(xcode, /IPHONEOS_DEPLOYMENT_TARGET = (.+);/g));

  const versions = [
    ...found('package.json', /"version": "(.+)"/g),
    ...found('public/app-config.js', /appVersion: '(.+)'/g),
    ...found('phone/android/app/build.gradle', /versionName "(.+)"/g),
    ...found(xcode, /MARKETING_VERSION = (.+);/g),
  ];
  // Compared as text, since 1.1 and 1.10 are different versions but the same number.
  if (new Set(versions).size > 1)
    faults.push(`Version in package.json, public/app-config.js and both phone projects: ${versions.join(', ')}`);
}

/** Whoever brings a plugin of his own finds its types in phone/README.md. */
function checkPlugins(): void {
  const page = read('phone/README.md');
  for (const file of globSync('src/app/platform/*.ts')) {
    const code = read(file);
    const plugins = [...code.matchAll(/(?:new ShellPlugin|new SplashAdSdk|registerPlugin)(?:<\w+>)?\('(\w+)'/g)].map(
      ([, name]) => `\`${name}\``,
    );
    if (plugins.length === 0) continue;
    // Takes each declaration whole, up to a brace at the start of a line or a semicolon at the end
    // of one, without "export". The page has to repeat it to the letter, line breaks included.
    const types = [...code.matchAll(/^(?:export )?((?:interface|type) \w+ (?:\{.*?^\}|=.*?;$))/gms)].map(([, type = '']) => type);
    for (const text of [...plugins, ...types])
      if (!page.includes(text)) faults.push(`phone/README.md doesn't tell this of ${file}:\n${text}`);
  }
}
