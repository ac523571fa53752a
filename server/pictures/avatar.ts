/*
 * Draws a flat person of 40 by 40 as SVG text, built from an id alone. The id seeds one Random,
 * from which colours, hair, beard, hat, glasses and clothing detail are drawn in turn. The parts
 * are strings of paths in shared coordinates, with the head's centre at 20, 17.5, and the last
 * step stacks them from back to front.
 */
import { Random } from '../world/random.ts';
import { svg } from './svg.ts';

const SKINS = ['#f0c6a4', '#e9b994', '#dca57f', '#f4d2b4', '#c98d66'];
const HAIRS = ['#2b2a35', '#2b2a35', '#1d1b22', '#4a2c1d', '#6b4630', '#8d9099'];
/** Background, clothes, and a darker tone of these. */
const CLOTHES = [
  ['#d9ddf3', '#3d4a9e', '#2b367c'],
  ['#cfe0d6', '#1f5c46', '#153f31'],
  ['#f4ddc9', '#b4432f', '#8a2f1f'],
  ['#d5e6f2', '#2e6f9e', '#1f5175'],
  ['#f5e6bf', '#b5801a', '#875d0d'],
  ['#e8dced', '#6d4385', '#4e2e62'],
  ['#dfe3ea', '#48526a', '#323a4e'],
  ['#f3d9dc', '#a8324a', '#7c2034'],
  ['#d3ebe8', '#1b7f7c', '#0f5d5a'],
] as const;

/** Hair that falls behind the neck; the front follows with the short cuts. */
const LONG = 'M11.200 18c-1-8 3.300-11.800 8.800-11.800S29.800 10 28.800 18l1.200 13h-20z';
const BOB = 'M11.300 18c-1-8 3.200-11.500 8.700-11.500S29.700 10 28.700 18l.3 6.500c-3 1.500-15 1.500-18 0z';
const CUTS = [
  'M12 18c-1-8 3-11.500 8-11.500S29 10 28 18c-1-4-3-6-8-6s-7 2-8 6z',
  'M12.300 17c-.8-7 3-10 7.700-10s8.500 3 7.700 10c-2-1.500-2.500-4-3.700-5-3 1.500-8 1-9 1.500-1 .8-1.500 2-2.700 3.500z',
  'M12.500 17C11.700 10 15 7.300 20 7.300s8.300 2.700 7.500 9.700c-.7-2.800-1.700-4.200-3-5-3 .7-6.800.7-9.800 0-1.300.8-2.300 2.200-3 5z',
  'M11.800 17.500C10 9 14.500 5.500 20.500 6c6-.3 9 4 7.700 11.500-.8-3-2-4.700-3.500-5.500-4 2.200-8.500 2-11 1.300-.8 1-1.500 2.500-1.900 4.200z',
  'M12 17c0-2 .2-3.500 1-5 0-3 2-4.500 3.500-4 1-1.800 3.500-2 4.700-.8 1.800-.8 4 .2 4.300 1.800 1.800.4 2.800 2.500 2 4 .5 1.300.6 2.500.5 4-1-1.800-1.800-3.500-3.500-4.200-2 .8-3.500.2-4.500-.4-1.500 1-3.500 1-4.600.3-1.400.8-2.700 2.300-3.400 4.300z',
];
const PARTED = 'M12 18.500C11 10 14.500 7 20 7s9 3 8 11.500c-1.500-1.500-3.500-4-4.500-6.800-2 3-7 5.300-11.500 6.800z';

/** A person, drawn flat. Every id has a face, always the same; one that ends in "-w" is a woman's. */
export function avatar(id: string): string {
  // The word before the id keeps this seed apart from a crest's or a league's for the same id. The
  // draws below share one sequence, so adding, dropping or moving one changes faces that exist.
  const random = new Random(`avatar ${id}`);
  const [back, cloth, dark] = random.pick(CLOTHES);
  const skin = random.pick(SKINS);
  const hair = random.pick(HAIRS);
  const fill = (d: string, colour: string): string => `<path d="${d}" fill="${colour}"/>`;

  const isWoman = id.endsWith('-w');
  // About one woman in five still gets a short cut, and about one in three of the others long
  // hair.
  const long = random.chance(isWoman ? 0.8 : 0.35);
  const behind = long ? fill(random.pick([LONG, BOB]), hair) : '';
  const head = fill('M16.500 23h7v6.500a3.500 3.500 0 0 1-7 0z', skin) + `<circle cx="20" cy="17.500" r="7.500" fill="${skin}"/>`;
  // The chance comes last in the condition, so no draw is spent on women or on long hair. The
  // shape spans 12.6 to 27.4, just inside the head's 12.5 to 27.5.
  const beard =
    !long && !isWoman && random.chance(0.2)
      ? fill('M12.600 18c1 2.500 3 3 7.400 3s6.400-.5 7.400-3c.6 5-2.900 8-7.400 8s-8-3-7.400-8z', hair)
      : '';

  const cap =
    fill('M11.800 16c0-6 3.700-8.700 8.200-8.700s8.200 2.700 8.200 8.700z', cloth) +
    fill('M12 16h18.500c1 0 1.500 1.800 0 1.800H12z', dark);
  const woolHat =
    fill('M11.800 14.500c0-5.500 3.700-8 8.200-8s8.200 2.500 8.200 8z', cloth) + fill('M11.300 13h17.400v3.300H11.300z', dark);
  const cut = fill(long ? random.pick([PARTED, CUTS[0] ?? PARTED]) : random.pick(CUTS), hair);
  // A hat takes the place of the front hair, while long hair still shows behind the neck. The cut
  // above uses its draw even when a hat hides it.
  const top = random.chance(0.22) ? random.pick([cap, woolHat]) : cut;

  const round = '<circle cx="16.800" cy="18" r="2.400"/><circle cx="23.200" cy="18" r="2.400"/><path d="M19.200 18h1.600"/>';
  const square =
    '<rect x="14.200" y="16.200" width="4.800" height="3.600" rx=".8"/><rect x="21" y="16.200" width="4.800" height="3.600" rx=".8"/><path d="M19 17.500h2"/>';
  const glasses = random.chance(0.35) ? `<g fill="none" stroke="#2b2a35" stroke-width="1.100">${random.pick([round, square])}</g>` : '';

  const scarf = fill('M11 29.500h18v4H11z', '#f6f1e8') + fill('M14 29.500h3v4h-3zM21 29.500h3v4h-3z', cloth);
  const collar = fill('M14.500 29 20 35l5.500-6 1.700 1.200L20 39l-7.200-8.800z', '#f6f1e8');
  const stripes = fill('M9 33.500h22v2H9zM6 37.500h28v2H6z', '#f6f1e8');
  const zip = fill('M15 28.800h10v2.200H15zM19.500 31h1v9h-1z', dark);
  // Two of the six entries are empty, for plain clothes.
  const detail = random.pick(['', scarf, collar, stripes, zip, '']);

  // Runs down to 42, past the edge at 40, so that no background shows below.
  const body = fill('M5 42c0-9 6.500-13.500 15-13.500S35 33 35 42z', cloth);
  return svg(40, 40, fill('M0 0h40v40H0z', back) + behind + body + head + detail + beard + top + glasses, 4);
}
