import type { StandIn } from '../stand-in.ts';

export function account(_server: StandIn): void {}
