import type { Clock } from './clock.ts';

export class Sports {
  constructor(_clock: Clock, _seed: number) {}
}
