/*
 * Registers no routes; the server passed in stays as it is.
 */
import type { StandIn } from '../../answering.ts';

export function serviceCenter(_server: StandIn): void {}
