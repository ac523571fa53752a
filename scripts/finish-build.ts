// Makes few files of the many small ones of a production build, and fails when the first screen has grown too large.
import { readdirSync, readFileSync, rmSync } from 'node:fs';
import { gzipSync } from 'node:zlib';

import { rolldown } from 'rolldown';

const LIMIT_KB = 220;
/** What this many pages share is one file for all of them. */
const OFTEN = 12;

const scripts = readdirSync('dist').filter(file => file.endsWith('.js'));
const main = scripts.find(file => file.startsWith('main-')) ?? 'main.js';

const build = await rolldown({
  input: `dist/${main}`,
  preserveEntrySignatures: 'allow-extension',
  // The compiler lets a page load everything that an area's index.ts names, even if it uses one thing of it.
  treeshake: { moduleSideEffects: false },
});
const { output } = await build.write({
  dir: 'dist',
  entryFileNames: main,
  chunkFileNames: ({ name }) => `${name.replace(/-[\w-]{8}$/, '')}-[hash].js`,
  minify: { mangle: false, compress: false },
  codeSplitting: {
    groups: [
      { name: 'main', tags: ['$initial'], priority: 1 },
      { name: 'shared', minShareCount: OFTEN },
    ],
  },
});
const written = new Set<string>(output.map(({ fileName }) => fileName));
for (const file of scripts) if (file.startsWith('chunk-') && !written.has(file)) rmSync(`dist/${file}`);

// All that the home tab needs is named in the page itself.
const page = readFileSync('dist/index.html', 'utf8');
const named = [...page.matchAll(/(?:src|href)="([^"]+\.(?:js|css))"/g)].map(([, file = '']) => file);
const first = [...new Set(['index.html', ...named])];
const bytes = first.reduce((sum, file) => sum + gzipSync(readFileSync(`dist/${file}`)).length, 0);
console.log(`First screen: ${(bytes / 1000).toFixed(0)} kB compressed in ${first.length} files, limit ${LIMIT_KB} kB`);
if (bytes > LIMIT_KB * 1000) process.exit(1);
