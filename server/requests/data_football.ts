import type { StandIn } from '../stand-in.ts';

export function dataFootball(_server: StandIn): void {}
