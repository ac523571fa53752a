// Draws the app's icon sprite from the list in src/app/ui/icon/names.ts: node scripts/icons.ts
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

import { FIRST_ICONS, ICONS } from '../src/app/ui/icon/names.ts';

const own = 'src/app/ui/icon/drawings';
const ionicons = 'node_modules/ionicons/dist/svg';

// Every name lands in just one of the two files, in the order of its list.
write('sprite', FIRST_ICONS);
write(
  'sprite-more',
  ICONS.filter(name => !FIRST_ICONS.includes(name)),
);

function write(file: string, names: readonly string[]): void {
  // The symbol is set between single quotes, so a drawing may contain neither such a quote nor a
  // line break.
  const lines = names.map(name => `  '${symbol(name)}',\n`).join('');
  writeFileSync(`src/app/ui/icon/${file}.ts`, `// Made by scripts/icons.ts from names.ts.\nexport const SYMBOLS = [\n${lines}];\n`);
}

function symbol(name: string): string {
  // The first folder wins: a drawing of our own replaces the ionicon of the same name.
  const file = [own, ionicons].map(folder => `${folder}/${name}.svg`).find(existsSync);
  if (!file) throw new Error(`No drawing is named "${name}".`);
  const [, attributes = '', drawing = ''] = /<svg([^>]*)>(.*)<\/svg>/s.exec(readFileSync(file, 'utf8')) ?? [];
  // The viewBox stays, as the symbol needs it to scale.
  return `<symbol id="${name}"${attributes.replace(/ (xmlns|class)="[^"]*"/g, '')}>${drawing.trim()}</symbol>`;
}
