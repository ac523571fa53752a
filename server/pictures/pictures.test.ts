// @vitest-environment jsdom
import { expect, test } from 'vitest';

import { drawPicture } from './pictures.ts';

/**
 * Markup that would break out of text or attributes, signs XML forbids, a path that climbs,
 * nothing at all, and 120 signs in a row.
 */
const HOSTILE = ['"><script>alert(1)</script>', "'&amp;<b>", ']]>\u0000\u0008\ud800\uffff', '../..', '', '世界杯'.repeat(40)];

test.each(['avatar', 'banner', 'code', 'crest', 'heading', 'highlight', 'league', 'scene', 'still', 'tile'])(
  'every id has a well-formed %s',
  kind => {
    for (const id of HOSTILE) {
      // The parser throws nothing: it answers with an error page.
      const { documentElement } = new DOMParser().parseFromString(drawPicture(kind, id) ?? '', 'image/svg+xml');
      expect(documentElement.tagName, id).toBe('svg');
      // Finds injected elements, and an error noted inside an svg root.
      expect(documentElement.querySelector('script, b, parsererror'), id).toBeNull();
    }
  },
);
