import { randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';

/** Where the piece belongs in each of the drawn pictures. */
const PLACES = [
  { x: 128, y: 62 },
  { x: 171, y: 30 },
  { x: 93, y: 74 },
  { x: 206, y: 46 },
];
const TOLERANCE = 5;
const MAX_MISSES = 3;

interface Puzzle {
  token: string;
  x: number;
  misses: number;
}

/** The slider puzzles: one answer each, three misses, then a new one. */
export class Puzzles {
  readonly #open = new Map<string, Puzzle>();
  #count = 0;

  /** The puzzle handed out last. */
  last?: Puzzle;

  next(): { Y: number; token: string; tplImg: string; mapImg: string } {
    const i = this.#count++ % PLACES.length;
    const { x, y } = PLACES[i] as (typeof PLACES)[number];
    const puzzle = { token: randomUUID().replaceAll('-', ''), x, misses: 0 };
    this.#open.set(puzzle.token, puzzle);
    this.last = puzzle;
    return { Y: y, token: puzzle.token, tplImg: picture(`${i + 1}.png`), mapImg: picture(`${i + 1}.jpg`) };
  }

  /** Judges a drop, written as distance, token and height. */
  check(answer: string): 'solved' | 'missed' | 'used up' {
    const [distance = '', token = ''] = answer.split('|');
    const puzzle = this.#open.get(token);
    if (!puzzle) return 'used up';
    if (distance !== '' && Math.abs(Number(distance) - puzzle.x) <= TOLERANCE) {
      this.#open.delete(token);
      return 'solved';
    }
    if (++puzzle.misses < MAX_MISSES) return 'missed';
    this.#open.delete(token);
    return 'used up';
  }
}

const picture = (name: string): string => readFileSync(new URL(`./puzzles/${name}`, import.meta.url), 'base64');
