import type { StandIn } from '../stand-in.ts';

export function live(_server: StandIn): void {}
