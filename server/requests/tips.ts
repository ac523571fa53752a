/*
 * Registers no routes; the server passed in stays as it is.
 */
import type { StandIn } from '../stand-in.ts';

export function tips(_server: StandIn): void {}
