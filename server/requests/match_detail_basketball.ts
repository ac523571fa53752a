import type { StandIn } from '../stand-in.ts';

export function matchDetailBasketball(_server: StandIn): void {}
