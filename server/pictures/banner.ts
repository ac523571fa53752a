/*
 * Draws a banner of 686 by 240 with a name on the left and a ball in a pitch's centre circle on
 * the right. The name seeds the colours and the ball's place, is wrapped into one or two lines and
 * sets the size of the type. Names holding 篮球 get a basketball, others a football.
 */
import { Random } from '../world/random.ts';
import { svg, text } from './svg.ts';

/** Night, its lighter tone, and what stands on it. */
const SCENES = [
  ['#0e1640', '#26348c', '#ffd67a'],
  ['#06331f', '#0c6b41', '#ffffff'],
  ['#4a0d1a', '#a51a2f', '#ffffff'],
  ['#0b2b4d', '#2367cf', '#ffffff'],
  ['#2d1745', '#5b2c83', '#ffd67a'],
] as const;

const WIDTH = 686;
const HEIGHT = 240;
/**
 * Width left for a line: from x 40 it ends at 430, short of the ring, whose left edge is at 442
 * when spot is 520.
 */
const ROOM = 390;

/** A wide picture that says its own name. */
export function banner(name: string): string {
  const random = new Random(`banner ${name}`);
  const [night, light, ink] = random.pick(SCENES);
  const spot = random.int(520, 560);
  const lines = wrap(name.trim());
  // Six Chinese signs would fit at 65 and are held to 56; twelve get 32. The 1 keeps an empty name
  // from dividing by zero.
  const size = lines.length > 1 ? 36 : Math.min(56, Math.floor(ROOM / Math.max(1, widthOf(lines[0] ?? ''))));
  // Baseline of the first line, set so that the block is centred on 120: two lines of 36 stand at
  // 109.6 and 156.4.
  const top = HEIGHT / 2 + size * 0.36 - ((lines.length - 1) * size * 1.3) / 2;
  const words = lines.map((line, i) => `<tspan x="40" y="${(top + i * size * 1.3).toFixed(1)}">${text(line)}</tspan>`).join('');
  return svg(
    WIDTH,
    HEIGHT,
    `<path d="M0 0h${WIDTH}v${HEIGHT}H0z" fill="${night}"/><path d="M${spot - 150} 0h${WIDTH}v${HEIGHT}H${spot - 60}z" fill="${light}"/>` +
      `<g fill="none" stroke="#fff" stroke-opacity=".32" stroke-width="3"><circle cx="${spot}" cy="120" r="78"/>` +
      `<path d="M${spot} 0v42M${spot} 198v42M${WIDTH} 48h-44v144h44"/></g>${name.includes('篮球') ? basketball(spot) : ball(spot)}` +
      `<text font-family="-apple-system,'PingFang SC','Noto Sans SC','Noto Sans CJK SC',sans-serif" font-weight="700" font-size="${size}" fill="${ink}">${words}</text>`,
  );
}

function ball(x: number): string {
  const corner = (i: number, reach: number): string => {
    const angle = (i * 2 * Math.PI) / 5 - Math.PI / 2;
    return `${(x + reach * Math.cos(angle)).toFixed(1)} ${(120 + reach * Math.sin(angle)).toFixed(1)}`;
  };
  const five = [0, 1, 2, 3, 4];
  return (
    `<circle cx="${x}" cy="120" r="46" fill="#fff"/><g fill="#10172b"><path d="M${five.map(i => corner(i, 17)).join('L')}z"/></g>` +
    `<path d="${five.map(i => `M${corner(i, 17)}L${corner(i, 46)}`).join('')}" stroke="#10172b" stroke-width="4"/>` +
    `<circle cx="${x}" cy="120" r="44" fill="none" stroke="#10172b" stroke-width="4"/>`
  );
}

const basketball = (x: number): string =>
  `<g fill="#e8762c" stroke="#10172b" stroke-width="4"><circle cx="${x}" cy="120" r="44"/>` +
  `<path d="M${x - 44} 120h88M${x} 76v88M${x - 32} 90q32 30 0 60M${x + 32} 90q-32 30 0 60" fill="none"/></g>`;

/** In widths of a Chinese sign; others take a little more than half of one. */
function widthOf(line: string): number {
  return Array.from(line).reduce((sum, sign) => sum + (sign.charCodeAt(0) > 255 ? 1 : 0.6), 0);
}

/** One line when it fits in good size, else two; what is longer still ends in dots. */
function wrap(name: string): string[] {
  if (widthOf(name) <= 12) return [name];
  // Thirteen Chinese signs become ten and three; from twenty-one on, the second line ends in dots.
  const [first, rest] = cut(name);
  const [second, more] = cut(rest);
  return [first, more ? `${second}…` : second];
}

function cut(line: string): [string, string] {
  const signs = Array.from(line);
  let end = 0;
  for (let width = 0; end < signs.length; end++) {
    width += widthOf(signs[end] ?? '');
    // Leaves end at the sign that no longer fits, which then begins the rest.
    if (width > 10) break;
  }
  return [signs.slice(0, end).join(''), signs.slice(end).join('')];
}
