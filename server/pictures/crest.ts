/*
 * Draws a club's crest of 48 by 57 as SVG text. The id seeds a Random that picks the shield's
 * outline, a pair of colours and a charge, the figure on the field. Charges are functions that
 * paint across the box without regard to the outline; crest cuts them to shape with a clip path
 * and then draws the white border over the cut.
 */
import { Random } from '../world/random.ts';
import { star, svg } from './svg.ts';

/**
 * The first outline is listed twice and so holds two of the four entries.
 */
const SHIELDS = [
  'M24 2 44 8v22c0 13-9 20-20 25C13 50 4 43 4 30V8z',
  'M24 2 44 8v22c0 13-9 20-20 25C13 50 4 43 4 30V8z',
  'M5 5h38v26c0 12-8 19-19 24C13 50 5 43 5 31z',
  'M24 3c5 4 12 5.500 20 4.500V30c0 13-9 20-20 25C13 50 4 43 4 30V7.500C12 8.500 19 7 24 3z',
];

/**
 * Field first, charge second; crest may swap them, so both must work in either role.
 */
const COLOURS: [string, string][] = [
  ['#c8202f', '#f4f4f4'],
  ['#1f5fbf', '#ffffff'],
  ['#1f5fbf', '#ffc233'],
  ['#0f7a4a', '#f4f4f4'],
  ['#1d2230', '#f4f4f4'],
  ['#16255c', '#8cc4ec'],
  ['#5aa4de', '#ffffff'],
  ['#7a1f3d', '#8cc4ec'],
  ['#7a1f3d', '#ffc233'],
  ['#e8661b', '#1d2230'],
  ['#ffc233', '#1d2230'],
  ['#5b2c83', '#f4f4f4'],
  ['#c8202f', '#1d2230'],
  ['#24408f', '#c8202f'],
  ['#0f7a4a', '#ffc233'],
  ['#c8202f', '#ffc233'],
  ['#0b7f86', '#f4f4f4'],
  ['#16255c', '#e8661b'],
];

/** What lies on the field of the first colour, drawn in the second. */
const CHARGES: ((colour: string, field: string) => string)[] = [
  colour => path('M24 0h24v57H24z', colour),
  colour => path('M10 0h5v57h-5zM21.500 0h5v57h-5zM33 0h5v57h-5z', colour),
  colour => path('M0 20h48v12H0z', colour),
  colour => path('M0 14v14l48 17V31z', colour),
  colour => path('M48 14v14L0 45V31z', colour),
  colour => path('M0 36 24 19l24 17v11L24 30 0 47z', colour),
  colour => path('M0 17l24 15 24-15v11L24 43 0 28z', colour),
  colour => path('M24 0h24v28H24zM0 28h24v29H0z', colour),
  colour => path('M19 0h10v57H19z', colour),
  colour => path('M20 0h8v21h20v8H28v28h-8V29H0v-8h20z', colour),
  colour => path('M0 12h48v7H0zM0 26h48v7H0zM0 40h48v7H0z', colour),
  colour => path('M0 0h48v57z', colour),
  (colour, field) => path('M0 0h48v19H0z', colour) + star(13, 12.5, 4, field) + star(24, 12.5, 4, field) + star(35, 12.5, 4, field),
  colour => star(24, 28, 13, colour),
  (colour, field) => path('M0 0h48v20H0z', colour) + ball(24, 34, 9, colour, field),
  (colour, field) => path('M0 32h48v25H0z', colour) + star(24, 21, 8, colour) + path('M0 38h48v3H0zM0 45h48v3H0z', field),
];

/** A club's crest. Every id has one, always the same. */
export function crest(id: string): string {
  const random = new Random(`crest ${id}`);
  const shield = random.pick(SHIELDS);
  const pair = random.pick(COLOURS);
  // About one crest in four swaps its pair, which gives clubs on the same pair another look.
  const [field, colour] = random.chance(0.25) ? [pair[1], pair[0]] : pair;
  const charge = random.pick(CHARGES)(colour, field);
  // The white rim stands out on night surfaces, the thin shade around it on white ones.
  const rim = `<path d="${shield}" fill="none" stroke="#10172b" stroke-opacity=".28" stroke-width="3.800"/>`;
  // Strokes lie half outside the outline: the shade reaches 1.9 out and the white rim 1.25, so
  // 0.65 of shade stays visible. The field covers the shade's inner half, so the shade has to come
  // first.
  return svg(
    48,
    57,
    `<clipPath id="s"><path d="${shield}"/></clipPath>${rim}<g clip-path="url(#s)">${path('M0 0h48v57H0z', field)}${charge}</g>` +
      `<path d="${shield}" fill="none" stroke="#fff" stroke-width="2.500"/>`,
    2,
  );
}

function path(d: string, fill: string): string {
  return `<path d="${d}" fill="${fill}"/>`;
}

function ball(x: number, y: number, radius: number, fill: string, lines: string): string {
  // Seams run from the centre to the edge, the first straight up: for a ball at 24, 34 with radius
  // 9 it ends at 24, 25. The dot drawn after them hides where they meet.
  const seams = [0, 1, 2, 3, 4].map(i => {
    const angle = (i * 2 * Math.PI) / 5 - Math.PI / 2;
    return `M${x} ${y}L${(x + radius * Math.cos(angle)).toFixed(1)} ${(y + radius * Math.sin(angle)).toFixed(1)}`;
  });
  return (
    `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/><path d="${seams.join('')}" stroke="${lines}" stroke-width="1.500"/>` +
    `<circle cx="${x}" cy="${y}" r="${radius * 0.38}" fill="${lines}"/>`
  );
}
