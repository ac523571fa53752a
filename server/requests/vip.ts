import type { StandIn } from '../stand-in.ts';

export function vip(_server: StandIn): void {}
