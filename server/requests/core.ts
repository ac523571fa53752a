import type { StandIn } from '../stand-in.ts';

export function core(_server: StandIn): void {}
