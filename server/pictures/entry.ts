import { readFileSync } from 'node:fs';

import { svg } from './svg.ts';

const DRAWINGS = new URL('../../node_modules/ionicons/dist/svg/', import.meta.url);

/** A way into a part of the app: the ionicon of this name in a round field. */
export function entry(name: string): string {
  const drawing = /^[a-z-]+$/.test(name) ? readFileSync(new URL(`${name}.svg`, DRAWINGS), 'utf8').replace(/^<svg[^>]*>|<\/svg>$/g, '') : '';
  const field = '<rect width="80" height="80" rx="28" fill="#eceefa"/>';
  return svg(80, 80, `${field}<g transform="translate(20 20) scale(.078)" color="#26348c" fill="#26348c">${drawing}</g>`);
}
