import type { StandIn } from '../stand-in.ts';

export function home(_server: StandIn): void {}
