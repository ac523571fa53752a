// Draws the app's icon sprite from the list in src/app/ui/icon/names.ts: node scripts/icons.ts
import { existsSync, readFileSync, writeFileSync } from 'node:fs';

import { ICONS } from '../src/app/ui/icon/names.ts';

const own = 'src/app/ui/icon/drawings';
const ionicons = 'node_modules/ionicons/dist/svg';

const symbols = ICONS.map(name => {
  const file = [own, ionicons].map(folder => `${folder}/${name}.svg`).find(existsSync);
  if (!file) throw new Error(`No drawing is named "${name}".`);
  const [, attributes = '', drawing = ''] = /<svg([^>]*)>(.*)<\/svg>/s.exec(readFileSync(file, 'utf8')) ?? [];
  return `<symbol id="${name}"${attributes.replace(/ (xmlns|class)="[^"]*"/g, '')}>${drawing.trim()}</symbol>`;
});

const lines = symbols.map(symbol => `  '${symbol}',\n`).join('');
writeFileSync('src/app/ui/icon/sprite.ts', `// Made by scripts/icons.ts from names.ts.\nexport const SYMBOLS = [\n${lines}];\n`);
