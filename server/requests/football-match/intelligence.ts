import type { StandIn } from '../../stand-in.ts';

export function intelligence(_server: StandIn): void {}
