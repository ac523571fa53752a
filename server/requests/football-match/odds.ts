import type { StandIn } from '../../stand-in.ts';

export function odds(_server: StandIn): void {}
