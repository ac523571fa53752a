import type { StandIn } from '../stand-in.ts';

export function activities(_server: StandIn): void {}
