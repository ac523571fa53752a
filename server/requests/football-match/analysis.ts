/*
 * Registers no handler; calling it leaves the server as it was.
 */
import type { StandIn } from '../../stand-in.ts';

export function analysis(_server: StandIn): void {}
