/*
 * Exports a `matches` that registers nothing on the server.
 */
import type { StandIn } from '../stand-in.ts';

export function matches(_server: StandIn): void {}
