// The drawings of the chat's gifts, on a field of 64 by 64, by their code.
import { EMOJI } from './emoji.ts';

/**
 * Unlike the emoji's helper of the same name, this one has no usual width or colour: every call
 * names both.
 */
const line = (d: string, width: number, color: string): string =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const area = (d: string, color: string): string => `<path d="${d}" fill="${color}"/>`;
/**
 * The golden gifts share three tones: this one for the body, DEEP for holes, studs, handles and
 * bases, LIGHT for the sheen that is painted last.
 */
const GOLD = '#f5b82e';
const DEEP = '#b97a10';
const LIGHT = '#ffe08a';

/**
 * Each key becomes two file names, as in flower.png and flower_sprite.png. The values have no svg
 * element around them, because the strip sets the same drawing twenty times into one; an id in a
 * drawing would be there twenty times as well. Later shapes cover earlier ones: the rocket's
 * flames start at 46 and vanish under the hull, which ends at 47, and the stone hides the top of
 * the ring. The flower's petals are one ellipse turned about 32, 25 in steps of 72 degrees. "clap"
 * follows whatever stands at index 38 of the emoji.
 */
export const GIFTS: Readonly<Record<string, string>> = {
  flower:
    line('M32 34q3 14-2 26', 4, '#2f9150') +
    area('M31 50q12-12 19-5-7 10-19 5z', '#3bab61') +
    ['0', '72', '144', '216', '288']
      .map(turn => `<ellipse cx="32" cy="13" rx="9" ry="11" fill="#ef5f7c" transform="rotate(${turn} 32 25)"/>`)
      .join('') +
    `<circle cx="32" cy="25" r="6.500" fill="${GOLD}"/>`,
  clap: EMOJI[38] ?? '',
  horn:
    area('M12 26l32-17v42L12 38z', '#e8495b') +
    area('M44 9q13 6 13 21T44 51z', '#f58a96') +
    `<rect x="5" y="25" width="10" height="14" rx="3" fill="#26348c"/>` +
    line('M20 41l4 14h7l-3-11', 4, '#26348c'),
  whistle:
    `<circle cx="25" cy="37" r="18" fill="${GOLD}"/>` +
    area('M25 19h34v12H43l-8 9z', GOLD) +
    `<circle cx="25" cy="37" r="8" fill="${DEEP}"/>` +
    line('M32 19v-6M44 12l3-6M52 13l5-4', 3, DEEP) +
    line('M28 24h27', 2, LIGHT),
  boot:
    area('M8 14l18-4q3 11 12 17l16 7q6 3 5 13H12Q7 32 8 14z', GOLD) +
    line('M30 22l-6 4M36 28l-5 5M43 32l-4 5', 3, '#fff') +
    line('M14 47v6M26 47v6M40 47v6M52 47v6', 5, DEEP) +
    line('M14 18q0 10 4 20', 2.5, LIGHT),
  glove:
    line('M20 30V14M29 28V9M38 28V10M46 31V16', 9, GOLD) +
    area('M15 28h36v16q0 8-6 10H22q-7-3-7-11z', GOLD) +
    line('M17 43L7 32', 9, GOLD) +
    `<rect x="20" y="50" width="26" height="9" rx="2" fill="${DEEP}"/>` +
    line('M22 36h22', 2.5, LIGHT),
  cup:
    line('M17 14H8q0 16 13 17M47 14h9q0 16-13 17', 4, DEEP) +
    area('M15 7h34q1 29-13 32v9h-8v-9Q14 36 15 7z', GOLD) +
    area('M20 48h24l3 10H17z', DEEP) +
    line('M22 13q0 13 5 19', 3, LIGHT),
  rocket:
    area('M24 46h16l-8 16z', '#f58a2e') +
    area('M28 46h8l-4 9z', '#ffd45e') +
    area('M19 32L8 46l12 2zM45 32l11 14-12 2z', '#e8495b') +
    area('M32 2q16 15 13 45H19Q16 17 32 2z', '#eef1f8') +
    area('M32 2q8 7 11 17H21Q24 9 32 2z', '#e8495b') +
    '<circle cx="32" cy="29" r="6" fill="#3f7fd0" stroke="#26348c" stroke-width="2"/>',
  hoop:
    '<rect x="9" y="4" width="46" height="32" rx="3" fill="#fff" stroke="#26348c" stroke-width="3"/><rect x="23" y="15" width="18" height="13" fill="none" stroke="#e8495b" stroke-width="2.600"/>' +
    line('M17 37l6 22M27 37l3 22M37 37l-3 22M47 37l-6 22M19 46h26M22 54h20', 2, '#8b95ab') +
    line('M15 36h34', 5, '#f26a2e'),
  sneaker:
    area('M7 22q6 5 13 0l5-6q7 12 17 15l13 4q5 2 4 10H7z', '#e8495b') +
    area('M5 44h54v5q0 4-5 4H10q-5 0-5-5z', '#eef1f8') +
    line('M27 23l-5 4M32 28l-5 4M39 31l-4 5', 2.6, '#fff') +
    line('M10 38q14 0 22-3', 3, '#fff'),
  ring:
    `<circle cx="32" cy="41" r="17" fill="none" stroke="${GOLD}" stroke-width="7"/>` +
    area('M18 15l7-9h14l7 9-14 15z', '#7cc4f5') +
    area('M25 6l7 24 7-24z', '#b9e2ff') +
    line('M18 15h28', 1.6, '#fff') +
    line('M20 47q4 8 12 9', 2, LIGHT),
};

/**
 * A whole svg with a field of its own, twice as wide as high, so it is drawn without the wrapper
 * for square pictures. At 56 by 28 pixels one unit is one pixel.
 */
export const VIP_MARK =
  '<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 56 28"><rect width="56" height="28" rx="8" fill="#f5b82e"/>' +
  '<path d="M10 8l5 13 5-13M27 8v13M35 21V8h6q5 0 5 4t-5 4h-6" fill="none" stroke="#2e1f00" stroke-width="3.400" stroke-linecap="round" stroke-linejoin="round"/></svg>';
