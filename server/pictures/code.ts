import { Random } from '../world/random.ts';
import { svg } from './svg.ts';

const SIDE = 25;

/** Looks like the code of a contact and leads nowhere: the sample contact has no account to add. */
export function code(id: string): string {
  const random = new Random(`code ${id}`);
  const cells: string[] = [];
  for (let y = 0; y < SIDE; y++) {
    for (let x = 0; x < SIDE; x++) if (random.chance(0.5) && !isCorner(x, y)) cells.push(`M${x + 2} ${y + 2}h1v1h-1z`);
  }
  const corners = [
    [2, 2],
    [20, 2],
    [2, 20],
  ].map(([x, y]) => `M${x} ${y}h7v7h-7zm1 1v5h5v-5zm1 1h3v3h-3z`);
  return svg(
    SIDE + 4,
    SIDE + 4,
    `<path d="M0 0h29v29H0z" fill="#fff"/><path fill-rule="evenodd" shape-rendering="crispEdges" d="${corners.join('')}${cells.join('')}" fill="#10172b"/>`,
    12,
  );
}

function isCorner(x: number, y: number): boolean {
  return (x < 8 && y < 8) || (x > 16 && y < 8) || (x < 8 && y > 16);
}
