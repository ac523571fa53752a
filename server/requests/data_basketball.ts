import type { StandIn } from '../stand-in.ts';

export function dataBasketball(_server: StandIn): void {}
