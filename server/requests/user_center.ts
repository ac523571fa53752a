import type { StandIn } from '../stand-in.ts';

export function userCenter(_server: StandIn): void {}
