// Makes few files of the many small ones of a production build, and fails when the first screen has grown too large.
import { existsSync, readdirSync, readFileSync, rmSync, writeFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';

import { type RenderedChunk, rolldown } from 'rolldown';

import { CONSENT_KEY } from '../src/app/core/start/consent-key.ts';

const LIMIT_KB = 220;
/** What this many pages share is one file for all of them. */
const OFTEN = 12;
const HASH = /-[\w-]{8}$/;

const scripts = readdirSync('dist').filter(file => HASH.test(file.replace(/\.js$/, '')));
const page = readFileSync('dist/index.html', 'utf8');
/** What the page loads by itself: it asks for consent at the first launch, and starts the app. */
const before = [...new Set(page.match(/[\w-]+\.js/g))].filter(file => scripts.includes(file));
const app = scripts.find(file => file.startsWith('start-app-')) ?? 'start-app.js';

const build = await rolldown({
  input: `dist/${app}`,
  external: before.map(file => `./${file}`),
  preserveEntrySignatures: 'allow-extension',
  // The compiler lets a page load everything that an area's index.ts names, even if it uses one thing of it.
  treeshake: { moduleSideEffects: false },
});
const { output } = await build.write({
  dir: 'dist',
  entryFileNames: app,
  chunkFileNames: ({ name }) => `${name.replace(HASH, '')}-[hash].js`,
  minify: { mangle: false, compress: false },
  // Browsers compile a function at its first call, and so most of a page at every start again. Only players and charts, the
  // largest files, are better off with that: little of them is called.
  postBanner: ({ name, modules }) => (name.startsWith('start-app') || sizeOf(modules) < 200_000 ? '//# allFunctionsCalledOnLoad' : ''),
  codeSplitting: {
    groups: [
      { name: 'start-app', tags: ['$initial'], priority: 1 },
      { name: 'shared', minShareCount: OFTEN },
    ],
  },
});
const imports = new Map(output.map(file => [file.fileName, file.type === 'chunk' ? file.imports : []]));

// The app's files are on their way while the page is drawn, at the first launch while the question for consent is read.
// People mostly come for the scores: an address of that tab loads its files together with the app's own.
writeFileSync(
  'dist/index.html',
  page.replace(
    '</head>',
    `<script>
      const preload = () => {
        const scores = location.hash.startsWith('#/tabs/match') ? ${JSON.stringify([...withImports('zq-match-list-page')])} : [];
        for (const href of ['${app}', ...scores]) document.head.append(Object.assign(document.createElement('link'), { rel: 'modulepreload', href }));
      };
      if (localStorage.getItem('${CONSENT_KEY}')) preload();
      else addEventListener('load', () => setTimeout(preload, 500));
    </script></head>`,
  ),
);

/** What the page leads to, by the names in each file. The rest are the small files that went into others. */
const needed = new Set(['index.html']);
for (const file of needed) {
  for (const [name] of readFileSync(`dist/${file}`, 'utf8').matchAll(/\b[\w-]+-[\w-]{8}\.(?:js|css)\b/g)) {
    if (!existsSync(`dist/${name}`)) throw new Error(`${file} names ${name}, which isn't there.`);
    needed.add(name);
  }
}
for (const file of scripts) if (!needed.has(file)) rmSync(`dist/${file}`);

function sizeOf(modules: RenderedChunk['modules']): number {
  return Object.values(modules).reduce((sum, { renderedLength }) => sum + renderedLength, 0);
}

function withImports(name: string): Set<string> {
  const files = new Set([...imports.keys()].filter(file => file.replace(/\.js$/, '').replace(HASH, '') === name));
  // A set also visits what is added meanwhile.
  for (const file of files) for (const other of imports.get(file) ?? []) if (other !== app && !before.includes(other)) files.add(other);
  return files;
}

// All that the home tab needs is named in the page itself.
const named = [...page.matchAll(/(?:src|href)="([^"]+\.(?:js|css))"/g)].map(([, file = '']) => file);
const first = [...new Set(['index.html', ...named, app])];
const bytes = first.reduce((sum, file) => sum + gzipSync(readFileSync(`dist/${file}`)).length, 0);
console.log(`First screen: ${(bytes / 1000).toFixed(0)} kB compressed in ${first.length} files, limit ${LIMIT_KB} kB`);
if (bytes > LIMIT_KB * 1000) process.exit(1);
