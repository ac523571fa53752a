/*
 * Registers no routes; the server passed in stays as it is.
 */
import type { StandIn } from '../stand-in.ts';

export function shell(_server: StandIn): void {}
