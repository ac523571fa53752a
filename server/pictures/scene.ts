/*
 * Draws the SVG for a scene from its id alone: the id seeds a Random, its first letter settles the
 * sport, and one of six painters is picked and given both. A painter returns markup as a string,
 * put together with small shared helpers, and `svg` wraps it as a file. Markup that comes later
 * covers what came before, so the order in which a painter joins its parts matters.
 */
import { Random } from '../world/random.ts';
import { svg } from './svg.ts';

/**
 * The painters write many positions as plain numbers for a canvas of 480 by 270, so other values
 * here would resize the frame and `fill` but not what is drawn inside.
 */
const [WIDTH, HEIGHT] = [480, 270];
/**
 * The order counts: `shirts` takes one side from places 0 to 3 and the other from 4 to 7. `shirt`
 * also compares with the two light colours by their exact text, to put dark numbers on them.
 */
const SHIRTS = ['#d01f38', '#2367cf', '#f6f1e8', '#ffc233', '#10172b', '#b4500a', '#0a7d47', '#7a3fa0'];
const SKIES = [
  ['#0b1030', '#26348c'],
  ['#2d1745', '#d0613b'],
  ['#12435e', '#7fb6d6'],
  ['#0d2b2a', '#2f7d6d'],
] as const;

type Draw = (random: Random, isBasketball: boolean) => string;

/** A picture for what is written or filmed about a match, each another one. Ids of basketball begin with "b". */
export function scene(id: string): string {
  const random = new Random(`scene ${id}`);
  // `sceneUrl` puts "b" before the id for sport 2 and "f" for the rest; an id with neither letter
  // is drawn as football.
  const isBasketball = id.startsWith('b');
  return svg(WIDTH, HEIGHT, random.pick([stadium, board, shirts, ball, lockers, flagOrHoop])(random, isBasketball));
}

const fill = (colour: string): string => `<path d="M0 0h${WIDTH}v${HEIGHT}H0z" fill="${colour}"/>`;
const many = (count: number, draw: (place: number) => string): string => Array.from({ length: count }, (_, place) => draw(place)).join('');
/**
 * The gradient has the fixed id `s`, so there is room for one sky per picture. With `x2` 0 and
 * `y2` 1 it runs straight down from `top` to `foot`.
 */
const sky = ([top, foot]: readonly [string, string]): string =>
  `<defs><linearGradient id="s" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${foot}"/></linearGradient></defs>${fill('url(#s)')}`;
const floor = (isBasketball: boolean): string => (isBasketball ? '#c98a4b' : '#0c8a50');

/** The full stands before the match. */
const stadium: Draw = (random, isBasketball) => {
  const own = [random.pick(SHIRTS), random.pick(SHIRTS)];
  // Five rows of 30 seats. Place 47 is row 1, seat 17: that is past seat 15, so it can get the
  // second colour, and its centre is at x 8 + 272 + 8 = 288, y 96 + 17 = 113.
  const crowd = many(150, place => {
    const row = Math.floor(place / 30);
    const colour = random.chance(0.7) ? (own[Number(place % 30 > 15)] ?? '') : '#fff9';
    return `<circle cx="${8 + (place % 30) * 16 + (row % 2) * 8}" cy="${96 + row * 17}" r="6" fill="${colour}"/>`;
  });
  const lamp = (x: number): string =>
    `<path d="M${x} 90V30" stroke="#fff6" stroke-width="4"/><rect x="${x - 26}" y="14" width="52" height="20" rx="4" fill="#fffbe0"/><path d="M${x - 26} 34L${x - 90} 190H${x + 90}L${x + 26} 34z" fill="#fffbe0" opacity=".1"/>`;
  const field = `<path d="M0 184h480v86H0z" fill="${floor(isBasketball)}"/><path d="M-20 262L90 196h300l110 66M240 196v74" stroke="#fff" stroke-width="3" fill="none" opacity=".8"/>`;
  // The field comes last because the beams reach down to y 190 and the field, from y 184, has to
  // cover their ends.
  return sky(random.pick(SKIES)) + lamp(random.int(60, 130)) + lamp(random.int(340, 420)) + crowd + field;
};

/** How the coach draws it. */
const board: Draw = (random, isBasketball) => {
  const cross = (x: number, y: number): string => `M${x - 9} ${y - 9}l18 18M${x + 9} ${y - 9}l-18 18`;
  const spot = (): [number, number] => [random.int(50, 430), random.int(50, 220)];
  const moves = many(4, () => {
    const [[x, y], [toX, toY]] = [spot(), spot()];
    return `<path d="M${x} ${y}Q${random.int(60, 420)} ${random.int(40, 230)} ${toX} ${toY}" stroke="#ffd67a" stroke-width="4" stroke-dasharray="10 8" fill="none"/><circle cx="${toX}" cy="${toY}" r="7" fill="#ffd67a"/>`;
  });
  const lines = isBasketball
    ? 'M20 20h440v230H20zM170 20v110h140V20M110 20v50a130 130 0 0 0 260 0V20'
    : 'M20 20h440v230H20zM240 20v230M20 75h70v120H20M460 75h-70v120h70M200 135a40 40 0 1 0 80 0a40 40 0 1 0-80 0';
  const others = many(5, () => cross(...spot()));
  const own = many(5, () => {
    const [x, y] = spot();
    return `<circle cx="${x}" cy="${y}" r="11"/>`;
  });
  return `${fill(random.pick(['#1d3b34', '#1b2a4a', '#40261a']))}<g fill="none" stroke="#fff" stroke-width="3"><path d="${lines}" opacity=".45"/><path d="${others}"/>${own}</g>${moves}`;
};

/**
 * Draws around 0 0, then scales and moves the whole, so `x` and `y` are the middle of the shirt
 * and `size` also scales its number.
 */
const shirt = (x: number, y: number, size: number, colour: string, number: number, isVest: boolean): string => {
  const cut = isVest
    ? 'M-22-50h12q10 14 20 0h12q0 20 14 28v72h-72v-72q14-8 14-28z'
    : 'M-22-50h12q10 12 20 0h12l40 22-12 26-14-8v60h-72v-60l-14 8-12-26z';
  const ink = colour === '#f6f1e8' || colour === '#ffc233' ? '#10172b' : '#fff';
  return `<g transform="translate(${x} ${y}) scale(${size})"><path d="${cut}" fill="${colour}" stroke="#0003" stroke-width="2"/><text y="28" text-anchor="middle" font-family="system-ui,sans-serif" font-weight="800" font-size="40" fill="${ink}">${number}</text></g>`;
};

/** One against the other. */
const shirts: Draw = (random, isBasketball) => {
  // The two ranges do not meet, so the sides never wear the same colour.
  const [own, other] = [random.int(0, 3), random.int(4, 7)].map(place => SHIRTS[place] ?? '');
  const sides = `<path d="M0 0h290L190 270H0z" fill="${own}" opacity=".35"/><path d="M290 0h190v270H190z" fill="${other}" opacity=".35"/>`;
  return (
    fill('#161c33') +
    sides +
    shirt(125, 140, 1.7, own ?? '', random.int(1, 11), isBasketball) +
    shirt(355, 140, 1.7, other ?? '', random.int(7, 32), isBasketball)
  );
};

/** Waiting for the kick-off. */
const ball: Draw = (random, isBasketball) => {
  const [x, size] = [random.int(150, 330), random.int(62, 88)];
  // A corner of a pentagon around 0 0, with `reach` as a share of the radius. For size 80, corner
  // 0 at 0.36 lies 28.8 from the middle at -1.2 radians, which gives "10 -27".
  const corner = (i: number, reach: number): string => {
    const angle = (i * 2 * Math.PI) / 5 - 1.2;
    return `${(reach * size * Math.cos(angle)).toFixed(0)} ${(reach * size * Math.sin(angle)).toFixed(0)}`;
  };
  const five = [0, 1, 2, 3, 4];
  const skin = isBasketball
    ? `<circle r="${size}" fill="#d96a1d"/><path d="M${-size} 0H${size}M0 ${-size}V${size}M${-size * 0.7} ${-size * 0.7}Q0 0 ${-size * 0.7} ${size * 0.7}M${size * 0.7} ${-size * 0.7}Q0 0 ${size * 0.7} ${size * 0.7}" stroke="#3a1a08" stroke-width="4" fill="none"/>`
    : `<circle r="${size}" fill="#fff"/><path d="M${five.map(i => corner(i, 0.36)).join('L')}z" fill="#10172b"/><path d="${five.map(i => `M${corner(i, 0.36)}L${corner(i, 0.97)}`).join('')}" stroke="#10172b" stroke-width="5"/>`;
  // The stripes lean away from the middle: place 0 shifts by -64 on its way down, place 4 stands
  // upright, place 7 shifts by 48.
  const ground = many(8, place => `<path d="M${place * 60} 170h30l${(place - 4) * 16} 100h-30z" fill="#fff" opacity=".07"/>`);
  return `${sky(random.pick(SKIES))}<path d="M0 170h480v100H0z" fill="${floor(isBasketball)}"/>${ground}<ellipse cx="${x}" cy="${150 + size * 0.9}" rx="${size}" ry="12" fill="#0005"/><g transform="translate(${x} 150)">${skin}</g>`;
};

/** The dressing room. */
const lockers: Draw = (random, isBasketball) => {
  const colour = random.pick(SHIRTS);
  const places = many(4, place => `<path d="M${place * 120 + 6} 20h108v230h-108z" fill="#0002" stroke="#fff3"/>`);
  // Steps of 6 with at most 5 added keep the numbers rising and without repeats: place 2 gets 13
  // to 17.
  const hung = many(4, place => shirt(place * 120 + 60, 120, 0.95, colour, place * 6 + random.int(1, 5), isBasketball));
  return `${fill(random.pick(['#5d4632', '#34405c', '#3f4a45']))}${places}${hung}<path d="M0 222h480v18H0z" fill="#c9a36b"/>`;
};

/** A corner of the pitch, or the basket. */
const flagOrHoop: Draw = (random, isBasketball) => {
  if (!isBasketball) {
    const grass = many(6, place => `<path d="M${place * 96 - 60} 120h48L${place * 96 - 90} 270h-60z" fill="#fff" opacity=".08"/>`);
    return `${sky(random.pick(SKIES))}<path d="M0 120h480v150H0z" fill="#0c8a50"/>${grass}<path d="M-20 262L180 214 500 250M120 228a80 30 0 0 1 150-4" stroke="#fff" stroke-width="5" fill="none"/><path d="M180 214V70" stroke="#ffe9a8" stroke-width="6"/><path d="M183 72l72 ${random.int(14, 30)}-72 30z" fill="${random.pick(SHIRTS)}"/>`;
  }
  const x = random.int(190, 290);
  // Six threads start 17 apart and lean inward, the first by 12.5 to the right and the last by
  // 12.5 to the left, so the net narrows downwards.
  const net = many(6, place => `M${x - 42 + place * 17} 150l${(2.5 - place) * 5} 52`);
  return `${sky(random.pick(SKIES))}<rect x="${x - 90}" y="40" width="180" height="112" rx="6" fill="#fff" opacity=".92"/><path d="M${x - 34} 84h68v52h-68z" fill="none" stroke="#d01f38" stroke-width="5"/><path d="M${x - 44} 150h88" stroke="#e2571b" stroke-width="8"/><path d="${net}" stroke="#fff" stroke-width="2"/><circle cx="${x + random.int(60, 120)}" cy="${random.int(30, 90)}" r="26" fill="#d96a1d" stroke="#3a1a08" stroke-width="3"/>`;
};
