import type { StandIn } from '../stand-in.ts';

export function matchDetailFootball(_server: StandIn): void {}
