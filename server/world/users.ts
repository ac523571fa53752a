import type { Clock } from './clock.ts';

export class Users {
  constructor(_clock: Clock, _seed: number) {}
}
