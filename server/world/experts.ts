import type { Clock } from './clock.ts';

export class Experts {
  constructor(_clock: Clock, _seed: number) {}
}
