// The drawings of the chat's emoji, on a field of 64 by 64, in the order of the app's table.
const INK = '#5b3a12';
/**
 * Faces and hands share these two colours, so a change here alters both.
 */
const SKIN = '#ffcf52';
const EDGE = '#d9952a';

/**
 * The round ends also make dots: the question mark's "v.1" is a line of a tenth of a unit, and
 * shows as a spot as wide as the line.
 */
const line = (d: string, width = 3.4, color = INK): string =>
  `<path d="${d}" fill="none" stroke="${color}" stroke-width="${width}" stroke-linecap="round" stroke-linejoin="round"/>`;
const area = (d: string, color: string): string => `<path d="${d}" fill="${color}"/>`;
/**
 * Without ry it is a circle. With it the spot is stretched, as the eyes are: 3.4 to each side and
 * 4.4 up and down.
 */
const dot = (x: number, y: number, r: number, color = INK, ry = r): string =>
  `<ellipse cx="${x}" cy="${y}" rx="${r}" ry="${ry}" fill="${color}"/>`;
/**
 * SVG applies the last transform first: the drawing is scaled and turned about its own origin,
 * then shifted. So x and y say where the origin lands, whatever the size.
 */
const move = (x: number, y: number, drawing: string, size = 1, turn = 0): string =>
  `<g transform="translate(${x} ${y}) rotate(${turn}) scale(${size})">${drawing}</g>`;

/**
 * These two are drawn around 0, 0 and not on the field of 64, so that they can be placed by their
 * middle. The heart reaches from -10 to 9 in height: at size 2.7 and y 33 it goes from 6 to 57 and
 * fills the field.
 */
const HEART = 'M0 9C-14-1-9-10-4-10q3 0 4 3 1-3 4-3c5 0 10 9-4 19z';
const TEAR = 'M0-7q6 8 0 12-6-4 0-12z';
const heart = (x: number, y: number, size = 1, color = '#e8354f'): string => move(x, y, area(HEART, color), size);
const tear = (x: number, y: number, size = 1): string => move(x, y, area(TEAR, '#4aa8f0'), size);

/**
 * The parts are painted in the order of the list, each over those before it, and keep their places
 * on the whole field. Tears and hands therefore come after eyes and mouth.
 */
const face = (parts: string[], color = SKIN, edge = EDGE): string =>
  `<circle cx="32" cy="32" r="28" fill="${color}" stroke="${edge}" stroke-width="2"/>${parts.join('')}`;

/**
 * Each pair lies evenly about the middle at 32, mostly at 22 and 42. Where an eye has a white, the
 * pupils come after it, or they would be covered.
 */
const eye = {
  dots: dot(22, 27, 3.4, INK, 4.4) + dot(42, 27, 3.4, INK, 4.4),
  happy: line('M16 28q6-8 12 0M36 28q6-8 12 0'),
  shut: line('M16 26q6 6 12 0M36 26q6 6 12 0'),
  flat: line('M16 27h12M36 27h12'),
  tight: line('M17 22l9 5-9 5M47 22l-9 5 9 5'),
  cross: line('M17 22l9 9m0-9l-9 9M38 22l9 9m0-9l-9 9'),
  wink: dot(22, 27, 3.4, INK, 4.4) + line('M36 28q6-6 12 0'),
  wide: dot(21, 27, 7.5, '#fff') + dot(43, 27, 7.5, '#fff') + dot(21, 27, 3) + dot(43, 27, 3),
  aside: dot(21, 27, 6.5, '#fff') + dot(43, 27, 6.5, '#fff') + dot(25, 26, 3) + dot(47, 26, 3),
  hearts: heart(21, 26, 0.95) + heart(43, 26, 0.95),
};
/**
 * Y grows downwards. The angry brows fall from 18 to 24 towards the nose, the sad ones rise from
 * 21 to 16.
 */
const brow = {
  angry: line('M15 18l11 6M49 18l-11 6'),
  sad: line('M15 21l9-5M49 21l-9-5'),
  one: line('M15 19h11M37 15q6-3 11 1'),
};
/**
 * A curve reaches half the height of its control point: the smile starts at 40 with 11 below that,
 * and is lowest at 45.5. A negative value bends it up, which makes the frown.
 */
const mouth = {
  smile: line('M20 40q12 11 24 0'),
  small: line('M25 42q7 5 14 0'),
  laugh: area('M17 37h30q-2 16-15 16T17 37z', INK) + area('M24 49q8-6 16 0-3 4-8 4t-8-4z', '#ef6b6b'),
  teeth: `<path d="M17 37h30q-1 13-15 13T17 37z" fill="#fff" stroke="${INK}" stroke-width="2.4"/>${line('M19 43h26M27 38v11M37 38v11', 1.4)}`,
  grimace: `<rect x="18" y="39" width="28" height="10" rx="4" fill="#fff" stroke="${INK}" stroke-width="2.4"/>${line('M18 44h28M25 39v10M32 39v10M39 39v10', 1.4)}`,
  flat: line('M22 44h20'),
  frown: line('M21 47q11-9 22 0'),
  wave: line('M19 45q4-6 8 0t8 0 8 0'),
  round: dot(32, 45, 5, INK, 6),
  scream: dot(32, 46, 8, INK, 9),
  kiss: line('M30 39q7 1 1 4 7 2 0 5', 3),
  smirk: line('M23 45q11 2 18-6'),
  tongue: line('M19 39q13 8 26 0') + area('M28 43h12v6q-1 7-6 7t-6-7z', '#ef6b6b'),
};
const blush = dot(15, 37, 5, '#f78c6b', 3.4) + dot(49, 37, 5, '#f78c6b', 3.4);
/**
 * The arc has the face's own radius of 28, so the blue follows the forehead. It goes first in a
 * face's list, because after the eyes it would tint them too.
 */
const pale = `<path d="M6 24a28 28 0 0 1 52 0z" fill="#7fb7ea" opacity=".7"/>`;

/** Limbs are thick lines with a darker edge below all of them. */
const limbs = (parts: [d: string, width: number][], folds = ''): string =>
  parts.map(([d, width]) => line(d, width + 4, EDGE)).join('') +
  parts.map(([d, width]) => line(d, width, SKIN)).join('') +
  line(folds, 2, EDGE);

/**
 * A finger 9 wide gets an edge 13 wide, which leaves 2 units on either side. As all the edges lie
 * below all the skin, fingers and palm melt into one shape, and the folds draw the gaps between
 * the fingers again.
 */
const thumb = limbs(
  [
    ['M27 32l4-18', 9],
    ['M28 34h14', 9],
    ['M28 41h15', 9],
    ['M28 48h13', 9],
    ['M24 36v12', 12],
  ],
  'M33 38h10M33 45h10',
);
/**
 * Strokes of the same width can share one path, like the three bent fingers here. The outstretched
 * one points up, and the other directions are made from it by turning.
 */
const point = limbs(
  [
    ['M28 34V12', 9],
    ['M28 36h12M28 43h13M29 50h10', 9],
    ['M24 38v10', 10],
  ],
  'M34 39h8M34 46h8',
);
const fist = limbs(
  [
    ['M21 26v12M29 24v14M37 24v14M45 27v11', 8],
    ['M24 42h18', 18],
    ['M22 40h14', 8],
  ],
  'M25 26v8M33 25v9M41 26v8',
);
const openHand = limbs([
  ['M22 34l-4-14M29 32l-1-19M37 32l2-18M44 35l5-13', 7],
  ['M28 42h9', 20],
  ['M24 46l-12-9', 7],
]);
/**
 * Mirrors first and turns afterwards, both about the middle of the field. For the thumb with 180
 * and -1, its tip at 31, 14 goes to 33, 14 and then to 31, 50: it points down but stays on the
 * same side. With the turn alone it would change sides.
 */
const turned = (drawing: string, turn: number, flip = 1): string =>
  `<g transform="rotate(${turn} 32 32) translate(32 32) scale(${flip} 1) translate(-32 -32)">${drawing}</g>`;
/**
 * The second hand is the first one mirrored: a point x lands at -3 + 0.62x in one and at 67 -
 * 0.62x in the other. These add up to 64, so the pair is even about the middle, and the hands
 * overlap there a little.
 */
const pair = (drawing: string): string => move(-3, 12, drawing, 0.62) + move(67, 12, `<g transform="scale(-1 1)">${drawing}</g>`, 0.62);

const ball = (color: string, edge: string): string =>
  `<circle cx="32" cy="32" r="26" fill="${color}" stroke="${edge}" stroke-width="2.6"/>`;

/**
 * The place in this list is the number in the file's name, counted from 1: index 0 becomes 01.
 * LIKES takes the indexes 51 and 60 from here and the gift "clap" takes 38, so whatever is put in
 * before those changes these pictures too. An addition at the end moves nothing.
 */
export const EMOJI: readonly string[] = [
  face([eye.dots, mouth.smile]),
  face([eye.hearts, mouth.laugh]),
  face([eye.aside, line('M13 21h15M36 21h15'), mouth.flat]),
  face([eye.happy, mouth.small, blush]),
  face([eye.dots, mouth.teeth]),
  face([eye.wink, mouth.kiss, heart(50, 46, 0.9)]),
  face([eye.wink, mouth.smile]),
  face([eye.flat, mouth.frown]),
  face([eye.shut, brow.sad, mouth.frown]),
  face([eye.dots, brow.sad, mouth.frown]),
  face([line('M17 30v20M47 30v20', 7, '#6cbcf5'), eye.shut, mouth.scream]),
  face([eye.dots, mouth.tongue]),
  face([eye.dots, brow.angry, mouth.frown], '#f7825c', '#c84f2d'),
  face([eye.tight, mouth.wave]),
  face([
    eye.dots,
    brow.one,
    mouth.smirk,
    limbs([
      ['M24 58l12-6', 7],
      ['M25 58l-3-9', 6],
    ]),
  ]),
  face([eye.tight, mouth.laugh]),
  face([eye.flat, line('M33 45l18 9', 7, '#fff'), line('M33 45l14 7', 3, '#e8354f'), line('M22 45h10')]),
  face([eye.shut, mouth.kiss, blush, heart(51, 18, 0.8)]),
  face([eye.dots, mouth.flat, tear(50, 18, 1.2)]),
  face([eye.happy, mouth.laugh, tear(11, 36, 1.2), tear(53, 36, 1.2)]),
  face([eye.happy, mouth.laugh]),
  face([eye.dots, brow.sad, mouth.frown, tear(22, 40, 1.1)]),
  face([dot(22, 26, 7.5, '#fff') + dot(22, 26, 3.4), line('M37 22l9 5-9 5'), mouth.tongue]),
  face([pale, eye.wide, mouth.wave]),
  face([eye.dots, mouth.grimace]),
  face([eye.cross, mouth.round]),
  face([eye.aside, mouth.smirk]),
  face([pale, eye.wide, mouth.scream]),
  face([eye.flat, mouth.round, line('M44 8h9l-9 10h9', 3, '#3f7fd0')]),
  face([eye.dots, brow.one, line('M23 46l18-4'), line('M50 8q8-2 7 5-1 3-5 5M52 24v.1', 3.4, '#3f7fd0')]),
  face([eye.shut, mouth.smile, blush]),
  area('M8 20Q4 8 12 3q2 9 12 10zM56 20q4-12-4-17-2 9-12 10z', '#6d3fa6') + face([eye.dots, brow.angry, mouth.smirk], '#a678dd', '#6d3fa6'),
  limbs(
    [
      ['M12 50q16 6 34-4', 15],
      ['M46 45l4-20', 11],
      ['M50 24l-9-3', 12],
    ],
    'M24 43q8-7 15-1',
  ),
  turned(fist, 90) + line('M4 20l7 4M2 33h8M4 46l7-4', 3, '#f2a51c'),
  limbs(
    [
      ['M25 32L17 10M34 31l7-21', 8],
      ['M27 42h11', 20],
      ['M40 36v6', 8],
      ['M23 44h13', 8],
    ],
    'M36 34v8',
  ),
  thumb,
  turned(thumb, 180, -1),
  limbs([
    ['M38 30l4-19M44 33l8-17M47 39l10-11', 6],
    ['M34 44h8', 16],
    ['M33 44q-17 0-16-11t14-8', 6],
  ]),
  turned(openHand, -28) + line('M9 12l5 5M20 4l2 7M5 24l7 1', 3, '#f2a51c'),
  limbs(
    [
      ['M27 52l3-38M37 52l-3-38', 9],
      ['M25 50l-9 8M39 50l9 8', 10],
    ],
    'M32 14v36',
  ) + line('M12 16l5 4M52 16l-5 4', 3, '#f2a51c'),
  turned(point, -90),
  point,
  turned(point, 90, -1),
  turned(point, 180, -1),
  fist,
  pair(openHand),
  turned(pair(openHand), 0) + line('M32 6v6M20 8l2 5M44 8l-2 5', 3, '#f2a51c'),
  heart(32, 33, 2.7) + area('M31 8l5 13-8 8 8 9-5 19 2-19-9-9 8-8z', '#fff'),
  heart(32, 33, 2.7),
  area('M6 31q12-16 20-13 4 1 6 3 2-2 6-3 8-3 20 13-12 18-26 18T6 31z', '#e0354e') + line('M11 31q21 7 42 0', 3.4, '#8f1730'),
  `<rect x="10" y="28" width="44" height="29" rx="3" fill="#e8495b"/><rect x="7" y="19" width="50" height="12" rx="3" fill="#f26d7a"/>` +
    area('M28 19h8v38h-8z', '#ffd45e') +
    line('M32 18q-15 0-13-9t13 8q11-16 13-8t-13 9', 4, '#ffd45e'),
  ball('#fff', '#26303f') +
    area('M32 21l11 8-4 13H25l-4-13z', '#26303f') +
    line('M32 21V8M43 29l12-4M39 42l8 11M25 42l-8 11M21 29L9 25', 2.6, '#26303f'),
  ball('#f08a33', '#8a4312') + line('M32 6v52M6 32h52M13 14q15 18 0 36M51 14q-15 18 0 36', 2.6, '#8a4312'),
  area('M32 5l27 27-27 27L5 32z', '#e0354e') + line('M32 13l19 19-19 19-19-19z', 2, '#ffd45e') + heart(32, 33, 1.2, '#ffd45e'),
  area('M32 5q9 6 5 13 12 2 9 13 12 3 10 14-1 12-15 12H22Q8 57 8 46q0-10 11-12-4-11 8-14 8-5 5-15z', '#95603a') +
    dot(25, 38, 5, '#fff') +
    dot(40, 38, 5, '#fff') +
    dot(26, 38, 2.2) +
    dot(39, 38, 2.2) +
    line('M25 48q7 5 14 0', 3, '#fff'),
  area('M10 8l16 7-12 13zM54 8l-16 7 12 13z', '#f08ba2') +
    face(
      [eye.dots, `<ellipse cx="32" cy="42" rx="11" ry="8.5" fill="#f08ba2"/>`, dot(28, 42, 2, '#a8445f', 3) + dot(36, 42, 2, '#a8445f', 3)],
      '#f9b3c2',
      '#dd7690',
    ),
  face(
    [eye.dots, dot(32, 44, 13, '#fff', 11), dot(32, 38, 5, INK, 3.6), line('M32 41v4q-4 5-8 1M32 45q4 5 8 1', 2.4)],
    '#dba163',
    '#a56f38',
  ) + area('M12 9Q0 14 4 36q9 1 12-12zM52 9q12 5 8 27-9 1-12-12z', '#8a5529'),
  area('M14 18Q2 16 4 4q5 8 16 8zM50 18q12-2 10-14-5 8-16 8z', '#e9dcc0') +
    face(
      [eye.dots, `<ellipse cx="32" cy="46" rx="16" ry="10" fill="#f3c6ae"/>`, dot(26, 45, 2.4) + dot(38, 45, 2.4)],
      '#a9714b',
      '#7a4b2c',
    ),
  area('M34 4q3 12 12 20 9 9 8 19-2 17-22 17T10 43q0-9 7-16 1 6 6 8-2-18 11-31z', '#f26a2e') +
    area('M33 29q1 7 6 11 5 5 4 10-2 8-11 8t-11-9q0-6 5-10 1 3 3 4-1-8 4-14z', '#ffc94a'),
  `<rect x="42" y="24" width="15" height="23" rx="7" fill="none" stroke="#d9952a" stroke-width="5"/><rect x="10" y="16" width="36" height="43" rx="5" fill="#f8b62c" stroke="#d9952a" stroke-width="2"/>` +
    line('M20 30v20M28 30v20M36 30v20', 3, '#ffdf8a') +
    dot(16, 16, 8, '#fff') +
    dot(28, 12, 9, '#fff') +
    dot(40, 16, 8, '#fff') +
    area('M9 16h38v6H9z', '#fff'),
  area('M32 4l8.6 18 19.4 2.600-14.200 13.600 3.500 19.600L32 48.400 14.700 57.800l3.500-19.600L4 24.600 23.400 22z', '#ffc531'),
];

/**
 * The cross is painted after the key, whose left side runs to a point at 4, 32.
 */
export const BACKSPACE = area('M20 12h34q5 0 5 5v30q0 5-5 5H20L4 32z', '#5f687d') + line('M30 25l14 14M44 25L30 39', 4, '#fff');

/**
 * The order gives the files like01 to like04: heart, thumb, star and the white ball. The last two
 * are taken by index, and an index beyond the list falls back without an error, so a shifted list
 * is noticed only in the pictures.
 */
export const LIKES: readonly string[] = [heart(32, 33, 2.6), thumb, EMOJI[60] ?? '', EMOJI[51] ?? ''];

/**
 * At 0.72 the thumb's field is 46 units wide and reaches from 9 to 55, which puts it in the middle
 * of the disc.
 */
export const LIKE_BUTTON = `<circle cx="32" cy="32" r="31" fill="#26348c"/>${move(9, 8, thumb, 0.72)}`;
