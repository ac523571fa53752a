// Adds up the compressed files that the page of a production build names, which are all that the home tab needs, and fails above the limit.
import { readFileSync } from 'node:fs';
import { gzipSync } from 'node:zlib';

const LIMIT_KB = 220;

const page = readFileSync('dist/index.html', 'utf8');
const named = [...page.matchAll(/(?:src|href)="([^"]+\.(?:js|css))"/g)].map(([, file = '']) => file);
const files = [...new Set(['index.html', ...named])];

const bytes = files.reduce((sum, file) => sum + gzipSync(readFileSync(`dist/${file}`)).length, 0);
const size = `${(bytes / 1000).toFixed(0)} kB compressed in ${files.length} files, limit ${LIMIT_KB} kB`;
console.log(`First screen: ${size}`);
if (bytes > LIMIT_KB * 1000) process.exit(1);
