/*
 * Adds no handlers: calling it leaves the server as it was.
 */
import type { StandIn } from '../stand-in.ts';

export function chat(_server: StandIn): void {}
