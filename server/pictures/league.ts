/*
 * Draws a round badge of 48 by 48 as SVG text: a filled disc, a thin ring and a sign in the
 * middle. The id seeds the picks of field, ring and sign, so the same id keeps its badge while the
 * tables and the order of picks stay unchanged.
 */
import { Random } from '../world/random.ts';
import { star, svg } from './svg.ts';

const COLOURS = ['#26348c', '#067a45', '#c8202f', '#16255c', '#5b2c83', '#0b7f86', '#b4500a', '#1f5fbf', '#7a1f3d', '#323a4e'];
/**
 * White is listed twice and so holds two of the four entries.
 */
const RINGS = ['#ffc233', '#ffffff', '#8cc4ec', '#ffffff'];

/**
 * Signs are drawn around the centre at 24, 24 and have to stay within the ring's radius of 19.5.
 */
const SIGNS: ((colour: string) => string)[] = [
  // a cup
  colour =>
    `<path d="M17 13h14v8c0 5-3 8-7 8s-7-3-7-8zM22.700 28h2.600v5h-2.600zM18.500 33h11v2.600h-11z" fill="${colour}"/>` +
    `<path d="M17 15.500h-4c0 5 1.500 7.500 5 8M31 15.500h4c0 5-1.500 7.500-5 8" fill="none" stroke="${colour}" stroke-width="1.800"/>`,
  // a star above two arcs
  colour =>
    star(24, 20, 8.5, colour) +
    `<path d="M13 29c6 4.500 16 4.500 22 0M16.500 33.500c4.500 2.600 10.500 2.600 15 0" fill="none" stroke="${colour}" stroke-width="2"/>`,
  // a crown
  colour => `<path d="M13 17l6 5.500L24 14l5 8.500 6-5.500-2.500 13h-17zM15.500 32h17v2.600h-17z" fill="${colour}"/>`,
  // the centre circle of a pitch
  colour =>
    `<g fill="none" stroke="${colour}" stroke-width="2"><circle cx="24" cy="24" r="6.500"/><path d="M24 9v30M9 18.500h4.500v11H9M39 18.500h-4.500v11H39"/></g>` +
    `<circle cx="24" cy="24" r="2" fill="${colour}"/>`,
  // three stars
  colour => star(24, 17, 6, colour) + star(16.5, 29, 6, colour) + star(31.5, 29, 6, colour),
  // a peak
  colour => `<path d="M11 33l8.500-15 4.500 7 3.500-5L37 33z" fill="${colour}"/>` + star(30.5, 14.5, 3.5, colour),
];

/** The round badge of a league or a cup. */
export function league(id: string): string {
  const random = new Random(`league ${id}`);
  const field = random.pick(COLOURS);
  const ring = random.pick(RINGS);
  // The sign takes the ring's colour, which is light against the darker fields.
  const sign = random.pick(SIGNS)(ring);
  return svg(
    48,
    48,
    `<circle cx="24" cy="24" r="23" fill="${field}"/><circle cx="24" cy="24" r="19.500" fill="none" stroke="${ring}" stroke-opacity=".7"/>${sign}`,
    2,
  );
}
