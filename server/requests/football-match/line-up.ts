/*
 * Takes the server and adds no handler to it.
 */
import type { StandIn } from '../../stand-in.ts';

export function lineUp(_server: StandIn): void {}
