import type { StandIn } from '../stand-in.ts';

export function messages(_server: StandIn): void {}
