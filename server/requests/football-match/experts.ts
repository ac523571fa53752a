import type { StandIn } from '../../stand-in.ts';

export function experts(_server: StandIn): void {}
