import type { StandIn } from '../../stand-in.ts';

export function serviceCenter(_server: StandIn): void {}
