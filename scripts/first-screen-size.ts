// Adds up the compressed files that the first screen loads from a production build, and fails above the limit.
import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';

const LIMIT_KB = 220;
// What a first start opens, besides the page itself: the start page, then the tab bar with its first tab.
const FIRST = [
  'src/main.ts',
  'angular:styles/global:styles',
  'src/app/shell/start/start-page.ts',
  'src/app/shell/tabs/tabs-page.ts',
  'src/app/home/discovery/home-discovery-page.ts',
];

interface Output {
  entryPoint?: string;
  imports: { path: string; kind: string }[];
}

const { outputs } = JSON.parse(readFileSync('dist/browser-stats.json', 'utf8')) as { outputs: Record<string, Output> };
const files = new Set(['index.html', 'app-config.js']);

for (const entry of FIRST) {
  const file = Object.keys(outputs).find(name => outputs[name]?.entryPoint === entry);
  if (file) add(file);
  else console.warn(`first screen: ${entry} is in no file of its own`);
}

function add(file: string): void {
  if (files.has(file)) return;
  files.add(file);
  for (const { path, kind } of outputs[file]?.imports ?? []) if (kind === 'import-statement' && path in outputs) add(path);
}

const bytes = [...files].reduce((sum, file) => sum + gzipSync(readFileSync(`dist/${file}`)).length, 0);
const size = `${(bytes / 1000).toFixed(0)} kB compressed in ${files.size} files, limit ${LIMIT_KB} kB`;
console.log(`First screen: ${size}`);
if (bytes > LIMIT_KB * 1000) process.exit(1);
