// Passes every check of the project: npm test. With words, only the steps whose name holds one: npm test -- types unit
import { spawn } from 'node:child_process';
import { availableParallelism } from 'node:os';

import { bringBrowser } from './browser.ts';

interface Step {
  name: string;
  command: string;
  /** Steps of one group run side by side, as far as the machine allows; the next group starts when all have passed. */
  group: number;
}

const STEPS: Step[] = [
  { name: 'format', command: 'prettier --check --log-level warn .', group: 1 },
  { name: 'lint', command: 'eslint .', group: 1 },
  { name: 'types', command: 'npm run --silent types', group: 1 },
  { name: 'phone projects', command: 'node scripts/check-phone.ts', group: 1 },
  { name: 'unit tests of the app', command: 'ng test --watch=false', group: 1 },
  { name: 'unit tests of the stand-in', command: 'vitest run --dir server', group: 1 },
  { name: 'purchases', command: 'vitest run --dir purchases --silent=passed-only', group: 1 },
  { name: 'production build with its size limit', command: 'npm run --silent build', group: 2 },
  { name: 'development build', command: 'ng build --configuration development', group: 2 },
  { name: 'roads through the app', command: 'playwright test', group: 3 },
];

const wanted = process.argv.slice(2);
const steps = STEPS.filter(step => wanted.length === 0 || wanted.some(word => step.name.includes(word)));
if (steps.some(step => step.group === 3)) bringBrowser();

/** Most steps keep two processors busy. */
const LANES = Math.max(1, Math.floor(availableParallelism() / 2));

let passed = 0;
const failed: string[] = [];
for (const group of new Set(steps.map(step => step.group))) {
  const waiting = steps.filter(step => step.group === group);
  const runInTurn = async (): Promise<void> => {
    for (let step; (step = waiting.shift());) await run(step);
  };
  await Promise.all(Array.from({ length: LANES }, runInTurn));
  if (failed.length > 0) break;
}
if (failed.length > 0) console.log(`\nFailed: ${failed.join(', ')}`);
console.log(`\n${passed} passed, ${failed.length} failed`);
process.exit(failed.length > 0 ? 1 : 0);

/** Shows a step's output when it fails, or when it is a test run, in one piece. */
async function run({ name, command }: Step): Promise<void> {
  const started = Date.now();
  const child = spawn(command, {
    shell: true,
    stdio: ['ignore', 'pipe', 'pipe'],
    env: { ...process.env, FORCE_COLOR: '0', NG_CLI_ANALYTICS: 'false' },
  });
  const output: Buffer[] = [];
  child.stdout.on('data', (data: Buffer) => output.push(data));
  child.stderr.on('data', (data: Buffer) => output.push(data));
  const code = await new Promise<number | null>(resolve => child.on('close', resolve));
  const ok = code === 0;
  if (ok) passed++;
  else failed.push(name);
  const text = Buffer.concat(output).toString().trim();
  console.log(`\n${ok ? '✓' : '✗'} ${name} (${((Date.now() - started) / 1000).toFixed(0)} s)`);
  if (!ok) console.log(text);
  else
    console.log(
      text
        .split('\n')
        .filter(line => /^\s*(Tests|First screen:|\d+ passed)/.test(line))
        .join('\n')
        .trimEnd(),
    );
}
